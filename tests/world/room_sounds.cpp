/*
 * Checks which sounds play in which room, and that the music keeps to the volume option. go()
 * changes the room and lets frames pass, so that sounds have time to start or fade before the
 * tests ask for the names now playing.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "../race/street.h"
#include "ai/ia_opponent.h"
#include "frontend/state.h"
#include "world/state.h"

using namespace tavrelo;

namespace {

// The garage's music that can be heard now.
std::string music_of(const headless& game) {
    for (auto& name : game.playing())
        if (name.starts_with("msc_garage_")) return name;
    return "";
}

// A sound that plays several times at once still counts as heard.
bool hears(const headless& game, std::string_view sound) { return std::ranges::count(game.playing(), sound); }

void go(headless& game, std::string_view room, int frames) {
    go_to_room(room);
    game.frames(frames);
}

}  // namespace

TEST(room_sounds, follow_the_player_through_his_home) {
    headless game{"Garage"};
    game.frames(70);
    // Kept by name, because next door the same piece must go on and not just some piece.
    std::string music = music_of(game);
    EXPECT_NE(music, "");
    EXPECT_NEAR(gain_of(sound::named(music)), frontend.music, 0.01) << "it came within a second";

    go(game, "Computer", 70);
    EXPECT_EQ(music_of(game), music) << "it goes on next door";
    EXPECT_TRUE(hears(game, "snd_computer_run"));

    // Changed while the music plays, so the new volume has to reach a sound already running.
    frontend.music = 0.4;
    game.frames(70);
    EXPECT_NEAR(gain_of(sound::named(music)), 0.4, 0.01);

    go(game, "Menu", 20);
    EXPECT_EQ(music_of(game), "");
    EXPECT_FALSE(hears(game, "snd_computer_run"));

    go(game, "Garage", 70);
    go(game, "Start", 20);
    EXPECT_EQ(music_of(game), "");

    frontend.music = 0;
    go(game, "Garage", 20);
    EXPECT_EQ(music_of(game), "");
}

TEST(room_sounds, the_parked_cars_play_while_a_rival_is_chosen) {
    street game;
    game.arrive();
    EXPECT_TRUE(hears(game, "msc_diduzuz_1"));
}
