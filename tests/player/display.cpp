/*
 * Steps a simulated game frame by frame and checks what the driver sees: dials, notices, touch
 * buttons, pad help and overlays. A test sets up shared globals such as driving and frontend,
 * sends touches, keys or pad buttons, lets frames pass and then searches what was drawn by sprite,
 * text or position. The tables controls and controls_mobile are globals too, so the tests that
 * alter them put the standard ones back at their end.
 */
#include <gtest/gtest.h>

#include "../allocations.h"
#include "../race/street.h"
#include "computer/state.h"
#include "engine/screen.h"
#include "garage/state.h"
#include "player/cluster.h"
#include "save/bindings.h"
#include "save/touch_layout.h"
#include "world/state.h"

using namespace tavrelo;

namespace {

// Puts the finger on the button's current place and leaves it there until game.lift gets the same
// number, so different fingers can hold several buttons at once.
void touch(headless& game, int finger, touch_button which) {
    game.touch(finger, controls_mobile[which].x, controls_mobile[which].y);
}

// Draws the dials of whatever `driving` holds.
struct bare_dials : object {
    CarData record;
    void draw_screen() override { cluster{}.draw(record); }
};
// The dials share one needle picture, so the exact x tells them apart. With no needle there the
// result is NAN, which fails EXPECT_NEAR whatever angle is expected.
double needle_at(const headless& game, double x) {
    for (auto& each : game.sprites())
        if (each.picture == sprite{"spr_modern_hud_point"} && each.x == x) return each.how.angle;
    return NAN;
}

}  // namespace

TEST(dials, point_at_what_the_car_does) {
    // Where the needles turn. With a turbo the temperature is read at 435 instead of 385, and the
    // dial at 895 shows pressure instead of fuel. Speed lowers its needle from 180 by 1.1 a unit:
    // 40 km/h gives 180 - 44 = 136, and 100 km/h in miles counts as 62, so 180 - 68.2 = 111.8.
    constexpr double revs = 543, speed = 732, heat = 385, small_heat = 435, right = 895;
    struct {
        const char* what;
        void (*set)(CarData&);
        double x, angle;
    } cases[] = {
        {"idle", [](CarData&) { driving.rpm = 1000; }, revs, 154},
        {"the engine's limit", [](CarData&) { driving.rpm = 6000; }, revs, 154 - 6 * 28},
        {"forward", [](CarData&) { driving.kmh = 40; }, speed, 136},
        {"reverse", [](CarData&) { driving.kmh = -40, driving.gear = -1; }, speed, 136 - 360},
        {"miles", [](CarData&) { driving.kmh = 100, frontend.mph = 1; }, speed, 180 - 62 * 1.1},
        {"warm", [](CarData&) { driving.temp = 90; }, heat, 0},
        {"beyond the dial", [](CarData&) { driving.temp = 150; }, heat, -90},
        {"hot, with a turbo", [](CarData& car) { driving.temp = 110, car.turbo = 1; }, small_heat, -45},
        {"a quarter of the tank", [](CarData& car) { driving.tank = 40, car.fuel_capacity = 10; }, right, 45},
        {"vacuum", [](CarData& car) { driving.turbo_pressure = -0.5, car.turbo = 1; }, right, 83},
    };
    for (auto& each : cases) {
        headless game;
        // Comes before each.set, so that a case can override it. The record too must be filled
        // before the frame, which is when draw_screen reads it.
        driving.engine = true, driving.max_rpm = 6000;
        each.set(create<bare_dials>().record);
        game.frame();
        EXPECT_NEAR(needle_at(game, each.x), each.angle, 1e-3) << each.what;
    }
}

TEST(dials, show_in_the_garage_only_while_the_engine_runs_and_never_in_a_pause) {
    street game;
    game.frames(70);
    EXPECT_FALSE(game.shows(sprite{"spr_hud_rpm"}));
    game.start_engine();
    EXPECT_TRUE(game.shows(sprite{"spr_hud_rpm"}));
    game.tap(key::escape);
    EXPECT_FALSE(game.shows(sprite{"spr_hud_rpm"}));
    EXPECT_TRUE(game.shows("FPS: 60"));
}

