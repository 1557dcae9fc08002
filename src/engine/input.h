// Keys, pointer, touch and gamepad.
//
// One press, one action: a press stays true for every reader of the frame until one of them takes it. Who acts on a
// press takes it. Hovering and holding are not taken.
#pragma once
#include <initializer_list>
#include <string>
#include <string_view>

#include "engine/geometry.h"

namespace tavrelo {

// One number for every button there is, as the binding files store them: letters and digits are their capital's code.
using button = int;

namespace key {
constexpr button left_click = 1, right_click = 2, middle_click = 4;
constexpr button backspace = 8, tab = 9, enter = 13, shift = 16, control = 17, alt = 18, pause = 19, caps_lock = 20,
                 escape = 27, space = 32, page_up = 33, page_down = 34, end = 35, home = 36, left = 37, up = 38,
                 right = 39, down = 40, insert = 45, del = 46, f1 = 112, f12 = 123, left_shift = 160, right_shift = 161,
                 left_control = 162, right_control = 163, left_alt = 164, right_alt = 165;
}  // namespace key

namespace pad {
constexpr button a = 32769, b = 32770, x = 32771, y = 32772, left_shoulder = 32773, right_shoulder = 32774,
                 left_trigger = 32775, right_trigger = 32776, select = 32777, start = 32778, left_stick = 32779,
                 right_stick = 32780, up = 32781, down = 32782, left = 32783, right = 32784;
// Axes, -1..1, right and down positive.
constexpr button left_x = 32785, left_y = 32786, right_x = 32787, right_y = 32788;
}  // namespace pad

bool held(button which);
bool pressed(button which);                          // went down in this frame, and nobody has taken it yet
bool released(button which);                         // went up in this frame
bool take(button which);                             // pressed(), and nobody after the caller sees it
bool take_any(std::initializer_list<button> which);  // takes all of them that are pressed
void take_all();  // a screen that opened swallows every press of this frame, but for a second finger, which then clicks

// "Press any key": the first that pressed() is true of, 0 when none; take() it.
button pressed_key();    // of the keyboard
button pressed_click();  // of the mouse
button pressed_pad();    // of the active gamepad, in the order of their numbers

enum class played_with { keys, gamepad, fingers };  // keys also with the mouse
played_with last_device();                          // that the player has pressed or touched

button last_key();  // the key pressed last, 0 when cleared; either Shift is key::shift, as with Control and Alt
void clear_last_key();

bool in_another_window();  // the player is: he reaches none of the game's buttons

// Typed text, as UTF-8. Reading does not clear it.
const std::string& typed_text();
void set_typed_text(std::string_view text);
// Text arrives only while a field accepts it: a Chinese or Japanese input method keeps the keys that it is made of.
void accept_text(bool accepted, bool digits = false);
void place_text(const box& field);                    // as drawn now; such a method lists its words beside it
void show_keyboard(bool shown, bool digits = false);  // on devices that have one on the screen
bool keyboard_shown();                                // the player can put it away himself

// The pointer: the mouse, or the last finger that no control has taken, which is also key::left_click.
point pointer();         // in the room
point canvas_pointer();  // on the 1280 x 720 canvas
point drawn_pointer();   // in the coordinates that hold now: on the canvas in draw_screen(), else in the room
int wheel();             // notches in this frame, up positive
// For a gamepad that plays the mouse. To everybody who reads the input it is one.
void play_mouse(point on_canvas, bool left_button, int notches);

constexpr int touch_points = 5;
bool touch_held(int touch);
bool touch_pressed(int touch);
int take_touch(int touch);  // a control has it: gives its number from now on
point touch_at(int touch);  // on the canvas

// Gamepads come and go; each has a slot. All buttons and axes are those of the active one, the first that is connected.
constexpr int pad_slots = 8;
bool pad_connected(int slot);
const std::string& pad_description(int slot);
int active_pad();           // -4 when there is none
double axis(button which);  // -1..1; a trigger or another button 0..1

void hide_system_pointer(bool hidden);

}  // namespace tavrelo
