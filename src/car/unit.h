// The engine-management unit inside the driving model. Its screen is in ecu/.
#pragma once
#include "car/car_state.h"

namespace tavrelo {

constexpr double highest_rev_limit = 11000;  // that the unit can be set to

// The mixture that gives this engine most power. `limit` is its rev limit.
double lambda_target(const car_state& car, double limit, double boost, double rpm);

const char* saturation_warning(bool already);  // of the injectors; else it is near
void raise_unit_warning(car_state& car, const char* says, double frames);

}  // namespace tavrelo
