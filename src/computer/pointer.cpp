#include "computer/pointer.h"

#include <algorithm>
#include <cmath>

#include "computer/computer.h"
#include "computer/state.h"
#include "frame/state.h"
#include "frontend/state.h"

namespace tavrelo {

namespace {

const object_kind<pc_cursor> kind{"pc_cursor"};

// -1..1, of the stick and the cross together.
double lean(button stick, button less, button more) {
    double value = std::abs(axis(stick)) < 0.25 ? 0 : axis(stick);
    return std::clamp(value + held(more) - held(less), -1.0, 1.0);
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

void pc_cursor::begin_step() {
    point mouse = canvas_pointer();
    bool mouse_used = mouse.x != _at.x || mouse.y != _at.y || pressed(key::left_click);
    _at = mouse;
    if (active_pad() < 0 || mouse_used || frontend.esc || desktop.shutdown) return use_pad(false);

    double right = lean(pad::left_x, pad::left, pad::right), down = lean(pad::left_y, pad::up, pad::down);
    bool awake = pc_use_pad;
    if (!awake) {
        if (!right && !down && !pressed(pad::a)) return;
        use_pad(true);
        right = down = 0;
    }
    // The press that wakes it is no click.
    _clicks = awake && held(pad::a) && (_clicks || (pressed(pad::a) && computer_listens()));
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
    if (pc_use_pad) draw_sprite("spr_mouse_cursor", 0, _at.x, _at.y);
}

}  // namespace tavrelo
