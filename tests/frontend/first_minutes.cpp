/*
 * Plays the opening minutes of the game as a player would, from the title to the garage and back,
 * and then compares memory and saved files with what should have survived. player_with turns one
 * script into keys, clicks or touches, while wait_for and wake carry it from room to room. Tests
 * that need something to lose call have_a_career first. The game state is global, so tests both
 * plant values in it and read results from it directly.
 */
#include <gtest/gtest.h>

#include <functional>

#include "../patience.h"
#include "catalogue/state.h"
#include "computer/state.h"
#include "engine/files.h"
#include "engine/testing.h"
#include "frame/state.h"
#include "frontend/games.h"
#include "frontend/state.h"
#include "parts/engine_shop.h"
#include "parts/state.h"
#include "save/backup.h"
#include "save/cars.h"
#include "save/game_data.h"
#include "save/saved_files.h"
#include "save/state.h"
#include "team/state.h"
#include "workshop/state.h"
#include "world/state.h"

using namespace tavrelo;

namespace {

// A player who has one device, and finds his way by what he reads.
struct player_with {
    const char* device;
    headless& game;

    // The string_view makes this compare the letters; two const char* would compare addresses.
    bool has_keys() const { return device == std::string_view{"keyboard"} || device == std::string_view{"pad"}; }

    void go(std::string_view keys) {  // l r u d, o for "yes"
        for (char each : keys) press(each);
    }
    // By keys, or by taps on the words, whichever the device can.
    void go(std::string_view keys, std::string_view words, int taps = 1) {
        if (has_keys()) return go(keys);
        for (int i = 0; i < taps; i++) {
            // Looked up anew for each tap, since the one before may have changed the screen. A
            // failed ASSERT leaves only this function, and the calling test goes on.
            auto* text = game.find(words);
            ASSERT_TRUE(text) << words << " cannot be seen";
            tap(text->x + text->width / 2, text->y + text->height / 2);
        }
    }

    void tap(double x, double y) {
        // Every device but touch clicks here, so a keyboard player can use tap as well.
        if (device == std::string_view{"touch"}) game.tap(x, y), game.frame();
        else game.click(x, y), game.frame();
        game.frames(until_read);
    }

  private:
    void press(char what) {
        struct meaning {
            char letter;
            button keyboard, pad;
        };
        constexpr meaning meanings[] = {{'l', key::left, pad::left},
                                        {'r', key::right, pad::right},
                                        {'u', key::up, pad::up},
                                        {'d', key::down, pad::down},
                                        {'o', key::enter, pad::a}};
        // A letter that is not in the table presses nothing, but the reading time still passes.
        for (auto& each : meanings)
            if (each.letter == what) game.tap(device == std::string_view{"pad"} ? each.pad : each.keyboard);
        game.frames(until_read);
    }
};

// Runs on until the room is there and its curtain open.
void wait_for(headless& game, std::string_view room) {
    // The limit makes a room that is never reached a failure instead of an endless loop.
    for (int i = 0; i < 2000 && !in_room(room); i++) game.frame();
    ASSERT_TRUE(in_room(room)) << "still in " << room_name();
    game.frames(until_curtain_is_open + until_read);
}

void wake(player_with player) {
    wait_for(player.game, "Menu");
    player.go("o", "press any key");
    player.game.frames(60);
}

// A career with one car, saved on disk and in memory.
void have_a_career() {
    // The order matters: the values are set after the load, so that it cannot replace them, and
    // before the save, so that they reach the disk.
    LoadGame();
    AddNewCar(20);
    // Neither the 35500 of a new game nor the 99999999 of free mode, so the cash tells which game
    // is running.
    world.cash = 777;
    frontend.criou_personagem = 1;
    save_now();
}

}  // namespace

