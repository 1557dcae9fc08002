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

std::string all_files() {
    std::string all;
    for (auto& name : list_files(save_folder(), "")) all += name + read_file(save_folder() + name).bytes;
    return all;
}

void play(int cash) {
    world.cash = cash;
    AddNewCar(20);
    inventory_add_item("nitro_grande");
    save_now();
}

}  // namespace

TEST(backup, a_game_travels_whole) {
    headless game;
    EXPECT_TRUE(save_backup_export(save_folder() + "empty"));
    EXPECT_EQ(read_file(save_folder() + "empty").bytes.size(), 73u);

    play(7);
    backup_export();
    std::string package = downloads_folder() + "tvrl_backup.tvrlsave";
    EXPECT_TRUE(file_exists(package));
    play(8);
    inventory_remove_item(0);
    EXPECT_TRUE(save_backup_import(package));
    EXPECT_EQ(world.cash, 7);
    EXPECT_EQ(save.vehicles.size(), 1u);
    EXPECT_EQ(inventory_has_item("nitro_grande"), 0);

    EXPECT_TRUE(save_backup_import(save_folder() + "empty"));
    EXPECT_EQ(world.cash, 7);
}

TEST(backup, a_package_that_is_none_changes_nothing) {
    headless game;
    play(7);
    std::string good = pack_files({{"cars.vaulk", read_file(save_folder() + "cars.vaulk").bytes}});
    std::string before = all_files();
    const std::string packages[] = {
        "",
        "PNG",
        std::string(4, '\0'),
        std::string(200, '\xff'),
        good.substr(0, good.size() - 1),
        good + "x",
        pack_files({{"cars.vaulk", "VAULK"}}),
        pack_files({{"cars.vaulk", read_file(save_folder() + "gamedata.vaulk").bytes}}),
        std::string("\1\0\0\0cars.vaulk\0\xff\xff\xff\xff", 19),
    };
    for (auto& package : packages) {
        write_file(save_folder() + "Downloads", package);
        EXPECT_FALSE(save_backup_import(save_folder() + "Downloads")) << package;
        EXPECT_TRUE(logged_error());
        remove_file(save_folder() + "Downloads");
        EXPECT_EQ(all_files(), before);
    }
    // Other names are passed over.
    write_file(save_folder() + "Downloads", pack_files({{"../outside", "x"}, {"controlsmobile.ini", "[x]"}}));
    EXPECT_TRUE(save_backup_import(save_folder() + "Downloads"));
    remove_file(save_folder() + "Downloads");
    EXPECT_EQ(all_files(), before);
    EXPECT_FALSE(file_exists(save_folder() + "../outside"));
}
