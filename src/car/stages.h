// The stages of drive(), in their order. Only the driving model itself and its tests need them.
#pragma once
#include "car/driving.h"
#include "car/physics.h"

namespace tavrelo {

// engine_key.cpp
void turn_key(car_state& car, const CarData& record);
void stall(car_state& car, const CarData& record);
void stop_engine(car_state& car, const CarData& record);  // with its sound

// pedals.cpp
void resist(car_state& car, const CarData& record, const driving_rules& rules);
void burn_out(car_state& car, const CarData& record, const driving_rules& rules);
void rev(car_state& car, const CarData& record);
void make_power(car_state& car, const CarData& record);
void accelerate(car_state& car, const CarData& record);
double acceleration_ceiling(const car_state& car, const CarData& record);
void use_handbrake(car_state& car);
void use_clutch(car_state& car);
void use_brake(car_state& car);
void control_launch(car_state& car, const CarData& record);

// gearbox.cpp
void shift_by_hand(car_state& car, const CarData& record);
void shift_by_itself(car_state& car, const CarData& record, const driving_rules& rules);

// boost.cpp
void boost(car_state& car, CarData& record, const driving_rules& rules);
void fire_nitrous(car_state& car, CarData& record);
void ask_for_nitrous(car_state& car, const CarData& record);

// wear.cpp
void wear(double& health, double amount);  // never below 0, where the part breaks
void run_worn(car_state& car, CarData& record);
void wear_by_heat_and_revs(car_state& car, CarData& record);
void break_parts(car_state& car, CarData& record);
void heat_by_overload(car_state& car);

// unit.cpp
void manage_engine(car_state& car, CarData& record, const driving_rules& rules);
void hold_two_step(car_state& car, const CarData& record);

// mixture.cpp
void count_down_warning(car_state& car);
void idle_roughly(car_state& car, const CarData& record);
double idle_shake(const car_state& car);  // how far its mixture is off, 0..1
void inject(car_state& car, const CarData& record);
void carburet(car_state& car, const CarData& record);
void use_fuel(car_state& car, CarData& record, const driving_rules& rules);

bool on_stands();  // in the garage and on the dyno, where the car goes nowhere

}  // namespace tavrelo
