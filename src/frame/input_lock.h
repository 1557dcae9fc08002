// The lock that keeps the press which opened a screen from also answering it: frame.reset_delay.
//
// The world director counts it down once a frame, so that it lasts 40 frames. A screen or a room that is to listen
// sooner adds a countdown of its own, and they add up: 20 frames with two, 14 with three.
//
//     void step() override {
//         if (is_open) count_down_lock();
#pragma once
#include "engine/numbers.h"
#include "frame/state.h"

namespace tavrelo {

inline void lock_input(double share = 1) { frame.reset_delay = share; }
inline bool input_locked() { return frame.reset_delay > 0; }

inline void count_down_lock(double frames = frame.dt) {
    frame.reset_delay = approach(frame.reset_delay, 0, 0.025 * frames);
}

}  // namespace tavrelo
