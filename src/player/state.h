// What the running car tells the rest of the game.
#pragma once
#include <string>

#include "car/car_state.h"
#include "car/sound_channels.h"

namespace tavrelo {

// driving.kmh, driving.piston, driving.build.fuel: the car that the player drives, or drove last.
struct driving_state : car_state {
    double wheel_x = 0;                       // front hub in the room
    double pos_farol_x = 0, pos_farol_y = 0;  // headlight in the room
    double odometro_distancia = 0;            // pixels travelled towards the next odometer unit
    int phone = 0;                            // the result-phone overlay is to be shown
    double radar_feedback = 0;                // strength of the speed-camera flash
    double vk_warn = 0;                       // frames left for the engine-management warning banner
    std::string vk_name;                      // text of that banner
    int velocimetro = 0;                      // speedometer mode of the driving display
    int dev_switch = 0;                       // developer overlay page of the driving display, 0 none
    int controls_hidden = 0;                  // the gamepad help panel is hidden
    double controls_x_offset = 0;             // horizontal slide of that panel, px

    sound_channels engine_sound, turbo_sound, gearbox_sound, nitro_sound;
};

inline driving_state driving;

}  // namespace tavrelo
