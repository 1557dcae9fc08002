/*
 * Works out a car's revs, drag, pull, boost, heat and wear from car_state, in small pieces that
 * the driving models combine. Functions that return an amount leave frame.dt to the caller, while
 * cool(), rev_in_gear() and others that change the car apply it themselves. add_boost() and
 * scale_output() change hp and torque in place, so both must be set anew for the frame first, or
 * the changes pile up. _gearlimit, _mod_points and _acceleration are only read here and must be up
 * to date before.
 */
#include "car/physics.h"

#include <algorithm>
#include <cmath>

#include "car/smoke.h"
#include "engine/audio.h"
#include "engine/numbers.h"
#include "frame/dt.h"
#include "frame/sounds.h"

namespace tavrelo {

// Gear 0 and below get the first value. The table must not be empty, which is why speed_in() asks
// first.
double by_gear(std::span<const double> values, int gear) { return values[std::clamp(gear, 1, int(values.size())) - 1]; }

void glide(double& value, double goal, double f) { value = lerp(value, goal, dt_lerp_factor(f)); }

bool happens(double share) { return random_real(0, 1) < share; }

// --- Engine and gearbox.

double rev_limit(const CarData& record) { return bounded(record.rpm, 1000, 20000); }

// The ratios are engine turns for a metre: 7000 rev/min at a ratio of 3.5 are 2000 m a minute, so
// 120 km/h. Without ratios it is 1, which can still be divided by.
double speed_in(const car_state& car, int gear, double limit) {
    return car.gear_ratios.empty() ? 1 : limit / by_gear(car.gear_ratios, gear) * 60 / 1000;
}

double road_rpm(const car_state& car, double limit) { return car.kmh / std::max(car._gearlimit, 1.0) * limit; }

// A larger divisor puts the peak lower: with a limit of 7500, camshaft 1 peaks at 3000 and
// camshaft 3 at 6250.
double peak_rpm(double camshaft, double limit) { return limit / by_level({2., 2.5, 1.5, 1.2, 1.5}, camshaft); }

void follow_road(car_state& car, double limit) {
    // Both must fall short, and the bar rises with the gear. A weak engine is drawn towards the
    // road's speed from either side; a strong one is only lifted to it, at once, and never pulled
    // down.
    bool weak = car.torque < car._torque_inicial * car.gear && car.hp < car._hp_inicial * car.gear;
    // In first gear valves slow the approach: 16 of them leave 0.025 - 0.016 = 0.009 of the way a
    // frame.
    if (weak) glide(car.rpm, road_rpm(car, limit), car.gear > 1 ? 0.1 : 0.025 - car.valvulas / 1000.);
    else car.rpm = std::max(car.rpm, road_rpm(car, limit));
}

void rev_in_gear(car_state& car, std::span<const double> by_gears, double throttle) {
    // The revs climb more slowly as the gear runs out: factor 1 at rest, 0.65 at half its speed,
    // 0.3 at its end or when there is no _gearlimit.
    double by_speed = lerp(1, 0.3, car._gearlimit > 0 ? share(car.kmh / car._gearlimit) : 1);
    car.rpm += car.torque / car.weight * by_gear(by_gears, car.gear) * by_speed * throttle * frame.dt;
}

double limiter_begins(const car_state& car, double limit) { return limit - (car.comando_type == ohv ? 50 : 100); }

void heat_at_limiter(car_state& car, double limit) {
    // Needs the revs from before the cut, so hit_limiter() calls this before it lowers them.
    double heat = engine_heat(car, limit, car.comando_type == ohv ? 0.4 : 0.2);
    // Pressure is a factor, so an engine without boost gains no heat here; more litres spread it.
    car.temp += heat * car.turbo_pressure / 2 / (0.5 + car.litros / 2) * frame.dt;
}

// Pushrod engines are held there, the others bounce.
void hit_limiter(car_state& car, double limit, int least_drop, int most_drop) {
    if (car.rpm < limiter_begins(car, limit)) return;
    heat_at_limiter(car, limit);
    // With a limit of 7000, pushrods stay at 6950, just where their limiter begins. Others drop to
    // between 6450 and 6750 by default; a least_drop under 100 could leave them inside the
    // limiter.
    car.rpm = car.comando_type == ohv ? limit - 50 : limit + random_int(-most_drop, -least_drop);
}

void lose_boost_in_shift(car_state& car, double limit) {
    // Counts from the revs note_gear_change() kept, so it has to run after they have fallen, and
    // once a shift: 7000 to 4900 at a limit of 7000 is 0.3, which leaves 0.73 of the pressure.
    double drop = (car.old_rpm_before_shift - car.rpm) / limit;
    if (car.build.turbo != 0 && drop > 0.25) car.turbo_pressure *= lerp(1, 0.1, share(drop));
}

void let_clutch_in(car_state& car, double pace) {
    car.clutch -= pace * frame.dt;
    // The last bit closes at once, so the clutch ends at exactly 0 and not below.
    if (car.clutch < 0.05 + tolerance) car.clutch = 0;
}

// --- Resistance.

double mod_points(const CarData& build, double tracao, const mod_scoring& scoring) {
    // Parts count by being there, not by their level. Fuel 2, pistons, a camshaft, a filter and a
    // turbo give 1 + 2 + 0.5 + 2.5 = 6, enough for traction() to treat the car as tuned.
    double points = by_level(scoring.fuels, build.fuel);
    for (double inside : {build.pistao, build.bielas, build.cabecote, build.comando, build.vira, build.bloco})
        points += inside > 0;
    for (double around : {build.admissao, build.filtro, build.pipe, build.embreagem, build.transmissao})
        points += 0.5 * (around > 0);
    points += 2.5 * (build.turbo >= scoring.smallest_turbo) + 2.5 * (build.intercooler > 0);
    return points + (tracao == all_drive ? scoring.all_wheels : 0);
}

double air_drag(const car_state& car) {
    constexpr double air = 1.225;  // kg/m³
    // Newtons, from metres a second: 180 km/h are 50 m/s, which with a cx of 0.3 and 2 m² make
    // about 919.
    double speed = car.kmh / 3.6, force = 0.5 * car.cx * car.area_frontal * air * speed * speed;
    // Half from power gained, full at three times the first hp, and half from mod points, full at
    // 15.
    double tuned = (share((car.maxhp / car._hp_inicial - 1) * 0.5) + share(car._mod_points / 15)) / 2;
    // Tuning adds up to 90 % and each bar of boost takes 12 % off; the max() keeps a vacuum from
    // adding drag.
    return force / 25000 * (1 + 0.9 * tuned) * (1 - 0.12 * std::max(car.turbo_pressure, 0.0));
}

// Below 25 km/h the air helps a car that is nearly stock on its way.
double drag_factor(const car_state& car, bool may_push) {
    // Keep these rising, for the first band above the speed wins: exactly 50 km/h already gets
    // 0.7.
    constexpr struct {
        double below, factor;
    } bands[] = {{50, 0}, {80, 0.7}, {120, 1}, {160, 1.5}, {200, 1.75}, {250, 2}, {300, 2.5}};
    // Comes before the bands, which would give 0 here. A car with 10 points or more has drag up to
    // 25 km/h, then none up to 50.
    if (may_push && car.kmh < 25) return car._mod_points < 10 ? -6 : 1;
    for (auto& band : bands)
        if (car.kmh < band.below) return band.factor;
    return 3.2;
}

double rolling_drag(const car_state& car) { return 0.012 * car.weight / 80000; }

double drag_in_gear(const car_state& car) {
    // A car of 1.2 t is at the cap of 1.5, so in third gear at 100 km/h this is 0.08 * 1.5 * 0.76
    // = 0.0912.
    return 0.08 * bounded(1200 / car.weight, 0.4, 1.5) * bounded(1 - car.gear * 0.08, 0.5, 1) *
           bounded(car.kmh / 100, 0.3, 2);
}

// --- Acceleration.

double pull(const car_state& car, const pull_rules& rules) {
    // turbo is the kind fitted, not its pressure; from kind 3 on, the engine factor below sits at
    // its cap of 2. abs() lets a car that rolls backwards count like one that rolls forward.
    double base = car.torque * car.hp / (car.weight * rules.weight), kmh = std::abs(car.kmh), turbo = car.build.turbo;
    double light = bounded(1 + (1200 - car.weight) / 1200 * 0.15, 1, 1.15);
    double engine = turbo > 0
                        ? bounded(1 + std::pow(turbo, 1.3) * 0.35, 1, 2)
                        : bounded(rules.aspirated + car.litros / car.piston * 0.35 + car.litros * 0.05, 0.9, 1.35);
    // The root takes the pull away early: a quarter of the gear's speed already costs 0.25, its
    // end 0.5.
    double through_gear = 1 - 0.5 * std::sqrt(share(kmh / std::max(car._gearlimit, 1.0)));
    double from_rest = 0.75 + 0.25 * std::min(kmh / 60, 1.0);
    return base * light * engine * through_gear * from_rest;
}

double power_band(const car_state& car, double limit, double least) {
    // Full up to a tenth of the limit from the peak, then falling: 1750 rev/min away at a limit of
    // 7000 is 0.25, which gives 0.4 unless least is higher.
    double away = std::abs(car.rpm - peak_rpm(car.build.comando, limit)) / limit;
    return bounded(1 - (away - 0.1) / 0.25, least, 1);
}

double traction(const car_state& car, double tracao, const traction_table& table) {
    // Guards the row index below. Written as a negated range, it also turns away what is no
    // number.
    if (car._mod_points <= 5 || !(tracao >= front_drive && tracao <= all_drive)) return 1;
    int wheels = int(tracao) - 1;
    double factor = table.by_speed[wheels][int(bounded((car.kmh - 20) / 40, 0, 5))];
    if (car.kmh >= 80 || car.gear > 3) return factor;
    // Steps go from high torque to low, and the first one exceeded counts. A step with above 0
    // takes the rest; one left out of a row is all zeros and would make the factor 0.
    for (auto& step : table.launch[wheels])
        if (car.torque > step.above || step.above == 0) return factor * step.factor;
    return factor;
}

double grip(const car_state& car) {
    double gained = car.turbo_bonus_aderencia + car.nitro_bonus_aderencia + car._aderencia_temp;
    double lost = grip_lost_to_spin(car) + (car.wheelie_active ? 5 : 0);
    return bounded(car._others_aderencia + gained - lost, -10, 20);
}

void gather_speed(car_state& car) {
    // A twentieth of the way a frame: an _acceleration of 10 adds 0.5 km/h. A car already faster
    // than the gear allows is not slowed here.
    double _target_speed = std::min(car.kmh + car._acceleration, car._gearlimit);
    if (car.kmh < car._gearlimit) glide(car.kmh, _target_speed, 0.05);
}

// --- Boost.

void note_gear_change(car_state& car) {
    // Must see the new gear before the revs drop, as lose_boost_in_shift() measures from this
    // value.
    if (car.gear != car.old_gear) car.old_rpm_before_shift = car.rpm, car.old_gear = car.gear;
}

double spool_rate(const car_state& car, double limit, double displacement_base) {
    // At the limit, with efficiency 1, 4 pistons, 2 litres and a base of 0.5, this is 0.05.
    return car.rpm / limit / 60 * car.turbo_efficiency * car.piston / 2 * (displacement_base + car.litros / 2);
}

// Grows with the square of the pistons: 0.2 for 4, 0.8 for 8.
double bleed_rate(const car_state& car) { return car.piston / 100. * car.piston / 4 * 5; }

// It works best at the pressure that suits the size of the engine.
void add_boost(car_state& car, double power_base, double torque_base) {
    double kind = car.build.turbo, suits = bounded(1 + car.litros / 2 + car.piston / 10. - car.weight / 2000, 1, 4);
    double ratio = bounded(car.turbo_pressure / suits, 0, 2);
    // Rises to 0.2 at the fitting pressure and falls back to 0.1 at twice that. With 2 litres and
    // 4 pistons about 2.4 bar fit, so 1.2 bar give 0.1.
    double bonus = ratio <= 1 ? 0.2 * ratio : std::max(0.1, 0.2 - (ratio - 1) * 0.1);
    double size = kind <= 3 ? 0.85 : kind <= 6 ? 1 : 1.15;
    double gain = car.turbo_pressure * size * 0.55 * (is_supercharger(kind) ? 0.4 : 1);
    car.hp += gain * car.maxhp * (power_base + bonus);
    car.torque += gain * car.maxtorque * (torque_base + bonus);
}

void bleed_when_lugging(car_state& car, double limit) {
    // Only gears 2 to 5 can lug; the others get 0, which no forward speed is below. The later cap
    // of 25 also catches an engine without torque.
    double slowest = car.gear >= 2 && car.gear <= 5 ? 10 * (car.gear - 1) / (car.torque / car.weight * car.litros) : 0;
    double slip = share(car.rpm / limit) - (car._gearlimit > 0 ? share(car.kmh / car._gearlimit) : 0);
    if (car.kmh < bounded(slowest, 0, 25) && slip > 0)
        car.turbo_pressure -= slip * car.turbo_pressure * 0.05 * frame.dt;
}

void blow_off(const CarData& build, double gain) {
    // Superchargers, 7 to 9, make no such sound, and kinds from 10 on need a filter as well.
    bool heard = is_turbocharger(build.turbo) || (build.turbo >= 10 && build.filtro > 0);
    if (!heard || !(build.valvula >= 1 && build.valvula <= 19)) return;
    sound valve = numbered_sound("snd_espirro_", int(build.valvula));
    if (!is_playing(valve)) play_audio(valve, gain);
}

// --- Heat and wear.

double engine_heat(const car_state& car, double limit, double by_power) {
    return (car.rpm / limit * 0.5 + car.hp / car.weight * by_power) * temp_rise_rate;
}

// At exactly 90 and 100 °C the rate stays what it was.
void cool(car_state& car, const cooling_rules& rules) {
    // A reference, so the rate stays in the car between frames. The tests run from cold to hot,
    // and the one for 115 must stay last to override the one for 100.
    double& rate = car.temp_cooling_rate;
    if (car.temp < 90) rate = car._tempmenor90 + car.ef / 3000;
    if (car.temp > 90 && car.temp < 100) rate = car._tempmaior90 + car.ef / 2500;
    if (car.temp > 100) rate = car._tempmaior100 + car.ef / 2000;
    if (car.temp > 115 && rules.band_of_115) rate = car._tempmaior115 + car.ef / 1000;
    double base = rate * car.cooling_efficiency;
    double fall = car.kmh > 150 ? base * rules.fastest + car.kmh / 100 * rules.by_speed
                                : base * (car.kmh > 50 ? rules.fast : rules.slow);
    // The floor works upwards too: an engine colder than 80 °C is at 80 after this call.
    car.temp = bounded(car.temp - fall * frame.dt, 80, temp_max + 20);
}

void scale_output(car_state& car, double factor) { car.hp *= factor, car.torque *= factor; }

void weaken_by_wear(car_state& car, const CarData& health, double limit) {
    if (health.vpistao < 70) {
        // Health 35 is half worn: output falls to 0.8 and each frame adds 0.045 °C.
        double worn = share(1 - health.vpistao / 70);
        scale_output(car, 1 - 0.4 * worn);
        car.temp += lerp(0.01, 0.08, worn) * frame.dt;
    }
    if (health.vcomando < 70) {  // it loses most where it should work best
        constexpr struct {
            double from, to;  // shares of the limit
        } bands[] = {{0.35, 0.65}, {0.1, 0.45}, {0.35, 0.65}, {0.6, 0.95}, {0.65, 1}};
        auto [from, to] = by_level(bands, car.build.comando);
        // 1 in the middle of the band and 0 at its edges and beyond: for camshaft 0, 0.5 of the
        // limit gives 1 and 0.575 gives 0.5.
        double inside = share(1 - std::abs(car.rpm / limit - (from + to) / 2) / ((to - from) / 2));
        scale_output(car, 1 - share(1 - health.vcomando / 70) * inside * 0.35);
    }
}

double rods_knock(const CarData& health) {
    // Loudness counts from 75 but knocking starts below 45, so the first knocks already have about
    // 0.52.
    return health.vbielas < 45 && happens(0.015) ? lerp(0.2, 1, share(1 - health.vbielas / 75)) : 0;
}

void shake_by_crankshaft(car_state& car, const CarData& health, double limit, double time) {
    if (car.rpm <= 0.6 * limit) return;
    // Wear times how far the revs are into the top 40 %: health 37.5 at 5600 of 7000 gives 0.5 *
    // 0.5 = 0.25.
    double worn = share(1 - health.vvira / 75), strength = worn * share((car.rpm - 0.6 * limit) / (0.4 * limit));
    car.rpm = std::max(car.rpm + random_int(-150, 150) * strength * time, car.min_rpm);
    scale_output(car, 1 - 0.3 * strength);
    // A stumble gets likelier with strength, but its depth follows the wear alone. min_rpm keeps
    // the shaking from stalling the engine.
    if (happens(0.04 * strength)) car.rpm = std::max(car.rpm - random_int(300, 800) * worn, car.min_rpm);
}

// --- The body.

void turn_wheels(car_state& car, double by) {
    car.hspd = car.kmh / kmh_for_a_pixel;
    car.angle -= car.hspd * by * frame.dt;
    car.angle_frente -= car.hspd * by * frame.dt;
}

void pitch(car_state& car, leaning how) {
    // Follows the speed, so a standing car keeps its lean, even when told to level.
    double step = std::abs(car.kmh / 1000 / car.weight) * frame.dt;
    if (how == leaning::back && car._angle < 1) car._angle += step;
    if (how == leaning::forward && car._angle > -1) car._angle -= step;
    if (how == leaning::level) car._angle = approach(car._angle, 0, step);
}

}  // namespace tavrelo
