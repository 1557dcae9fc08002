// Every test has a save folder of its own, empty at first; nothing touches the player's.
#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>

#include "engine/files.h"

namespace {

class own_save_folder : public testing::EmptyTestEventListener {
    const std::string root_ =
        (std::filesystem::temp_directory_path() / ("tavrelo-tests-" + std::to_string(getpid()) + "/")).string();
    int number_ = 0;

    void OnTestStart(const testing::TestInfo&) override {
        std::string folder = root_ + std::to_string(number_++);
        tavrelo::make_folder(folder);
        tavrelo::set_save_folder(folder);
    }
    void OnTestEnd(const testing::TestInfo&) override { tavrelo::remove_folder(tavrelo::save_folder()); }
    void OnTestProgramEnd(const testing::UnitTest&) override { tavrelo::remove_folder(root_); }
};

const bool appended = (testing::UnitTest::GetInstance()->listeners().Append(new own_save_folder), true);

}  // namespace
