// What one of a car's running sounds (engine, turbo, gearbox, nitrous) holds between two frames.
#pragma once

namespace tavrelo {

// -1: not started.
struct sound_channels {
    int channel_a = -1;
    int channel_b = -1;
    int channel_c = -1;
    int channel_d = -1;
    int channel_lenta = -1;  // the idle loop
    int playing = -1;
    double current_rpm = -1;
    double length = -1;  // s, of the sweep that plays
    int current_channel = -1;
    int current_sound = -1;
};

}  // namespace tavrelo
