// Whatever has happened to the files, a start loads the whole last save, or tells the player and loses nothing.
#include <fmt/format.h>
#include <gtest/gtest.h>
#include <sys/resource.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <map>
#include <utility>

#include "../errors.h"
#include "engine/files.h"
#include "engine/testing.h"
#include "frontend/games.h"
#include "frontend/state.h"
#include "parts/inventory.h"
#include "parts/orders.h"
#include "parts/state.h"
#include "save/backup.h"
#include "save/cars.h"
#include "save/game_data.h"
#include "save/saved_files.h"
#include "save/state.h"
#include "startup.h"
#include "world/state.h"

using namespace tavrelo;
namespace fs = std::filesystem;

namespace {

using files = std::map<std::string, std::string>;
// Without the package, a game is whole only when all four of these are there; the test that
// expects the damage notice removes them one at a time.
const std::string game_files[] = {"cars.vaulk", "gamedata.vaulk", "inventory.vaulk", "orders.ini"};

// Keeps the contents by name, so that two moments can be compared with == and either can be laid
// out again later.
files on_disk() {
    files all;
    for (auto& name : list_files(save_folder(), "")) all[name] = read_file(save_folder() + name).bytes;
    return all;
}

void lay_out(const files& all) {
    // The folder goes first, so that files and damaged-N folders of an earlier round cannot affect
    // the next one.
    remove_folder(save_folder());
    make_folder(save_folder());
    for (auto& [name, bytes] : all) write_file(save_folder() + name, bytes, false);
}

// Changes every file.
void play_on() {
    world.cash -= 100;
    AddNewCar(20);
    inventory_add_item("nitro_grande");
    DeliveryPlaceOrderFromEngine(5, false);
    EXPECT_TRUE(save_now());
}

// One text for cars, money, inventory and orders, so a single comparison shows whether they all
// come from the same save.
std::string progress() {
    std::string all = fmt::format("${}, {} cars, {} slots, next {}", world.cash, save.vehicles.size(),
                                  inventory_free_slots(), parts.next_order_id);
    for (auto& order : parts.orders) {
        all += fmt::format(", order {} at {}", order.order_id, order.arrival_time);
        for (auto& item : order.items) all += fmt::format(" {} {}", item.value, item.item_id);
    }
    return all;
}

std::string start() {
    // Settling must come before loading: the loaders then work from what it found, even if files
    // change or cannot be opened in between.
    settle_saved_files();
    start_up();
    return progress();
}

// In a process of its own.
void another_copy_plays_on() {
    // The child has its own copy of the globals, so the parent still holds the older game while
    // the files move on. Waiting makes sure that the other save is complete when this returns.
    if (pid_t child = fork()) {
        waitpid(child, nullptr, 0);
        return;
    }
    start();
    play_on();
    // Leaves without going back into the test runner, which would otherwise go on in two
    // processes.
    _exit(0);
}

// SetUp() plays on twice. older is the disk after the first round and latest after the second, and
// whole is the progress that belongs to latest. The tests lay out mixtures of the two, or spoil
// latest, and expect whole from the next start. At that point the game has two cars and two
// orders.
class loading : public testing::Test {
  protected:
    headless game;
    files older, latest;
    std::string whole;

    void SetUp() override {
        start();
        play_on();
        older = on_disk();
        play_on();
        latest = on_disk();
        whole = progress();
    }
    void TearDown() override { logged_error(); }

    void expect_whole(const std::string& what) {
        EXPECT_EQ(start(), whole) << what;
        // The first start may be right while the files are still a mixture. Saving and starting
        // again shows that nothing outdated comes back from them.
        EXPECT_TRUE(save_now()) << what;
        EXPECT_EQ(start(), whole) << what << ", after the next save";
    }

    bool tells(const char* words) {
        game.frames(2);
        return game.shows(words);
    }
};

}  // namespace

