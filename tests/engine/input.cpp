/*
 * Feeds keys, typed text, fingers and gamepads to a game without a window and checks what its
 * objects see. Most tests put a function into a reader object, let frames pass and compare what it
 * noted, because presses and releases last for one frame and can be taken by an object that reads
 * earlier. Others pass SDL events straight to the input code, to cover the step from SDL's keys
 * and pads to the engine's own.
 */
#include "engine/input.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include "engine/devices.h"
#include "engine/screen.h"
#include "engine/testing.h"

namespace tavrelo {
namespace {

// Reads the input inside a frame, where the game does.
struct reader : object {
    // May be empty, and the step then does nothing.
    std::function<void()> read;
    void step() override {
        if (read) read();
    }
};

struct input : testing::Test {
    // Declared before the readers because members are made in this order and create() needs a
    // running game.
    headless game;
    reader &first = create<reader>(), &second = create<reader>();
};

TEST_F(input, serves_one_press_to_everybody_until_somebody_takes_it) {
    int seen = 0, acted = 0;
    first.read = [&] { seen += pressed(key::enter); };
    second.read = [&] { acted += take(key::enter); };
    auto& third = create<reader>();
    // The readers step in the order they were made, so the second has already taken the press and
    // both calls here find nothing. That leaves one seen and one acted after three frames with the
    // key down.
    third.read = [&] { acted += take(key::enter), seen += pressed(key::enter); };
    game.press(key::enter);
    game.frames(3);
    EXPECT_EQ(seen, 1);
    EXPECT_EQ(acted, 1);
    EXPECT_TRUE(held(key::enter));
    game.release(key::enter);
    game.tap(key::enter);
    EXPECT_EQ(acted, 2);
}

TEST_F(input, holds_a_tap_that_is_shorter_than_a_frame_for_one) {
    std::string frames;
    first.read = [&] {
        frames += pressed('A') ? 'p' : '-';
        frames += held('A') ? 'h' : '-';
        frames += released('A') ? "r " : "- ";
    };
    game.press('A');
    game.release('A');
    game.frames(3);
    // Both events come before the first frame. That frame reports the press and a held key, the
    // second the release, the third nothing. Without the delay a quick tap would go unseen.
    EXPECT_EQ(frames, "ph- --r --- ");
}

TEST_F(input, knows_both_sides_of_a_modifier_as_one) {
    bool either = false, left = false, again = false;
    first.read = [&] {
        // The right key must not pass for the left one. It does count as shift, and taking shift
        // takes the press of the right key too, so the last read finds nothing.
        left = pressed(key::left_shift);
        either = take(key::shift);
        again = pressed(key::right_shift);
    };
    game.tap(key::right_shift);
    EXPECT_TRUE(either);
    EXPECT_FALSE(left || again);
    EXPECT_EQ(last_key(), key::shift);
}

TEST_F(input, collects_what_is_typed) {
    game.type("São 日");
    EXPECT_EQ(typed_text(), "São 日");
    game.tap(key::backspace);
    game.tap(key::backspace);
    game.tap(key::backspace);
    // Three strokes remove the last sign, the space and the o. Whole characters go, not bytes: the
    // last sign takes three bytes in UTF-8.
    EXPECT_EQ(typed_text(), "Sã");
    set_typed_text("");
    game.tap(key::backspace);
    EXPECT_EQ(typed_text(), "");
}

TEST_F(input, reads_the_first_finger_as_the_pointer_until_it_holds_a_control) {
    // The view shows 640 room pixels on 1280 of the canvas, so distances halve: 64 becomes 1000 +
    // 32 = 1032, and 128 becomes 1064. The numbers 7 and 9 name fingers, while touch_held() and
    // touch_at() count places from 0.
    view = {.x = 1000, .width = 640, .height = 360};
    game.touch(7, 64, 72);
    game.touch(9, 128, 0);
    bool clicks = false;
    first.read = [&] { clicks = take(key::left_click); };
    game.frame();
    EXPECT_TRUE(clicks && touch_held(0) && touch_held(1));
    EXPECT_EQ(pointer().x, 1032);
    EXPECT_EQ(pointer().y, 36);
    EXPECT_EQ(canvas_to_room(touch_at(1)).x, 1064);
    game.lift(9);

    // Taking the finger moves it from place 0 to place 1, where x = 64 is found next. Place 0,
    // which drives the pointer, is free for the finger that follows.
    first.read = [&] { take_touch(0); };  // a pedal has it
    game.frame();
    EXPECT_FALSE(held(key::left_click));
    EXPECT_EQ(touch_at(1).x, 64);
    game.touch(3, 200, 0);
    first.read = [&] { clicks = take(key::left_click) && canvas_pointer().x == 200; };
    game.frame();
    EXPECT_TRUE(clicks && touch_held(1));
    game.lift(7);
    game.frame();
    EXPECT_FALSE(touch_held(1));
}

TEST_F(input, lets_every_new_finger_click_while_another_rests_on_the_glass) {
    std::string clicks;
    bool on_control = false, was_held = false;
    first.read = [&] {
        // While on_control is set, a finger at x = 500 is claimed as a control would claim it,
        // before the click is read.
        for (int touch = 0; on_control && touch < touch_points; touch++)
            if (touch_at(touch).x == 500) take_touch(touch);
        // Marks a click as dragged if the button was still held in the frame before. The expected
        // text has no such mark, so the button must be seen up for a frame before each new finger
        // clicks.
        if (take(key::left_click)) clicks += std::to_string(int(canvas_pointer().x)) + (was_held ? "dragged " : " ");
        was_held = held(key::left_click);
    };
    game.touch(1, 100, 0), game.frames(5);
    game.touch(2, 200, 0), game.frames(5);  // what the first drags does not jump to the second
    // This finger is lifted after a single frame, and its click must still arrive.
    game.touch(3, 300, 0), game.frame(), game.lift(3), game.frames(5);
    game.touch(4, 400, 0), game.frames(5), game.lift(4), game.frames(5);
    EXPECT_EQ(clicks, "100 200 300 400 ");
    on_control = true;
    game.touch(5, 500, 0), game.frames(5);
    game.touch(6, 600, 0), game.frames(5);
    EXPECT_EQ(clicks, "100 200 300 400 600 ");
    // These fingers rest but do not drive the pointer, so lifting them leaves the button held by
    // finger 6.
    for (int finger : {1, 2, 5}) game.lift(finger);
    EXPECT_TRUE(held(key::left_click));
    game.lift(6);
    EXPECT_FALSE(held(key::left_click));
    game.frame();

    // Copied first, since the new function calls the old one and then takes its place.
    auto window = first.read;
    first.read = [&] { window(), take_all(); };  // what lies below it hears nothing
    game.touch(1, 100, 0), game.frames(5);
    game.touch(2, 200, 0), game.frames(5);
    EXPECT_EQ(clicks, "100 200 300 400 600 100 200 ");
}

TEST_F(input, follows_gamepads_that_come_and_go) {
    // -4 means that no pad is connected.
    EXPECT_EQ(active_pad(), -4);
    game.connect_pad(2, "Second pad");
    game.connect_pad(0, "First pad");
    EXPECT_EQ(active_pad(), 0);
    game.press(pad::a);
    game.tilt(pad::left_trigger, 0.75);
    game.tilt(pad::right_y, -0.5);
    button seen = 0;
    first.read = [&] { seen = pressed_pad(); };
    game.frame();
    EXPECT_EQ(seen, pad::a);
    // A trigger is both an axis and a button: pulled to 0.75 it also counts as held.
    EXPECT_TRUE(held(pad::left_trigger));
    EXPECT_EQ(axis(pad::left_trigger), 0.75);
    EXPECT_EQ(axis(pad::right_y), -0.5);
    // The other pad takes over, and nothing held or tilted on the lost one carries across.
    game.disconnect_pad(0);
    EXPECT_EQ(pad_description(active_pad()), "Second pad");
    EXPECT_FALSE(held(pad::a));
    EXPECT_EQ(axis(pad::right_y), 0);
}

TEST_F(input, names_keys_by_what_the_binding_files_store) {
    // A Latin letter goes by its symbol, so Q on a French keyboard is Q although it lies where A
    // is elsewhere. A digit goes by its place, since the French key gives & there. A letter of
    // another alphabet falls back to its place as well.
    struct {
        const char* keyboard;
        SDL_Keycode symbol;
        SDL_Scancode place;
        button code;
    } cases[] = {
        {"letter", SDLK_w, SDL_SCANCODE_W, 'W'},
        {"French letter", SDLK_q, SDL_SCANCODE_A, 'Q'},
        {"French digit", SDLK_AMPERSAND, SDL_SCANCODE_1, '1'},
        {"Russian letter", 0x444, SDL_SCANCODE_A, 'A'},
        {"arrow", SDLK_LEFT, SDL_SCANCODE_LEFT, key::left},
        {"number pad", SDLK_KP_ENTER, SDL_SCANCODE_KP_ENTER, key::enter},
        {"function key", SDLK_F12, SDL_SCANCODE_F12, key::f12},
        {"back button of a phone", SDLK_AC_BACK, SDL_SCANCODE_AC_BACK, key::escape},
    };
    for (auto& each : cases) {
        SDL_Event event{.key = {.type = SDL_KEYDOWN, .keysym = {.scancode = each.place, .sym = each.symbol}}};
        handle_input(event);
        EXPECT_EQ(pressed_key(), each.code) << each.keyboard;
        // Clears the press, so the next case cannot read the key of this one.
        take_all();
    }
}

// Else an input method would keep the keys to itself.
TEST_F(input, accepts_text_for_a_field_only_and_numbers_without_it) {
    ASSERT_TRUE(open_screen(screen_kind::memory));
    // SDL can turn text input on along with its video, so it has to be off once the screen is
    // open.
    EXPECT_FALSE(SDL_IsTextInputActive());
    accept_text(true);
    EXPECT_TRUE(SDL_IsTextInputActive());
    // For numbers SDL's text input stays off, and the key events themselves supply the characters.
    accept_text(true, true);
    EXPECT_FALSE(SDL_IsTextInputActive());
    // Gives 4, point, 1, point, 0 and nothing for the letter. Digits come from the place of the
    // key. A comma becomes a point, whether the symbol or the place says comma.
    for (auto [symbol, place] : {std::pair{SDLK_QUOTE, SDL_SCANCODE_4},
                                 {SDLK_COMMA, SDL_SCANCODE_M},
                                 {SDLK_AMPERSAND, SDL_SCANCODE_1},
                                 {SDLK_SEMICOLON, SDL_SCANCODE_COMMA},
                                 {SDLK_KP_0, SDL_SCANCODE_KP_0},
                                 {SDLK_a, SDL_SCANCODE_Q}}) {
        SDL_Event event{.key = {.type = SDL_KEYDOWN, .keysym = {.scancode = place, .sym = symbol}}};
        handle_input(event);
    }
    EXPECT_EQ(typed_text(), "4.1.0");
    accept_text(false);
}

// A pad made by SDL itself takes the way of a real one.
TEST_F(input, opens_a_gamepad_that_is_plugged_in) {
    // Without this hint SDL drops joystick input while no window of the program has the focus.
    SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1");
    ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER), 0) << SDL_GetError();
    auto handle_all = [] {
        for (SDL_Event event; SDL_PollEvent(&event);) handle_input(event);
    };
    // The pad gets as many axes and buttons as SDL's controller knows, so controller numbers can
    // be used to set them below.
    int device = SDL_JoystickAttachVirtual(SDL_JOYSTICK_TYPE_GAMECONTROLLER, SDL_CONTROLLER_AXIS_MAX,
                                           SDL_CONTROLLER_BUTTON_MAX, 0);
    ASSERT_GE(device, 0) << SDL_GetError();
    SDL_Joystick* joystick = SDL_JoystickOpen(device);
    // Takes the event that announces the pad. Until then the engine does not know it.
    handle_all();
    ASSERT_EQ(active_pad(), 0);
    EXPECT_NE(pad_description(0), "");

    SDL_JoystickSetVirtualButton(joystick, SDL_CONTROLLER_BUTTON_DPAD_LEFT, 1);
    // 32767 is the end of SDL's range and has to arrive as exactly 1.
    SDL_JoystickSetVirtualAxis(joystick, SDL_CONTROLLER_AXIS_LEFTY, 32767);
    SDL_JoystickSetVirtualAxis(joystick, SDL_CONTROLLER_AXIS_TRIGGERRIGHT, 32767);
    handle_all();
    EXPECT_TRUE(held(pad::left));
    EXPECT_EQ(axis(pad::left_y), 1);
    EXPECT_TRUE(held(pad::right_trigger));

    SDL_JoystickClose(joystick);
    SDL_JoystickDetachVirtual(device);
    // The removal is an event too and must be handled before the pad is gone for the engine.
    handle_all();
    EXPECT_EQ(active_pad(), -4);
    SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER);
}

}  // namespace
}  // namespace tavrelo
