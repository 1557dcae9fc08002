/*
 * Works out what a lost race costs and applies it to the world's cash and followers. The drag
 * option picks a row of the table, which gives the money base and the range of followers.
 * Abandoning an ordinary race that is running uses both losses, while abandoning a championship
 * only closes its entry and resets its progress.
 */
#include "race/abandon.h"

#include <algorithm>

#include "engine/log.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frontend/state.h"
#include "race/state.h"
#include "world/championships.h"

namespace tavrelo {

namespace {

struct distance {
    double money;                          // $ that the loss is worked out from
    int fewest_followers, most_followers;  // that turn away
};
constexpr distance distances[] = {
    // by race.drag_option, from 1
    {250, 300, 600},
    {450, 600, 1000},
    {1000, 1000, 1400},
    {2200, 1400, 2000},
};
// Options outside 1 to 4 fall to the nearest row, so the index stays inside the table.
const distance& distance_now() { return distances[std::clamp(race.drag_option, 1, 4) - 1]; }

}  // namespace

// With base 250, moral 1000 and boss 1, between 270 and 360 is at stake, and 50 to 80 percent of
// that is lost.
double lose_money(double base) {
    double at_stake = base + world.moral / 100 + random_int(10 * race.boss, 100 * race.boss);
    double loss = round_half_up(at_stake * random_int(50, 80) / 100);
    if (in_room("Autodromo")) loss = round_half_up(loss * 1.1);
    world.cash = std::max(0.0, world.cash - loss);
    return loss;
}

// Who has few followers keeps them.
double lose_followers() {
    double base = random_int(distance_now().fewest_followers, distance_now().most_followers);
    double natural = random_int(50, 150);
    // With anony at 0 the natural part is booked in race.natural_loss instead: base 400 and
    // natural 100 then cost 200 followers, not 250.
    if (frontend.anony == 0) race.natural_loss += natural, natural = 0;
    double loss = round_half_up(std::max(250.0, base + natural) / 2);
    if (loss >= world.moral) return 0;
    world.moral = std::clamp(world.moral - loss, 0.0, 99999999.0);
    log_info(">> DERROTA - Perda base: -{} | Perda natural: -{} | Perda total: -{}", base, natural, loss);
    return loss;
}

void abandon_race() {
    if (world.camp_correndo < 0) {
        if (race.showtime != racing) return;
        race.derrotas++;
        lose_money(distance_now().money);
        lose_followers();
    } else if (in_room("Autodromo")) {
        world.*championships[world.camp_correndo].registration = camp_raced;
        race.fase_campeonato = 0;
        // Makes the next championship draw a new field.
        race.camp_jogadores_gerados = false;
    }
}

}  // namespace tavrelo
