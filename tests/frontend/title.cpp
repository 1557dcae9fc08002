/*
 * Drives the title room by keys: waking it, bringing in an exported game, leaving the game, and
 * asking for a file where no picker can be had. Keys count only once the curtain is open, so the
 * tests that use the menu wait 50 frames, wake the title and wait 60 more. Results are read from
 * the texts shown, from world.cash and from the log.
 */
#include "frontend/title.h"

#include <gtest/gtest.h>

#include "../errors.h"
#include "engine/devices.h"
#include "engine/files.h"
#include "engine/testing.h"
#include "frame/state.h"
#include "frontend/state.h"
#include "save/backup.h"
#include "save/game_data.h"
#include "world/state.h"

using namespace tavrelo;

TEST(title, wakes_once_and_not_before_it_can_be_read) {
    headless game{"Menu"};
    game.frames(30);
    // Comes too early: the text stays, and the curtain must not start moving either.
    game.tap('K');
    EXPECT_TRUE(game.shows("press any key"));
    EXPECT_EQ(frame.transition_active, curtain_held_closed) << "the curtain is shut";
    game.frames(20);
    game.tap('K');
    game.frames(60);
    EXPECT_FALSE(game.shows("press any key"));
    EXPECT_TRUE(game.shows("Play"));
    EXPECT_EQ(frame.transition_active, curtain_open);
}

TEST(title, brings_back_an_exported_game_or_says_why_not) {
    // Both files lie in the save folder and are written anew in each round.
    std::string good = save_folder() + "export", bad = save_folder() + "picture.png";
    struct {
        std::string file;
        const char* notice;
        double cash;  // of the game that then goes on
    } cases[] = {{good, "IMPORTED", 4321}, {bad, "HOLDS NO SAVED GAME", 5}, {"", "", 5}};
    for (auto& each : cases) {
        headless game{"Menu"};
        LoadGame();
        // The export holds 4321 while the running game and its save go on with 5, so the cash
        // tells which of the two is in play.
        world.cash = 4321;
        save_now();
        save_backup_export(good);
        write_file(bad, "no game");
        world.cash = 5;
        save_now();
        game.frames(50);
        game.tap(key::space);
        game.frames(60);
        // The answer is laid ready before the menu asks for the file.
        game.choose_file(each.file);
        game.tap(key::up);
        game.tap(key::enter);
        game.frames(60);
        if (each.file == good) {
            // A good file is not taken over at once: the cash stays 5 until the question is
            // answered with yes.
            EXPECT_TRUE(game.shows("CURRENT PROGRESS WILL BE LOST"));
            EXPECT_EQ(world.cash, 5);
            for (button press : {key::left, key::enter}) game.tap(press), game.frames(3);
        }
        EXPECT_TRUE(game.shows(each.notice));
        EXPECT_EQ(logged_error("IMPORT"), each.file == bad);
        EXPECT_EQ(world.cash, each.cash);
        // Reads the save again, since an import that changed only the memory would pass the check
        // above.
        LoadGame();
        EXPECT_EQ(world.cash, each.cash) << "on the disk";
    }
}

TEST(title, ends_the_game_at_the_light_switch) {
    headless game{"Menu"};
    game.frames(50);
    game.tap(key::space);
    game.frames(60);
    game.tap(key::left);
    game.tap(key::enter);
    game.frames(60);
    EXPECT_FALSE(game.running());
}

TEST(title, tells_when_there_is_no_file_picker) {
    headless game{"Menu"};
    replace_file_picker({});
    // Copied into a string, because setenv may invalidate the text getenv points to.
    std::string path = std::getenv("PATH");
    // With the picker removed and an empty path, no program for choosing files can be found by its
    // name.
    setenv("PATH", "", 1);
    backup_import_prompt(*first<menu_object>());
    // Restored at once, as the environment belongs to the whole process and later tests share it.
    setenv("PATH", path.c_str(), 1);
    game.frames(2);
    EXPECT_TRUE(game.shows("INSTALL zenity"));
}
