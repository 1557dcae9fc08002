// Changing gears: by hand, and by an automatic gearbox or an employee.
#include <algorithm>

#include "car/stages.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/sounds.h"
#include "frame/state.h"

namespace tavrelo {

namespace {

// With the clutch pedal down the engine is free of the wheels, so its revs are left alone.
void match_revs(car_state& car, double limit) {
    if (!car.key_clutch) car.rpm = bounded(road_rpm(car, limit), car.min_rpm, limit);
}

// Who does not use the pedal waits for the gear.
void change_without_pedal(car_state& car) {
    // The pedal spares the wait, unless the throttle is off, the engine has been braking the car
    // (des_clutch) and key_clutch2 is not set.
    if (car.key_clutch && !(!car.key_up && car.des_clutch && !car.key_clutch2)) return;
    car.clutch = car.value_clutch;
    play_audio("snd_gearchange");
}

void move_selector(car_state& car) {
    // Counted in calls and not by frame.dt: after a move sets it to 10, a key still held moves the
    // selector again on the tenth call.
    if (car.input_cooldown > 0) car.input_cooldown--;
    if (car.input_cooldown > 0) return;
    // The next key wins when both are down, even at S, where it moves nothing. Going back needs 15
    // km/h or less.
    int move =
        car.key_next ? car.automatic < selector::S : -(car.key_prev && car.automatic > selector::R && car.kmh <= 15);
    if (!move) return;
    car.automatic = selector(int(car.automatic) + move);
    car.input_cooldown = 10;
    if (car.automatic == selector::N) car.gear = 0, car._gearlimit = 0, car.rpm = car.min_rpm;
}

bool shifts_quickly(const CarData& record) {
    return record.model_id == 29 || record.model_id == 45 || record.cambio == 6 || record.cambio == 7;
}

// `slack` is by how much the new gear seems longer than _gearlimit.
double rpm_after_shift(const car_state& car, double limit, double slack) {
    // With idle at 1000, a limit of 7000, 97 km/h, a _gearlimit of 100 and a slack of 1.4, the
    // share is 0.69 and the revs land near 5160. _gearlimit must not be 0 here.
    return bounded(lerp(car.min_rpm, limit, car.kmh / (car._gearlimit * slack)), car.min_rpm, limit);
}

// Called after the gear has gone up, so a missed shift takes that gear back, while the wait for
// the clutch stays. From 30 to 50 the wait is the full one.
void shift_with_skill(car_state& car, double skill) {
    if (skill >= 90) car.clutch = 0;
    else if (skill >= 75) car.clutch /= 1.5;
    else if (skill > 50) car.clutch /= 2;
    else if (skill < 30 && chance(skill > 15 ? 20 : 30)) car.gear--;  // missed
}

void shift_up(car_state& car, const CarData& record, const driving_rules& rules) {
    const double limit = rev_limit(record);
    bool quick = shifts_quickly(record);
    if (car.gear < car.max_gears()) {
        car.gear++;
        car.clutch = car.value_clutch / (quick ? 2.75 : 1);
        if (quick) play_one_of("snd_gsd_", 2);
        else if (rules.employee) shift_with_skill(car, rules.skill);
    }
    // _gearlimit still belongs to the gear just left, hence the slack.
    if (car.gear > 1) car.rpm = std::min(rpm_after_shift(car, limit, 1.4) * (quick ? 1.15 : 1), limit);
}

void shift_down(car_state& car, const CarData& record) {
    const double limit = rev_limit(record);
    bool quick = shifts_quickly(record);
    car.gear--;
    // Unlike in shift_up, the limit is renewed for the new gear before the revs are worked out
    // from it.
    car._gearlimit = speed_in(car, car.gear, limit);
    car.rpm = rpm_after_shift(car, limit, 1.5);
    car.clutch = car.value_clutch / (quick ? 2 : 1);
    if (!quick) car.kmh = std::max(0.0, car.kmh - (car.kmh * 0.1 + car.weight * 0.025) * frame.dt);
}

}  // namespace

// Going up, the engine keeps the speed that it had in the gear just left.
void shift_by_hand(car_state& car, const CarData& record) {
    const double limit = rev_limit(record);
    if (car.key_next && car.gear < car.max_gears()) {
        if (++car.gear > 1) match_revs(car, limit);
        change_without_pedal(car);
        lose_boost_in_shift(car, limit);
    } else if (car.key_prev && car.gear > -1) {
        // First goes to neutral at any speed, but neutral goes to reverse at 15 km/h or less.
        if (car.gear > 0 || car.kmh <= 15) car.gear--;
        if (car.gear > 0) {
            car._gearlimit = speed_in(car, car.gear, limit);
            match_revs(car, limit);
        }
        change_without_pedal(car);
    }
}

void shift_by_itself(car_state& car, const CarData& record, const driving_rules& rules) {
    const double limit = rev_limit(record);
    if (car.gear == 0) car._gearlimit = 0;
    // Up to N the selector's values double as gears, which is why they are copied as they are.
    if (car.automatic <= selector::N) car.gear = int(car.automatic);
    else if (car.gear == 0) car.gear = 1;
    if (in_room("Garage") && !rules.employee) return;
    move_selector(car);
    if (car.clutch > 0 || car.automatic < selector::D) return;

    bool early = car.automatic == selector::D;
    double enough = car._gearlimit - (car.gear == 1 ? 10 : early ? 25 : 20);
    if (rules.employee && rules.tactic >= 1) car.automatic = rules.tactic >= 2 ? selector::S : selector::D;
    // rpm_after_shift divides by this, and it stays 0 after neutral until pull_forward sets it.
    if (car._gearlimit <= 0) return;
    // The speed test counts in first and second alone. On D in second, with limits of 7000 rpm and
    // 100 km/h, it shifts from 2800 rpm once above 75 km/h.
    const bool revved = car.rpm >= limit / (early ? 2.5 : 1.1) && (car.gear > 2 || car.kmh > enough);
    // An engine-management unit may hold the revs below that.
    const bool no_faster = car.gear < car.max_gears() && car.kmh >= 0.97 * car._gearlimit;
    if (revved || no_faster) shift_up(car, record, rules);

    // Read again because an employee's tactic may just have moved the selector.
    early = car.automatic == selector::D;
    // With limits of 7000 rpm and 90 km/h, D waits for 2333 rpm and 20 km/h, S for 3500 and 36.
    // Second gear looks at the revs alone.
    double slow_rpm = limit / (early ? 3 : 2), slow_kmh = car._gearlimit / (early ? 4.5 : 2.5);
    bool slow = car.gear > 2 ? car.rpm <= slow_rpm && car.kmh < slow_kmh : car.rpm <= slow_rpm + 1;
    if (slow && car.gear > 1 && !car.key_up) shift_down(car, record);
}

}  // namespace tavrelo
