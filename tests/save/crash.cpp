// Whatever happens to a save, the next start finds the old game or the new one, whole.
#include <gtest/gtest.h>
#include <signal.h>
#include <sys/ptrace.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <filesystem>
#include <functional>

#include "../errors.h"
#include "engine/files.h"
#include "engine/numbers.h"
#include "parts/orders.h"
#include "parts/state.h"
#include "save/cars.h"
#include "save/game_data.h"
#include "save/saved_files.h"
#include "save/state.h"
#include "world/state.h"

using namespace tavrelo;
namespace fs = std::filesystem;

namespace {

// A game in which every file tells which save it is from.
void play(int day) {
    world.cash = day;
    if (save.vehicles.empty()) AddNewCar(20);
    save.car_data[0].odd = day;
    parts.next_order_id = day;
}

// The day of the game that a new start finds, -1 when its files are of different days.
int day_after_restart() {
    save = {};
    world = {};
    settle_saved_files();
    LoadAllCars();
    LoadGame();
    DeliveryLoad();
    if (save.car_data.empty()) return -1;
    int day = int(world.cash);
    return save.car_data[0].odd == day && parts.next_order_id == day ? day : -1;
}

// Named so that it runs before all other tests, while the program is still small and quickly copied.
class crash_DeathTest : public testing::Test {
  protected:
    const fs::path root = fs::path{save_folder()}.parent_path();
    const fs::path begun = root / "begun", here = root / "here";

    void SetUp() override {
        set_save_folder(begun);
        for (int day : {1, 2}) {
            play(day);
            ASSERT_TRUE(save_now());
        }
    }

    void TearDown() override { logged_error(); }  // whatever could not be written

    // A process of its own that does the deed in a fresh copy of the begun game.
    pid_t start(const std::function<void()>& deed) {
        fs::remove_all(here);
        fs::copy(begun, here, fs::copy_options::recursive);
        pid_t child = fork();
        if (child) return child;
        set_save_folder(here);
        rlimit none{};
        setrlimit(RLIMIT_CORE, &none);
        deed();
        _exit(0);
    }

    void expect_whole(const fs::path& folder, std::initializer_list<int> days) {
        set_save_folder(folder);
        if (getuid() == 0) {  // first as somebody who may only read
            EXPECT_EQ(seteuid(65534), 0);
            int day = day_after_restart();
            EXPECT_TRUE(std::ranges::count(days, day)) << folder << " holds day " << day << " when read-only";
            EXPECT_EQ(seteuid(0), 0);
        }
        int day = day_after_restart();
        EXPECT_TRUE(std::ranges::count(days, day)) << folder << " holds day " << day;
    }

    // Stops the deed at every system call. As the files lie then, they would lie after a kill.
    void expect_whole_at_every_call(const std::function<void()>& deed, std::initializer_list<int> days) {
        pid_t child = start([&] {
            ptrace(PTRACE_TRACEME, 0, nullptr, nullptr);
            raise(SIGSTOP);
            deed();
        });
        std::vector<fs::path> moments;
        for (int status; waitpid(child, &status, 0) == child && WIFSTOPPED(status);) {
            moments.push_back(root / std::to_string(moments.size()));
            fs::copy(here, moments.back(), fs::copy_options::recursive);
            ptrace(PTRACE_SYSCALL, child, nullptr, nullptr);
        }
        EXPECT_GT(moments.size(), 100u);
        for (auto& moment : moments) expect_whole(moment, days);
    }
};

}  // namespace

TEST_F(crash_DeathTest, a_save_may_end_at_any_system_call) {
    expect_whole_at_every_call(
        [] {
            play(3);
            save_now();
        },
        {2, 3});
}

TEST_F(crash_DeathTest, a_save_may_end_in_the_middle_of_any_file) {
    for (int bytes = 0; bytes < 1200; bytes += 20) {
        pid_t child = start([&] {
            rlimit most{rlim_t(bytes), rlim_t(bytes)};  // writes up to here, then the process ends
            setrlimit(RLIMIT_FSIZE, &most);
            play(3);
            save_now();
        });
        waitpid(child, nullptr, 0);
        expect_whole(here, {2, 3});
    }
}

TEST_F(crash_DeathTest, a_save_may_be_killed_at_any_time) {
    for (int i = 0; i < 100; i++) {
        pid_t child = start([] {
            for (int day = 3;; day++) {
                play(day);
                save_now();
            }
        });
        usleep(useconds_t(random_int(0, 8000)));
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        set_save_folder(here);
        EXPECT_GE(day_after_restart(), 2);
    }
}

TEST_F(crash_DeathTest, mending_a_damaged_file_may_end_at_any_system_call) {
    write_file((begun / "cars.vaulk").string(), "damaged");
    expect_whole_at_every_call([] { settle_saved_files(); }, {2});
}

TEST_F(crash_DeathTest, two_running_games_lose_none_of_each_others_saves) {
    auto save_often = [] {
        for (int saved = 0; saved < 50; saved += write_saved_files()) {
            int day = day_after_restart();
            if (day < 0) _exit(1);
            play(day + 1);
        }
    };
    pid_t games[] = {start(save_often), 0};
    if (!(games[1] = fork())) {
        set_save_folder(here);
        save_often();
        _exit(0);
    }
    for (pid_t game : games) {
        int status = -1;
        waitpid(game, &status, 0);
        EXPECT_EQ(status, 0);
    }
    expect_whole(here, {102});
}
