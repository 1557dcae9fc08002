/*
 * Checks what happens around the garage as days pass: the rent, the menu that skips time, the
 * calendar and the short lock on input. Most tests build a new home, set the world's date and
 * money by hand and run a few frames before looking at the result. Time of day is kept in seconds,
 * so 28800 is eight in the morning.
 */
#include <gtest/gtest.h>

#include <functional>

#include "../garage/home.h"
#include "frame/input_lock.h"
#include "garage/state.h"
#include "overlays/state.h"
#include "parts/state.h"
#include "world/banners.h"

using namespace tavrelo;

TEST(rent, is_paid_once_a_week_by_day) {
    // The rent is 5% of the cash, 1775 of 35500, but at most 5000. It falls due on days such as 2
    // and 9, from 8 until before 18 o'clock; debts and anony exempt from it.
    struct {
        int day;
        double hour, cash;
        int anony;
        double rent;
    } cases[] = {
        {2, 8, 35500, 0, 1775}, {9, 17.9, 200000, 0, 5000}, {2, 7.9, 35500, 0, 0}, {2, 18, 35500, 0, 0},
        {3, 12, 35500, 0, 0},   {16, 12, 35500, 1, 0},      {2, 12, -500, 0, 0},
    };
    for (auto& each : cases) {
        home game;
        world.day = each.day, world.hour = each.hour * 3600, world.cash = each.cash;
        overlays.aluguel = 0, frontend.anony = each.anony;
        // Several frames pass so that a rent taken in each of them would show.
        game.frames(5);
        EXPECT_NEAR(world.cash, each.cash - each.rent, 0.001) << each.day << ", " << each.hour;
        EXPECT_EQ(count<alert_aluguel>(), each.rent > 0);
    }
}

TEST(time_menu, skips_days_by_every_device) {
    struct {
        const char* device;
        std::function<void(home&game)> open, skip_day, close;
    } devices[] = {
        {"keyboard", [](home& game) { game.tap('T'); }, [](home& game) { game.tap(key::down), game.tap(key::enter); },
         [](home& game) { game.tap(key::escape); }},
        {"pointer", [](home& game) { game.click(1218, 36); }, [](home& game) { game.click(640, 410); },
         [](home& game) { game.click(640, 540); }},
        {"touch", [](home& game) { game.tap(1218, 36); }, [](home& game) { game.tap(640, 410); },
         [](home& game) { game.tap(640, 540); }},
        {"pad", [](home& game) { game.connect_pad(0), game.tap(pad::y); },
         [](home& game) { game.tap(pad::down), game.tap(pad::a); }, [](home& game) { game.tap(pad::b); }},
    };
    for (auto& each : devices) {
        home game;
        each.open(game);
        game.frames(20);
        each.skip_day(game);
        game.frame();
        EXPECT_EQ(world.day, 2) << each.device;
        EXPECT_NEAR(world.hour, 28800, 100) << each.device;
        // The last digit is left open because the clock runs on for a moment after the skip.
        EXPECT_TRUE(game.shows("2, Spring 08:0")) << each.device;
        each.close(game);
        EXPECT_EQ(overlays.savemenu, 0) << each.device;
    }
}

TEST(calendar, marks_the_next_race_of_a_registered_championship) {
    struct {
        // The race is on day 8 and then on day 22. On the 22nd itself it is still marked, on the
        // 23rd nothing is left, and a registration other than 1 marks nothing.
        int today, registration, race;  // race: day, 0 none
    } cases[] = {{3, 1, 8}, {22, 1, 22}, {23, 1, 0}, {3, 2, 0}, {3, 0, 0}};
    for (auto& each : cases) {
        home game;
        world.day = each.today, world.camp_mensal_ARMA = each.registration;
        hub.calendar = 1;
        game.frames(20);
        int races = 0;
        for (int day = 1; day <= 28; day++) {
            // Days lie in rows of seven, in cells of 47 by 38 around the screen's centre, scaled
            // by 1.6. Day 8 is the first of the second row: x = 640 - 141 * 1.6 = 414.4, y = 360 +
            // 2 * 1.6 = 363.2.
            game.move(640 + (-141 + (day - 1) % 7 * 47) * 1.6, 360 + (-36 + (day - 1) / 7 * 38) * 1.6);
            game.frame();
            if (!game.shows("Armageddon")) continue;
            EXPECT_EQ(day, each.race);
            races++;
        }
        EXPECT_EQ(races, each.race > 0) << each.today;
    }
}

