/*
 * Draws the controls of a page and reads the pointer in the same call, so a page calls them afresh
 * in each frame in which it is shown. A control is handed the unit and a reference to the value it
 * edits; the change is made in place, and a caller learns of a press from what is returned.
 * Nothing is remembered here between frames: the time for which a button has been held lives in
 * the timers that the caller passes. Later drawing covers earlier drawing, so backgrounds come
 * first and the light under the pointer after what it lights.
 */
#include "ecu/controls.h"

#include "car/physics.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/sounds.h"
#include "frame/state.h"

namespace tavrelo {

namespace {

constexpr sound snd_velkarotech = "snd_velkarotech";
constexpr double corner = 4;  // px, of everything

// The timer is the time held so far, 0 meaning not held. The first frame gives a whole step, then
// nothing moves until 10 has passed, then the rate climbs: with step 0.1 and quickening 0.01, a
// timer of 20 adds 0.2 for a frame.dt of 1. True means held, even while the value waits or stands
// at a bound.
bool step_one_way(double& value, const stepping& how, double& timer, bool held, double sign) {
    if (!held) return timer = 0, false;
    bool first = timer <= 0;
    timer += frame.dt;
    if (first) value += sign * how.step;
    else if (timer > 10) value += sign * (how.step + (timer - 10) * how.quickening) * frame.dt;
    value = bounded(value, how.least, how.most);
    // A held button comes here in each frame; without the test the sound would be started again
    // before it had been heard.
    if (!is_playing(snd_velkarotech)) beep();
    return true;
}

}  // namespace

void beep() { play_audio(snd_velkarotech); }

void write_lcd(point at, std::string_view text, double scale, color fill, const lettering& how) {
    lettering in_latin = how;
    // Lettering that names no face gets this one; the copy is needed because the caller's is
    // const.
    if (!how.face) in_latin.face = &Montserrat;
    draw_text_t_color(at.x, at.y, text, scale, scale, 0, fill, in_latin);
}

void light_up(const velkarotech_object& unit, const box& zone, double alpha) {
    if (zone.contains(unit.pointer.at())) fill_box(zone, white, alpha, corner);
}

void draw_title(std::string_view title, color accent, halign align) {
    fill_gradient(title_bar, mix(accent, ink, 0.5), mix(accent, ink, 0.75));
    fill_box({title_bar.left, title_bar.bottom - 2, title_bar.right, title_bar.bottom}, accent);
    write_lcd({align == halign::left ? title_bar.left + 10 : 0, -64}, title, 0.85, white,
              {.face = &LM, .h = align, .width = 310});
}

// The panel ends at y 125, which leaves the footer's buttons, from 135, uncovered.
void draw_sheet(std::string_view title, color accent) {
    draw_title(title, accent);
    fill_box({title_bar.left, -41, title_bar.right, 125}, lcd::panel, 1, corner);
}

footer_press footer(velkarotech_object& unit) {
    constexpr look size{.xscale = 1.15, .yscale = 1.15};
    draw_sprite("spr_vk_confirm", 0, -155, 150, size);
    draw_sprite("spr_vk_confirm", 1, 154, 150, size);
    light_up(unit, cancel_button), light_up(unit, confirm_button);
    // Cancel is asked first and wins; confirm is then not asked.
    bool cancelled = unit.clicks_after_delay(cancel_button);
    if (!cancelled && !unit.clicks_after_delay(confirm_button)) return footer_press::none;
    beep();
    return cancelled ? footer_press::cancel : footer_press::confirm;
}

void name_confirming_key() { draw_pad_hint("spr_pad_start", {confirm_button.right - 19, confirm_button.middle().y}); }

// There may be no more rows than vk_rows has places. A click at y 10 falls in the box from 0 to
// 35, index 1, and gives 2.
int list(velkarotech_object& unit, std::string_view title, color accent, std::span<const text8> rows) {
    draw_title(title, accent, halign::left);
    int chosen = 0;
    for (int each = 0; each < int(rows.size()); each++) {
        const box& row = vk_rows[each];
        bool hovered = row.contains(unit.pointer.at());
        fill_gradient(row, lcd::slate, mix(lcd::slate, ink, 0.35));
        light_up(unit, row, 0.18);
        fill_box({row.left, row.top, row.left + 7, row.bottom}, hovered ? accent : rgb(134, 182, 230));
        write_lcd({-200, row.middle().y}, rows[each](), 0.7, white, {.h = halign::left, .width = 375});
        draw_sprite("spr_arrow_vk", 0, 195, row.middle().y, {.xscale = 0.3, .yscale = 0.3, .tint = lcd::dim});
        if (unit.clicks_after_delay(row)) chosen = each + 1;
    }
    return chosen;
}

void toggle(velkarotech_object& unit, const box& zone, double& value) {
    // A value other than 1 counts as off, so 0 and 0.5 both become 1, and 1 becomes 0.
    if (unit.clicks_after_delay(zone)) value = value != 1, beep();
    const bool on = value == 1;
    const double middle = zone.middle().x, round = zone.height() / 2;
    fill_box(zone, rgb(12, 11, 20), 1, round);
    draw_box(zone, lcd::slate, 1, 1.5, round);
    // The knob fills the half that is on: for switch_bar, x from 0 to 60, drawn in by 3 to leave a
    // rim.
    box half = box{on ? middle : zone.left, zone.top, on ? zone.right : middle, zone.bottom}.grown(-3);
    fill_box(half, on ? lcd::green : lcd::red, 1, round - 3);
    for (double rib : {-5, 0, 5})
        draw_line(half.middle().x + rib, half.top + 6, half.middle().x + rib, half.bottom - 6, ink, 0.45, 2);
    if (zone.contains(unit.pointer.at())) fill_box(zone, white, 0.15, round);
}

void main_switch(velkarotech_object& unit, double& value) {
    toggle(unit, switch_bar, value);
    write_lcd({-100, -5}, "OFF", 0.9, value == 1 ? lcd::slate : lcd::red, {.face = &LM});
    write_lcd({100, -5}, "ON", 0.9, value == 1 ? lcd::green : lcd::slate, {.face = &LM});
}

bool step_value(double& value, const stepping& how, velkarotech_object::hold_timers& timers, bool minus, bool plus) {
    // Both directions must run in each frame, since a button that is let go resets its timer
    // there. Hence this result is stored first: put after the || it could be skipped.
    bool lowered = step_one_way(value, how, timers.timer_menos, minus, -1);
    return step_one_way(value, how, timers.timer_mais, plus, 1) || lowered;
}

void draw_column(const velkarotech_object& unit, double column, double value, const char* measure) {
    draw_sprite("spr_vk_ar", 0, column, 80, {.xscale = 1.06, .yscale = 1.03});
    light_up(unit, plus_box(column), 0.35), light_up(unit, minus_box(column), 0.35);
    write_lcd({column - 28, 73}, number_text(value), 0.95, lcd::yellow, {.face = &LM, .width = 52});
    write_lcd({column - 28, 95}, measure, 0.55, lcd::dim);
}

void step_column(velkarotech_object& unit, double column, double& value, const char* measure, const stepping& how) {
    // The two boxes meet at y 80, and plus wins there. The right column has timers of its own, so
    // that holding one column does not hurry the other.
    bool plus = unit.pointer.holds(plus_box(column)), minus = !plus && unit.pointer.holds(minus_box(column));
    step_value(value, how, unit.timers[column == right_column], minus, plus);
    draw_column(unit, column, value, measure);
}

}  // namespace tavrelo
