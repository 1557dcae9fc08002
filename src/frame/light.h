// The light of a place, so that whatever moves through it is as bright as its painted background.
#pragma once
#include "engine/draw.h"

namespace tavrelo {

// White by day. For pictures without a night frame of their own: lit by_day{room_light()};
color room_light();

}  // namespace tavrelo