TEST(calendar, tells_when_orders_arrive) {
    home game;
    world.day = 28, world.state = 4, world.year = 2, world.hour = 50000;
    // It is the last day of the year, so ten seconds on is still today and 86400 seconds on is the
    // first day of the next year. The date has to be set before, since DeliveryCurrentTime is read
    // here.
    parts.orders = {{.order_id = 31, .arrival_time = DeliveryCurrentTime() + 10},
                    {.order_id = 32, .arrival_time = DeliveryCurrentTime() + 86400}};
    hub.calendar = 1;
    game.frames(20);
    game.tap(key::left);  // looks at today
    game.frame();
    EXPECT_TRUE(game.shows("Order #31"));
    EXPECT_FALSE(game.shows("Order #32")) << "next year";
}

TEST(calendar, shows_the_rent_to_who_pays_it) {
    home game;
    world.day = 2, hub.calendar = 1;
    game.frames(20), game.tap(key::left), game.frame();
    EXPECT_TRUE(game.shows("Weekly Rent"));
    // One frame is enough for both the text and the picture to go, with the calendar left open.
    frontend.anony = 1, game.frame();
    EXPECT_FALSE(game.shows("Weekly Rent") || game.shows(sprite{"spr_calendar_money"}));
}

TEST(time_menu, days_that_passed_and_were_saved_are_there_after_a_restart) {
    home game{20};
    world.hour = 30000, world.cash = 35500;
    game.click(1218, 36);
    game.frames(20);
    game.tap(key::down);
    game.tap(key::enter);
    game.frames(3);
    // 35500 less 5%. The third day, skipped to next, must leave this sum alone.
    EXPECT_EQ(world.cash, 33725) << "the second day is for the rent";
    // The selection is still on skipping a day, so Enter alone does it again.
    game.tap(key::enter);
    game.tap(key::right);  // the other menu, which saves
    game.frame();
    game.tap(key::enter);
    game.frame();
    EXPECT_TRUE(game.shows("SAVED"));
    double hour = world.hour;

    game.restart("Start");
    game.frames(2);
    EXPECT_EQ(world.day, 3);
    EXPECT_EQ(world.hour, hour);
    EXPECT_EQ(world.cash, 33725);
    EXPECT_EQ(save.vehicles, std::vector{20});
    // That the rent was paid is saved too, along with the date and the cash.
    EXPECT_EQ(overlays.aluguel, 1);
}

TEST(input_lock, runs_out_sooner_with_every_countdown) {
    const struct {
        const char* room;
        // The lock lasts 40 frames in Cidade and half as long in the other two rooms.
        int frames;
    } cases[] = {{"Cidade", 40}, {"Rua", 20}, {"Garage", 20}};
    for (auto& each : cases) {
        home game;
        go_to_room(each.room);
        game.frames(2);
        lock_input();
        int frames = 0;
        // The limit of 100 makes a lock that never ends fail the comparison instead of hanging the
        // test.
        for (; input_locked() && frames < 100; frames++) game.frame();
        EXPECT_EQ(frames, each.frames) << each.room;
    }
}

TEST(time_menu, has_a_selection_of_its_own) {
    home game;
    game.tap('T');
    game.frames(20);
    for (button press : {key::down, key::right, key::enter}) game.tap(press), game.frame();
    EXPECT_TRUE(game.shows("PROGRESS SAVED")) << "not exported";
}
