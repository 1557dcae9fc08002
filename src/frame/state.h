// The frame of the game: weather, the pad in use, the guard that every opening screen shares.
#pragma once
#include <string>
#include <vector>

namespace tavrelo {

struct frame_state {
    double dt = 1;                     // time of this frame in sixtieths of a second, 0 to 3
    int transition_active = 0;         // curtain: 0 open, 1 closing, 2 opening, 3 held closed
    std::string transition_destiny;    // room behind the closing curtain; see transicao for the other values
    int weather = 0;                   // current weather: 0 normal, 1 sun, 2 fog, 3 rain
    int gamepad_id = -4;               // slot of the gamepad in use, -4 none
    int gamepad_type = 0;              // which names its buttons bear: 0 not yet known, 1 letters, 2 shapes
    int joy_x = 0;                     // one-shot direction of the left stick: -1 left, 1 right
    int joy_y = 0;                     // -1 up, 1 down
    double joystick_cd = 0;            // no new direction while above 0; falls by half a unit a frame
    bool pointer_moved = false;        // in this frame
    std::vector<int> touches_down;     // touch points that are held
    std::vector<int> touches_pressed;  // touch points that went down in this frame
    int dyna_transicao = 0;            // the workshop opens without the curtain when 1
    int desvan_letter = 0;             // the intro letters fade out when 1
    // Shared input guard: an opening screen sets it (1, or 0.5 for the bar games), its users count it down by
    // 0.025 x dt a frame, and guarded inputs act only at 0.
    double reset_delay = 0;
    std::string weather_plan;  // what the weather will do today, as text
};

inline frame_state frame;

}  // namespace tavrelo
