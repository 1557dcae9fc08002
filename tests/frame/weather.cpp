/*
 * Checks how a day's weather plan is read from text, followed by the hour, made anew for each day
 * and rolled at random. The tests set day, hour and season in world, let weather_object run for
 * some frames, and read the outcome from frame and sky.
 */
#include "frame/weather.h"

#include <gtest/gtest.h>

#include "engine/numbers.h"
#include "engine/testing.h"
#include "frame/dt.h"
#include "frame/state.h"
#include "world/state.h"

using namespace tavrelo;

namespace {

struct outside : testing::Test {
    outside() {
        frame = {}, world = {}, sky = {};
        world.day = 12;
        create<dt_object>();
    }
    // A member, so it is built before the constructor body creates an object in it.
    headless game;
};

}  // namespace

TEST_F(outside, only_a_whole_plan_is_read) {
    weather_day plan;
    EXPECT_TRUE(weather_plan_load("12:2013", plan));
    EXPECT_EQ(weather_plan_to_string(plan), "12:2013");
    for (const char* text : {"", "12:201", "12:20134", "12:2014", ":2013", "1a:2013", "-3:2013", "99999999999:2013"})
        EXPECT_FALSE(weather_plan_load(text, plan)) << text;
    // The failed loads above must leave the plan as the last good one made it.
    EXPECT_EQ(weather_plan_to_string(plan), "12:2013");
}

TEST_F(outside, follows_the_saved_plan_through_the_day) {
    frame.weather_plan = "12:2013";
    world.hour = 13 * 3600;
    create<weather_object>();
    EXPECT_EQ(frame.weather, sun_weather);
    EXPECT_EQ(sky.fx.sun, 1) << "a room is entered with its weather at full strength";
    world.hour = 64800;
    // 64800 seconds is 18:00, where sun gives way to rain. After 240 frames the two are halfway
    // through their crossfade.
    game.frames(60 * 4);
    EXPECT_EQ(frame.weather, rain_weather);
    EXPECT_NEAR(sky.fx.rain, 0.5, 0.02);
    EXPECT_NEAR(sky.fx.sun, 0.5, 0.02);
    game.frames(60 * 30);
    EXPECT_EQ(weather_wet(), 1);
}

TEST_F(outside, a_new_day_never_has_sun_at_night) {
    create<weather_object>();
    for (int day = 1; day < 300; day++) {
        world.day = day, world.state = day % 4 + 1;
        game.frame();
        EXPECT_NE(sky.plan.weather_blocks[0], sun_weather);
        EXPECT_NE(sky.plan.weather_blocks[3], sun_weather);
    }
}

TEST_F(outside, the_next_weather_follows_season_and_hour) {
    // A foggy winter evening: normal 40, fog 60, rain 20 for the night.
    queue_random({0.54});
    EXPECT_EQ(weather_roll(4, 0, fog_weather), fog_weather) << "stays as it was";
    // The first number of each pair is just too high to keep the fog. The second picks from the
    // sum of 120: 39 falls within the first 40, 41 within the next 60, 101 in the last 20.
    queue_random({0.56, 39.0 / 120, 0.56, 41.0 / 120, 0.56, 101.0 / 120});
    EXPECT_EQ(weather_roll(4, 0, fog_weather), normal_weather);
    EXPECT_EQ(weather_roll(4, 0, fog_weather), fog_weather);
    EXPECT_EQ(weather_roll(4, 0, fog_weather), rain_weather);
}
