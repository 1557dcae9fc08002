// Keys, mouse, fingers and gamepads as SDL reports them.
#include "engine/devices.h"

#include <SDL.h>

#include <algorithm>
#include <array>
#include <utility>

#include "engine/draw_list.h"
#include "engine/log.h"
#include "engine/screen.h"

namespace tavrelo {

namespace {

// Empty means that SDL is asked. With a value, keyboard_shown() answers with it and
// show_keyboard() changes it instead of calling SDL.
std::optional<bool> made_up_keyboard;
// While set, SDL's text input is off and handle_input() makes text out of key presses with
// digit_of(). Both at once would type a digit twice.
bool keys_type_digits = false;

struct key_code {
    SDL_Keycode symbol;
    button code;
};
// Searched from the top for symbols that code_of() cannot work out by counting. Two symbols may
// share a code, as both Enter keys do.
constexpr key_code key_codes[] = {
    {SDLK_BACKSPACE, key::backspace},
    {SDLK_TAB, key::tab},
    {SDLK_RETURN, key::enter},
    {SDLK_KP_ENTER, key::enter},
    {SDLK_LSHIFT, key::left_shift},
    {SDLK_RSHIFT, key::right_shift},
    {SDLK_LCTRL, key::left_control},
    {SDLK_RCTRL, key::right_control},
    {SDLK_LALT, key::left_alt},
    {SDLK_RALT, key::right_alt},
    {SDLK_MODE, key::right_alt},
    {SDLK_PAUSE, key::pause},
    {SDLK_CAPSLOCK, key::caps_lock},
    {SDLK_ESCAPE, key::escape},
    {SDLK_AC_BACK, key::escape},
    {SDLK_SPACE, key::space},
    {SDLK_PAGEUP, key::page_up},
    {SDLK_PAGEDOWN, key::page_down},
    {SDLK_END, key::end},
    {SDLK_HOME, key::home},
    {SDLK_LEFT, key::left},
    {SDLK_UP, key::up},
    {SDLK_RIGHT, key::right},
    {SDLK_DOWN, key::down},
    {SDLK_INSERT, key::insert},
    {SDLK_DELETE, key::del},
    {SDLK_KP_MULTIPLY, 106},
    {SDLK_KP_PLUS, 107},
    {SDLK_KP_MINUS, 109},
    {SDLK_KP_PERIOD, 110},
    {SDLK_KP_DIVIDE, 111},
    {SDLK_SEMICOLON, 186},
    {SDLK_EQUALS, 187},
    {SDLK_COMMA, 188},
    {SDLK_MINUS, 189},
    {SDLK_PERIOD, 190},
    {SDLK_SLASH, 191},
    {SDLK_BACKQUOTE, 192},
    {SDLK_LEFTBRACKET, 219},
    {SDLK_BACKSLASH, 220},
    {SDLK_RIGHTBRACKET, 221},
    {SDLK_QUOTE, 222},
};

// Tries the symbol printed on the key first and its place on the keyboard last. On a Russian
// keyboard the key in the place of A has a Cyrillic symbol, matches nothing above and comes out as
// 'A' by its place. 0 means that no code fits.
button code_of(const SDL_Keysym& pressed) {
    SDL_Keycode symbol = pressed.sym;
    if (symbol >= 'a' && symbol <= 'z') return symbol - 'a' + 'A';
    if (symbol >= '0' && symbol <= '9') return symbol;
    // Counts from F1, so F5 becomes key::f1 + 4. This needs the codes after key::f1 to follow one
    // another as SDL's do.
    if (symbol >= SDLK_F1 && symbol <= SDLK_F12) return symbol - SDLK_F1 + key::f1;
    // SDL puts the keypad's 0 after its 9, so the range below, which counts up from 1, cannot
    // include it.
    if (symbol == SDLK_KP_0) return 96;
    if (symbol >= SDLK_KP_1 && symbol <= SDLK_KP_9) return symbol - SDLK_KP_1 + 97;
    for (auto [known, code] : key_codes)
        if (symbol == known) return code;
    // Keyboards whose letters or digits are others, such as Russian and French ones: the place of the key counts.
    SDL_Scancode place = pressed.scancode;
    if (place >= SDL_SCANCODE_A && place <= SDL_SCANCODE_Z) return place - SDL_SCANCODE_A + 'A';
    if (place >= SDL_SCANCODE_1 && place <= SDL_SCANCODE_9) return place - SDL_SCANCODE_1 + '1';
    return place == SDL_SCANCODE_0 ? '0' : 0;
}

// Digits are where they are on every keyboard, whether it wants Shift for them or not. French ones want it for the
// point, which they have on the key of the semicolon.
std::string_view digit_of(const SDL_Keysym& pressed) {
    // 0 stands last because in SDL's scancodes it follows 9, in the upper row and on the keypad
    // alike: the tenth key, at index 9, gives "0".
    constexpr std::string_view digits = "1234567890";
    for (SDL_Scancode first : {SDL_SCANCODE_1, SDL_SCANCODE_KP_1})
        if (pressed.scancode >= first && pressed.scancode < first + 10)
            return digits.substr(pressed.scancode - first, 1);
    // Any of these types a point, so a comma key does too. Other keys give an empty string.
    constexpr SDL_Keycode points[] = {SDLK_PERIOD, SDLK_COMMA, SDLK_SEMICOLON, SDLK_KP_PERIOD, SDLK_KP_COMMA};
    return std::ranges::count(points, pressed.sym) ? "." : "";
}

// SDL counts mouse buttons from 1: left, middle, right. Further ones, such as the side buttons
// from 4 on, give 0.
button code_of_mouse(int number) {
    constexpr button codes[] = {0, key::left_click, key::middle_click, key::right_click};
    return number > 0 && number < int(std::size(codes)) ? codes[number] : 0;
}

// In the order of SDL_GameControllerButton.
constexpr button pad_buttons[] = {pad::a,
                                  pad::b,
                                  pad::x,
                                  pad::y,
                                  pad::select,
                                  0,
                                  pad::start,
                                  pad::left_stick,
                                  pad::right_stick,
                                  pad::left_shoulder,
                                  pad::right_shoulder,
                                  pad::up,
                                  pad::down,
                                  pad::left,
                                  pad::right};
// In the order of SDL_GameControllerAxis.
constexpr button pad_axes[] = {pad::left_x,  pad::left_y,       pad::right_x,
                               pad::right_y, pad::left_trigger, pad::right_trigger};

// The index is the slot that plug_pad() and the pad moves are given. Null marks a free slot;
// anything else is an open controller, which close_controller() has to close.
std::array<SDL_GameController*, pad_slots> controllers{};

// Looks up the instance id, which SDL's button, axis and removal events carry. -1 if no slot holds
// that controller.
int slot_of(SDL_JoystickID id) {
    auto has_id = [&](SDL_GameController* each) {
        return each && SDL_JoystickInstanceID(SDL_GameControllerGetJoystick(each)) == id;
    };
    auto found = std::ranges::find_if(controllers, has_id);
    return found == controllers.end() ? -1 : int(found - controllers.begin());
}

// Here SDL's number is a device index, not the instance id that slot_of() looks for. The
// controller takes the lowest free slot; when all are taken it is left unopened.
void open_controller(int device) {
    auto free = std::ranges::find(controllers, nullptr);
    if (free == controllers.end()) return;
    *free = SDL_GameControllerOpen(device);
    // A failed open has put null into the slot, so the slot is still free for the next controller.
    if (!*free) return log_warning("gamepad: {}", SDL_GetError());
    // SDL gives null for a controller without a name, and a std::string must not be made from
    // null.
    const char* name = SDL_GameControllerName(*free);
    plug_pad(int(free - controllers.begin()), name ? name : "");
}

// Controllers that never got a slot are reported as removed too, hence the check for -1.
void close_controller(SDL_JoystickID id) {
    int slot = slot_of(id);
    if (slot < 0) return;
    // Empties the slot and closes what was in it in one step, so slot_of() never meets a closed
    // controller.
    SDL_GameControllerClose(std::exchange(controllers[slot], nullptr));
    unplug_pad(slot);
}

// SDL gives a finger's place as a share of the window, 0 to 1. At 0.5 in a window 800 wide it is
// at 400, which window_to_canvas() then turns into canvas coordinates. Lifting needs no place.
void handle_finger(const SDL_TouchFingerEvent& event) {
    if (event.type == SDL_FINGERUP) return lift_finger(event.fingerId);
    int width = 0, height = 0;
    SDL_GetWindowSize(screen_window(), &width, &height);
    move_finger(event.fingerId, window_to_canvas({event.x * width, event.y * height}), event.type == SDL_FINGERDOWN);
}

}  // namespace

void hide_system_pointer(bool hidden) { SDL_ShowCursor(hidden ? SDL_DISABLE : SDL_ENABLE); }

void replace_screen_keyboard(std::optional<bool> shown) { made_up_keyboard = shown; }

bool keyboard_shown() {
    if (made_up_keyboard) return *made_up_keyboard;
    return screen_window() && SDL_IsScreenKeyboardShown(screen_window());
}

// A number is typed by its keys alone: Japanese text would make "１。２" of it.
void accept_text(bool accepted, bool digits) {
    // Digits are taken from keys only where there is no screen keyboard, since that one needs
    // SDL's text input to be on.
    keys_type_digits = accepted && digits && !SDL_HasScreenKeyboardSupport();
    accepted && !keys_type_digits ? SDL_StartTextInput() : SDL_StopTextInput();
}

// Tells SDL where the text field is, so that an input method can open its suggestions beside it.
// The field is in the coordinates of the current drawing state, so it goes through that placement
// to the canvas and then to the window.
void place_text(const box& field) {
    const placement& drawn = listed.state().to_target;
    point from = canvas_to_window(drawn(field.left, field.top)),
          to = canvas_to_window(drawn(field.right, field.bottom));
    SDL_Rect place{int(from.x), int(from.y), int(to.x - from.x), int(to.y - from.y)};
    // Kept between calls so that SDL hears of the field only when it has moved or changed its
    // size.
    static SDL_Rect last;
    if (screen_window() && !SDL_RectEquals(&place, &last)) SDL_SetTextInputRect(&(last = place));
}

void show_keyboard(bool shown, bool digits) {
    if (made_up_keyboard) return replace_screen_keyboard(shown);
    if (!SDL_HasScreenKeyboardSupport()) return;  // elsewhere typing always works
    if (!shown) return SDL_StopTextInput();
    // The hint has to be set before SDL_StartTextInput() brings up the keyboard it is meant for.
    SDL_SetHint("SDL_ANDROID_TEXT_INPUT_TYPE", digits ? "number" : "text");
    SDL_StartTextInput();
}

void handle_input(const SDL_Event& event) {
    switch (event.type) {
        case SDL_KEYDOWN:
        case SDL_KEYUP: {
            button code = code_of(event.key.keysym);
            // Comes before the check for repeats, so holding down 5 goes on typing 5.
            if (keys_type_digits && event.type == SDL_KEYDOWN) type_text(digit_of(event.key.keysym));
            // A held key counts as one press, so repeats do not get to move_button().
            if (!event.key.repeat) return move_button(code, event.type == SDL_KEYDOWN);
            // Only repeats come this far. SDL_TEXTINPUT does not report backspace, so each repeat
            // is passed on as a "\b".
            if (code == key::backspace) type_text("\b");
            return;
        }
        case SDL_TEXTINPUT:
            return type_text(event.text.text);
        case SDL_MOUSEMOTION:
            return move_pointer(window_to_canvas({double(event.motion.x), double(event.motion.y)}));
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            return move_button(code_of_mouse(event.button.button), event.type == SDL_MOUSEBUTTONDOWN);
        case SDL_MOUSEWHEEL:
            // For a flipped wheel SDL reports the opposite sign; this turns it back.
            return turn_wheel_by(event.wheel.direction == SDL_MOUSEWHEEL_FLIPPED ? -event.wheel.y : event.wheel.y);
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP:
            return handle_finger(event.tfinger);
        case SDL_CONTROLLERDEVICEADDED:
            // This event carries a device index, while the one for removal below carries an
            // instance id.
            return open_controller(event.cdevice.which);
        case SDL_CONTROLLERDEVICEREMOVED:
            return close_controller(event.cdevice.which);
        case SDL_CONTROLLERBUTTONDOWN:
        case SDL_CONTROLLERBUTTONUP:
            // Newer controllers may have buttons beyond the table, which are ignored.
            if (event.cbutton.button < std::size(pad_buttons))
                move_pad_button(slot_of(event.cbutton.which), pad_buttons[event.cbutton.button],
                                event.type == SDL_CONTROLLERBUTTONDOWN);
            return;
        case SDL_CONTROLLERAXISMOTION:
            // SDL's axes go from -32768 to 32767, so the lowest value would come out a little
            // under -1 without the limit.
            if (event.caxis.axis < std::size(pad_axes))
                move_pad_axis(slot_of(event.caxis.which), pad_axes[event.caxis.axis],
                              std::max(-1.0, event.caxis.value / 32767.0));
            return;
    }
}

}  // namespace tavrelo
