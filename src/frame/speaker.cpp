/*
 * Each step picks the speaking or the idle sprite by whether the voice speaks, and restarts the
 * animation only when that changes.
 */
#include "frame/speaker.h"

#include <cmath>

#include "frame/state.h"

namespace tavrelo {

void speaker::step() {
    bool speaks = _voice.speaking();
    _anim_fps = speaks ? 8 : 2;
    if (sprite now = speaks ? _speaking : _idle; picture != now) picture = now, _anim_index = 0;
    _anim_index = std::fmod(_anim_index + _anim_fps / 60 * frame.dt, std::max(picture.frames(), 1));
    image = _anim_index;
}

}  // namespace tavrelo
