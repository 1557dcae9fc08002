/*
 * Checks how fast the game's clock runs, when it stands still, and what a new day changes.
 * world.hour counts the seconds of the day, so a test brings on midnight by setting it to 86400 or
 * more and running a frame, or skips ahead with begin_day(), which is given the second to start
 * at. What the new day did is then read from the shared state.
 */
#include "world/clock.h"

#include <gtest/gtest.h>

#include "computer/state.h"
#include "engine/testing.h"
#include "frontend/state.h"
#include "parts/state.h"
#include "save/state.h"
#include "workshop/state.h"
#include "world/banners.h"
#include "world/championships.h"

using namespace tavrelo;

TEST(clock, a_day_lasts_24_minutes_at_every_frame_rate) {
    for (double dt : {0.5, 1.0, 2.0}) {
        headless game{"Garage"};
        world.hour = 0;
        // At 60 steps a second, 3600 steps are one real minute and must move the clock by one
        // hour, be it in 7200 half steps or 1800 double ones. The tolerance of 72 seconds is 2
        // percent.
        game.frames(int(3600 / dt), dt);
        EXPECT_NEAR(world.hour, 3600, 72) << dt;
    }
}

TEST(clock, stands_still_while_paused_frozen_or_at_the_title) {
    // Each row has a single reason to stand still; in the last one it is the room alone.
    struct {
        const char* room;
        int esc, horatravada;
    } cases[] = {{"Garage", 1, 0}, {"Garage", 0, 1}, {"Menu", 0, 0}};
    for (auto& each : cases) {
        headless game{each.room};
        world.hour = 30000;
        desktop.horatravada = each.horatravada;
        for (int i = 0; i < 200; i++) {
            // Set before each frame, so that the pause holds for all 200.
            frontend.esc = each.esc;
            game.frame();
        }
        EXPECT_EQ(world.hour, 30000) << each.room << each.esc << each.horatravada;
    }
}

TEST(clock, midnight_ends_the_year_in_one_frame) {
    headless game{"Garage"};
    world.day = 28, world.state = 4, world.year = 2, world.hour = 86400 + 1800;
    world.patrocinio = 1, world.patro_happy = 250;
    workshop.comprou_dina = 1;
    // One car has a count of 3 in patio and the other 0. Midnight raises the first to 4 and must
    // not start a count for the second.
    save.vehicles = {1, 1}, save.car_data.resize(2), save.car_data[0].patio = 3;
    game.frame();
    EXPECT_EQ(world.day, 1);
    EXPECT_EQ(world.state, 1);
    EXPECT_EQ(world.year, 3);
    EXPECT_EQ(world.hour, 0) << "what lay beyond midnight is dropped";
    EXPECT_EQ(workshop.comprou_dina, 0);
    EXPECT_EQ(save.car_data[0].patio, 4);
    EXPECT_EQ(save.car_data[1].patio, 0);
    EXPECT_EQ(world.patrocinio, 1) << "just satisfied is satisfied";
    ASSERT_TRUE(first<alert_patro>());
    EXPECT_EQ(first<alert_patro>()->_tipo, alert_patro::renewed);
}

TEST(clock, opens_registration_again_on_the_day_after_the_race) {
    headless game{"Garage"};
    for (int skipped_at : {600, 80000}) {  // whatever the hour
        world.day = 7, world.hour = skipped_at;
        world.camp_mensal_CAB = 2, world.camp_todas_turbo = 1;
        begin_day(28800);
        EXPECT_EQ(world.camp_mensal_CAB, 0);
        EXPECT_EQ(world.camp_todas_turbo, 1) << "runs in five days";
    }
}

TEST(clock, a_year_loses_no_paid_registration) {
    headless game{"Garage"};
    // Four states of 28 days make 112, so the year at the end also shows that no day was lost or
    // counted twice.
    for (int day = 0; day < 112; day++) {
        for (auto& each : championships) world.*each.registration = camp_entered;
        // Taken before the day ends, because world.day moves on with it.
        int over = weekday(world.day);
        // Odd days are skipped and even ones run into midnight, so both ways into a new day are
        // held to the same rule.
        if (day % 2) begin_day(28800);
        else world.hour = 86400;
        game.frames(3);
        for (auto& each : championships)
            EXPECT_EQ(world.*each.registration == camp_entered, each.weekday != over) << each.code << day;
    }
    EXPECT_EQ(world.year, 2);

    world.camp_mensal_CAB = camp_raced;  // its final ended after midnight
    begin_day(0);
    EXPECT_EQ(world.camp_mensal_CAB, camp_not_entered);
}

TEST(clock, notices_deliveries_in_the_garage_by_day) {
    struct {
        double hour;
        bool arrives;
    } cases[] = {{9.9 * 3600, false}, {10 * 3600, true}, {20.9 * 3600, true}, {21 * 3600, false}};
    for (auto& each : cases) {
        headless game{"Garage"};
        world.hour = each.hour;
        // The order is due at this very moment, which leaves the hour alone to decide. Ten o'clock
        // is already day, 21 no longer.
        parts.orders = {{.order_id = 1, .arrival_time = DeliveryCurrentTime()}};
        game.frame();
        EXPECT_EQ(parts.orders[0].status == DeliveryOrder::arrived, each.arrives) << each.hour;
    }
}
