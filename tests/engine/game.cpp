/*
 * Runs a game without a window, frame by frame, and checks its clock, its restart and the way it
 * asks for a file. The answer to such a question reaches the asking object in a later frame, so
 * the tests ask, let frames pass and then look at what the object noted.
 */
#include "engine/game.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <thread>

#include "engine/devices.h"
#include "engine/files.h"
#include "engine/system.h"
#include "engine/testing.h"

namespace tavrelo {
namespace {

TEST(game, tells_the_time_that_the_frames_took) {
    headless game;
    // Thirty frames of two sixtieths make one second, so 1000 ms and 30 frames per second.
    game.frames(30, 2);
    EXPECT_DOUBLE_EQ(now_ms(), 1000);
    EXPECT_DOUBLE_EQ(frame_time_us(), 2e6 / 60);
    EXPECT_DOUBLE_EQ(frames_per_second(), 30);
    // 3600 sixtieths are a minute, yet the frame counts as three sixtieths.
    game.frame(60 * 60);  // the machine slept
    EXPECT_DOUBLE_EQ(frame_time_us(), 3e6 / 60);
}

TEST(game, starts_again_with_the_files_that_it_saved) {
    headless game;
    write_file(save_folder() + "diary", "day 1");
    // Even a persistent object must not outlive a restart, nor may a key stay held. The saved file
    // does.
    create<object>().persistent = true;
    game.press(key::enter);
    game.restart();
    EXPECT_EQ(read_file(save_folder() + "diary").bytes, "day 1");
    EXPECT_EQ(count<object>(), 0);
    EXPECT_FALSE(held(key::enter));
}

struct picker : object {
    // Differs from the empty result of a question without a choice, so a missing answer can be
    // told from an empty one.
    std::string chosen = "not yet";
    void answered(const answer& reply) override { chosen = reply.result; }
};

TEST(game, hands_a_chosen_file_to_the_object_that_asked) {
    headless game;
    auto& asker = create<picker>();
    game.choose_file("/tunes/a.txt");
    ask_for_file(asker, "Tune", {"*.txt"});
    EXPECT_EQ(asker.chosen, "not yet");
    game.frame();
    EXPECT_EQ(asker.chosen, "/tunes/a.txt");
    // The chosen file serves one question. The second gets an empty answer.
    ask_for_file(asker, "Tune", {"*.txt"});
    game.frame();
    EXPECT_EQ(asker.chosen, "");
}

// A helper program that answers with what it was asked.
TEST(game, asks_the_desktop_for_a_file_without_a_shell) {
    const std::string folder = testing::TempDir() + "picker", title = "$(date) \"'; *", old_path = std::getenv("PATH");
    std::filesystem::create_directories(folder);
    // Prints its second and third arguments as they came. Had a shell read the title on the way,
    // $(date) and the quotes would have changed.
    std::ofstream{folder + "/zenity"} << "#!/bin/sh\necho \"$2$3\"\n";
    std::filesystem::permissions(folder + "/zenity", std::filesystem::perms::owner_all);
    headless game;
    auto& asker = create<picker>();
    // Without a replacement the question goes to the program on the PATH.
    replace_file_picker({});
    setenv("PATH", (folder + ":" + old_path).c_str(), 1);
    ask_for_file(asker, title, {"*.png", "*.jpg"});
    // The helper is a process of its own, so the answer may take several frames. The loop gives up
    // after 1000 tries.
    for (int i = 0; i < 1000 && asker.chosen == "not yet"; i++) {
        std::this_thread::sleep_for(std::chrono::milliseconds{1});
        game.frame();
    }
    setenv("PATH", old_path.c_str(), 1);
    EXPECT_EQ(asker.chosen, "--title=" + title + "--file-filter=*.png *.jpg");
}

}  // namespace
}  // namespace tavrelo
