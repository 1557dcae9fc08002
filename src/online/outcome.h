// How an online race has ended for the player, in large letters.
#pragma once
#include "engine/draw.h"

namespace tavrelo {

enum class outcome { defeat, win, draw };  // as the game server numbers them

point place_of_outcome();  // on the canvas; above the result screen's times
void draw_outcome(outcome which);

}  // namespace tavrelo
