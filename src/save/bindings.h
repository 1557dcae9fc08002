// Which key and which gamepad button does what while driving.
#pragma once
#include <array>
#include <string>
#include <string_view>

#include "engine/input.h"

namespace tavrelo {

// In the order of the files and of the screen where they are chosen.
namespace action {
enum name { accelerator, brake, handbrake, clutch, shift_up, shift_down, engine_toggle, nitro, count };
}
using bindings = std::array<button, action::count>;

constexpr bindings standard_keys{'W', 'S', key::space, 'Q', key::shift, key::control, 'B', 'Z'};
constexpr bindings standard_buttons{pad::right_trigger,  pad::left_trigger,  pad::x, pad::a,
                                    pad::right_shoulder, pad::left_shoulder, pad::y, pad::b};
// controls[action::brake] is the key that brakes.
inline bindings controls = standard_keys;
inline bindings gamepad_controls = standard_buttons;

// Keys. Shift and Ctrl stand for the left and the right one; Enter, Tab, Escape and Alt never fire.
bool check_control(button key);
bool check_control_pressed(button key);
bool can_drive(button key);            // no other key ever fires
std::string get_key_name(button key);  // in Portuguese
std::string get_key_name_translated(button key, int language);
void load_controls();
bool save_controls();
void reset_controls();  // to the standard ones, saved

// Buttons of the gamepad in use; nothing is down without one.
bool gamepad_control_check(action::name which);
bool gamepad_control_pressed(action::name which);
double gamepad_control_value(action::name which);  // 0..1, how far it is pressed
bool driving_control_pressed();                    // any of them just went down
button gamepad_capture_button();                   // the first that went down in this frame, -1 none
std::string gamepad_button_name(button code);
void gamepad_controls_load();
bool gamepad_controls_save();
void gamepad_controls_reset();

}  // namespace tavrelo
