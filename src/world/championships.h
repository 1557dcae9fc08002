// The championships of the race track. Each is run every week, on its own weekday. The player registers on the
// computer, picks it in the city on its day, and finds its cup on the shelf of his garage.
#pragma once
#include <algorithm>
#include <array>
#include <string>

#include "frame/words.h"
#include "world/state.h"

namespace tavrelo {

// The cars that may enter. A supercharger counts as a turbo.
enum class car_class { turbo, aspirated, both };

constexpr text8 class_names[] = {
    turbo_label,
    {"Aspirado", "Aspirated", "Aspirado", "Aspirato", "Atmosphérique", "自然吸气", "Атмосферный", "NA"},
    {"Ambos", "Both", "Ambos", "Entrambi", "Les deux", "均可", "Любой", "両方"},
};

// Every place has its own names for them, which only the career's page translates.
struct championship {
    const char* code;
    const char* name;  // on their site, in up to two lines
    car_class cars;
    int weekday;     // 1..7; every season begins on the first
    int season;      // 1..4, in which the site offers it; 0 in all of them
    int metres;      // one of race/distances.h
    int fee, prize;  // $
    int world_state::*registration;
    int world_state::*wins;
    const char* name_in_town = name;  // in up to two lines, under its cup
    const char* name_in_calendar = name;
    const char* name_in_log = name_in_town;  // of a team

    constexpr bool takes(bool has_turbo) const {
        return cars == car_class::both || has_turbo == (cars == car_class::turbo);
    }
    const char* class_name() const { return class_names[int(cars)](); }
};

// In the order of world.camp_correndo and of the frames of spr_trophys.
inline constexpr std::array<championship, 9> championships{{
    // clang-format off
    // cars                day  season  metres    fee   prize
    {"(ADL)", "Arrancadão\ndos Largados",
     car_class::turbo,       6,      0,     402,  3500,  20500,
     &world_state::camp_todas_turbo, &world_state::win_camp_todas_turbo, "A. dos Largados"},
    {"(ASC)", "Arrancadão\nsem Caracol",
     car_class::aspirated,   5,      0,     402,  1750,  12500,
     &world_state::camp_todas_aspirado, &world_state::win_camp_todas_aspirado, "A. sem Caracol"},
    {"(CAB)", "Campeonato de\nArrancada Brasileira",
     car_class::both,        7,      3,     402, 10000, 100000,
     &world_state::camp_mensal_CAB, &world_state::win_camp_mensal_CAB,
     "Camp. de A.\nBrasileira", "Camp. de\nArrancada Brasileira", "Camp. A. Bras."},
    {"(CP)", "Copa Pistão",
     car_class::turbo,       3,      1,     201,  5500,  35000,
     &world_state::camp_mensal_pistao, &world_state::win_camp_mensal_pistao, "Copa\nPistão"},
    {"(CM)", "Copa Mancos",
     car_class::aspirated,   4,      1,     201,  4000,  25000,
     &world_state::camp_mensal_mancos, &world_state::win_camp_mensal_mancos, "Copa\nMancos"},
    {"(A69)", "Área 69",
     car_class::turbo,       2,      4,     804,  5500,  35000,
     &world_state::camp_mensal_a69, &world_state::win_camp_mensal_a69},
    {"(A33)", "Área 33",
     car_class::aspirated,   3,      4,     804,  4000,  25000,
     &world_state::camp_mensal_a33, &world_state::win_camp_mensal_a33},
    {"(ARMA)", "Armageddon",
     car_class::turbo,       1,      2,     804,  7500,  50000,
     &world_state::camp_mensal_ARMA, &world_state::win_camp_mensal_ARMA},
    {"(B7)", "Bloco 7",
     car_class::aspirated,   6,      2,     804,  6000,  40000,
     &world_state::camp_mensal_b7, &world_state::win_camp_mensal_b7},
    // clang-format on
}};

constexpr int camp_max_players = 8;  // drivers in each of them

// The same as the shelf and the career panel have them: ASC, ADL, CP, CM, CAB, A69, A33, ARMA, B7.
inline constexpr std::array shelf_order{1, 0, 3, 4, 2, 5, 6, 7, 8};

constexpr int weekday(int day) { return (day - 1) % 7 + 1; }

inline std::string in_one_line(std::string name) {
    std::ranges::replace(name, '\n', ' ');
    return name;
}

}  // namespace tavrelo
