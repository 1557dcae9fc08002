/*
 * Plays the garage's main room by keys, pointer, touch, pad and stick, and checks where the
 * selection goes, what opens or stays shut, and how clock, saving and parcels behave. A test
 * builds a home, sends input, lets frames run and then reads the shared state (hub, overlays,
 * frontend, world, parts) or asks what was drawn.
 */
#include <gtest/gtest.h>

#include "frame/screens.h"
#include "garage/encomenda.h"
#include "garage/garagem.h"
#include "garage/state.h"
#include "home.h"
#include "overlays/state.h"
#include "parts/state.h"
#include "save/notices.h"

using namespace tavrelo;

TEST(garage, keys_pad_and_stick_go_round_all_stops) {
    home game;
    game.connect_pad(0);
    auto stop_after = [&](auto&& move) {
        move();
        game.frames(12);
        return hub.garage_selected;
    };
    EXPECT_EQ(stop_after([&] { game.tap(key::right); }), garagem::computer);
    EXPECT_EQ(stop_after([&] { game.tap('D'); }), garagem::city);
    EXPECT_EQ(stop_after([&] { game.tap(pad::right); }), garagem::door);
    // The stick returns to its centre after one frame, so the tilt is a single step and is not
    // still held during the twelve frames that follow.
    EXPECT_EQ(stop_after([&] { game.tilt(pad::left_x, -1), game.frame(), game.tilt(pad::left_x, 0); }), garagem::city);

    parts.orders = {{.order_id = 7, .status = DeliveryOrder::arrived}};
    hub._refresh_encomendas = true;
    EXPECT_EQ(stop_after([&] { game.tap('A'); }), garagem::parcel) << "between computer and city";
    parts.orders.clear();
    // The order is cleared first, so that no new parcel can be made from it; the selection then
    // stands on a stop that no longer exists.
    first<encomenda>()->remove();
    game.frame();
    EXPECT_EQ(hub.garage_selected, garagem::car) << "it has gone";
}

TEST(garage, escape_brings_back_what_caps_lock_has_hidden) {
    home game;
    game.tap(key::caps_lock), game.frames(20);
    EXPECT_FALSE(game.shows("Change Car"));
    game.tap(key::escape), game.frames(20);
    EXPECT_TRUE(game.shows("Change Car") && !frontend.options);
}

TEST(garage, opens_nothing_over_a_notice) {
    for (button each : std::initializer_list<button>{'1', 'E', 'T', pad::x, pad::y, pad::left_shoulder}) {
        home game{1};
        game.connect_pad(0);
        save.car_data[0].patio = 1, overlays.ntc = 1;
        game.frames(until_read);
        game.tap(each), game.frames(2);
        EXPECT_FALSE(room_covered()) << each;
    }
}

TEST(garage, every_device_opens_and_closes_the_calendar) {
    struct {
        const char* device;
        // A new garage starts at the car, and one step to the left of it is the calendar. The
        // lambdas capture nothing, which lets them become plain function pointers.
        void (*open)(home& game);
        void (*close)(home& game);
    } devices[] = {
        {"keyboard", [](home& game) { game.tap(key::left), game.tap(key::enter); },
         [](home& game) { game.tap(key::escape); }},
        {"pointer", [](home& game) { game.click(286, 211); }, [](home& game) { game.click(1230, 40); }},
        {"touch", [](home& game) { game.tap(286, 211); }, [](home& game) { game.tap(1230, 40); }},
        {"pad", [](home& game) { game.connect_pad(0), game.tap(pad::left), game.tap(pad::a); },
         [](home& game) { game.tap(pad::b); }},
    };
    for (auto& each : devices) {
        home game;
        each.open(game);
        EXPECT_TRUE(hub.calendar) << each.device;
        game.frames(20);
        EXPECT_TRUE(game.shows("Spring")) << each.device;
        each.close(game);
        game.frames(20);
        EXPECT_FALSE(hub.calendar || game.shows("Spring")) << each.device;
        EXPECT_FALSE(overlays.savemenu) << "the house lies where the clock is";
    }
}

