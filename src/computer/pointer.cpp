/*
 * Turns the pad and the arrow keys into mouse input: a position, a held button and wheel notches,
 * played once a frame. Each step first compares the mouse's position with the one kept from the
 * last frame; a difference or a left click gives control back to the mouse. Otherwise the
 * directions are added up and move the pointer within the monitor. Whenever control is given up, a
 * click still held is released, so the button does not stay down.
 */
#include "computer/pointer.h"

#include <algorithm>
#include <cmath>

#include "computer/computer.h"
#include "computer/state.h"
#include "engine/numbers.h"
#include "frame/question.h"
#include "frame/screens.h"
#include "frame/state.h"
#include "frontend/state.h"

namespace tavrelo {

namespace {

const object_kind<pc_cursor> kind{"pc_cursor"};

// Enter ends a line that is being typed; otherwise it is a button like A.
bool click_key(bool (*state)(button)) {
    bool writes = editing_value() && !typed_text().empty();
    return state(pad::a) || (!writes && state(key::enter));
}

}  // namespace

void pc_cursor::created() { _at = canvas_pointer(); }
void pc_cursor::removed() { use_pad(false); }

void pc_cursor::use_pad(bool use) {
    if (use == pc_use_pad) return;
    pc_use_pad = use;
    hide_system_pointer(use);
    if (_clicks) play_mouse(canvas_pointer(), _clicks = false, 0);
}

void pc_cursor::jump_to(point place) {
    if (_by_mouse) return;
    use_pad(true);
    _at = place;
    play_mouse(_at, _clicks = false, 0);
}

// -1..1, of the stick, the cross and the arrow keys together.
double pc_cursor::lean(button stick, button less, button more, button less_key, button more_key) const {
    double value = std::abs(axis(stick)) < 0.25 ? 0 : axis(stick);
    value += held(more) - held(less) + _haste * (held(more_key) - held(less_key));
    return std::clamp(value, -1.0, 1.0);
}

void pc_cursor::begin_step() {
    point mouse = canvas_pointer();
    bool mouse_used = mouse.x != _at.x || mouse.y != _at.y || pressed(key::left_click);
    _at = mouse;
    // Once the mouse has been used this stays true until the pad takes over, and jump_to does
    // nothing in the meantime.
    _by_mouse = (_by_mouse && !pc_use_pad) || mouse_used;
    if (mouse_used || frontend.esc || desktop.shutdown) return use_pad(false);
    if (question::any_open()) return _clicks ? play_mouse(_at, _clicks = false, 0) : void();

    bool arrows = held(key::left) || held(key::right) || held(key::up) || held(key::down);
    // The first frame of an arrow key gives 0.24, and full speed comes after about 20 frames.
    _haste = arrows ? approach(std::max(_haste, 0.2), 1, 0.04 * frame.dt) : 0;
    double right = lean(pad::left_x, pad::left, pad::right, key::left, key::right),
           down = lean(pad::left_y, pad::up, pad::down, key::up, key::down);
    bool awake = pc_use_pad;
    if (!awake) {
        if (!right && !down && !pressed(pad::a)) return;
        use_pad(true);
        right = down = 0;
    }
    // The press that wakes it is no click.
    _clicks = awake && click_key(held) && (_clicks || (click_key(pressed) && computer_listens()));
    if (_clicks) take(key::enter);
    constexpr double speed = 9;  // px a frame
    _at = {std::clamp(mouse.x + right * speed * frame.dt, monitor_screen.left, monitor_screen.right),
           std::clamp(mouse.y + down * speed * frame.dt, monitor_screen.top, monitor_screen.bottom)};
    play_mouse(_at, _clicks, turn_wheel());
}

// A notch at once, and then one every 5 frames.
int pc_cursor::turn_wheel() {
    double tilt = axis(pad::right_y);
    _wheel_t = std::abs(tilt) > 0.5 ? _wheel_t - frame.dt : 0;
    if (std::abs(tilt) <= 0.5 || _wheel_t > 0) return 0;
    _wheel_t = 5;
    return tilt < 0 ? 1 : -1;
}

void pc_cursor::draw_screen() {
    if (pc_use_pad && !question::any_open()) draw_sprite("spr_mouse_cursor", 0, _at.x, _at.y);
}

}  // namespace tavrelo
