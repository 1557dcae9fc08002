/*
 * Collects pointer, stick and touch input once a frame into the shared frame object, where other
 * code can read it. The begin_step methods clear the stick steps and touch lists before they fill
 * them, so nothing stays from the frame before. step looks after the active pad and the kind of
 * marks that its buttons carry.
 */
#include "frame/control.h"

#include <algorithm>
#include <cctype>
#include <cmath>

#include "engine/numbers.h"
#include "frame/transition.h"
#include "race/state.h"
#include "save/bindings.h"

namespace tavrelo {

namespace {

const object_kind<control> control_kind{"control"};
const object_kind<mouse> mouse_kind{"mouse"};
const object_kind<touch_manager> touch_kind{"touch_manager"};

// Lower case makes the names match however the pad spells them. An unknown name gets letters.
pad_marks type_of(std::string description) {
    std::transform(description.begin(), description.end(), description.begin(),
                   [](unsigned char letter) { return std::tolower(letter); });
    if (description.find("xbox") != description.npos) return pad_letters;
    for (const char* name : {"playstation", "ps4", "ps5", "dualshock", "wireless controller"})
        if (description.find(name) != description.npos) return pad_shapes;
    return pad_letters;
}

}  // namespace

int stick_step(button which) {
    double value = axis(which);
    // The tiny addition keeps a 0.4 with a rounding error from counting: 0.4 gives 0, 0.5 gives 1,
    // -0.5 gives -1.
    return std::abs(value) > 0.4 + 1e-9 ? (value > 0 ? 1 : -1) : 0;
}

void control::created() {
    frame.gamepad_id = -4;
    frame.gamepad_type = marks_unknown;
    frame.joystick_cd = frame.joy_x = frame.joy_y = 0;
    // Starting from the present place keeps the first begin_step from reporting a move that never
    // was.
    _pointer = canvas_pointer();
    gamepad_controls_load();
}

bool control::gamepad_connect() {
    frame.gamepad_id = active_pad();
    return frame.gamepad_id >= 0;
}

void control::begin_step() {
    point at = canvas_pointer();
    frame.pointer_moved = at.x != _pointer.x || at.y != _pointer.y;
    _pointer = at;
    frame.joy_x = frame.joy_y = 0;
    if (frame.joystick_cd > 0) frame.joystick_cd -= 0.5 * frame.dt;
    if (frame.joystick_cd > tolerance || behind_curtain()) return;
    frame.joy_x = stick_step(pad::left_x);
    frame.joy_y = stick_step(pad::left_y);
    // A stick that is held over repeats its step: 5 falls by 0.5 a frame at dt 1, so the next one
    // comes 10 frames later.
    if (frame.joy_x || frame.joy_y) frame.joystick_cd = 5;
}

void control::step() {
    gamepad_connect();
    if (frame.gamepad_type != marks_unknown) return;
    // The loop does not stop at the first pad, so with several connected the highest slot decides.
    for (int slot = 0; slot < 4; slot++)
        if (pad_connected(slot)) frame.gamepad_type = type_of(pad_description(slot));
}

void mouse::created() {
    hide_system_pointer(true);
    race.lose = 0;
}

void mouse::removed() { hide_system_pointer(false); }

bool gamepad_any_pressed() { return pressed_pad(); }

void touch_manager::begin_step() {
    frame.touches_down.clear();
    frame.touches_pressed.clear();
    for (int touch = 0; touch < touch_points; touch++) {
        if (touch_held(touch)) frame.touches_down.push_back(touch);
        if (touch_pressed(touch)) frame.touches_pressed.push_back(touch);
    }
}

const std::vector<int>& toque_mult() { return frame.touches_down; }
const std::vector<int>& toque_press() { return frame.touches_pressed; }

bool old_mult() {
    for (int touch = 0; touch < 4; touch++)
        if (touch_held(touch)) return true;
    return false;
}

}  // namespace tavrelo
