/*
 * Draws what the online screens share and finds out which button is selected or pressed. In each
 * frame begin() reads the directions and the confirmation, then every enabled button passes
 * through add(), which offers its area to the focus and answers at once. Between frames only the
 * focus and a pending confirmation are kept, so screens may change their buttons freely.
 */
#include "online/widgets.h"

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
// Frames 0 to 11 are the helmets; frame 12 is the grey picture for any number outside them.
constexpr int helmets = 12;

}  // namespace

void button_field::begin(bool listens) {
    listens_ = listens;
    point way;
    if (listens) way = {double(take_right() - take_left()), double(take_down() - take_up())};
    // The move is made among the areas of the last frame, since those of this one are not named
    // yet; they are cleared below.
    if (focus_.move(way)) play_audio("snd_clock");
    confirmed_ = listens && focus_.place() && take_confirm();
    focus_.clear();
}

button_field::touch button_field::add(const box& area) {
    if (!focus_.place()) focus_.put_on(area);
    focus_.offer(area);
    // The area is offered even when the screen does not listen, so the selection survives a
    // dialog.
    if (!listens_) return {};
    const bool clicked = take_click(area);
    if (clicked || points_at(area)) focus_.put_on(area);
    const bool selected = focus_.is_on(area), pressed = clicked || (selected && confirmed_);
    // One confirmation presses one button: it is used up here, before later buttons ask.
    if (pressed) confirmed_ = false, play_audio("snd_touch");
    return {selected, pressed};
}

bool button_field::button(point middle, std::string_view label, double width, bool enabled) {
    using enum button_look;
    const box area = box::around(middle.x, middle.y, width, 60);
    // A disabled button is never offered, so the focus cannot stop on it.
    const touch state = enabled ? add(area) : touch{};
    draw_button(area, label, !enabled ? disabled : state.selected ? selected : idle);
    return state.pressed;
}

bool button_field::icon(sprite picture, point middle, double scale, double angle) {
    // A small picture still gets an area of 60 by 60 to hit.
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
    // The size in bytes is at least the number of letters, so the count starts high enough for any
    // script.
    for (int letters = int(text.size()); letters >= 0 && text_width(text, how) > width; letters--)
        keep_letters(text, letters);
    return text + "...";
}

// The same number gives the same helmet on every machine: user 25 gets 25 % 12 = 1.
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
