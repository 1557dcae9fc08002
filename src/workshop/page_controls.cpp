/*
 * The shared controls of the workshop's pages. Most are drawn and read in one call: the page draws
 * a button or tab each frame and learns at once whether it was pressed, and nothing is remembered
 * between frames except a slider's drag. The functions that begin with draw only draw. Input that
 * is taken is used up, so where two areas overlap the one that is run first gets the click.
 */
#include "workshop/page_controls.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/control.h"
#include "frame/menu_input.h"
#include "frame/panel.h"
#include "frame/state.h"
#include "frame/text.h"
#include "save/bindings.h"
#include "world/state.h"

namespace tavrelo {

namespace {

constexpr sprite spr_ui_button = "spr_ui_button";
constexpr color tab_lit = rgb(90, 74, 122);

// What one move button does and how it looks: which member of moves it changes and in which
// direction, its key and pad button, and its picture.
struct move_kind {
    double moves::*amount;
    int sign;
    button key, pad;
    sprite icon;
    double scale, angle = 0;
    bool mirrored = false;
};
constexpr move_kind move_kinds[] = {
    // by move_button::what
    {&moves::x, -1, 'A', pad::left, "spr_arrow", 0.42, 0, true},
    {&moves::x, 1, 'D', pad::right, "spr_arrow", 0.42},
    {&moves::y, -1, 'W', pad::up, "spr_arrow", 0.42, 90},
    {&moves::y, 1, 'S', pad::down, "spr_arrow", 0.42, -90},
    {&moves::angle, -1, 'Q', pad::left_shoulder, "spr_menu_retry", 0.56},
    {&moves::angle, 1, 'E', pad::right_shoulder, "spr_menu_retry", 0.56, 0, true},
    {&moves::size, -1, key::control, pad::left_trigger, "spr_menu_menos", 0.9},
    {&moves::size, 1, key::shift, pad::right_trigger, "spr_menu_mais", 0.9},
};

void draw_move_button(const move_button& one, bool lit) {
    const move_kind& kind = move_kinds[one.what];
    // Relies on the four arrows standing first in move_button::what, with down as the last of
    // them.
    bool arrow = one.what <= move_button::down;  // the others have a frame of their own for being lit
    double scale = kind.scale * (lit ? 1.1 : 1);
    // A lit arrow is tinted amber, while the other icons switch to frame 1. Mirroring is a
    // negative xscale, which lets one picture serve both directions.
    draw_sprite(
        kind.icon, lit && !arrow, one.at.x, one.at.y,
        {kind.mirrored ? -scale : scale, scale, kind.angle, lit && arrow ? amber : white, one.enabled ? 1 : 0.25});
}

void write_keys(point at, std::string_view keys, bool enabled) {
    draw_text_outline_transformed(at.x, at.y, keys, ink, faded, 1, 0.6, 0.6,
                                  {.face = &Montserrat_Italic, .alpha = enabled ? 1 : 0.4});
}

}  // namespace

void draw_page_plate(const box& area) {
    fill_box(area, night, 1, 14);
    draw_box(area, amber, 0.9, 2, 14);
}

void draw_page_label(point at, std::string_view text, color fill, double scale, double width, double alpha) {
    // Text in the colour of the outline gets none, as it would only look thicker.
    draw_text_outline_transformed(at.x, at.y, text, ink, fill, fill == ink ? 0 : 2, scale, scale,
                                  {.alpha = alpha, .width = width});
}

void draw_page_button(const box& area, std::string_view label, bool enabled, double alpha) {
    bool lit = enabled && area.contains(pointer());
    // Lit by the pointer alone; a disabled button does not react to it.
    button_look how = lit ? button_look::selected : enabled ? button_look::idle : button_look::disabled;
    point at = area.middle();
    // The picture has a margin for its glow.
    draw_sprite(spr_ui_button, int(how), at.x, at.y,
                {.xscale = 1.1 * area.width() / spr_ui_button.width(),
                 .yscale = 1.3 * area.height() / spr_ui_button.height(),
                 .alpha = alpha});
    // Low buttons get smaller text: a height of 35 gives 0.925, and from 38 on it is full size.
    draw_page_label(at, label,
                    lit       ? ink
                    : enabled ? cream
                              : faded,
                    std::min(area.height() / 40 + 0.05, 1.0), 0.8 * area.width(), alpha);
}

bool page_button(const box& area, std::string_view label, bool enabled, double alpha) {
    draw_page_button(area, label, enabled, alpha);
    // A disabled button leaves the click untaken, so something else may still get it.
    return enabled && take_click(area);
}

void draw_page_tab(const box& area, std::string_view label, bool active) {
    fill_box(area, active ? amber : area.contains(pointer()) ? tab_lit : plum, 1, 8);
    draw_box(area, ink, 1, 2, 8);
    draw_page_label(area.middle(), label, active ? ink : cream, area.height() < 40 ? 0.8 : 1, area.width() - 16);
}

bool page_tab(const box& area, std::string_view label, bool active) {
    draw_page_tab(area, label, active);
    return take_click(area);
}

bool page_exit_button() { return icon_button("spr_menu_exit", 1220, 655, {.xscale = 1.2, .yscale = 1.2}); }

bool take_next_tab(point hint) {
    draw_hint(hint, "(TAB)", "spr_pad_y");
    return take_any({key::tab, pad::y});
}

// The bar is dragged first and then stepped. Positive steps raise the value, although they come
// from pressing down.
void page_slider::run(const box& bar, const value_range& range, double& value, int steps_down) {
    _drag.drag(bar, range, value);
    auto within = [&](double any) { return std::clamp(any, range.least, range.most); };
    // Clamped before the step as well as after, so a value far outside starts from the nearest
    // end: in a range of 0 to 50 by 0.5, 60 stepped by -1 gives 49.5. Without a step this line
    // leaves the value as it is.
    if (steps_down) value = within(within(value) + steps_down * range.step);
    draw_bar(bar, range.share_of(value), tomato);
}

// Only the axis that is pushed further counts, so a slanted push does not move two things at once.
// On a tie it is the horizontal one.
int right_stick_step(button along) {
    const bool upright = std::abs(axis(pad::right_y)) > std::abs(axis(pad::right_x));
    return upright == (along == pad::right_y) ? stick_step(along) : 0;
}

int take_side_slider_steps() {
    // The stick is ignored until its cooldown has run out; the keys are not.
    const int stick = frame.joystick_cd <= 0 ? right_stick_step(pad::right_y) : 0;
    // Key and stick in the same direction count as one step, and opposite directions cancel out.
    return (take(key::down) || stick > 0) - (take(key::up) || stick < 0);
}

moves run_move_buttons(std::span<const move_button> buttons) {
    constexpr double reach = 30;  // px
    // The sticks are added whatever buttons the page passes. They add to a held key, so an amount
    // may exceed 1.
    moves made{.x = double(frame.joy_x + right_stick_step(pad::right_x)), .y = double(frame.joy_y)};
    for (const move_button& each : buttons) {
        const move_kind& kind = move_kinds[each.what];
        bool under = std::hypot(pointer().x - each.at.x, pointer().y - each.at.y) < reach;
        draw_move_button(each, each.enabled && (under || held(kind.key)));
        // The click is used up even on a disabled button, so that nothing beneath it reacts.
        if (under) take(key::left_click);
        // Keys and pointer act as long as they are held, the pad button by what take() gives. The
        // single bars make sure that the pad press is taken even when the key is down, and
        // together they still count once.
        if (each.enabled && (held(kind.key) | take(kind.pad) | (under && held(key::left_click))))
            made.*kind.amount += kind.sign;
    }
    return made;
}

// For a pair of buttons: on a gamepad their names replace the keys, and for fingers there is no
// hint at all.
void draw_hint(point at, std::string_view keys, std::array<button, 2> on_pad, bool enabled) {
    if (last_device() == played_with::fingers) return;
    std::string names{keys};
    if (last_device() == played_with::gamepad)
        names = fmt::format("({}/{})", gamepad_button_name(on_pad[0]), gamepad_button_name(on_pad[1]));
    write_keys(at, names, enabled);
}

void draw_hint(point at, std::string_view keys, sprite on_pad) {
    if (last_device() == played_with::fingers) return;
    if (last_device() == played_with::gamepad) return draw_pad_hint(on_pad, at);
    // The width is reckoned from the number of characters: "(SHIFT)" has 7 and gets 53 px.
    fill_box(box::around(at.x, at.y, 7 * keys.size() + 4, 22), night, 1, 6);  // it may stand on the light wall
    write_keys(at, keys, true);
}

}  // namespace tavrelo
