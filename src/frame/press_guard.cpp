#include "frame/press_guard.h"

#include <algorithm>
#include <utility>

#include "engine/game.h"
#include "engine/input.h"
#include "engine/numbers.h"
#include "engine/system.h"
#include "frame/bearing.h"
#include "frame/menu_input.h"
#include "frame/screens.h"
#include "frame/state.h"
#include "frame/transition.h"

namespace tavrelo {

bool press_guard::is_shown() const { return frame_number() - _called <= 1; }

void press_guard::restart() {
    _wait = moment;
    _put_off = false;
    _called = frame_number();
}

bool press_guard::waits() {
    if (!is_shown() || rest_is_taken()) restart();
    if (_called != frame_number()) _wait = approach(_wait, 0, frame.dt);
    _called = frame_number();
    return _wait > 0;
}

bool press_guard::holds_back(bool press) {
    if (!waits()) return false;
    if (press && !std::exchange(_put_off, true)) _wait = std::max(_wait, double_click);
    return true;
}

bool press_guard::accepts(bool press) {
    if (holds_back(press) || !press) return false;
    restart();
    return true;
}

void press_guard::outlasts_presses() {
    if (waits()) holds_back(take_confirm() | take_back() | take(key::left_click));
}

bool press_guard::swallows_presses() { return waits() && holds_back(take_confirm() | take(key::left_click)); }

void drop_blind_presses() {
    if (behind_curtain()) return take_the_rest();
    if (!pressed(key::left_click)) return;
    constexpr double trembling = 30, moment = press_guard::moment * 1000 / 60;  // px, ms
    const seen_click last =
        std::exchange(frame.last_click, {.when = now_ms(), .where = canvas_pointer(), .screens = open_screens()});
    const bool again =
        frame.last_click.when - last.when < moment && distance_between(last.where, frame.last_click.where) < trembling;
    if (again && last.screens != frame.last_click.screens) take(key::left_click);
}

}  // namespace tavrelo
