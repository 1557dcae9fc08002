// What the running car tells the rest of the game.
#pragma once
#include "car/car_state.h"

namespace tavrelo {

// driving.kmh, driving.piston, driving.build.fuel: the car that the player drives, or drove last.
struct driving_state : car_state {
    double wheel_x = 0;             // front hub in the room
    double odometro_distancia = 0;  // pixels travelled towards the next odometer unit
    int phone = 0;                  // the result-phone overlay is to be shown
    double radar_feedback = 0;      // strength of the speed-camera flash
    double aviso_timer = 30;        // seconds left of the notice that the game does not fill the screen
    int velocimetro = 0;            // speedometer mode of the driving display
    int dev_switch = 0;             // developer overlay page of the driving display, 0 none
    int controls_hidden = 0;        // the gamepad help panel is hidden
    double controls_x_offset = 0;   // horizontal slide of that panel, px

    // The buttons on the screen: held, or for the gears just touched.
    struct touch_buttons {
        bool mobile_key_up = false, mobile_key_down = false, mobile_key_clutch = false;
        bool mobile_key_next = false, mobile_key_prev = false;
        bool mobile_key_engine = false, mobile_key_nitrous = false;
    } touch;
};

inline driving_state driving;

}  // namespace tavrelo
