/*
 * Rebuilds two lists of touch indexes in the shared frame state from nothing at the start of each
 * step, so a lifted finger drops out simply by not being added again.
 */
#include "player/touch_manager.h"

#include "engine/input.h"
#include "frame/state.h"

namespace tavrelo {

namespace {

const object_kind<touch_manager> kind{"touch_manager"};

}  // namespace

void touch_manager::created() {
    frame.touches_down.clear();
    frame.touches_pressed.clear();
}

void touch_manager::begin_step() {
    frame.touches_down.clear();
    frame.touches_pressed.clear();
    for (int touch = 0; touch < touch_points; touch++) {
        if (touch_held(touch)) frame.touches_down.push_back(touch);
        if (touch_pressed(touch)) frame.touches_pressed.push_back(touch);
    }
}

}  // namespace tavrelo