TEST_F(loading, any_one_file_may_be_missing_older_or_unreadable) {
    // The package last.tvrlsave takes its turn too, so the single files must make up for it just
    // as it makes up for them.
    for (auto& [name, bytes] : latest) {
        std::string path = save_folder() + name;
        lay_out(latest);
        remove_file(path);
        EXPECT_TRUE(has_saved_game());
        expect_whole(name + " is missing");

        lay_out(latest);
        // With an older single file the package must win; with an older package the newer single
        // files must.
        write_file(path, older[name]);
        expect_whole(name + " is older");

        lay_out(latest);
        remove_file(path);
        // A folder in the file's place makes reading fail even for root, whom file permissions
        // would not stop.
        make_folder(path);
        expect_whole(name + " cannot be read");
    }
}

TEST_F(loading, the_orders_may_be_cut_or_changed_anywhere) {
    const std::string orders = latest["orders.ini"];
    int wrong = 0;
    for (std::size_t at = 0; at < orders.size(); at += 3) {
        files cut = latest, flipped = latest, flipped_in_package = latest;
        cut["orders.ini"].resize(at);
        flipped["orders.ini"][at] ^= 1;
        // The package holds orders.ini byte for byte, so the start of that copy plus at is the
        // same byte as in the single file.
        std::string& package = flipped_in_package["last.tvrlsave"];
        package[package.find(orders) + at] ^= 1;
        for (auto& each : {cut, flipped, flipped_in_package}) {
            lay_out(each);
            wrong += start() != whole;
        }
    }
    EXPECT_EQ(wrong, 0);
}

TEST_F(loading, the_power_may_fail_before_the_single_files_reach_the_disk) {
    // Each bit of reached stands for one file in name order: with 5, binary 101, the first and
    // third are new and the others older. exchange() moves bit on for the package as well, since
    // it stands before the &&, but the package always stays new.
    for (unsigned reached = 0; reached < 1u << latest.size(); reached++) {
        files found = latest;
        unsigned bit = 1;
        for (auto& [name, bytes] : found)
            if (!(reached & std::exchange(bit, bit << 1)) && name != "last.tvrlsave") bytes = older[name];
        lay_out(found);
        EXPECT_EQ(start(), whole) << reached;
    }
}

TEST_F(loading, reads_may_fail_in_the_middle_of_the_start) {
    settle_saved_files();
    rlimit usual, none;
    getrlimit(RLIMIT_NOFILE, &usual);
    // A soft limit of 0 makes every further open fail. The hard limit is kept, so the usual one
    // can be set again afterwards.
    none = {0, usual.rlim_max};
    setrlimit(RLIMIT_NOFILE, &none);
    start_up();
    setrlimit(RLIMIT_NOFILE, &usual);
    EXPECT_EQ(progress(), whole);
}

TEST_F(loading, when_no_copy_is_whole_the_player_is_told_and_what_is_left_is_kept) {
    for (auto& name : game_files) {
        game.restart();
        files left = latest;
        left.erase(name);
        left.erase("controlsmobile.ini");  // no part of the game
        // One byte short is enough to rule the package out, and with a file missing beside it no
        // whole copy is left.
        left["last.tvrlsave"].pop_back();
        lay_out(left);
        start();
        frontend.idioma = tongue::en;
        EXPECT_TRUE(tells("SAVED GAME DAMAGED")) << name;
        // Neither the start nor the notice may touch what is left; only the save below puts it
        // into damaged-1.
        EXPECT_EQ(on_disk(), left);
        save_now();
        for (auto& [kept, bytes] : left)
            EXPECT_TRUE(read_file(save_folder() + "damaged-1/" + kept).bytes == bytes) << kept;
    }
}

TEST_F(loading, the_title_tells_of_the_damage_once_more) {
    lay_out({{"cars.vaulk", latest["cars.vaulk"]}, {"last.tvrlsave", "spoilt"}});
    game.restart("Menu");
    frontend.idioma = tongue::en;
    // Long enough for the notice of the start to be gone, so that the one after the key press must
    // be new.
    game.frames(600);
    EXPECT_FALSE(game.shows("SAVED GAME DAMAGED"));
    game.tap(key::enter);
    EXPECT_TRUE(tells("SAVED GAME DAMAGED"));
}

