// Power and torque by the speed of the engine. The camshaft gives the curves their shape; the number of valves and
// where the camshaft lies tilt them.
#include <cmath>
#include <initializer_list>

#include "car/physics.h"
#include "engine/numbers.h"
#include "frame/state.h"

namespace tavrelo {

namespace {

// Flow scales power under each camshaft. Low and high scale torque by the end that the camshaft
// favours, and the two sharpest camshafts put high on power as well.
struct valve_factors {
    int valves;
    double flow = 1, low = 1, high = 1;
};
constexpr valve_factors by_valves[] = {
    {8, 0.92, 1.05, 0.88}, {12, 0.96, 1.02, 0.95}, {20, 1.04, 0.97, 1.08}, {24, 1.06, 0.94, 1.12}};

valve_factors factors_of(int valves) {
    for (auto& row : by_valves)
        if (row.valves == valves) return row;
    // A count without a row, 16 for one, keeps the factors of 1 and leaves the curves as they are.
    return {valves};
}

struct cam_character {
    double low = 1, high = 1, redline = 1;
};
// The first row is neutral. It also serves when the rules ask for no character, as output_of()
// then looks up 0.
constexpr cam_character characters[] = {
    // by comando_type
    {}, {1.22, 0.82, 0.72}, {1.08, 0.94, 0.9}, {1.04, 0.97, 0.95}, {0.88, 1.14, 1.18},
};

// Shares of the rev limit.
constexpr double low = 1 / 2.5, half = 0.5, mid = 1 / 1.5, high = 1 / 1.2, top = 1;

// A curve begins at nothing; each piece leads from the end of the one before to its own.
struct piece {
    double ends_at, value, exponent;
};
double along(double at, std::initializer_list<piece> pieces) {
    double from = 0, value = 0;
    for (const piece& each : pieces) {
        // Revs past the limit stay in the last piece, as its end is compared with top and not with
        // the revs.
        if (at <= each.ends_at || each.ends_at == top)
            return lerp(value, each.value, std::pow((at - from) / (each.ends_at - from), each.exponent));
        from = each.ends_at, value = each.value;
    }
    return value;
}

// Shares of the peaks, and °C.
struct output {
    double power, torque, heat = 0;
};

output output_of(const car_state& car, double limit, int camshaft, const curve_rules& rules) {
    const valve_factors valves = factors_of(car.valvulas);
    const cam_character& cam = by_level(characters, rules.character ? car.comando_type : 0);
    // follow_curves() lets only revs above zero through, so pow() gets no negative base here.
    const double at = car.rpm / limit;
    // Displacement lifts only the early torque: the stock camshaft reaches 0.76 with 2 litres and
    // 0.64 with 1.
    auto early_torque = [&](double base, double by_litre) { return (base + by_litre * car.litros) * cam.low; };
    switch (camshaft) {
        default:  // stock
            return {along(at, {{half, 0.88, 1.1}, {top, 0.58 * cam.redline, 0.9}}) * valves.flow * cam.high,
                    along(at, {{low, early_torque(0.52, 0.12), 0.95}, {half, 0.92, 0.85}, {top, 0.52, 1.1}}) *
                        valves.low * cam.low};
        case 1:  // low
            return {along(at, {{low, 0.78, 0.95}, {half, 0.68, 1.2}, {top, 0.42 * cam.redline, 0.8}}) * valves.flow *
                        0.95 * cam.high,
                    along(at, {{low, early_torque(0.68, 0.16), 0.85}, {half, 0.72, 1.3}, {top, 0.38, 0.9}}) *
                        valves.low * 1.08 * cam.low};
        case 2:  // medium
            return {along(at, {{low, 0.76, 1.05}, {mid, 0.86, 0.95}, {top, 0.62 * cam.redline, 1.1}}) * valves.flow *
                        0.98 * cam.high,
                    along(at, {{low, early_torque(0.58, 0.13), 0.98}, {mid, 0.84, 0.92}, {top, 0.56, 1.05}}) *
                        (valves.low + valves.high) / 2 * (cam.low + cam.high) / 2};
        case graduated_cam: {
            // Two straight lines through zero, so power and torque share one shape and may jump at
            // half of the limit.
            double line = at * (at < half ? rules.below_half : rules.from_half);
            return {line * valves.flow * valves.high * cam.high, line * early_torque(0.5, 0.125), car.rpm / 50000};
        }
        case 4:  // for races; no shop has it
            // From mid on the camshaft comes alive: the factor on power jumps from a flat 0.96 to
            // one made of valves and character.
            return {
                along(at, {{low, 0.64, 1.15}, {mid, 0.74, 1.05}, {high, 0.98, 0.85}, {top, 0.88 * cam.redline, 1.2}}) *
                    valves.flow * (at >= mid ? valves.high * 1.03 * cam.high : 0.96),
                along(at,
                      {{low, early_torque(0.56, 0.11), 1.1}, {mid, 0.68, 1.15}, {high, 0.86, 0.88}, {top, 0.72, 1.1}}) *
                    (at >= mid ? valves.high * 1.02 * cam.high : valves.low * 0.98 * cam.low),
                at <= low  ? car.rpm / 50000
                : at > mid ? car.rpm / 42000
                           : 0};
    }
}

}  // namespace

// Writes power and torque anew from the peaks, so whatever changes them must come after this call
// in a frame.
void follow_curves(car_state& car, double limit, double camshaft, const curve_rules& rules) {
    if (car.rpm <= 0) return;
    // The fraction is cut off, and 5 has no case of its own, so it runs as stock.
    output now = output_of(car, limit, int(bounded(camshaft, 0, 5)), rules);
    car.hp = car.maxhp * bounded(now.power, 0, rules.most_power);
    car.torque = car.maxtorque * bounded(now.torque, 0, rules.most_torque);
    car.temp += now.heat * frame.dt;
}

void switch_to_high_cam(car_state& car, double limit, bool pulling) {
    if (car.rpm <= 5000) return;
    follow_curves(car, limit, graduated_cam);
    // The revs are only raised to what the road asks for, not lowered.
    if (pulling && car.gear > 1) car.rpm = std::max(car.rpm, road_rpm(car, limit));
}

}  // namespace tavrelo
