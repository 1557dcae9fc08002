// Where the player drives.
#pragma once
#include "engine/room.h"

namespace tavrelo {

inline bool on_road() {
    return in_any_room({"Rua", "Online_Rua", "Autodromo", "Online_Autodromo", "Avenida", "Praia"});
}
inline bool at_speedway() { return in_any_room({"Autodromo", "Online_Autodromo"}); }

// The highway moves past the player's car, with all that lies on it: px a frame to the left. 0 in other rooms.
double road_speed();
void move_road(double kmh);

}  // namespace tavrelo
