// What the web sites on the in-game computer have in common: an address bar, buttons, and notices that cover the page.
#pragma once
#include <string>
#include <string_view>

#include "computer/application.h"
#include "frame/question.h"
#include "frame/text.h"

namespace tavrelo {

struct site : application {
    static constexpr double width = 607, height = 433;  // px of its window, which always fills the screen
    static constexpr box whole_page{0, 0, width, height};

  protected:
    // After something has happened the page ignores presses for a while, but for its way back: 1 lasts 20 frames.
    double _delay = 0;
    void wait(double length = 1) { _delay = length; }

    void begin_page(std::string_view address, double scrolled = 0);  // first of all in draw()
    void end_page();                                                 // last of all

    static void draw_chequers(double top, double side);  // the edge of a finish line, across the page

    bool in_view() const;  // nothing lies over the page

    // All are true when they were clicked.
    bool chosen(const box& area) const { return _delay == 0 && clicked(area); }
    bool pays(press_guard& guard, const box& area) const;  // never through a notice
    bool button(const box& area, std::string_view label, color face) const;
    bool paying_button(press_guard& guard, const box& area, std::string_view label, color face) const;
    bool back_arrow() const;

    static void draw_button(const box& area, std::string_view label, color face, bool lit, double alpha = 1);

    // Covers the page with a message, which fades away by itself. A press sends it off, and reaches the page.
    void announce(std::string message, color fill, double hold_rate = 0.001);
    // The two ends of a deal, with their sounds.
    void confirm(std::string message, double hold_rate = 0.001);
    void refuse();  // for lack of money

  private:
    std::string _message;
    color _message_color = white;
    double _notice = 0;  // opacity
    double _hold_rate = 0;
};

constexpr color price_green = rgb(22, 120, 62);

// Plain letters, for light pages.
void write_on_page(double x, double y, std::string_view text, double scale, color fill, const lettering& how = {});

}  // namespace tavrelo
