// Before each race of a championship: who is still in it, and whether the player goes on. It holds the cars meanwhile.
#pragma once
#include "engine/object.h"
#include "frame/question.h"
#include "frame/text8.h"
#include "race/bracket.h"

namespace tavrelo {

// For whoever leaves between two stages.
inline constexpr text8 wins_lost_label{
    "As corridas vencidas não contarão.",     "The races that you have won will not count.",
    "Las carreras ganadas no contarán.",      "Le gare vinte non conteranno.",
    "Les courses gagnées ne compteront pas.", "已赢下的比赛将不计入。",
    "Выигранные заезды не засчитают.",        "勝ったレースは無効になります。"};

class bracket_screen : public object {
  public:
    bracket field;

    void step() override;
    void draw_screen() override;

  private:
    enum option { to_race, to_quit };

    void choose();
    void ask();

    option menu_option = to_race;
    question confirmacao_desistir{"snd_feedback_esc"};
    panel plate;
};

}  // namespace tavrelo
