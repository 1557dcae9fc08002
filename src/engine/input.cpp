/*
 * Keeps the state of keys, mouse, fingers and gamepads for the current frame in one shared record.
 * Events come in through functions such as move_button, move_finger and move_pad_axis, and the
 * game asks with held, pressed, take and their like. A press counts until it is taken or
 * finish_input_frame closes the frame, so that call has to follow the frame's questions. The left
 * mouse button and touch 0 share one state and one place, which lets a finger act as the pointer.
 */
#include "engine/input.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <optional>
#include <utility>

#include "engine/devices.h"
#include "engine/draw_list.h"
#include "engine/screen.h"
#include "engine/stage.h"

namespace tavrelo {

namespace {

struct button_state {
    bool held = false;
    bool pressed = false;
    bool released = false;
    bool fresh = false;   // went down in this frame, taken or not
    bool let_go = false;  // a tap shorter than a frame is still held for one

    // Uses up the press alone: held and fresh stay, so a taken button still counts as down.
    bool take() {
        bool was_pressed = pressed;
        pressed = false;
        return was_pressed;
    }
    void move(bool down) {
        // A repeated report changes nothing, except after let_go: held is then still true although
        // the button is up, and a second tap in the same frame has to start afresh.
        if (down == held && !let_go) return;
        if (down) {
            *this = {.held = true, .pressed = true, .fresh = true};
        } else if (fresh) {
            // Down and up within one frame: held stays true for now, and finish_frame turns let_go
            // into the release that the next frame sees.
            let_go = true;
        } else {
            held = false;
            released = true;
        }
    }
    // Flags not named here become false, so an untaken press lapses. After a short tap (held and
    // let_go true) the next frame starts with held false and released true; a longer hold goes on
    // with held alone.
    void finish_frame() { *this = {.held = held && !let_go, .released = let_go}; }
};

constexpr int pad_codes = pad::right_y - pad::a + 1;
struct gamepad {
    bool connected = false;
    std::string description;
    std::array<button_state, pad_codes> buttons;
    std::array<double, pad_codes> values{};
};

struct input_state {
    std::array<button_state, 256> keys;  // and mouse buttons
    std::array<gamepad, pad_slots> pads;
    std::array<button_state, touch_points> touches;         // the first is the left mouse button
    std::array<std::optional<long>, touch_points> fingers;  // that hold them, as the device numbers them
    std::array<point, touch_points> touch_places{};         // the first is the pointer
    played_with device = played_with::keys;
    button last = 0;
    int wheel = 0;
    std::string typed;
    bool in_another_window = false;
};
input_state input;
button_state no_button;

button_state& state_of(button which) {
    // While the actor is covered, mouse buttons answer from the shared idle state instead of their
    // own.
    if (which > 0 && which <= key::middle_click && actors.actor_is_covered()) return no_button;
    if (which > 0 && which < int(input.keys.size())) return input.keys[which];
    int slot = active_pad();
    if (slot < 0 || which < pad::a || which >= pad::a + pad_codes) return no_button;
    return input.pads[slot].buttons[which - pad::a];
}

button_state& touch_state(int touch) {
    // Touch 0 is the left mouse button itself, so taking the press through either one uses it up
    // for both.
    if (touch < 0 || touch >= touch_points || actors.actor_is_covered()) return no_button;
    return touch == 0 ? input.keys[key::left_click] : input.touches[touch];
}

// Shift, Control and Alt stand for their left and right keys.
struct both_sides {
    button either, left, right;
};
constexpr both_sides modifiers[] = {{key::shift, key::left_shift, key::right_shift},
                                    {key::control, key::left_control, key::right_control},
                                    {key::alt, key::left_alt, key::right_alt}};

template <class Test>
bool ask(button which, Test test) {
    for (auto [either, left, right] : modifiers) {
        if (which != either) continue;
        // Both sides are tested before the results are joined: with take() as the test, stopping
        // at the first success would leave the other key's press to be found later.
        bool on_the_left = test(input.keys[left]);
        return test(input.keys[right]) || on_the_left;
    }
    return test(state_of(which));
}

// A finger that came down beside the one that is the pointer, and that no control has taken, is the pointer from now
// on. The other one lets go a frame earlier, so that what it drags stays where it is.
void follow_new_finger(int touch) {
    button_state& click = input.keys[key::left_click];
    // A held click without a finger at touch 0 belongs to the mouse, which keeps the pointer.
    if (click.held && !input.fingers[0]) return;  // the mouse's
    if (click.held) {
        // The old finger still holds the click. Its release is shown for one frame, and the new
        // touch is marked pressed again so that the next finish_input_frame comes back here, finds
        // the click free and does the swap. Taking that press in between cancels the change.
        click = {.released = true};
        input.touches[touch].pressed = true;
        return;
    }
    std::swap(input.fingers[0], input.fingers[touch]);
    std::swap(input.touch_places[0], input.touch_places[touch]);
    // The former pointer finger goes on in the other place as merely held, without a new press.
    input.touches[touch] = {.held = input.fingers[touch].has_value()};
    // The new finger may have been lifted while it waited for the swap. Then its place is empty,
    // and let_go makes the click last a single frame.
    click = {.held = true, .pressed = true, .fresh = true, .let_go = !input.fingers[0]};
}

button first_pressed(button from, button to) {
    for (button each = from; each <= to; each++)
        if (state_of(each).pressed) return each;
    return 0;
}

}  // namespace

bool held(button which) {
    return ask(which, [](button_state& state) { return state.held; });
}
bool pressed(button which) {
    return ask(which, [](button_state& state) { return state.pressed; });
}
bool released(button which) {
    return ask(which, [](button_state& state) { return state.released; });
}
bool take(button which) {
    return ask(which, [](button_state& state) { return state.take(); });
}

bool take_any(std::initializer_list<button> which) {
    bool any = false;
    // take() stands first so that it runs for every button in the list, even after one has
    // succeeded.
    for (button each : which) any = take(each) || any;
    return any;
}

void take_all() {
    for (auto& each : input.keys) each.take();
    for (auto& pad : input.pads)
        for (auto& each : pad.buttons) each.take();
}

// For Shift, Control and Alt this gives the code of the left or right key, whereas last_key()
// gives the common one.
button pressed_key() { return first_pressed(key::backspace, button(input.keys.size()) - 1); }
button pressed_click() { return first_pressed(key::left_click, key::middle_click); }
button pressed_pad() { return first_pressed(pad::a, pad::right); }

played_with last_device() { return input.device; }
button last_key() { return input.last; }
void clear_last_key() { input.last = 0; }

bool in_another_window() { return input.in_another_window; }

const std::string& typed_text() { return input.typed; }
// Replaces the text whole, without the length limit; type_text applies that at its next addition.
void set_typed_text(std::string_view text) { input.typed = text; }

point pointer() { return canvas_to_room(canvas_pointer()); }
point canvas_pointer() { return input.touch_places[0]; }
// The pointer in the coordinates of the drawing under way, found by undoing the transform that is
// set at the moment of the call.
point drawn_pointer() {
    point at = canvas_pointer();
    return listed.state().to_target.inverse()(at.x, at.y);
}
int wheel() { return input.wheel; }

void play_mouse(point on_canvas, bool left_button, int notches) {
    input.touch_places[0] = on_canvas;
    state_of(key::left_click).move(left_button);
    input.wheel += notches;
}

// The pointer's finger does so also in the frame in which its click ends for another one.
bool touch_held(int touch) {
    const button_state& state = touch_state(touch);
    return state.held || (touch == 0 && input.fingers[0] && &state != &no_button);
}
bool touch_pressed(int touch) { return touch_state(touch).pressed; }

// A finger on a control is no pointer any more.
int take_touch(int touch) {
    button_state& state = touch_state(touch);
    state.take();
    // Only a finger at touch 0 has to move away. A mouse click, a finger already lifted or a
    // covered actor leaves the number as it is.
    if (touch != 0 || !input.fingers[0] || &state == &no_button) return touch;
    for (int free = 1; free < touch_points; free++) {
        if (input.fingers[free]) continue;
        input.fingers[free] = std::exchange(input.fingers[0], {});
        input.touch_places[free] = input.touch_places[0];
        // Held without pressed, so finish_input_frame does not take it for a newly landed finger
        // and make it the pointer again.
        input.touches[free] = {.held = true};
        // Cleared without a release: the click has not ended, it has become the control's. The
        // caller must go on with the returned number.
        state = {};
        return free;
    }
    return touch;
}
point touch_at(int touch) { return touch >= 0 && touch < touch_points ? input.touch_places[touch] : point{-1, -1}; }

bool pad_connected(int slot) { return slot >= 0 && slot < pad_slots && input.pads[slot].connected; }

const std::string& pad_description(int slot) {
    static const std::string none;
    return pad_connected(slot) ? input.pads[slot].description : none;
}

// The connected pad with the lowest slot; buttons and axes are asked of this one only. Negative
// when there is none.
int active_pad() {
    for (int slot = 0; slot < pad_slots; slot++)
        if (input.pads[slot].connected) return slot;
    return -4;
}

double axis(button which) {
    int slot = active_pad();
    return slot < 0 || which < pad::a || which >= pad::a + pad_codes ? 0 : input.pads[slot].values[which - pad::a];
}

void move_button(button which, bool down) {
    if (which <= 0 || which >= int(input.keys.size())) return;
    // The common code is stored as the left key, because ask() looks only at the two sides.
    for (auto [either, left, right] : modifiers)
        if (which == either) which = left;
    input.keys[which].move(down);
    if (down) input.device = played_with::keys;
    // A key reported down again while held leaves its state alone but passes here, so it sets the
    // last key anew and, for backspace, deletes another letter.
    if (!down || which < key::backspace) return;
    input.last = which;
    for (auto [either, left, right] : modifiers)
        if (which == left || which == right) input.last = either;
    if (which == key::backspace) type_text("\b");
}

// The first finger is touch 0, unless the mouse clicks; one beyond the fifth does nothing.
void move_finger(long finger, point on_canvas, bool lands) {
    auto& fingers = input.fingers;
    // A known finger keeps its place. A landing one gets the first free place, but touch 0 is
    // passed over while its button is held without a finger, by the mouse or by a tap that still
    // lasts this frame. An unknown finger that only moves is ignored.
    auto holds = std::ranges::find(fingers, finger);
    if (holds == fingers.end() && lands)
        holds = std::find(fingers.begin() + (!fingers[0] && touch_held(0)), fingers.end(), std::nullopt);
    if (holds == fingers.end()) return;
    *holds = finger;
    input.device = played_with::fingers;
    const int touch = int(holds - fingers.begin());
    input.touch_places[touch] = on_canvas;
    if (lands) touch_state(touch).move(true);
}

void lift_finger(long finger) {
    auto holds = std::ranges::find(input.fingers, finger);
    if (holds == input.fingers.end()) return;
    // The place is free at once, even if a short tap keeps its button held until the end of the
    // frame.
    holds->reset();
    touch_state(int(holds - input.fingers.begin())).move(false);
}

void move_pointer(point on_canvas) { input.touch_places[0] = on_canvas; }

void turn_wheel_by(int notches) { input.wheel += notches; }

// The last thousand letters are enough for every entry of the game.
void type_text(std::string_view utf8) {
    constexpr std::size_t most = 1024;
    auto& typed = input.typed;
    // In UTF-8 the bytes after a letter's first have the form 10xxxxxx. Both uses below need this
    // so as not to cut a letter in two.
    auto inside_letter = [&](std::size_t place) { return place < typed.size() && (typed[place] & 0xc0) == 0x80; };
    if (utf8 == "\b") {
        while (!typed.empty() && inside_letter(typed.size() - 1)) typed.pop_back();
        if (!typed.empty()) typed.pop_back();
        return;
    }
    typed += utf8;
    if (typed.size() <= most) return;
    // With 1030 bytes the surplus is 6. If byte 6 is the second half of a letter that began at 5,
    // the cut moves to 7 and 1023 bytes remain.
    std::size_t surplus = typed.size() - most;
    while (inside_letter(surplus)) surplus++;
    typed.erase(0, surplus);
}

void plug_pad(int slot, std::string description) {
    input.pads[slot] = {.connected = true, .description = std::move(description)};
}
void unplug_pad(int slot) {
    input.pads[slot] = {};
    // The device falls back to the keys only when no other pad is left.
    if (active_pad() < 0 && input.device == played_with::gamepad) input.device = played_with::keys;
}

void move_pad_button(int slot, button which, bool down) {
    if (!pad_connected(slot) || which < pad::a || which > pad::right) return;
    if (down) input.device = played_with::gamepad;
    input.pads[slot].buttons[which - pad::a].move(down);
    input.pads[slot].values[which - pad::a] = down;
}

void move_pad_axis(int slot, button which, double value) {
    if (!pad_connected(slot)) return;
    // This must precede the storing of the value below, since move_pad_button writes 1 or 0 to the
    // same entry: at 0.7 the trigger counts as pressed and axis() still gives 0.7.
    if (which == pad::left_trigger || which == pad::right_trigger) move_pad_button(slot, which, value > 0.5);
    if (std::abs(value) > 0.5) input.device = played_with::gamepad;
    input.pads[slot].values[which - pad::a] = value;
}

void move_focus(bool here) {
    input.in_another_window = !here;
    if (here) return;
    // Fingers are forgotten along with their buttons, so later moves of one still resting on the
    // screen do nothing until it lands again.
    input.fingers = {};
    for (auto& each : input.keys) each.move(false);
    for (auto& each : input.touches) each.move(false);
    for (auto& pad : input.pads)
        for (auto& each : pad.buttons) each.move(false);
}

void finish_input_frame() {
    // Has to be looked up before the loops below, which clear pressed. Presses that a control took
    // are already gone, so only an unclaimed finger is found.
    const auto landed = std::ranges::find(input.touches, true, &button_state::pressed);
    for (auto& each : input.keys) each.finish_frame();
    for (auto& each : input.touches) each.finish_frame();
    for (auto& pad : input.pads)
        if (pad.connected)
            for (auto& each : pad.buttons) each.finish_frame();
    input.wheel = 0;
    // Comes after the loops, because the click it sets must reach the next frame as a fresh press.
    if (landed != input.touches.end()) follow_new_finger(int(landed - input.touches.begin()));
}

// Connected pads go too: they count as missing until plug_pad is called for them again.
void forget_input() { input = {}; }

}  // namespace tavrelo
