/*
 * Draws a ring of icons and turns it until the selected one stands in the middle. _turned eases
 * towards selected_option, and the places for drawing and for taps both follow from it through
 * steps_to. draw notes the number of items, moves the ring, paints it and follows the pointer
 * last, so place relies on draw having run with the same items. count_down has to run every frame,
 * or taps stay blocked after a turn.
 */
#include "frame/carousel.h"

#include <algorithm>
#include <cmath>

#include "engine/input.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/dt.h"
#include "frame/menu_input.h"
#include "frame/sounds.h"
#include "frame/text.h"

namespace tavrelo {

namespace {

constexpr double label_width = 184;

// Somewhat larger than the icon, and down to the end of its label.
box area_of(const carousel_item& item, double x, double y) {
    double width = std::max(item.icon.width() * item.scale * 1.1, 100.0);
    return {x - width / 2, y - item.icon.height() * item.scale * 1.1, x + width / 2, y + 60};
}

}  // namespace

void draw_band(double x, double y, double half_width, double alpha) {
    box band = box::around(x, y, 2 * half_width, 200);
    fill_box(band, night, 0.92 * alpha, 16);
    draw_box(band, amber, alpha, 3, 16);
}

bool slide_band(double& half_width, bool open) {
    const double end = open ? open_width : 0;
    ease(half_width, end, 0.1);
    // Less than 5 px from its end the band jumps there, so that the width becomes exactly 500 or
    // 0.
    if (std::abs(half_width - end) >= 5) return false;
    half_width = end;
    return true;
}

// The remainder lies within half a ring either way: with 5 items and _turned at 0, item 4 is -1
// step away, not 4.
double carousel::steps_to(int item) const { return std::remainder(item - _turned, _items); }
double carousel::place(int item) const { return steps_to(item) * spacing * _spread; }

void carousel::count_down() { _delay_cursor = approach(_delay_cursor, 0, 0.5 * frame.dt); }

void carousel::turn(int steps, int items) {
    // Adding items keeps the result from going below 0: one step back from 0 among 5 gives (0 - 1
    // + 5) % 5 = 4. items must be above 0 and steps no less than -items.
    selected_option = (selected_option + steps + items) % items;
    _delay_cursor = 5;
    play_audio("snd_feedback_esc");
}

bool carousel::turn_by_keys(int items) {
    int steps = take_right() - take_left();
    if (steps) turn(steps, items);
    return steps;
}

bool carousel::follow_pointer(double x, double y, double half_width, std::span<const carousel_item> items) {
    gesture::kind made = _pointer.follow(box::around(x, y, 2 * half_width, 200));
    if (made == gesture::swipe_left) turn(1, int(items.size()));
    if (made == gesture::swipe_right) turn(-1, int(items.size()));
    // Swipes are handled before this check, so a drag turns the row even while the delay holds
    // back taps.
    if (made != gesture::tap || _delay_cursor > 0) return false;
    point at = drawn_pointer();
    for (int i = 0; i < int(items.size()); i++) {
        if (!area_of(items[i], x + place(i), y).contains(at)) continue;
        // Noted before turn changes the selection: a tap on another icon only brings it to the
        // middle, and it takes a further tap to choose it.
        bool chosen = i == selected_option;
        if (!chosen) turn(i - selected_option, int(items.size()));
        _delay_cursor = 5;
        return chosen;
    }
    return false;
}

bool carousel::draw(double x, double y, double half_width, std::span<const carousel_item> items, bool listens,
                    double clarity) {
    _items = int(items.size());
    // The target may lie outside the indices: from 4 to 0 among 5 items it is 5, which steps_to
    // treats like 0. So the ring never runs back the long way.
    ease(_turned, _turned + steps_to(selected_option), 0.1);
    ease(_spread, 1, 0.15);
    point at = drawn_pointer();
    for (int i = 0; i < int(items.size()); i++) {
        const carousel_item& item = items[i];
        double from_middle = place(i);
        // Px from the icon's outer edge to the end of the band. At 8 or less the icon is left out,
        // and below 40 it fades: 20 halves its alpha.
        double room = half_width - std::abs(from_middle) - item.icon.width() * item.scale / 2;
        if (room <= 8) continue;
        // The nearer to the middle, the larger.
        double nearness = std::clamp(1 - std::abs(steps_to(i)), 0.0, 1.0);
        double size = item.scale * lerp(0.9, 1.1, nearness);
        double alpha = std::min(room / 40, 1.0);
        alpha *= i == selected_option ? clarity : 0.5 * std::pow(_spread, 3);  // less while they lie on each other
        double middle = x + from_middle;
        bool lit = i == selected_option || area_of(item, middle, y).contains(at);
        draw_sprite(item.icon, item.frame < 0 ? lit : item.frame, middle, y - item.icon.height() * item.scale / 2,
                    {.xscale = size, .yscale = size, .alpha = alpha});
        // With half_width 500, an icon 400 px from the middle still has 2 * 100 - 16 = 184, the
        // full width; farther out the label narrows.
        double label = std::min(label_width, 2 * (half_width - std::abs(from_middle)) - 16);  // stays on the band
        draw_text_in({middle - label / 2, y + 6, middle + label / 2, y + 62}, item.label,
                     i == selected_option ? amber : cream, 1, {.v = valign::top, .alpha = alpha});
    }
    return listens && follow_pointer(x, y, half_width, items);
}

}  // namespace tavrelo
