/*
 * Steps the game through its opening rooms and checks how long they take, what lets the player go
 * on, and what a restart resets. The tests build a headless game in a room, send input or advance
 * frames, then read the room name or the global state. Time counts in units of a sixtieth of a
 * second, so a dt of 1 is one frame at 60 per second.
 */
#include "frontend/intro.h"

#include <gtest/gtest.h>

#include "engine/input.h"
#include "engine/system.h"
#include "engine/testing.h"
#include "frame/transition.h"
#include "frontend/state.h"
#include "save/state.h"
#include "world/state.h"

using namespace tavrelo;

namespace {

// Gives up after 2000 units, about 33 seconds, so a room that is not reached gives a wrong count
// instead of an endless loop.
int frames_until(headless& game, std::string_view room, double dt) {
    int count = 0;
    for (; !in_room(room) && count * dt < 2000; count++) game.frame(dt);
    return count;
}

}  // namespace

TEST(intro, every_device_gets_past_the_notice) {
    struct {
        const char* device;
        void (*press)(headless& game);
    } devices[] = {
        {"keyboard", [](headless& game) { game.tap(key::space); }},
        {"pointer", [](headless& game) { game.click(640, 550); }},
        {"touch", [](headless& game) { game.tap(640, 550); }},
        {"pad", [](headless& game) { game.connect_pad(0), game.frame(), game.tap(pad::a); }},
    };
    // The first press comes after 20 frames and must do nothing even 60 frames later; only the
    // second one may leave the notice.
    for (auto& each : devices) {
        headless game{"Aviso"};
        game.frames(20);
        each.press(game);
        game.frames(60);
        EXPECT_TRUE(in_room("Aviso")) << each.device << " too early";
        each.press(game);
        game.frames(40);
        EXPECT_TRUE(in_room("Start")) << each.device;
    }
}

TEST(intro, speaks_the_systems_language) {
    struct {
        const char* code;
        const char* title;
    } languages[] = {{"pt", "Atenção!"}, {"ja", "注意！"}, {"de", "Notice!"}};
    for (auto& each : languages) {
        headless game;
        // Set before the restart, so that the room starts with this language. German gets the
        // English title.
        set_system_language(each.code);
        game.restart("Aviso");
        game.frames(15);
        EXPECT_TRUE(game.shows(each.title)) << each.code;
    }
}

TEST(intro, the_intro_takes_the_same_time_at_every_frame_rate) {
    for (double dt : {60 / 30.0, 1.0, 60 / 144.0}) {
        headless game{"Start"};
        double seconds = frames_until(game, "Languages", dt) * dt / 60;
        EXPECT_NEAR(seconds, 14.55, 0.05) << dt;
    }
}

// Also where it was not seen to open.
TEST(curtain, closes_from_the_edges) {
    for (const char* room : {"Start", "Dinamometro"}) {
        headless game{room};
        game.frames(60);
        change_room("Menu");
        EXPECT_NEAR(frames_until(game, "Menu", 1), 20, 1) << room;
    }
}

TEST(intro, begins_anew_with_the_start_values) {
    headless game{"Start"};
    // Values that differ from the start values, so that the checks below can tell a reset from no
    // change.
    world.cash = 5, world.gasolina = 1, save.vehicles = {3}, definiu_idioma = 6;
    restart_room();
    game.frame();
    EXPECT_EQ(world.cash, 35500);
    EXPECT_TRUE(world.gasolina >= 5.5 && world.gasolina < 7.1);
    EXPECT_TRUE(save.vehicles.empty());
    EXPECT_EQ(definiu_idioma, 6);
    // Put back by hand, because a restart leaves it as it is.
    definiu_idioma = -1;
}
