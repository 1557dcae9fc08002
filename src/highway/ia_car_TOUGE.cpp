/*
 * Drives the player's rival in a duel, or the carnival van that takes his place in a challenge.
 * created() removes him outside a duel and otherwise builds him; step() then goes from holding
 * speed during the countdown to racing, or to rolling out once a challenge has ended with
 * ai.radar_multa. In end_step() contact slows the player and, in a challenge, wears down
 * highway.life_challenge. Both cars' fates meet in the shared `driving`, `ai` and `highway`
 * states.
 */
#include "highway/ia_car_TOUGE.h"

#include <algorithm>
#include <cmath>

#include "ai/builder.h"
#include "ai/racing.h"
#include "ai/state.h"
#include "car/physics.h"
#include "engine/numbers.h"
#include "frame/state.h"
#include "frontend/state.h"
#include "highway/ia_car_NPC.h"
#include "highway/state.h"
#include "player/cam.h"
#include "player/driven_car.h"
#include "player/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

const object_kind<ia_car_TOUGE> kind{"ia_car_TOUGE"};

constexpr int not_in_duels[] = {3, 23};
// One set of rules serves the choice of model and both calls for parts in created(), so a change
// here reaches all three.
constexpr build_rules duellist{.worn = true,
                               .without = not_in_duels,
                               .weak_otherwise = true,
                               .level_on_highway = 0.2,
                               .answers_turbo = true,
                               .any_tyres = true,
                               .followers_for_turbo = 100};

void ram_the_van() {
    if (highway.delay_challenge > 0) return;
    // Contact lasts many frames; this delay keeps one long touch from draining the van's life in
    // each of them.
    highway.delay_challenge = 20;
    // Taken before the player's speed is cut: at 150 km/h the van loses 30.
    highway.life_challenge -= driving.kmh / 5;
    driving.kmh = bounded(driving.kmh - lost_in_bump(driving.kmh / 3), 0, top_speed);
    if (cam* camera = first<cam>()) camera->shake_x += random_int(-15, 15), camera->shake_y += random_int(-15, 15);
}

// The player's share of a bump, whoever was ahead.
void shake_player() {
    // At 5 km/h or less a touch costs nothing, so the player can stand against the other car
    // without repeated crashes.
    if (driving.rodovia_delay > 0 || driving.kmh <= 5) return;
    if (!crash_is_heard()) sound_crash();  // they touch for long
    if (world.rodovia_challenge) ram_the_van();
    else driving.kmh = bounded(driving.kmh - lost_in_bump(driving.kmh), 0, top_speed);
}

}  // namespace

void ia_car_TOUGE::created() {
    if (world.rodovia_mode != highway_mode::duel) return remove();
    highway_car::created();
    become(world.rodovia_challenge ? carnival_van : pick_model(duellist));
    dress(*this);
    draw_parts(car, duellist);
    apply_parts(car, duellist);
    car.engine = car.farol = true;
    car.kmh = 100, car.rpm = 3000, car.gear = 3;
    _rodovia_pos = 2;
}

void ia_car_TOUGE::step() {
    // race() uses the player's car without testing it, so this return must stay ahead of that
    // call.
    if (frontend.esc || !first<driven_car>()) return;
    // At a count of 0 both wait_for_go() and race() run in the same step; at -1 just race() does.
    if (ai.touge_countage != -1) wait_for_go();
    if (world.rodovia_challenge && ai.radar_multa) return roll_out();
    if (ai.touge_countage <= 0) race();
}

// Speed and revs settle near 130 and 3500 and the wheels turn, but there is no move() here, so the
// countdown does not carry him forward.
void ia_car_TOUGE::wait_for_go() {
    glide(car.kmh, 130, 0.1);
    glide(car.rpm, 3500, 0.1);
    turn_wheels(car, 2.5);
}

void ia_car_TOUGE::roll_out() {
    if (car.kmh <= 0) return;
    // A heavier car loses speed faster here, and the floor at 0 lets the test above end the roll.
    car.kmh = std::max(0.0, car.kmh - 0.75 * car.weight * frame.dt);
    if (car.rpm > car.min_rpm) car.rpm -= car.hp / car.weight;
    move(3.5);
}

void ia_car_TOUGE::race() {
    racing_ai::resist(car);
    racing_ai::rev(car);
    racing_ai::accelerate(car);
    racing_ai::hold_revs(car);
    racing_ai::shift(car, false);
    racing_ai::boost(car, false);
    move(kmh_for_a_pixel);
    racing_ai::lean_with_race(car);

    // Far ahead he takes it easy.
    if (double limit = limit_of_row(220, 160, 130); x > first<driven_car>()->x + 1050 && car.kmh > limit)
        glide(car.kmh, limit, 0.1);
    _lane_cd = approach(_lane_cd, 0, frame.dt);
    find_a_way_past(true);
}

void ia_car_TOUGE::end_step() {
    if (driven_car* own = first<driven_car>(); own && !frontend.esc) {
        if (std::abs(own->x - x) <= 500 && in_contact(*this, *own, 30)) shake_player();
        run_into(*own, 20, 10);
        for (ia_car_NPC* other : all<ia_car_NPC>()) run_into(*other, 20, 5);
    }
    highway_car::end_step();
}

}  // namespace tavrelo
