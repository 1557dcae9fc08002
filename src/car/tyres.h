// How tyres grip, and when they spin.
#pragma once
#include "car/vehicle.h"
#include "catalogue/codes.h"

namespace tavrelo {

struct tyre_kind {
    double coolest, best, hottest;  // °C between which it works
    double overheated;              // °C
    double grip;
    double psi;    // that it wants
    double holds;  // Nm
};
const tyre_kind& tyre_of(double pneu);

void grip_by_warmth(car_state& car, const CarData& record);  // once a frame

// Who drives differs in these.
struct spin_rules {
    double overflow[4];     // how much of the torque that the gear cannot put down counts, by the tyre
    double all_wheel_grip;  // traction limit with four driven wheels
};
// Whether they do now; nothing when the tyres hold in any case. Asked every 15 frames.
struct spin_risk {
    bool loose = false;  // the wheels may spin
    double chance = 0;   // that they smoke then
};
spin_risk risk_of_spin(const car_state& car, const CarData& build, const spin_rules& rules);
bool smokes_when_spinning(const car_state& car);  // a turbo only does beyond its rated torque

void spin_wheels(vehicle& body, const CarData& record);  // of a car that somebody drives

}  // namespace tavrelo
