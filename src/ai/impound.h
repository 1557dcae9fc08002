// The lot where the police keep a car until its owner pays. A record's patio counts the days, 0 for a free car.
#pragma once
#include "save/car_data.h"

namespace tavrelo {

double PatioValor(const CarData& car);  // what the selected car costs to get back
void PatioNovoDia();                    // a new day for every car in the lot

}  // namespace tavrelo
