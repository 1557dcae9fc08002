/*
 * Counts frames in a headless game to check when alarms ring, how far one slow frame may move
 * time, and when the curtain opens and closes. Each test creates a dt_object before the things it
 * times, runs frames, and then reads either the notes of alarm_clock or the shared state in frame.
 */
#include <gtest/gtest.h>

#include "engine/testing.h"
#include "frame/dt.h"
#include "frame/transition.h"

using namespace tavrelo;

namespace {

// Notes in which frame its alarms ring.
struct alarm_clock : object {
    int now = 0;
    std::vector<std::pair<int, int>> rang;  // frame, alarm
    bool again = false;

    void begin_step() override { now++; }
    void alarm(int index) override {
        rang.emplace_back(now, index);
        // Set from inside the alarm, so the next wait begins at the ring itself.
        if (again) set_alarm(*this, index, 72);
    }
};
const object_kind<alarm_clock> kind{"alarm_clock"};

}  // namespace

TEST(time, alarms_keep_their_time_at_any_frame_rate) {
    for (double dt : {0.5, 1.0, 2.0}) {
        headless game;
        create<dt_object>();
        auto& owner = create<alarm_clock>();
        set_alarm(owner, 0, 60);
        set_alarm(owner, 1, 60);
        // Stops short of 60: 118 frames of 0.5, 59 of 1, or 29 of 2, as int cuts 29.5. Two more
        // frames then reach 60, 61 or 62.
        game.frames(int(59 / dt), dt);
        EXPECT_TRUE(owner.rang.empty()) << dt;
        game.frames(2, dt);
        // Both, the later one first.
        ASSERT_EQ(owner.rang.size(), 2u) << dt;
        EXPECT_EQ(owner.rang[0].second, 1);
    }
}

TEST(time, an_alarm_that_sets_itself_again_keeps_its_beat) {
    headless game;
    create<dt_object>();
    auto& owner = create<alarm_clock>();
    owner.again = true;
    set_alarm(owner, 0, 72);
    game.frames(72 * 3 + 1);
    ASSERT_EQ(owner.rang.size(), 3u);
    EXPECT_EQ(owner.rang[2].first - owner.rang[1].first, 72);
}

TEST(time, a_stall_counts_as_three_frames) {
    headless game;
    create<dt_object>();
    game.frame(120);
    game.frame(120);
    EXPECT_EQ(frame.dt, 3);
    // A factor of 0.1 applied three times leaves 0.729 of the way, so the result is 0.271.
    EXPECT_NEAR(dt_lerp_factor(0.1), 1 - 0.9 * 0.9 * 0.9, 1e-12);
}

TEST(curtain, opens_after_a_hold_and_closes_before_the_room_changes) {
    headless game;
    create<dt_object>();
    auto& curtain = create<transicao>();
    game.frames(39);
    EXPECT_EQ(frame.transition_active, curtain_opening);
    game.frame();
    EXPECT_EQ(frame.transition_active, curtain_open);
    EXPECT_LE(curtain.width_up, -10);

    change_room(same_room);
    game.frames(20);
    EXPECT_GE(curtain.width_up, 360) << "the screen is black";
    game.frames(60);
    EXPECT_EQ(frame.transition_active, curtain_open);

    change_room(end_of_game);
    // The end waits for the curtain too: still running after 19 frames, over after 21.
    game.frames(19);
    EXPECT_TRUE(game.running());
    game.frames(2);
    EXPECT_FALSE(game.running());
}
