/*
 * Turns tyre temperature, pressure and drive layout into grip and into wheelspin with smoke. The
 * tyre level picks one row of a constant table, and that row gives the temperature window,
 * pressure and torque figures to both paths. The first path writes a grip figure into the car from
 * heat alone. The second weighs engine output against what gear, tyres and clutch bear, and
 * returns a verdict with a chance; it takes the car as const, so callers can ask it under their
 * own rules. spin_wheels is such a caller, and turns the answer into puffs of smoke.
 */
#include "car/tyres.h"

#include <algorithm>
#include <cmath>

#include "car/physics.h"
#include "car/smoke.h"
#include "engine/numbers.h"
#include "frame/state.h"

namespace tavrelo {

namespace {

constexpr double anything = 1e9;    // Nm
constexpr double beyond_use = 130;  // °C
constexpr tyre_kind tyres[] = {
    {.coolest = 40, .best = 55, .hottest = 70, .overheated = 90, .grip = 1, .psi = 35, .holds = 150},
    {.coolest = 60, .best = 70, .hottest = 85, .overheated = 105, .grip = 1.04, .psi = 30, .holds = 300},
    {.coolest = 75, .best = 90, .hottest = 100, .overheated = 115, .grip = 1.08, .psi = 20, .holds = 500},
    {.coolest = 85, .best = 100, .hottest = 110, .overheated = 125, .grip = 1.12, .psi = 10, .holds = anything},
};
constexpr double clutch_holds[] = {250, 450, 800, anything};

bool in_window(const tyre_kind& tyre, double heat) { return heat >= tyre.coolest && heat <= tyre.hottest; }

// The next three tell how much easier than usual the tyres let go.
double by_warmth(const tyre_kind& tyre, double heat) {
    double middle = (tyre.coolest + tyre.hottest) / 2;
    // 0.7 in the middle of the window and 0.9 at either end. Just outside, the factor starts at 1,
    // so leaving the window is a step. For the second tyre (60 to 85) the middle is 72.5.
    if (in_window(tyre, heat)) return 0.7 + 0.2 * std::abs(heat - middle) / (tyre.hottest - middle);
    if (heat < tyre.coolest) return 1 + 0.35 * share((tyre.coolest - heat) / (tyre.coolest - 40));
    if (heat <= tyre.overheated) return 1 + 0.2 * share((heat - tyre.hottest) / (tyre.overheated - tyre.hottest));
    // Picks up at the 1.2 where the line above ends, and reaches 1.65 at beyond_use.
    return 1.2 + 0.45 * share((heat - tyre.overheated) / (beyond_use - tyre.overheated));
}

double by_pressure(double off, const double (&factors)[5]) {  // psi
    // Each threshold passed moves the index on by one: 10 psi off passes 3 and 7 and takes
    // factors[2]. Exactly 3 still counts as the first band.
    return factors[(off > 3) + (off > 7) + (off > 12) + (off > 20)];
}

// Zero up to 1000 Nm, which makes both force and chance zero for such a car; the cap of 0.55 is
// reached at 1275 Nm.
double by_all_wheels(const car_state& car) { return bounded((car.maxtorque - 1000) / 500, 0, 0.55); }

// Where the smoke of the driven wheel rises, px ahead of the car.
double driven_wheel(const car_state& car, const CarData& record) {
    constexpr int short_tails[] = {1, 4, 5, 7, 10, 11, 12, 20, 24, 25}, long_tails[] = {46, 49, 54, 55, 60};
    constexpr double front = 150, rear = -170;
    // The offsets by model hold only while the record has the same drive as the car itself;
    // otherwise the general place of the driven axle is taken.
    if (record.tracao != car.drive) return record.tracao == rear_drive ? rear : front;
    if (std::ranges::count(short_tails, record.model_id)) return -140;
    if (std::ranges::count(long_tails, record.model_id)) return -225;
    if (record.model_id == 6) return -135;
    return record.tracao == rear_drive ? rear : front;
}

}  // namespace

const tyre_kind& tyre_of(double pneu) { return by_level(tyres, pneu); }

void grip_by_warmth(car_state& car, const CarData& record) {
    // Cooling ends at 40, the lower end of the first tyre's window, so it cannot take that tyre
    // out of it.
    if (!car.engine) car.heat_tire = std::max(40.0, car.heat_tire - 0.01 * frame.dt);
    if (car.kmh <= 0 || !car.key_up) return;
    const tyre_kind& tyre = tyre_of(record.pneu);
    // Outside their window they grip as at its ends, until they are overheated: driving alone must not spoil them.
    const double heat = std::clamp(car.heat_tire, tyre.coolest, tyre.hottest);
    const double spoilt = share((car.heat_tire - tyre.overheated) / (beyond_use - tyre.overheated));
    // 3 at the best temperature, less with distance from it: the third tyre at 75 °C gives 3 * (1
    // - 15 / 35), about 1.7. Past overheated the figure slides to -3, reached at 130 °C.
    car._aderencia_temp = lerp(3 * (1 - std::abs(heat - tyre.best) / 35), -3, spoilt);
}

spin_risk risk_of_spin(const car_state& car, const CarData& build, const spin_rules& rules) {
    const tyre_kind& tyre = tyre_of(build.pneu);
    const bool front = build.tracao == front_drive, all = build.tracao == all_drive;
    const double limit = rev_limit(build), heat = car.heat_tire;

    // What the engine puts out, and how much of it the gear cannot put down.
    double revs = share(car.rpm / car.max_rpm), torque = bounded(car.torque / car.maxtorque, 0, 2);
    double power = share(car.hp / car.maxhp);
    // Below 300 hp only the last quarter of the power counts, and full power gives 0.1. From 300
    // hp on it counts from 35 percent: 60 percent gives 0.3, full power 0.78.
    power = car.hp < 300 ? bounded((power - 0.75) * 0.4, 0, 0.12) : share((power - 0.35) * 1.2);
    double gear = by_level({0.75, 1.5, 1.1, 0.9}, car.gear);
    double off_peak = bounded(0.5 + std::abs(car.rpm - peak_rpm(car.build.comando, limit)) / limit * 1.2, 0.5, 1.3);
    // A gear bears 1 / gear of the rated torque. In first that is 0.67, so full torque leaves 0.33
    // over; at the power peak off_peak halves this to about 0.17, before the tyre's share is
    // applied.
    double overflow =
        share(share(car.torque / car.maxtorque - 1 / gear) * off_peak) * by_level(rules.overflow, build.pneu);

    // What the tyres make of it.
    double driven_off = std::abs((front ? build.psi_frente : build.psi) - tyre.psi);
    double free_off = std::abs((front ? build.psi : build.psi_frente) - (build.traciona == 0 ? 35 : tyre.psi));
    // The driven axle weighs most. With it on the right pressure (0.3) and the free one too (0.9),
    // a two-wheel drive gets 0.42.
    double pressure = lerp(by_pressure(free_off, {0.9, 1, 1.1, 1.2, 1.35}),
                           by_pressure(driven_off, {0.3, 0.6, 1, 1.35, 1.75}), all ? 0.65 : 0.8);
    double warmth = by_warmth(tyre, heat), wheels = all ? by_all_wheels(car) : 1;
    double drag_psi = build.tracao == rear_drive ? build.psi : build.psi_frente;
    // Must stand before the next use of overflow, which raises pressure by its square: clearing it
    // here also keeps that factor at 1.
    if (build.pneu == drag_tyres && std::abs(drag_psi - tyre.psi) <= 3 && heat >= tyre.coolest &&
        heat <= tyre.overheated)
        overflow = 0, warmth = std::min(warmth, 1.0), pressure = std::min(pressure, 1.0);
    pressure *= 1 + 1.8 * overflow * overflow;
    double bears = std::max(tyre.holds, by_level(clutch_holds, build.embreagem));
    // The comparison with anything is exact because the constant comes through std::max unchanged.
    // When it is met, loose stays false whatever the rest gives.
    bool holds = bears == anything || (car.torque <= bears && in_window(tyre, heat) && driven_off <= 7);

    double traction = all ? rules.all_wheel_grip : front ? 0.95 + 0.0025 * car.kmh : 0.85 + 0.002 * car.kmh;
    double force =
        (0.6 * torque + 1.1 * power) * gear * revs * pressure * (overflow < 0.2 ? 1 : 0.85) * wheels * warmth;
    // At low speed the limit shrinks to 35 percent, and it is whole only from 115 km/h, so pulling
    // away breaks loose most easily.
    bool too_much = force > traction * tyre.grip * bounded(car.kmh / 115, 0.35, 1);
    bool in_first = car.gear == 1 && car.rpm >= car.max_rpm / 1.5 && car.kmh <= 35;
    bool in_second = car.gear == 2 && car.rpm >= car.max_rpm / 1.4 && car.kmh <= 60 && car.maxtorque >= 500;
    bool forced = !all && !holds && (in_first || in_second);
    bool rolling = car.kmh > 6 && car.kmh < 115 && car.gear >= 1 && car.gear <= 5;

    double chance = car.hp >= 300 ? bounded(0.18 + 0.6 * power + 0.15 * torque, 0.18, 0.97)
                    : revs < 0.92 ? 0
                                  : bounded(0.02 + (revs - 0.92) * 0.4, 0.02, 0.12);
    // Rated torque above 500 Nm adds to the chance, up to 0.35 at 850 Nm.
    chance = holds ? 0 : chance + bounded((car.maxtorque - 500) / 1000, 0, 0.35);
    if (forced) chance = std::max(chance, 0.65);
    chance = chance * pressure + 0.45 * overflow;
    if (car._maquina_rpm) chance = std::max(chance, 0.7);
    // The chance can be above zero while loose is false, as overflow is added even when the tyres
    // hold; ask loose first.
    return {rolling && !holds && (too_much || forced || car._maquina_rpm), bounded(chance * wheels * warmth, 0, 0.99)};
}

bool smokes_when_spinning(const car_state& car) {
    return car.build.turbo == 0 || is_supercharger(car.build.turbo) || car.torque > car.maxtorque;
}

void spin_wheels(vehicle& body, const CarData& record) {
    car_state& car = body.state();
    spin_risk risk = risk_of_spin(car, record, {.overflow = {0.85, 0.6, 0.4, 0.25}, .all_wheel_grip = 1.2});
    if ((!risk.loose && !car._borrachao) || record.tracao == all_drive) return;
    point at{body.x + driven_wheel(car, record), body.y + 60 + random_int(-10, 10)};
    if (happens(risk.chance) && smokes_when_spinning(car)) {
        car.criar_borrachao = true;
        create<smoke_lixar>(at.x, at.y, "Efeitos").take_grip_of(car);
    }
    // Needs no luck, only half the rev limit, and can add a second puff at the same point in one
    // call.
    if (car._borrachao && car.rpm >= rev_limit(record) / 2)
        create<smoke_lixar>(at.x, at.y, "Efeitos").take_grip_of(car);
}

}  // namespace tavrelo
