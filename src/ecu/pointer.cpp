/*
 * Turns mouse, finger and pad into one pointer that has a place and a press. follow_pad begins the
 * frame: it drops the last frame's press, settles whether pad or mouse leads, and moves the focus.
 * press_at has to come after it, or its button would be wiped. The page then asks at, clicks and
 * holds while it draws, and a press goes to the first zone that claims it.
 */
#include "ecu/pointer.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "ecu/controls.h"
#include "engine/input.h"
#include "frame/focus.h"
#include "frame/state.h"

namespace tavrelo {

namespace {

constexpr point parked{-100000, -100000};
constexpr struct {
    button key;
    point way;
} arrows[] = {{pad::left, {-1, 0}}, {pad::right, {1, 0}}, {pad::up, {0, -1}}, {pad::down, {0, 1}}};

}  // namespace

void unit_pointer::rest() {
    vk_pad = vk_click_p = vk_click_h = holding_ = false;
    button_.reset();
}

// The press that takes the pointer from the mouse does nothing else.
void unit_pointer::follow_pad(int page, std::span<const box> targets) {
    vk_click_p = vk_click_h = false;
    button_.reset();
    int& _nav = _nav_mem[page];
    if (active_pad() < 0 || frame.pointer_moved || pressed_click()) {
        vk_pad = false;
    } else if (!vk_pad) {
        // B and Start are looked at but not taken, so leave_by_keys can still act on them in the
        // same step.
        vk_pad =
            take_any({pad::left, pad::right, pad::up, pad::down, pad::a}) || pressed(pad::b) || pressed(pad::start);
    } else {
        for (auto [key, way] : arrows) {
            if (targets.empty()) break;
            bool on_graph = targets[_nav].width() == 0;  // left and right move its cursor
            // On a graph, left and right stay untaken for vk_left_pressed and vk_right_pressed.
            if ((on_graph && way.x != 0) || !take(key)) continue;
            _nav = vk_nav_pick(targets, _nav, way);
            if (!on_graph) beep();
        }
        vk_click_p = take(pad::a), vk_click_h = held(pad::a);
    }
    focus_ = targets.empty() ? nullptr : &targets[_nav];
    if (!vk_click_held()) holding_ = false;
}

void unit_pointer::press_at(point button) {
    button_ = button;
    vk_click_p = true;
}

point unit_pointer::at() const {
    // A button pressed by key outranks both mouse and focus. With the pad leading and nothing to
    // focus, the pointer is parked far outside every zone.
    if (button_) return *button_;
    return !vk_pad ? drawn_pointer() : focus_ ? focus_->middle() : parked;
}

// The stored press is spent first, whoever leads, because press_at also sets it in mouse mode.
bool unit_pointer::vk_click_pressed() { return std::exchange(vk_click_p, false) || (!vk_pad && take(key::left_click)); }
bool unit_pointer::vk_click_held() const { return vk_pad ? vk_click_h : held(key::left_click); }

bool unit_pointer::clicks(const box& zone) { return zone.contains(at()) && vk_click_pressed(); }

bool unit_pointer::holds(const box& zone) {
    // One flag serves all zones: a press that slides off stops holding, and holds again where it
    // comes back in, until it is released.
    if (clicks(zone)) holding_ = true;
    return holding_ && zone.contains(at()) && vk_click_held();
}

bool unit_pointer::vk_up_held() const { return held(key::up) || (vk_pad && held(pad::up)); }
bool unit_pointer::vk_down_held() const { return held(key::down) || (vk_pad && held(pad::down)); }
bool unit_pointer::vk_left_pressed() const { return take(key::left) || (vk_pad && take(pad::left)); }
bool unit_pointer::vk_right_pressed() const { return take(key::right) || (vk_pad && take(pad::right)); }

}  // namespace tavrelo
