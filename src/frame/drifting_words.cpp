#include "frame/drifting_words.h"

#include "engine/numbers.h"
#include "frame/state.h"
#include "frame/text.h"

namespace tavrelo {

void drifting_words::created() {
    x = canvas_width / 2;
    y = 50;
}

void drifting_words::step() {
    opacity -= 0.005 * frame.dt;
    y += frame.dt;
    if (opacity <= tolerance) remove();
}

void drifting_words::draw_words(std::string_view text) const {
    draw_text_outline_transformed(x, y, text, black, white, 1.5, 0.7, 0.7,
                                  {.face = &by_language(Montserrat), .alpha = opacity});
}

}  // namespace tavrelo
