/*
 * Advances one car by one frame, passing its state and its record through a fixed row of stages.
 * The key and the pedals come first, then the engine with its heat and boost, then motion, limits,
 * mixture, fuel and the limiter, and a last stage bounds the results. The stages speak to each
 * other only through the state and the record, so moving one changes what the later ones read.
 * Several ask again whether the engine runs, because an earlier stage may have stopped it. Slower
 * effects and a car without a driver have entry points of their own.
 */
#include "car/driving.h"

#include <algorithm>
#include <cmath>

#include "car/smoke.h"
#include "car/stages.h"
#include "car/tyres.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "engine/system.h"
#include "frame/state.h"

namespace tavrelo {

namespace {

void run_engine(car_state& car, const CarData& record, const driving_rules& rules) {
    const double limit = rev_limit(record);
    // Neutral and reverse have no limit of their own and get 1 as a filler.
    car._gearlimit = car.gear > 0 ? speed_in(car, car.gear, limit) : 1;
    burn_out(car, record, rules);
    rev(car, record);
    make_power(car, record);
    if (record.at == 0) shift_by_hand(car, record);
    accelerate(car, record);
    use_handbrake(car);
    use_clutch(car);
    hit_limiter(car, limit);
    // In the last gear the speed is eased back from 6 km/h below the limit on.
    if (car.gear == car.max_gears() && car.kmh >= car._gearlimit - 6) car.kmh -= frame.dt;
}

void heat_and_weaken(car_state& car, CarData& record, const driving_rules& rules) {
    const double limit = rev_limit(record);
    if (rules.whims) idle_roughly(car, record);
    // Boost above what the engine bears heats it on top of the usual heat below. Displacement
    // softens this: 1 litre takes all of it, 2 litres two thirds.
    if (rules.wears && car.turbo_pressure > car.turbo_max_perm)
        car.temp += engine_heat(car, limit) / (0.5 + car.litros / 2) * frame.dt;
    if (rules.wears) run_worn(car, record);
    if (car.engine && car.gear >= 0) car.temp += engine_heat(car, limit) * frame.dt;
}

void run_down(car_state& car) {
    if (car.rpm > 0) {
        glide(car.rpm, 0, 0.15);
        // Gliding only nears zero, so the rest is cut off; otherwise the gear would be forced to
        // neutral frame after frame.
        if (car.rpm < tolerance) car.rpm = 0;
        car.gear = 0;
    }
    // Boost is dropped, while a vacuum stays as it is.
    car.turbo_pressure = std::min(car.turbo_pressure, 0.0);
}

// The highway moves past the car instead.
void move(vehicle& body) {
    car_state& car = body.state();
    bool highway = in_room("Avenida");
    // Off the highway the car moves only on a strip, and not while its launch is being held.
    if (!highway && (!on_strip() || car.launch_activ)) return;
    turn_wheels(car, 2.7);
    if (wheels_spin(car)) car.angle -= car.hspd * 5 * frame.dt;
    if (!highway) body.roll();
}

void tilt_body(car_state& car, const CarData& record) {
    bool pulls = car.key_up && car.clutch == 0 && car.kmh > 0 && car.gear > 0;
    // Braking in reverse counts too, there with a negative speed. With both pedals down, pulling
    // wins in the next line.
    bool brakes = car.key_down && (car.kmh > 0 || (car.gear == -1 && car.kmh < 0 && car.clutch == 0));
    pitch(car, pulls ? leaning::back : brakes ? leaning::forward : leaning::level);

    if (car.kmh < 5) {
        // The shaking starts at 0.88 of the rev limit and reaches full strength at the limit, as
        // 0.12 times 8.33 is about 1.
        double ms = now_ms(), at_limiter = std::max(0.0, car.rpm / rev_limit(record) - 0.88) * 8.33;
        car._angle += (std::sin(ms / 10) + std::cos(ms / 7)) * at_limiter * 0.2;
        car._angle += (std::sin(ms / 8) + std::cos(ms / 5)) * idle_shake(car) * 0.3;
    }
    double most = by_level({1., 2.5, 1., 2.}, record.tracao);
    // Comes last so that leaning and shaking together stay within what the drive layout allows.
    car._angle = bounded(car._angle, -most, most);
}

void keep_limits(car_state& car, CarData& record) {
    car._gearlimit = std::min(car._gearlimit, top_speed);
    car.kmh = std::min(car.kmh, top_speed);
    if (car.gear == 0) glide(car.kmh, 0, 0.015);
    if (car.kmh <= 5) car.temp = std::min(car.temp, 105.0);
    // Written as a negation so that a fuel value that is not a number becomes 0 as well.
    if (!(record.fuel_capacity > 0)) record.fuel_capacity = 0;
}

void hold_rpm_to_road(car_state& car, double limit) {
    // The higher the gear, the more torque is needed: third wants three times the initial torque.
    // Below that _maquina_rpm keeps its old value.
    if (car.gear <= 0 || !car.key_up || car.torque < car._torque_inicial * car.gear) return;
    car._maquina_rpm = road_rpm(car, limit) > car.rpm;
    if (car._maquina_rpm) car.rpm = road_rpm(car, limit);
}

void cut_revs(car_state& car, double limit) {
    if (car.engine && car.rpm >= limiter_begins(car, limit)) {
        // The first touch cuts the revs and sets the lock. While the lock runs down the revs are
        // pinned to where the limiter begins, and afterwards the next touch cuts again.
        if (car.corte_giro_lock <= 0) {
            hit_limiter(car, limit, 250, 350);
            car.corte_giro_lock = 0.08;
        } else {
            heat_at_limiter(car, limit);
            car.rpm = limiter_begins(car, limit);
        }
    }
    if (car.corte_giro_lock > 0) car.corte_giro_lock -= frame.dt;
}

// Nothing that a record holds makes these run away.
void close_frame(car_state& car) {
    constexpr double beyond_all = 1e6;
    car._acceleration = bounded(car._acceleration, 0, 20);
    car.rpm = bounded(car.rpm, 0, 11000);
    // Speed and boost may rightly be negative, in reverse and under vacuum, so they are replaced
    // only when they are not finite.
    if (!std::isfinite(car.kmh)) car.kmh = 0;
    if (!std::isfinite(car.turbo_pressure)) car.turbo_pressure = 0;
    car.hp = bounded(car.hp, 0, beyond_all), car.torque = bounded(car.torque, 0, beyond_all);
    car.temp = bounded(car.temp, 0, beyond_all), car.heat_tire = bounded(car.heat_tire, 40, beyond_all);
}

}  // namespace

bool on_stands() { return in_any_room({"Garage", "Dinamometro"}); }

void drive(vehicle& body, CarData& record, const driving_rules& rules) {
    car_state& car = body.state();
    const double limit = rev_limit(record);

    // Must come first: the stages below depend on whether the key has just started or stopped the
    // engine.
    turn_key(car, record);
    resist(car, record, rules);
    if (car.engine) run_engine(car, record, rules);
    stall(car, record);
    if (!car.engine && car.kmh > 0) car.kmh -= 0.05 * car.weight * frame.dt;
    use_brake(car);
    if (car.engine) heat_and_weaken(car, record, rules);
    cool(car, {.slow = 1.1, .fast = 1.2, .fastest = 1.5, .by_speed = 0.035, .band_of_115 = true});

    // A cranking engine is left out, or this would pull down the revs that the starter is bringing
    // up.
    if (!car.engine && !car.starting_engine && rules.whims) run_down(car);
    if (car.engine) boost(car, record, rules);
    fire_nitrous(car, record);
    if (car.engine && (record.at == 1 || rules.employee)) shift_by_itself(car, record, rules);

    move(body);
    tilt_body(car, record);
    keep_limits(car, record);
    if (rules.wears) break_parts(car, record);
    if (car.vk_warn > 0) car.vk_warn -= 0.05 * frame.dt;
    if (car.engine && record.velkarotech == 1) manage_engine(car, record, rules);
    hold_two_step(car, record);
    ask_for_nitrous(car, record);

    hold_rpm_to_road(car, limit);
    if (car.engine && record.velkarotech != 1 && record.carburador <= 0) inject(car, record);
    if (car.engine) carburet(car, record);
    if (rules.wears) heat_by_overload(car);
    grip_by_warmth(car, record);
    if (car.engine) use_fuel(car, record, rules);
    // Follows hold_rpm_to_road(), which can lift the revs into the limiter.
    cut_revs(car, limit);
    if (car.engine && record.at == 1) control_launch(car, record);
    close_frame(car);
}

void spin_and_heat(vehicle& body, CarData& record, const driving_rules& rules) {
    car_state& car = body.state();
    if (!on_stands() && !car.key_clutch) spin_wheels(body, record);
    if (car.temp >= 120) let_off_steam(body, int(record.model_id));
    if (rules.wears) wear_by_heat_and_revs(car, record);
}

void roll_out(car_state& car, const CarData& record) {
    // Stops at exactly 0, so the car does not start to creep backwards.
    if (car.kmh > 0) car.kmh = std::max(0.0, car.kmh - 0.35 * car.weight * frame.dt);
    if (car.rpm <= car.min_rpm) return;
    // In gear the wheels set the revs, up to the limit; in neutral they sink to idle at a steady
    // pace.
    if (car.gear > 0) car.rpm = std::min(road_rpm(car, rev_limit(record)), rev_limit(record));
    else car.rpm = approach(car.rpm, car.min_rpm, 100 * frame.dt);
}

double idle_speed(const CarData& record) {
    // The graduated camshaft idles 350 lower: a record of 900 gives 550.
    return bounded(record.minrpm, 0, 3000) - (record.comando == graduated_cam ? 350 : 0);
}

}  // namespace tavrelo
