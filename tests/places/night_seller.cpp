/*
 * Lines a car up in the street at night and checks when a press opens the seller's nitromethane
 * panel and what a purchase does to the car. He deals according to the hour, the player's x and
 * whether race._show_time is still waiting_at_line. A press he does not take must reach the engine
 * or the countdown, and the tests check that as well.
 */
#include <gtest/gtest.h>

#include "../race/street.h"
#include "places/state.h"

namespace tavrelo {
namespace {

TEST(night_seller, deals_with_those_close_by_before_dawn_and_before_the_countdown) {
    struct {
        double hour, x;
        int countdown;
        bool deals;
    } cases[] = {{5, 200, waiting_at_line, true},
                 {6, 200, waiting_at_line, false},
                 {5, 452, waiting_at_line, false},
                 {5, 200, 4, false}};
    // Each refusal differs from the first case in one value only: the hour, the distance or the
    // countdown.
    for (auto& each : cases) {
        street game;
        world.hour = each.hour * 3600;
        game.line_up();
        first<player>()->x = each.x;
        game.frame();
        race._show_time = each.countdown;
        game.tap(key::enter);
        game.frames(15);
        EXPECT_EQ(places.posto_menu == nitromethane_pump, each.deals) << each.hour << " " << each.x;
        EXPECT_EQ(game.shows(sprite{"spr_diduzuz_speak"}), each.deals);
        // The same key starts the engine, so exactly one of the two may happen.
        EXPECT_EQ(driving.engine, !each.deals);
    }
}

TEST(night_seller, fills_the_tank_for_the_race_to_come) {
    street game;
    world.hour = 2 * 3600, world.cash = 1e6;
    game.line_up();
    first<player>()->x = 200;
    const double power = driving.maxhp;
    game.frame(), game.tap(key::enter), game.frames(40);
    for (button each : {key::right, key::right, key::enter}) game.tap(each), game.frame();
    ASSERT_TRUE(game.until([] { return !places.posto_menu; }, 10));
    EXPECT_EQ(driving.build.fuel, 4);
    EXPECT_GT(driving.maxhp, power);
    // The presses to the right chose litres and must not have moved the car.
    EXPECT_EQ(first<player>()->x, 200);
}

TEST(night_seller, hears_the_pads_start_button_too) {
    street game;
    world.hour = 2 * 3600;
    game.connect_pad(0);
    game.line_up();
    first<player>()->x = 200;
    game.frame(), game.tap(pad::select), game.frames(3);
    EXPECT_EQ(places.posto_menu, nitromethane_pump);
}

// A long car beside a short one stands within his reach.
TEST(night_seller, leaves_enter_to_the_countdown_at_the_line) {
    street game;
    world.hour = 2 * 3600;
    game.line_up();
    // Both cars move by the same amount, so their places relative to each other stay as lined up.
    first<player>()->x -= 150, first<ia_car>()->x -= 150;
    game.frames(2), game.tap(key::enter), game.frames(2);
    EXPECT_EQ(places.posto_menu, no_pump);
    EXPECT_LT(race._show_time, waiting_at_line);
}

TEST(night_seller, is_seen_from_the_start_line) {
    street game;
    world.hour = 2 * 3600, frontend.idioma = 1;
    game.line_up();
    const drawn_text* sign = game.find("Nitromethane");
    ASSERT_TRUE(sign);
    EXPECT_GT(sign->x, 0);
}

}  // namespace
}  // namespace tavrelo