TEST(first_minutes, lead_into_the_garage_and_back_there_with_every_device) {
    for (const char* device : {"keyboard", "pad", "pointer", "touch"}) {
        SCOPED_TRACE(device);
        headless game{"Start"};
        player_with player{device, game};
        game.connect_pad(0);
        wait_for(game, "Languages");
        player.go("o", "English");
        wake(player);
        player.go("o", "Play");
        player.go("do", "NEW GAME", 2);
        wait_for(game, "Garage");
        player.go("dddo", "CONFIRM");
        EXPECT_TRUE(game.shows("Change Car"));
        world.cash = 1234;

        if (player.has_keys()) player.go("llo");
        else player.tap(127, 392);  // the door
        game.frames(40);
        player.go("lo", "YES");
        wake(player);
        // Cleared so that the 1234 expected below has to come from the saved game.
        world.cash = 0;
        game.restart("Start");
        game.connect_pad(0);
        wake(player);
        player.go("o", "Play");
        player.go("do", "CONTINUE", 2);
        wait_for(game, "Garage");
        EXPECT_EQ(world.cash, 1234);
        EXPECT_TRUE(game.shows("Change Car"));
    }
}

TEST(first_minutes, free_mode_never_touches_the_saved_game) {
    // From the title again, after free mode: keys that lead to the garage.
    const char* ways_to_continue[] = {
        "odo",       // at once
        "oddorouo",  // after saying no to a new game
        "ooXodo",    // after free mode once more
    };
    for (std::string_view way : ways_to_continue) {
        SCOPED_TRACE(way);
        headless game{"Menu"};
        have_a_career();
        // Both files are kept byte for byte, to be compared after all the detours.
        std::string saved = read_saved_file("gamedata.vaulk").bytes + read_saved_file("cars.vaulk").bytes;
        player_with player{"keyboard", game};
        auto play_freely = [&] {
            // The texts are checked in English, but an earlier round of this lambda leaves idioma
            // at 3.
            frontend.idioma = tongue::en;
            wait_for(game, "Garage");
            EXPECT_EQ(world.cash, 99999999);
            EXPECT_TRUE(game.shows("THIS GAME MODE DOES NOT SAVE PROGRESS"));
            EXPECT_TRUE(save.vehicles.empty());
            // Leaves traces in workshop, desktop, world and team that the career must not inherit;
            // the checks at the end look for each of them.
            workshop.comprou_dina = 1, workshop.dyna_hp_arr[2] = 900;
            desktop.horatravada = desktop.invisible = world.dev = 1;
            team.qrbn_func_candidates.resize(3);
            // Asks for a save outright, which must not change either file in this mode.
            SaveGame();
            game.frame();
            player.go("llo");
            game.frames(40);
            player.go("lo");
            wake(player);
            EXPECT_EQ(world.cash, 35500);
            // Options chosen at the title, after free mode has ended. Loading the career must not
            // put the old ones back.
            frontend.idioma = 3, frontend.music = 0.2;
        };
        wake(player);
        player.go("oo");
        play_freely();
        // One letter at a time, so that X can stand for a whole round of free mode. In "ooXodo",
        // oo starts it, X plays it and returns to the menu, and odo continues the career.
        for (char step : way) {
            if (step == 'X') play_freely();
            else player.go({&step, 1});
            game.frames(30);
        }
        wait_for(game, "Garage");
        EXPECT_EQ(read_saved_file("gamedata.vaulk").bytes + read_saved_file("cars.vaulk").bytes, saved);
        EXPECT_EQ(world.cash, 777);
        EXPECT_EQ(save.vehicles, std::vector{20});
        EXPECT_FALSE(frontend.sandbox);
        EXPECT_FALSE(workshop.comprou_dina || workshop.dyna_hp_arr[2]);
        EXPECT_FALSE(desktop.horatravada || desktop.invisible || world.dev);
        EXPECT_TRUE(team.qrbn_func_candidates.empty());
        EXPECT_EQ(std::pair(frontend.idioma, frontend.music), std::pair(3, 0.2)) << "as just chosen";
    }
}

TEST(first_minutes, a_new_game_starts_from_nothing_but_keeps_the_options) {
    headless game{"Menu"};
    have_a_career();
    // Set after the career was saved, so these values are in memory only when the new game begins.
    frontend.idioma = 3, frontend.music = 0.2;
    desktop.horatravada = 1;
    world.day = 20;
    player_with player{"keyboard", game};
    wake(player);
    player.go("odd");
    // The first press brings up the question. The second follows 20 frames later, too soon to
    // count as an answer; after 60 more frames "lo" does.
    for (int press = 0; press < 2; press++) game.tap(key::enter), game.frames(20);
    EXPECT_TRUE(in_room("Menu")) << "the question must not be answered by the press that asked it";
    game.frames(60);
    player.go("lo");
    wait_for(game, "Garage");
    EXPECT_EQ(world.cash, 35500);
    EXPECT_EQ(world.day, 1);
    EXPECT_EQ(std::pair(frontend.idioma, frontend.music), std::pair(3, 0.2));
    EXPECT_FALSE(desktop.horatravada);
    EXPECT_TRUE(save.vehicles.empty());
    // Empty memory is not enough: after a restart the cars are loaded again, and car 20 must not
    // return.
    game.restart();
    LoadAllCars();
    EXPECT_TRUE(save.vehicles.empty()) << "old cars come back";
}

