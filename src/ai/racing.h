// How the computer drives a car in a race. It is the player's model made simpler, and with other numbers: no pedals, no
// fuel, and gears that change by the speed. A rival's step is made of these stages, in this order.
#pragma once
#include "car/car_state.h"

namespace tavrelo::racing_ai {

void resist(car_state& car);
void rev(car_state& car);
void accelerate(car_state& car, double most = 20);  // in gear
void hold_revs(car_state& car);                     // clutch and limiter; without its engine it slows down
void boost(car_state& car, bool spools);            // the turbo builds up, or bleeds
void heat_and_weaken(car_state& car, bool within_earshot);
void run_down(car_state& car);  // while the engine is off

struct nitrous_bottle {
    int _nitrous = 1;  // a die of ten: from 8 on the driver presses the button
    double _nitrocapacity = 100;

    void fire(car_state& car);  // while he is behind
};

bool shift(car_state& car, bool in_street);  // true: he has missed the gear, which only happens there

void settle(car_state& car);  // after it has moved
void lean_with_race(car_state& car);

void wear_by_heat(car_state& car);  // every 15 frames

}  // namespace tavrelo::racing_ai
