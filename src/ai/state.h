// The rival's engine sound, and whether the police are after the player.
#pragma once
#include "car/sound_channels.h"

namespace tavrelo {

struct ai_state {
    double ia_wheel_x = 0;  // front hub of the race rival in the room, 0 while he has not been drawn
    sound_channels engine_sound;
    int fuga = 0;     // a police chase is on
    int history = 0;  // read by the race AI: while 0 the speedway counts as an ordinary race room; nothing changes it
};

inline ai_state ai;

}  // namespace tavrelo
