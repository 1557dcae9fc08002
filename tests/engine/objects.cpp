/*
 * Checks how objects live in a running game: the order of their handlers, their creation and
 * removal while handlers run, searches, shapes and collisions. Witness objects add a line to one
 * shared text for each handler and may then run a function that makes or removes objects. The
 * tests let frames pass and compare that text with the expected order, so it has to be emptied
 * before the part under test.
 */
#include <gtest/gtest.h>

#include "../allocations.h"
#include "engine/log.h"
#include "engine/object.h"
#include "engine/testing.h"

namespace tavrelo {
namespace {

std::string happened;

// Notes each handler that runs, and may do something there.
struct witness : object {
    std::string name;
    // Runs after the handler was noted, so a removal made here appears behind that handler in the
    // text.
    std::function<void(witness&, std::string_view handler)> act;

    void note(std::string_view handler) {
        happened += fmt::format("{} {}, ", name, handler);
        if (act) act(*this, handler);
    }
    void room_started() override { note("room_started"); }
    void begin_step() override { note("begin_step"); }
    void alarm(int) override { note("alarm"); }
    void step() override { note("step"); }
    void animation_ended() override { note("animation_ended"); }
    void touching(object&) override { note("touching"); }
    void pointer_entered() override { note("pointer_entered"); }
    void end_step() override { note("end_step"); }
    void draw_begin() override { note("draw_begin"); }
    void draw() override { note("draw"); }
    void draw_end() override { note("draw_end"); }
    void draw_screen() override { note("draw_screen"); }
    void answered(const answer&) override { note("answered"); }
    void room_ended() override { note("room_ended"); }
    void removed() override { note("removed"); }
};
const watch_collisions<witness, witness> watched;

witness& add(std::string name) {
    auto& added = create<witness>();
    added.name = std::move(name);
    return added;
}

// An "L": 20 x 30 pixels, its stem is 10 wide, its foot 10 high. The origin is the corner where they meet.
sprite make_l() {
    std::vector<std::uint8_t> pixels(20 * 30 * 4);
    // Around the origin at the lower left, the stem covers x 0 to 10 and y -30 to 0, and the foot
    // x 0 to 20 and y -10 to 0. The colour stays black, as the shape needs just the alpha.
    for (int y = 0; y < 30; y++)
        for (int x = 0; x < 20; x++)
            if (x < 10 || y >= 20) pixels[std::size_t(y * 20 + x) * 4 + 3] = 255;
    return sprite_from_pixels(20, 30, pixels.data(), 0, 30);
}

struct objects : testing::Test {
    headless game;
    // The text outlives each test, so every one starts with an empty one.
    objects() { happened.clear(); }
};

TEST_F(objects, run_each_handler_for_all_before_the_next_one) {
    add("b");
    // Made second, yet it runs first in every handler: persistent objects go before the others.
    // Its alarm of 1 goes off in the first frame, between begin_step and step.
    auto& persistent = add("a");
    persistent.persistent = true;
    persistent.alarms[0] = 1;
    game.frame();
    EXPECT_EQ(happened,
              "a begin_step, b begin_step, a alarm, a step, b step, a end_step, b end_step, a draw_begin, "
              "b draw_begin, a draw, b draw, a draw_end, b draw_end, a draw_screen, b draw_screen, ");
}

TEST_F(objects, made_in_a_handler_join_the_next_one) {
    struct {
        const char *made_in, *first;
    } cases[] = {
        {"begin_step", "step"}, {"step", "end_step"}, {"end_step", "draw_begin"}, {"draw_screen", "begin_step"}};
    for (auto [made_in, first] : cases) {
        auto& maker = add("maker");
        maker.act = [&](witness& self, std::string_view handler) {
            if (handler != made_in) return;
            // Emptied so that the maker makes one object and not another in the second frame.
            self.act = {};
            add("new");
        };
        happened.clear();
        // Two frames, because an object made in draw_screen gets its first handler in the next
        // one.
        game.frames(2);
        auto at = happened.find("new ");
        // Cuts the first entry of the new object: from "maker step, new end_step, " it takes "new
        // end_step".
        EXPECT_EQ(happened.substr(at, happened.find(',', at) - at), fmt::format("new {}", first));
        game.restart();
    }
}

TEST_F(objects, may_remove_themselves_in_every_handler) {
    for (std::string_view last :
         {"room_started", "begin_step", "alarm", "step", "animation_ended", "touching", "pointer_entered", "end_step",
          "draw_begin", "draw", "draw_end", "draw_screen", "answered", "room_ended"}) {
        SCOPED_TRACE(last);
        auto& leaver = add("leaver");
        // Goes off in the second frame. The settings here and below bring about each handler of
        // the list at least once, so that each can be the one that removes the leaver.
        leaver.alarms[0] = 2;
        leaver.persistent = true;  // so that it meets the start of a room
        leaver.picture = make_l();
        leaver.image_speed = 1;
        leaver.act = [&](witness& self, std::string_view handler) {
            if (handler == last) self.remove();
        };
        // Lies in the same place with the same picture, so the two touch. It must still be there
        // at the end.
        auto& neighbour = add("neighbour");
        neighbour.picture = leaver.picture;
        neighbour.persistent = true;
        ref<witness> handle = &leaver;
        EXPECT_TRUE(handle);
        happened.clear();

        // Lies in the stem of both objects, which brings on pointer_entered.
        game.move(5, -5);
        send_answer(&leaver, {"test"});
        game.frames(2);
        go_to_room("");
        game.frames(2);

        EXPECT_FALSE(handle);
        EXPECT_EQ(count<witness>(), 1);
        EXPECT_EQ(first<witness>()->name, "neighbour");
        EXPECT_TRUE(happened.find("leaver removed") != happened.npos);
        // The last entry of the leaver is its removal, so no handler ran for it afterwards.
        EXPECT_EQ(happened.rfind("leaver "), happened.find("leaver removed")) << happened;
        // A new object may get the place of the removed one, and the old handle must not come to
        // point to it.
        add("later");
        EXPECT_FALSE(handle);
        game.restart();
    }
}

TEST_F(objects, are_found_while_others_come_and_go) {
    // The letter gives the place: a stands at 97, b at 98, c at 99 and d at 100.
    for (auto name : {"a", "b", "c", "d"}) add(name).x = name[0];
    std::string seen;
    for (witness* each : all<witness>()) {
        seen += each->name;
        add("new").x = 1000;
        // At a, the loop's own object and b are removed. The loop goes on with c and d and leaves
        // out the new ones, so three are added: 4 - 2 + 3 = 5.
        if (each->name == "a") first<witness>()->remove(), nearest<witness>('b', 0)->remove();
    }
    EXPECT_EQ(seen, "acd");
    EXPECT_EQ(count<witness>(), 5);
    EXPECT_EQ(nearest<witness>(0, 0)->name, "c");
}

TEST_F(objects, have_the_shape_of_their_picture) {
    // Each check looks 5 pixels from the origin in both directions. The picture is scaled first
    // and turned after: (5, -5) mirrored is (-5, -5), and a quarter turn against the clock brings
    // that to (-5, 5), down and left. The other order would end up and right.
    struct {
        const char* how;
        look turned;
        bool up_left, up_right, down_left, down_right;  // the four places around the origin
    } cases[] = {
        {"as drawn", {}, false, true, false, false},
        {"mirrored", {.xscale = -1}, true, false, false, false},
        {"upside down", {.yscale = -1}, false, false, false, true},
        {"a quarter turn", {.angle = 90}, true, false, false, false},
        {"half a turn", {.angle = 180}, false, false, true, false},
        {"mirrored and turned", {.xscale = -1, .angle = 90}, false, false, true, false},
        {"larger", {.xscale = 4, .yscale = 4}, false, true, false, false},
    };
    auto& shape = add("shape");
    shape.picture = make_l();
    shape.x = 100, shape.y = 100;
    for (auto& each : cases) {
        SCOPED_TRACE(each.how);
        shape.how = each.turned;
        EXPECT_EQ(shape.holds({95, 95}), each.up_left);
        EXPECT_EQ(shape.holds({105, 95}), each.up_right);
        EXPECT_EQ(shape.holds({95, 105}), each.down_left);
        EXPECT_EQ(shape.holds({105, 105}), each.down_right);
    }
    shape.how = {};
    // (18, -2) from the origin is in the foot. (18, -25) is as far right but above it.
    EXPECT_TRUE(shape.holds({118, 98}));
    EXPECT_FALSE(shape.holds({118, 75})) << "inside its box, beside the stem";
}

TEST_F(objects, meet_when_their_shapes_do) {
    auto &one = add("one"), &other = add("other");
    one.picture = other.picture = make_l();
    other.how.xscale = -1;  // its stem is on the right now
    other.x = 100, other.y = -15;
    EXPECT_TRUE(one.advance<witness>(30, 0));
    // The first reaches from 30 to 50 and the second begins at 80, so 30 lie between them.
    EXPECT_EQ(one.gap(other), 30);
    // Moves as far as it can and returns false. At x = 71 the stem of the first, 71 to 81, would
    // enter the foot of the second, which begins at 80, so it stops at 70. The boxes around the
    // two overlap from x = 60 on, so the shapes decide.
    EXPECT_FALSE(one.advance<witness>(45, 0));
    EXPECT_EQ(one.x, 70) << "the foot of the first stands before the stem of the second";
    EXPECT_FALSE(one.meets(other));
    // Asks about a place 25 further on without moving there. With 60 down as well, the first would
    // pass below the second.
    EXPECT_TRUE(one.meets(other, 25));
    EXPECT_FALSE(one.meets(other, 25, 60));

    happened.clear();
    game.frame();
    EXPECT_EQ(happened.find("touching"), happened.npos);
    // One pixel more and they overlap. Both are told, after the steps and before end_step.
    one.x++;
    game.frame();
    EXPECT_NE(happened.find("one touching, other touching, one end_step"), happened.npos) << happened;
}

TEST_F(objects, need_no_new_memory_in_a_steady_frame) {
    struct walker : object {
        void step() override {
            if (alarms[0] < 0) alarms[0] = 3;
            // The search finds at least the walker itself. No witness is made in this test, so the
            // walkers are not pushed on, but the search for one still runs.
            if (nearest<walker>(x, y)->met<witness>()) x += count<walker>();
        }
        void pointer_entered() override { how.angle += 1; }
    };
    add_layer("Yard", 10).background = make_l();
    for (int i = 0; i < 50; i++) {
        auto& walker_ = create<walker>(i, i, "Yard");
        walker_.picture = make_l();
        walker_.speed = 1;
    }
    // These frames may allocate what is kept for later. The ten that follow must not, though
    // alarms run out and are set again meanwhile.
    game.frames(3);
    auto before = allocations();
    game.frames(10);
    // Shows that allocations are counted at all, else the next line would prove nothing.
    EXPECT_GT(before, 0U);
    EXPECT_EQ(allocations(), before);
}

}  // namespace
}  // namespace tavrelo
