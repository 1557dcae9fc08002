// What the window and the tests tell the input. Only the engine's own files include this.
#pragma once
#include <optional>
#include <string>
#include <string_view>

#include "engine/input.h"

union SDL_Event;

namespace tavrelo {

void handle_input(const SDL_Event& event);

void move_button(button which, bool down);  // keyboard and mouse; touch 0 is the left mouse button
void move_finger(long finger, point on_canvas, bool lands);  // as the device numbers them
void lift_finger(long finger);
void move_pointer(point on_canvas);
void turn_wheel_by(int notches);
void type_text(std::string_view utf8);

void plug_pad(int slot, std::string description);
void unplug_pad(int slot);
void move_pad_button(int slot, button which, bool down);
void move_pad_axis(int slot, button which, double value);

void replace_file_picker(std::optional<std::string> answer);  // for tests; nothing: the real one again
void replace_screen_keyboard(std::optional<bool> shown);      // likewise

void move_focus(bool here);  // to the window, or away from it: then everything is let go
void finish_input_frame();   // presses and releases end with their frame
void forget_input();         // nothing plugged, pressed or typed

}  // namespace tavrelo
