// The championships of the race track. Each is run every week, on its own weekday. The player registers on the
// computer, picks it in the city on its day, and finds its cup on the shelf of his garage.
#pragma once
#include <array>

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

struct championship {
    const char* code;
    text8 name;
    car_class cars;
    int weekday;     // 1..7; every season begins on the first
    int season;      // 1..4, in which the site offers it; 0 in all of them
    int metres;      // one of race/distances.h
    int fee, prize;  // $
    int world_state::*registration;
    int world_state::*wins;

    constexpr bool takes(bool has_turbo) const {
        return cars == car_class::both || has_turbo == (cars == car_class::turbo);
    }
    const char* class_name() const { return class_names[int(cars)](); }
};

// In the order of world.camp_correndo and of the frames of spr_trophys.
inline constexpr std::array<championship, 9> championships{{
    // clang-format off
    // cars                day  season  metres    fee   prize
    {"(ADL)", {"Arrancadão dos Largados", "Turbo Drag Race", "Drag Turbo", "Drag Race Turbo", "Drag Race Turbo",
               "涡轮加速赛", "Драг с турбо", "ターボドラッグレース"},
     car_class::turbo,       6,      0,     402,  3500,  20500,
     &world_state::camp_todas_turbo, &world_state::win_camp_todas_turbo},
    {"(ASC)", {"Arrancadão sem Caracol", "No-Turbo Drag Race", "Drag sin Turbo", "Drag Race senza Turbo",
               "Drag Race sans Turbo", "无涡轮加速赛", "Драг без турбо", "ターボなしドラッグレース"},
     car_class::aspirated,   5,      0,     402,  1750,  12500,
     &world_state::camp_todas_aspirado, &world_state::win_camp_todas_aspirado},
    {"(CAB)", {"Camp. BR de Arrancada", "BR Drag Racing Champ.", "Camp. BR de Drag", "Camp. BR di Drag Race",
               "Champ. BR de Drag Race", "巴西直线加速锦标赛", "Чемпионат BR по драгу", "BRドラッグ選手権"},
     car_class::both,        7,      3,     402, 10000, 100000,
     &world_state::camp_mensal_CAB, &world_state::win_camp_mensal_CAB},
    {"(CP)", {"Copa Pistão", "Piston Cup", "Copa Pistón", "Coppa Pistone", "Coupe Piston", "活塞杯", "Кубок Поршня",
              "ピストンカップ"},
     car_class::turbo,       3,      1,     201,  5500,  35000,
     &world_state::camp_mensal_pistao, &world_state::win_camp_mensal_pistao},
    {"(CM)", {"Copa Mancos", "Bearings Cup", "Copa Cojinetes", "Coppa Bronzine", "Coupe Coussinets", "轴瓦杯",
              "Кубок Вкладышей", "メタルカップ"},
     car_class::aspirated,   4,      1,     201,  4000,  25000,
     &world_state::camp_mensal_mancos, &world_state::win_camp_mensal_mancos},
    {"(A69)", {"Área 69", "Area 69", "Área 69", "Area 69", "Zone 69", "69区", "Зона 69", "エリア69"},
     car_class::turbo,       2,      4,     804,  5500,  35000,
     &world_state::camp_mensal_a69, &world_state::win_camp_mensal_a69},
    {"(A33)", {"Área 33", "Area 33", "Área 33", "Area 33", "Zone 33", "33区", "Зона 33", "エリア33"},
     car_class::aspirated,   3,      4,     804,  4000,  25000,
     &world_state::camp_mensal_a33, &world_state::win_camp_mensal_a33},
    {"(ARMA)", {"Armageddon", "Armageddon", "Armagedón", "Armageddon", "Armageddon", "末日之战", "Армагеддон",
                "アルマゲドン"},
     car_class::turbo,       1,      2,     804,  7500,  50000,
     &world_state::camp_mensal_ARMA, &world_state::win_camp_mensal_ARMA},
    {"(B7)", {"Bloco 7", "Block 7", "Bloque 7", "Blocco 7", "Bloc 7", "7号街区", "Блок 7", "ブロック7"},
     car_class::aspirated,   6,      2,     804,  6000,  40000,
     &world_state::camp_mensal_b7, &world_state::win_camp_mensal_b7},
    // clang-format on
}};

constexpr int camp_max_players = 8;  // drivers in each of them

// The same as the shelf and the career panel have them: ASC, ADL, CP, CM, CAB, A69, A33, ARMA, B7.
inline constexpr std::array shelf_order{1, 0, 3, 4, 2, 5, 6, 7, 8};

constexpr int weekday(int day) { return (day - 1) % 7 + 1; }

}  // namespace tavrelo
