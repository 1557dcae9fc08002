/*
 * Runs the arcade game from a countdown in frames: each tick adds points and launches new pieces
 * ahead of the spaceman, and the points in turn set the level, which speeds up ticks and raises
 * their gain. Everything hangs on the shared arcade state, above all its direction, which decides
 * where pieces appear and which way the stars scroll. Ending a game settles the stake before the
 * points are cleared for the next one.
 */
#include "places/arcade/arcade.h"

#include <algorithm>
#include <array>

#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/dt.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "places/arcade/pieces.h"
#include "places/arcade/spaceman.h"
#include "places/arcade/state.h"
#include "places/bar/games.h"
#include "places/bar/toasts.h"
#include "race/state.h"

namespace tavrelo {

namespace {

const object_kind<fliper_verify> kind{"fliper_verify"};

constexpr sound ambience = "snd_space_ambience";

struct level {
    int from;      // points
    int gain;      // points a tick
    double stars;  // their speed
};
// Thresholds must rise, and the first must be 0 so that a game without points already counts as
// level 1.
constexpr level levels[] = {{0, 2, 1.5},    {50, 5, 3},     {150, 8, 4.5}, {1000, 14, 4},
                            {10000, 26, 5}, {15000, 50, 6}, {30000, 98, 7}};

// Gives every kind of piece the same signature, so that a rule can hold its launcher as a plain
// function pointer.
template <class Piece>
void launch(point at) {
    create<Piece>(at.x, at.y, "Enemy");
}

// One number of 1 to 100 decides what comes with a tick.
struct launch_rule {
    void (*launch)(point);
    int from, to;
    std::array<double, 4> lead;  // px from the middle when flying right, left, down, up
};
constexpr double near_lead = 1500, far_lead = 2000;
// Ranges include both ends and may overlap, as all rules are checked against the same number: 50
// launches an asteroid, a missil, a blackhole and a coin, while 30 brings just the asteroid and
// the coin.
constexpr launch_rule launch_rules[] = {
    {launch<asteroid>, 1, 100, {far_lead, far_lead, far_lead, far_lead}},
    {launch<missil>, 50, 60, {far_lead, far_lead, far_lead, far_lead}},
    {launch<sate>, 70, 100, {far_lead, far_lead, far_lead, far_lead}},
    {launch<blackhole>, 40, 50, {near_lead, far_lead, far_lead, far_lead}},
    {launch<ufo>, 9, 19, {near_lead, far_lead, far_lead, far_lead}},
    {launch<coin>, 1, 100, {near_lead, near_lead, near_lead, near_lead}},
    {launch<seta>, 90, 100, {near_lead, near_lead, far_lead, far_lead}},
};

}  // namespace

void fliper_verify::created() {
    // Must come first, as it would wipe the direction and zone chosen below.
    arcade = {};
    arcade.direcao = flight_direction(random_int(flying_right, flying_up));
    arcade.zone = random_int(1, 8);
}

void fliper_verify::step() {
    if ((_until_tick -= frame.dt) <= tolerance) {
        // Added to what is left, not assigned, so a late frame doesn't slow the rhythm. Level 1
        // waits 240 / 4 = 60 frames, level 7 waits 24. The countdown goes on while space stands
        // still, but those ticks are lost.
        _until_tick += 240.0 / (arcade.value + 3);
        if (!space_stands_still()) tick();
    }
    // The number of thresholds reached is the level, counted from 1: 150 points reach three of
    // them. Hence the - 1 wherever levels is indexed.
    arcade.value = int(std::ranges::count_if(levels, [](auto& each) { return arcade.points >= each.from; }));
    scroll_stars();
    if (places.flip_info) return;
    set_gain(ambience, frontend.audio);
    if (!is_playing(ambience)) play(ambience);
}

void fliper_verify::tick() {
    arcade.points += levels[arcade.value - 1].gain;
    int luck = random_int(1, 100);
    point way = ahead(arcade.direcao), middle = arcade_screen.middle();
    // Drawn once a tick, so all its pieces share a lane and differ only in their lead. Only the
    // coordinate across the flight is used.
    point lane{double(random_int(390, 890)), double(random_int(170, 570))};
    for (auto& rule : launch_rules) {
        if (luck < rule.from || luck > rule.to) continue;
        double lead = rule.lead[arcade.direcao - 1];
        rule.launch({way.x ? middle.x + way.x * lead : lane.x, way.y ? middle.y + way.y * lead : lane.y});
    }
}

void fliper_verify::scroll_stars() {
    point way = ahead(arcade.direcao);
    const spaceman& ship = *first<spaceman>();
    // A ship at rest along the flight axis leaves the last player_speed in place.
    if (double own = way.x ? ship.hspd : ship.vspd) player_speed = -own / 5;
    ease(backlerp, -(way.x + way.y) * levels[arcade.value - 1].stars + player_speed / 3, 0.1);
    // Only the movement stops during the choice of direction or the pause; backlerp keeps easing
    // towards its target.
    double pace = arcade.selecao || frontend.esc ? 0 : backlerp / 2 * frame.dt;
    room_layer& stars = *find_layer("Background");
    stars.hspeed = way.x ? pace : 0;
    stars.vspeed = way.y ? pace : 0;
}

void end_arcade_game() {
    // Points equal to the target don't win. A target of 0 means practice, without a stake.
    if (places.flip_target) settle_stake(arcade.points > places.flip_target);
    else show_toast(dardos_info_3::practice_over);
    for (enemys* each : all<enemys>()) each->remove();
    for (blackhole* each : all<blackhole>()) each->remove();
    first<spaceman>()->start_over();
    set_gain(ambience, 0);
    race.lose = still_playing;
    places.flip_target = places.dardos_value = arcade.points = 0;
}

}  // namespace tavrelo
