/*
 * Flies the player's spaceman and draws him with the score. Each step turns the controls into a
 * wish, steers or coasts, moves him, handles the edge of the screen and only then sets the top
 * speed and the picture, so a new top speed counts from the next frame. A hit and a black hole
 * lose the game through the same function: it sets race.lose, hides him and leaves a wreck behind,
 * which ends the game when its time is up.
 */
#include "places/arcade/spaceman.h"

#include <cmath>

#include "car/flames.h"
#include "car/smoke.h"
#include "engine/input.h"
#include "engine/numbers.h"
#include "frame/bearing.h"
#include "frame/colours.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/text.h"
#include "places/arcade/controls.h"
#include "places/arcade/pieces.h"
#include "places/arcade/state.h"
#include "places/bar/games.h"
#include "places/bar/touch_controls.h"
#include "race/state.h"

namespace tavrelo {

namespace {

const object_kind<spaceman> kind{"spaceman"};

constexpr text8 goal_label{"META", "GOAL", "META", "OBIETTIVO", "OBJECTIF", "目标", "ЦЕЛЬ", "目標"};
constexpr text8 here_label{"VOCÊ\nESTÁ AQUI", "YOU\nARE HERE", "TÚ\nESTÁS AQUÍ", "SEI\nQUI",
                           "VOUS ÊTES\nICI",  "你\n在这里",    "ВЫ\nЗДЕСЬ",      "現在地"};

constexpr sprite idle = "spr_spaceman_idle", flying = "spr_spaceman_move";
constexpr double size = 0.35;
constexpr box play_area{350, 125, 930, 590};
constexpr double boost_drain = 0.55;

bool boosted() { return arcade.hab == extinguisher || arcade.hab == jetpack; }

// The empty extinguisher or jet pack, left behind.
struct feedback : object {};

void wreck(spaceman& ship, sound cry) {
    play_audio(cry);
    race.lose = ship_lost;
    // The wreck copies his picture and pose when it is made, so he is hidden only afterwards.
    create<spaceman_feedback>(ship.x, ship.y, "Player");
    ship.how.alpha = 0;
}

}  // namespace

// Setting flip_info makes space_stands_still() true, so he and the pieces wait until the bet paper
// clears it on start.
void spaceman::start_over() {
    x = xstart, y = ystart;
    hspd = vspd = len = 0;
    picture = idle;
    how = {size, size};
    arcade.hab = no_ability;
    places.flip_info = 1;
}

void spaceman::step() {
    if (space_stands_still()) return;
    wish wanted = read_controls();
    if (wanted.keys()) steer(wanted);
    else coast();
    x += hspd * frame.dt, y += vspd * frame.dt;
    stay_on_screen();
    choose_speed(wanted);
    choose_picture(wanted);
    if (race.lose != still_playing) return;
    if (_ability_tick.ticks()) use_ability(wanted);
    if (met<blackhole>()) sink_into_black_hole();
    else right_himself(wanted);
    // race.lose is asked again because the black hole may have wrecked him in this very step.
    if (arcade.hab == no_ability && race.lose == still_playing) look_for_hit();
}

// The stick on the glass sets his speed at once.
spaceman::wish spaceman::read_controls() {
    auto& stick = *first<joystick>();
    wish wanted{.right = holds_right() - holds_left(),
                .down = holds_down() - holds_up(),
                .stick = stick.fazer,
                .run = held(key::shift) || held(pad::a) || places.mobilerun,
                .slow = held(key::control)};
    if (wanted.stick) {
        // Gives 4 per unit of pull, 5.8 with the run button, or 6.6 with the run button and a
        // boost; max_spd does not bound it.
        double full = 4 * (!places.mobilerun ? 1 : boosted() ? 1.65 : 1.45);
        hspd = stick.pull.x * full, vspd = stick.pull.y * full;
    }
    _2x |= wanted.stick || (wanted.right && wanted.down);
    return wanted;
}

// Against his motion he brakes first.
void spaceman::steer(const wish& wanted) {
    // A product below zero means that he moves against the key. From 3.5 he needs five frames at
    // 0.8 to stop; len is kept meanwhile, so he then sets off the other way at his old pace.
    if (hspd * wanted.right < 0) {
        hspd = approach(hspd, 0, 0.8 * frame.dt);
    } else if (vspd * wanted.down < 0) {
        vspd = approach(vspd, 0, 0.8 * frame.dt);
    } else {
        len = approach(len, max_spd, 0.2 * frame.dt);
        // Slantwise flight is no faster: 3.5 / 1.41 gives 2.47 on each axis. The caller has
        // checked keys(), so the divisor is at least 1.
        double each = len / std::hypot(wanted.right, wanted.down);
        hspd = wanted.right * each, vspd = wanted.down * each;
    }
}

void spaceman::coast() {
    constexpr double grv = 0.05;
    double loss = (_2x && (hspd == 0 || vspd == 0) ? 2 * grv : grv) * frame.dt;
    // Speed and len run down apart: at 0.05 a frame 3.5 lasts 70 frames, while len is gone after
    // nine, so a key pressed later builds up from 0.2 again.
    len = approach(len, 0, 0.4 * frame.dt);
    hspd = approach(hspd, 0, loss), vspd = approach(vspd, 0, loss);
    if (hspd == 0 && vspd == 0) len = 0, _2x = false;
}

// Near the edge he is drawn back; who gets over it all the same comes in on the other side.
void spaceman::stay_on_screen() {
    _cooldown_tp = approach(_cooldown_tp, 0, frame.dt);
    // The cooldown keeps him from being thrown back and forth between the edges: after a jump he
    // has 80 frames to get inside.
    if (_cooldown_tp == 0 && !arcade_screen.contains({x, y})) {
        if (y < arcade_screen.top) y = arcade_screen.bottom;
        else if (y > arcade_screen.bottom) y = arcade_screen.top;
        else x = x < arcade_screen.left ? arcade_screen.right : arcade_screen.left;
        _cooldown_tp = 80;
    }
    constexpr box inside = play_area.grown(-5);
    if (x > play_area.right) ease(x, inside.right, 0.05);
    if (x < play_area.left) ease(x, inside.left, 0.05);
    if (y < play_area.top) ease(y, inside.top, 0.05);
    if (y > play_area.bottom) ease(y, inside.bottom, 0.05);
}

void spaceman::choose_speed(const wish& wanted) {
    max_spd = wanted.slow ? 2.5 : !wanted.run ? 3.5 : boosted() ? 9.5 : 6.5;
    if (boosted() && wanted.run && !wanted.slow) _vhab -= boost_drain * frame.dt;
}

void spaceman::choose_picture(const wish& wanted) {
    bool moves = hspd || vspd;
    auto* money = nearest<coin>(x, y);
    bool reaches_out = money && gap(*money) <= 100;
    picture = moves && !reaches_out && (arcade.hab == no_ability || boosted()) ? flying : idle;
    image += 0.1 * (wanted.slow ? 0.6 : !wanted.run ? 1 : boosted() ? 1.5 : 1.3) * frame.dt;
    // With the shields and the magnet the idle picture stays on frame 1; the ghost's keeps moving.
    if (arcade.hab != no_ability && arcade.hab != ghost && !boosted()) image = 1;
    if (hspd) how.xscale = std::copysign(size, hspd);
    if (moves) _coordx += frame.dt;
}

void spaceman::use_ability(const wish& wanted) {
    if (arcade.hab == extinguisher && wanted.run) create<smoke>(x + hspd, y + vspd, "Player");
    if (arcade.hab == jetpack && wanted.keys()) _vhab -= boost_drain;
    // Reached only on a tick, so _vhab may already be below 0. Abilities without a tank never run
    // out here.
    if (!boosted() || _vhab > 0) return;
    auto& empty = create<feedback>(x + hspd, y + vspd, "HAB");
    empty.picture = arcade.hab == jetpack ? sprite{"spr_jetpack"} : sprite{"spr_extintor"};
    empty.how.xscale = empty.how.yscale = arcade.hab == jetpack ? 0.6 : 0.25;
    arcade.hab = no_ability;
    play_audio("snd_collect");
}

void spaceman::sink_into_black_hole() {
    how.angle += _bh * 10 * frame.dt;
    if (std::abs(how.angle) >= 365) _bh = how.angle > 0 ? -1 : 1;
    // Has to come after choose_speed(), which sets max_spd anew in each step; steer() uses the 2
    // in the next one.
    max_spd = 2;
    how.alpha = approach(how.alpha, 0, 0.02 * frame.dt);
    if (how.alpha > 0) return;
    create<smoke>(x, y, "Player");
    wreck(*this, "snd_drop");
}

// He leans into his flight.
void spaceman::right_himself(const wish& wanted) {
    ease(how.alpha, 1, 0.05);
    // Unwinds a spin from the black hole first; the lean of 8 degrees stays under this limit of
    // 10.
    if (std::abs(how.angle) >= 10) how.angle = approach(how.angle, 0, 10 * frame.dt);
    else if (!wanted.keys() && !wanted.stick) ease(how.angle, 0, 0.15);
    else if (hspd || vspd) ease(how.angle, hspd > 0 || vspd < 0 ? -8 : 8, 0.25);
}

void spaceman::look_for_hit() {
    for (enemys* each : all<enemys>()) {
        if (!each->touches(*this)) continue;
        each->remove();
        wreck(*this, "snd_lose_man");
        create<explosion>(x, y, "Player");
        // Stops at the first hit: the list has just lost a member, and one wreck is enough.
        return play_audio("snd_explosion3");
    }
}

void spaceman::draw() {
    if (how.alpha == 1 && (hspd || vspd)) {
        // Swings between 5 and -5 over 20 frames: _coordx 0 gives 5, 10 gives -5, 15 gives 0. That
        // makes picture frames 0..10 and a tilt of up to 7.5 degrees.
        double flicker = std::abs(std::fmod(_coordx, 20) - 10) - 5, facing = how.xscale / size;
        draw_sprite("spr_fire", flicker + 5, x - 18 * facing, y + 22, {facing, -1, 1.5 * flicker});
    }
    draw_self();
    if (arcade.hab != no_ability) draw_circle(x, y, 48, cian, 0.5 * how.alpha, 3);
}

void spaceman::draw_screen() {
    if (!bar_game_runs()) return;
    auto write = [](double y, std::string_view text) {
        draw_text_outline_ext(410, y, text, black, white, 2, {.face = &by_language(Space), .h = halign::left});
    };
    if (places.flip_target) write(170, labelled(goal_label(), number_text(places.flip_target)));
    write(places.flip_target ? 200 : 180, number_text(arcade.points));

    auto point_out = [](double x, double y) {
        draw_text_outline(x, y, here_label(), black, white, 2, {.face = &Montserrat_Italic, .alpha = 0.5});
    };
    // The side edges are asked first, so in a corner only one label appears, set towards the
    // middle.
    if (x <= 380) point_out(450, y);
    else if (x >= 910) point_out(800, y);
    else if (y <= 135) point_out(x, 225);
    else if (y >= 570) point_out(x, 490);
}

}  // namespace tavrelo
