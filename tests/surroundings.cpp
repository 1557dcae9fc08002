// Every test has a save folder of its own, empty at first; nothing touches the player's. The log is shown only when a
// test fails.
#include <gtest/gtest.h>
#include <unistd.h>

#include <cstdio>
#include <filesystem>

#include "engine/files.h"
#include "engine/log.h"

namespace {

class surroundings : public testing::EmptyTestEventListener {
    // In memory, where there is such a place: hundreds of saves then wait for no disk.
    const std::string root_ = (std::filesystem::exists("/dev/shm") ? "/dev/shm" : "/tmp") +
                              ("/tavrelo-tests-" + std::to_string(getpid()) + "/");
    int number_ = 0;

    void OnTestStart(const testing::TestInfo&) override {
        std::string folder = root_ + std::to_string(number_++);
        tavrelo::make_folder(folder);
        tavrelo::set_save_folder(folder);
        tavrelo::log_lines().clear();
        tavrelo::log_aloud = false;
    }
    void OnTestEnd(const testing::TestInfo& test) override {
        tavrelo::remove_folder(root_);
        if (!test.result()->Failed()) return;
        for (auto& line : tavrelo::log_lines()) std::fprintf(stderr, "%9.3f %s\n", line.seconds, line.text.c_str());
    }
    void OnTestProgramEnd(const testing::UnitTest&) override { tavrelo::remove_folder(root_); }
};

const bool appended = (testing::UnitTest::GetInstance()->listeners().Append(new surroundings), true);

}  // namespace