TEST(garage, changes_cars_only_when_there_are_some) {
    {
        // The inner block ends this game before the next home is built, as both use the same
        // global state.
        home game;
        game.tap(key::enter);
        game.frames(20);
        EXPECT_FALSE(hub.menu_vehicles);
        EXPECT_TRUE(game.shows("You don't have any vehicles!"));
        game.frames(until_read);
        game.tap(key::enter);
        game.frames(30);
        EXPECT_FALSE(overlays.ntc) << "the same press closes it and does not ask again";
    }
    home game{1, 4};
    game.tap(key::enter);
    EXPECT_TRUE(hub.menu_vehicles);
}

TEST(garage, opens_nothing_over_its_notice) {
    for (button each : {pad::x, pad::y}) {
        // Without a car, enter makes the garage raise its own notice. The ASSERT ends the test if
        // it has not, since the rest would then prove nothing.
        home game;
        game.connect_pad(0);
        game.tap(key::enter), game.frames(20);
        ASSERT_TRUE(overlays.ntc);
        game.tap(each), game.frames(20);
        EXPECT_FALSE(hub.inventory_ui || overlays.savemenu) << each;
    }
}

TEST(garage, does_nothing_under_another_screen) {
    home game{1};
    for (int* flag : {&hub.inventory_ui, &hub.anim_box, &overlays.temcerteza, &overlays.ajust, &frontend.esc}) {
        *flag = 1;
        hub.garage_selected = garagem::calendar;
        game.tap(key::right);
        game.tap('H');
        game.click(286, 211);
        EXPECT_EQ(hub.garage_selected, garagem::calendar);
        EXPECT_FALSE(hub.calendar);
        // H adds an hour, which would make 36000 + 3600 = 39600; the limit of 39000 leaves room
        // for the clock's own progress.
        EXPECT_LT(world.hour, 39000);
        *flag = 0;
        game.frames(30);
    }
}

TEST(garage, skips_an_hour_but_nothing_past_midnight) {
    home game;
    // This is 84600. A full hour more would end 1800 seconds into the next day, but the clock must
    // stop at midnight, give or take the frames that follow.
    world.hour = 23.5 * 3600;
    game.tap('H');
    game.frames(2);
    EXPECT_EQ(world.day, 2);
    EXPECT_LT(world.hour, 200);
}

TEST(garage, night_falls_at_once) {
    home game;
    // Each limit belongs to what begins there: 18:00 is night already and 6:00 is day. Both
    // sprites are checked, so a blend of the two would fail.
    for (auto [hour, daylight] : {std::pair{17.5, true}, {18., false}, {5.99, false}, {6., true}}) {
        world.hour = hour * 3600, game.frames(2);
        EXPECT_EQ(game.shows(sprite{"spr_garage_day"}), daylight) << hour;
        EXPECT_EQ(game.shows(sprite{"spr_garage_night"}), !daylight) << hour;
    }
}

TEST(garage, saves_by_key_except_in_free_mode) {
    for (int free_mode : {0, 1}) {
        home game;
        frontend.sandbox = free_mode;
        game.tap('S');
        game.frame();
        EXPECT_EQ(game.shows("SAVED"), !free_mode);
        EXPECT_EQ(count<alert_save>(), !free_mode);
    }
}

TEST(garage, shows_one_parcel_at_a_time) {
    home game;
    parts.orders = {{.order_id = 3, .status = DeliveryOrder::pending},
                    {.order_id = 5, .status = DeliveryOrder::arrived},
                    {.order_id = 4, .status = DeliveryOrder::arrived}};
    // So far off that the pending order cannot arrive while the test runs.
    parts.orders[0].arrival_time = 1e12;
    hub._refresh_encomendas = true;
    game.frames(3);
    ASSERT_EQ(count<encomenda>(), 1);
    // Order 5 stands before 4 in the list, and that place decides, not the lower number.
    EXPECT_EQ(first<encomenda>()->order_id, 5);
    hub._refresh_encomendas = true;
    game.frames(3);
    EXPECT_EQ(count<encomenda>(), 1);
}
