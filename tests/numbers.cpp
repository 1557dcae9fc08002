/*
 * Checks exact results of the number helpers: stepping to a goal, formatting, and random integers
 * from queued fractions.
 */
#include "engine/numbers.h"

#include <gtest/gtest.h>

using namespace tavrelo;

TEST(numbers, steps_land_on_their_goal) {
    double value = 0;
    // Ten sums of 0.05 need not equal 0.5 in binary, so approach() has to stop exactly there.
    for (int i = 0; i < 10; i++) value = approach(value, 0.5, 0.05);
    EXPECT_EQ(value, 0.5);
    for (int i = 0; i < 20; i++) value = approach(value, 0, 0.025);
    EXPECT_EQ(value, 0);
}

TEST(numbers, text_has_two_decimals_or_none) {
    EXPECT_EQ(number_text(550), "550");
    EXPECT_EQ(number_text(1.3), "1.30");
    EXPECT_EQ(number_text(-0.000001), "0");
}

TEST(numbers, chance_reaches_both_ends) {
    queue_random({0, 0.999999, 0.5});
    EXPECT_EQ(random_int(1, 3), 1);
    EXPECT_EQ(random_int(1, 3), 3);
    EXPECT_EQ(random_int(1, 3), 2);
}
