// How the rival plays pool: straight at whichever ball lies best, and hard.
#pragma once
#include "engine/object.h"

namespace tavrelo {

struct pool_shot {
    double direction;  // degrees
    double impulse;
};
pool_shot rivals_shot(const object& cue_ball);

}  // namespace tavrelo