TEST(first_minutes, the_first_game_keeps_the_options_and_who_types_nothing_has_a_name) {
    headless game{"Menu"};
    LoadGame();
    frontend.music = 0.9, frontend.mph = 1;
    player_with player{"keyboard", game};
    wake(player);
    // With no career to continue, the new game is one step down; in the test above it takes two.
    player.go("odo");
    wait_for(game, "Garage");
    EXPECT_EQ(frontend.music, 0.9);
    EXPECT_EQ(frontend.mph, 1);

    player.go("o");
    // Pressed while the name is being typed, where it must not switch print_mode.
    game.tap(key::caps_lock);
    EXPECT_FALSE(world.print_mode);
    // The first o ends the typing, three steps down lead to CONFIRM, and the last o presses it.
    player.go("odddo");
    game.frames(30);
    EXPECT_TRUE(frontend.criou_personagem);
    EXPECT_EQ(frontend.user, "user");
}

TEST(first_minutes, a_touch_on_the_name_traps_nobody_who_cannot_type) {
    headless game{"Garage"};
    LoadGame();
    player_with player{"touch", game};
    game.frames(90);
    // Touch has no keys, so the script is empty and only the words count. Touching the name starts
    // the typing, and CONFIRM must still work without a keyboard to end it.
    player.go("", "user");
    player.go("", "CONFIRM"), game.frames(30);
    EXPECT_TRUE(frontend.criou_personagem);
    EXPECT_EQ(frontend.user, "user");
}

TEST(first_minutes, nobody_begins_without_a_name) {
    headless game{"Garage"};
    LoadGame();
    player_with player{"keyboard", game};
    game.frames(90);
    player.go("o");
    // Four times, once for each letter of "user".
    for (int letter = 0; letter < 4; letter++) game.tap(key::backspace);
    player.go("odddo");
    // Keys have just failed to confirm the empty name; a click must fail too.
    player.tap(game.place_of("CONFIRM")->x, game.place_of("CONFIRM")->y);
    EXPECT_FALSE(frontend.criou_personagem);
    // Three steps up lead from CONFIRM back to the name.
    player.go("uuuo");
    game.type("Ana");
    player.go("odddo"), game.frames(30);
    EXPECT_TRUE(frontend.criou_personagem);
    EXPECT_EQ(frontend.user, "Ana");
}

TEST(first_minutes, only_a_new_game_finds_new_ads_and_none_another_engine_shop) {
    headless game{"Menu"};
    have_a_career();
    // Made before the export, so that the package holds the same stock as memory and an import has
    // nothing different to bring.
    RamtorqGenerateEngineStock();
    const std::string package = save_folder() + "package";
    ASSERT_TRUE(save_backup_export(package));
    struct {
        const char* what;
        std::function<void()> begin;
        bool new_ads;
    } games[] = {{"free mode", [] { begin_free_mode(false); }, false},
                 {"continued", continue_game, false},
                 {"imported", [&] { import_game(package); }, false},
                 {"new", begin_new_game, true}};
    for (auto& each : games) {
        SCOPED_TRACE(each.what);
        // Planted anew for each case, and after the save and the package were written, so a 70
        // that is still there afterwards was left alone and not loaded.
        catalogue._zev_ad[0].odd = -1, world._zev_ad_timer = 70;  // no ad has it
        // A copy, as a reference would compare the stock with itself.
        const std::vector<int> stock = parts.ramtorq_engine_stock_inline;
        each.begin();
        EXPECT_EQ(catalogue._zev_ad[0].odd != -1, each.new_ads);
        EXPECT_EQ(world._zev_ad_timer, each.new_ads ? 0 : 70);
        EXPECT_EQ(parts.ramtorq_engine_stock_inline, stock);
    }
}
