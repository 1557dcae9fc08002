/*
 * Takes saved games through export and import and compares the state in memory and the files in
 * the save folder. play() makes a career that can be told by its cash, an export packs it, and an
 * import must bring it back whole or leave everything as it was. The tests of bad packages rely on
 * an exact picture of the folder before and after.
 */
#include "save/backup.h"

#include <gtest/gtest.h>

#include "../errors.h"
#include "engine/files.h"
#include "engine/testing.h"
#include "frontend/state.h"
#include "parts/inventory.h"
#include "save/cars.h"
#include "save/game_data.h"
#include "save/saved_files.h"
#include "save/state.h"
#include "world/state.h"

using namespace tavrelo;

namespace {

// Joins names and contents into one string, so that an added, missing or altered file makes the
// comparison fail.
std::string all_files() {
    std::string all;
    for (auto& name : list_files(save_folder(), "")) all += name + read_file(save_folder() + name).bytes;
    return all;
}

// Every call adds another car and another item to what is already there, so a second call differs
// from the first in more than cash.
void play(int cash) {
    world.cash = cash;
    AddNewCar(20);
    inventory_add_item("nitro_grande");
    save_now();
}

}  // namespace

TEST(backup, a_game_travels_whole) {
    headless game;
    play(6);
    // The import below must bring back 7, not the saved 6, so an export has to save the running
    // game first.
    world.cash = 7;  // not saved yet
    backup_export();
    std::string package = downloads_folder() + "tvrl_backup.tvrlsave";
    EXPECT_TRUE(file_exists(package));
    play(8);
    inventory_remove_item(0);
    EXPECT_TRUE(save_backup_import(package));
    EXPECT_EQ(world.cash, 7);
    EXPECT_EQ(save.vehicles.size(), 1u);
    EXPECT_EQ(inventory_has_item("nitro_grande"), 0);
}

TEST(backup, holds_its_files_in_the_order_that_every_copy_of_the_game_knows) {
    headless game;
    play(6);
    const std::string package = save_folder() + "package";
    ASSERT_TRUE(save_backup_export(package));
    const auto files = unpack_files(read_file(package).bytes).value();
    // Every name is followed by a space, hence the one at the end of the expected text.
    std::string names;
    for (auto& file : files) names += file.name + " ";
    EXPECT_EQ(names, "cars.vaulk gamedata.vaulk inventory.vaulk orders.ini ");
}

TEST(backup, an_export_leaves_the_earlier_ones_alone) {
    headless game;
    for (int career : {1, 2, 3}) play(career), backup_export();
    // The first export has the plain name and later ones count from -2, so each career must come
    // out of its own file.
    for (auto [ending, career] : {std::pair{"", 1}, {"-2", 2}, {"-3", 3}}) {
        EXPECT_TRUE(save_backup_import(downloads_folder() + "tvrl_backup" + ending + ".tvrlsave"));
        EXPECT_EQ(world.cash, career);
    }
}

TEST(backup, a_good_one_is_not_replaced_by_one_that_could_not_be_imported) {
    headless game;
    std::string package = save_folder() + "backup";
    write_file(package, "good");
    // With nothing to pack the export must fail before it touches the file that is already there.
    frontend.sandbox = 1;  // and nothing was ever saved
    EXPECT_FALSE(save_backup_export(package));
    EXPECT_TRUE(logged_error());
    EXPECT_EQ(read_file(package).bytes, "good");
}

TEST(backup, a_package_that_is_none_changes_nothing) {
    headless game;
    play(7);
    // A valid package, used below with its last byte missing and with one byte too many; both must
    // be refused.
    std::string good = pack_files({{"cars.vaulk", read_file(save_folder() + "cars.vaulk").bytes}});
    std::string before = all_files();
    // Among these are a known name with another file's contents, an orders.ini of over 17 MiB, and
    // a size field far beyond the data. Texts with zero bytes are given a length, as they would
    // otherwise end at the first zero.
    const std::string packages[] = {
        "",
        "PNG",
        std::string(4, '\0'),
        std::string(200, '\xff'),
        good.substr(0, good.size() - 1),
        good + "x",
        pack_files({{"cars.vaulk", "VAULK"}}),
        pack_files({{"cars.vaulk", ""}, {"gamedata.vaulk", ""}, {"holiday.png", "x"}}),
        pack_files({{"orders.ini", "[meta]\n" + std::string(17 << 20, ' ')}}),
        pack_files({{"cars.vaulk", read_file(save_folder() + "gamedata.vaulk").bytes}}),
        std::string("\1\0\0\0cars.vaulk\0\xff\xff\xff\xff", 19),
    };
    for (auto& package : packages) {
        write_file(save_folder() + "Downloads", package);
        EXPECT_FALSE(save_backup_import(save_folder() + "Downloads")) << package.substr(0, 200);
        EXPECT_TRUE(logged_error());
        // Must go before the comparison, since the package lies in the very folder that
        // all_files() reads.
        remove_file(save_folder() + "Downloads");
        EXPECT_TRUE(all_files() == before);
    }
    // Other names are passed over, and what it lacks stays.
    write_file(save_folder() + "Downloads",
               pack_files({{"../outside", "x"}, {"controlsmobile.ini", "[x]"}, {"orders.ini", "[meta]"}}));
    // A package may be partial: this one has no gamedata.vaulk, so the cash stays at 7.
    EXPECT_TRUE(save_backup_import(save_folder() + "Downloads"));
    EXPECT_EQ(world.cash, 7);
    EXPECT_NE(read_file(save_folder() + "controlsmobile.ini").bytes, "[x]");
    EXPECT_FALSE(file_exists(save_folder() + "../outside"));
}
