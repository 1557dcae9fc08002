/*
 * Checks that keys, pad buttons and touch buttons survive being saved and loaded, and that damaged
 * lines or values do not spoil the rest. Bindings are stored as one number per line in the order
 * of the actions, the touch layout as an ini file. Bindings and layout are globals that outlive a
 * test, so each test first resets or loads what it relies on. The others cover how a bound key is
 * matched against a pressed one and what a button is called.
 */
#include <gtest/gtest.h>

#include "engine/files.h"
#include "engine/testing.h"
#include "frame/state.h"
#include "save/bindings.h"
#include "save/touch_layout.h"

using namespace tavrelo;

namespace {

std::string text_of(const char* name) { return read_file(save_folder() + name).bytes; }

}  // namespace

TEST(controls, bindings_are_there_after_a_restart) {
    reset_controls();
    gamepad_controls_reset();
    // The place of a line decides its action, so this order must stay for saved files to be read
    // correctly: 87 is W and 83 is S.
    EXPECT_EQ(text_of("controls.sav"), "87\n83\n32\n81\n16\n17\n66\n90\n");
    EXPECT_EQ(text_of("gamepad_controls.sav"), "32776\n32775\n32771\n32769\n32774\n32773\n32772\n32770\n");
    controls[action::nitro] = 'N';
    save_controls();
    // Emptied in memory, so that whatever is found afterwards can only have come from the file.
    controls = {};
    load_controls();
    EXPECT_EQ(controls[action::nitro], 'N');
    EXPECT_EQ(controls[action::brake], 'S');
}

TEST(controls, a_line_that_is_no_button_leaves_the_standard_one) {
    // Only the first line changes anything, in spite of its carriage return. A fraction, a
    // negative number and an axis code such as 32785 leave the standard button in that place.
    write_file(save_folder() + "gamepad_controls.sav", "32784\r\n3277.5\n-32771\n32768\n\n 32773\n32785\n");
    gamepad_controls_load();
    bindings expected = standard_buttons;
    expected[action::accelerator] = pad::right;
    EXPECT_EQ(gamepad_controls, expected);
    // Enter (13) and Alt (18) are refused as bindings, and so are numbers that are too large. 65
    // is on the third line and becomes the handbrake.
    write_file(save_folder() + "controls.sav", "13\n18\n65\n99999999999\n300");
    load_controls();
    expected = standard_keys;
    expected[action::handbrake] = 'A';
    EXPECT_EQ(controls, expected);
}

TEST(controls, either_shift_fires_and_enter_never_does) {
    headless game;
    const struct {
        button bound, pressed;
        bool fires;
    } cases[] = {{key::right_shift, key::left_shift, true},
                 {key::control, key::right_control, true},
                 {'W', 'W', true},
                 {'W', 'S', false},
                 {key::enter, key::enter, false},
                 {key::alt, key::alt, false}};
    for (auto& each : cases) {
        game.press(each.pressed);
        EXPECT_EQ(check_control(each.bound), each.fires) << each.bound;
        EXPECT_EQ(check_control_pressed(each.bound), each.fires) << each.bound;
        // The frame after the release clears the press, so that it does not count for the next
        // case.
        game.release(each.pressed);
        game.frame();
    }
    EXPECT_FALSE(gamepad_control_check(action::brake));
    game.connect_pad(0);
    // Gives the game a frame to take notice of the pad before a button on it is pressed.
    game.frame();
    game.press(pad::left_trigger);
    EXPECT_TRUE(gamepad_control_pressed(action::brake));
    EXPECT_EQ(gamepad_capture_button(), pad::left_trigger);
}

TEST(controls, keys_and_buttons_have_names) {
    EXPECT_EQ(get_key_name('W'), "W");
    EXPECT_EQ(get_key_name(key::f1), "p");
    // A code without a name is shown by its number, and the same goes for pad buttons below.
    EXPECT_EQ(get_key_name(200), "KEY 200");
    EXPECT_EQ(get_key_name_translated(key::space, 1), "SPACE");
    EXPECT_EQ(get_key_name_translated(key::up, 9), "CIMA");
    EXPECT_EQ(get_key_name_translated(key::shift, 5), "SHIFT");
    frame.gamepad_type = pad_letters;
    EXPECT_EQ(gamepad_button_name(pad::start), "MENU");
    frame.gamepad_type = pad_shapes;
    EXPECT_EQ(gamepad_button_name(pad::start), "OPTIONS");
    EXPECT_EQ(gamepad_button_name(pad::left_x), "BTN 32785");
}

TEST(controls, touch_buttons_stay_where_they_were_put) {
    controls_init();
    EXPECT_EQ(controls_mobile[touch_pause].scale, 0.81);
    // Holds an unknown section, a place off the screen, a scale that is too large and a word
    // instead of a number.
    write_file(save_folder() + "controlsmobile.ini",
               "[future]\nx=1\n[controlsmobile]\nnitro_x=300.5\nnitro_y=-9\nfreio_scale=99\nmotor_x=oops\n");
    controls_load();
    controls_save();
    // Starts over from the file just written, so the checks see values that were both corrected
    // and saved.
    controls_init();
    auto& nitro = controls_mobile[touch_nitro];
    EXPECT_EQ(nitro.x, 300.5);
    EXPECT_EQ(nitro.y, 0);
    EXPECT_EQ(nitro.scale, 1);
    // 99 is cut to the upper limit of 1.5, as -9 was raised to 0; the unreadable motor_x falls
    // back to its standard 1093.
    EXPECT_EQ(controls_mobile[touch_brake].scale, 1.5);
    EXPECT_EQ(controls_mobile[touch_engine].x, 1093);
    ini_file file{text_of("controlsmobile.ini")};
    // Saving keeps sections that the game does not know.
    EXPECT_EQ(file.number("future", "x", 0), 1);
    EXPECT_EQ(file.number("meta", "layout_version", 0), 1);
}
