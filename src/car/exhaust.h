// What engines blow out of their pipes: smoke by their speed; those that somebody drives also flames, when unburnt fuel
// reaches the air, and soot, when it is worn.
#pragma once
#include <string_view>

#include "car/vehicle.h"

namespace tavrelo {

// Once a drawn frame: for a car that somebody drives, whose smoke and flames go to the layer, and for any other.
void draw_exhaust_fx(vehicle& body, const CarData& record, const placed_part& pipe, std::string_view layer);
void smoke_behind(const car_state& car, const placed_part& pipe);

}  // namespace tavrelo
