/*
 * Checks that achievements outlast a new game, and that saved games come back from the account
 * whole or not at all. The cloud fixture saves a first game, copies its three parts into the
 * account's slots and then saves a second game on the device. The tests call restore() with the
 * slots whole, missing or spoilt, and expect_on_disk() tells which of the two games is left.
 */
#include <gtest/gtest.h>

#include "../errors.h"
#include "engine/files.h"
#include "engine/game_services.h"
#include "engine/testing.h"
#include "frontend/state.h"
#include "player/player.h"
#include "save/cars.h"
#include "save/game_data.h"
#include "save/saved_files.h"
#include "save/state.h"
#include "save/touch_layout.h"
#include "world/cloud_restore.h"
#include "world/state.h"

using namespace tavrelo;

TEST(achievements, are_granted_once_outlive_a_new_game_and_are_not_for_free_mode) {
    headless game{"Garage"};
    frontend.sandbox = 1;
    world.cash = 1e6;
    game.frames(2);
    EXPECT_FALSE(is_unlocked("millionaire"));
    // The cash is still 1e6, so the two frames after this grant the achievement that is looked for
    // after the reset.
    frontend.sandbox = 0;
    game.frames(2);
    EXPECT_FALSE(is_unlocked("hundred_wins"));
    ResetGame();
    game.restart("Garage");
    EXPECT_TRUE(is_unlocked("millionaire"));
    EXPECT_FALSE(unlock_achievement("millionaire"));
}

namespace {

// The account has a game with one car and $6, the device one with two cars and $7.
struct cloud : testing::Test {
    headless game{"Garage"};

    cloud() {
        // The slots must be filled between the two games, because the second play() saves over the
        // files they are copied from.
        play(6, 600);
        store_saved_game("slot_cars", to_base64(read_saved_file("cars.vaulk").bytes));
        store_saved_game("slot_gamedata", to_base64(read_saved_file("gamedata.vaulk").bytes));
        store_saved_game("slot_controls", to_base64(stored_layout()));
        play(7, 700);
    }
    void play(double cash, double brake_x) {
        world.cash = cash;
        controls_mobile[touch_brake].x = brake_x;
        // Cars add up: the first play() leaves one and the second leaves two, which are the counts
        // given to expect_on_disk().
        AddNewCar(20);
        save_now();
    }
    void restore() {
        CloudLoad();
        game.frames(4);
    }
    void expect_on_disk(double cash, double brake_x, std::size_t cars) {
        // Restarting and loading first makes the values below come from the disk and not from
        // memory.
        game.restart("Garage");
        load_whole_game();
        controls_init();
        EXPECT_EQ(world.cash, cash);
        EXPECT_EQ(controls_mobile[touch_brake].x, brake_x);
        EXPECT_EQ(save.vehicles.size(), cars);
    }
};

struct spoilt_cloud : cloud, testing::WithParamInterface<std::tuple<const char*, const char*>> {};

}  // namespace

TEST_F(cloud, restores_all_three_slots) {
    game.frames(2);
    // Held across the restore, to see the old player go and a new one take its place.
    ref<player> parked = first<player>();
    ASSERT_TRUE(parked);
    restore();
    EXPECT_FALSE(parked);  // it may have been any car
    EXPECT_TRUE(first<player>());
    EXPECT_EQ(world.cash, 6);
    expect_on_disk(6, 600, 1);
}

TEST_F(cloud, needs_all_three_slots) {
    remove_file(save_folder() + "account/slot_controls.slot");
    restore();
    EXPECT_TRUE(game.shows("No saved game was found in the cloud."));
    expect_on_disk(7, 700, 2);
}

TEST_F(cloud, says_so_when_there_is_no_account) {
    remove_folder(save_folder() + "account");
    // A plain file of that name keeps the folder from being made again.
    write_file(save_folder() + "account", "in the way");
    restore();
    EXPECT_TRUE(game.shows("No saved game was found in the cloud."));
}

TEST_P(spoilt_cloud, changes_nothing) {
    auto [slot, text] = GetParam();
    store_saved_game(slot, text);
    restore();
    EXPECT_TRUE(logged_error());
    EXPECT_TRUE(game.shows("DAMAGED"));
    expect_on_disk(7, 700, 2);
}
// Three slots times two texts make six cases, each with one bad slot beside two good ones.
INSTANTIATE_TEST_SUITE_P(slots, spoilt_cloud,
                         testing::Combine(testing::Values("slot_cars", "slot_gamedata", "slot_controls"),
                                          testing::Values("no base 64!", "bm8gc2F2ZQ==")));
