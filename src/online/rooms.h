// The rooms of online play.
#pragma once
#include "engine/room.h"

namespace tavrelo {

inline bool in_online_race_room() { return in_any_room({"Online_Rua", "Online_Autodromo"}); }
inline bool in_online_room() { return in_online_race_room() || in_any_room({"Online", "Online_Lobby"}); }
// It may name only rooms that in_online_race_room() knows, or online_net removes itself when the
// race begins.
inline const char* online_race_room(bool speedway) { return speedway ? "Online_Autodromo"_room : "Online_Rua"_room; }

}  // namespace tavrelo
