// How the computer drives a car that is in no hurry: a stock engine without its character, no boost and no wear.
#pragma once
#include "car/car_state.h"

namespace tavrelo {

void cruise(car_state& car, bool may_reverse = false);  // one frame; the caller moves it

}  // namespace tavrelo
