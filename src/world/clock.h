// The time of day.
#pragma once
#include "world/state.h"

namespace tavrelo {

// Night is from 18 to 6 o'clock.
inline bool is_night() { return world.hour < 21600 || world.hour >= 64800; }

}  // namespace tavrelo
