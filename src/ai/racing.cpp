/*
 * Carries a computer-driven car through one frame, each stage reading what the earlier ones left
 * in car_state. Drag comes off first, then the engine speed is settled, and from it come drive,
 * boost and heat. The clutch timer ties the stages together: shift() starts it, and while it is
 * above 0 accelerate() gives no drive and rev() lets the engine fall. Temperature links the rest,
 * since boost, nitrous and engine load change it and wear_by_heat() turns it into lost health.
 */
#include "ai/racing.h"

#include <algorithm>

#include "car/physics.h"
#include "engine/numbers.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "race/state.h"

namespace tavrelo::racing_ai {

namespace {

constexpr traction_table tuned_traction{
    .by_speed = {{0.55, 0.65, 0.85, 0.9, 0.9, 0.95},
                 {0.65, 0.75, 0.85, 0.9, 0.95, 1},
                 {0.7, 0.75, 0.78, 0.65, 0.52, 0.42}},
    .launch = {{{1000, 0.15}, {500, 0.45}, {300, 0.6}, {0, 0.85}},
               {{500, 0.65}, {380, 0.85}, {0, 1.05}},
               {{800, 0.72 * 0.88}, {500, 0.8 * 0.88}, {0, 0.88 * 0.88}}},
};
constexpr double pull_of_gears[] = {0.9, 0.7, 0.6, 0.55, 0.5, 0.45, 0.4};
constexpr double models_with_high_cam[] = {33, 40, 44};

// Health lost from 115, 130, 140 and 150 °C on. With a turbo, levels 3 and 4 have rows of their own; without one they
// wear like levels 1 and 2.
struct hot_part {
    // Pointers to members pair a part's level with its health, so one loop in wear_by_heat()
    // serves all six parts.
    double CarData::*level, CarData::*health;
    double loss[5][4];
};
// clang-format off
constexpr hot_part hot_parts[] = {
    {&CarData::pistao, &CarData::vpistao,
     {{0.75, 1, 2, 4}, {0.5, 0.75, 1.5, 3}, {0.25, 0.5, 1, 2}, {2, 2.5, 4, 12}, {3.5, 3.5, 6, 16}}},
    {&CarData::bielas, &CarData::vbielas,
     {{}, {0.05, 0.075, 0.2, 0.4}, {0.025, 0.05, 0.1, 0.2}, {1.5, 2.15, 2, 6}, {2.5, 3.35, 4, 10}}},
    {&CarData::cabecote, &CarData::vcabecote,
     {{}, {0.5, 0.75, 1.5, 3}, {0.25, 0.5, 1, 2}, {2, 2.5, 3, 10}, {3.5, 4, 6, 14}}},
    {&CarData::comando, &CarData::vcomando,
     {{}, {0.025, 0.05, 0.1, 0.2}, {0.005, 0.01, 0.02, 0.04}, {2.05, 2.5, 2, 5}, {3.01, 4.5, 4, 10}}},
    {&CarData::vira, &CarData::vvira,
     {{}, {0.01, 0.015, 0.025, 0.05}, {0.0001, 0.0005, 0.001, 0.002}, {0.5, 2, 1.5, 5}, {1, 3, 3, 10}}},
    {&CarData::bloco, &CarData::vbloco,
     {{}, {0.1, 0.2, 0.3, 0.5}, {0.025, 0.05, 0.075, 0.125}, {0.5, 2, 1.5, 7}, {1, 3, 2.5, 15}}},
};
// clang-format on

void charge(car_state& car, bool spools) {
    double& pressure = car.turbo_pressure;
    // A car with more than 5 tuning points is held to 1 bar in the low gears, however much its
    // turbo could give.
    if (car._mod_points > 5 && car.gear <= 2) pressure = std::min(pressure, 1.0);
    if (car.clutch != 0 && pressure >= 0.5) blow_off(car.build, 0.5);
    note_gear_change(car);
    pressure += (spools ? spool_rate(car, car.max_rpm, 1) : -bleed_rate(car)) * frame.dt;
    if (double excess = pressure - car.turbo_max_perm; excess > 0.1) car.temp -= excess * 0.05 * frame.dt;
    pressure = bounded(pressure, -0.8, car.turbo_max_pressure);
    if (pressure > 0) {
        add_boost(car, 1, 1.75);
        // Must follow add_boost(): it caps the boosted output at 2.5 times the peak as fitted, so
        // a 200 hp engine gives no more than 500.
        car.hp = std::min(car.hp, 2.5 * car.maxhp), car.torque = std::min(car.torque, 2.5 * car.maxtorque);
        if (race.showtime == racing) car.turbo_bonus_aderencia = car.turbo_max_pressure / 2;
        car.temp += pressure / car.weight * (car.build.turbo >= 7 ? car.turbo_max_pressure / 20 : 0.05) * frame.dt;
    }
    if (race.showtime == racing && car.clutch != 0) bleed_when_lugging(car, car.max_rpm);
}

// worn runs from 0 to 1 and raises both the chance of a sudden drop and the size of the drift. The
// drift lies between -100 and +50 times worn, so on the whole it pulls the idle down.
void idle_on_worn_crankshaft(car_state& car, double worn) {
    if (happens(lerp(0.001, 0.03, worn))) car.rpm -= random_int(50, 200);
    if (car.rpm <= 0) car.engine = false;
    car.rpm = std::max(0.0, car.rpm + random_int(-100, 50) * worn * frame.dt);
}

// While this timer runs, accelerate() returns at once and rev() treats the engine as cut off from
// the wheels.
void wait_for_clutch(car_state& car) {
    car.clutch = car.value_clutch;
    lose_boost_in_shift(car, car.max_rpm);
}

}  // namespace

void resist(car_state& car) {
    if (car.kmh > 20) {
        // Counted only above 20 km/h; accelerate() and charge() go on using the last figure below
        // that.
        car._mod_points = mod_points(car.build, car.drive);
        car.kmh -= (air_drag(car) * drag_factor(car) + rolling_drag(car)) * frame.dt;
        if (car.clutch > 0 && car.gear > 0) car.kmh -= drag_in_gear(car) * frame.dt;
    }
    // Drag may take off more than is left, and a rival never rolls backwards.
    car.kmh = std::max(car.kmh, 0.0);
}

void rev(car_state& car) {
    const bool pulling = car.clutch <= 0 && car.gear > 0;
    // Out of gear the engine turns freely. During a gear change it loses hp / weight a frame; in
    // neutral it gains twice torque / weight, so 150 Nm in a one-tonne car adds 300 rev/min.
    if (pulling) rev_in_gear(car, racing_revs);
    else car.rpm += (car.clutch > 0 ? -car.hp : 2 * car.torque) / car.weight * frame.dt;
    follow_curves(car, car.max_rpm, car.build.comando);
    if (std::ranges::count(models_with_high_cam, car.build.model_id)) switch_to_high_cam(car, car.max_rpm, pulling);
    if (pulling) follow_road(car, car.max_rpm);
    // Stays last, so that whatever the steps above did, the later stages get a speed between idle
    // and the limit.
    car.rpm = bounded(car.rpm, car.min_rpm, car.max_rpm);
}

void accelerate(car_state& car, double most) {
    // _gearlimit keeps its old value on this way out, and shift() still reads it.
    if (car.gear <= 0 || car.clutch > 0) return;
    car._gearlimit = speed_in(car, car.gear, car.max_rpm);
    double force = pull(car) * power_band(car, car.max_rpm, 0.72) * traction(car, car.drive, tuned_traction) *
                   by_gear(pull_of_gears, car.gear);
    // A tuned car without a turbo has a lower ceiling: if force and grip add up to 15, it gets 12,
    // while a turbo car gets the full 15 under the default limit of 20.
    if (car.build.turbo == 0 && car._mod_points > 5) most = std::min(most, 12.0);
    car._acceleration = bounded(force + grip(car), 0, most);
    gather_speed(car);
}

void hold_revs(car_state& car) {
    if (car.clutch > 0) let_clutch_in(car, 0.04);
    hit_limiter(car, car.max_rpm);
    // A dead engine drags the car down by its weight: 1.2 t costs 0.18 km/h a frame.
    if (!car.engine && car.kmh > 0) car.kmh -= 0.15 * car.weight * frame.dt;
}

void boost(car_state& car, bool spools) {
    // Four cylinders at half the limit move 0.5 / 60 * 4, about 0.033 bar a frame.
    const double breath = car.rpm / car.max_rpm / 60 * car.piston * frame.dt;
    if (car.build.turbo != 0) {
        charge(car, spools);
    } else {
        car.turbo_pressure += race.showtime == racing && car.clutch == 0 ? breath : -breath;
        // Without a turbo the pressure cannot pass 0, and once the car moves the floor is 0 too,
        // so a vacuum exists only while it stands.
        car.turbo_pressure = bounded(car.turbo_pressure, car.kmh > 0 ? 0 : -0.85, 0);
    }
    if (car.turbo_pressure < 0) car.turbo_pressure += 2 * breath;
    // Has to come after charge(), which gives the bonus during the race even when the clutch is
    // open.
    if (car.clutch != 0) car.turbo_bonus_aderencia = 0;
}

void heat_and_weaken(car_state& car, bool within_earshot) {
    const double limit = car.max_rpm;
    // Heat beyond what the turbo bears comes on top of the normal heat below. Size softens it: the
    // divisor is 1 for a 1.0 litre engine and 1.5 for a 2.0.
    if (car.turbo_pressure > car.turbo_max_perm)
        car.temp += engine_heat(car, limit) / (0.5 + car.litros / 2) * frame.dt;
    weaken_by_wear(car, car.build, limit);
    if (double loud = rods_knock(car.build); loud && within_earshot) play_audio("snd_tektek", loud);
    if (car.build.vvira < 75) {
        // Wear counts from 75 health down: 75 gives 0, 30 gives 1 - 30/75 = 0.6. The rough idle is
        // limited to 200 rev/min above idle speed, while the shaking below applies at any speed.
        if (car.rpm <= car.min_rpm + 200) idle_on_worn_crankshaft(car, share(1 - car.build.vvira / 75));
        shake_by_crankshaft(car, car.build, limit, frame.dt);
    }
    if (car.engine) car.temp += engine_heat(car, limit) * frame.dt;
}

void run_down(car_state& car) {
    // Each call keeps 85% of the revs: 3000 becomes 2550. The gearbox goes to neutral with them,
    // which also stops the drive in accelerate().
    if (car.rpm > 0) car.rpm *= 0.85, car.gear = 0;
    car.turbo_pressure = std::min(car.turbo_pressure, 0.0);
}

// The grip comes with the button, whether there is gas or not.
void nitrous_bottle::fire(car_state& car) {
    const double shot = car.build.nitro_charge;
    const bool pressed = car.engine && car.kmh > 0 && _nitrous >= 8;
    if (pressed && car.build.nitro != 0 && car.clutch == 0 && _nitrocapacity > 0 && car.temp < 110) {
        // A charge of 0.5 multiplies the output by 1.5.
        scale_output(car, 1 + shot);
        _nitrocapacity -= car._consumo_nitro * shot / 2 * frame.dt;
        car.temp += shot / car.weight * car.rpm / 25000 * frame.dt;
    }
    if (_nitrous < 8 || _nitrocapacity <= 0) car.nitro_bonus_aderencia = 0;
    // Comes after the reset above on purpose of order: with an empty bottle the bonus is cleared
    // there and given again here while he presses.
    if (pressed && race.showtime != before_start)
        car.nitro_bonus_aderencia = shot * by_level({0., 1.2, 1.8, 2.5}, car.drive);
}

bool shift(car_state& car, bool in_street) {
    // A first gear that ends at 40 km/h or less is too short for a turbo car, so it starts in
    // second.
    if (car.build.turbo != 0 && car.gear == 1 && car.kmh <= 2 && car._gearlimit <= 40) car.gear = 2;
    // He changes up a little before the gear runs out: at 50 in a first gear good for 60, at 95 in
    // a third good for 110. From neutral with _gearlimit still 0 the threshold is -10, so even a
    // standing car takes first.
    double enough = car._gearlimit - (car.gear <= 1 ? 10 : car.gear <= 3 ? 15 : 20);
    if (car.clutch > 0 || car.kmh < enough || car.gear >= car.max_gears()) return false;
    // About one change in four is missed in the street. The gear stays as it was, and he can try
    // again once the clutch timer has run out.
    if (in_street && happens(26. / 101)) {
        wait_for_clutch(car);
        return true;
    }
    car.gear++;
    // The gear is already raised here, so road_rpm gives the engine speed that fits the new ratio.
    car.rpm = bounded(road_rpm(car, car.max_rpm), car.min_rpm, car.max_rpm);
    // The other changes cut no drive at all; the cut comes in about 55% of them in the street and
    // 27% elsewhere.
    if (happens((in_street ? 6. : 3.) / 11)) wait_for_clutch(car);
    return false;
}

void settle(car_state& car) {
    // The wheels pull the revs up only if power is at least the stock peak times the gear: a 100
    // hp engine needs 300 hp in third.
    if (car.gear > 0 && car.hp >= car._hp_inicial * car.gear) {
        car._maquina_rpm = road_rpm(car, car.max_rpm) > car.rpm;
        if (car._maquina_rpm) car.rpm = road_rpm(car, car.max_rpm);
    }
    lean_with_race(car);
    car._gearlimit = std::min(car._gearlimit, top_speed);
    car.kmh = std::min(car.kmh, top_speed);
    if (car.gear == 0) car.kmh *= 0.985;
    // Keeps a slow or standing car below the 115 °C at which wear_by_heat() starts.
    if (car.kmh <= 15) car.temp = std::min(car.temp, 105.0);
}

void lean_with_race(car_state& car) {
    bool pulls = race.showtime == racing && car.clutch == 0 && car.gear > 0;
    // The order of the cases counts: a standing car is level whatever the race is doing.
    pitch(car, car.kmh <= 0                    ? leaning::level
               : pulls                         ? leaning::back
               : race.showtime == before_start ? leaning::forward
                                               : leaning::level);
}

void wear_by_heat(car_state& car) {
    // Adds up the thresholds passed: 143 °C gives band 2. Between 115 and 130 the band is 0, which
    // harms only a car above 20 km/h.
    int band = (car.temp >= 130) + (car.temp >= 140) + (car.temp >= 150);
    if (car.temp < 115 || (band == 0 && car.kmh <= 20)) return;
    for (const hot_part& part : hot_parts) {
        // level is a copy and may be lowered below without changing the fitted part; health is a
        // reference, so the loss stays. A level 3 piston at 143 °C loses 4 with a turbo, but 1.5
        // without one.
        double level = car.build.*part.level, &health = car.build.*part.health;
        if (level >= 3 && car.build.turbo == 0) level -= 2;
        if (health > 0) health -= by_level(part.loss, level)[band];
    }
}

}  // namespace tavrelo::racing_ai