TEST(touch_buttons, drive_the_car_and_tell_how) {
    street game;
    game.car().nitro = 1, game.car().nitro_charge = 1;
    game.drive_alone();
    controls[action::engine_toggle] = 'K';
    game.frame();
    EXPECT_TRUE(game.shows("HOLD TO START") && game.place_of("K"));
    // One litre already counts as an empty tank. The old amount is put back before the engine is
    // started.
    const double litres = std::exchange(game.car().fuel_capacity, 1);
    game.frame();
    EXPECT_TRUE(game.shows("THE TANK IS EMPTY"));
    game.car().fuel_capacity = litres;
    touch(game, 0, touch_engine);
    game.frames(200);
    EXPECT_TRUE(driving.engine) << "the finger is still on the button";
    EXPECT_TRUE(game.shows("PUT IT IN GEAR"));
    game.lift(0);

    touch(game, 1, touch_gear_up);
    // The finger rests for 30 frames, yet the gear may rise by one only: a held button is one
    // press.
    game.frames(30);
    EXPECT_EQ(driving.gear, 1) << "once for a touch";
    touch(game, 2, touch_accelerator), touch(game, 3, touch_nitro);
    game.frames(60);
    EXPECT_GT(driving.kmh, 10);
    EXPECT_TRUE(game.shows(sprite{"spr_nitrous_ui"}));

    // Finger 2 is still down on the accelerator when the pause hides the buttons, which is what
    // the last check needs.
    touch(game, 0, touch_pause);
    game.frames(2);
    EXPECT_TRUE(frontend.esc);
    EXPECT_FALSE(driving.touch.mobile_key_up) << "a hidden button holds nothing";
    controls = standard_keys;
}

TEST(touch_buttons, start_a_stalled_engine_though_the_race_is_lost) {
    street game;
    game.drive_alone();
    race.lose = 1;
    game.frame();
    EXPECT_TRUE(game.shows("HOLD TO START"));
    touch(game, 0, touch_engine);
    game.frames(200);
    EXPECT_TRUE(driving.engine);
    // The finger has to leave for a frame, or the next touch would be the old press going on.
    game.lift(0), game.frame();
    touch(game, 0, touch_engine);
    game.frames(5);
    EXPECT_TRUE(driving.engine) << "a running one is left alone";
}

TEST(touch_buttons, are_round_and_lie_where_the_player_put_them) {
    street game;
    game.car().at = 1;
    game.drive_alone();
    EXPECT_FALSE(game.shows(sprite{"spr_btn_embreagem"}) || game.shows(sprite{"spr_button_nitrous"}));
    controls_mobile[touch_brake] = {"freio", "spr_btn_freio", 400, 300, 0.5};
    // The circle ends between 37 and 38 px from its middle. The last point is only 30 px off on
    // each axis but 42.4 away, so a square of that size would take it. The finger is not lifted in
    // between: sliding off must release the brake.
    for (auto [x, y, hits] : {std::tuple{437, 300, true}, {438, 300, false}, {430, 330, false}}) {
        game.touch(1, x, y);
        game.frame();
        EXPECT_EQ(driving.key_down, hits) << x << ", " << y;
    }
    controls_mobile = standard_layout;
}

TEST(touch_buttons, give_back_the_finger_that_has_paused) {
    street game;
    game.drive_alone();
    game.tap(controls_mobile[touch_pause].x, controls_mobile[touch_pause].y), game.frames(60);
    EXPECT_TRUE(frontend.esc);
    EXPECT_FALSE(held(key::left_click));
    game.tap(640, 350), game.frames(80);
    EXPECT_FALSE(frontend.esc);
}

TEST(touch_buttons, open_the_options_in_the_garage_and_give_way_to_its_screens) {
    street game;
    game.frames(70);
    hub.calendar = 1;
    game.frame();
    EXPECT_FALSE(game.shows(sprite{"spr_button_esc"}) || game.shows(sprite{"spr_button_engine"}));
    hub.calendar = 0;
    game.tap(162, 660);
    EXPECT_TRUE(frontend.options);
}

