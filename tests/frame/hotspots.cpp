#include <gtest/gtest.h>

#include "engine/room_file.h"
#include "engine/testing.h"
#include "frame/hotspot.h"
#include "frontend/state.h"

using namespace tavrelo;

// A drawing that lacks its inside leaves only a rim to press on.
TEST(hotspots, answer_in_the_middle_of_what_is_seen_of_them) {
    int found = 0;
    for (const std::string& room : all_rooms()) {
        headless game{room};
        game.frames(3);
        for (hotspot* each : all<hotspot>()) {
            found++;
            EXPECT_TRUE(each->object::holds(each->bounds().middle())) << each->picture.name() << " in " << room;
        }
    }
    EXPECT_GT(found, 30);
}

TEST(hotspots, open_the_options_for_mouse_and_finger) {
    for (bool finger : {false, true}) {
        headless game{"Menu"};
        game.frames(50);
        game.tap(key::space);
        game.frames(60);
        for (int i = 0; i < 2 && !frontend.options; i++) {  // a pointer that comes from afar selects first
            finger ? game.tap(580, 430) : game.click(580, 430);
            game.frames(10);
        }
        EXPECT_TRUE(frontend.options) << (finger ? "finger" : "mouse");
    }
}
