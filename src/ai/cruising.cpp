/*
 * Carries a computer-driven car through one frame of unhurried driving. cruise() takes off drag,
 * finds the revs from the speed or lets them run free, derives torque and power from them, turns
 * these into speed, and leaves the clutch and the gear change for last. The helpers supply a grip
 * factor by speed, torque and driven wheels, and decide when to shift up.
 */
#include "ai/cruising.h"

#include <algorithm>
#include <span>

#include "ai/racing.h"
#include "car/physics.h"
#include "engine/numbers.h"
#include "frame/state.h"

namespace tavrelo {

namespace {

constexpr double revs_of_gears[] = {1.2, 0.65, 0.4, 0.28, 0.2, 0.15, 0.1};
constexpr double pull_of_gears[] = {0.95, 0.78, 0.7, 0.62, 0.55, 0.48, 0.42};

// The factor of the last step that a value has reached.
struct step {
    double from, factor;
};
// The steps must not be empty and must rise, because the last one reached wins. In the front-drive
// list 90 km/h has passed 0 and 60 but not 100, which gives 0.92.
double stepped(double value, std::initializer_list<step> steps) {
    double factor = steps.begin()->factor;
    for (const step& each : steps)
        if (value >= each.from) factor = each.factor;
    return factor;
}

double traction_of(const car_state& car) {
    // Strong torque costs grip only here: front drive at 20 km/h with a torque of 350 gets 0.78 *
    // 0.78, about 0.61.
    const bool launching = car.kmh < 40 && car.gear <= 2;
    if (car.drive == front_drive)
        return stepped(car.kmh, {{0, 0.78}, {60, 0.92}, {100, 1.08}, {140, 1.12}, {180, 1.05}, {220, 0.98}}) *
               (launching ? stepped(car.torque, {{0, 0.88}, {300, 0.78}, {400, 0.65}}) : 1);
    if (car.drive == rear_drive)
        return stepped(car.kmh, {{0, 1}, {200, 0.97}, {240, 0.93}}) *
               (launching ? stepped(car.torque, {{0, 1.05}, {380, 0.92}, {500, 0.82}}) : 1);
    return stepped(car.kmh, {{0, 1.18}, {80, 1.1}, {160, 1.05}, {200, 0.98}, {240, 0.92}}) * (launching ? 1.22 : 1);
}

void resist(car_state& car) {
    car._mod_points = mod_points(car.build, car.drive, {.fuels = {0, 0, 1.2, 2, 3}});
    double by_speed = stepped(car.kmh, {{0, 0.2}, {50, 0.4}, {80, 0.7}, {120, 1}, {160, 1.4}, {200, 1.8}});
    car.kmh -= (air_drag(car) * by_speed + rolling_drag(car)) * frame.dt;
    if (car.clutch > 0 && car.gear > 0) car.kmh -= drag_in_gear(car) * frame.dt;
}

void shift_up(car_state& car) {
    if (car.build.turbo != 0 && car.gear == 1 && car._gearlimit <= 60) car.gear = 2;
    // With a limit of 100 and transmissao 2 he shifts from 80 km/h on.
    double enough = car._gearlimit - by_level({10., 15., 20.}, car.build.transmissao);
    if (car.clutch > 0 || car.gear < 0 || car.rpm < car.max_rpm / 1.5 || car.kmh < enough) return;
    if (car.gear < car.max_gears()) car.gear++, car.clutch = car.value_clutch;
    // _gearlimit is still that of the gear before the shift: at 85 km/h and a limit of 100 the
    // revs land at 85 / 140, about 0.61 of the way from min_rpm to max_rpm.
    if (car.gear > 1) car.rpm = lerp(car.min_rpm, car.max_rpm, share(car.kmh / (1.4 * car._gearlimit)));
}

}  // namespace

void cruise(car_state& car, bool may_reverse) {
    const double limit = car.max_rpm;
    if (car.kmh > 0) resist(car);
    if (!may_reverse) car.kmh = std::max(car.kmh, 0.0);
    car._gearlimit = car.gear > 0 ? speed_in(car, car.gear, limit) : 1;

    // Settled once, before the clutch and gear change below, so that revs and pull agree within
    // the frame.
    const bool pulling = car.clutch <= 0 && car.gear > 0;
    if (pulling) rev_in_gear(car, revs_of_gears);
    else car.rpm += (car.clutch > 0 ? -car.hp : 2 * car.torque) / car.weight * frame.dt;
    follow_curves(car, limit, car.build.comando,
                  {.character = false, .below_half = 0.85, .from_half = 1, .most_power = 1.1, .most_torque = 1.15});
    car.rpm = bounded(car.rpm, car.min_rpm, limit);
    if (pulling) {
        double force = pull(car, {.aspirated = 0.9}) * traction_of(car) * by_gear(pull_of_gears, car.gear);
        // The lower bound of 0 means that a weak pull cannot brake the car; slowing is left to
        // resist().
        car._acceleration = bounded(force + car._others_aderencia, 0, 20);
        gather_speed(car);
    }

    if (car.clutch > 0) let_clutch_in(car, 0.04);
    // Throws the revs back from the limiter, so they flutter below it instead of sticking there.
    if (car.rpm >= limit) car.rpm = limit - random_int(550, 1050);
    if (car.engine) shift_up(car);
    else if (car.kmh > 0) car.kmh -= 0.15 * car.weight * frame.dt;
    racing_ai::lean_with_race(car);
}

}  // namespace tavrelo