TEST(touch_buttons, lie_clear_of_the_adjustments_in_the_garage) {
    street game;
    game.frames(70);
    const point row = game.place_of("Nitro").value();
    for (auto& drawn : game.sprites())
        if (drawn.picture == sprite{"spr_button_esc"} || drawn.picture == sprite{"spr_button_engine"}) {
            EXPECT_GT(std::hypot(drawn.x - row.x, drawn.y - row.y), 200);
        }
}

TEST(garage_engine, is_started_by_a_long_press_of_the_button_that_also_lets_time_pass) {
    street game;
    game.connect_pad(0);
    game.frames(70);
    game.tap(pad::y);
    game.frames(60);
    EXPECT_TRUE(game.shows("SKIP 1 HOUR") && !driving.engine);
    game.tap(pad::b);
    game.frames(60);
    game.press(pad::y);
    game.frames(200);
    // Letting go after the long press must not count as a tap, which would offer to skip an hour;
    // hence the check after the release.
    game.release(pad::y);
    game.frame();
    EXPECT_TRUE(driving.engine && !game.shows("SKIP 1 HOUR"));
    game.tap(pad::y);
    game.frames(60);
    EXPECT_FALSE(driving.engine || game.shows("SKIP 1 HOUR"));
}

TEST(pad_help, names_the_buttons_of_the_pad_and_slides_away) {
    street game;
    game.drive_alone();
    EXPECT_FALSE(game.shows("= Accelerate"));
    game.connect_pad(0);
    game.frames(2);
    EXPECT_TRUE(game.shows("RT = Accelerate")) << "also while it only lies there";
    EXPECT_FALSE(game.shows(sprite{"spr_btn_embreagem"})) << "it would lie under the list";
    game.tap(key::tab);
    game.frames(40);
    // Once it has slid out, the list is still drawn, left of the canvas, so find does return it.
    EXPECT_LT(game.find("RT = Accelerate")->x, -300);
    EXPECT_TRUE(game.shows(sprite{"spr_btn_embreagem"}));
}

TEST(pad_help, covers_a_pedal_whose_key_is_named_to_who_plays_with_keys) {
    street game;
    game.connect_pad(0);
    game.line_up();
    EXPECT_TRUE(game.shows("HOLD THE CLUTCH (Q)"));
    game.tap(640, 300), game.frame();
    EXPECT_TRUE(game.shows("HOLD THE CLUTCH"));
    // The longer text contains the shorter one, so only the missing key proves the change.
    EXPECT_FALSE(game.shows("(Q)"));
}

TEST(window_notice, counts_down_until_the_player_changes_the_mode) {
    set_full_screen(false);
    street game;
    game.frames(70);
    EXPECT_TRUE(game.shows("WINDOW MODE (29s)"));
    set_full_screen(true);
    game.frame();
    set_full_screen(false);
    game.frame();
    EXPECT_FALSE(game.shows("WINDOW MODE"));
    set_full_screen(true);
}

TEST(developer_overlays, turn_their_pages_with_tab) {
    street game;
    game.drive_alone();
    world.dev = 1;
    // The pages in the order in which Tab brings them. Each must be absent before its Tab; the
    // third Tab leads to a page without such lines.
    for (const char* line : {"| MAX GEARS: ", "| vpistao: 100"}) {
        EXPECT_FALSE(game.shows(line));
        game.tap(key::tab);
        EXPECT_TRUE(game.shows(line));
        game.frame();
    }
    game.tap(key::tab);
    EXPECT_TRUE(game.shows("DEV MODE") && !game.shows("| "));
}

TEST(driving_display, allocates_nothing) {
    for (int unit : {0, 1}) {
        street game;
        game.car().turbo = game.car().nitro = 1, game.car().velkarotech = unit;
        game.drive_alone();
        frontend.idioma = tongue::ru, desktop.show_fps = 1;
        game.connect_pad(0);
        game.start_engine();
        list_drawn(false);
        game.tap(key::shift);
        game.press('W');
        // Warming up, so that whatever is allocated once on first use is over before the count
        // starts; the next 60 frames must add nothing.
        game.frames(400);
        auto before = allocations();
        game.frames(60);
        EXPECT_EQ(allocations(), before) << unit;
        EXPECT_GT(driving.kmh, 10);
    }
}
