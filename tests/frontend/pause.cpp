/*
 * Opens, uses and closes the pause menu in races, in the garage and in online play, and checks
 * what leaving costs and when the menu must stay shut. The tests bring the global state of race,
 * world, online or screens into a situation, then send keys or take the window's focus away. They
 * read the outcome from the same globals, above all frontend.esc for the pause menu and
 * frontend.options for the options. Since these are globals, some tests put online back before
 * they go on.
 */
#include <gtest/gtest.h>

#include "../errors.h"
#include "../patience.h"
#include "../race/street.h"
#include "ai/state.h"
#include "ecu/state.h"
#include "engine/devices.h"
#include "engine/files.h"
#include "engine/testing.h"
#include "frontend/pause_menu.h"
#include "frontend/state.h"
#include "frontend/touch_editor.h"
#include "garage/state.h"
#include "online/state.h"
#include "overlays/state.h"
#include "race/state.h"
#include "save/state.h"
#include "world/championships.h"
#include "world/state.h"

using namespace tavrelo;

namespace {

// A game in the given room with a character already made, run for 60 frames before a test touches
// it.
struct paused : headless {
    explicit paused(std::string_view room) : headless{room} {
        frontend.criou_personagem = 1;
        frames(60);
    }
    using headless::press;
    // Taps the keys one after the other and waits until_read frames after each, so that a key
    // meets the menu the one before it has brought up. The using line above keeps the single-key
    // press of headless visible, which this overload would otherwise hide.
    void press(std::initializer_list<button> keys) {
        for (button key : keys) tap(key), frames(until_read);
    }
};

}  // namespace

TEST(pause, leaving_a_race_costs_what_losing_it_costs) {
    // What a choice does: nothing is lost, money and followers are lost and a defeat is counted,
    // or the menu refuses and stays open.
    enum { nothing, money, refused };
    struct {
        const char* when;
        void (*happens)();
        int restart, home;
    } cases[] = {
        {"before the start", [] {}, nothing, nothing},
        {"racing", [] { race.showtime = racing; }, money, money},
        {"after the line", [] { race.showtime = finished; }, nothing, nothing},
        {"in a championship", [] { race.showtime = racing, world.camp_correndo = 3; }, refused, nothing},
        {"on the run", [] { ai.fuga = 1; }, refused, nothing},
        {"in an online match", [] { race.showtime = racing, online.online_race = true; }, refused, money},
    };
    // Each situation is played twice in a new game, once for starting again and once for going
    // home. In an online match, for instance, starting again is refused, while going home costs
    // money.
    for (auto& each : cases)
        for (bool home : {false, true}) {
            SCOPED_TRACE(std::string{each.when} + (home ? ", going home" : ", starting again"));
            paused game{"Rua"};
            world.cash = 50000, world.moral = 9000;
            each.happens();
            // One step to the right is starting again; two more reach going home.
            game.press({key::escape, key::right});
            if (home) game.press({key::right, key::right});
            game.tap(key::enter), game.frames(10);
            int expected = home ? each.home : each.restart;
            // The comparison gives 1 or 0, so this also demands that a loss is counted once and
            // not twice.
            EXPECT_EQ(race.derrotas, expected == money);
            EXPECT_EQ(world.cash < 50000, expected == money);
            EXPECT_EQ(world.moral < 9000, expected == money);
            EXPECT_EQ(game.shows("OPTION NOT AVAILABLE"), expected == refused);
            // Ends the online match before the room changes, and keeps it out of the next round.
            online = {};
            game.frames(60);
            EXPECT_EQ(room_name(), home ? "Garage" : "Rua");
            // A refusal leaves the menu open, and the player stays in the race.
            EXPECT_EQ(frontend.esc, expected == refused);
        }
}

// The loss takes what is there and stops at zero: cash goes from 10 to 0, not below. With 100
// followers nothing is taken, while the test above loses some of 9000.
TEST(pause, whoever_has_little_keeps_his_followers_and_owes_nothing) {
    paused game{"Rua"};
    world.cash = 10, world.moral = 100;
    race.showtime = racing;
    game.press({key::escape, key::right, key::enter});
    EXPECT_EQ(world.cash, 0);
    EXPECT_EQ(world.moral, 100);
}

TEST(pause, goes_back_one_level_at_a_time_with_every_key) {
    struct {
        const char* room;
        button key;
        std::vector<int> open_after;  // each press: 0 nothing, 1 the pause menu, 2 the options
    } cases[] = {
        {"Garage", key::escape, {2, 0, 2, 0}}, {"Garage", pad::start, {2, 0, 2, 0}}, {"Garage", pad::b, {2, 0, 2, 0}},
        {"Rua", key::escape, {1, 0, 1, 0}},    {"Rua", pad::start, {1, 0, 1, 0}},
    };
    // A new game for each row, so the first press always meets closed menus. In the garage the key
    // goes straight to the options, in the race to the pause menu, and the next press closes it
    // again.
    for (auto& each : cases) {
        paused game{each.room};
        game.connect_pad(0);
        for (int expected : each.open_after) {
            game.tap(each.key);
            game.frames(60);
            EXPECT_EQ(frontend.esc + frontend.options, expected) << each.room << " " << each.key;
        }
    }
    // Options opened from the pause menu give way to it first: one escape closes them and leaves
    // the menu open.
    paused game{"Rua"};
    game.press({key::escape, key::right, key::right, key::enter});
    EXPECT_EQ(frontend.options, 1);
    game.press({key::escape});
    EXPECT_EQ(frontend.options, 0);
    EXPECT_EQ(frontend.esc, 1);
}

