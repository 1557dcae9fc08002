// For how many frames the hands of a player rest who wants his next press to count.
#pragma once
#include "frame/press_guard.h"

namespace tavrelo {

constexpr int until_curtain_is_open = 42;                  // in a new room
constexpr int until_guarded = int(press_guard::moment) + 1;
constexpr int until_read = until_guarded + 10;  // on a plate that has to grow first

}  // namespace tavrelo
