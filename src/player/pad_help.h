// The list of the gamepad's buttons, in the lower left corner while the player drives. Tab or a tap slides it away.
#pragma once
#include "engine/geometry.h"

namespace tavrelo {

bool pad_help_covers(point on_canvas);

}  // namespace tavrelo
