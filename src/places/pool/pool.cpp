/*
 * Runs the pool game: input, fixed steps, turns, the result and the display. begin_step() and the
 * touch buttons collect presses once a frame, step() turns the frame's time into calls of
 * advance(), and each of those applies the input, moves the table and lets the balls roll. The
 * balls report back through shot_taken(), shot_over(), potted() and black_potted(), which pass the
 * turn by way of turn, shooter and atuou. Once race.lose is set, the room restarts as soon as the
 * dardos_info_3 is gone.
 */
#include "places/pool/pool.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/input.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/bearing.h"
#include "frame/colours.h"
#include "frame/control.h"
#include "frame/dt.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frame/transition.h"
#include "places/bar/toasts.h"
#include "places/bar/touch_controls.h"
#include "places/state.h"
#include "race/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

constexpr text8 turn_words[] = {{"VOCÊ", "YOU", "TÚ", "TU", "TOI", "", "", ""},
                                {"OPONENTE", "OPPONENT", "OPONENTE", "AVVERSARIO", "ADVERSAIRE", "", "", ""}};
constexpr text8 ball_words[] = {
    {"BOLA VERMELHA", "RED BALL", "BOLA ROJA", "PALLA ROSSA", "BILLE ROUGE", "红球", "КРАСНЫЙ ШАР", "赤い玉"},
    {"BOLA AZUL", "BLUE BALL", "BOLA AZUL", "PALLA BLU", "BILLE BLEUE", "蓝球", "СИНИЙ ШАР", "青い玉"}};
constexpr text8 strength_label{"FORÇA", "STRENGTH", "FUERZA", "FORZA", "FORCE", "", "", ""};

// Indexed by bar_side, like turn_words and ball_words, so the order in all three has to follow
// that enum.
constexpr sprite ball_of[] = {"spr_ball_red_1", "spr_ball_blue_1"};

void draw_ball(sprite picture, double x, double y, double scale) {
    draw_sprite(picture, 0, x, y, {scale, scale});
    draw_sprite("spr_ball_light", 1, x, y, {scale, scale});
}

// Says for two seconds which ball has dropped.
struct sinuca_info : object {
    bar_side _type = players_side;
    double _scale = 0;
    bool _activate = false;  // it shrinks again

    void created() override {
        DardosShake(2, 3);
        set_alarm(*this, 0, 120);
    }
    void alarm(int) override { _activate = true; }

    void step() override {
        // The flag serves as the target: 1 until the alarm, then 0. At a dt of 1 either way takes
        // five frames.
        _scale = approach(_scale, !_activate, 0.2 * frame.dt);
        // _scale is 0 at birth too, so the flag has to be tested with it.
        if (_activate && _scale == 0) remove();
    }

    void draw_screen() override {
        draw_sprite("spr_box_text", 0, 250, 45, {_scale, _scale});
        draw_sprite("spr_box_icon", 0, 375, 45, {_scale, _scale});
        draw_text_outline_transformed(250, 45, ball_words[_type](), ink, white, 2, _scale, _scale, {.width = 168});
        draw_ball(ball_of[_type], 375, 45, 1.3 * _scale);
    }
};

// More force, less force, shoot: each works for as long as the finger that pressed it stays down.
struct button_force : round_button {
    enum role { raise = 1, lower, shoot };
    int _i = raise;
    int finger = -1;
    int joydown = 0;  // steps for which a shot is still asked for

    void begin_step() override {
        // A finger is also let go when the game stops running, so a button held into a pause does
        // not go on working afterwards.
        if (finger >= 0 && (!touch_held(finger) || !bar_game_runs())) finger = -1;
        for (int touch : toque_press())
            if (bar_game_runs() && under(touch)) finger = take_touch(touch);
        // Renewed in each frame that the finger is down. begin_step() runs once a frame but work()
        // once a step, so the count keeps a short tap alive until a step sees it.
        if (finger >= 0 && _i == shoot) joydown = 10;
        how.tint = finger >= 0 ? amber : white;
    }

    void work(pool_system& game, ball_cue& cue) {
        if (_i != shoot && finger >= 0) cue.change_force(_i == raise ? 1 : -1);
        // From 10, nine steps ask for the shot and the tenth only brings the count to 0.
        if (joydown > 0 && --joydown > 0) game.joypool = true;
    }
};

void draw_force(int force) {
    constexpr box bar{15, 185, 115, 205};
    draw_text_outline_ext(65, 165, strength_label(), ink, white, 2, {.face = &Space, .width = bar.width()});
    fill_box(bar.grown(3), ink, 1, 5);
    fill_box(bar, night);
    // The bar is 100 px wide, so a force of 250 fills it to 50 px.
    fill_gradient({bar.left, bar.top, bar.left + bar.width() * force / ball_cue::full_force, bar.bottom},
                  rgb(143, 208, 220), rgb(47, 110, 198));
}

bool any_held(std::initializer_list<button> which) { return std::ranges::any_of(which, held); }

const object_kind<pool_system> kind{"pool_system"};
const object_kind<button_force> button_kind{"button_force", {{"_i", &button_force::_i}}};

}  // namespace

// draw_screen() shows nothing until this is back at 0.
void pool_system::created() { places.dardos_info = 1; }

// Before the pause menu: here the pad's B takes force away.
void pool_system::begin_step() {
    if (!bar_game_runs()) return;
    take(pad::b);
    // Added to the flag, not assigned: at a dt of 0.5 only every second frame has a step, and a
    // press in the other one would be lost.
    _key_shot |= take_any({key::enter, key::space, pad::a});
}

