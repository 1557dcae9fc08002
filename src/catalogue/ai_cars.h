// What a model does when the computer drives it: its rivals and traffic are no copies of the player's cars.
#pragma once
#include "car/car_state.h"

namespace tavrelo {

// Gives the car the stock figures of the model. What the table does not say stays as it is.
void GetCarIA(car_state& car, int model);

}  // namespace tavrelo
