// Every run of the tests has a temporary folder of its own, and every test an empty save folder in it. The log is shown
// only when a test fails; an error in it that the test does not expect fails it (errors.h). No test is heard
// on the network, nor by one that runs beside it.
#include <gtest/gtest.h>
#include <sys/stat.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <filesystem>

#include "engine/files.h"
#include "engine/log.h"
#include "engine/room.h"
#include "online/loopback.h"
#include "startup.h"

using namespace tavrelo;

namespace {

// Before all other initialisation: some tests name their folder there. In memory, where there is such a place, so that
// hundreds of saves wait for no disk.
char root[] = "/dev/shm/tavrelo-tests-XXXXXX";
[[gnu::constructor(101)]] void make_root() {
    if (!mkdtemp(root) && !mkdtemp(std::strcpy(root, "/tmp/tavrelo-tests-XXXXXX"))) std::abort();
    chmod(root, 0755);  // some tests act as another user
    setenv("TMPDIR", root, 1);
    setenv("TEST_TMPDIR", (std::string{root} + "/").c_str(), 1);
    std::atexit([] {
        std::error_code no_matter;
        std::filesystem::remove_all(root, no_matter);
    });
}

class surroundings : public testing::EmptyTestEventListener {
    std::string saves_;
    int number_ = 0;

    void OnTestStart(const testing::TestInfo&) override {
        saves_ = root + ("/saves-" + std::to_string(number_++));
        make_folder(saves_);
        set_save_folder(saves_);
        start_values();  // whichever test came before
        view = {};
        log_lines().clear();
        log_aloud = false;
        stay_on_loopback();
    }
    void OnTestEnd(const testing::TestInfo& test) override {
        remove_folder(saves_);
        auto error = std::ranges::find(log_lines(), log_level::error, &log_line::level);
        if (error != log_lines().end())
            ADD_FAILURE() << test.test_suite_name() << '.' << test.name() << " logged an error: " << error->text;
        if (!test.result()->Failed()) return;
        for (auto& line : log_lines()) std::fprintf(stderr, "%9.3f %s\n", line.seconds, line.text.c_str());
    }
};

const bool appended = (testing::UnitTest::GetInstance()->listeners().Append(new surroundings), true);

}  // namespace
