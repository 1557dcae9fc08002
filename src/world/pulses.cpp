// What blinks, shimmers and changes colour by itself.
#include "computer/state.h"
#include "engine/draw.h"
#include "engine/input.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/dt.h"
#include "frame/input_lock.h"
#include "frame/screens.h"
#include "frontend/state.h"
#include "world/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

struct pulses : world_part {
    ticker hints{50};
    // Whether the shimmer is on its way up; shimmer turns it round at either goal.
    bool trophies_brighten = true;

    void step() override {
        if (hints.ticks()) world.control_view = !world.control_view;
        if (in_room("Garage")) shimmer();
        if (!frontend.esc && desktop.carrorgb) change_colour();
        // While a value is being typed, Caps Lock is left to the text field.
        if (!editing_value() && take(key::caps_lock)) world.print_mode = !world.print_mode;
        // Who has hit Caps Lock by mistake has no other clue to where everything has gone.
        if (world.print_mode && take_any({key::escape, pad::start})) world.print_mode = 0;
    }

    void shimmer() {
        // The lower goal lies below 0, so the trophies rest unseen for a while. From -1 to 0.8
        // takes 1.8 / 0.008 = 225 frames, 125 of them below 0.
        double goal = trophies_brighten ? 0.8 : -1;
        world.trophy_alpha = approach(world.trophy_alpha, goal, 0.008 * frame.dt);
        // The comparison is exact, which relies on approach ending on the goal itself.
        if (world.trophy_alpha == goal) trophies_brighten = !trophies_brighten;
    }

    static void change_colour() {
        world.rgb_hue += world.rgb_speed * frame.dt;
        // Starts again at 0 and drops what went past 255.
        if (world.rgb_hue >= 255) world.rgb_hue = 0;
        world.carrorgb_color = int(hsv(world.rgb_hue, 200, 150));
    }
};
const world_part_kind<pulses> pulses_kind{turn::pulses};
const screen_flag for_screenshots{[] { return world.print_mode != 0; }, holds::room | holds::pause_key, {}};

struct input_guard : world_part {
    void step() override { count_down_lock(); }
};
const world_part_kind<input_guard> guard_kind{turn::input_guard};

}  // namespace

}  // namespace tavrelo
