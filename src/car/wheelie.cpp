/*
 * Turns torque, revs, gear, speed and smoothed acceleration into an angle for the front of the
 * car, a small step at a time. calculate_wheelie asks can_lift whether the car may lift now, takes
 * its goal from wanted_angle or else 0, and moves a spring whose speed and angle stay in the car
 * between calls. The constants count per call, not per second, so the frame rate sets the pace.
 */
#include "car/wheelie.h"

#include <algorithm>
#include <cmath>

#include "catalogue/codes.h"
#include "engine/numbers.h"
#include "engine/room.h"

namespace tavrelo {

namespace {

constexpr double highest = 12;                  // degrees at full force
constexpr double fades_at = 50, gone_at = 130;  // km/h

double smooth(double share) {
    share = std::clamp(share, 0.0, 1.0);
    return share * share * (3 - 2 * share);
}

bool can_lift(const car_state& car, const CarData& build, int model) {
    constexpr int heavy_noses[] = {3, 10, 12, 47, 49};
    return build.tracao == rear_drive && !build.wheeliebar && !std::ranges::count(heavy_noses, model) &&
           car.torque >= 1000 && car.rpm >= car.max_rpm / 2 && car.gear >= 1 && car.kmh > 5 && !in_room("Dinamometro");
}

// Needs gear 1 or more for the index, which can_lift has checked. Fourth gear at 90 km/h with full
// pull and no nitrous gives 0.775 * 12 * 0.55 * 0.5, about 2.6 degrees.
double wanted_angle(const car_state& car, const CarData& build) {
    constexpr double by_gear[] = {1, 1, 1, 0.55, 0.3, 0.15};
    double pull = smooth((car.wheelie_accel_s - 12) / 8);
    bool nitrous = car.key_nitrous && build.nitro && build.nitro_capacity > 0;
    double force = pull * (0.7 + 0.3 * std::clamp(1 - car.kmh / 120, 0.0, 1.0) + (nitrous ? 0.3 : 0));
    return force * highest * by_gear[std::min(car.gear, 6) - 1] *
           (1 - smooth((std::abs(car.kmh) - fades_at) / (gone_at - fades_at)));
}

}  // namespace

void calculate_wheelie(car_state& car, const CarData& build, int model) {
    car.wheelie_accel_s += 0.15 * (car._acceleration - car.wheelie_accel_s);
    bool able = can_lift(car, build, model), pulls = able && car.key_up && !car.key_clutch;
    double goal = pulls ? wanted_angle(car, build) : 0;
    double falls = pulls ? 1 : able ? 2 : 1.5;

    double stiffness = goal > car.wheelie_angle ? 0.008 : 0.02 * falls;
    car.wheelie_vel = (car.wheelie_vel + (goal - car.wheelie_angle) * stiffness) * 0.88;
    car.wheelie_angle += car.wheelie_vel;
    if (car.wheelie_angle < 0) car.wheelie_angle = 0, car.wheelie_vel = std::abs(car.wheelie_vel) * 0.25;  // bounces
    if (goal == 0 && car.wheelie_angle < 0.01 && std::abs(car.wheelie_vel) < 0.01)
        car.wheelie_angle = car.wheelie_vel = 0;
    // Between 3 and 5 degrees the flag keeps its value, so it does not flicker around a single
    // limit.
    if (car.wheelie_angle > 5) car.wheelie_active = true;
    if (car.wheelie_angle < 3) car.wheelie_active = false;
}

}  // namespace tavrelo
