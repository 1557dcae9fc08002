/*
 * Works the engine unit's screen by touch, keys and pad, and checks what that does to the car's
 * maps, the running engine and the log. The fixture fits the unit and starts the engine, either in
 * the room or out on the street. From there a test opens the unit, walks through its menus by
 * label or button, and compares the car's data, the open page in ecu and the texts drawn. Each
 * helper lets 25 frames pass after an input, so the next one meets the page it opened.
 */
#include "ecu/screen.h"

#include <gtest/gtest.h>

#include "../race/street.h"
#include "../readable.h"
#include "ecu/controls.h"
#include "ecu/state.h"
#include "engine/files.h"
#include "engine/screen.h"
#include "parts/inventory.h"
#include "save/touch_layout.h"

using namespace tavrelo;

namespace {

// Beside the running engine of a car that has just got the unit.
struct tuner : street {
    explicit tuner(bool outside = false) {
        // The unit is fitted before the room or the drive begins, so both start with it in place.
        car().velkarotech = 1, car().carburador = 0;
        if (outside) drive_alone();
        else restart_room(), frames(70);
        start_engine();
    }
    void open() {
        tap(controls_mobile[touch_unit].x, controls_mobile[touch_unit].y);
        frames(25);
    }
    void choose(std::initializer_list<const char*> labels) {
        for (const char* label : labels) {
            auto at = place_of(label);
            ASSERT_TRUE(at) << label;
            tap(at->x, at->y);
            frames(25);
        }
    }
    void hold(const box& zone, int count = 1) {
        // Zones are given in the unit's own measure, and one scale serves both axes. With the unit
        // at (100, 50) and a scale of 2, a zone around (10, 20) lies at (120, 90) in the room,
        // which is then turned into a point on the canvas.
        const object& unit = *first<velkarotech_object>();
        point at =
            room_to_canvas({unit.x + zone.middle().x * unit.how.xscale, unit.y + zone.middle().y * unit.how.xscale});
        touch(0, at.x, at.y);
        frames(count);
        lift(0);
        frames(25);
    }
    void keys(std::initializer_list<button> which) {
        for (button each : which) tap(each), frames(25);
    }
};

}  // namespace

TEST(unit_screen, tunes_away_the_misfire_of_a_new_unit) {
    tuner game;
    game.frames(120);
    EXPECT_TRUE(driving.lenta_falhando);
    game.open();
    game.choose({"Injection", "Quick Main Map Adjustment"});
    EXPECT_EQ(game.car().ajuste_injecao, 0) << "the touch that opened the page changes nothing on it";
    // A lambda above 1 means too little fuel, so the plus box is held until the mixture is rich
    // enough; 60 touches are the limit if it never gets there.
    for (int touches = 0; touches < 60 && driving.lambda > 1.07; touches++) game.hold(plus_box(0), 15);
    game.frames(60);
    EXPECT_FALSE(driving.lenta_falhando) << driving.lambda;
}

TEST(unit_screen, keeps_a_map_or_takes_its_changes_back) {
    tuner game;
    game.open();
    game.choose({"Ignition", "Main Ignition Map"});
    // The page opens on the first point, and left from there goes round to the last, index 18 at
    // 8000 RPM.
    game.keys({key::left, key::up});
    EXPECT_TRUE(game.shows("8000 RPM"));
    EXPECT_EQ(game.car().vignicao[18], 30.9);
    game.hold(confirm_button);
    game.choose({"Main Ignition Map"});
    game.keys({key::down});
    EXPECT_EQ(game.car().vignicao[0], 15.9);
    // Escape takes back only what was changed since the page was opened; the point confirmed
    // earlier stays at 30.9.
    game.keys({key::escape});
    EXPECT_EQ(game.car().vignicao[0], 16.03);
    EXPECT_EQ(game.car().vignicao[18], 30.9);

    // A value outside the ignition map, set to show that the reset leaves it alone.
    game.car().turbo_vk[0] = 2;
    game.keys({key::escape});
    game.choose({"Reset"});
    // Opening the reset page changes nothing yet; only the confirmation does.
    EXPECT_EQ(game.car().vignicao[18], 30.9);
    game.hold(confirm_button);
    EXPECT_EQ(game.car().vignicao, CarData{}.vignicao);
    EXPECT_EQ(game.car().turbo_vk[0], 2);
    game.keys({key::escape});
    EXPECT_FALSE(ecu.menuvk || frontend.esc);
}

