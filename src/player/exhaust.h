// What the player's engine blows out of its pipe: smoke by its speed, flames when unburnt fuel reaches the air, soot
// when it is worn.
#pragma once
#include <string_view>

namespace tavrelo {

struct ExhaustPos {
    double x, y;
    double angle;  // degrees
};
ExhaustPos get_exhaust_pos();  // where the smoke leaves the player's car

// Once a drawn frame. The layer is where smoke and flames go.
void draw_exhaust_fx(std::string_view layer);

}  // namespace tavrelo
