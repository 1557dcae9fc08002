// From the pedals to the road: what holds the car back, how its engine revs, and what makes it faster and slower.
#include <algorithm>
#include <cmath>

#include "car/breakdown.h"
#include "car/stages.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/sounds.h"
#include "frame/state.h"

namespace tavrelo {

namespace {

constexpr traction_table tuned_traction{
    .by_speed = {{0.5, 0.6, 0.8, 0.85, 0.9, 0.95}, {0.7, 0.8, 0.95, 1, 1.05, 1.1}, {1.8, 1.6, 1.4, 1.2, 1, 0.95}},
    .launch = {{{1000, 0.1}, {500, 0.4}, {300, 0.5}, {0, 0.8}},
               {{500, 0.65}, {380, 0.85}, {0, 1.05}},
               {{800, 0.75 * 0.88}, {500, 0.8 * 0.88}, {0, 0.9 * 0.88}}},
};
constexpr double pull_of_gears[] = {0.9, 0.7, 0.6, 0.5, 0.45, 0.4, 0.35};
constexpr double engines_with_high_cam[] = {39, 46, 47, 53, 54};

// While the tyre burns. By the driven wheels.
struct burning {
    double revs = 1, heat = 1;
};
// By the record's tracao, level 0 being neutral. revs scales how fast the engine climbs, heat how
// fast the tyres warm.
constexpr burning burnouts[] = {{}, {0.45, 1.3}, {1.35, 1.5}, {0.9, 1.15}};

void keep_burning(car_state& car, const CarData& record) {
    const burning& how = by_level(burnouts, record.tracao);
    // Revs and heat grow with both pedals down; with one of them the burnout goes on but gains
    // nothing.
    if (car.key_up && car.key_down) {
        double force = car.torque / car.weight * frame.dt;
        car.rpm += force * how.revs;
        car.heat_tire += force / (car.build.pneu > 0 ? 1500 : 2000) * how.heat;
    }
    // Turned by the revs and not by the speed, as the car hardly moves: 5000 rpm make 10 a frame
    // at a dt of 1.
    double turn = car.rpm / 500 * frame.dt;
    if (record.tracao == car.drive) car.angle -= turn;
    else if (record.tracao != all_drive) car.angle_frente -= turn;
    if ((!car.key_up && !car.key_down) || car.kmh > 20 || car.rpm < 1000) car._borrachao = false;
}

void brake_by_engine(car_state& car, const CarData& record) {
    // Low gears hold back more: 1.5 in first, 1.3 in second, down to 0.5 from sixth on.
    double by_gear = bounded(1.5 - (car.gear - 1) * 0.2, 0.5, 1.5), by_weight = bounded(1200 / car.weight, 0.7, 1.2);
    // The max keeps a _gearlimit of 0 from dividing.
    double by_speed = bounded(car.kmh / std::max(car._gearlimit, 1.0), 0.15, 1);
    double rate = 0.0008 * by_gear * by_weight * by_speed * by_level({1., 1., 0.9, 1.2}, record.tracao);
    // The proportional part fades with the speed, so the fixed 0.005 keeps the car slowing when it
    // is already slow.
    car.kmh = std::max(0.0, car.kmh - (rate * car.kmh + 0.005) * frame.dt);
    // Tells change_without_pedal that the engine is braking; rev clears it when the throttle is
    // pushed with the clutch fully in.
    car.des_clutch = true;
    if (car.key_clutch2) glide(car.rpm, car.min_rpm, 0.05);
    else car.rpm = road_rpm(car, rev_limit(record));
}

void pull_forward(car_state& car, const CarData& record) {
    const double limit = rev_limit(record);
    // Renewed first, since later steps and the automatic gearbox measure the speed against it.
    car._gearlimit = speed_in(car, car.gear, limit);
    double force = pull(car) * power_band(car, limit, 0.45) * traction(car, record.tracao, tuned_traction) *
                   by_gear(pull_of_gears, car.gear);
    car._acceleration = bounded(force + grip(car), 0, acceleration_ceiling(car, record));
    // While the clutch is still coming in, the acceleration is worked out but does not reach the
    // speed.
    if (car.clutch <= 0) gather_speed(car);
}

// It never gathers speed: every frame begins at a standstill again.
void pull_back(car_state& car, const CarData& record) {
    // Reverse borrows the limit of third gear.
    car._gearlimit = speed_in(car, 3, rev_limit(record));
    double force = pull(car, {.aspirated = 0.9, .weight = 375}) * by_level({1., 1.25, 1.5, 1.5}, record.tracao) * 0.95;
    car._acceleration = bounded(force / (car.piston >= 6 ? 3 : 2), 0, 20);
    double kmh = std::abs(car.kmh);
    // Backwards is a negative speed, and half of the step is taken: from 0 with an acceleration of
    // 10 the car gets -5.
    if (kmh < car._gearlimit && car.clutch <= 0)
        car.kmh = lerp(car.kmh, -std::min(kmh + car._acceleration, car._gearlimit), 0.5);
}

}  // namespace

void resist(car_state& car, const CarData& record, const driving_rules& rules) {
    if (car.kmh > 20 || car.kmh < 0) {
        // acceleration_ceiling reads these points, and from 0 to 20 km/h they keep their last
        // value.
        car._mod_points = mod_points(car.build, record.tracao, {.smallest_turbo = 2, .all_wheels = 1.2});
        double drag = air_drag(car);
        // Within 45 km/h of the top gear's limit the speed glides to that limit, and the drag goes
        // in without drag_factor.
        bool flat_out = car.key_up && car.gear == car.max_gears() && car.kmh >= car._gearlimit - 45;
        if (flat_out) glide(car.kmh, car._gearlimit, 0.002);
        else drag *= drag_factor(car, !in_room("Dinamometro"));
        if (rules.whims && car.key_nitrous && record.nitro_capacity > 0 && record.nitro > 0)
            drag *= 1 - car.build.nitro_charge * 0.18;
        car.kmh -= (drag + rolling_drag(car)) * frame.dt;

        // While the notice of saturated injectors is up, the car also loses twice the drag of its
        // gear, even on the throttle.
        auto* notice = first<alert_pecas>();
        if (notice && notice->_tipo == BreakdownKind::injectors_saturated) car.kmh -= 2 * drag_in_gear(car) * frame.dt;
        if (!car.key_up && car.gear > 0 && car.clutch <= 0) car.kmh -= drag_in_gear(car) * frame.dt;
    }
    // The lower bound also wipes out the negative speed that pull_back leaves.
    car.kmh = bounded(car.kmh, 0, 2 * top_speed);
}

void burn_out(car_state& car, const CarData& record, const driving_rules& rules) {
    bool in_gear = car.gear >= 1 && !car.key_clutch;
    bool can = record.at == 0 && (record.tracao != all_drive || rules.burnout_with_all_wheels) && !on_stands();
    // The conditions in `can` matter for starting; a burnout under way goes on until keep_burning
    // or neutral ends it.
    if (can && in_gear && car.key_up && car.key_down && car.kmh <= 20) car._borrachao = true;
    if (car._borrachao && in_gear) keep_burning(car, record);
    // Asked again and not with an else, because keep_burning may just have ended the burnout.
    if (!car._borrachao) {
        if (!car.key_up && car.kmh < 1) car.heat_tire -= 0.005 * frame.dt;
        // Driving warms the tyres up to about 85; a burnout has no such ceiling here. The floor of
        // 40 below holds for both.
        if (car.key_up && car.kmh > 30 && !car.key_clutch && car.heat_tire < 85) car.heat_tire += 0.005 * frame.dt;
    }
    if (car.gear == 0) car._borrachao = false;
    car.heat_tire = std::max(car.heat_tire, 40.0);
}

void rev(car_state& car, const CarData& record) {
    const double gain = car.torque / car.weight * frame.dt;
    const bool pushed = car.key_up && car.clutch == 0;
    bool free = car._borrachao || (pushed && (car.gear == 0 || car.key_clutch2));
    // Comes on top of the gain below: in neutral at full throttle an engine with fewer than six
    // cylinders climbs by 3 gains a frame, a bigger one by 1.
    if (free && car.piston < 6) car.rpm += 2 * gain * (car._borrachao ? 1 : car.key_throttle);

    if (pushed) {
        car.des_clutch = false;
        if (car.gear > 0 && !car.key_clutch) rev_in_gear(car, racing_revs, car.key_throttle);
        else car.rpm += gain * car.key_throttle;
    } else if (car.gear >= 1 && car.kmh > 1 && car.clutch == 0) {
        // Reached with the throttle off, since with the clutch fully in `pushed` fails for no
        // other reason.
        brake_by_engine(car, record);
    } else {
        // Neutral, near standstill or a clutch still coming in: the revs just fall, and
        // make_power's bound stops them at idle.
        car.rpm -= car.hp / (car.weight * 2) * frame.dt;
    }
}

void make_power(car_state& car, const CarData& record) {
    const double limit = rev_limit(record);
    bool pulling = car.gear >= 1 && car.key_up && !car.key_clutch;
    follow_curves(car, limit, car.build.comando);
    if (std::ranges::count(engines_with_high_cam, record.motor)) switch_to_high_cam(car, limit, pulling);
    if (pulling) follow_road(car, limit);
    // The earlier stages may leave the revs beyond either end, so the bound has to stay last.
    car.rpm = bounded(car.rpm, car.min_rpm, limit);
}

// Only boost lets a tuned car have it all.
double acceleration_ceiling(const car_state& car, const CarData& record) {
    // With a turbo it is the present pressure that counts, so the ceiling is 12 until boost builds
    // up and 21 after. Without one, more than 5 points hold the car back. Nitrous lifts 12 to 16.
    bool held_back = record.turbo > 0 ? car.turbo_pressure <= 0 : car._mod_points > 5;
    return !held_back ? 21 : car.key_nitrous ? 16 : 12;
}

void accelerate(car_state& car, const CarData& record) {
    if (car.gear > 0 && !car.key_clutch) pull_forward(car, record);
    if (car.gear == -1) pull_back(car, record);
}

void use_handbrake(car_state& car) {
    // The sounds wait until this has run down to 0; the brake itself works without waiting.
    car._delay_handbrake = approach(car._delay_handbrake, 0, 0.05 * frame.dt);
    bool heard = car._delay_handbrake == 0;
    if (car.key_brake) {
        if (!car.handbrake && heard) play_audio("snd_brake");
        car.handbrake = true;
        // From 5 km/h down it stops dead, so the car does not creep against the brake.
        car.kmh = car.kmh > 5 ? car.kmh - car.brake_power / 100 * frame.dt : 0;
        if (car.gear == -1) car.rpm = car.min_rpm;
    } else if (car.handbrake && !car.launchcontrol) {
        car.handbrake = false;
        if (heard) play_audio("snd_off_brake");
    }
}

void use_clutch(car_state& car) {
    // Throttle with the clutch pedal down must not move a car that stands or crawls.
    if (car.key_up && car.key_clutch && car.kmh < 5) car.kmh = 0;
    if (car.key_down && car.gear == -1 && car.clutch == 0) car.kmh = 0;
    if (car.key_clutch && car.kmh > 0) car.kmh -= 0.0025 * frame.dt;
    if (car.clutch <= 0) return;
    let_clutch_in(car, 0.05);
    // Shifts above first cost speed for as long as the clutch comes in, and heavy cars more.
    if (car.gear > 1) car.kmh -= 0.05 * car.weight * frame.dt;
}

void use_brake(car_state& car) {
    // The brake does nothing during a shift, as the clutch must be back at exactly 0.
    if (!car.key_down || car.clutch != 0) return;
    car.rpm -= car.hp / 3 / car.weight * frame.dt;
    car.kmh -= car.brake_power / 100 * frame.dt;
    if (car.kmh <= 5) car.kmh = 0;
}

// Both pedals hold an automatic at the line, and it leaves when the brake is let go.
void control_launch(car_state& car, const CarData& record) {
    bool both = car.key_up && car.key_down;
    if (both && !on_stands() && !car.key_clutch && car.kmh <= 30 && car.gear > 0) car.launchcontrol = true;
    if (car.launchcontrol) {
        // Holds for the whole launch, also after the brake is let go: with a limit of 7000 the
        // revs stop at 4000.
        car.rpm = std::min(car.rpm, rev_limit(record) / 1.75);
        car.launch_activ = both;
        if (both) car._acceleration = car.hspd = car.kmh = 0;
        // Letting the brake go is not the end: that comes at 30 km/h or when the throttle is
        // lifted. Until then use_handbrake does not release a handbrake that is on.
        if (car.kmh >= 30 || !car.key_up) car.launchcontrol = false;
    }
    if (!car.launchcontrol) car.launch_activ = false;
}

}  // namespace tavrelo
