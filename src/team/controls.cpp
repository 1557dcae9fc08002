#include "team/controls.h"

#include <cmath>

#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/dt.h"
#include "frame/menu_input.h"
#include "frame/screens.h"
#include "frame/sounds.h"

namespace tavrelo {

namespace {

constexpr double row_height = 55, row_pitch = 63;
constexpr box list_band{260, 214, 1020, 538};  // where rows are seen
constexpr double list_margin = 6;              // px above the first and below the last

}  // namespace

// --- Drawing.

void write_line(const box& area, std::string_view text, color fill, halign h, double alpha) {
    const double x = h == halign::left ? area.left : h == halign::right ? area.right : area.middle().x;
    draw_text_outline(x, area.middle().y, text, ink, fill, 1.5, {.h = h, .alpha = alpha, .width = area.width()});
}

void write_heading(const box& area, std::string_view text, color fill, halign h) {
    const double x = h == halign::left ? area.left : h == halign::right ? area.right : area.middle().x;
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
    draw_sprite(icon, icon.frames() > frame ? frame : 0, at.x, at.y,
                {.xscale = scale, .yscale = scale, .alpha = alpha});
}

void team_icon::draw(bool hovered) {
    ease(size, hovered ? 0.88 : 1, 0.35);
    draw_icon(picture, hovered, area.middle(), area.width() * size);
}

void draw_exit_hint() {
    const box exit = exit_icon().area;
    draw_pad_hint("spr_pad_b", {exit.left - 24, exit.middle().y});
}

// --- The focus.

bool team_controls::FocusTarget::is(const FocusTarget& other) const {
    auto same = [](double a, double b) { return std::abs(a - b) < 2; };
    return same(area.left, other.area.left) && same(area.top - scrolled, other.area.top - other.scrolled) &&
           same(area.width(), other.area.width()) && same(area.height(), other.area.height());
}

// The first press after the pointer only brings the focus.
void team_controls::qrbn_pad_mode_update() {
    qrbn_delay = approach(qrbn_delay, 0, frame.dt);
    qrbn_focus.clear();
    first_choice_ = 0;
    quiet = false;
    const point at = canvas_pointer();
    const bool moved = std::abs(at.x - pointer_.x) > 2 || std::abs(at.y - pointer_.y) > 2;
    pointer_ = at;
    if (moved || pressed(key::left_click)) qrbn_pad = false;
    else if (!qrbn_pad && !editing_value()) qrbn_pad = take_confirm() || pressed(pad::b);
}

void team_controls::qrbn_pad_step() {
    if (editing_value()) return;
    const int dx = qrbn_pad_take_x(), dy = take_down() - take_up();
    qrbn_pad |= dy != 0;
    if (!qrbn_pad || qrbn_focus.empty()) return qrbn_focus_key.reset();

    auto kept =
        std::ranges::find_if(qrbn_focus, [&](auto& each) { return qrbn_focus_key && each.is(*qrbn_focus_key); });
    const FocusTarget* now = kept == qrbn_focus.end() ? &qrbn_focus[first_choice_] : &*kept;
    if (const FocusTarget* next = qrbn_pad_pick(*now, dx, dy)) now = next;
    qrbn_focus_key = *now;
    if (!now->row) return;
    const double top = now->area.top - now->scrolled;
    qrbn_scroll_y_target = std::clamp(qrbn_scroll_y_target, list_band.top + list_margin - top,
                                      list_band.bottom - list_margin - row_height - top);
}

// What lies to the side counts twice as far as what lies ahead.
const team_controls::FocusTarget* team_controls::qrbn_pad_pick(const FocusTarget& from, int dx, int dy) const {
    const FocusTarget* best = nullptr;
    double least = 0;
    for (const FocusTarget& each : qrbn_focus) {
        const double right = each.area.middle().x - from.area.middle().x;
        const double down = each.area.middle().y - from.area.middle().y;
        const double ahead = right * dx + down * dy, score = ahead + 2 * (std::abs(right * dy) + std::abs(down * dx));
        if (ahead > 1 && (!best || score < least)) best = &each, least = score;
    }
    return best;
}

int team_controls::qrbn_pad_take_x() {
    const int dx = take_right() - take_left();
    qrbn_pad |= dx != 0;
    return dx;
}

bool team_controls::hovers(const FocusTarget& target) {
    if (std::ranges::none_of(qrbn_focus, [&](auto& each) { return each.is(target); })) qrbn_focus.push_back(target);
    if (qrbn_pad) return qrbn_focus_key && target.is(*qrbn_focus_key);
    return target.area.contains(pointer_) && (!target.row || list_band.contains(pointer_));
}

bool team_controls::qrbn_hover(const box& area) { return hovers({area}); }

bool team_controls::qrbn_click(const box& area) {
    if (!qrbn_hover(area) || qrbn_delay > 0) return false;
    return qrbn_pad ? !editing_value() && take_confirm() : take(key::left_click);
}

// --- Controls.

void team_controls::tick_at(const box& area) {
    if (qrbn_pad || quiet || (sounded_.x == area.left && sounded_.y == area.top)) return;
    sounded_ = {area.left, area.top};
    play_audio("snd_qrbn_menu");
}

void team_controls::qrbn_draw_hover_outline(const box& area) {
    draw_box(area, amber, 1, 4, 14);
    tick_at(area);
}

bool team_controls::outlined(const box& area) {
    if (qrbn_hover(area)) qrbn_draw_hover_outline(area);
    return qrbn_click(area);
}

bool team_controls::icon(team_icon& button) {
    button.draw(qrbn_hover(button.area));
    return qrbn_click(button.area);
}

bool team_controls::button(const box& area, std::string_view label, bool enabled) {
    const bool lit = enabled && qrbn_hover(area);
    draw_button(area, label, lit ? button_look::selected : enabled ? button_look::idle : button_look::disabled);
    if (lit) tick_at(area);
    return enabled && qrbn_click(area);
}

bool team_controls::option(const box& area, std::string_view label, bool is_set) {
    fill_box(area, is_set ? teal : rgb(74, 60, 102), 1, 14);
    if (is_set) draw_box(area, turquoise, 1, 2, 14);
    write_heading(box::around(area.middle().x, area.middle().y, area.width() - 16, 32), label, is_set ? white : faded);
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

reply team_controls::confirm(std::string_view yes, std::string_view no, double y) {
    auto at_height = [&](const box& area) { return rect(area.left, y, area.width(), area.height()); };
    const bool accepted = button(at_height(qrbn_btn_aceitar), yes);
    first_choice_ = qrbn_focus.size();
    const bool declined = button(at_height(qrbn_btn_cancelar), no);
    if (accepted || declined) guard();
    return accepted ? reply::yes : declined ? reply::no : reply::none;
}

// --- Lists.

void team_controls::qrbn_rh_scroll_reset() {
    qrbn_scroll_y = qrbn_scroll_y_target = 0;
    qrbn_scroll_drag_start_y.reset();
}

// True for a tap: a press that ends where it began.
bool team_controls::qrbn_rh_scroll_update(double height) {
    auto& start = qrbn_scroll_drag_start_y;
    if (qrbn_delay == 0 && take_click(qrbn_overlay)) start = pointer_.y, qrbn_scroll_dragging = false;
    if (start && (qrbn_scroll_dragging || std::abs(pointer_.y - *start) > 10)) {
        qrbn_scroll_dragging = true;
        qrbn_scroll_y_target += pointer_.y - *start;
        start = pointer_.y;
    }
    const bool tapped = start && !qrbn_scroll_dragging && !held(key::left_click);
    if (!held(key::left_click)) start.reset();

    const double least = std::min(0.0, list_band.height() - height);
    qrbn_scroll_y_target = std::clamp(qrbn_scroll_y_target + 80 * wheel(), least, 0.0);
    ease(qrbn_scroll_y, qrbn_scroll_y_target, start ? 0.5 : 0.15);
    return tapped;
}

int team_controls::list(int rows, std::string_view when_empty, const std::function<void(int, const box&)>& draw_row) {
    if (rows == 0) write_line(list_band, when_empty, faded);
    const double height = (rows - 1) * row_pitch + row_height + 2 * list_margin;
    const bool tapped = qrbn_rh_scroll_update(height);
    if (const double seen = list_band.height() / height; seen < 1) {
        fill_box(rect(1010, list_band.top, 6, list_band.height()), ink, 1, 3);
        fill_box(rect(1010, list_band.top - qrbn_scroll_y * seen, 6, list_band.height() * seen), amber, 1, 3);
    }

    int chosen = -1;
    clip inside{list_band};
    for (int i = 0; i < rows; i++) {
        const box row = rect(280, list_band.top + list_margin + i * row_pitch + qrbn_scroll_y, 720, row_height);
        const bool hovered = hovers({row, qrbn_scroll_y, true});
        if (hovered && (qrbn_pad ? qrbn_delay == 0 && take_confirm() : tapped)) chosen = i;
        if (row.bottom < list_band.top || row.top > list_band.bottom) continue;
        fill_box(row, hovered ? rgb(92, 74, 128) : rgb(74, 60, 102), 1, 14);
        draw_row(i, row);
        if (hovered) qrbn_draw_hover_outline(row);
    }
    if (chosen != -1) guard();
    return chosen;
}

}  // namespace tavrelo
