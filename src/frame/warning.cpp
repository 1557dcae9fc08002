#include "frame/warning.h"

#include <algorithm>

#include "engine/room.h"
#include "frame/colours.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/text.h"

namespace tavrelo {

void warning::created() { play_audio("snd_warn"); }

void warning::step() {
    _timer -= frame.dt;
    if (_timer <= 0) remove();
}

// On a slip of paper: dark red alone would be lost in a dark room.
void warning::draw_screen() {
    constexpr double size = 1.5;
    const font& face = by_language(Montserrat);
    double alpha = std::min(_timer / 60, 1.0);
    double width = text_width(_says(), {.face = &face, .xscale = size, .yscale = size});
    box slip = box::around(x - view.x, y - view.y, width + 48, 56);
    fill_box(slip, cream, alpha, 10);
    draw_box(slip, red, alpha, 4, 10);
    draw_text_t_color(slip.middle().x, slip.middle().y, _says(), size, size, 0, red, {.face = &face, .alpha = alpha});
}

}  // namespace tavrelo
