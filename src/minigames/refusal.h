// Tells the player why a part cannot be fitted, or nothing can be done to his car.
#pragma once
#include "minigames/state.h"

namespace tavrelo {

bool refuse(fitting_refusal why);  // in place of the last reason; always false

}  // namespace tavrelo
