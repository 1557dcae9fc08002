/*
 * Draws the plates, cards, buttons, tabs and icons of the menus, and mostly answers in the same
 * call whether the thing drawn was clicked. A panel keeps a single number, its fade: step moves it
 * once a frame, draw makes the veil and the size of the plate from it, and its screen writes on it
 * only once ready() finds it at 0.5. The buttons share one drawing routine and one touch area, so
 * who listens by himself can use the same area.
 */
#include "frame/panel.h"

#include <algorithm>
#include <cmath>

#include "engine/input.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/colours.h"
#include "frame/menu_input.h"
#include "frame/press_guard.h"
#include "frame/state.h"
#include "frame/text.h"
#include "world/state.h"

namespace tavrelo {

namespace {

constexpr sprite spr_ui_base = "spr_ui_base", spr_ui_button = "spr_ui_button";

constexpr double button_height = 60;

}  // namespace

point middle_of_view() { return {view.x + view.width / 2, view.y + view.height / 2}; }

void darken_view(double alpha) {
    fill_box(box{view.x, view.y, view.x + view.width, view.y + view.height}.grown(100), black, alpha);
}

// At dt 1 it takes ten frames either way. The fade has to land on 0.5 itself, as ready() compares
// for equality.
void panel::step(bool open) { fade = approach(fade, open ? 0.5 : 0, 0.05 * frame.dt); }

void panel::draw(double x, double y, double scale, int accent, double veil) const {
    if (fade == 0) return;
    darken_view(fade * veil);
    // Open, at 0.5, this gives half of scale; halfway there, at 0.25, it already gives 0.375,
    // three quarters of the final size.
    double size = 2 * fade * (1 - fade) * scale;  // slower towards the end
    draw_sprite(spr_ui_base, accent, x, y, {.xscale = size, .yscale = size});
}

// Tall enough for a thumb.
void draw_card(const box& area, bool selected, color fill) {
    // The shadow, 5 px lower: it has to come before the card, which covers the rest of it.
    fill_box({area.left, area.top + 5, area.right, area.bottom + 5}, ink, 0.45, 14);
    fill_box(area, selected ? mix(fill, white, 0.12) : fill, 0.95, 14);
    draw_box(area, selected ? amber : rgb(86, 70, 118), 1, selected ? 3 : 2, 14);
}

void draw_heading(double x, double y, std::string_view text, double scale, double width, color fill, halign h) {
    draw_text_outline_transformed(x, y, text, ink, fill, 2, scale, scale,
                                  {.face = &by_language(Montserrat_Italic2), .h = h, .width = width});
}

// Half as tall again as the button that is drawn: 90 px for 60, so a press up to 15 px above or
// below it still counts.
box button_area(double x, double y, double width) { return box::around(x, y, width, 1.5 * button_height); }

// The look is used as a number, for the frame of the sprite and for the colour of the letters: the
// order of button_look, of letters and of the frames must agree.
void draw_button(const box& area, std::string_view label, button_look how, double alpha) {
    constexpr color letters[] = {cream, ink, faded};
    auto [x, y] = area.middle();
    draw_sprite(spr_ui_button, int(how), x, y,
                {.xscale = area.width() / spr_ui_button.width(),
                 .yscale = area.height() / spr_ui_button.height(),
                 .alpha = alpha});
    // A label of two lines is set smaller, so that both fit the height.
    const double size = label.find('\n') == label.npos ? 0.6 : 0.48;
    draw_text_outline_transformed(
        x, y, label, ink, letters[int(how)], how == button_look::selected ? 0 : 2, size, size,
        {.face = &by_language(Montserrat_Italic2), .alpha = alpha, .width = 0.73 * area.width()});
}

void draw_button(point middle, std::string_view label, button_look how, double alpha, double width) {
    draw_button(box::around(middle.x, middle.y, width, button_height), label, how, alpha);
}

bool panel_button(double x, double y, std::string_view label, button_look how, double width, double alpha) {
    draw_button(point{x, y}, label, how, alpha, width);
    // A disabled button does not even ask for the click, which stays there for others.
    return how != button_look::disabled && take_click(button_area(x, y, width));
}

void draw_tab(const box& area, std::string_view label, bool chosen) {
    // Low tabs get smaller corners and letters: one 36 px high has corners of 9 and letters of
    // 0.4. The corners stop growing at 56 px, the letters at 45.
    const double round = std::min(14.0, area.height() / 4);
    const bool pointed_at = area.contains(drawn_pointer());
    fill_box(area, chosen ? teal : pointed_at ? rgb(90, 74, 122) : plum, 1, round);
    draw_box(area, chosen ? turquoise : ink, 1, chosen ? 3 : 2, round);
    const double size = std::min(0.5, area.height() / 90);
    draw_text_outline_transformed(area.middle().x, area.middle().y, label, ink, chosen ? white : cream, 2, size, size,
                                  {.face = &by_language(Montserrat_Italic2), .width = area.width() - 16});
}

bool icon_button(sprite icon, double x, double y, const look& how) {
    constexpr double thumb = 60;
    // A small icon still takes presses on 60 by 60 px. A mirrored one has a negative scale, hence
    // std::abs.
    box area = box::around(x, y, std::max(thumb, icon.width() * std::abs(how.xscale)),
                           std::max(thumb, icon.height() * std::abs(how.yscale)));
    draw_sprite(icon, area.contains(pointer()), x, y, how);
    return take_click(area);
}

void draw_pad_hint(sprite button, point place, double alpha) {
    if (last_device() != played_with::gamepad) return;
    fill_box(box::around(place.x, place.y, 35, 32), black, alpha, 8);
    draw_sprite(button, world.control_view, place.x, place.y, {.xscale = 0.25, .yscale = 0.25, .alpha = alpha});
}

bool notice_button(double x, double y, std::string_view label) {
    static press_guard reading;  // there is one notice at a time
    // Single bars, not double ones: each of the three is taken even when an earlier one was there,
    // so that none is left over for the screen behind.
    const bool closed = take_click(button_area(x, y)) | take_confirm() | take_back();
    // Asked in every frame, pressed or not, because the guard counts down and knows that it is
    // shown only by being called. A press that comes too early is used up and closes nothing.
    const bool listens = !reading.holds_back(closed);
    draw_button(point{x, y}, label, button_look::selected, reading.clarity());
    return closed && listens;
}

}  // namespace tavrelo
