#include <gtest/gtest.h>

#include "engine/log.h"
#include "engine/object.h"
#include "engine/testing.h"

namespace tavrelo {
namespace {

std::string happened;

// Notes every handler that runs, with its own letter.
struct witness : object {
    char letter = '?';
    void note(const char* what) { happened += fmt::format("{} {}, ", letter, what); }
    void begin_step() override { note("begin"); }
    void alarm(int) override { note("alarm"); }
    void step() override { note("step"); }
    void end_step() override { note("end"); }
    void draw_begin() override { note("draw_begin"); }
    void draw() override { note("draw"); }
    void draw_end() override { note("draw_end"); }
    void draw_screen() override { note("screen"); }
};

TEST(objects, each_handler_runs_for_all_before_the_next_one) {
    headless game;
    happened.clear();
    create<witness>().letter = 'b';
    auto& persistent = create<witness>();
    persistent.letter = 'a';
    persistent.persistent = true;
    persistent.alarms[0] = 1;
    game.frame();
    EXPECT_EQ(happened,
              "a begin, b begin, a alarm, a step, b step, a end, b end, "
              "a draw_begin, b draw_begin, a draw, b draw, a draw_end, b draw_end, a screen, b screen, ");
}

}  // namespace
}  // namespace tavrelo
