/*
 * Checks whom sponsors make offers to, which offers may stand side by side, and when a sponsor
 * leaves. The state is set by hand and GerarPatrocinios() called for hundreds of days, so that a
 * rare wrong offer has many chances to show.
 */
#include "world/sponsors.h"

#include <gtest/gtest.h>

#include "engine/numbers.h"
#include "engine/testing.h"
#include "world/state.h"

using namespace tavrelo;

TEST(sponsors, offer_only_to_those_whom_enough_people_follow) {
    headless game;
    for (int day = 0; day < 200; day++) {
        world.moral = 999;
        GerarPatrocinios();
    }
    // An empty slot holds 0, so this sum means that none of the three has an offer.
    EXPECT_EQ(world.patro_p1 + world.patro_p2 + world.patro_p3, 0);
    world.moral = 1000;
    for (int day = 0; day < 200; day++) GerarPatrocinios();
    EXPECT_EQ(world.patro_p1 + world.patro_p2 + world.patro_p3, 1) << "one sponsor, in one slot only";
}

TEST(sponsors, offer_neither_twice_nor_again) {
    headless game;
    world.moral = 1e6;
    for (int day = 0; day < 500; day++) {
        // Sponsor 2 is under contract, 5 was the previous one and 3 has an offer waiting, so none
        // of them may turn up in the free slots.
        world.patrocinio = 2, world.patro_prev = 5;
        world.patro_p1 = 3, world.patro_p2 = world.patro_p3 = 0;
        GerarPatrocinios();
        EXPECT_EQ(world.patro_p1, 3) << "an offer waits for its answer";
        for (int offer : {world.patro_p2, world.patro_p3}) EXPECT_TRUE(offer != 2 && offer != 3 && offer != 5);
        // The two may be equal only when both are empty.
        EXPECT_TRUE(world.patro_p2 != world.patro_p3 || !world.patro_p2);
    }
}

TEST(sponsors, leave_in_the_garage_when_satisfaction_falls_below_a_third) {
    // For tier 1 a third of 250 is 83.3, so 83 leaves and 84 stays. For tier 8 the bound is
    // exactly 300, and on it the sponsor stays.
    struct {
        int tier;
        double satisfaction;
        bool stays;
    } cases[] = {{1, 83, false}, {1, 84, true}, {8, 299, false}, {8, 300, true}};
    for (auto& each : cases) {
        headless game{"Garage"};
        world.patrocinio = each.tier, world.patro_happy = each.satisfaction;
        game.frames(2);
        EXPECT_EQ(world.patrocinio != 0, each.stays) << each.satisfaction;
        EXPECT_EQ(game.find("REVOKED") != nullptr, !each.stays);
    }
}
