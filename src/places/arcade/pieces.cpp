/*
 * Moves what streams past the spaceman and settles what happens when pieces overlap. Each
 * constructor hands one of the constant traits below to space_piece, whose created() draws a speed
 * for the level and whose step() runs the shared frame: move(), fade, spin, a check of the
 * distance, then meet(). The kinds put their own behaviour into move() and meet(); the wreck
 * replaces step() itself. Level, zone, direction and ability come from the shared arcade state,
 * and race.lose ends all pickups once the game is lost.
 */
#include "places/arcade/pieces.h"

#include <algorithm>
#include <cmath>

#include "car/flames.h"
#include "car/smoke.h"
#include "engine/numbers.h"
#include "frame/bearing.h"
#include "frame/dt.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "places/arcade/arcade.h"
#include "places/arcade/spaceman.h"
#include "places/arcade/state.h"
#include "places/bar/games.h"
#include "race/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

const object_kind<ability_box> box_kind{"box"};

// clang-format off
constexpr speeds_by_level rock_speeds     {{{2,  4}, {3,  5}, {3,  6}, {3,  8}, {4, 10}, { 6, 12}, { 8, 14}}};
constexpr speeds_by_level hole_speeds     {{{1,  3}, {2,  4}, {2,  6}, {2,  8}, {3, 10}, { 3, 12}, { 3, 14}}};
constexpr speeds_by_level box_speeds      {{{1,  5}, {1,  7}, {2,  8}, {3,  9}, {4, 10}, { 5, 11}, { 6, 12}}};
constexpr speeds_by_level coin_speeds     {{{2,  5}, {2,  7}, {3,  8}, {3,  9}, {4, 10}, { 5, 11}, { 6, 12}}};
constexpr speeds_by_level satellite_speeds{{{2,  4}, {3,  6}, {4,  8}, {4,  8}, {4, 10}, { 4, 12}, { 4, 14}}};
constexpr speeds_by_level driven_speeds   {{{5, 10}, {6, 12}, {7, 14}, {8, 16}, {9, 18}, {10, 20}, {11, 22}}};
// clang-format on

using traits = space_piece::traits;
// Pieces keep a reference to these constants and are counted by its address, so each kind needs a
// traits object of its own that outlives its pieces.
constexpr traits asteroids{.picture = "spr_asteroid", .speeds = rock_speeds, .most = 40};
constexpr traits missiles{.picture = "spr_missil", .speeds = driven_speeds, .most = 3, .wobble = 1, .spin = 0};
constexpr traits satellites{.picture = "spr_sate", .scale = 0.6, .speeds = satellite_speeds, .most = 2};
constexpr traits ufos{.picture = "spr_ufo", .scale = 0.65, .speeds = driven_speeds, .most = 1, .wobble = 1, .spin = 0};
constexpr traits black_holes{
    .picture = "spr_blackhole", .scale = 0.6, .speeds = hole_speeds, .most = 1, .opacity = 0.75};
constexpr traits coins{.picture = "spr_coin", .scale = 0.3, .speeds = coin_speeds, .reach = 3500};
constexpr traits direction_boxes{.picture = "spr_seta", .scale = 0.15, .speeds = box_speeds, .most = 1};
constexpr traits ability_boxes{.picture = "spr_ability_box", .scale = 0.15, .speeds = box_speeds};
constexpr traits wrecks{.picture = "spr_spaceman_idle", .speeds = rock_speeds};

// The frames of which a zone's asteroids have one.
constexpr int rocks_by_zone[][3] = {{1, 1, 0}, {1, 1, 0}, {3, 4, 1}, {1, 5, 2},
                                    {1, 5, 2}, {1, 6, 2}, {3, 4, 1}, {3, 4, 1}};

constexpr double earshot = 400;  // px

// Dereferenced without a check: a spaceman must exist as long as a piece moves or a wreck is made.
spaceman& ship() { return *first<spaceman>(); }

// Full within 800 px of the spaceman, nothing from 1000 px on.
double loudness_at(const object& source) {
    // With the volume at 1, 900 px gives (1 - 0.9) * 5 = 0.5. The clamp needs a volume of at least
    // 0.
    return std::clamp((1 - distance_between(source, ship()) / 1000) * 5, 0.0, frontend.audio);
}

bool comes_into_hearing(const object& source, sound what) { return source.gap(ship()) <= 350 && !is_playing(what); }

