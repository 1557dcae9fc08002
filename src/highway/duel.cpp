/*
 * Decides the duel one frame at a time, from the positions of the player's car and the rival. The
 * two bars in the shared highway state always add up to 100, and in the van's challenge they show
 * its lost strength instead. A decided duel is paid once, guarded by finish_touge, while
 * ai.radar_multa marks the whole run as ended and stops further scoring.
 */
#include "highway/duel.h"

#include <algorithm>
#include <cmath>

#include "ai/state.h"
#include "car/flames.h"
#include "car/physics.h"
#include "catalogue/original_engines.h"
#include "engine/numbers.h"
#include "frame/state.h"
#include "highway/ia_car_TOUGE.h"
#include "highway/state.h"
#include "player/driven_car.h"
#include "race/prizes.h"
#include "race/state.h"
#include "save/cars.h"
#include "save/game_data.h"
#include "save/state.h"
#include "team/state.h"
#include "team/watch.h"
#include "world/state.h"

namespace tavrelo {

namespace {

void set_bars(double player) {
    highway.touge_player = bounded(player, 0, 100);
    highway.touge_ia = 100 - highway.touge_player;
}

void end_run(bool won) {
    ai.radar_multa = true;
    if (!won) race.lose = 1;
}

void pay(bool won) {
    // A clock of 30000 or less gives 1, 75000 gives 0.5, and from 102000 on it stays at 0.2.
    const double haste = bounded((120 - highway._timer_touge / 1000) / 90, 0.2, 1);
    highway.scored = true;
    if (won) count_victory();
    highway._phone_money = won ? win_duel_money(haste) : -lose_duel_money(haste);
    highway._phone_moral = won ? win_duel_followers(haste) : -lose_duel_followers(haste);
}

void win_van(const ai_car& van) {
    world.carro_carnaval = 1;
    create<explosion>(van.x, van.y, "Efeitos").how = {.xscale = 0.72, .yscale = 0.72};
    CarData& won = save.car_data[AddNewCar(van.carro)];
    // The new car takes over the van's look before SaveGame, so that the save holds it.
    won.carcolor = van.car.build.carcolor, won.roda = van.car.build.roda, won.carroceria = van.car.build.carroceria;
    InitializeMissingEngines();
    SaveGame();
    count_victory();
}

void score_challenge(const ai_car& van, double lead) {
    constexpr double gets_away = 11000;  // px
    highway.delay_challenge = approach(highway.delay_challenge, 0, frame.dt);
    // 125 of 500 left fills the player's bar to 75.
    set_bars(100 * (1 - highway.life_challenge / strength_of_van));
    const bool won = highway.life_challenge <= 0;
    // lead is negative while the van is in front; it escapes at 11000 px.
    if (!won && -lead < gets_away) return;
    if (won) win_van(van);
    highway.scored = true;
    end_run(won);
}

}  // namespace

void score_duel() {
    const object* own = first<driven_car>();
    const ia_car_TOUGE* rival = first<ia_car_TOUGE>();
    if (!own || !rival || ai.radar_multa) return;
    if (!highway.finish_touge) {
        highway._timer_touge += frame.dt * 1e6 / 60 / 600;
        const double lead = own->x - rival->x;
        if (world.rodovia_challenge) return score_challenge(*rival, lead);
        // A lead within 100 px changes nothing. 2500 px moves the bars by 0.025 a frame at a dt of
        // 1, and beyond 5000 px the rate stays at 0.05.
        if (std::abs(lead) > 100) set_bars(highway.touge_player + 0.05 * bounded(lead / 5000, -1, 1) * frame.dt);
        if (highway.touge_player < 100 && highway.touge_ia < 100) return;
        highway.finish_touge = true;
        if (!team.emp_watch) pay(highway.touge_player >= 100);
        else qrbn_watch_finish(highway.touge_player >= 100);
    }
    // During a chase the decided duel leaves the run open until the police are shaken off; the
    // bars no longer change, so the result holds. A watched duel ends at once.
    if (!ai.fuga || team.emp_watch) end_run(highway.touge_player >= 100);
}

}  // namespace tavrelo
