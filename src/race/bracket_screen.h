// Before each race of a championship: who is still in it, and whether the player goes on. It holds the cars meanwhile.
#pragma once
#include "engine/object.h"
#include "frame/question.h"
#include "race/bracket.h"

namespace tavrelo {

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
