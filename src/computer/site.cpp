/*
 * Draws what surrounds a page's own content and decides when a press on it counts. A page calls
 * begin_page first, which runs down _delay and draws the address bar, then draws its content, then
 * calls end_page, which lays the notice over everything and fades it. Ordinary buttons go by
 * _delay, while paying ones go by _notice and the press_guard handed in, so a page holds back its
 * buttons through these two numbers.
 */
#include "computer/site.h"

#include "computer/computer.h"
#include "computer/window.h"
#include "engine/input.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/words.h"

namespace tavrelo {

namespace {

// Opacity that parts a notice being held from one that is fading: above it paying buttons are shut
// and _hold_rate applies, at or below it the faster rate does.
constexpr double well_covered = 0.95;

}  // namespace

void write_on_page(double x, double y, std::string_view text, double scale, color fill, const lettering& how) {
    draw_text_t_color(x, y, text, scale, scale, 0, fill, how);
}

void site::begin_page(std::string_view address, double scrolled) {
    _delay = approach(_delay, 0, 0.05 * frame.dt);
    // The press drops the notice exactly to the threshold, so pays() no longer turns it away in
    // this same frame. The test comes before the shift by scrolled, as whole_page means the
    // visible page.
    if (_notice > well_covered && hovers(whole_page) && pressed(key::left_click)) _notice = well_covered;

    drawn_at moved{0, scrolled};
    box bar{8, 29, width - 8, 49};
    fill_box(bar, rgb(238, 232, 222), 1, 9);
    draw_box(bar, ink, 1, 1.5, 9);
    fill_circle(20, 39, 4, teal);
    write_on_page(32, 39, address, 0.6, ink, {.face = &Montserrat_Italic, .h = halign::left});
}

void site::end_page() {
    if (_notice <= 0) return;
    fill_box(whole_page, black, _notice);
    draw_text_in({30, 60, width - 30, height - 40}, _message, _message_color, 0.8,
                 {.face = &by_language(Montserrat_Italic2), .alpha = _notice});
    // With the default hold rate and a dt of 1, going from 1 to 0.95 takes 50 frames, and the rest
    // is gone in 38 more.
    _notice = approach(_notice, 0, (_notice > well_covered ? _hold_rate : 0.025) * frame.dt);
}

bool site::in_view() const { return computer_listens() && !first<computer>()->covers(*window); }

bool site::pays(press_guard& guard, const box& area) const {
    return in_view() && _notice <= well_covered && guard.accepts(clicked(area));
}

void site::draw_button(const box& area, std::string_view label, color face, bool lit, double alpha) {
    auto [x, y] = area.middle();
    constexpr double round = 6;
    fill_box({area.left, area.top + 4, area.right, area.bottom + 4}, ink, 0.3 * alpha, round);
    fill_box(area, face, alpha, round);
    fill_box({area.left + 4, area.top + 3, area.right - 4, y}, white, 0.18 * alpha, round);
    draw_box(area, ink, alpha, lit ? 4 : 2, round);
    if (lit) draw_box(area.grown(-3), white, alpha, 2, round - 2);
    bool dark = face != gold;
    draw_text_outline_transformed(
        x, y, label, ink, dark ? white : ink, dark ? 1.5 : 0, 0.5, 0.5,
        {.face = &by_language(Montserrat_Italic2), .alpha = alpha, .width = area.width() - 14});
}

bool site::button(const box& area, std::string_view label, color face) const {
    draw_button(area, label, face, hovers(area));
    return chosen(area);
}

bool site::paying_button(press_guard& guard, const box& area, std::string_view label, color face) const {
    draw_button(area, label, face, hovers(area), guard.clarity());
    return pays(guard, area);
}

bool site::back_arrow() const {
    constexpr box area{4, 52, 52, 98};
    double size = hovers(area) ? 0.62 : 0.55;
    draw_sprite("spr_pc_arrow", 2, 28, 75, {.xscale = -size, .yscale = size});
    return clicked(area);
}

void site::announce(std::string message, color fill, double hold_rate) {
    _message = std::move(message);
    _message_color = fill;
    _hold_rate = hold_rate;
    _notice = 1;
}

void site::confirm(std::string message, double hold_rate) {
    announce(std::move(message), mint, hold_rate);
    wait();
    play_audio("snd_computer_buy");
}

void site::refuse() {
    announce(insufficient_funds_label(), coral);
    wait();
    play_audio("snd_computer_error3");
}

void site::draw_chequers(double top, double side) {
    for (int i = 0; i * side < width; i++) {
        // Odd squares sit one side lower, so two rows interlock: with a side of 10 they start at
        // top, top + 10, top and so on.
        double y = top + i % 2 * side;
        fill_box({i * side, y, (i + 1) * side, y + side}, ink);
    }
}

}  // namespace tavrelo
