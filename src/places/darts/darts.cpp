/*
 * Runs the match from one object's per-frame calls. A press moves the aim on by one phase, from
 * height to width to a throw that is due; draw() then throws, sweeps the marker, lets the rival
 * aim and passes the turn, in that order. Each thrown dart is an object of its own, which takes
 * its value off the thrower's score in its first step. A score that reaches 0 makes the next
 * draw() settle the stake and start over.
 */
#include "places/darts/darts.h"

#include <fmt/format.h>

#include <cmath>

#include "engine/input.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/dt.h"
#include "frame/input_lock.h"
#include "frame/press_guard.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/text.h"
#include "places/bar/toasts.h"
#include "places/darts/board.h"
#include "places/state.h"

namespace tavrelo {

namespace {

const object_kind<dardos_cfg> kind{"dardos_cfg"};

constexpr sprite spr_dardo = "spr_dardo";
// Reaches past the board on all four sides, so a badly timed press can miss: the board with its
// numbers spans 340 to 936 across and 59 to 655 down.
constexpr box swept{80, 30, 1180, 700};
constexpr double sweep_speed = 12;  // px a frame

constexpr text8 you{"VOCÊ", "YOU", "TÚ", "TU", "VOUS", "你", "ВЫ", "自分"},
    rival{"RIVAL", "RIVAL", "RIVAL", "RIVALE", "RIVAL", "对手", "СОПЕРНИК", "ライバル"};

// Where the rival's darts land, from his worst aim to his best.
constexpr box rivals_aim[] = {{399, 100, 875, 615}, {496, 200, 780, 515}, {603, 318, 673, 395}};

// Sticks where it was thrown until the turn passes.
struct dardo : object {
    bar_side owner = players_side;
    bool _contabilize = false;  // it has been counted

    void created() override {
        picture = spr_dardo;
        // Only the sideways distance counts: he remarks on an x below 340 or above 936, not on a
        // dart above or below the board.
        if (std::abs(x - board_middle.x) <= board_radius) return;
        play_vezirori(random_of<sound>({"snd_vezirori_fala_26", "snd_vezirori_fala_1", "snd_vezirori_fala_7"}));
    }

    void step() override {
        auto& game = *first<dardos_cfg>();
        if (!_contabilize) score(owner == players_side ? game.dardos_player : game.dardos_ia);
        how.xscale = how.yscale = approach(how.xscale, 0.5, 0.1 * frame.dt);
        if (game.dardos_play != owner) how.alpha -= 0.035 * frame.dt;
        if (how.alpha <= 0) remove();
    }

    void draw() override { draw_sprite(picture, owner, x, y, how); }

