// What an engine does in a car that the player drives: output, revs, gearbox, cooling and strength.
#pragma once
#include "car/car_state.h"

namespace tavrelo {

// Gives the car the stock engine. An id without an engine, such as 0 or -1, stands for a plain one.
void GetEngine(car_state& car, double engine);

int stock_carburettor(double engine);  // -1 none
int injectors_a_cylinder(double engine);

}  // namespace tavrelo