TEST(pause, ends_when_its_band_has_closed) {
    // Both rates end at 44 units: 43 frames of 1 make 43 and 21 frames of 2 make 42, and in both
    // cases one more frame reaches 44.
    for (auto [dt, frames] : {std::pair{1, 43}, {2, 21}}) {
        paused game{"Rua"};
        game.press({key::escape});
        game.press(key::escape), game.frame(dt), game.release(key::escape);
        // Counts from 1 because the frame with the key held down was already the first.
        for (int frame = 1; frame < frames; frame++) game.frame(dt);
        EXPECT_TRUE(frontend.esc);
        game.frame(dt);
        EXPECT_FALSE(frontend.esc);
    }
}

// Online the other driver would not wait.
TEST(pause, comes_by_itself_when_the_player_turns_to_another_window) {
    for (auto [room, online_now, opens] : {std::tuple{"Rua", false, true},
                                           {"Rua", true, false},
                                           {"Fliperama", false, true},
                                           {"Online", false, false},
                                           {"Garage", false, false}}) {
        paused game{room};
        online.online_race = online_now;
        EXPECT_FALSE(frontend.esc);
        move_focus(false);
        game.frames(60);
        EXPECT_EQ(frontend.esc, opens) << room << online_now;
        // Coming back to the window neither closes the menu nor opens it late.
        move_focus(true);
        game.frames(60);
        EXPECT_EQ(frontend.esc, opens) << room << online_now;
        EXPECT_FALSE(frontend.options);
        online = {};
    }
}

TEST(pause, comes_so_to_a_driver_whatever_he_has_on_the_screen) {
    // The cast makes the first pair hold an int, and the pairs after it take their type from it.
    for (auto [flag, value] : {std::pair{&ecu.menuvk, int(unit_page::dash)},
                               {&ecu.menuvk, unit_page::menu},
                               {&ecu.menuvk, unit_page::injection},
                               {&world.print_mode, 1}}) {
        street game;
        street::car().velkarotech = 1;
        game.line_up();
        game.wait_for_green();
        *flag = value;
        game.frames(30);
        // The screen must still be up after 30 frames of racing, otherwise losing the focus would
        // prove nothing; so this one stops the test.
        ASSERT_EQ(*flag, value);
        move_focus(false);
        game.frames(60);
        EXPECT_TRUE(frontend.esc && game.shows("GAME PAUSED")) << value;
        move_focus(true);
    }
}

// The counterpart of the test above: the car is lined up but the green light is not awaited, so
// the screen stays and no pause menu comes.
TEST(pause, takes_nothing_off_the_screen_where_nobody_races) {
    for (auto [flag, value] : {std::pair{&ecu.menuvk, int(unit_page::settings)}, {&world.print_mode, 1}}) {
        street game;
        street::car().velkarotech = 1;
        game.line_up();
        *flag = value;
        move_focus(false);
        game.frames(60);
        move_focus(true);
        game.frames(60);
        EXPECT_EQ(*flag, value);
        EXPECT_FALSE(frontend.esc);
    }
}

TEST(pause, does_not_open_over_what_needs_the_player) {
    int* screens[] = {&hub.menu_vehicles, &hub.calendar, &overlays.ntc, &overlays.temcerteza, &overlays.ajust};
    // One screen at a time is marked as open, in both rooms. open_pause_menu is called directly,
    // so the refusal must come from it and not from the handling of a key.
    for (int* screen : screens)
        for (const char* room : {"Garage", "Rua"}) {
            paused game{room};
            *screen = 1;
            EXPECT_FALSE(open_pause_menu());
            EXPECT_EQ(frontend.esc, 0);
        }
}

TEST(pause, a_race_is_lost_only_when_the_player_really_leaves) {
    paused game{"Rua"};
    race.showtime = racing;
    make_folder(save_folder() + "new.tvrlsave.new");                       // in the way of every save
    for (button answer : {key::left, key::right, key::left, key::left}) {  // yes, no, yes, yes
        // Looked at before each answer, so the first yes, the no and the yes after it must all
        // have counted nothing. Only the second yes in a row leaves the race although the save
        // failed, and it counts one defeat.
        EXPECT_EQ(race.derrotas, 0);
        overlays.temcerteza = 1;
        game.frames(20);
        game.press({answer, key::enter});
    }
    EXPECT_EQ(race.derrotas, 1);
    EXPECT_TRUE(logged_error("could not be written"));
}

// The start button closes the pause menu in the race, as tested above, but must not reach it while
// the editor lies on top.
TEST(pause, goes_on_under_the_editor_of_the_touch_buttons) {
    paused game{"Rua"};
    game.connect_pad(0);
    game.press({key::escape, key::right, key::right, key::enter});
    open_touch_editor();
    game.press({pad::start});
    game.frames(60);
    EXPECT_TRUE(frontend.esc);
}
