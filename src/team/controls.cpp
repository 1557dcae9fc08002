/*
 * Draws the controls of the team's screens and decides in the same call whether one was chosen. A
 * frame has a fixed order: qrbn_pad_mode_update settles whether pointer or focus counts, the
 * controls offer their boxes to qrbn_focus while they are drawn, and qrbn_pad_step then moves the
 * focus among those boxes. A control takes the press that chooses it, so that the next one does
 * not react to it too. qrbn_delay and paying_ hold presses back after the screen has changed.
 */
#include "team/controls.h"

#include <cmath>

#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/dt.h"
#include "frame/menu_input.h"
#include "frame/screens.h"
#include "frame/sounds.h"

namespace tavrelo {

// --- Drawing.

void write_line(const box& area, std::string_view text, color fill, halign h, double alpha) {
    const double x = h == halign::left ? area.left : h == halign::right ? area.right : area.middle().x;
    draw_text_outline(x, area.middle().y, text, ink, fill, 1.5, {.h = h, .alpha = alpha, .width = area.width()});
}

void write_heading(const box& area, std::string_view text, color fill, halign h) {
    const double x = h == halign::left ? area.left : h == halign::right ? area.right : area.middle().x;
    // The scale is 1 for a box 56 high, so one of 44 gives about 0.79.
    draw_heading(x, area.middle().y, text, area.height() / 56, area.width(), fill, h);
}

void draw_page(std::string_view title, color fill) {
    panel{.fade = 0.5}.draw(qrbn_overlay.middle().x, qrbn_overlay.middle().y, 0.94);
    write_heading(rect(390, 158, 500, 44), title, fill);
}

void draw_choices_title(std::string_view title) {
    darken_view(0.4);
    draw_card(rect(425, 60, 430, 76));
    write_heading(rect(445, 68, 390, 60), title);
}

void draw_icon(sprite icon, int frame, point at, double width, double alpha) {
    const double scale = width / icon.width();
    // A picture without the wanted frame, such as one with no hovered look, shows frame 0.
    draw_sprite(icon, icon.frames() > frame ? frame : 0, at.x, at.y,
                {.xscale = scale, .yscale = scale, .alpha = alpha});
}

void team_icon::draw(bool hovered) {
    // The picture shrinks but area does not, and the hover test uses area, so a pointer at the
    // edge does not flicker in and out.
    ease(size, hovered ? 0.88 : 1, 0.35);
    draw_icon(picture, hovered, area.middle(), area.width() * size);
}

void draw_exit_hint() {
    const box exit = exit_icon().area;
    draw_pad_hint("spr_pad_b", {exit.left - 24, exit.middle().y});
}

// --- The focus.

// The first press after the pointer only brings the focus.
void team_controls::qrbn_pad_mode_update() {
    qrbn_delay = approach(qrbn_delay, 0, frame.dt);
    qrbn_focus.clear();
    quiet = has_list_ = false;
    const point at = canvas_pointer();
    // Movement of up to 2 px a frame counts as trembling and leaves the focus in charge. pointer_
    // is renewed all the same, so small shifts do not add up.
    const bool moved = std::abs(at.x - pointer_.x) > 2 || std::abs(at.y - pointer_.y) > 2;
    pointer_ = at;
    if (moved || pressed(key::left_click)) qrbn_pad = false;
    else if (!qrbn_pad && !editing_value() && !question::any_open()) qrbn_pad = take_confirm() || pressed(pad::b);
}

void team_controls::qrbn_pad_step() {
    if (editing_value()) return;
    // Left and right that a screen has already taken, as the car carousel does, are gone by now
    // and do not move the focus.
    const int dx = qrbn_pad_take_x(), dy = take_down() - take_up();
    qrbn_pad |= dy != 0;
    if (!qrbn_pad) return qrbn_focus.drop();
    if (!qrbn_focus.place()) paying_.restart();  // nobody has seen yet where it comes to stand
    qrbn_focus.move({double(dx), double(dy)});
    if (has_list_ && qrbn_focus.place()) list_.bring_into_view(*qrbn_focus.place());
}

int team_controls::qrbn_pad_take_x() {
    const int dx = take_right() - take_left();
    qrbn_pad |= dx != 0;
    return dx;
}

// The focus knows a row by its place at rest, the pointer by what is seen of it.
bool team_controls::hovers(const box& target, const box& seen) {
    qrbn_focus.offer(target);
    return qrbn_pad ? qrbn_focus.is_on(target) : seen.contains(pointer_);
}

bool team_controls::qrbn_hover(const box& area) { return hovers(area, area); }

bool team_controls::qrbn_click(const box& area, control_cost costs) {
    const bool listens = qrbn_hover(area) && (qrbn_delay == 0 || costs == control_cost::dear);
    const bool chosen = listens && (qrbn_pad ? !editing_value() && take_confirm() : take(key::left_click));
    // accepts stands first because it has to see the press even while qrbn_delay runs. A free
    // control does not take the press at all during that time.
    return costs == control_cost::dear ? paying_.accepts(chosen) && qrbn_delay == 0 : chosen;
}

// --- Controls.

void team_controls::tick_at(const box& area) {
    // The corner of the last control that ticked is remembered, so resting on one ticks once.
    if (qrbn_pad || quiet || (sounded_.x == area.left && sounded_.y == area.top)) return;
    sounded_ = {area.left, area.top};
    play_audio("snd_qrbn_menu");
}

void team_controls::qrbn_draw_hover_outline(const box& area) {
    draw_box(area, amber, 1, 4, 14);
    tick_at(area);
}

bool team_controls::outlined(const box& area, control_cost costs) {
    if (qrbn_hover(area)) qrbn_draw_hover_outline(area);
    return qrbn_click(area, costs);
}

bool team_controls::icon(team_icon& button) {
    button.draw(qrbn_hover(button.area));
    return qrbn_click(button.area);
}

bool team_controls::button(const box& area, std::string_view label, bool enabled, control_cost costs) {
    // A disabled button does not reach qrbn_hover, so its box is not offered and the focus passes
    // it by.
    const bool lit = enabled && qrbn_hover(area);
    draw_button(area, label,
                lit       ? button_look::selected
                : enabled ? button_look::idle
                          : button_look::disabled,
                clarity(costs));
    if (lit) tick_at(area);
    return enabled && qrbn_click(area, costs);
}

bool team_controls::option(const box& area, std::string_view label, bool is_set) {
    draw_tab(area, label, is_set);
    return outlined(area);
}

bool team_controls::tile(int which, sprite picture, std::string_view label, bool enabled) {
    constexpr box tiles[] = {rect(190, 165, 430, 170), rect(660, 165, 430, 170), rect(425, 365, 430, 170)};
    const box& area = tiles[which];
    draw_card(area);
    draw_icon(picture, enabled && qrbn_hover(area), {area.middle().x, area.top + 62}, 92, enabled ? 1 : 0.4);
    write_heading(rect(area.left + 20, area.top + 114, area.width() - 40, 40), label, enabled ? cream : coral);
    return enabled && outlined(area);
}

reply team_controls::confirm(question& asked, std::string_view yes, std::string_view no, double y) {
    auto at_height = [&](const box& area) { return rect(area.left, y, area.width(), area.height()); };
    const box yes_area = at_height(qrbn_btn_aceitar), no_area = at_height(qrbn_btn_cancelar);
    const reply said = asked.listen(yes_area, no_area);
    draw_button(yes_area, yes, lit_if(asked.lit(reply::yes)), asked.clarity());
    draw_button(no_area, no, lit_if(asked.lit(reply::no)), asked.clarity());
    // What comes to lie under the buttons next must not get the same press.
    if (said != reply::none) guard();
    return said;
}

// --- Lists.

int team_controls::list(int rows, std::string_view when_empty, const std::function<void(int, const box&)>& draw_row) {
    const box& band = rows_on_page.band;
    has_list_ = true;
    if (rows == 0) write_line(band, when_empty, faded);
    const bool tapped = list_.drag(qrbn_delay == 0 && take_click(qrbn_overlay));
    list_.scroll(rows);
    list_.draw_bar(1010);

    int chosen = -1;
    clip inside{band};
    for (int i = 0; i < rows; i++) {
        const box row = list_.row(i);
        // Rows scrolled out of sight are offered too, so the focus can go to them and
        // qrbn_pad_step then scrolls them into view. The pointer meets just the part of a row that
        // lies inside band.
        const bool hovered = hovers(list_.row_at_rest(i), common_part(row, band));
        if (hovered && (qrbn_pad ? qrbn_delay == 0 && take_confirm() : tapped)) chosen = i;
        if (!list_.shows(i)) continue;
        fill_box(row, hovered ? rgb(92, 74, 128) : rgb(74, 60, 102), 1, 14);
        draw_row(i, row);
        if (hovered) qrbn_draw_hover_outline(row);
    }
    if (chosen != -1) guard();
    return chosen;
}

}  // namespace tavrelo
