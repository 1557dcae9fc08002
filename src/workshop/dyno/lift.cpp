/*
 * Moves the player's car up and down and draws the lift under it. raise and lower both go through
 * move_to, which shifts the car by one frame's worth and notes that it did; end_step turns that
 * note into the hum. The height is kept nowhere but in the car's own y, from which draw takes
 * everything.
 */
#include "workshop/dyno/lift.h"

#include <utility>

#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/dt.h"
#include "frame/press_guard.h"
#include "frame/sounds.h"
#include "frontend/state.h"
#include "player/player.h"
#include "save/state.h"

namespace tavrelo {

namespace {

const object_kind<vude_lift> kind{"vude_lift"};

constexpr sound snd_elevator = "snd_elevator";
constexpr double stroke = 143, pace = 0.55;  // px; px a frame
constexpr double ground = 100;               // px below the place of a car
constexpr double floor_edge = ground + 16;   // where the rams come out of the floor

}  // namespace

bool vude_lift::move_to(double height) {
    // Without a car there is nothing to wait for, so this counts as arrived and lower still leads
    // back to the workshop.
    player* car = first<player>();
    if (!car || car->y == y - height) return true;
    car->y = approach(car->y, y - height, pace * frame.dt);
    _mais_y = lerp(_mais_y, height ? 62 : 0, dt_lerp_factor(0.0095));
    _moved = true;
    return false;
}

bool vude_lift::raise() { return move_to(stroke); }

bool vude_lift::lower() {
    if (!move_to(0)) return false;
    interrupt_presses();
    go_to_room("Oficina");
    return true;
}

void vude_lift::end_step() {
    // Takes this frame's note and clears it for the next, so the hum fades unless a move is asked
    // for again.
    bool hummed = std::exchange(_hums, std::exchange(_moved, false));
    if (!_hums) return fade_away(snd_elevator, 500);
    if (!hummed) set_gain(snd_elevator, frontend.audio);
    if (!is_playing(snd_elevator)) play(snd_elevator, {.loop = true});
}

void vude_lift::room_ended() { stop(snd_elevator); }

void vude_lift::draw() {
    player* car = first<player>();
    if (!car || !save.selected_car()) return;
    double size = 1.5 + car->y / 500;
    look shadow{.xscale = 1.3 * size, .yscale = size, .alpha = 0.35};
    if (car->y == y) return draw_sprite("spr_car_sombra_2", 0, x, y + ground, shadow);

    draw_sprite("spr_car_sombra_2", 0, x, y + ground + _mais_y, shadow);
    // Made after the shadow is drawn, so that only the lift is cut off at the floor.
    clip above_floor{{0, 0, room_width(), y + floor_edge}};
    draw_sprite("spr_vude_elevador", 0, x, car->y);
    car_stance at = car->stance();
    draw_sprite("spr_vude_elevador_pes", 0, at.rear.x, car->y + ground);
    draw_sprite("spr_vude_elevador_pes", 0, at.front.x, car->y + ground, {.xscale = -1});
}

}  // namespace tavrelo
