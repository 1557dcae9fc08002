// The dyno room, next door to the workshop: what its screens have in common.
#pragma once

namespace tavrelo {

// Something lies over the room's screens, which wait meanwhile: the pause menu, the bag, the almanac, the jets, a
// fitting, a swap.
bool dyno_screens_wait();

void close_dyno_screen();  // offer or run; the engine stops, and the rollers with it

void flash_green(double alpha);  // over everything: the mechanic has been paid

}  // namespace tavrelo