TEST(unit_screen, sets_up_a_launch_by_pad_and_the_logger_shows_it) {
    tuner game{true};
    game.car().ajuste_injecao = 8;
    game.connect_pad(0);
    game.keys({pad::right_stick, pad::select, pad::down, pad::a, pad::a, pad::down});
    ASSERT_EQ(ecu.menuvk, unit_page::launch);
    game.press(pad::a);
    game.frames(13);
    game.release(pad::a);
    // While the button is held, the steps grow by 10 each time: four of them within 13 frames lead
    // from 2000 to 2260.
    EXPECT_EQ(game.car().twostep_rpm, 2000 + 50 + 60 + 70 + 80);
    game.keys({pad::start, pad::right, pad::right, pad::up, pad::a, pad::a});
    ASSERT_TRUE(ecu.rec && !ecu.menuvk && !frontend.esc);

    game.press('W');
    game.frames(60);
    // The throttle is down, yet the engine stays exactly at the launch speed set above.
    EXPECT_EQ(driving.rpm, 2260);
    game.keys({'R'});
    EXPECT_EQ(ecu.log_count, 14);
    game.keys({pad::right_stick, pad::select, pad::a, pad::right, pad::a});
    ASSERT_EQ(ecu.menuvk, unit_page::log_viewer);
    game.press(pad::right);
    game.frames(170);
    // Fourteen samples make 1.40 s, a tenth of a second each, so the last one, reached by holding
    // right, stands at 1.30 s.
    EXPECT_TRUE(game.shows("RPM: 2260 RPM") && game.shows("1.30s / 1.40s"));
    expect_readable(game, "log");
}

TEST(unit_screen, hears_nothing_below_the_bag_and_the_fitting_games) {
    tuner game;
    game.connect_pad(0);
    game.open();
    game.choose({"Ignition", "Main Ignition Map"});
    const CarData before = game.car();
    // On the map page up would change a value and down on the pad could too, so these inputs show
    // whether the unit listens behind another window.
    auto work_the_pad = [&] {
        for (button each : {key::up, pad::down}) game.press(each), game.frames(30), game.release(each);
        game.keys({pad::start});
    };
    game.keys({'E'});
    work_the_pad();
    game.keys({'E'}), game.frames(60);
    // The unit is still on its page and at the point where it was before the bag opened.
    EXPECT_TRUE(game.shows("800 RPM"));

    inventory_use_item(inventory_add_item("pneu_slick")), game.frames(30);
    work_the_pad();
    game.keys({key::escape});
    EXPECT_EQ(game.car().vignicao, before.vignicao);
    game.keys({key::escape, key::escape}), game.choose({"Reset"});
    // With the bag open again, start must not close the reset page.
    game.keys({'E', pad::start});
    EXPECT_EQ(ecu.menuvk, unit_page::reset);
}

TEST(unit_screen, leaves_the_pad_to_the_car_while_it_shows_the_dash) {
    tuner game{true};
    game.connect_pad(0);
    game.keys({pad::right_stick, pad::b, pad::a});
    EXPECT_EQ(ecu.menuvk, unit_page::dash);
    game.keys({pad::start});
    EXPECT_FALSE(ecu.menuvk || frontend.esc);
}

TEST(unit_screen, does_not_burn_the_tank_on_a_launch_speed_from_a_wild_file) {
    tuner game{true};
    const double litres = game.car().fuel_capacity;
    // Written straight into the car, as no button would ever reach such a speed.
    game.car().ajuste_injecao = 8, game.car().shutdown = 1, game.car().twostep_rpm = 1e9;
    game.press('W');
    game.frames(30);
    EXPECT_NEAR(game.car().fuel_capacity, litres, 0.5);
}

TEST(unit_screen, stops_recording_when_the_log_is_full) {
    tuner game;
    // Two samples short of full, so the recording has to end by itself within these frames.
    ecu.rec = true, ecu.log_count = log_max_samples - 2;
    game.frames(12, 2);
    EXPECT_FALSE(ecu.rec);
    EXPECT_EQ(ecu.log_count, 600);
}

TEST(unit_screen, carries_a_tune_through_a_file_and_refuses_another_file) {
    tuner game;
    game.car().vinjecao[7] = 61.5;
    game.open();
    game.choose({"Config", "ShiftLight, Warn, Import/Export Map", "Export Map"});
    // Cleared in memory, so that 61.5 can only come back out of the file.
    game.car().vinjecao[7] = 0;
    game.choose_file(downloads_folder() + "mapa_veh0.txt");
    game.choose({"Import Map"});
    EXPECT_EQ(game.car().vinjecao[7], 61.5);
    EXPECT_TRUE(game.shows("Map imported successfully!"));

    // A text without the header of a map. The refusal must be dismissed with OK and leave the
    // settings page open beneath it.
    write_file(save_folder() + "letter.txt", "Dear mechanic");
    game.choose_file(save_folder() + "letter.txt");
    game.choose({"Import Map"});
    EXPECT_TRUE(game.shows("Invalid or damaged file"));
    game.frames(20);
    game.choose({"OK"});
    EXPECT_FALSE(game.shows("Invalid or damaged file"));
    EXPECT_EQ(ecu.menuvk, unit_page::settings);
}

TEST(unit_screen, asks_for_a_service_once_for_each_start_and_goes_dark_with_the_engine) {
    tuner game;
    game.car().vvira = 29;
    game.open();
    // This key stops the engine, and the unit's page closes with it; the notice then belongs to
    // the next start.
    game.keys({'B'});
    EXPECT_FALSE(ecu.menuvk);
    game.start_engine();
    EXPECT_TRUE(game.shows("INSPEC REQUIRED"));
    game.frames(130);
    EXPECT_FALSE(game.shows("INSPEC REQUIRED"));
}
