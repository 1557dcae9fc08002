// Strong cars with driven rear wheels lift their front when they leave.
#pragma once
#include "car/car_state.h"

namespace tavrelo {

// Once a drawn frame: a damped spring pulls wheelie_angle towards what engine, gear and speed make of it. Some
// models are too heavy in front.
void calculate_wheelie(car_state& car, const CarData& build, int model);

}  // namespace tavrelo
