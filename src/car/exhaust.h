// What engines blow out of their pipes: smoke by their speed; the player's also flames, when unburnt fuel reaches the
// air, and soot, when it is worn.
#pragma once
#include <string_view>

#include "render/car.h"

namespace tavrelo {

struct ExhaustPos {
    double x, y;
    double angle;  // degrees
};
ExhaustPos get_exhaust_pos();  // where the smoke leaves the player's car

// Once a drawn frame: for the player's car, whose smoke and flames go to the layer, and for any other.
void draw_exhaust_fx(std::string_view layer);
void smoke_behind(const car_state& car, const placed_part& pipe);

}  // namespace tavrelo
