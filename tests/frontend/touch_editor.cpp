/*
 * Drags touch buttons about in the editor and checks where they end up, their size, and whether
 * the layout is kept. Each gesture goes through drag, and the result is read from controls_mobile,
 * which the editor changes while it is open. The file comes in only when controls_init loads the
 * layout again.
 */
#include "frontend/touch_editor.h"

#include <gtest/gtest.h>

#include "engine/testing.h"
#include "frontend/state.h"
#include "save/touch_layout.h"

using namespace tavrelo;

namespace {

// The frame after the first touch lets the editor see the finger at its start; without it the
// gesture would seem to begin at the target.
void drag(headless& game, double from_x, double from_y, double to_x, double to_y) {
    game.touch(0, from_x, from_y);
    game.frame();
    game.touch(0, to_x, to_y);
    game.frames(2);
    game.lift(0);
    game.frames(2);
}

const auto& nitro() { return controls_mobile[touch_nitro]; }

}  // namespace

TEST(touch_editor, moves_and_resizes_buttons_and_keeps_them_whole_and_apart) {
    headless game{"Menu"};
    open_touch_editor();
    game.frame();
    drag(game, nitro().x, nitro().y, 400, 200);
    EXPECT_NEAR(nitro().x, 400, 1);
    drag(game, nitro().x, nitro().y, -50, 900);
    // Dropped beyond the left and lower edges, the button stops half its own size from them and
    // stays whole.
    EXPECT_NEAR(nitro().x, nitro().picture.width() / 2, 1);
    EXPECT_NEAR(nitro().y, 720 - nitro().picture.height() / 2, 1);
    auto& clutch = controls_mobile[touch_clutch];
    // Dropped 10 beside the clutch's centre at the same height, it must be moved aside by at least
    // half of both widths. The 1e-6 allows for rounding.
    drag(game, nitro().x, nitro().y, clutch.x + 10, clutch.y);
    EXPECT_GE(std::abs(nitro().x - clutch.x) + 1e-6, (nitro().picture.width() + clutch.picture.width()) / 2);
    for (double size : {1.5, 0.5, 1.0}) {
        // A movement of only 3 counts as a tap and takes the next size: 1.5, then 0.5, then 1
        // again.
        drag(game, nitro().x, nitro().y, nitro().x + 3, nitro().y);
        EXPECT_EQ(nitro().scale, size);
    }
    drag(game, 640, 360, 465, 360);
    EXPECT_NEAR(frontend.alpha_ctrl, 0.2, 1e-9);
}

TEST(touch_editor, keeps_the_layout_only_when_told_to) {
    headless game{"Menu"};
    // Discarding comes first: a layout kept before it would be in the file, and the standard place
    // would no longer be the right answer.
    for (bool keep : {false, true}) {
        open_touch_editor();
        game.frame();
        drag(game, nitro().x, nitro().y, 400, 200);
        game.click(keep ? 756 : 524, 504);
        game.frame();
        EXPECT_FALSE(first<control_editor>());
        EXPECT_NEAR(nitro().x, keep ? 400 : standard_layout[touch_nitro].x, 1) << "in memory";
        // Loads the layout again, so the second check sees the file and not what the editor left
        // in memory.
        controls_init();
        EXPECT_NEAR(nitro().x, keep ? 400 : standard_layout[touch_nitro].x, 1) << "in the file";
    }
}
