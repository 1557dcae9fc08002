/*
 * Rates a car by working out how its engine fares under heavy load. An under_load gathers the
 * conditions and collects the findings: the quality functions set knock, lean, rich and saturation
 * on the way to their score, the inner parts give the power, and weigh_risks() turns all of it
 * into chances of failure. That order is binding, because the risks read what the earlier steps
 * left behind. The result can then be folded into one multiplier.
 */
#include "team/preparation.h"

#include <algorithm>
#include <cmath>

#include "car/mixture.h"
#include "car/physics.h"
#include "engine/log.h"
#include "parts/engine_shop.h"

namespace tavrelo {

namespace {

// The row of a level from 0; beyond the table its nearest end.
template <class Row, std::size_t size>
const Row& row_of(const Row (&table)[size], double level) {
    // The cast drops fractions, so level 2.7 reads row 2. Tables that begin at level 1 are read
    // with level - 1.
    return table[std::size_t(bounded(level, 0, size - 1))];
}

// In the order of engine_part, each by its level. A part bears 2 + strength times the stock power; what is beyond that
// counts with its weight.
constexpr struct {
    // Arrays left out are zero. Head and camshaft therefore have no weight and gain no risk from
    // power, only from saturation and flooding.
    double CarData::*level;
    double gain[5], strength[5], weight[5], weight_with_turbo[5];
} inner_parts[] = {
    // clang-format off
    {&CarData::pistao,   {0, -0.12, 0,    0.18, 0.18}, {0, 1.7,  1.5,  1.3,  1.3},
                         {0.38, 0.25, 0.13, 0.25, 0.13}, {0.38, 0.25, 0.13, 1, 1.75}},
    {&CarData::bielas,   {0,  0,    0,    0.1,  0.15}, {0, 1.45, 1.7,  1.3,  1.15},
                         {0, 0.05, 0.03, 0.05, 0.03},    {0, 0.05, 0.03, 1.5, 2.5}},
    {&CarData::cabecote, {0,  0.08, 0.15, 0.15, 0.22}},
    {&CarData::comando,  {0,  0.07, 0.18, 0.18, 0.24}},
    {&CarData::vira,     {0,  0,    0,    0.09, 0.15}, {0, 1.45, 1.7,  1.3,  1.3},
                         {0, 0.02, 0, 0.02, 0},          {0, 0.02, 0, 1, 2}},
    {&CarData::bloco,    {},                           {0, 1.25, 1.55, 1.55, 1.55},
                         {0, 0.1, 0.03, 0.1, 0.03},      {0, 0.1, 0.03, 0.5, 1}},
    // clang-format on
};

// Gasoline first.
constexpr struct fuel_kind {
    double power, demand;
    double least_advance, most_advance, retard_a_bar;  // degrees
} fuels[] = {{1, 1, 15, 40, 10}, {1.05, 1.25, 20, 45, 8}, {1.1, 1.45, 22, 36, 7.5}, {1.3, 1.95, 16, 35, 6}};

// By level, from 1.
constexpr double flow_with_unit[] = {80, 120, 240, 480, 480, 480}, flow_without[] = {80, 120, 240, 480, 540, 620};
constexpr double safe_boost[] = {0, 0.8, 1.3, 1.8, 2.4, 3, 3.5, 4, 4.5};  // bar, by the kind of turbo

// The engine where it works hardest, and what goes wrong there.
struct under_load {
    const CarData& car;
    // Members are initialised in the order of declaration, and each of these reads earlier ones,
    // so the order must stay.
    const fuel_kind& fuel = row_of(fuels, car.fuel - 1);
    const bool boosted = car.turbo > 0 && car.vturbo > 0;
    // `boost` is the raw setting, for the maps and the power; `bar` is never negative, for the
    // limits.
    const double boost = boosted ? car.turbo_max : 0, bar = std::max(boost, 0.0);
    const double rpm = 0.8 * car.rpm;

    CarPrep prep;
    double lean = 0, rich = 0;
    double knock = 0;  // degrees

