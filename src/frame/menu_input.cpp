/*
 * Translates keys, pad, stick and pointer into menu actions. The take functions consume what they
 * report, so the first caller in a frame gets it; the stick's direction is consumed by setting it
 * to 0.
 */
#include "frame/menu_input.h"

#include <cmath>

#include "engine/game.h"
#include "engine/input.h"
#include "frame/state.h"
#include "frame/transition.h"

namespace tavrelo {

namespace {

long rest_taken_in = -1;  // a frame

bool take_stick(int& direction, int wanted) {
    if (direction != wanted) return false;
    direction = 0;
    return true;
}

}  // namespace

// Both are asked, so that a key and the stick in one frame count once.
bool take_left() { return take_any({key::left, 'A', pad::left}) | take_stick(frame.joy_x, -1); }
bool take_right() { return take_any({key::right, 'D', pad::right}) | take_stick(frame.joy_x, 1); }
bool take_up() { return take_any({key::up, 'W', pad::up}) | take_stick(frame.joy_y, -1); }
bool take_down() { return take_any({key::down, 'S', pad::down}) | take_stick(frame.joy_y, 1); }
bool take_confirm() { return take_any({key::enter, key::space, pad::a, pad::x}); }
bool take_back() { return take_any({key::escape, key::backspace, pad::b, pad::y}); }
bool take_page_confirm() { return take_any({key::enter, key::space, pad::a}); }
bool take_page_back() { return take_any({key::escape, key::backspace, pad::b}); }

bool take_any_button() {
    // While Escape is freshly pressed no other key counts, but a click or pad button still does.
    const button key = pressed(key::escape) ? 0 : pressed_key(), click = pressed_click();
    return (key && take(key)) || (click && take(click)) || take_any({pad::a, pad::b, pad::x, pad::y});
}

// The area is tested first, so a click outside it is not consumed.
bool take_click(const box& area) { return area.contains(drawn_pointer()) && take(key::left_click); }

void take_the_rest() {
    take_all();
    frame.joy_x = frame.joy_y = 0;
    frame.pointer_moved = false;
    // Remembers the frame instead of a flag, so rest_is_taken() turns false by itself in the next
    // one.
    rest_taken_in = frame_number();
}

bool rest_is_taken() { return rest_taken_in == frame_number(); }

bool points_at(const box& area) { return frame.pointer_moved && area.contains(drawn_pointer()); }

// The press is taken at once, but its meaning is told later: a swipe as soon as the pointer has
// gone more than 50 px, a tap on release before that. The longer axis decides, so 60 right and 20
// down is swipe_right.
gesture::kind gesture::follow(const box& area) {
    constexpr double swipe = 50;  // px
    point at = drawn_pointer();
    if (take_click(area)) _pressed = true, _start = at;
    // Forgets the press, so that letting go during a change of room is no tap.
    if (leaving_room()) _pressed = false;
    if (!_pressed) return none;
    double right = at.x - _start.x, down = at.y - _start.y;
    bool sideways = std::abs(right) > std::abs(down);
    if (std::abs(sideways ? right : down) > swipe) {
        // Ends the gesture while the button may still be down; otherwise the same press would
        // report again.
        _pressed = false;
        return sideways ? (right > 0 ? swipe_right : swipe_left) : (down > 0 ? swipe_down : swipe_up);
    }
    if (held(key::left_click)) return none;
    _pressed = false;
    return tap;
}

}  // namespace tavrelo
