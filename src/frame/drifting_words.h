// A short message that nobody has to answer: it drifts down from the top edge of the screen and fades.
#pragma once
#include <string_view>

#include "engine/object.h"

namespace tavrelo {

struct drifting_words : object {
    double opacity = 1;

    void created() override;
    void step() override;
    void draw() override {}

  protected:
    void draw_words(std::string_view text) const;  // from draw_screen()
};

}  // namespace tavrelo
