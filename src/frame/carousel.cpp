#include "frame/carousel.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/input.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/dt.h"
#include "frame/menu_input.h"
#include "frame/sounds.h"
#include "frame/text.h"

namespace tavrelo {

namespace {

constexpr double drag_length = 50;
constexpr double label_width = 184;

// Somewhat larger than the icon, and down to the end of its label.
box area_of(const carousel_item& item, double x, double y) {
    double width = std::max(item.icon.width() * item.scale * 1.1, 100.0);
    return {x - width / 2, y - item.icon.height() * item.scale * 1.1, x + width / 2, y + 60};
}

}  // namespace

void carousel::count_down() { _delay_cursor = approach(_delay_cursor, 0, 0.5 * frame.dt); }

void carousel::turn(int steps, int items) {
    selected_option = (selected_option + steps + items) % items;
    _delay_cursor = 5;
    play_audio("snd_feedback_esc");
}

bool carousel::turn_by_keys(int items) {
    int steps = take_right() - take_left();
    if (steps) turn(steps, items);
    return steps;
}

// A press counts when it ends where it began, so that a swipe may begin on any icon.
bool carousel::tapped(double x, double y, double half_width, std::span<const carousel_item> items) {
    point at = pointer();
    if (take_click(box::around(x, y, 2 * half_width, 200))) _pressed = true, _drag_start_x = at.x;
    if (!_pressed) return false;
    if (double moved = at.x - _drag_start_x; std::abs(moved) > drag_length) {
        _pressed = false;
        turn(moved < 0 ? 1 : -1, int(items.size()));
    }
    if (held(key::left_click) || !std::exchange(_pressed, false) || _delay_cursor > 0) return false;
    for (int i = 0; i < int(items.size()); i++) {
        if (!area_of(items[i], x + place(i), y).contains(at.x, at.y)) continue;
        if (i == selected_option) {
            _delay_cursor = 5;
            return true;
        }
        turn(i - selected_option, int(items.size()));
        break;
    }
    return false;
}

bool carousel::draw(double x, double y, double half_width, std::span<const carousel_item> items) {
    ease(_turned, selected_option, 0.1);
    ease(_spread, 1, 0.15);
    point at = pointer();
    for (int i = 0; i < int(items.size()); i++) {
        const carousel_item& item = items[i];
        double from_middle = place(i);
        double room = half_width - std::abs(from_middle) - item.icon.width() * item.scale / 2;
        if (room <= 0) continue;
        // The nearer to the middle, the larger and brighter.
        double nearness = std::clamp(1 - std::abs(i - _turned), 0.0, 1.0);
        double size = item.scale * lerp(0.9, 1.1, nearness);
        double alpha = std::min(room / 40, 1.0) * lerp(0.5, 1, nearness);
        double middle = x + from_middle;
        bool lit = i == selected_option || area_of(item, middle, y).contains(at.x, at.y);
        draw_sprite(item.icon, lit, middle, y - item.icon.height() * item.scale / 2,
                    {.xscale = size, .yscale = size, .alpha = alpha});
        draw_text_in({middle - label_width / 2, y + 6, middle + label_width / 2, y + 62}, item.label,
                     i == selected_option ? amber : cream, 1, {.v = valign::top, .alpha = alpha});
    }
    return tapped(x, y, half_width, items);
}

}  // namespace tavrelo
