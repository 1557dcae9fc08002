// For how many frames the hands of a player rest who wants his next press to count.
#pragma once
#include "frame/press_guard.h"

namespace tavrelo {

constexpr int until_read = int(press_guard::moment) + 1;  // what came by itself, or costs something
constexpr int until_curtain_is_open = 42;                 // in a new room

}  // namespace tavrelo
