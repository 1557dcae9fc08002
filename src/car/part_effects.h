// What the fitted parts do to a car. The shops and the fitting games only change the levels in its record.
#pragma once
#include <span>

#include "car/car_state.h"

namespace tavrelo {

// Parts do not compound: power and torque are shares of the stock engine's, strength of the stock part's.
struct part_effect {
    double CarData::*part;
    double level;
    double power = 0, torque = 0;
    double ef = 0;
    double weight = 0;  // tonnes
    double cooling = 0;
    double max_rpm = 0;
    double strength = 0;  // of this part itself
    double spool = 0;     // share by which turbo_efficiency changes
    double cx = 0;
};
void add_effects(car_state& car, std::span<const part_effect> effects);

// Intakes for two banks, and some engines, have two injectors a cylinder.
int injectors_needed(int cylinders, const CarData& build);

void fit_turbo(car_state& car, double kind);
void fit_clutch_tyres_and_nitrous(car_state& car);  // better tyres take the place of the drivetrain's grip

// For a car of the player's, once its body, engine and build are there.
void fit_parts(car_state& car);

}  // namespace tavrelo
