// Where the player drives.
#pragma once
#include "engine/room.h"

namespace tavrelo {

inline bool on_road() {
    return in_any_room({"Rua", "Online_Rua", "Autodromo", "Online_Autodromo", "Avenida", "Praia"});
}

}  // namespace tavrelo
