/*
 * Gives the bar games a touch joystick and round buttons, both sized by touch_scale() and drawn
 * only while bar_game_runs(). begin_step() turns the first touch near enough into pull, and
 * draw_screen() shifts the knob by it.
 */
#include "places/bar/touch_controls.h"

#include <algorithm>
#include <cmath>

#include "engine/input.h"
#include "frame/control.h"
#include "frame/dt.h"
#include "frontend/state.h"
#include "places/bar/games.h"
#include "save/touch_layout.h"

namespace tavrelo {

namespace {

constexpr sprite spr_joy = "spr_joy";

double stick_radius() { return spr_joy.width() * touch_scale() / 2; }

const object_kind<joystick> stick_kind{"joystick"};

}  // namespace

double touch_scale() { return controls_mobile[touch_accelerator].scale; }

void joystick::begin_step() {
    fazer = false;
    for (int touch : toque_mult()) {
        point at = touch_at(touch);
        // Dividing by at least the radius keeps pull within a length of 1: with a radius of 50, a
        // touch 25 to the right gives 0.5, and one 100 away gives 1.
        double away = std::hypot(at.x - x, at.y - y), reach = std::max(away, stick_radius());
        if (!bar_game_runs() || away > 4 * stick_radius()) continue;
        fazer = true;
        pull = {(at.x - x) / reach, (at.y - y) / reach};
        return;
    }
    // Reached only when no touch counts, so the stick glides back to the middle.
    ease(pull.x, 0, 0.1);
    ease(pull.y, 0, 0.1);
}

void joystick::draw_screen() {
    if (!bar_game_runs()) return;
    double base = touch_scale(), knob = base / 2.2;
    draw_sprite("spr_joy_back", 0, x, y, {.xscale = base, .yscale = base, .alpha = frontend.alpha_ctrl});
    draw_sprite(spr_joy, 0, x + pull.x * stick_radius(), y + pull.y * stick_radius(),
                {.xscale = knob, .yscale = knob, .alpha = frontend.alpha_ctrl});
}

void round_button::draw_screen() {
    double scale = touch_scale() / 1.2;
    if (bar_game_runs()) draw_sprite(picture, image, x, y, {scale, scale, 0, how.tint, frontend.alpha_ctrl});
}

bool round_button::under(int touch) const {
    point at = touch_at(touch);
    return touch_held(touch) && std::hypot(at.x - x, at.y - y) <= picture.width() * touch_scale() / 2;
}

}  // namespace tavrelo
