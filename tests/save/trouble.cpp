// Full disks, locked and damaged files: the player is told, and nothing that was there is lost.
#include <fcntl.h>
#include <gtest/gtest.h>
#include <sys/mount.h>
#include <sys/stat.h>
#include <unistd.h>

#include <filesystem>

#include "engine/files.h"
#include "engine/testing.h"
#include "frontend/state.h"
#include "save/cars.h"
#include "save/game_data.h"
#include "save/notices.h"
#include "save/saved_files.h"
#include "save/state.h"
#include "world/state.h"

using namespace tavrelo;
namespace fs = std::filesystem;

namespace {

constexpr uid_t nobody = 65534;

void load() {
    save = {};
    world = {};
    settle_saved_files();
    LoadAllCars();
    LoadGame();
}

// Saves as the garage does, and tells what the player reads then.
std::string save_and_read(headless& game) {
    SaveGame();
    create<alert_save>(0, 0, "System");
    game.frame();
    game.frame();
    std::string words;
    for (auto& text : game.texts())
        if (text.text.starts_with("[!]")) words += text.text;
    for (auto* notice : all<save_notice>()) notice->remove();
    return words;
}

const std::string saved = "[!] PROGRESS SAVED SUCCESSFULLY", not_saved = "[!] PROGRESS COULD NOT BE SAVED";

}  // namespace

TEST(trouble, on_a_full_disk_the_old_game_stays) {
    if (getuid()) GTEST_SKIP() << "only root can make a small disk";
    headless game;
    std::string disk = save_folder() + "disk";
    make_folder(disk);
    ASSERT_EQ(mount("none", disk.c_str(), "tmpfs", 0, "size=256k"), 0);
    set_save_folder(disk);
    load();
    frontend.idioma = 1;
    AddNewCar(20);
    int failures = 0;
    for (int filled = 0; filled < 64; filled++) {  // with ever less room
        double before = world.cash++;
        std::string words = save_and_read(game);
        EXPECT_EQ(words, words == saved ? saved : not_saved);
        failures += words == not_saved;
        load();
        EXPECT_EQ(world.cash, words == saved ? before + 1 : before);
        EXPECT_EQ(save.vehicles.size(), 1u);
        write_file(disk + "/filler" + std::to_string(filled), std::string(4096, 'x'));
    }
    EXPECT_GT(failures, 1);
    EXPECT_LT(failures, 60);
    umount(disk.c_str());
}
