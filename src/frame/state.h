// The frame of the game: weather, the pad in use, the guard that every opening screen shares.
#pragma once
#include <string>
#include <vector>

#include "engine/geometry.h"

namespace tavrelo {

enum curtain_state { curtain_open, curtain_closing, curtain_opening, curtain_held_closed };
enum weather_kind { normal_weather, sun_weather, fog_weather, rain_weather };
enum pad_marks { marks_unknown, pad_letters, pad_shapes };  // what its face buttons bear

// A click, and what the player saw when he made it.
struct seen_click {
    double when = -1e9;  // ms
    point where;
    std::vector<bool> screens;  // which were open
};

// Presses of one button, for clicks on one spot, each soon after the last. Left or right ends it.
struct press_row {
    int which = 0;     // the button
    double lasts = 0;  // frames until it has paused
    point where;
    point before;              // of the row before this one, if there was no pause between them
    bool amid = false;         // something has come by itself in this row or the one before it
    bool interrupted = false;  // something has come by itself: no guard hears the rest
    bool heard = false;        // by a guard, so it was no drumming
    long paid_in = -1;         // the frame in which it has paid or agreed
};

struct frame_state {
    double dt = 1;  // time of this frame in sixtieths of a second, 0 to 3
    curtain_state transition_active = curtain_open;
    std::string transition_destiny;  // room behind the closing curtain; see transicao for the other values
    weather_kind weather = normal_weather;
    int gamepad_id = -4;  // lowest slot with a gamepad, also if it only lies there; -4 none
    pad_marks gamepad_type = marks_unknown;
    int joy_x = 0;                     // one-shot direction of the left stick: -1 left, 1 right
    int joy_y = 0;                     // -1 up, 1 down
    double joystick_cd = 0;            // no new direction while above 0; falls by half a unit a frame
    bool pointer_moved = false;        // in this frame
    std::vector<int> touches_down;     // touch points that are held
    std::vector<int> touches_pressed;  // touch points that went down in this frame
    int dyna_transicao = 0;            // the workshop opens without the curtain when 1
    int desvan_letter = 0;             // the intro letters fade out when 1
    double reset_delay = 0;            // see frame/input_lock.h
    seen_click last_click;
    press_row row;
    int stick_side = 0;        // of the left stick, in the last frame: -1 left, 1 right
    std::string weather_plan;  // what the weather will do today, as text
};

inline frame_state frame;

}  // namespace tavrelo
