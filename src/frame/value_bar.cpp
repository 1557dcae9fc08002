/*
 * Lets a number be set by dragging, by key steps or by typing, and keeps each result inside its
 * value_range. The slider and the number_entry hold their own state between frames, while the
 * value belongs to the caller. value_row joins the two: show() draws the row and handles the bar,
 * and read_typing() takes over while a number is typed.
 */
#include "frame/value_bar.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/input.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/input_lock.h"
#include "frame/menu_input.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "frame/text8.h"

namespace tavrelo {

namespace {

constexpr double reach = 15;  // px beside the bar where it can be taken too

bool stands(const box& bar) { return bar.height() > bar.width(); }

// Digits and the first point, which in half of the world is a comma.
std::string number_in(std::string typed, bool whole) {
    // Commas become points first, so one test serves both: "1,5.2" is kept as "1.52". For whole
    // numbers the point goes too, and "1,5" becomes "15".
    std::ranges::replace(typed, ',', '.');
    std::string kept;
    for (char letter : typed)
        if ((letter >= '0' && letter <= '9') || (letter == '.' && !whole && kept.find('.') == kept.npos))
            kept += letter;
    return kept;
}

}  // namespace

// most must differ from least, or this divides by zero.
double value_range::share_of(double value) const { return std::clamp((value - least) / (most - least), 0.0, 1.0); }

bool slider::drag(const box& bar, const value_range& range, double& value) {
    // The reach counts only for the start of a drag. After that _held alone decides, so the
    // pointer may leave the bar until the button is released.
    if (take_click(bar.grown(reach))) _held = true;
    _held = _held && held(key::left_click);
    if (!_held) return false;
    point at = drawn_pointer();
    double share = stands(bar) ? (at.y - bar.top) / bar.height() : (at.x - bar.left) / bar.width();
    // The value follows the pointer freely and is not rounded to range.step. Halfway along a range
    // of 0 to 1 it is 0.5.
    value = lerp(range.least, range.most, std::clamp(share, 0.0, 1.0));
    return true;
}

bool step_by_keys(const value_range& range, double& value) {
    // Left and right in the same frame cancel out. The result is also true when the value already
    // stands at the end of the range.
    int steps = take_right() - take_left();
    if (steps) value = std::clamp(value + steps * range.step, range.least, range.most);
    return steps;
}

void draw_bar(const box& bar, double share, color fill, bool handle) {
    constexpr double radius = 8;
    fill_box(bar, ink, 1, radius);
    box filled = bar, grip = bar;
    if (stands(bar)) {
        filled.bottom = lerp(bar.top, bar.bottom, share);
        grip = {bar.left - 5, filled.bottom - 7, bar.right + 5, filled.bottom + 7};
    } else {
        filled.right = lerp(bar.left, bar.right, share);
        grip = {filled.right - 7, bar.top - 5, filled.right + 7, bar.bottom + 5};
    }
    {
        // The whole bar is painted through a clip, so that the filled part keeps the bar's round
        // corners and ends straight. The block ends the clip before the border is drawn.
        clip shown{filled};
        fill_box(bar, fill, handle ? 1 : 0.5, radius);
    }
    draw_box(bar, faded, 0.6, 2, radius);
    if (!handle) return;
    fill_box(grip, cream, 1, 4);
    draw_box(grip, ink, 1, 2, 4);
}

void number_entry::begin(bool whole) {
    _active.begin(true);
    _whole = whole;
    _text.clear();
    set_typed_text("");
}

void number_entry::cancel() {
    if (!_active) return;
    _active.end();
    set_typed_text("");
}

// The typed text is filtered and written back each frame, so a wrong letter disappears at once.
std::optional<double> number_entry::read(const value_range& range) {
    if (!_active) return {};
    _text = number_in(typed_text(), _whole);
    set_typed_text(_text);
    bool done = take_any({key::enter, key::space, pad::a}) || _active.put_away();
    // cancel() empties the typed text but leaves _text, which is why the number can still be read
    // below.
    if (done || take_any({key::escape, pad::b})) cancel();
    auto number = done ? to_number(_text) : std::nullopt;
    // Limits apply only at the end, not while typing: 7 in a range of 0 to 1 gives 1.
    if (number) number = std::clamp(*number, range.least, range.most);
    return number;
}

// Does not begin the typing itself: on true the caller has to call entry.begin().
bool value_row::show(const caption& what, const value_range& range, double& value, point at, bool marked) {
    box line = box::around(at.x, at.y - 54, 480, 48), bar = box::around(at.x, at.y, 350, 36);
    bool clicked = take_click(line);
    // While a number is typed the bar must not change the value too.
    if (!entry.active()) handle.drag(bar, range, value);

    std::string number = entry.active() ? entry.text() + "_" : fmt::format("{:.{}f}", value, what.decimals);
    bool lit = entry.active() || line.contains(pointer());
    draw_text_outline_transformed(at.x, line.middle().y, labelled(what.label, fmt::format("{} {}", number, what.unit)),
                                  ink, lit ? gold : white, 2, 0.62, 0.62,
                                  {.face = &by_language(Montserrat_Italic2), .width = line.width()});
    if (marked) draw_box(bar.grown(8), amber, 0.8, 2, 14);
    draw_bar(bar, range.share_of(value), what.fill, !entry.active());
    return clicked;
}

// The value changes and the sound plays only if a number came out, but input is locked after
// either ending.
void value_row::read_typing(const value_range& range, double& value) {
    if (!entry.active()) return;
    auto number = entry.read(range);
    if (number) value = *number, play_audio("snd_ui_close");
    if (!entry.active()) lock_input();
}

}  // namespace tavrelo
