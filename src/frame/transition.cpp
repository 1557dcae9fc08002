/*
 * Moves two bars over the screen to hide a change of room. change_room() stores the destiny and
 * sets the state to closing; step() shuts the bars and then changes the room, and created() of the
 * curtain in the next room sets the state to opening. State and destiny lie in frame, which both
 * curtains share.
 */
#include "frame/transition.h"

#include "engine/room.h"
#include "frame/menu_input.h"
#include "frame/screens.h"

namespace tavrelo {

namespace {

const object_kind<transicao> kind{"transicao"};
const screen_flag closes{leaving_room, holds::pause_key, {}};

}  // namespace

void change_room(std::string_view destiny) {
    frame.transition_destiny = destiny;
    frame.transition_active = curtain_closing;
    take_the_rest();
}

bool leaving_room() { return frame.transition_active == curtain_closing; }

bool behind_curtain() { return first<transicao>() && (leaving_room() || frame.transition_active == curtain_opening); }

void transicao::created() {
    frame.transition_destiny.clear();
    frame.transition_active = in_room("Menu") ? curtain_held_closed : curtain_opening;
    if (in_room("Dinamometro")) frame.transition_active = curtain_open;
    if (in_room("Oficina") && frame.dyna_transicao) {
        frame.transition_active = curtain_open;
        // Used up here, so that only one entry goes without the curtain.
        frame.dyna_transicao = 0;
    }
    if (frame.transition_active == curtain_open) width_up = 0, width_down = canvas_height;
}

void transicao::step() {
    double move = _speed * frame.dt;
    if (frame.transition_active == curtain_closing) {
        width_up += move;
        width_down -= move;
        if (frame.transition_destiny == same_room) {
            // The bars meet at 360 and go on to 500 here, which keeps the screen dark for some
            // frames more. _wait is not refilled once it is spent.
            if (width_up >= 500) frame.transition_active = curtain_opening;
        } else if (width_up >= 380) {
            if (frame.transition_destiny == end_of_game) end_game();
            else if (!frame.transition_destiny.empty()) go_to_room(frame.transition_destiny);
        }
    } else if (frame.transition_active == curtain_opening) {
        // From 10, at half a unit a frame, the bars stay shut for 21 frames when dt is 1.
        if (_wait >= 0) {
            _wait -= 0.5 * frame.dt;
        } else {
            width_up -= move;
            width_down += move;
            if (width_up <= -10) frame.transition_active = curtain_open;
        }
    }
    // On the title the bars part as soon as the state becomes opening.
    if (in_room("Menu")) _wait = -1;
}

void transicao::draw_screen() {
    if (frame.transition_active == curtain_open) return;
    fill_box({0, 0, 1300, width_up}, black);
    fill_box({0, width_down, 1300, 720}, black);
}

}  // namespace tavrelo
