// What the online screens share: buttons that every device reaches, plates, and the players' pictures.
#pragma once
#include <string_view>

#include "engine/draw.h"
#include "frame/colours.h"
#include "frame/focus.h"
#include "frame/panel.h"
#include "frame/text.h"
#include "online/state.h"

namespace tavrelo {

constexpr color accent = tomato;

// Buttons anywhere on a screen, named anew in every frame. Arrows and sticks go to the nearest one that way; when the
// selected one is gone, the first is selected.
class button_field {
  public:
    struct touch {
        bool selected = false, pressed = false;
    };

    void begin(bool listens = true);  // once a frame, before its buttons
    touch add(const box& area);
    bool button(point middle, std::string_view label, double width = 200, bool enabled = true);  // true: pressed
    bool icon(sprite picture, point middle, double scale = 1, double angle = 0);
    void forget() { focus_.clear(), focus_.drop(); }  // another screen has come

  private:
    focus_field focus_{{.least_ahead = 10, .aside = 3}};
    bool listens_ = false, confirmed_ = false;
};

bool screen_listens();  // no dialog, menu or curtain is in the way

void draw_label(double x, double y, std::string_view text, color fill, double scale, double width,
                halign h = halign::center);
std::string cut_to_width(std::string text, double width, const text_look& how);  // with "..." when it was cut

// No picture travels: a player's helmet follows from his number.
int avatar_of(user_number user);
void draw_avatar(int avatar, const box& area);  // -1: a grey one
void draw_own_car(point place, double scale);

}  // namespace tavrelo
