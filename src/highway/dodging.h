// Two more who mind the traffic, without being cars of the highway.
#pragma once
#include "ai/ia_opponent.h"
#include "player/autopilot.h"

namespace tavrelo {

// The employee in a duel that the player watches: he pulls out, or backs off where he cannot.
void dodge_traffic(object& car, autopilot& employee);

// A rival who waits for a race, should he ever be put on a road with lanes. He has no engine running, so he only rolls.
void join_traffic(ia_opponent& rival);
void roll_with_traffic(ia_opponent& rival);

}  // namespace tavrelo
