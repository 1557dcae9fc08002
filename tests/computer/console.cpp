/*
 * Types lines into the console of the in-game computer and checks what they change and what is
 * echoed. enter() types a line, presses Enter and runs a frame, so that the line has been carried
 * out before the checks. An unknown or empty line answers "Invalid code", which also gives away a
 * line that was run once too often.
 */
#include "computer/console.h"

#include <gtest/gtest.h>

#include "computer/computer.h"
#include "computer/state.h"
#include "engine/testing.h"
#include "online/state.h"
#include "save/state.h"
#include "world/state.h"

using namespace tavrelo;

namespace {

struct command_console : testing::Test {
    headless game{"Computer"};

    command_console() {
        game.frames(80);
        first<computer>()->open(app::console);
    }
    void enter(std::string_view line) {
        game.type(line);
        game.tap(key::enter);
        game.frame();
    }
};

}  // namespace

TEST_F(command_console, answers_to_secret_words_in_any_case) {
    enter("Pato");
    EXPECT_EQ(desktop.prank_mode, 1);
    EXPECT_TRUE(game.shows("> PATO"));
    EXPECT_TRUE(game.shows("<> Prank mode on"));
    // The same word again switches the mode off.
    enter("PATO");
    EXPECT_EQ(desktop.prank_mode, 0);
    enter("");
    EXPECT_TRUE(game.shows("Invalid code"));
    enter("faxina");
    // This word wipes the screen, its own echo included.
    EXPECT_FALSE(game.shows("<>") || game.shows("FAXINA"));
}

TEST_F(command_console, keeps_the_first_18_letters) {
    // Each ç takes two bytes in UTF-8, so the limit has to count letters: 18 of them are 36 bytes.
    // Plain letters are echoed as capitals, but ç stays small.
    enter("çççççççççççççççççç and more");
    EXPECT_TRUE(game.place_of("> çççççççççççççççççç"));
}

TEST_F(command_console, gives_its_car_once_and_saves_it) {
    enter("presente");
    enter("presente");
    EXPECT_EQ(save.vehicles, std::vector{101});
    EXPECT_EQ(save.carro, 101);
    // The gift comes with an engine; 0 would be none and -1 one still to be assigned.
    EXPECT_GT(save.car_data[0].motor, 0);
    EXPECT_TRUE(file_exists(save_folder() + "cars.vaulk"));
}

TEST_F(command_console, keeps_what_is_typed_from_the_developer_keys) {
    enter("modo mecanico");
    ASSERT_EQ(world.dev, 1);
    // With dev at 1 these keys have functions of their own, which must rest while the console
    // takes them as text.
    for (char letter : {'3', 'Z', '0'}) game.tap(letter);
    game.tap(key::caps_lock);
    EXPECT_TRUE(in_room("Computer"));
    EXPECT_EQ(world.dev, 1);
    EXPECT_EQ(world.print_mode, 0);
}

TEST_F(command_console, pays_nobody_but_the_owner) {
    const struct {
        const char* owner;
        user_number player;
        double paid;
    } cases[] = {{"7", 7, 1e6}, {"7", 8, 0}, {"", 0, 0}};
    for (auto& each : cases) {
        owner_account = each.owner, online.user_id = each.player, world.cash = 0;
        enter("sou o dono");
        EXPECT_EQ(world.cash, each.paid) << each.owner << each.player;
    }
    // The words are known even when they pay nothing, so the answer is not that of an unknown
    // line.
    EXPECT_FALSE(game.shows("Invalid code"));
}

TEST_F(command_console, runs_the_line_when_the_player_puts_the_screens_keyboard_away) {
    game.hide_screen_keyboard();
    game.type("pato");
    game.frames(20);
    EXPECT_EQ(desktop.prank_mode, 0);  // it was never up
    show_keyboard(true);
    // The console has to see the keyboard up for a frame, as only its going away runs the line. A
    // second run would meet an empty line and print the answer checked below.
    game.frame();
    game.hide_screen_keyboard();
    game.frames(3);
    EXPECT_EQ(desktop.prank_mode, 1);
    EXPECT_FALSE(game.shows("Invalid code"));  // and only once
}
