// What the cars that the computer drives know of each other, and how a run on the highway stands.
#pragma once
#include "engine/object.h"

namespace tavrelo {

struct ai_state {
    ref<> rival;               // of the race in this room
    double ia_wheel_x = 0;     // front hub of the race rival in the room, 0 while he has not been drawn
    bool autorizado = false;   // the race rival may rev and launch
    bool ia_quebrou = false;   // his engine has broken
    bool radar_multa = false;  // the run on the highway is over: photographed, decided or caught
    int touge_countage = 0;    // countdown of a duel, from 3
    int fuga = 0;              // a police chase is on
    int history = 0;  // read by the race AI: while 0 the speedway counts as an ordinary race room; nothing changes it
};

inline ai_state ai;

}  // namespace tavrelo
