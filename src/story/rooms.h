// Where the prologue's cars drive. It is night there, whatever the clock says.
#pragma once
#include "engine/room.h"

namespace tavrelo {

inline bool in_story() { return in_any_room({"Cutsene_Rua", "History_Rua"}); }

}  // namespace tavrelo
