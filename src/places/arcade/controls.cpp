/*
 * Lets the player steer the arcade game: arrows to choose the flight direction, a run button for
 * touch, and the held-direction checks for keys, pad and stick. Keys and pointer both mark an
 * arrow in arcade.sarrow, and a confirmation or click turns that into arcade.direcao and closes
 * the choice.
 */
#include "places/arcade/controls.h"

#include <algorithm>

#include "engine/input.h"
#include "frame/bearing.h"
#include "frame/control.h"
#include "frame/menu_input.h"
#include "frame/sounds.h"
#include "places/arcade/state.h"
#include "places/bar/games.h"
#include "places/bar/touch_controls.h"

namespace tavrelo {

namespace {

struct arrow : object {
    int _direcao = 1;  // clockwise from the right one

    flight_direction leads() const {
        // Arrows are numbered clockwise, unlike flight_direction, so 2 is down here and needs this
        // table.
        constexpr flight_direction clockwise[] = {flying_right, flying_down, flying_left, flying_up};
        return clockwise[_direcao - 1];
    }

    void room_started() override {
        picture = "spr_space_arrow";
        how.angle = direction_to(point{}, ahead(leads()));
    }

    void step() override {
        visible = arcade.selecao && bar_game_runs();
        if (!visible) return;
        // Keys serve all arrows together, so one arrow alone reads them. The pointer comes after
        // and overrides their mark.
        if (leads() == flying_right) follow_keys();
        if (points_at(bounds())) arcade.sarrow = leads();
        if (take_click(bounds())) turn_to(leads());
    }

    void draw() override { draw_sprite(picture, arcade.sarrow == leads(), x, y, how); }

    static void follow_keys() {
        // With several held, the first in this order wins: right and down give right. The mark
        // stays after release, so confirming can come later.
        if (holds_right()) arcade.sarrow = flying_right;
        else if (holds_down()) arcade.sarrow = flying_down;
        else if (holds_left()) arcade.sarrow = flying_left;
        else if (holds_up()) arcade.sarrow = flying_up;
        if ((take_confirm() || held(pad::x)) && arcade.sarrow != no_direction) turn_to(arcade.sarrow);
    }

    static void turn_to(flight_direction way) {
        arcade.direcao = way;
        // Hides the arrows from their next step on and lets the stars move again.
        arcade.selecao = false;
        play_audio("snd_collect");
    }
};

struct button_run : round_button {
    void begin_step() override {
        // Set anew each time, so lifting the finger or leaving the game ends the run. Any one
        // touch on the button is enough, whatever other fingers do.
        places.mobilerun =
            bar_game_runs() && std::ranges::any_of(toque_mult(), [&](int touch) { return under(touch); });
        image = places.mobilerun;
    }
};

const object_kind<arrow> arrow_kind{"arrow", {{"_direcao", &arrow::_direcao, 1, 4}}};
const object_kind<button_run> run_kind{"button_run"};

// The stick must go past this, and up is negative. A diagonal push can hold two directions at
// once.
constexpr double slack = 0.4;  // of the pad's stick

}  // namespace

bool holds_left() { return held(key::left) || held('A') || held(pad::left) || axis(pad::left_x) < -slack; }
bool holds_right() { return held(key::right) || held('D') || held(pad::right) || axis(pad::left_x) > slack; }
bool holds_up() { return held(key::up) || held('W') || held(pad::up) || axis(pad::left_y) < -slack; }
bool holds_down() { return held(key::down) || held('S') || held(pad::down) || axis(pad::left_y) > slack; }

}  // namespace tavrelo
