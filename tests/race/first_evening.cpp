// A whole evening with one device, in which the player does only what the screen tells him.
#include "../computer/new_player.h"
#include "ai/ia_car.h"
#include "ai/state.h"
#include "player/state.h"
#include "race/distances.h"
#include "race/judge.h"
#include "save/bindings.h"
#include "save/touch_layout.h"
#include "world/city.h"
#include "world/state.h"

using namespace tavrelo;

namespace {

class first_evening : public new_player {
  protected:
    struct pedal {
        action::name what;
        touch_button place;
        int finger;
    };
    static constexpr pedal gas{action::accelerator, touch_accelerator, 1}, clutch{action::clutch, touch_clutch, 2},
        up{action::shift_up, touch_gear_up, 3}, down{action::shift_down, touch_gear_down, 3};

    void work(const pedal& which, bool held) {
        const TouchButton& place = controls_mobile[which.place];
        if (GetParam() == finger) held ? game.touch(which.finger, place.x, place.y) : game.lift(which.finger);
        else hold(GetParam() == gamepad ? gamepad_controls[which.what] : controls[which.what], held);
        game.frame();
    }
    void shift(const pedal& way) { work(way, true), work(way, false); }

    template <class Reached>
    bool until(Reached reached) {
        for (int left = 60 * 60; left > 0 && !reached(); left--) game.frame();
        return reached();
    }

    // The button with that label, so many steps right of the one that is selected.
    void choose(std::string_view label, int steps = 0) {
        if (GetParam() == finger) return press(label);
        game.frames(100);
        for (int i = 0; i < steps; i++) game.tap(GetParam() == gamepad ? pad::right : key::right), game.frame();
        game.tap(GetParam() == gamepad ? pad::a : key::enter);
    }

    void drive_to_the_street() {
        choose_in_garage(garagem::city, {1156, 293});
        game.frames(120);
        ASSERT_TRUE(in_room("Cidade"));
        if (GetParam() == finger) {
            for (city* each : all<city>())
                if (each->_city == city::street) game.tap(each->x, each->y);
            for (int taps = 0; taps < 2; taps++) {  // the first brings it to the middle
                game.frames(60);
                auto flag = std::ranges::find(game.sprites(), sprite{"spr_city_flag"}, &drawn_sprite::picture);
                if (flag != game.sprites().end()) game.tap(flag->x, flag->y);
            }
        } else {
            for (int i = 0; i < 10 && world.city_selected != city::street; i++)
                game.tap(GetParam() == gamepad ? pad::right : key::right), game.frames(15);
            choose("Street"), choose("Normal Race", 1);
        }
        game.frames(120);
        ASSERT_TRUE(in_room("Rua"));
    }

    void roll_too_far_and_back() {
        shift(up);
        ASSERT_TRUE(until([&] { return game.shows("BACK UP IN REVERSE"); }));
        game.frames(200);
        shift(down), shift(down);
        ASSERT_TRUE(until([&] { return game.shows("PUT IT IN GEAR"); }));
        game.frames(12);  // nobody is quicker
        shift(up);
        game.frames(60);
        ASSERT_TRUE(judge::wheels_level());
    }

    void launch() {
        game.frames(60);
        ASSERT_TRUE(game.shows("HOLD THE CLUTCH") && !game.shows("PUT IT IN GEAR"));
        work(clutch, true);
        ASSERT_TRUE(game.shows("PUT IT IN GEAR"));
        shift(up);
        if (GetParam() == finger) press("START");
        else game.tap(GetParam() == gamepad ? pad::select : key::enter);
        game.frames(2);
        work(gas, true);
        ASSERT_TRUE(until([] { return race.showtime == racing; }));
    }

    // Who wants to lose waits until the rival is through.
    void race_on(bool to_win) {
        if (to_win) first<ia_car>()->car.max_rpm /= 2;
        else ASSERT_TRUE(until([] { return race.lose; }));
        work(clutch, false);
        ASSERT_TRUE(until([&] {
            if (driving.clutch == 0 && driving.kmh > 0.6 * driving._gearlimit) shift(up);
            return driving.phone;
        }));
        work(gas, false);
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

    for (int round = 0; round < 8; round++) {
        SCOPED_TRACE(round);
        const int distance = round / 2;
        const bool wins = round % 2;
        const double cash = world.cash;
        choose("SELECT");
        choose(std::to_string(distances[distance].metres) + "m", distance);
        game.frames(30);
        ASSERT_EQ(race.drag_option, distance + 1);
        if (round == 0) roll_too_far_and_back();
        ASSERT_NO_FATAL_FAILURE(launch());
        ASSERT_NO_FATAL_FAILURE(race_on(wins));
        EXPECT_EQ(world.cash > cash, wins);
        EXPECT_DOUBLE_EQ(world.cash, cash + first<judge>()->_phone_money);
        round < 7 ? choose("RETRY") : choose("GARAGE", 1);
        game.frames(120);
    }

    ASSERT_TRUE(in_room("Garage"));
    if (GetParam() == finger) game.tap(1218, 97), press("SAVE GAME");
    else game.tap(GetParam() == gamepad ? pad::select : button{'S'});
    game.frames(10);
    const double cash = world.cash, followers = world.moral;
    game.restart();
    come_home();
    EXPECT_TRUE(world.cash == cash && world.moral == followers && race.vitorias == 4 && race.derrotas == 4);
}
INSTANTIATE_TEST_SUITE_P(with, first_evening, testing::Values(finger, gamepad, keyboard), name_of_device);

}  // namespace
