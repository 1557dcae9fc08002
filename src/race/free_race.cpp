// Races for money and followers, sometimes for the cars, and once a year against Santa.
#include <algorithm>

#include "ai/ia_car.h"
#include "catalogue/original_engines.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/text8.h"
#include "player/player.h"
#include "player/state.h"
#include "race/distances.h"
#include "race/judge.h"
#include "race/prizes.h"
#include "race/set_up.h"
#include "save/cars.h"
#include "save/game_data.h"
#include "save/state.h"
#include "world/achievements.h"
#include "world/state.h"

namespace tavrelo {

namespace {

constexpr text8 santas_car_won{"VOCÊ GANHOU O CARRO DO PAPAI NOEL",
                               "YOU WON SANTA'S CAR",
                               "GANASTE EL COCHE DE PAPÁ NOEL",
                               "HAI VINTO L'AUTO DI BABBO NATALE",
                               "VOUS GAGNEZ LA VOITURE DU PÈRE NOËL",
                               "你赢得了圣诞老人的车",
                               "ВЫ ВЫИГРАЛИ МАШИНУ САНТЫ",
                               "サンタの車を手に入れた"};

// Pistons and camshaft must be exactly 3, while rods, head and crank may be higher. A turbo of 0
// fails, however good the rest is.
bool is_built_turbo(const CarData& car) {
    return car.pistao == 3 && car.bielas >= 3 && car.cabecote >= 3 && car.comando == 3 && car.vira >= 3 &&
           car.turbo > 0;
}

// Copies the rival's build into a new record, one pointer to member at a time. A part missing from
// these lists keeps whatever AddNewCar gave it, so a new field of CarData that should come with
// the car has to be added here.
void win_car_of(const ia_car& rival) {
    using record = CarData;
    const CarData& from = rival.car.build;
    // AddNewCar comes first, because its result is the index of the record that the reference is
    // bound to.
    CarData& won = save.car_data[AddNewCar(rival.carro)];
    for (auto field :
         {&record::odd,        &record::carcolor,   &record::roda,        &record::turbo, &record::pistao,
          &record::bielas,     &record::cabecote,   &record::comando,     &record::vira,  &record::bloco,
          &record::admissao,   &record::filtro,     &record::intercooler, &record::pipe,  &record::embreagem,
          &record::pneu,       &record::radiador,   &record::oleo,        &record::nitro, &record::fuel,
          &record::bombas,     &record::carroceria, &record::aero,        &record::susp,  &record::a_insufilm,
          &record::corinsufilm})
        won.*field = from.*field;
    // Wear comes along within 1 to 100: a part at 37 stays at 37, one at 0 arrives with 1.
    for (auto health :
         {&record::vpistao, &record::vbielas, &record::vcabecote, &record::vcomando, &record::vbloco, &record::vvira})
        won.*health = std::clamp(from.*health, 1.0, 100.0);  // at 0 it would break at once
    won.ferrovelho = random_int(0, 1);
    InitializeMissingEngines();
    SaveGame();
    grant(achievement::car_won);
}

// The order matters: the run is closed while the car is still there, and only then is its record
// deleted and car 0 selected.
void lose_own_car(judge& director) {
    first<player>()->lose_record();
    race.perdeu_carro = 1;
    driving.engine = false;
    // Marks the player as arrived although he is short of the line, so that watch_finish cannot
    // let him cross later. His time equals the rival's, as both are taken in the same step.
    director.player_crosses();
    DeleteCurrentCar();
    select_car(0);
}

// Run over 804 m with no set-up screen. A defeat costs what it does in a free race, since lost()
// is inherited.
struct christmas_race : free_race {
    void set_up(judge& director) override {
        director.set_distance(3);
        director.release_cars();
    }

    void won(judge& director, decided how) override {
        free_race::won(director, how);
        // The exchange sets the mark and gives its old value, so the car is handed out on the
        // first win only; later wins still pay money and followers.
        if (std::exchange(race.carro_noel_2025, 1)) return;
        const ia_car& santa = *first<ia_car>();
        CarData& sleigh = save.car_data[AddNewCar(santa.carro)];
        sleigh.odd = random_int(100000, 900000);
        // Only wheels and colour are taken from the rival here, unlike in win_car_of.
        sleigh.roda = santa.car.build.roda, sleigh.carcolor = santa.car.build.carcolor;
        InitializeMissingEngines();
        SaveGame();
    }

    result_look result(const judge&) const override {
        result_look look{.heading = your_performance(), .ways = {way_to_garage()}};
        if (race.lose) look.ways.insert(look.ways.begin(), way_to_retry());
        else look.banner = santas_car_won();
        return look;
    }
};
const race_kind_entry<christmas_race> christmas{[] { return in_room("Rua") && world.evento_natal; }};

}  // namespace

void free_race::set_up(judge& director) {
    // Without a chosen distance the set-up screen is opened and the cars stay held, as
    // release_cars is not reached.
    if (!race.race_config || race.dist_prev == -1) return void(create<race_set_up>(0, 0, "System"));
    director.set_distance(race.dist_prev);
    director.release_cars();
}

void free_race::won(judge& director, decided how) {
    count_victory();
    // The sponsor's bonus and a staked car need a win at the line; with both cars broken there is
    // only the smaller payment and the followers.
    if (how == decided::at_the_line) {
        if (is_built_turbo(*save.selected_car())) grant(achievement::built_turbo);
        if (race.apostou_carro) win_car_of(*first<ia_car>());
        director._phone_money = win_money();
        director.patro_ganho = please_sponsor();
    } else {
        director._phone_money = win_money_by_default();
    }
    director._phone_moral = win_followers();
}

void free_race::lost(judge& director, decided how) {
    const bool at_line = how == decided::at_the_line;
    race.derrotas++;
    if (at_line && race.apostou_carro) lose_own_car(director);
    // Stored below 0 for the result screen. Over 402 m the stake starts from 500 at the line, but
    // from 450 when both broke down.
    director._phone_money = -lose_money(at_line ? distance_now().money : distance_now().money_lost_broken);
    if (at_line) disappoint_sponsor();
    director._phone_moral = -lose_followers();
}

result_look free_race::result(const judge& director) const {
    result_look look{.phone = true,
                     .bank_partner = director._name,
                     .heading = performance_over_distance(),
                     .rival_heading = director._name + ":",
                     .all_times = true,
                     .ways = {way_to_garage()},
                     .rivals_car = true,
                     .balance = true,
                     .next_race_options = !race.perdeu_carro};
    // Retry goes in front of the garage, and is left out when the player has no longer the car he
    // raced with.
    if (!race.perdeu_carro) look.ways.insert(look.ways.begin(), way_to_retry());
    return look;
}

}  // namespace tavrelo
