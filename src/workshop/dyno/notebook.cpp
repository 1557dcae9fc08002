/*
 * Runs what the pages of the laptop have in common. step slides the laptop and times the job; draw
 * shows the page and then hands the frame's input either to listen or to the open question, whose
 * yes goes to agreed. A page calls ask, begin_work and put_away from there, and its owner watches
 * leaving() to know when it is over.
 */
#include "workshop/dyno/notebook.h"

#include <cmath>

#include "frame/colours.h"
#include "frame/dt.h"
#include "frame/text.h"
#include "workshop/dyno/room.h"

namespace tavrelo {

namespace {

constexpr double resting_x = 560, gone_x = 1900;
constexpr double legible = 60;   // px before it rests
constexpr double last_word = 2;  // seconds for which the end of a job is shown

}  // namespace

void service_page::step() {
    _plate.step(_sure.is_open());
    _notebook_x = lerp(_notebook_x, leaving() ? gone_x : resting_x, dt_lerp_factor(_slide));
    _alpha_notebook = lerp(_alpha_notebook, leaving() ? 0 : 0.5, dt_lerp_factor(_slide / 2));
    if (!_wait) return;
    _wait->step();
    if (_wait->seconds() < work_wait::length + last_word) return;
    _wait.reset();
    // Puts the laptop out of sight at once. It had come to rest behind the wait and would
    // otherwise show up again just to slide out.
    _notebook_x = gone_x;
    leave();
}

void service_page::draw() {
    if (_wait) return _wait->draw(_words.doing, _words.done);
    darken_view(_alpha_notebook);
    draw_sprite("spr_notebook", 0, _notebook_x, _notebook_y, {.xscale = 1.1, .yscale = 1.1});
    draw_text_t_color(_notebook_x, _notebook_y - 194, "Vude Advanced Systems   (v3.11.25)", 0.7, 0.7, 0,
                      rgb(72, 176, 104), {.face = &Space});
    draw_text_t_color(_notebook_x, _notebook_y - 148, _words.title(), 0.75, 0.75, 0, amber,
                      {.face = &by_language(Montserrat_Italic2), .width = 620});
    show();
    if (leaving() || dyno_screens_wait()) return;
    // The page gets no input until the question's plate has faded fully, so the two never listen
    // in the same frame.
    if (_plate.fade == 0 && !_sure.is_open()) {
        // The guard starts afresh for as long as the laptop is more than 60 px from its place, so
        // the time for reading counts from when the text is legible.
        if (_notebook_x > resting_x + legible) _reading.restart();
        _reading.waits();
        return listen();
    }

    reply said = are_you_sure(_sure, _plate, "", _words.will_cost() + number_text(std::floor(_price)));
    if (said == reply::yes) agreed();
}

void service_page::ask(double price) {
    _sure.open(reply::yes);
    _price = price;
}

void service_page::put_away() {
    if (!_reading.holds_back(true)) leave();
}

bool service_page::at_rest() const { return _notebook_x <= resting_x + 10; }

box service_page::area(double x, double y, double width, double height) const {
    return box::around(_notebook_x + x, _notebook_y + y, width, height);
}

void service_page::write(double x, double y, std::string_view text, color fill, double width) const {
    draw_text_t_color(_notebook_x + x, _notebook_y + y, text, 1, 1, 0, fill, {.h = halign::left, .width = width});
}

void service_page::write_row(double y, const text8& label, std::string_view value, color fill) const {
    fill_box(area(0, y, 650, 34), white, 0.06, 6);
    write(-310, y, label(), cream, 375);
    write(80, y, value, fill, 235);
}

void service_page::draw_button(side_button which, const text8& label, bool focused) const {
    box place = area(which);
    auto [x, y] = place.middle();
    bool lit = focused || place.contains(pointer());
    // The way out is drawn only as clearly as the reading guard allows, which shows when put_away
    // will answer.
    const double alpha = which == leave_button ? _reading.clarity() : 1;
    fill_box(place.grown(-4), lit ? amber : night, alpha, 12);
    draw_box(place.grown(-4), lit ? ink : faded, alpha, 3, 12);
    sprite icon = which == job_button ? sprite{"spr_chave_fenda"} : sprite{"spr_x"};
    // Brings icons of different sizes to a width of 48 px: one of 64 px is drawn at 0.75.
    double size = 48 / icon.width();
    draw_sprite(icon, 0, x - 80, y, {.xscale = size, .yscale = size, .tint = lit ? tomato : white, .alpha = alpha});
    draw_text_t_color(x + 24, y, label(), 0.6, 0.6, 0, lit ? ink : cream,
                      {.face = &by_language(Montserrat_Italic2), .alpha = alpha, .width = 148});
}

}  // namespace tavrelo
