/*
 * Works the pedals and gears in place of the player. work_pedals() releases the keys of the
 * previous frame, then presses what the moment needs: revving before the green, setting off after
 * it, or driving and backing off in a highway duel. It has to run in every frame, as nothing is
 * held over.
 */
#include "player/autopilot.h"

#include <algorithm>

#include "car/physics.h"
#include "engine/room.h"
#include "frame/state.h"
#include "race/state.h"
#include "team/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

void set_off(car_state& car, int gear) {
    car.key_up = true, car.key_throttle = 1, car.key_clutch = false;
    // Only neutral and first are replaced, so repeated calls do not undo a higher gear.
    if (car.gear == 0 || car.gear == 1) car.gear = gear, car.automatic = selector::S;
    if (car.gear == 2 && car.kmh <= 10 && car.rpm <= 1300) car.gear = 1;  // a weak engine is about to stall
}

// A turbo skips a short first gear.
int launch_gear(const car_state& car) {
    // If first ends at 38 km/h, a standing turbo car gets second; above 2 km/h the answer is first
    // again.
    return car.build.turbo != 0 && speed_in(car, 1, rev_limit(car.build)) <= 40 && car.kmh <= 2 ? 2 : 1;
}

// The selector stays in N until then, and takes the gear out again in every frame.
void wait_for_green(car_state& car) {
    car.key_up = car.key_clutch = true, car.key_throttle = 1;
    car.gear = std::max(car.gear, launch_gear(car));
}

}  // namespace

void autopilot::work_pedals(car_state& car, driving_rules& rules) {
    if (const TeamEmployee* racer = team.watched())
        rules.tactic = racer->emp_tactic, rules.skill = racer->emp_func_conducao;
    car.key_down = car.key_brake = car.key_next = car.key_prev = car.key_clutch2 = false;
    car.key_engine = car.key_engine2 = car.key_nitrous = false;
    car.key_clutch = car.des_clutch;
    if (!in_room("Avenida")) {
        car.key_up = false;
        if (race.showtime == before_start && race._show_time > 0) wait_for_green(car);
        if (race.showtime == racing && race._show_time <= 0) set_off(car, launch_gear(car));
    } else if (world.rodovia_mode == highway_mode::duel) {
        _recuo = std::max(0.0, _recuo - frame.dt);
        car.engine |= !car.quebrado;
        set_off(car, 1);
        // Must follow set_off(), which has just pressed the throttle that this releases.
        if (_recuo > 0) car.key_down = true, car.key_up = false, car.key_throttle = 0;
    }
}

}  // namespace tavrelo
