// The driving model of a car with somebody at its pedals: the player's own, the story's, one that an employee races.
//
// Whoever drives sets the key_ fields of the car, then calls drive(). The order of its stages is the model: the speed
// comes from power and torque as the curves give them. Wear, boost, nitrous and the mixture change the two afterwards,
// and reach the road only through grip(), the ceiling of the acceleration and how the engine revs in the next frame.
#pragma once
#include "car/vehicle.h"

namespace tavrelo {

struct driving_rules {
    bool wears = true;  // parts wear, weaken and break, and the tank runs dry
    bool whims = true;  // the finer habits of an engine: a rough idle, running down, what its intake drinks
    bool burnout_with_all_wheels = false;

    // An employee drives: every gearbox shifts by itself, as well as he can.
    bool employee = false;
    double tactic = 1;  // from 2 on he shifts late
    double skill = 0;   // 0..100
};

// The record is what lasts: rev limit, maps and jets are read from it in every frame, fuel and health taken from it.
void drive(vehicle& body, CarData& record, const driving_rules& rules);

// Every 15 frames and every 30, while the engine runs.
void spin_and_heat(vehicle& body, CarData& record, const driving_rules& rules);
void wear_by_load(const car_state& car, CarData& record);

// Nobody drives any more: the car slows down until it stands, and the engine with it.
void roll_out(car_state& car, const CarData& record);

bool is_broken(const CarData& record);  // so that its engine cannot run
double idle_speed(const CarData& record);

}  // namespace tavrelo
