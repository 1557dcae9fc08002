#include "online/widgets.h"

#include <cmath>

#include "engine/numbers.h"
#include "frame/menu_input.h"
#include "frame/panel.h"
#include "frame/sounds.h"
#include "frame/text_entry.h"
#include "frame/transition.h"
#include "frontend/state.h"
#include "online/dialogs.h"
#include "render/car.h"
#include "save/state.h"

namespace tavrelo {

namespace {

constexpr sprite spr_avatars = "spr_avatars";
constexpr int helmets = 12;

bool same(point a, point b) { return near(a.x, b.x) && near(a.y, b.y); }

}  // namespace

void button_field::begin(bool listens) {
    if (places_.empty()) selected_ = {-1, -1};
    else if (std::ranges::none_of(places_, [&](point each) { return same(each, selected_); })) selected_ = places_[0];
    listens_ = listens;
    if (listens) {
        const double across = take_right() - take_left(), down = take_down() - take_up();
        if (across || down) move({across, down});
    }
    confirmed_ = listens && !places_.empty() && take_confirm();
    places_.clear();
}

// What lies straight ahead is nearer than what lies aside.
void button_field::move(point way) {
    const point from = selected_;
    double least = 1e9;
    for (point each : places_) {
        const double dx = each.x - from.x, dy = each.y - from.y;
        const double ahead = dx * way.x + dy * way.y, aside = std::abs(dx * way.y - dy * way.x);
        if (ahead > 10 && ahead + 3 * aside < least) least = ahead + 3 * aside, selected_ = each;
    }
    if (least < 1e9) play_audio("snd_clock");
}

button_field::touch button_field::add(const box& area) {
    if (selected_.x < 0) selected_ = area.middle();
    places_.push_back(area.middle());
    if (!listens_) return {};
    const bool clicked = take_click(area);
    if (clicked || points_at(area)) selected_ = area.middle();
    const bool selected = same(selected_, area.middle()), pressed = clicked || (selected && confirmed_);
    if (pressed) confirmed_ = false, play_audio("snd_touch");
    return {selected, pressed};
}

bool button_field::button(point middle, std::string_view label, double width, bool enabled) {
    using enum button_look;
    const box area = box::around(middle.x, middle.y, width, 60);
    const touch state = enabled ? add(area) : touch{};
    draw_button(area, label, !enabled ? disabled : state.selected ? selected : idle);
    return state.pressed;
}

bool button_field::icon(sprite picture, point middle, double scale, double angle) {
    const double size = std::max(60.0, picture.width() * scale);
    const touch state = add(box::around(middle.x, middle.y, size, size));
    draw_sprite(picture, state.selected, middle.x, middle.y, {scale, scale, angle});
    return state.pressed;
}

bool screen_listens() { return !dialog_is_open() && !frontend.esc && !leaving_room() && !editing_value(); }

void draw_label(double x, double y, std::string_view text, color fill, double scale, double width, halign h) {
    draw_text_outline_transformed(x, y, text, ink, fill, 1, scale, scale, {.h = h, .width = width});
}

std::string cut_to_width(std::string text, double width, const text_look& how) {
    if (text_width(text, how) <= width) return text;
    for (int letters = int(text.size()); letters >= 0 && text_width(text, how) > width; letters--)
        keep_letters(text, letters);
    return text + "...";
}

int avatar_of(user_number user) { return int(user % helmets); }

void draw_avatar(int avatar, const box& area) {
    const double scale = area.width() / spr_avatars.width();
    draw_sprite(spr_avatars, avatar >= 0 && avatar < helmets ? avatar : helmets, area.left, area.top, {scale, scale});
    draw_box(area, cream, 0.9, 1.5, area.width() / 8);
}

void draw_own_car(point place, double scale) {
    const CarData* record = save.selected_car();
    if (!record) return;
    drawn_at there{place.x, place.y, scale};
    car_state standing;
    draw_car_picture({save.carro, *record, standing});
}

}  // namespace tavrelo