// Puts down smoke as soon as it succeeds, so callers test their other conditions first and then
// remove the piece.
bool taken(const space_piece& piece) {
    if (race.lose != still_playing || !piece.touches(ship())) return false;
    create<smoke>(piece.x, piece.y, "Player");
    return true;
}

// Flies off to the corner of the screen, and pays there.
struct coin_feedback : object {
    void created() override {
        picture = coins.picture;
        how.xscale = how.yscale = coins.scale;
        play_audio("snd_coin_space");
    }

    void step() override {
        constexpr point purse{40, -80};
        point next = moved(*this, direction_to(*this, purse), std::min(12 * frame.dt, distance_between(*this, purse)));
        x = next.x, y = next.y;
        how.angle += 5 * frame.dt;
        // Paid only on arrival: from 400 px at 12 px a frame, the 33rd step leaves 4 px and adds
        // the dollar.
        if (distance_between(*this, purse) > 10) return;
        world.cash += 1;
        remove();
    }
};

// Marks where the ability was found.
struct hab_info : object {
    void created() override { picture = "spr_hab_info"; }
};

}  // namespace

void space_piece::created() {
    int of_its_kind = 0;
    for (space_piece* each : all<space_piece>()) of_its_kind += &each->_traits == &_traits;
    if (_traits.most && of_its_kind > _traits.most) return remove();
    auto [from, to] = _traits.speeds[arcade.value - 1];
    _value = random_int(from, to);
    _randy = random_of({1, -1});
    picture = _traits.picture;
    image = random_int(0, picture.frames() - 1);
    how = {.xscale = _traits.scale, .yscale = _traits.scale, .alpha = 0};
}

void space_piece::step() {
    if (space_stands_still()) return;
    move();
    how.alpha = approach(how.alpha, _traits.opacity, 0.05 * frame.dt);
    how.angle += _randy * _traits.spin * frame.dt;
    // Checked before meet(), so a piece that is out of reach no longer hits anything.
    if (distance_between(*this, ship()) >= _traits.reach) return remove();
    meet();
}

void space_piece::draw() {
    if (arcade_screen.grown(100).contains({x, y})) draw_self();
}

// The cheap test on both axes spares distant pairs the exact one. Origins 180 px apart on either
// axis never touch, so a larger picture needs a larger bound.
bool space_piece::touches(const object& other) const {
    constexpr double widest = 180;  // px: the black hole
    return std::abs(other.x - x) < widest && std::abs(other.y - y) < widest && meets(other);
}

// Only the axis of flight gets _value, the other gets the wobble: flying right with _value 6, x
// falls by 6 and y shifts by -2..2 px at frame.dt 1.
void space_piece::drift() {
    point way = ahead(arcade.direcao);
    int wobble = random_int(-_traits.wobble, _traits.wobble);
    x -= (way.x ? way.x * _value : wobble) * frame.dt;
    y -= (way.y ? way.y * _value : wobble) * frame.dt;
}

// On true the piece is already removed, so a caller with more to do returns at once.
bool space_piece::swallowed(double heard_within) {
    if (!touched<blackhole>()) return false;
    create<explosion>(x, y, "Enemy");
    if (gap(ship()) <= heard_within) play_audio("snd_drop");
    remove();
    return true;
}

asteroid::asteroid() : enemys{asteroids} {}

void asteroid::created() {
    space_piece::created();
    how.xscale = how.yscale = random_real(0.5, 1);
    image = random_of(rocks_by_zone[arcade.zone - 1]);
}

void asteroid::meet() {
    if (swallowed(500)) return;
    if (touched<ufo>()) {
        create<explosion>(x, y, "Player");
        play_audio("snd_explosion3");
        return remove();
    }
    if (auto* other = touched<asteroid>()) x += _value * frame.dt, other->x -= _value * frame.dt;
}

missil::missil() : enemys{missiles} {}

void missil::move() {
    drift();
    // Flying right, the way from (1, 0) back to the origin is 180 degrees, and 180 - 90 = 90 turns
    // the nose along its drift to the left.
    how.angle = direction_to(ahead(arcade.direcao), point{}) - 90;  // its picture points up
    image += 0.3 * frame.dt;
    // They all share one sound, which follows the nearest.
    if (this != nearest<missil>(ship().x, ship().y)) return;
    if (!is_playing("snd_rocket")) {
        // The gain is set before the sound starts, so it does not begin at the level the last
        // missile left.
        set_gain("snd_rocket", loudness_at(*this));
        play("snd_rocket", {.priority = 1});
    }
    set_gain("snd_rocket", loudness_at(*this), 1000);
}

