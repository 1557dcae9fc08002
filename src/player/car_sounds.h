// What the car that the player sits in sounds like: its engine, and the whine of gearbox, boost and nitrous.
#pragma once
#include "player/driven_car.h"

namespace tavrelo {

void add_sounds_of(driven_car& car);  // they go when it does

}  // namespace tavrelo
