// A whole evening with one device, in which the player does only what the screen tells him.
#include "race/distances.h"
#include "race/judge.h"
#include "racer.h"

using namespace tavrelo;

namespace {

class first_evening : public racer {
  protected:
    // Rolls over the line in first gear until the hint appears, then goes two gears down, through
    // neutral into reverse. Once the wheels are level it waits 12 frames, as a person would, and
    // one shift up is neutral again.
    void roll_too_far_and_back() {
        shift(pedals::up);
        ASSERT_TRUE(until([&] { return game.shows("BACK UP IN REVERSE"); }));
        game.frames(200);
        shift(pedals::down), shift(pedals::down);
        ASSERT_TRUE(until([&] { return game.shows("PUT IT IN GEAR"); }));
        game.frames(12);  // nobody is quicker
        shift(pedals::up);
        game.frames(60);
        ASSERT_TRUE(judge::wheels_level());
    }
};

TEST_P(first_evening, leads_from_the_classifieds_over_every_distance_to_a_saved_game) {
    sit_down_at_the_computer();
    press("ZEV"), press("BUY");
    advertise(2, 200000);
    press("Bol"), press("BUY");
    stand_up();
    save.selected_car()->fuel_capacity = 40;
    save.selected_car()->vvira = 100;  // a worn crankshaft would stall it now and then
    ASSERT_NO_FATAL_FAILURE(drive_to_the_street());

    // Each of the four distances is driven twice, first lost and then won: round 5 is distance 2
    // and a win. That makes the four victories and four defeats expected at the end.
    for (int round = 0; round < 8; round++) {
        SCOPED_TRACE(round);
        const int distance = round / 2;
        const bool wins = round % 2;
        const double cash = world.cash;
        choose("SELECT");
        choose(std::to_string(distances[distance].metres) + "m", distance);
        game.frames(30);
        // The option counts from 1, the index into distances from 0.
        ASSERT_EQ(race.drag_option, distance + 1);
        if (round == 0) roll_too_far_and_back();
        ASSERT_NO_FATAL_FAILURE(launch());
        ASSERT_NO_FATAL_FAILURE(race_on(wins));
        EXPECT_EQ(world.cash > cash, wins);
        // _phone_money is negative after a defeat, so one sum covers both results.
        EXPECT_DOUBLE_EQ(world.cash, cash + first<judge>()->_phone_money);
        round < 7 ? choose("RETRY") : choose("GARAGE", 1);
        game.frames(120);
    }

    ASSERT_TRUE(in_room("Garage"));
    if (GetParam() == finger) game.tap(1218, 97), press("SAVE GAME");
    else game.tap(GetParam() == gamepad ? pad::select : button{'S'});
    game.frames(10);
    const double cash = world.cash, followers = world.moral;
    // The game starts anew, so the values compared below have to come from what was saved.
    game.restart();
    come_home();
    EXPECT_TRUE(world.cash == cash && world.moral == followers && race.vitorias == 4 && race.derrotas == 4);
}
INSTANTIATE_TEST_SUITE_P(with, first_evening, testing::Values(finger, gamepad, keyboard), name_of_device);

}  // namespace
