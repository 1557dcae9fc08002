// For how many frames a player's hands rest before a press that is to count.
#pragma once
#include "frame/press_guard.h"

namespace tavrelo {

constexpr int until_curtain_is_open = 42;  // in a new room
constexpr int until_heard = int(press_guard::moment) + 1;
constexpr int until_read = until_heard + 10;  // on a plate, which has to grow first
constexpr int until_result_is_read = 125;     // of a race: what drives the car is heard after two seconds

}  // namespace tavrelo
