/*
 * Decides which presses count, by two clocks: the wait that each guard keeps for itself, and the
 * row of presses in frame.row, which all guards share. drop_blind_presses brings the row up to
 * date and has to run before anybody takes a press, or the row would miss it. After that the
 * guards are asked, each of them in every frame in which it is shown.
 */
#include "frame/press_guard.h"

#include <algorithm>
#include <utility>

#include "engine/game.h"
#include "engine/input.h"
#include "engine/numbers.h"
#include "engine/system.h"
#include "frame/bearing.h"
#include "frame/control.h"
#include "frame/menu_input.h"
#include "frame/screens.h"
#include "frame/state.h"
#include "frame/transition.h"

namespace tavrelo {

namespace {

constexpr double trembling = 30;  // px

// Frames for which the row of presses that is under way does not count yet.
double row_waits(bool to_pay) {
    // An interrupted row is deaf for every guard, one that has paid only for those that cost
    // something. Both end when lasts runs out.
    return frame.row.interrupted || (to_pay && frame.row.paid_in >= 0) ? frame.row.lasts : 0;
}

void follow_row() {
    frame.row.lasts = approach(frame.row.lasts, 0, frame.dt);
    const int side = stick_step(pad::left_x);
    // Pushing the stick to a side is doing something else, so it ends the row; letting it go does
    // not.
    if (std::exchange(frame.stick_side, side) != side && side) frame.row = {};

    const button clicked = pressed_click();
    button now = clicked;
    if (!now) now = pressed_key();
    if (!now) now = pressed_pad();
    if (!now) return;
    // At dt 1 a press sets lasts to 36.5. One that comes 36 frames later still finds 0.5 and goes
    // on with the row; a frame later it begins a new one.
    if (frame.row.lasts == 0) frame.row = {};
    press_row& row = frame.row;
    const point at = canvas_pointer();
    const bool by_finger = last_device() == played_with::fingers;
    auto is_at = [&](point spot) { return distance_between(at, spot) < (by_finger ? 2 * trembling : trembling); };
    const bool elsewhere = clicked && !is_at(row.where);
    // Two thumbs may drum in turn: who comes back to where he was has not turned to anything else.
    const bool drums = by_finger && elsewhere && row.amid && is_at(row.before);
    // The right side is worked out from the old row before it is replaced. Say a row at A was
    // interrupted and a finger now presses B: the new row has A as before, is amid and counts. If
    // the finger then returns to A, it drums, and that row is interrupted again.
    if (now != row.which || elsewhere)
        row = {.which = now,
               .before = row.heard && !row.interrupted ? point{} : row.where,
               .amid = row.interrupted || drums,
               .interrupted = drums};
    row.lasts = press_guard::moment + frame.dt / 2;  // the press may have come at any time in its frame
    row.where = at;
}

}  // namespace

// One frame of grace, because the guard may not have been called yet in this one. The -2 it starts
// with makes a new guard count as not shown, even in frame 0.
bool press_guard::is_shown() const { return frame_number() - _called <= 1; }

void press_guard::restart() {
    _wait = moment;
    _put_off = false;
    _called = frame_number();
}

bool press_guard::waits() {
    if (!is_shown() || rest_is_taken()) restart();
    // Counts down once a frame, however often it is asked: a question asks its guard twice.
    if (_called != frame_number()) _wait = approach(_wait, 0, frame.dt);
    _called = frame_number();
    return std::max(_wait, row_waits(false)) > 0;
}

bool press_guard::holds_back(bool press) {
    if (!waits()) {
        frame.row.heard |= press;
        return false;
    }
    // With 10 frames left the first early press lifts the wait to 34; with 35 left it changes
    // nothing. Either way later ones no longer lengthen it.
    if (press && !std::exchange(_put_off, true)) _wait = std::max(_wait, double_click);
    return true;
}

bool press_guard::accepts(bool press) {
    _pays = true;
    // holds_back comes first, so that the guard is kept going in frames without a press.
    if (holds_back(press) || !press || row_waits(true) > 0) return false;
    frame.row.paid_in = frame_number();
    restart();
    return true;
}

// 36 frames left give 0.4, 18 give 0.7, none gives 1.
double press_guard::clarity() const { return clarity(std::max(_wait, row_waits(_pays))); }

void press_guard::outlasts_presses() {
    // waits() comes first: once the wait is over, nothing is taken and the screen gets its
    // presses.
    if (waits()) holds_back(take_confirm() | take_back() | take(key::left_click));
}

bool press_guard::swallows_presses() { return waits() && holds_back(take_confirm() | take(key::left_click)); }

void interrupt_presses() { frame.row.interrupted = frame.row.amid = true; }

void drop_blind_presses() {
    follow_row();
    if (behind_curtain()) {
        for (int finger = 1; finger < touch_points; finger++) take_touch(finger);
        return take_the_rest();
    }
    if (!pressed(key::left_click)) return;
    constexpr double moment = press_guard::moment * 1000 / 60;  // ms
    // The click is noted even if it is dropped below, so a third one is measured against the
    // second.
    const seen_click last =
        std::exchange(frame.last_click, {.when = now_ms(), .where = canvas_pointer(), .screens = open_screens()});
    const bool again =
        frame.last_click.when - last.when < moment && distance_between(last.where, frame.last_click.where) < trembling;
    // The lists can be compared because open_screens() keeps one order. The moment here is 600 ms.
    if (again && last.screens != frame.last_click.screens) take(key::left_click);
}

}  // namespace tavrelo
