/*
 * Turns the measured length of a frame into frame.dt, on which the alarms, tickers and easings
 * here all run. The alarms of all objects share one list, which begin_step() counts down right
 * after setting frame.dt.
 */
#include "frame/dt.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/game.h"
#include "engine/numbers.h"

namespace tavrelo {

namespace {

struct DtAlarm {
    ref<> inst;
    int idx;
    double time;  // sixtieths of a second left
};
std::vector<DtAlarm> dt_alarms;

const object_kind<dt_object> kind{"dt_object"};

double sixtieths() { return frame_time_us() / 1000000 * 60; }

}  // namespace

// The limit of 3 makes a hitch of more than 50 ms count as 50 ms, so nothing leaps.
void dt_object::created() { frame.dt = std::clamp(sixtieths(), 0.0, 3.0); }

void dt_object::begin_step() {
    frame.dt = std::clamp(sixtieths(), 0.0, 3.0);
    // Backwards, so that what an alarm adds is first counted in the next frame.
    for (int i = int(dt_alarms.size()) - 1; i >= 0; i--) {
        DtAlarm& next = dt_alarms[i];
        object* owner = next.inst.get();
        // An alarm whose owner is gone falls through and is erased without a call.
        if (owner && (next.time -= frame.dt) > tolerance) continue;
        // Copied and erased before the call, because alarm() may add to the list and so leave next
        // dangling.
        int index = next.idx;
        dt_alarms.erase(dt_alarms.begin() + i);
        if (owner) owner->alarm(index);
    }
}

void set_alarm(object& owner, int index, double frames) { dt_alarms.push_back({&owner, index, frames}); }

bool ticker::ticks() {
    passed_ += frame.dt;
    if (passed_ < length_ - tolerance) return false;
    // The remainder is kept, so the rhythm holds: with length 10 and dt 3 the fourth call ticks at
    // 12 and leaves 2.
    passed_ -= length_;
    return true;
}

// For f = 0.1 and dt = 2 this gives 0.19, just what two steps of 0.1 cover.
double dt_lerp_factor(double f) { return 1 - std::pow(1 - f, frame.dt); }

void ease(double& value, double goal, double f) {
    value = lerp(value, goal, dt_lerp_factor(f));
    if (std::abs(value - goal) < 0.01) value = goal;
}

// The exact solution for a goal of constant speed.
void trail::follow(object& follower, const object& leader, point goal, double f) {
    if (frame.dt <= 0) return;
    // A new leader starts with no speed; otherwise the jump from the old goal would count as
    // movement.
    if (std::exchange(leader_, leader.number()) != leader.number()) goal_ = goal;
    auto move = [f](double& value, double before, double now) {
        // The lag at which easing and speed balance: 5 px a frame with f = 0.2 trails 20 px. f
        // must not be 0.
        const double behind = (now - before) / frame.dt * (1 - f) / f;
        value = now - behind + (value - before + behind) * std::pow(1 - f, frame.dt);
    };
    move(follower.x, goal_.x, goal.x), move(follower.y, goal_.y, goal.y);
    goal_ = goal;
}

}  // namespace tavrelo
