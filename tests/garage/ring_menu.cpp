/*
 * Adds the options ring to the garage by hand, turns it three steps to the left and checks that it
 * hides once a click has opened the car list.
 */
#include <gtest/gtest.h>

#include "garage/state.h"
#include "home.h"

using namespace tavrelo;

TEST(garage_options, turns_in_a_ring_and_hides_under_what_it_opens) {
    home game{1};
    add_object(find_kind("garage_options")->make(), 0, 0, "Display");
    for (button way : {key::left, key::left, key::left}) game.tap(way);
    game.frames(60);
    EXPECT_TRUE(game.shows("Options"));
    game.click(635, 90), game.frames(2);
    EXPECT_TRUE(hub.menu_vehicles);
    EXPECT_FALSE(game.shows("Options"));
}
