/*
 * Runs and draws one window of the in-game desktop, with its title bar, its buttons and the
 * program inside. In step() the buttons, the resize corner and the title bar are offered the press
 * in turn, and the program gets its step last, if the window is still shown. Positions within the
 * window count from its upper left corner, for the pointer as for drawing. A site fills the screen
 * from the start and can be neither resized nor moved.
 */
#include "computer/window.h"

#include <algorithm>

#include "computer/computer.h"
#include "engine/input.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/state.h"
#include "frame/text.h"

namespace tavrelo {

namespace {

constexpr double title_height = 24, btn_size = 18, btn_padding = 4, resize_corner = 12;
constexpr double thumb = 14;  // px by which the buttons reach beyond the frame

// Like std::clamp, but when there is no room at all the lower end holds.
double within(double value, double least, double most) { return std::max(least, std::min(value, most)); }

}  // namespace

pc_window::pc_window(app type, std::unique_ptr<application> its_program)
    : _type{type}, program{std::move(its_program)} {
    // The program keeps a bare pointer to this window, so the window must stay at its address as
    // long as the program uses it.
    program->window = this;
    if (facts_of(type).site) fill_screen(true);
}

// Buttons are counted from the right edge, 22 px apart: in a window 300 px wide number 0 spans x
// 278 to 296 and number 1 spans 256 to 274.
box pc_window::button_area(title_button which) const {
    double right = win_w - btn_padding - int(which) * (btn_size + btn_padding);
    return {right - btn_size, btn_padding, right, btn_padding + btn_size};
}

bool pc_window::reached_by(double x, double y) const {
    return box{0, -thumb, win_w + thumb, win_h + thumb}.contains({x - win_x, y - win_y});
}

bool pc_window::pressed_on(const box& area) const {
    auto [x, y] = pointer();
    // The press is taken last, only once the pointer is known to be inside, so a miss leaves it
    // for the next area that asks.
    return has_pointer && area.contains({x - win_x, y - win_y}) && take(key::left_click);
}

void pc_window::fill_screen(bool full) {
    _full = full;
    if (full) win_x = 332, win_y = 109, win_w = 607, win_h = 433;
    else win_x = 400, win_y = 150, win_w = 300, win_h = 200;
}

void pc_window::show(int turn) {
    shown = true;
    raised = turn;
    _size = 0.7;
    program->shown();
}

void pc_window::hide() {
    shown = false;
    program->hidden();
}

void pc_window::step() {
    _size = approach(_size, 1, 0.05 * frame.dt);
    bool site = facts_of(_type).site;
    auto pressed_button = [&](title_button which) {
        box area = button_area(which);
        // Half the padding goes to each neighbour, so the areas of adjacent buttons touch without
        // overlapping. The close button reaches on to 14 px beyond the frame.
        constexpr double gap = btn_padding / 2;
        double beyond = which == close_button ? btn_padding + thumb : gap;
        return pressed_on({area.left - gap, -thumb, area.right + beyond, area.bottom + gap});
    };
    // The buttons lie on the title bar, so they must have their turn before move(), which would
    // otherwise start a drag.
    if (pressed_button(close_button)) closed = true;
    if (pressed_button(hide_button)) hide();
    if (!site && pressed_button(full_button)) fill_screen(!_full);
    if (!site) resize();
    if (!_full) move();
    if (shown) program->step();
}

void pc_window::move() {
    auto [x, y] = pointer();
    // Remembers where the bar was grabbed, so the window keeps that point under the pointer
    // instead of jumping to it.
    if (pressed_on({0, 0, win_w, title_height})) dragging = true, drag_off_x = x - win_x, drag_off_y = y - win_y;
    dragging = dragging && held(key::left_click);
    if (!dragging) return;
    win_x = within(x - drag_off_x, desktop_box.left, desktop_box.right - win_w);
    win_y = within(y - drag_off_y, desktop_box.top, desktop_box.bottom - win_h);
}

void pc_window::resize() {
    constexpr double below_desktop = 50;  // px
    auto [x, y] = pointer();
    if (pressed_on({win_w - resize_corner, win_h - resize_corner, win_w + thumb, win_h + thumb})) resizing = true;
    resizing = resizing && held(key::left_click);
    if (!resizing) return;
    // A size set by hand ends the full state, so move() works again from this frame on.
    _full = false;
    win_w = within(x - win_x, 100, desktop_box.right - win_x);
    win_h = within(y - win_y, 80, desktop_box.bottom + below_desktop - win_y);
}

void pc_window::draw() const {
    // Shifts the corner so that the window grows about its centre: at 0.7 a width of 300 is drawn
    // as 210, with 45 px left on either side.
    drawn_at corner{win_x + win_w * (1 - _size) / 2, win_y + win_h * (1 - _size) / 2, _size};
    constexpr double round = 5;
    box whole{0, 0, win_w, win_h};
    fill_box({-5, 5, win_w - 5, win_h + 5}, ink, 0.35, round);
    fill_box(whole, facts_of(_type).page, 1, round);
    {
        // The block ends the clipping before the frame and title bar are drawn. The program still
        // counts from the window's top, so whatever it draws in the first 24 px is cut off.
        clip page{{0, title_height, win_w, win_h}};
        program->draw();
    }
    if (!facts_of(_type).site)
        for (double step : {4, 8}) draw_line(win_w - step, win_h - 2, win_w - 2, win_h - step, faded, 1, 1.5);
    draw_title_bar();
    draw_box(whole, red, 1, 2, round);
}

void pc_window::draw_title_bar() const {
    constexpr color steel = rgb(128, 128, 128);
    box bar{1, 1, win_w - 1, title_height};
    fill_gradient(bar, mix(steel, white, 0.25), mix(steel, ink, 0.25));
    draw_line(bar.left, title_height, bar.right, title_height, red, 1, 2);
    double room = win_w - 3 * (btn_size + btn_padding) - 18;
    draw_text_outline_transformed(9, title_height / 2, facts_of(_type).caption(), ink, white, 1.5, 0.7, 0.7,
                                  {.face = &by_language(Montserrat), .h = halign::left, .width = room});

    for (title_button which : {close_button, full_button, hide_button}) {
        box area = button_area(which);
        auto [x, y] = area.middle();
        bool works = which != full_button || !facts_of(_type).site;
        color sign = works ? red : faded;
        fill_box(area, which == close_button ? red : white, 1, 3);
        if (which == full_button) fill_box(box::around(x, y, btn_size - 6, btn_size - 6), sign);
        if (which == hide_button) fill_box(box::around(x, y, 10, 3), sign);
        if (which == close_button)
            for (double side : {-4, 4}) draw_line(x - side, y - 4, x + side, y + 4, white, 1, 3);
        draw_box(area, ink, 1, 1, 3);
    }
}

}  // namespace tavrelo