    void score(int& points_left) {
        // Set before the early return, or a miss would be evaluated again in every step.
        _contabilize = true;
        int value = dart_value({x, y});
        if (value == 0) return;
        // A dart worth more than what is left takes nothing off: with 30 to go, a triple 20 leaves
        // 30, though its 60 is still shown and heard.
        if (value <= points_left) points_left -= value;
        create<dardos_info_object>(x, y, "System")._number = value;
        play_audio_old(value >= 20   ? sound{"snd_points_high"}
                       : value >= 10 ? sound{"snd_points_medium"}
                                     : sound{"snd_points_low"});
    }
};

// A moment somewhere in the range, as likely in a second at any frame rate.
bool rival_stops(double at, double from, double to) {
    // The chance per frame is about 11 * dt over the length of the range. At a dt of 1 that is 1
    // in 7 for the height of the best aim (77 px) and 1 in 47 for the worst (515 px); close to
    // either end it falls to half.
    return at >= from && at <= to && std::abs(random_real(from, to) - at) <= 5.5 * frame.dt;
}

}  // namespace

void dardos_cfg::created() {
    places.dardos_info = 1;
    _change_dificulty = random_int(1, 3);
}

bool dardos_cfg::playing() const { return dardos_player > 0 && dardos_ia > 0 && bar_game_runs() && !input_locked(); }

// Before the pause menu, which would take the pad's B for itself.
void dardos_cfg::begin_step() {
    if (playing() && take_any({key::enter, key::space, pad::a, pad::b, pad::x, pad::y})) stop_marker();
}

void dardos_cfg::stop_marker() {
    // Nothing follows throw_due, so a further press must not count up from it.
    if (dardos_play == players_side && _timeout == 0 && _play != throw_due) _play = aim_phase(_play + 1);
}

void dardos_cfg::draw() {
    if (dardos_player <= 0 || dardos_ia <= 0) settle();
    if (!playing()) return;
    if (take(key::left_click)) stop_marker();  // unless it was meant for the pause button
    // Comes before sweep(), so that the dart lands exactly where the marker was stopped.
    if (_play == throw_due) throw_dart();
    if (_timeout == 0) sweep();
    if (_timeout == 0 && dardos_play == rivals_side) aim_as_rival();
    wait_and_change_turn();
    if (_timeout == 0) draw_sprite("spr_dardos_aim", dardos_play, _x, _y, {0.8, 0.8, _angle});
}

void dardos_cfg::settle() {
    // The scores stay as they are while a dardos_info_3 exists, so this runs again in each draw;
    // the flag keeps the stake, the victory count and the sound to one time.
    if (!_info_victory) {
        bool won = dardos_player <= 0;
        settle_stake(won);
        places.dardos_victory += won;
        play_audio(won ? sound{"snd_victory"} : sound{"snd_lose"});
        _info_victory = true;
    }
    if (first<dardos_info_3>()) return;
    interrupt_presses();
    places.dardos_info = 1;
    dardos_player = dardos_ia = full_score;
    _info_victory = false;
}

void dardos_cfg::sweep() {
    double way = sweep_speed * frame.dt;
    if (_play == finding_height) {
        _y += _chose == down ? way : -way;
        // The direction is set, not flipped: a marker that overshot the edge in a long frame keeps
        // heading back until it is inside.
        if (_y >= swept.bottom) _chose = up;
        if (_y <= swept.top) _chose = down;
    } else if (_chose == down || _chose == up) {
        // The first frame after the height was fixed only turns the marker; x moves from the next
        // one on.
        _chose = right;
    } else {
        _x += _chose == right ? way : -way;
        if (_x >= swept.right) _chose = left;
        if (_x <= swept.left) _chose = right;
    }
    ease(_angle, _play == finding_height ? -90 : 0, 0.075);
}

void dardos_cfg::aim_as_rival() {
    const box& aim = rivals_aim[_change_dificulty - 1];
    if (_play == finding_height ? rival_stops(_y, aim.top, aim.bottom) : rival_stops(_x, aim.left, aim.right))
        _play = aim_phase(_play + 1);
}

void dardos_cfg::throw_dart() {
    create<dardo>(_x, _y, "Player").owner = dardos_play;
    _play = finding_height;
    _chose = down;
    _x = 180;
    _n_dardos--;
    DardosShake(3, 4);
    play_one_of("snd_dart_", 3);
    if (dardos_play == rivals_side) _timeout = 0.3, _change_dificulty = random_int(1, 3);
    else if (_n_dardos == 0) _timeout = 1;
}

void dardos_cfg::wait_and_change_turn() {
    _timeout = approach(_timeout, 0, 0.05 * frame.dt);
    // The player's third dart sets the wait to 1, so at a dt of 1 the turn passes after 16 frames.
    // The wait cannot run out before that, which rules out a fourth dart. The tolerance lets a 0.2
    // with a rounding error pass.
    if (_n_dardos > 0 || _timeout > 0.2 + tolerance) return;
    dardos_play = other_side(dardos_play);
    create<dardos_info_2>(0, 0, "System")._type =
        dardos_play == players_side ? dardos_info_2::your_turn : dardos_info_2::opponents_turn;
    play_audio("snd_turn");
    _n_dardos = 3;
    _timeout = 0;
}

void dardos_cfg::draw_screen() {
    if (!bar_game_runs() || frame.transition_active) return;
    auto write = [](double x, double y, std::string_view text) {
        draw_text_outline_transformed(x, y, text, ink, white, 2, 0.8, 0.8,
                                      {.face = &by_language(Montserrat_Italic2), .h = halign::left, .width = 200});
    };
    write(62, 76, labelled(you(), std::to_string(dardos_player)));
    write(62, 132, labelled(rival(), std::to_string(dardos_ia)));
    draw_sprite("spr_player_info2", dardos_play, 56, 668);
    write(100, 668, (dardos_play == players_side ? you : rival)());
    for (int i = 0; i < _n_dardos; i++) draw_sprite(spr_dardo, dardos_play, 215 + 30 * i, 692, {0.36, 0.36, 20});
}

}  // namespace tavrelo