    double by_boost(std::span<const double> map) const { return interpolar_mapa_linear(map, boost, -0.8, 4); }
    double by_rpm(std::span<const double> map) const { return interpolar_mapa_linear(map, rpm, 800, 8000); }
};

double qrbn_litros(double motor) {
    const EngineEntry* engine = find_engine(motor);
    // An unknown engine counts as 3, which makes the size factor in quality_of_injection() exactly
    // 1.
    return engine ? engine->litros : 3;
}

double qrbn_car_power(const under_load& engine) {
    double power = 1;
    // Gains add up before the multipliers: pistons and head at level 4 give 1.4, a boost of 1
    // makes that 2.1, and nitro 2.73 on the first fuel.
    for (auto& part : inner_parts) power += row_of(part.gain, engine.car.*part.level);
    return power * (1 + engine.boost * 0.5) * engine.fuel.power * (engine.car.nitro > 0 ? 1.3 : 1);
}

double quality_of_jets(const CarData& car) {
    auto [best_jet, sensitivity] = row_of(carburettors, car.carburador - 1);
    double off = std::abs(car.gicle - best_jet);
    // With two bodies the errors of both jets are averaged, so one right jet makes up for half of
    // a wrong one.
    if (car.carburador >= first_with_two_bodies) off = (off + std::abs(car.gicle_2nd - best_jet)) / 2;
    return std::pow(1 - share(off * sensitivity * 2.1), 1.3);
}

double quality_of_ignition(under_load& engine) {
    const fuel_kind& fuel = engine.fuel;
    const double by_revs = std::max(0.0, engine.rpm - 6000) / 1000 * 1.5;
    // For the first fuel at 1 bar and 6400 rpm the limit is 53.4 and the safe advance 36.5. The
    // best is 30% of the way from 15 to 36.5 at idle, 21.45, and about 33.2 at these revs.
    const double limit = std::max(5.0, 60 - engine.bar * fuel.retard_a_bar * 0.6 - by_revs);
    const double safe = std::min(fuel.most_advance - 3.5 * engine.bar, limit);
    const double at_idle = std::lerp(fuel.least_advance, safe, 0.3);
    const double best = std::lerp(at_idle, safe, (engine.rpm - 800) / 7200);
    const CarData& car = engine.car;
    const double advance =
        bounded(engine.by_rpm(car.vignicao) + engine.by_boost(car.compensacao_map) + car.ajuste_ignicao, 1, limit);
    // Only advance beyond the safe value knocks; too little costs quality but adds no risk.
    engine.knock = std::max(0.0, advance - safe);
    return 1 - share(std::abs(advance - best) / 14);
}

double quality_of_injection(under_load& engine) {
    const CarData& car = engine.car;
    const bool unit = car.velkarotech == 1;
    const double size = row_of(unit ? flow_with_unit : flow_without, car.bicos - 1) / 80;
    // Flow beyond six times the smallest counts half: 620 is 7.75 times 80 and is used as 6.875.
    const double usable = size > 6 ? 6 + (size - 6) / 2 : size;
    const double mapped = engine.by_boost(car.vinjecao), correction = engine.by_rpm(car.compensacao_rpm);
    double duty = (mapped + mapped * correction / 100 + car.ajuste_injecao) / usable;
    double& sat = engine.prep.sat;
    if (!unit) {
        const double by_size = bounded(qrbn_litros(car.motor) / 3, 0.7, 2);
        duty *= bounded(1.4 * (1 + 0.25 * engine.bar) * engine.fuel.demand * by_size, 1.1, 1.6);
        // Saturation sets in with a jump: nothing below a duty of 100, 0.5 at 100 and 1 at 110.
        sat = duty >= 100 ? share((duty - 90) / 20) : 0;
        // Without the unit the score ends here, so mixture and ignition are not judged and knock,
        // lean and rich stay 0.
        return 1 - 0.85 * sat;
    }
    // Rises over the last 5 points before a ceiling that grows with the injectors: at size 1 the
    // ceiling is 90, and a duty of 87.5 gives 0.5.
    sat = share((duty - (std::min(110.5, 60 + 30 * size) - 5)) / 5);
    const double wanted = 50 + 50 * engine.bar;
    // Ten percent too little fuel gives -0.333, which is stored as lean 0.333 and takes a sixth
    // off the quality.
    const double off = 3.33 * (std::max(mapped + correction + car.ajuste_injecao, 5.0) * size - wanted) / wanted;
    (off < 0 ? engine.lean : engine.rich) = std::abs(off);
    // The call also sets engine.knock for weigh_risks(), so it must run even when the other
    // factors are 0.
    return share(1 - std::abs(off) / 2) * (1 - 0.8 * sat) * quality_of_ignition(engine);
}

void weigh_risks(under_load& engine) {
    const CarData& car = engine.car;
    auto& risk = engine.prep.rk;
    const double shot = car.nitro > 0 ? car.nitro_charge : 1;
    for (std::size_t i = 0; i < std::size(inner_parts); i++) {
        auto& part = inner_parts[i];
        // The index doubles as engine_part, so the table must keep that order. Pistons at level 4
        // bear 3.3; a power of 4.125 is 0.25 beyond, which with a turbo weighs 0.4375.
        const double level = car.*part.level, excess = engine.prep.pw / (2 + row_of(part.strength, level)) - 1;
        risk[i] = std::max(excess, 0.0) * row_of(car.turbo > 0 ? part.weight_with_turbo : part.weight, level) * shot;
    }
    // Lean or rich up to 2, about 60% off the wanted fuel, adds no risk.
    const double stress = 0.04 * engine.knock + 0.1 * std::max(0.0, engine.lean - 2);
    const double flooding = std::max(0.0, engine.rich - 2);
    risk[part_piston] += 0.6 * stress;
    risk[part_rods] += 0.5 * stress;
    risk[part_block] += 0.45 * stress;
    risk[part_head] += 0.08 * engine.prep.sat + 0.1 * flooding;
    risk[part_camshaft] += 0.06 * engine.prep.sat + 0.08 * flooding;
    // Assigned, not added, because the loop above never reaches the turbo. Kind 3 bears 1.8, so
    // 2.6 bar gives 0.2; a lower boost goes negative and is raised to 0 below.
    if (engine.boosted) risk[part_turbo] = 0.25 * (engine.boost - row_of(safe_boost, car.turbo));
    for (double& each : risk) each = bounded(each, 0, 0.6);
}

}  // namespace

CarPrep qrbn_car_prep(const CarData& car) {
    under_load engine{car};
    // A carburettor takes precedence over injectors. With neither, q keeps its default of 1.
    if (car.carburador > 0) engine.prep.q = quality_of_jets(car);
    else if (car.bicos > 0) engine.prep.q = quality_of_injection(engine);
    // A turbo fitted but not working (vturbo not above 0) halves the quality.
    if (car.turbo > 0 && !engine.boosted) engine.prep.q /= 2;
    engine.prep.pw = qrbn_car_power(engine);
    weigh_risks(engine);
    return engine.prep;
}

CarPrep qrbn_car_prep_safe(const CarData& car) {
    const CarPrep prep = qrbn_car_prep(car);
    // One test covers both, since a NaN or an infinity in either spoils the sum. The fallback
    // keeps stock power and no risks, and its multiplier is 0.837.
    if (std::isfinite(prep.q + prep.pw)) return prep;
    log_warning("qrbn_car_prep falhou: {}", car.plate);
    return {.q = 0.8};
}

// Power below stock costs nothing here and power above 3 adds nothing more: q 0 gives at least
// 0.05 * 0.9 = 0.045, q 1 at most 1.15 * 1.2 = 1.38.
double qrbn_prep_mult(const CarPrep& prep) { return (0.05 + 1.1 * prep.q) * (0.9 + 0.15 * bounded(prep.pw - 1, 0, 2)); }

}  // namespace tavrelo
