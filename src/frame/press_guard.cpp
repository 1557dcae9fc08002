#include "frame/press_guard.h"

#include <vector>

#include "engine/game.h"
#include "engine/numbers.h"
#include "engine/system.h"
#include "frame/bearing.h"
#include "frame/menu_input.h"
#include "frame/screens.h"
#include "frame/state.h"
#include "frame/transition.h"

namespace tavrelo {

namespace {

// The last click, and what the player saw when he made it.
struct {
    double when = -1e9;  // ms
    point where;
    std::vector<bool> screens;
} clicked;

}  // namespace

bool press_guard::is_shown() const { return frame_number() - _called <= 1; }

void press_guard::restart() {
    _wait = moment, _shown = 0;
    _called = frame_number();
}

bool press_guard::waits() {
    if (!is_shown() || rest_is_taken()) restart();
    if (_called != frame_number()) _wait = approach(_wait, 0, frame.dt), _shown += frame.dt;
    _called = frame_number();
    return _wait > 0;
}

bool press_guard::accepts(bool press) {
    bool waited = !waits();
    if (press) restart();
    return press && waited;
}

bool press_guard::swallows_presses() {
    if (!waits()) return false;
    take_confirm(), take(key::left_click);
    return true;
}

bool press_guard::outlasts_presses() {
    return waits() && holds_back(take_confirm() | take_back() | take(key::left_click));
}

bool press_guard::holds_back(bool press) {
    constexpr double at_most = 180;  // frames
    if (!waits()) return false;
    if (press && _shown < at_most) _wait = moment;
    return true;
}

void drop_blind_presses() {
    if (behind_curtain()) return take_the_rest();
    if (!pressed(key::left_click)) return;
    constexpr double trembling = 30, moment = press_guard::moment * 1000 / 60;  // px, ms
    const bool again = now_ms() - clicked.when < moment && now_ms() >= clicked.when &&
                       distance_between(clicked.where, canvas_pointer()) < trembling;
    clicked.when = now_ms();
    if (again && clicked.screens != open_screens()) return void(take(key::left_click));
    clicked.where = canvas_pointer();
    clicked.screens = open_screens();
}

}  // namespace tavrelo
