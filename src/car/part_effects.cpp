/*
 * Turns the part levels of a car's record into its power, weight, cooling, grip, strength and
 * gears. fit_parts leads: it sets the values that come straight from a level, then has add_effects
 * go through the table of shares, and then adds gearbox, unit, fuel and exhaust. Later steps read
 * what earlier ones left, as the brakes do with the final power. Many steps add to what is there,
 * so it must start from a car with its stock figures; a second run on the same state would count
 * the parts twice.
 */
#include "car/part_effects.h"

#include <algorithm>
#include <cmath>

#include "car/physics.h"
#include "catalogue/codes.h"
#include "catalogue/engines.h"
#include "parts/part_levels.h"

namespace tavrelo {

namespace {

using car = CarData;

// In the order in which they are added, which matters to the turbo alone.
// clang-format off
constexpr part_effect parts_of_a_car[] = {
    // part            level   power  torque    ef  weight  cooling  max_rpm  strength    spool    cx
    {&car::pistao,       1,  -0.12,  -0.07,  0.5,   0.02,    0.16,     400,      1.7},
    {&car::pistao,       2,      0,      0,  0.5,   0.03,     0.1,     200,      1.5},
    {&car::pistao,       3,   0.18,   0.12,    0,   0.05,       0,     400,      1.3,       0, 0.02},
    {&car::bielas,       1,      0,      0,    0,   0.02,    0.08,       0,     1.45},
    {&car::bielas,       2,      0,      0,  0.5,   0.04,    0.16,       0,      1.7},
    {&car::bielas,       3,    0.1,   0.08,    0,   0.06,       0,       0,      1.3,       0, 0.01},
    {&car::bielas,       4,   0.15,   0.12,    0,   0.08,       0,       0,     1.15,       0, 0.02},
    {&car::cabecote,     1,   0.08,   0.06,    0,   0.03,   -0.08,     200},
    {&car::cabecote,     2,   0.15,   0.12,  0.5,   0.05,   -0.16,     400},
    {&car::cabecote,     3,   0.15,   0.12,    0,   0.07,       0,     200,        0,       0, 0.01},
    {&car::cabecote,     4,   0.22,   0.18,    0,    0.1,       0,     400,        0,       0, 0.02},
    {&car::comando,      1,   0.07,   0.05,    0,   0.01,       0,   -1000},
    {&car::comando,      2,   0.18,    0.1,  0.5,   0.02,    0.16,     300},
    {&car::comando,      3,   0.18,    0.1,    0,   0.03,    0.16,     600,        0,       0, 0.01},
    {&car::vira,         1,      0,      0,  0.5,   0.05,    0.08,     200,     1.45},
    {&car::vira,         2,      0,      0,  0.5,    0.1,    0.16,     400,      1.7},
    {&car::vira,         3,   0.09,   0.06,    0,   0.12,       0,     200,      1.3,       0, 0.01},
    {&car::vira,         4,   0.15,   0.25,    0,   0.15,       0,     400,      1.3,       0, 0.02},
    {&car::bloco,        1,      0,      0,  0.5,   0.15,    0.16,     200,     1.25},
    {&car::bloco,        2,      0,      0,    1,    0.3,     0.4,     400,     1.55},
    {&car::admissao,     1,      0,   0.05,    0,      0,       0,       0,        0, 1 / 15.},
    {&car::admissao,     2,      0,    0.1,    0,      0,       0,       0,        0,     0.1},
    {&car::admissao,     3,      0,   0.15,    0,      0,       0,       0,        0,    -0.2},
    {&car::admissao,     4,      0,    0.2,    0,      0,       0,       0,        0,    -0.4},
    {&car::filtro,       1,   0.02,   0.01,    1,   0.03},
    {&car::filtro,       2,   0.05,   0.03,    2,   0.02},
    {&car::filtro,       3,   0.08,   0.05,    2,   0.01},
    {&car::intercooler,  1,   0.05,   0.05,    5,   0.03,       0,       0,        0,    -0.1},
    {&car::intercooler,  2,   0.08,    0.1,   10,   0.06,       0,       0,        0,  -0.125},
    {&car::intercooler,  3,   0.12,   0.15,   15,    0.1,       0,       0,        0,    -0.2},
    {&car::pipe,         1,   0.08,   0.06,    5,   0.04,       0,       0,        0,     0.1},
    {&car::pipe,         2,   0.12,   0.08,    2,   0.06,       0,       0,        0,    -0.1},
    {&car::embreagem,    1,      0,      0,    0,    0.1},
    {&car::embreagem,    2,      0,      0,    0,   0.02},
    {&car::embreagem,    3,      0,      0,    0,   0.03},
    {&car::transmissao,  1,      0,      0,    0,   0.07},
    {&car::transmissao,  2,      0,      0,    0,   0.15},
    {&car::radiador,     1,      0,      0,    5,   0.06},
    {&car::radiador,     2,      0,      0,   10,   0.12},
    {&car::oleo,         1,      0,      0,    5,   0.06},
    {&car::oleo,         2,      0,      0,   10,   0.12},
    {&car::nitro,        1,      0,      0,    0,    0.1},
    {&car::nitro,        2,      0,      0,    0,    0.2},
    {&car::wheeliebar,   1,      0,      0,    0,   0.15},
    {&car::fuel,         1,  0.025,  0.025, 0.25,      0,    0.08},
    {&car::fuel,         2,  0.045,  0.025,  0.5,      0,    0.16},
    {&car::fuel,         3,  0.065,  0.045,    1,      0,    0.32},
    {&car::fuel,         4,   0.08,   0.06,   -2,      0,   -0.45},
};
// clang-format on

constexpr double turbo_spool[] = {0.15, 0.8, 0.7, 0.5, 0.35, 0.2, 0.1, 1.5, 1.2, 1, 0.85, 0.62, 0.41};
// By clutch level: where the clutch starts after a shift, and so how long a car waits for its
// gear.
constexpr double clutch_times[] = {1.5, 1, 0.75, 0.3};
// The 0 stands for tyres that leave the drivetrain's grip in place.
constexpr double tyre_grip[] = {0, 1, 2, 4};
// By nitrous level; the second uses half as much as the first.
constexpr double nitro_use[] = {0, 0.5, 0.25};

struct drivetrain {
    double grip = 0, weight = 0;
};
// By the record's tracao; level 0 adds neither grip nor weight.
constexpr drivetrain drivetrains[] = {{}, {0.25, 0.075}, {0.8, 0.15}, {1.5, 0.25}};

// What a fuel gives to any engine alike, by its number.
struct fuel_gain {
    double power = 0, torque = 0, cooling = 0;
};
constexpr fuel_gain fuel_gains[] = {{}, {}, {10, 15, 0.25}, {20, 30, -0.2}, {35, 55, -0.4}};

// Four parts have a strength; for the others this does nothing, so add_effects can call it for
// each row it applies. Shares are of the base value and add up: pistons of level 1 with the unit
// gain 1.7 + 0.4 times the base.
void strengthen(car_state& car, double CarData::*part, double share) {
    if (part == &CarData::pistao) car._resistence_pistao += share * car._base_pistao;
    if (part == &CarData::bielas) car._resistence_bielas += share * car._base_bielas;
    if (part == &CarData::vira) car._resistence_vira += share * car._base_vira;
    if (part == &CarData::bloco) car._resistence_bloco += share * car._base_bloco;
}

void fit_gearbox(car_state& car) {
    static const std::vector<double> boxes[] = {
        {9, 6.1, 3.7, 2.1}, {9, 6.1, 3.7, 2.5, 1.8}, {9.35, 6, 3.6, 2.7, 2.1, 1.7}};
    double kind = car.build.cambio;
    // Kinds 1 to 3 and 4 to 6 run through the same three boxes, and 7 takes the last: kind 5 gives
    // (5 - 1) % 3 = 1, the box of five. Other kinds keep the ratios the car came with.
    if (kind >= 1 && kind <= 7) car.gear_ratios = car.original_ratios = boxes[kind == 7 ? 2 : (int(kind) - 1) % 3];

    // Ratios of the player's own come from a file.
    const std::vector<double>& own = car.build.gears_mod;
    // One bad ratio refuses the whole set, and the car keeps its box. NaN and infinity fail
    // isfinite.
    bool usable = own.size() >= 3 && own.size() <= 10 &&
                  std::ranges::all_of(own, [](double ratio) { return std::isfinite(ratio) && ratio > 0; });
    // original_ratios is left alone, so it still holds the fitted box.
    if (car.build.cambio_mod == 1 && usable) car.gear_ratios = own;
}

// Strength and revs are raised here and not in the table, whose rows describe parts by level.
void fit_unit(car_state& car) {
    for (auto part : {&CarData::pistao, &CarData::bielas, &CarData::vira, &CarData::bloco}) strengthen(car, part, 0.4);
    car.max_rpm += 600;
}

}  // namespace

// Four cylinders need eight injectors with a two-bank intake, whatever the engine's own number is.
int injectors_needed(int cylinders, const CarData& build) {
    bool two_banks = build.admissao == 2 || build.admissao == 4;
    return cylinders * (two_banks ? 2 : injectors_a_cylinder(build.motor));
}

// Has to run before add_effects, whose spool shares change the efficiency set here and would
// otherwise be overwritten.
void fit_turbo(car_state& car, double kind) {
    car.turbo_max_perm = turbo_limit(kind);
    car.turbo_efficiency = by_level(turbo_spool, kind);
}

void fit_clutch_tyres_and_nitrous(car_state& car) {
    // Level 0 gives 0, which counts as false, so the drivetrain's grip survives. That grip must
    // therefore be set before this call.
    if (double tyres = by_level(tyre_grip, car.build.pneu)) car._others_aderencia = tyres;
    car.value_clutch = by_level(clutch_times, car.build.embreagem);
    car._consumo_nitro = by_level(nitro_use, car.build.nitro);
}

void add_effects(car_state& car, std::span<const part_effect> effects) {
    for (const part_effect& each : effects) {
        // Levels do not build on each other: a part of level 3 gets the row for level 3 and
        // nothing from 1 and 2.
        if (car.build.*each.part != each.level) continue;
        // Shares are taken from the stock figure and not from maxhp so far: 0.18 and 0.15 on an
        // engine of 100 add 33, not 35.7.
        car.maxhp += each.power * car._hp_inicial;
        car.maxtorque += each.torque * car._torque_inicial;
        car.ef += each.ef;
        car.weight += each.weight;
        car.cooling_efficiency += each.cooling;
        car.max_rpm += each.max_rpm;
        // The exception: this share is of the value reached so far. An efficiency of 0.8 with -0.2
        // and then -0.1 goes to 0.64 and then 0.576.
        car.turbo_efficiency += each.spool * car.turbo_efficiency;
        car.cx += each.cx;
        strengthen(car, each.part, each.strength);
    }
}

void fit_parts(car_state& car) {
    CarData& build = car.build;
    // Counted while the record still shows the real intake, because the test below compares
    // against it.
    car.qtd_bicos = injectors_needed(car.piston, build);

    const drivetrain& drive = by_level(drivetrains, build.tracao);
    car._others_aderencia = drive.grip;
    car.weight += drive.weight;
    fit_clutch_tyres_and_nitrous(car);
    fit_turbo(car, build.turbo);

    // An intake for two banks of injectors does nothing until both are there.
    double intake = build.admissao;
    // The level is hidden from add_effects for the length of the call and put back right after, so
    // the player's record keeps the intake. A four-cylinder with four injectors gets none of its
    // torque; with eight it gets it all.
    if ((intake == 2 || intake == 4) && build.qtd_bicos != car.qtd_bicos) build.admissao = 0;
    add_effects(car, parts_of_a_car);
    build.admissao = intake;

    fit_gearbox(car);
    if (build.velkarotech == 1) fit_unit(car);
    const fuel_gain& fuel = by_level(fuel_gains, build.fuel);
    car.maxhp += fuel.power, car.maxtorque += fuel.torque, car.cooling_efficiency += fuel.cooling;
    if (build.escape == 0) {  // the stock exhaust
        // Torque gains half the share of power: 5 and 2.5 percent with a turbo, 2.5 and 1.25
        // without.
        double gain = build.turbo > 0 ? 0.05 : 0.025;
        car.maxhp += gain * car._hp_inicial;
        car.maxtorque += gain / 2 * car._torque_inicial;
    }

    // Two litres and four cylinders make 2.4 before the weight is taken off; the clamp keeps the
    // result from 1 to 4.
    car._pressao_maxima = std::clamp(1 + car.litros / 2 + car.piston / 10. - car.weight / 2000, 1., 4.);
    constexpr double nitromethane = 4;
    if (build.fuel == nitromethane) car.brake_power += 20 * car.piston;
    // Needs the final maxhp, so the brakes come last. The three bonuses add up: four cylinders
    // that earn them all get 80 + 60 + 60.
    if (car.maxhp > 500) car.brake_power += 15 * car.piston;
    if (build.turbo != 0) car.brake_power += 15 * car.piston;
}

}  // namespace tavrelo
