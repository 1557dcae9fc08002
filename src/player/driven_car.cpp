/*
 * Connects the player's controls, the race and the timers to the physics of his car.
 * read_controls() turns keys, gamepad and touch into fields of the global driving state, which
 * state() hands out; drive_on() then runs the physics and counts the distance. Four repeating
 * alarms, started in get_ready(), sample speeds and apply heat and wear. end_step() places the
 * distant backgrounds, which needs the view's final position.
 */
#include "player/driven_car.h"

#include <algorithm>

#include "ai/state.h"
#include "car/physics.h"
#include "car/road.h"
#include "engine/input.h"
#include "frame/dt.h"
#include "frame/screens.h"
#include "frontend/state.h"
#include "online/rooms.h"
#include "online/state.h"
#include "player/car_sounds.h"
#include "player/state.h"
#include "race/state.h"
#include "save/bindings.h"

namespace tavrelo {

namespace {

enum timer { coasting_speed, tyres_and_heat, pulling_speed, load, timers };
constexpr struct {
    // The rows are found by the enum's values, so both must keep the same order. Coasting speed is
    // first sampled after 155 frames, then every 25.
    int first, every;  // frames
} periods[timers] = {{155, 25}, {15, 15}, {60, 60}, {30, 30}};

// Backgrounds that stay with the view, and drift by this share of the car's way.
constexpr struct {
    const char *room, *layer;
    double share;
    // Chooses the second offset, so that the beach can move two layers at different rates.
    bool farther = false;
} far_layers[] = {
    {"Rua"_room, "City", 0.025},
    {"Online_Rua"_room, "City", 0.025},
    {"Cutsene_Rua"_room, "City", 0.025},
    {"History_Rua"_room, "City", 0.025},
    {"Autodromo"_room, "AutodromoFundo", 0.005},
    {"Online_Autodromo"_room, "AutodromoFundo", 0.005},
    {"Praia"_room, "City", 0.0025},
    {"Praia"_room, "PraiaFundo", 0.005, true},
};

bool holds_control(action::name what, bool by_touch = false) {
    // While a value is being typed the keyboard is ignored, but gamepad and touch still count.
    return (!editing_value() && check_control(controls[what])) || gamepad_control_check(what) || by_touch;
}
bool presses_control(action::name what, bool by_touch) {
    return (!editing_value() && check_control_pressed(controls[what])) || gamepad_control_pressed(what) || by_touch;
}

}  // namespace

car_state& driven_car::state() { return driving; }

bool driven_car::is_out() {
    const CarData* own = record();
    // An empty tank alone does not end it: the car must have come to a stand with the engine off.
    return !own || own->motor == 0 || driving.quebrado ||
           (!driving.engine && !has_fuel_to_start(*own) && driving.kmh <= 0);
}

void driven_car::get_ready() {
    // The height at the start is what keep_on_ground() returns the car to.
    _initial_y = y;
    driving.touch = {};
    for (int each = 0; each < timers; each++) alarms[each] = periods[each].first;
    add_sounds_of(*this);
}

void driven_car::alarm(int which) {
    // Rearmed before any return, so a pause or a missing record skips a beat but does not end the
    // timer.
    set_alarm(*this, which, periods[which].every);
    CarData* own = record();
    if (!own || frontend.esc) return;
    // This sample is also taken before the start and after the finish; the other three timers stop
    // at the next check.
    if (which == coasting_speed && !driving.key_up) _previous_kmh = driving.kmh;
    if (race.drag_ui || race.showtime == finished) return;
    if (which == pulling_speed && driving.key_up) _previous_kmh_acell = driving.kmh;
    if (!driving.engine || in_room("Oficina")) return;
    if (which == tyres_and_heat) spin_and_heat(*this, *own, rules);
    if (which == load && rules.wears) wear_by_load(driving, *own);
}

void driven_car::keep_on_ground() {
    if (!on_strip()) return;
    // More than 100 px below its start the car is put back, and its falling speed is cleared so
    // that it does not carry on from there.
    if (y > _initial_y + 100) y = _initial_y, driving.vspd = 0;
    fall();
}

// When it stands, the result is shown.
void driven_car::coast_after_run() {
    if (race.showtime == finished && on_strip()) {
        turn_wheels(driving, 4);
        roll();
    }
    if (driving.kmh <= 0 && (race.lose || race.stopnow) && is_out()) driving.phone = 1;
    // After a finish the car rolls out even in the pause menu, while a stop by the police waits
    // for the menu to close.
    if (race.showtime != finished && (!ai.radar_multa || frontend.esc)) return;
    if (driving.kmh <= 0) driving.phone = 1;
    roll_out(driving, *record());
}

// In an online lobby the menu does not pause the car.
bool driven_car::is_paused() { return frontend.esc && online.lobby_id == no_lobby; }

bool driven_car::is_held() {
    return is_paused() || race.drag_ui || race.showtime == finished || ai.radar_multa || ai.touge_countage > 0;
}

void driven_car::read_controls() {
    const auto& touch = driving.touch;
    double trigger = gamepad_control_value(action::accelerator);
    bool flat = (!editing_value() && check_control(controls[action::accelerator])) || touch.mobile_key_up;
    // A key or touch gives full throttle. Otherwise the trigger counts, and a reading below 0.05
    // is taken as 0, so that a trigger not quite at rest does not hold key_up.
    driving.key_throttle = flat ? 1 : trigger < 0.05 ? 0 : trigger;
    driving.key_up = driving.key_throttle > 0;
    driving.key_down = holds_control(action::brake, touch.mobile_key_down);
    driving.key_brake = holds_control(action::handbrake);
    driving.key_next = presses_control(action::shift_up, touch.mobile_key_next);
    driving.key_prev = presses_control(action::shift_down, touch.mobile_key_prev);
    driving.key_engine = holds_control(action::engine_toggle, touch.mobile_key_engine);
    driving.key_engine2 = presses_control(action::engine_toggle, touch.mobile_key_engine);
    bool pedal = holds_control(action::clutch, touch.mobile_key_clutch);
    driving.key_clutch = pedal || driving.des_clutch;
    // Unlike key_clutch this leaves out des_clutch, and it stays false in an automatic.
    driving.key_clutch2 = pedal && record()->at != 1;
    driving.key_nitrous = holds_control(action::nitro, touch.mobile_key_nitrous) || driving.vk_nitro;
}

void driven_car::drive_on() {
    CarData& own = *record();
    double before = x;
    drive(*this, own, rules);
    if (!editing_value() && pressed('L')) driving.farol = !driving.farol;
    // Comes after drive(), to undo any speed that it has just given the car.
    if (online.online_pre && in_online_race_room()) driving.kmh = driving._acceleration = 0;
    if (rules.employee) return;

    constexpr double kilometre = 15000;  // px
    // On this road the way comes from the speed instead of x: 105 km/h makes 30 px at a dt of 1.
    double way = in_room("Avenida") ? std::abs(driving.kmh) / 3.5 * frame.dt : std::abs(x - before);
    // A jump of x counts as 200 px at most, so moving the car elsewhere adds no false distance.
    driving.odometro_distancia += in_room("Avenida") ? way : std::min(way, 200.0);
    // The rest is carried over: 14900 + 200 px adds one to the odometer and leaves 100.
    if (driving.odometro_distancia >= kilometre) driving.odometro_distancia -= kilometre, own.odd++;
}

// The camera has moved by now.
void driven_car::end_step() {
    for (auto& each : far_layers) {
        room_layer* layer = in_room(each.room) ? find_layer(each.layer) : nullptr;
        if (!layer) continue;
        double& offset = each.farther ? city_offset3 : city_offset;
        // A speed of 40 with a share of 0.025 shifts the layer by 1 px at a dt of 1. In the pause
        // menu the offset stands still, but the layer is still placed at the view.
        if (!frontend.esc) offset -= driving.hspd * each.share * frame.dt;
        layer->x = view.x + offset;
    }
}

}  // namespace tavrelo
