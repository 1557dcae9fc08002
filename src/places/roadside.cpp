/*
 * Shared behaviour of the roadside scenes: the picture for day or night, the stops painted into
 * it, the button that closes a screen and the drive back. The stops of a room refer to one
 * selection. Pointer and clicks change it through select_stop(), and draw_label() and chosen()
 * read it back.
 */
#include "places/roadside.h"

#include "car/engine_sounds.h"
#include "engine/input.h"
#include "frame/colours.h"
#include "frame/menu_input.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frame/transition.h"
#include "frame/words.h"
#include "garage/state.h"
#include "save/state.h"
#include "world/clock.h"

namespace tavrelo {

namespace {

const object_kind<backdrop> kind{"backdrop"};

}  // namespace

void backdrop::created() { image = is_night(); }

void drive_to_city() {
    change_room("Cidade");
    if (const CarData* car = save.selected_car()) play_audio(GetStarting(car->motor));
}

void select_stop(int& selection, int which) {
    if (selection != which) play_audio("snd_bar_ui");
    selection = which;
}

bool close_button(const box& area) {
    double middle = area.middle().y, alpha = area.contains(drawn_pointer()) ? 1 : 0.8;
    fill_box(area, night, 0.85 * alpha, 10);
    draw_sprite("spr_x", 0, area.left + 24, middle, {.xscale = 0.33, .yscale = 0.33, .alpha = alpha});
    draw_text_outline(area.left + 48, middle, close_label(), black, white, 1.5,
                      {.h = halign::left, .width = area.width() - 58});
    // The click area reaches 16 px beyond the plate, so a near miss still counts although the
    // plate lights up only with the pointer on it.
    return take_click(area.grown(16));
}

bool painted_stop::listening() { return !room_covered() && !leaving_room(); }

void painted_stop::pointer_entered() {
    if (listening()) select_stop(_selection, _type);
}

bool painted_stop::chosen() {
    if (!listening()) return false;
    bool pointed_at = holds(pointer());
    // A finger that comes down where it was lifted has not entered anew.
    if (pointed_at && frame.pointer_moved) select_stop(_selection, _type);
    // The order matters: a stop that is not selected calls neither take_confirm() nor take(), and
    // so leaves the input to the others.
    return selected() && (take_confirm() || (pointed_at && take(key::left_click)));
}

void painted_stop::draw_label(double xoffset, const text8& name) const {
    if (!room_covered() && (selected() || hub.help_mode)) draw_name(xoffset, -125, name(), selected());
}

}  // namespace tavrelo
