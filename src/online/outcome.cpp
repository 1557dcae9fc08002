/*
 * Draws the word for a race's end in the player's language and its own colour, moved up out of the
 * way while the phone is out.
 */
#include "online/outcome.h"

#include "frame/text8.h"
#include "online/widgets.h"
#include "player/state.h"

namespace tavrelo {

namespace {

// Indexed by the value of outcome, so the rows must keep the order defeat, win, draw.
constexpr struct {
    text8 text;
    color fill;
} outcomes[] = {
    {{"DERROTA", "DEFEAT", "DERROTA", "SCONFITTA", "DÉFAITE", "失败", "ПОРАЖЕНИЕ", "敗北"}, coral},
    {{"VITÓRIA", "VICTORY", "VICTORIA", "VITTORIA", "VICTOIRE", "胜利", "ПОБЕДА", "勝利"}, mint},
    {{"EMPATE", "DRAW", "EMPATE", "PAREGGIO", "ÉGALITÉ", "平局", "НИЧЬЯ", "引き分け"}, amber},
};

}  // namespace

point place_of_outcome() { return driving.phone ? point{680, 50} : point{640, 220}; }

void draw_outcome(outcome which) {
    const auto [x, y] = place_of_outcome();
    draw_heading(x, y, outcomes[int(which)].text(), 1.5, 500, outcomes[int(which)].fill);
}

}  // namespace tavrelo
