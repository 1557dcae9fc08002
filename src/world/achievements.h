// What the player can be proud of. His account keeps each, also when he begins a new game.
#pragma once
namespace tavrelo {

enum class achievement {
    collection,      // the four collector's cars
    police_capture,  // caught on the highway
    top_speed,       // 399 km/h
    speed_photo,     // a speed camera's picture at 250 km/h
    millionaire,     // $1.000.000
    hundred_wins,    // races
    million_followers,
    broken_with_unit,  // although the engine-management unit watched over the engine
    hp_1500,           // on the dynamometer
    hp_3000_pure,      // there, from eight cylinders without nitrous
    car_bought,        // from the classifieds
    built_turbo,       // a race won with an engine that has the best of everything
    car_won,           // in a bet
    engine_lost,       // in a crash
    engine_repaired,   // by the mechanic
    national_title,
    armageddon_title,
};
void grant(achievement what);  // not in free mode

}  // namespace tavrelo