void pool_system::step() {
    // The remainder is carried over: from 0, a dt of 2.5 makes two steps and leaves 0.5 for the
    // drawing. The tolerance keeps a sum that rounds to just under 1 from delaying its step by a
    // frame.
    for (between_steps += frame.dt; between_steps >= 1 - tolerance; between_steps -= 1) advance();
    if (race.lose != still_playing && !first<dardos_info_3>() && !leaving_room()) restart_room();
}

void pool_system::advance() {
    ball_cue& cue = *first<ball_cue>();
    // A request lasts for one step. If the cue ball is not ready in it, the request lapses, so a
    // key pressed while the ball rolls does not fire later.
    joypool = std::exchange(_key_shot, false);
    for (button_force* each : all<button_force>()) each->work(*this, cue);
    // The stick is drawn back like the cue.
    if (auto* stick = first<joystick>(); stick->fazer && (stick->pull.x || stick->pull.y))
        cue.aim = direction_to(stick->pull, point{});
    if (cue.ready() && turn == players_side) follow_keys(cue);

    table.step();
    // Hits are handed out before the balls roll, since roll() can take a body off the table and
    // the match by body would then fail. roll() may also replace the cue ball, so cue must not be
    // used after it.
    for (auto [which, speed] : table.hits())
        for (par_ball* each : all<par_ball>())
            if (each->body == which) each->clicked(speed);
    for (par_ball* each : all<par_ball>()) each->roll();
}

// The cue turns slowly at first, for fine aim.
void pool_system::follow_keys(ball_cue& cue) {
    cue.change_force(any_held({key::up, 'W', pad::up, pad::x}) - any_held({key::down, 'S', pad::down, pad::b}));
    int sense = any_held({key::left, 'A', pad::left}) - any_held({key::right, 'D', pad::right});
    // Counts on when the player changes straight from one direction to the other; only a step
    // without a sense starts it again.
    _turning = sense ? _turning + 1 : 0;
    // In degrees a step: 0.102 on the first, 0.3 on the tenth, 0.9 on the twentieth, and the limit
    // of 2.5 from the thirty-fifth on.
    cue.aim += sense * std::min(0.1 + 0.002 * _turning * _turning, 2.5);
    // Aims away from the tilt, as with the touch stick: pulled left, it points the cue right.
    // Tilts up to 0.8 are ignored, so a loose stick does not undo the keys.
    point tilt{axis(pad::left_x), axis(pad::left_y)};
    if (distance_between(tilt, point{}) > 0.8) cue.aim = direction_to(tilt, point{});
}

void pool_system::shot_taken() {
    // Kept apart because potted() can change turn during the shot, while black_potted() still has
    // to know who struck.
    shooter = turn;
    atuou = _potted = false;
}

void pool_system::shot_over() {
    // Called in each step while the cue ball is slow, but only the first call after a shot finds
    // atuou false. It starts out true, so nothing is passed on before the first shot.
    if (!std::exchange(atuou, true)) turn = other_side(shooter);
}

// The house gives a dollar when the first ball of a shot is the player's.
void pool_system::potted(bar_side owner) {
    create<sinuca_info>(0, 0, "Info")._type = owner;
    play_audio(owner == players_side ? sound{"snd_pool_not_win"} : sound{"snd_pool_taco"});
    // The exchange comes first, so any colour uses up the chance: red then blue earns the dollar,
    // blue then red does not. Who struck makes no difference.
    if (!std::exchange(_potted, true) && owner == players_side) world.cash += 1;
    // The last colour to drop decides, whoever struck.
    turn = owner;
    atuou = true;
}

void pool_system::black_potted() {
    bool cleared = shooter == players_side ? !first<ball_color>() : !first<ball_color2>();
    // won is the player's result: true if he potted the black with no red left, or if the rival
    // potted it with a blue still there.
    bool won = cleared == (shooter == players_side);
    race.lose = won ? pool_won : pool_lost;
    // Counts only games that the player finished himself; a win through the rival's early black
    // settles the stake but adds nothing here.
    places.sinuca_victory += won && cleared;
    settle_stake(won);
}

void pool_system::draw_screen() {
    if (frontend.esc || places.dardos_info) return;
    auto draw_count = [](double y, sprite ball, int left) {
        draw_ball(ball, 40, y, 1.2);
        draw_text_outline_ext(80, y, number_text(left), ink, white, 2, {.face = &Montserrat_Italic3});
    };
    draw_count(40, ball_of[players_side], count<ball_color>());
    draw_count(80, ball_of[rivals_side], count<ball_color2>());
    draw_count(120, "spr_ball_black", 1);
    draw_sprite("spr_player_info", players_side, 120, 40, {0.35, 0.35});
    // A dropped cue ball is replaced at once, so there is one to ask here.
    draw_force(first<ball_cue>()->_force);
    if (last_device() == played_with::gamepad)
        draw_sprite("spr_menu_new", 0, 65, 245, {.xscale = 0.5, .yscale = 0.5, .alpha = 0.8});
    if (race.lose != still_playing) return;
    draw_sprite("spr_player_info", turn, 40, 680, {0.5, 0.5});
    draw_text_outline(80, 680, turn_words[turn](), ink, white, 2,
                      {.face = &by_language(Montserrat_Italic3), .h = halign::left});
}

}  // namespace tavrelo
