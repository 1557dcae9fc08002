// Fuel: how an engine without the engine-management unit gets it, and how much every engine takes.
#include "car/mixture.h"

#include <algorithm>
#include <cmath>

#include "car/breakdown.h"
#include "car/stages.h"
#include "car/unit.h"
#include "engine/numbers.h"
#include "frame/state.h"

namespace tavrelo {

namespace {

// By fuel, gasoline first, and load.
constexpr mixture_window lambda_windows[4][3] = {
    {{1.01, 1.09}, {0.79, 0.85}, {0.83, 0.89}},
    {{0.97, 1.03}, {0.77, 0.83}, {0.82, 0.87}},
    {{0.94, 1.01}, {0.73, 0.78}, {0.76, 0.83}},
    {{0.89, 0.96}, {0.65, 0.71}, {0.69, 0.75}},
};
// Rows and columns as in the lambda table. The columns must keep the order of engine_load, whose
// value is the index.
constexpr mixture_window afr_windows[4][3] = {
    {{14.99, 15.88}, {11.76, 12.35}, {12.35, 12.94}},
    {{8.82, 9.18}, {7.02, 7.38}, {7.47, 7.74}},
    {{6.08, 6.4}, {4.74, 4.99}, {4.99, 5.25}},
    {{1.53, 1.61}, {1.12, 1.19}, {1.19, 1.26}},
};

// What they deliver against the smallest. Levels 0 and 1 are the same.
constexpr double injector_sizes[] = {1, 1, 1.5, 3, 6, 6.375, 6.875};

// More where the camshaft breathes best, under boost, with thirsty fuels and in big engines.
double appetite(const car_state& car, double rpm, double boost, double limit) {
    // At a limit of 7000 and camshaft level 0 the peak is 3850 rpm. There by_rpm is 1.4, and it
    // falls to 1 at 1155 rpm to either side.
    double peak = limit * by_level({0.55, 0.35, 0.55, 0.8}, car.build.comando);
    double by_rpm = 1 + share(1 - std::abs(rpm - peak) / (0.3 * peak)) * 0.4,
           by_boost = 1 + std::max(boost, 0.0) * 0.25;
    double by_fuel = by_level({1., 1.25, 1.45, 1.95}, car.build.fuel - 1);
    // The floor of 1.1 holds even where no factor asks for more: a 3-litre gasoline engine far
    // from its peak and without boost comes to 1 and is raised.
    return bounded(by_rpm * by_boost * by_fuel * bounded(car.litros / 3, 0.7, 2), 1.1, 1.6);
}

// inject calls this from 100 percent on, so how_much starts at 0.5 and reaches 1 at 110. At 100
// the revs keep 92 percent a frame and the output 52.5; at 110 it is 88 and 35.
void saturate(car_state& car, const CarData& record) {
    double how_much = share((car.injecao - 90) / 20);
    // The power of frame.dt makes the loss the same over time at any frame rate; a plain factor
    // would bite harder with more frames.
    car.rpm *= std::pow(lerp(0.96, 0.88, how_much), frame.dt);
    scale_output(car, lerp(0.7, 0.35, how_much));
    car._acceleration = bounded(car._acceleration, 0, acceleration_ceiling(car, record));
    car.kmh -= how_much / 3 * frame.dt;
    // The losses above go on each frame, but the notice and its warning are set once, while no
    // other notice is up.
    if (first<alert_pecas>()) return;
    show_breakdown(BreakdownKind::injectors_saturated);
    car.vk_warn = 60;
    car.vk_name = saturation_warning(car.injecao > 105);
}

// The second body opens from half the rev limit on.
double active_jet(const car_state& car, const CarData& record) {
    if (record.carburador < first_with_two_bodies) return record.gicle;
    // The exponent opens the second body quickly at first: at three quarters of the rev limit the
    // share is 0.5 and the blend 0.62, so jets of 40 and 50 act as 46.2.
    return lerp(record.gicle, record.gicle_2nd, std::pow(share(2 * car.rpm / rev_limit(record) - 1), 0.7));
}

// Revs drop by 50 to 150 times how_much a frame, with a harder jolt now and then, and the speed
// loses a hundredth of the same drop, so both stutter together.
void choke(car_state& car, double how_much, double heat) {
    car.temp += heat * how_much * frame.dt;
    double drop = 100 * how_much * random_real(0.5, 1.5);
    if (happens(0.4 * how_much)) drop += random_real(100, 300);
    car.rpm -= drop * frame.dt;
    car.kmh = bounded(car.kmh - drop / 100 * frame.dt, 0, top_speed);
}

// For a whole frame at a dt of 1; use_fuel scales it by frame.dt. The factors multiply, so their
// order does not matter, and the bound comes last.
double thirst(const car_state& car, const CarData& record, const driving_rules& rules) {
    double by_valves = car.valvulas == 8    ? 0.95
                       : car.valvulas == 12 ? 0.98
                       : car.valvulas == 20 ? 1.05
                       : car.valvulas == 24 ? 1.08
                                            : 1;
    double ml = car.litros * car.rpm / rev_limit(record) * car.hp / car.maxhp * by_valves * 0.05;
    ml *= by_level({1., 1.25, 1.8, 3.}, car.build.fuel - 1);
    // A turbo of 6 at a pressure of 1 gives 1 + 0.4 + 0.5, so 1.9 times the fuel.
    if (record.turbo > 0) ml *= 1 + record.turbo / 12 * 0.8 + car.turbo_pressure * 0.5;
    if (car.key_nitrous && record.nitro_capacity > 0) ml *= 2 + car.build.nitro_charge * 0.5;
    ml *= by_level({1., 1.4, 1.2, 1.1, 1., 0.95, 0.9}, car.gear) * bounded(car.weight / 1200, 0.8, 1.5);
    ml *= 1 + std::max(car.kmh - 100, 0.0) / 200;
    if (car._borrachao) ml *= 1.5;
    if (record.carburador > 0) ml *= 1.5;
    if (record.velkarotech != 1) ml *= 1.6;
    if (rules.whims && (record.admissao == 2 || record.admissao == 4)) ml *= 1.5;
    return bounded(ml, 0, 1000);
}

}  // namespace

const mixture_window& lambda_window(double fuel, engine_load load) {
    return by_level(lambda_windows, fuel - 1)[int(load)];
}
const mixture_window& afr_window(double fuel, engine_load load) { return by_level(afr_windows, fuel - 1)[int(load)]; }

// Ten points from 800 to 8000 lie 800 apart, so 2000 rpm is place 1.5, halfway between points 1
// and 2. The map must not be empty, as size() - 1 would wrap round. At the far end the min keeps
// the second index inside the map.
double interpolar_mapa_linear(std::span<const double> map, double at, double from, double to) {
    double place = share((at - from) / (to - from)) * double(map.size() - 1);
    auto before = std::size_t(place);
    return lerp(map[before], map[std::min(before + 1, map.size() - 1)], place - double(before));
}

// Below 1500 rpm the same map is read a second time, along the revs, and that reading weighs 65
// percent: 40 by boost and 20 by revs make 27.
double base_injection(const CarData& record, double rpm, double boost) {
    double base = at_boost(record.vinjecao, boost);
    return rpm < 1500 ? lerp(base, at_rpm(record.vinjecao, rpm), 0.65) : base;
}

// The correction is in percent and the adjustment is added after it: a base of 40, a correction of
// 10 and an adjustment of 2 give 46.
double mapped_injection(const CarData& record, double rpm, double boost) {
    return base_injection(record, rpm, boost) * (1 + at_rpm(record.compensacao_rpm, rpm) / 100) + record.ajuste_injecao;
}

void count_down_warning(car_state& car) {
    car.vk_warn = std::max(0.0, car.vk_warn - frame.dt);
    if (car.vk_warn == 0) car.vk_name.clear();
}

// A graduated camshaft hunts, and the unit misfires on a wrong mixture.
void idle_roughly(car_state& car, const CarData& record) {
    if (record.comando == graduated_cam && !car.key_up && car.rpm <= car.min_rpm) car.rpm = car.min_rpm + 850;
    if (car.build.velkarotech != 1) return;
    // The flag clears on a good mixture alone. With a wrong one it is set at idle and stays set
    // when the revs rise.
    if (lambda_window(car.build.fuel, engine_load::idling).holds(car.lambda)) {
        car.lenta_falhando = false;
    } else if (car.rpm <= car.min_rpm) {
        car.rpm = car.min_rpm + random_int(-200, 200);
        car.lenta_falhando = true;
    }
}

double idle_shake(const car_state& car) {
    if (!car.engine || !car.lenta_falhando) return 0;
    // Full at 0.15 from the middle of the window: on gasoline, whose middle is 1.05, a lambda of
    // 0.96 shakes at 0.6.
    return share(std::abs(car.lambda - lambda_window(car.build.fuel, engine_load::idling).middle()) / 0.15);
}

void inject(car_state& car, const CarData& record) {
    // The same ends as the axes of the maps, so appetite sees no revs or boost beyond what the
    // maps cover.
    double boost = bounded(car.turbo_pressure, -0.8, 4), rpm = bounded(car.rpm, 800, 8000);
    double duty = mapped_injection(record, rpm, boost) / by_level(injector_sizes, std::min(record.bicos, 6.0)) *
                  appetite(car, rpm, boost, rev_limit(record));
    // Starts from last frame's own result, so a change made to injecao in between does not enter
    // the glide.
    car.injecao = car.injecao_anterior;
    glide(car.injecao, bounded(duty, 0, 110), 0.3);
    if (car.injecao >= 100) saturate(car, record);
    count_down_warning(car);
    car.injecao_anterior = car.injecao;
}

void carburet(car_state& car, const CarData& record) {
    // Level 0 has no carburettor, and a level beyond the table changes nothing.
    if (!(record.carburador >= 1 && record.carburador <= std::size(carburettors))) return;
    const double limit = rev_limit(record), revs = std::pow(share(car.rpm / limit), 1.8);
    const auto& slow = afr_window(car.build.fuel, engine_load::idling);
    const auto& fast = afr_window(car.build.fuel, record.turbo > 0 ? engine_load::boosted : engine_load::pulling);
    // The window slides from idling to load with the revs; at half the limit it has gone 29
    // percent of the way.
    const mixture_window best{lerp(slow.low, fast.low, revs), lerp(slow.high, fast.high, revs)};
    auto [best_jet, sensitivity] = by_level(carburettors, record.carburador - 1);
    // A jet above the best one makes it richer: 42 instead of 38 at a sensitivity of 0.018 gives
    // 92.8 percent of the middle.
    car.afr = bounded(best.middle() * (1 - (active_jet(car, record) - best_jet) * sensitivity), 0.5, 1000);

    bool pulls = car.key_up && !car.key_clutch && car.gear > 0 && car.kmh > 5;
    // Between a fifth below the window and a fifth above it the engine does not choke. On gasoline
    // near idle that is from about 12 to 19.
    if (car.afr < best.low * 0.8) choke(car, share((best.low * 0.8 - car.afr) / best.low), 0.08);
    else if (car.afr > best.high * 1.2) choke(car, share((car.afr - best.high * 1.2) / best.high), 0.04);
    else if (best.holds(car.afr) && pulls) car.rpm = std::max(car.rpm, road_rpm(car, limit));

    // Strongest at the rich edge of the window, where power is multiplied by 1.16. Half of that
    // edge's value away it is down to 0.56.
    double strength = lerp(1.45, 0.7, share(std::abs(car.afr - best.low) / (best.low * 0.5)));
    car.hp *= strength / 1.25;
    car.torque *= strength / 1.8;
}

// The tank's content lives in the record, so this writes to it. With the unit, a closed throttle
// takes nothing from the tank, even without the cut-off, though the counter of millilitres then
// still runs.
void use_fuel(car_state& car, CarData& record, const driving_rules& rules) {
    bool unit = record.velkarotech == 1;
    double ml = unit && record.cut_off == 1 && !car.key_up ? 0 : thirst(car, record, rules) * frame.dt;
    car.fuel_consumed_ml += ml;
    double litres = !unit ? ml / 350 : car.key_up ? ml / 500 : 0;
    record.fuel_capacity = bounded(record.fuel_capacity - litres, 0, car.tank);
}

}  // namespace tavrelo
