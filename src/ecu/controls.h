// What the pages of the unit are made of. They are laid out around the screen's anchor, in pixels of scale 1: the
// display reaches from x -218 to 215 and from y -85 to 166.
#pragma once
#include <span>
#include <string_view>

#include "ecu/screen.h"
#include "frame/colours.h"
#include "frame/text.h"
#include "frame/text8.h"

namespace tavrelo {

inline constexpr text8 alert_label{"ALERTA", "ALERT", "ALERTA", "ALLARME", "ALERTE", "警报", "ТРЕВОГА", "警告"};

namespace lcd {
constexpr color red = tomato, blue = azure, yellow = amber;
constexpr color green = rgb(88, 222, 132), purple = rgb(176, 124, 240), orange = rgb(255, 120, 40);
constexpr color panel = rgb(27, 26, 44), slate = rgb(52, 58, 88), dim = rgb(150, 160, 190);
}  // namespace lcd

void beep();
void write_lcd(point at, std::string_view text, double scale, color fill = white, const lettering& how = {});
void light_up(const velkarotech_object& unit, const box& zone, double alpha = 0.25);  // under the pointer

constexpr box title_bar{-215, -80, 212, -45};
void draw_title(std::string_view title, color accent, halign align = halign::center);
void draw_sheet(std::string_view title, color accent);  // a title with a plain panel below

// Nobody listens to these until the page has settled.
constexpr box cancel_button{-218, 135, -93, 166}, confirm_button{93, 135, 215, 166};
enum class footer_press { none, cancel, confirm };
footer_press footer(velkarotech_object& unit);
void name_confirming_key();  // for a pad, whose A does not reach it, where the two differ
inline bool footer_pressed(velkarotech_object& unit) { return footer(unit) != footer_press::none; }

// Gives the row that was chosen, from 1; else 0.
constexpr box vk_rows[] = {{-215, -40, 210, -5}, {-215, 0, 210, 35}, {-215, 40, 210, 75}, {-215, 80, 210, 115}};
int list(velkarotech_object& unit, std::string_view title, color accent, std::span<const text8> rows);

// For a value that is 0 or 1.
constexpr box switch_bar{-60, -20, 60, 10};
void toggle(velkarotech_object& unit, const box& zone, double& value);
void main_switch(velkarotech_object& unit, double& value);  // at switch_bar, between OFF and ON

// A value moves by one step at once, and after a sixth of a second ever faster.
struct stepping {
    double least, most;
    double step = 0.1, quickening = 0.01;
};
constexpr stepping by_rpm(double least, double most) { return {least, most, 50, 10}; }
bool step_value(double& value, const stepping& how, velkarotech_object::hold_timers& timers, bool minus, bool plus);

// A value in a window, with a plus above a minus beside it.
constexpr double left_column = -100, right_column = 100;
constexpr box plus_box(double column) { return {column + 3, 54, column + 60, 80}; }
constexpr box minus_box(double column) { return {column + 3, 80, column + 60, 107}; }
void draw_column(const velkarotech_object& unit, double column, double value, const char* measure);
void step_column(velkarotech_object& unit, double column, double& value, const char* measure, const stepping& how);

}  // namespace tavrelo
