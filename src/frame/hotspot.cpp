/*
 * Hit test, selection and glow of a room's clickable things. The hotspots share the caller's
 * selected number: each calls chosen() with it, the one of type 1 applies the direction keys for
 * all, and the selected one takes the confirming press.
 */
#include "frame/hotspot.h"

#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/menu_input.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/text.h"

namespace tavrelo {

bool hotspot::holds(point at) const {
    if (object::holds(at)) return true;
    constexpr double step = 3;  // px, thinner than any frame
    const box around = bounds();
    // Walks from the point in 3 px steps until it meets the shape or leaves the bounds. Left,
    // right and above must all meet it; below may stay open.
    auto ends_at_it = [&](double dx, double dy) {
        for (point on = at; around.contains(on); on.x += dx, on.y += dy)
            if (object::holds(on)) return true;
        return false;
    };
    return around.contains(at) && ends_at_it(-step, 0) && ends_at_it(step, 0) && ends_at_it(0, -step);
}

bool hotspot::chosen(int& selected, int count) const {
    int before = selected;
    const hotspot* foremost = nullptr;
    for (const hotspot* each : all<hotspot>())
        if (each->holds(pointer())) foremost = each;
    bool pointed_at = foremost == this;
    // Left counts up and right counts down. With 3 hotspots and 1 selected, left gives (0 + 3 + 1)
    // % 3 + 1 = 2 and right gives 3; adding count keeps the remainder from going negative.
    if (_type == 1) selected = (selected - 1 + count + take_left() - take_right()) % count + 1;
    if (pointed_at && (frame.pointer_moved || pressed(key::left_click))) selected = _type;
    if (selected != before) play_audio("snd_bar_ui");
    // The click is asked for last and only under the pointer, so a click elsewhere is left for
    // others.
    return _type == selected && (take_any({key::enter, key::space, pad::a}) || (pointed_at && take(key::left_click)));
}

void hotspot::pulse(double brightest) {
    double goal = _alpha_type == brightening ? brightest : 0;
    // At dt 1 a way from 0 to 0.5 takes 100 frames, then the direction turns.
    _alpha = approach(_alpha, goal, 0.005 * frame.dt);
    if (_alpha == goal) _alpha_type = _alpha_type == brightening ? darkening : brightening;
}

void hotspot::shine(double alpha) const {
    blend light{blend_mode::add};
    look lit = how;
    lit.alpha = alpha;
    draw_sprite(picture, image, x, y, lit);
}

void hotspot::draw_name(double xoffset, double yoffset, std::string_view name, bool selected, double share) const {
    draw_text_outline_transformed(x + xoffset, y + yoffset, name, black, selected ? amber : cream, 2, 0.5, 0.5,
                                  {.face = &by_language(Montserrat_Italic2), .alpha = share});
}

}  // namespace tavrelo
