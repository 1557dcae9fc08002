// The balls: how they look and sound, and what happens when one drops.
#include <algorithm>
#include <cmath>

#include "car/smoke.h"
#include "engine/numbers.h"
#include "frame/bearing.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "places/pool/pool.h"
#include "places/pool/rival.h"

namespace tavrelo {

namespace {

const object_kind<hole> hole_kind{"hole"};
const object_kind<ball_color> red_kind{"ball_color"};
const object_kind<ball_color2> blue_kind{"ball_color2"};
const object_kind<ball_color3> black_kind{"ball_color3"};
const object_kind<ball_cue> cue_kind{"ball_cue"};

constexpr double pocket_reach = 28;  // px between the middles of a pocket and a ball that drops
constexpr point head_spot{479, 360};
// resting has to stay above still. A slowing cue ball then ends its shot at 0.035, which settles
// the turn, before ready() lets anybody strike below 0.02.
constexpr double resting = 0.035, still = 0.02;  // px a step

// The balls reach the table through this from created() on, so the pool_system has to exist before
// them.
pool_system& game() { return *first<pool_system>(); }

void play_unless_playing(sound what) {
    if (!is_playing(what)) play_audio(what);
}

// Only for paces between 1 and 5, both excluded: a coloured ball hit at 3 clicks, one hit at 6
// adds nothing.
void click_softly(double pace, sound what) {
    if (pace <= 1 || pace >= 5) return;
    play_unless_playing(what);
    DardosShake(2, 3);
}

// A ball on its way down.
struct ball_feedback : object {
    void created() override { play_audio("snd_pool_cacapa"); }

