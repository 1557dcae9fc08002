/*
 * Opens the menus and the option screens and checks that their texts can be read in every
 * language, that each language has a flag, and that the options change their setting by the same
 * steps at different frame rates. open_title brings a new game to the awake title, and turn then
 * walks along the options. The rest is read from the globals of frontend or from what the game
 * shows.
 */
#include <fmt/format.h>
#include <gtest/gtest.h>

#include <cstdlib>
#include <functional>

#include "../patience.h"
#include "../readable.h"
#include "engine/testing.h"
#include "frame/state.h"
#include "frontend/languages.h"
#include "frontend/options.h"
#include "frontend/state.h"
#include "frontend/touch_editor.h"
#include "overlays/state.h"
#include "save/bindings.h"
#include "save/game_data.h"
#include "save/touch_layout.h"
#include "world/state.h"

using namespace tavrelo;

namespace {

// On the title, awake.
void open_title(headless& game) {
    // A key before the curtain opens is ignored; after 30 frames it is still shut, after 50 the
    // key wakes the title.
    game.frames(50);
    game.tap(key::space);
    game.frames(60);
}

// Positive steps go right, negative ones left, zero presses nothing; so -3 is three taps to the
// left.
void turn(headless& game, int steps) {
    for (int i = 0; i < std::abs(steps); i++) game.tap(steps > 0 ? key::right : key::left);
}

}  // namespace

TEST(screens, keep_their_texts_apart_and_on_the_screen_in_every_language) {
    // How each screen is brought up from its room. Some are reached by keys, others by setting
    // their flag directly, which spares the way through the menus.
    struct {
        const char* name;
        const char* room;
        void (*open)(headless& game);
    } screens[] = {
        {"languages", "Languages", [](headless&) {}},
        {"asleep", "Menu", [](headless&) {}},
        {"play menu", "Menu", [](headless& game) { save_now(), open_title(game), game.tap(key::enter); }},
        {"new game", "Menu", [](headless& game) { open_title(game), overlays.reset_menu = 1; }},
        {"credits", "Menu", [](headless& game) { open_title(game), open_options(), overlays.credits_menu = 1; }},
        {"keys", "Menu", [](headless& game) { open_title(game), open_options(), overlays.edit_controls = true; }},
        {"touch", "Menu", [](headless& game) { open_title(game), open_options(), open_touch_editor(); }},
        {"options", "Menu", [](headless& game) { open_title(game), open_options(), turn(game, 5); }},
        {"more options", "Menu", [](headless& game) { open_title(game), open_options(), turn(game, -3); }},
        {"character", "Garage", [](headless&) { frontend.criou_personagem = 0; }},
        {"pause", "Rua", [](headless& game) { game.frames(60), game.tap(key::escape); }},
    };
    for (auto& screen : screens)
        for (int language = 0; language < tongue::count; language++) {
            headless game{screen.room};
            // Set before the screen is opened, so that what opens does so in this language.
            frontend.idioma = language;
            screen.open(game);
            game.frames(60);
            // The label names the screen and the number of the language, since the same check runs
            // for every pair of them.
            expect_readable(game, fmt::format("{} in {}", screen.name, language));
        }
}

TEST(screens, offer_a_flag_for_every_language) {
    headless game{"Languages"};
    EXPECT_EQ(count<struct language>(), tongue::count);
    // The names must be on the screen before place_of can find one.
    game.frame();
    game.move(game.place_of("Italiano")->x, game.place_of("Italiano")->y);
    // The room is entered again with the pointer already on the flag, so the click must find it
    // without any movement.
    go_to_room("Languages"), game.frames(until_curtain_is_open + until_heard);  // with the pointer at rest
    game.tap(key::left_click), game.frames(2 * until_curtain_is_open);
    EXPECT_EQ(frontend.idioma, tongue::it);
}

TEST(screens, change_settings_at_once) {
    // The keys are pressed on the entry that many steps from the left. Eight downs bring the music
    // to 0 and not below it, and three downs leave the language at 0 instead of passing to a
    // negative number.
    struct {
        int entry;  // from the left
        std::vector<button> keys;
        std::function<double()> value;
        double expected;
    } changes[] = {
        {1, {key::up, key::up}, [] { return frontend.audio; }, 0.6},
        {2, std::vector<button>(8, key::down), [] { return frontend.music; }, 0},
        {3, {key::up}, [] { return frontend.idioma + 0.0; }, 2},
        {3, {key::down, key::down, key::down}, [] { return frontend.idioma + 0.0; }, 0},
        {3, std::vector<button>(7, key::enter), [] { return frontend.idioma + 0.0; }, 0},
        {4, {key::enter}, [] { return frontend.mph + 0.0; }, 1},
        {5, {key::enter}, [] { return frontend.shake + 0.0; }, 1},
        {9, {key::up}, [] { return frontend.game_fps + 0.0; }, 30},
    };
    // A dt of 2 is 30 frames a second and 0.41 about 146; a setting must not depend on which it
    // is.
    for (double dt : {2.0, 1.0, 0.41})
        for (auto& change : changes) {
            headless game{"Menu"};
            LoadGame();
            open_title(game);
            open_options();
            turn(game, change.entry);
            // Each key is down for one frame and up for one, so a repeated key counts as separate
            // presses even at the shortest frame.
            for (button key : change.keys) game.press(key), game.frame(dt), game.release(key), game.frame(dt);
            // The tolerance only allows for rounding, as the volumes are fractions.
            EXPECT_NEAR(change.value(), change.expected, 1e-9) << "entry " << change.entry << " at " << dt;
        }
}