void missil::meet() {
    if (swallowed(earshot)) return;
    object* rock = touched<asteroid>();
    object* victim = rock ? rock : touched<coin>();
    if (!victim) return;
    victim->remove();
    // Judged before the slowdown: a missile at 10 goes on at 6.7, 4.4 and 2.96 and is spent on its
    // fourth hit at the latest.
    bool spent = chance(20) || _value <= 3;
    if (!rock) create<smoke>(x, y, "Enemy");
    if (rock || spent) create<explosion>(x, y, "Enemy");
    if (gap(ship()) <= earshot) play_audio("snd_explosion3");
    _value /= 1.5;
    if (spent) remove();
}

// If another missile is still flying, the nearest one raises the shared sound again in its next
// move().
void missil::removed() { set_gain("snd_rocket", 0, 1000); }

sate::sate() : enemys{satellites} {}

void sate::meet() {
    if (!_sound && comes_into_hearing(*this, "snd_satellite")) _sound = true, play_audio("snd_satellite");
    if (swallowed(earshot)) return;
    if (auto* other = touched<coin>()) x += _value * frame.dt, other->x -= _value * frame.dt;
}

void sate::removed() {
    // Only a satellite that started the sound fades it out.
    if (_sound) set_gain("snd_satellite", 0, 1000);
}

ufo::ufo() : enemys{ufos} {}

void ufo::move() {
    drift();
    image += 0.15 * frame.dt;
    how.xscale = arcade.direcao == flying_right ? -how.yscale : how.yscale;
    how.angle = 90 * ahead(arcade.direcao).y;
}

void ufo::meet() {
    if (!_sound && comes_into_hearing(*this, "snd_ufo3")) _sound = true, play_audio("snd_ufo3");
    swallowed(earshot);
}

blackhole::blackhole() : space_piece{black_holes} {}

coin::coin() : space_piece{coins} {}

void coin::created() {
    space_piece::created();
    _randy = 1;
}

void coin::move() {
    if (arcade.hab != magnet || race.lose != still_playing) return drift();
    point next = moved(*this, direction_to(*this, ship()), 1.5 * _value * frame.dt);
    x = next.x, y = next.y;
}

// The black hole comes first, so a coin caught in it pays nothing. A coin on an asteroid drifts a
// second time in the same frame.
void coin::meet() {
    if (touched<blackhole>()) {
        create<smoke>(x, y, "Enemy");
        remove();
    } else if (ship().how.alpha == 1 && taken(*this)) {
        create<coin_feedback>(x, y, "System");
        remove();
    } else if (touched<asteroid>()) {
        drift();
    }
}

seta::seta() : space_piece{direction_boxes} {}

void seta::meet() {
    if (!taken(*this)) return;
    play_audio("snd_direction_box");
    // From here space_stands_still() holds the spaceman and the drifting pieces until the flag is
    // cleared.
    arcade.selecao = true;
    remove();
}

ability_box::ability_box() : space_piece{ability_boxes} {}

// It passes the place that the room gives it, whichever way the flight goes.
void ability_box::room_started() {
    constexpr double lead = 900;  // px
    x += lead * ahead(arcade.direcao).x;
    y += lead * ahead(arcade.direcao).y;
}

void ability_box::meet() {
    if (!taken(*this)) return;
    // Draws 1..7 by the order of the enum, which leaves out no_ability at 0.
    arcade.hab = ability(random_int(extinguisher, third_shield));
    ship()._vhab = 100;
    play_audio("snd_collect");
    create<hab_info>(x, y, "HAB");
    remove();
}

spaceman_feedback::spaceman_feedback() : space_piece{wrecks} {}

void spaceman_feedback::created() {
    space_piece::created();
    picture = ship().picture;
    // After a hit he is still visible here; after a black hole his alpha is already 0, so the
    // wreck is unseen and only times the end.
    how = ship().how;
    set_alarm(*this, 0, 120);
}

// Replaces the base step, so the wreck tumbles on without fade, distance check, collisions or
// pause.
void spaceman_feedback::step() {
    drift();
    how.angle += 5 * frame.dt;
}

void spaceman_feedback::alarm(int) {
    end_arcade_game();
    remove();
}

}  // namespace tavrelo
