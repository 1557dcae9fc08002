// What is fitted to a car, as a list for the garage.
#pragma once
#include <string>
#include <vector>

#include "engine/draw.h"

namespace tavrelo {

struct spec_line {
    std::string text;
    color fill = white;
};
std::vector<spec_line> specs_of_selected_car();

// From y on, as far down as it needs, its right edge at x.
void draw_spec_card(double x, double y, double alpha);

}  // namespace tavrelo