    void step() override {
        if (frontend.esc) return;
        // Goes by frames, not by the game's steps: at a dt of 1 a scale of 1 is used up in 20
        // frames.
        how.xscale = how.yscale = approach(how.xscale, 0, 0.05 * frame.dt);
        how.angle += frame.dt;
        image += 0.3 * frame.dt;
        if (how.xscale > 0) return;
        create<smoke>(x, y, "Jogo");
        remove();
    }
};

void draw_cue(const object& ball, double direction, double behind) {
    point tip = moved(ball, direction, -behind);
    draw_sprite("spr_cue_remaster", 0, tip.x - 5, tip.y + 7, {1.25, 1.25, direction, black, 0.25});
    draw_sprite("spr_cue_remaster", 0, tip.x, tip.y, {1.25, 1.25, direction});
}

}  // namespace

// No rack is ever quite the same.
void par_ball::created() {
    // The shift comes before the body is put on the table, so that object, body and trail start
    // from the same place.
    x += random_real(-0.2, 0.2), y += random_real(-0.2, 0.2);
    body = game().table.put({x, y});
    image = random_int(1, 9);
    _trail.fill({x, y});
}

double par_ball::pace() const { return game().table.speed_of(body); }

void par_ball::roll() {
    // _trail[0] becomes the place before this step, which draw() needs as the start of its
    // interpolation.
    std::shift_right(_trail.begin(), _trail.end(), 1);
    _trail[0] = {x, y};
    point now = game().table.place_of(body);
    // Below this distance the old angle stays, as the direction of so small a move means little.
    // One circumference rolled runs through all frames of the picture, a quarter of it through a
    // quarter of them.
    if (double way = distance_between(*this, now); way > still) {
        how.angle = direction_to(*this, now);
        image += way / (radians(360) * ball_radius) * picture.frames();
    }
    x = now.x, y = now.y;

    hole& pocket = *nearest<hole>(x, y);
    if (distance_between(*this, pocket) > pocket_reach) return;
    create<ball_feedback>(pocket.x, pocket.y, "Jogo").picture = picture;
    // dropped() comes last, with this ball already off the table, because the cue ball's version
    // puts a new one in play there.
    game().table.take_off(body);
    remove();
    dropped();
}

// The picture turns with the ball; light and shadow do not.
void par_ball::draw() {
    // Drawn between the last two steps: at a share of 0.25 the ball appears a quarter of the way
    // from _trail[0] to its present place, so the picture runs up to one step behind the table.
    double share = game().between_steps;
    point at{lerp(_trail[0].x, x, share), lerp(_trail[0].y, y, share)};
    draw_sprite("spr_ball_light", 0, at.x, at.y);
    if (pace() > 0)
        for (std::size_t k = 0; k < _trail.size(); k++)
            draw_sprite(picture, image, _trail[k].x, _trail[k].y, {.angle = how.angle, .alpha = 0.03 * double(k + 1)});
    draw_sprite(picture, image, at.x, at.y, how);
    draw_sprite("spr_ball_light", 1, at.x, at.y);
}

void ball_color::created() {
    picture = "spr_ball_red_1";
    par_ball::created();
}
void ball_color::clicked(double pace) { click_softly(pace, "snd_pool_ball1"); }
void ball_color::dropped() { game().potted(players_side); }

void ball_color2::created() {
    picture = "spr_ball_blue_1";
    par_ball::created();
}
void ball_color2::clicked(double pace) { click_softly(pace, "snd_pool_ball2"); }
void ball_color2::dropped() { game().potted(rivals_side); }

void ball_color3::created() {
    picture = "spr_ball_black";
    par_ball::created();
}
void ball_color3::dropped() { game().black_potted(); }

void ball_cue::created() {
    picture = "spr_ball_white2";
    par_ball::created();
}

void ball_cue::clicked(double pace) {
    if (pace >= 7.5) play_unless_playing("snd_pool_colide_high");
    else if (pace >= 5) play_unless_playing("snd_pool_colide_mid");
    else if (pace > 0.5) play_unless_playing("snd_pool_colide_slow");
}

void ball_cue::dropped() {
    // Overrides a colour potted earlier in the shot: if the player sinks a red and then the cue
    // ball, the rival is next.
    game().turn = other_side(game().shooter);
    game().atuou = true;
    // Only the aim is carried over. The new ball starts with a force of 250 and 100 steps on the
    // rival's timer.
    create<ball_cue>(head_spot.x, head_spot.y, "BolaBranca").aim = aim;
}

bool ball_cue::ready() const { return bar_game_runs() && pace() < still; }

// Five for each call, so going from 0 to full takes 100 steps.
void ball_cue::change_force(int direction) { _force = std::clamp(_force + 5 * direction, 0, full_force); }

void ball_cue::roll() {
    par_ball::roll();
    // The ball may just have dropped and lost its body, so pace() must not be asked any more.
    if (!alive()) return;
    if (pace() <= resting) game().shot_over();
    if (!ready()) return;
    _pulse++;
    if (game().turn == rivals_side) {
        // Counts only in steps when the ball is ready: the first shot comes on the hundredth,
        // later ones of the same ball on the two-hundredth.
        if (--_rival_timer > 0) return;
        pool_shot shot = rivals_shot(*this);
        strike(shot.direction, shot.impulse);
        _rival_timer = 200;
    } else if (game().joypool && _force > 0) {
        strike(aim, _force);
        DardosShake(3, 4);
    }
}

void ball_cue::strike(double direction, double impulse) {
    game().table.strike(body, direction, impulse);
    game().shot_taken();
    play_audio("snd_pool_taco");
}

void ball_cue::draw() {
    par_ball::draw();
    if (!ready()) return;
    if (game().turn == rivals_side) return draw_cue(*this, rivals_shot(*this).direction, 20);
    draw_cue(*this, aim, 16);
    draw_preview();
}

// Dots ahead of the ball, but not where it would meet a red one or a cushion.
void ball_cue::draw_preview() const {
    // Fades from 1 to 0 and back in 100 steps; a _pulse of 25 gives 0.5.
    double alpha = std::abs(_pulse % 100 - 50) / 50.0;
    for (double ahead : {34, 54, 74, 94}) {
        point dot = moved(*this, aim, ahead);
        // The nearest red is enough: if that one is clear of the dot, so are the others. It is
        // null once none is left.
        auto* red = nearest<ball_color>(dot.x, dot.y);
        if (!cloth.grown(-ball_radius).contains(dot) || (red && distance_between(dot, *red) < 2 * ball_radius))
            continue;
        draw_sprite("spr_ball_preview", 0, dot.x, dot.y, {0.3, 0.3, aim, white, alpha});
    }
}

}  // namespace tavrelo
