#include "frame/drifting_words.h"

#include <algorithm>

#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/state.h"
#include "frame/text.h"

namespace tavrelo {

void drifting_words::created() {
    x = canvas_width / 2;
    y = 40;
}

// Panels that may be open begin below the end of its way. A later one pushes it on.
void drifting_words::step() {
    constexpr double line = 38;  // px from one to the next
    opacity -= 0.005 * frame.dt;
    y += 0.2 * frame.dt;
    for (auto* later : all<drifting_words>())
        if (later->number() > number() && y < later->y + line) y = std::min(y + 4 * frame.dt, later->y + line);
    if (opacity <= tolerance) remove();
}

void drifting_words::draw_words(std::string_view text) const {
    constexpr double scale = 0.7;
    double alpha = std::min(3 * opacity, 1.0);  // long enough to be read
    const font& face = by_language(Montserrat);
    text_look measure{.face = &face, .xscale = scale, .yscale = scale};
    fill_box(box::around(x, y, text_width(text, measure) + 36, text_height(text, measure) + 14), night, 0.9 * alpha,
             10);
    draw_text_outline_transformed(x, y, text, black, white, 1.5, scale, scale, {.face = &face, .alpha = alpha});
}

}  // namespace tavrelo
