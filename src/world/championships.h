// The championships of the race track. Each is run every week, on its own weekday.
#pragma once
#include <array>

#include "world/state.h"

namespace tavrelo {

struct championship {
    const char* code;
    const char* name;  // in two lines; the same in every language
    int weekday;       // 1..7; every season begins on the first
    int world_state::*registration;
    int prize;  // $
};
// In the order of world.camp_correndo.
constexpr std::array<championship, 9> championships{{
    {"(ADL)", "Arrancadão\ndos Largados", 6, &world_state::camp_todas_turbo, 20500},
    {"(ASC)", "Arrancadão\nsem Caracol", 5, &world_state::camp_todas_aspirado, 12500},
    {"(CAB)", "Camp. de\nArrancada Brasileira", 7, &world_state::camp_mensal_CAB, 100000},
    {"(CP)", "Copa Pistão", 3, &world_state::camp_mensal_pistao, 35000},
    {"(CM)", "Copa Mancos", 4, &world_state::camp_mensal_mancos, 25000},
    {"(A69)", "Área 69", 2, &world_state::camp_mensal_a69, 35000},
    {"(A33)", "Área 33", 3, &world_state::camp_mensal_a33, 25000},
    {"(ARMA)", "Armageddon", 1, &world_state::camp_mensal_ARMA, 50000},
    {"(B7)", "Bloco 7", 6, &world_state::camp_mensal_b7, 40000},
}};

constexpr int weekday(int day) { return (day - 1) % 7 + 1; }

}  // namespace tavrelo
