// What a press means in a menu, whichever device it comes from. Whoever gets true has taken the press.
#pragma once
#include "engine/draw.h"

namespace tavrelo {

bool take_left();  // arrow, letter, pad or stick
bool take_right();
bool take_up();
bool take_down();
bool take_confirm();
bool take_back();
bool take_click(const box& area);  // in the room

// The pointer has just come here, or moves about here. One that rests leaves the selection to the keys.
bool points_at(const box& area);

}  // namespace tavrelo
