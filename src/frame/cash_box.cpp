/*
 * Writes the player's money over a dark box that is 20 px wider than the text, so it grows with
 * the sum.
 */
#include "frame/cash_box.h"

#include "engine/room.h"
#include "frame/colours.h"
#include "frame/text.h"
#include "world/state.h"

namespace tavrelo {

void draw_cash_box() {
    std::string cash = dollars(world.cash, "$ ");
    drawn_at on_canvas{view.x, view.y};
    fill_box({26, 660, 46 + text_width(cash, {.face = &Montserrat_Italic}), 696}, ink, 0.8, 10);
    draw_text_outline_transformed(35, 678, cash, black, mint, 2, 1, 1, {.face = &Montserrat_Italic, .h = halign::left});
}

}  // namespace tavrelo
