// Pictures that will be needed in the middle of a drive, where no curtain hides their loading.
#pragma once
#include "engine/sprite.h"

namespace tavrelo {

// Loads the sprite's group in the background, and keeps it as long as this is called in every frame. True: it can be
// drawn without a wait.
bool fetch_group_of(sprite picture);

}  // namespace tavrelo