TEST_F(loading, a_file_that_is_closed_to_the_player_does_not_keep_him_from_saving) {
    if (getuid()) GTEST_SKIP() << "only root can act for two users";
    latest.erase("last.tvrlsave");
    lay_out(latest);
    chmod(save_folder().c_str(), 0777);
    for (auto& name : game_files) chmod((save_folder() + name).c_str(), name == "orders.ini" ? 0 : 0666);
    ASSERT_EQ(seteuid(65534), 0);
    start();
    EXPECT_TRUE(saved_game_is_damaged());
    EXPECT_TRUE(save_now());
    // Back to root before reading, because orders.ini has mode 0. The other user could not read it
    // either, so its bytes can only be in damaged-1 because the file was moved, not copied.
    ASSERT_EQ(seteuid(0), 0);
    EXPECT_EQ(read_file(save_folder() + "damaged-1/orders.ini").bytes, latest["orders.ini"]);
}

TEST_F(loading, a_start_is_not_disturbed_by_the_save_of_another_copy) {
    settle_saved_files();
    start_values();
    LoadAllCars();
    // The save lands between two loaders. If the later ones read the disk again, the old cars
    // would be joined with newer money and orders.
    another_copy_plays_on();
    LoadGame();
    LoadInventory();
    DeliveryLoad();
    EXPECT_EQ(progress(), whole);
}

TEST_F(loading, a_copy_that_was_left_open_keeps_off_later_progress_and_continues_with_it) {
    another_copy_plays_on();
    files later = on_disk();
    // This copy would write two cars over three. The save must be refused, and only after
    // continue_game() has loaded the later game may it save again.
    SaveGame();
    EXPECT_TRUE(tells("ANOTHER WINDOW"));
    EXPECT_EQ(on_disk(), later);
    continue_game();
    EXPECT_EQ(save.vehicles.size(), 3u);
    EXPECT_TRUE(save_now());
}

TEST_F(loading, a_refused_import_does_not_let_the_copy_that_is_behind_wipe_later_progress) {
    another_copy_plays_on();
    // orders.ini is no package, so the import fails. That attempt must not count as having caught
    // up with the files, or the save below would wipe the third car.
    EXPECT_FALSE(save_backup_import(save_folder() + "orders.ini"));
    continue_game();
    EXPECT_TRUE(save_now());
    start();
    EXPECT_EQ(save.vehicles.size(), 3u);
}

TEST_F(loading, a_parcel_that_arrives_after_a_failed_save_writes_nothing) {
    make_folder(save_folder() + "new.tvrlsave.new");  // in the way
    DeliveryPlaceOrderFromEngine(6, false);
    EXPECT_TRUE(tells("COULD NOT BE SAVED"));
    world.day += 5;
    // The two orders from SetUp() and the one above arrive in memory, while the files stay as the
    // last good save left them.
    EXPECT_EQ(DeliveryCheckArrivals(), 3);
    EXPECT_EQ(on_disk(), latest);
}

TEST_F(loading, no_car_is_dropped_and_each_comes_back_as_it_can_be_used) {
    constexpr std::size_t most_cars = 5000;
    save.car_data[0].gears_mod.assign(10, 1);
    save.vehicles.resize(most_cars, 20);
    save.car_data.resize(most_cars, save.car_data[0]);
    save.car_data[0].bicos = -1;
    save.car_data[0].plot_index = -1;
    save.car_data[0].plot_filename = "gone.png";
    world.year = 2'000'000'000;
    // Far out of range on purpose: 1e300 comes back as 1000, -1e300 as -1000 and level 99 as 3.
    parts.inventory[0] = {.item_id = "motor_5", .value = 1e300, .vida = -1e300, .inside = {{{{99, 1e300}}}}};
    ASSERT_TRUE(save_now());
    start();
    EXPECT_EQ(save.vehicles.size(), most_cars);
    EXPECT_EQ(save.car_data[0].bicos, -1);
    EXPECT_EQ(save.car_data[0].plot_index, 0);
    EXPECT_LE(world.year, 1'000'000);
    InventorySlot& slot = parts.inventory[0];
    EXPECT_EQ(fmt::format("{} {} {} {}", slot.value, *slot.vida, slot.inside->at(0).level, slot.inside->at(0).health),
              "1000 -1000 3 1000");
}
