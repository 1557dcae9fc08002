/*
 * Plays key presses into the control editor and checks which key and pad button accelerate once
 * the bindings have been loaded anew. Each case starts a fresh game with the accelerator selected.
 */
#include <gtest/gtest.h>

#include "../patience.h"
#include "engine/testing.h"
#include "overlays/state.h"
#include "save/bindings.h"

using namespace tavrelo;

TEST(key_editor, binds_what_can_drive_a_car) {
    // Enter starts waiting for a key and the next suitable press is bound, while left moves to the
    // pad's binding. 'W' and the right trigger in the results mean that the standard binding
    // survived.
    struct {
        const char* what;
        std::vector<button> presses;  // with the accelerator selected
        button key, pad;              // that accelerate afterwards
    } cases[] = {
        {"a letter", {key::enter, 'K'}, 'K', pad::right_trigger},
        {"either shift key", {key::enter, key::right_shift}, key::shift, pad::right_trigger},
        {"not Enter or Tab, but what comes then",
         {key::enter, key::enter, key::tab, key::up},
         key::up,
         pad::right_trigger},
        {"nothing after Escape", {key::enter, key::escape}, 'W', pad::right_trigger},
        {"nothing after a click", {key::enter, key::left_click, 'K'}, 'W', pad::right_trigger},
        {"a button of the pad", {key::left, pad::a, pad::y}, 'W', pad::y},
        {"nothing after the arrows of the pad", {key::left, pad::a, pad::up}, 'W', pad::right_trigger},
        {"the standard key again", {key::enter, 'K', 'R'}, 'W', pad::right_trigger},
    };
    for (auto& each : cases) {
        SCOPED_TRACE(each.what);
        headless game{"Garage"};
        load_controls(), gamepad_controls_load();
        game.connect_pad(0);
        game.frames(until_curtain_is_open);
        overlays.edit_controls = true;
        game.frames(15);
        for (button press : each.presses) game.tap(press), game.frame();
        // Escape during the wait gives up only the wait, so the editor must still be open here.
        EXPECT_TRUE(overlays.edit_controls);
        game.tap(key::escape);
        EXPECT_FALSE(overlays.edit_controls);
        // Wiping the bindings in memory proves that the expected ones come from what was saved.
        controls = gamepad_controls = {};
        load_controls(), gamepad_controls_load();
        EXPECT_EQ(controls[action::accelerator], each.key);
        EXPECT_EQ(gamepad_controls[action::accelerator], each.pad);
        // Saved bindings would otherwise carry over into the next case.
        reset_controls(), gamepad_controls_reset();
    }
}
