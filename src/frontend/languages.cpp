/*
 * Lets the player pick a language from flags, each an object of its own. They share
 * frontend.language_selected: flag 0 moves it by keys for all of them, and a flag under the
 * pointer takes it over. Only the selected flag accepts a confirmation; it stores its number in
 * definiu_idioma and leads to the menu. flags_seen is shared as well, and its clarity governs how
 * far the flags and their names can be seen.
 */
#include "frontend/languages.h"

#include <algorithm>

#include "engine/input.h"
#include "frame/colours.h"
#include "frame/dt.h"
#include "frame/menu_input.h"
#include "frame/press_guard.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "frame/transition.h"
#include "frontend/state.h"

namespace tavrelo {

namespace {

const object_kind<struct language> kind{"language", {{"_language", &language::_language, 0, tongue::count - 1}}};

constexpr text8 question{"Selecione o idioma",  "Select the language",    "Seleccione el idioma",
                         "Seleziona la lingua", "Sélectionnez la langue", "选择语言",
                         "Выберите язык",       "言語を選択してください"};
constexpr text8 names{"Português", "English", "Español", "Italiano", "Français", "中文", "Русский", "日本語"};

press_guard flags_seen;  // whoever pressed through the intro has not

// Once a frame, for all flags.
void move_by_keys() {
    // Up and down count as four, the length of a row.
    int steps = take_right() - take_left() + 4 * (take_down() - take_up());
    // The count is added so that the remainder cannot be negative: up from 1 gives (1 - 4 + 8) % 8
    // = 5, the flag below it in the other row.
    frontend.language_selected = (frontend.language_selected + steps + tongue::count) % tongue::count;
}

}  // namespace

// Having been here counts as having chosen, so that nobody is asked twice.
void language::created() {
    // Each flag writes the same values, so the order in which they are created does not matter.
    frontend.language_selected = 1;
    frontend.vidioma = 1;
    definiu_idioma = -1;
}

void language::step() {
    // Once a choice has been made, no flag may make another while the room is being left.
    if (leaving_room()) return;
    if (_language == 0) move_by_keys();
    flags_seen.outlasts_presses();
    if (flags_seen.waits()) flags_seen.holds_back(take(pad::start));
    const box area{x - 115, y - 80, x + 115, y + 115};  // with its name
    const bool clicked = take_click(area);              // perhaps by a pointer that has not moved yet
    // This must come before the test below, so that a clicked flag is already the selected one and
    // its click counts.
    if (clicked || points_at(area)) frontend.language_selected = _language;
    if (frontend.language_selected != _language) return;
    if (!clicked && !take_confirm() && !take(pad::start)) return;
    definiu_idioma = _language;
    change_room("Menu");
}

void language::draw() {
    bool selected = frontend.language_selected == _language;
    ease(_size, selected ? 1.15 : 0.95, 0.2);
    const double clear = flags_seen.clarity();
    look larger{.xscale = _size, .yscale = _size};
    // Drawn first and slightly larger, so that only an amber rim shows around the flag.
    if (selected) draw_silhouette(picture, 0, x, y, {.xscale = _size * 1.06, .yscale = _size * 1.08, .tint = amber});
    draw_sprite(picture, 0, x, y, larger);
    // A black cover over the flag: complete at a clarity of 0, and at 1 gone from the selected
    // flag but still a quarter strong on the others.
    draw_silhouette(
        picture, 0, x, y,
        {.xscale = _size, .yscale = _size, .tint = black, .alpha = std::max(1 - clear, selected ? 0 : 0.25)});
    draw_text_outline_ext(x, y + 95 * _size, names.in[_language], black, selected ? amber : white, 2,
                          {.face = &by_language(Montserrat_Italic, _language), .alpha = (selected ? 1 : 0.7) * clear});
    // Left to the selected flag, so that the question appears once and in the language it asks
    // about.
    if (selected)
        draw_text(
            640, 95, question.in[_language],
            {.face = &by_language(Montserrat_Italic2, _language), .outline_width = 2, .h = halign::center, .wave = 4});
}

}  // namespace tavrelo
