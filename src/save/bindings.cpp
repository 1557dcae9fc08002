/*
 * Turns the eight driving actions into keys and gamepad buttons, and keeps the player's choice in
 * two small text files. Loading puts the standard layout in place first and lets the file override
 * it action by action, so a damaged line costs only its own action. A number's position in the
 * file is its action, in the order of the enum, for reader and writer alike. The checks then ask
 * about the button stored for an action: keys pass through can_drive and either_side, gamepad
 * buttons need an active pad.
 */
#include "save/bindings.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <string_view>
#include <utility>

#include "engine/files.h"
#include "frame/state.h"
#include "frame/text8.h"

namespace tavrelo {

namespace {

constexpr const char* keyboard_file = "controls.sav";
constexpr const char* gamepad_file = "gamepad_controls.sav";

struct named_key {
    button code;
    text8 name;
};
constexpr named_key translated_keys[] = {
    {key::space, {"ESPAÇO", "SPACE", "ESPACIO", "SPAZIO", "ESPACE", "空格", "ПРОБЕЛ", "スペース"}},
    {key::up, {"CIMA", "UP", "ARRIBA", "SU", "HAUT", "上", "ВВЕРХ", "上"}},
    {key::down, {"BAIXO", "DOWN", "ABAJO", "GIÙ", "BAS", "下", "ВНИЗ", "下"}},
    {key::left, {"ESQUERDA", "LEFT", "IZQUIERDA", "SINISTRA", "GAUCHE", "左", "ВЛЕВО", "左"}},
    {key::right, {"DIREITA", "RIGHT", "DERECHA", "DESTRA", "DROITE", "右", "ВПРАВО", "右"}},
};
constexpr std::pair<button, const char*> other_keys[] = {
    {key::shift, "SHIFT"},  {key::left_shift, "SHIFT"},    {key::right_shift, "SHIFT"},
    {key::control, "CTRL"}, {key::left_control, "CTRL"},   {key::right_control, "CTRL"},
    {key::alt, "ALT"},      {key::enter, "ENTER"},         {key::escape, "ESC"},
    {key::tab, "TAB"},      {key::backspace, "BACKSPACE"},
};

struct button_names {
    const char *letters, *shapes;
};
// Indexed by code minus pad::a, so the rows must keep the order of the pad codes, without gaps.
constexpr button_names pad_buttons[] = {
    // from pad::a on
    {"A", "CROSS"},
    {"B", "CIRCLE"},
    {"X", "SQUARE"},
    {"Y", "TRIANGLE"},
    {"LB", "L1"},
    {"RB", "R1"},
    {"LT", "L2"},
    {"RT", "R2"},
    {"VIEW", "SHARE"},
    {"MENU", "OPTIONS"},
    {"L3", "L3"},
    {"R3", "R3"},
    {"D-PAD UP", "D-PAD UP"},
    {"D-PAD DOWN", "D-PAD DOWN"},
    {"D-PAD LEFT", "D-PAD LEFT"},
    {"D-PAD RIGHT", "D-PAD RIGHT"},
};

// Also guards the lookup in pad_buttons: a code outside this range would index past the table.
bool is_pad_button(int code) { return code >= pad::a && code <= pad::right; }

// Each of the two Shift keys stands for both, and so with Ctrl.
button either_side(button code) {
    if (code == key::left_shift || code == key::right_shift) return key::shift;
    return code == key::left_control || code == key::right_control ? key::control : code;
}

// A line for each action. One that is no plain number, or no button of this kind, leaves its action alone.
void read_bindings(const char* name, bindings& target, bool (*allowed)(int)) {
    std::string text = read_file(save_folder() + name, 4096).bytes;
    std::string_view rest = text;
    // Once the text runs out the remaining lines are empty and hold no number, so their actions
    // keep what the caller put in target.
    for (button& each : target) {
        std::string_view line = rest.substr(0, rest.find('\n'));
        // The last line may lack its newline; size plus one would then reach past the end, which
        // remove_prefix does not allow.
        rest.remove_prefix(std::min(line.size() + 1, rest.size()));
        if (line.ends_with('\r')) line.remove_suffix(1);
        int code = -1;
        auto [end, error] = std::from_chars(line.data(), line.data() + line.size(), code);
        // The number must fill the line: "87" binds W, while "87x" or " 87" changes nothing.
        if (error == std::errc{} && end == line.data() + line.size() && allowed(code)) each = code;
    }
}

bool write_bindings(const char* name, const bindings& source) {
    std::string text;
    for (button each : source) text += fmt::format("{}\n", each);
    return write_file(save_folder() + name, text);
}

}  // namespace

bool can_drive(button code) {
    return code == key::shift || code == key::control || (code >= 32 && code <= 126) || (code >= 160 && code <= 255);
}

// can_drive judges the code as stored, before a left or right Shift or Ctrl is widened to the
// common one.
bool check_control(button code) { return can_drive(code) && held(either_side(code)); }
bool check_control_pressed(button code) { return can_drive(code) && pressed(either_side(code)); }

// The tables come first, so a key named there does not show as its bare character. A language out
// of range falls back to entry 0. Of keys in neither table, 87 gives "W" and 200 gives "KEY 200".
std::string get_key_name_translated(button code, int language) {
    for (auto& each : translated_keys)
        if (each.code == code) return each.name.in[language >= 0 && language < tongue::count ? language : 0];
    for (auto& [other, name] : other_keys)
        if (other == code) return name;
    return code >= 32 && code <= 126 ? std::string(1, char(code)) : fmt::format("KEY {}", code);
}
std::string get_key_name(button code) { return get_key_name_translated(code, 0); }

void load_controls() {
    controls = standard_keys;
    read_bindings(keyboard_file, controls, can_drive);
}
bool save_controls() { return write_bindings(keyboard_file, controls); }
void reset_controls() {
    controls = standard_keys;
    save_controls();
}

bool gamepad_control_check(action::name which) { return active_pad() >= 0 && held(gamepad_controls[which]); }
bool gamepad_control_pressed(action::name which) { return active_pad() >= 0 && pressed(gamepad_controls[which]); }
double gamepad_control_value(action::name which) { return active_pad() >= 0 ? axis(gamepad_controls[which]) : 0; }

bool driving_control_pressed() {
    return std::ranges::any_of(controls, check_control_pressed) ||
           (active_pad() >= 0 && std::ranges::any_of(gamepad_controls, pressed));
}

button gamepad_capture_button() {
    // A 0 from pressed_pad() means no button, which callers see as -1.
    button first = pressed_pad();
    return first ? first : -1;
}

std::string gamepad_button_name(button code) {
    if (!is_pad_button(code)) return fmt::format("BTN {}", code);
    auto& names = pad_buttons[code - pad::a];
    return frame.gamepad_type == pad_shapes ? names.shapes : names.letters;
}

void gamepad_controls_load() {
    gamepad_controls = standard_buttons;
    read_bindings(gamepad_file, gamepad_controls, is_pad_button);
}
bool gamepad_controls_save() { return write_bindings(gamepad_file, gamepad_controls); }
void gamepad_controls_reset() {
    gamepad_controls = standard_buttons;
    gamepad_controls_save();
}

}  // namespace tavrelo
