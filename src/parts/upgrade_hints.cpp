// What the store promises of a part: GetPartAttributes().
#include <fmt/format.h>

#include "frame/words.h"
#include "parts/part_levels.h"

namespace tavrelo {

namespace {

// The value of each is its index in quality_names, so a new one needs its name at the same place
// there, or hints would show the wrong word. power is 0, which is also what an unused place in an
// effects array holds.
enum quality { power, temperature, engine_speed, durability, turbo_efficiency, engagement, grip, weight, capacity };

// clang-format off
constexpr text8 quality_names[] = {
    {"Força", "Power", "Potencia", "Potenza", "Puissance", "动力", "Мощность", "パワー"},
    {"Temp", "Temp", "Temp", "Temp", "Temp", "温度", "Темп", "温度"},
    rpm_label,
    {"Resist", "Durability", "Durabilidad", "Durata", "Durabilité", "耐久", "Надежность", "耐久"},
    {"Eficiência Turbo", "Turbo Efficiency", "Eficiencia Turbo", "Efficienza Turbo", "Efficacité Turbo",
     "涡轮效率", "Эффективность Турбо", "ターボ効率"},
    {"Acoplamento", "Engagement", "Acoplamiento", "Innesto", "Engagement", "结合", "Зацеп", "接続"},
    {"Aderência", "Grip", "Adherencia", "Aderenza", "Adhérence", "抓地力", "Сцепление", "グリップ"},
    {"Peso", "Weight", "Peso", "Peso", "Poids", "重量", "Вес", "重量"},
    capacity_label,
};

// Parts outside the engine have a number in place of a name for each upgrade.
constexpr text8 numbered[] = {
    {"Admissão", "Intake", "Admisión", "Aspirazione", "Admission", "进气", "Впуск", "インテーク"},
    {"Filtro", "Filter", "Filtro", "Filtro", "Filtre", "空气滤清器", "Фильтр", "フィルター"},
    intercooler_label,
    {"Coletor", "Manifold", "Colector", "Collettore", "Collecteur", "排气歧管", "Коллектор", "マニホールド"},
    clutch_label,
    {"Pneu", "Tire", "Neumático", "Pneumatico", "Pneu", "轮胎", "Шины", "タイヤ"},
    radiator_label,
    radiator_label,  // of the oil
    nitro_label,
};

// Where a row lists fewer than four, the rest are zero in both fields and look like power with by
// 0. Only by tells such a filler from a real effect, so a real one can't have 0.
struct effect {
    quality what;
    int by;  // so many plus or minus signs
};
// Rows carry no upgrade number: the first row of a group is upgrade 0, the next of that group
// upgrade 1. Inserting or moving a row within a group renumbers the others, while the order of the
// groups is free. As the transmission is left out, group 12 is the radiator, and from there on
// groups run one behind tuned_parts.
constexpr struct {
    int group;
    effect effects[4];
} upgrades[] = {
    {0, {{power, -1}, {temperature, -2}, {engine_speed, +2}, {durability, +2}}},
    {0, {{temperature, +1}, {engine_speed, +1}, {durability, +1}}},
    {0, {{power, +1}, {engine_speed, +2}, {durability, -2}}},
    {1, {{temperature, -1}, {durability, +1}}},
    {1, {{temperature, -2}, {durability, +2}}},
    {1, {{power, +1}, {durability, +1}}},
    {1, {{power, +2}, {durability, +1}}},
    {2, {{power, +1}, {temperature, -1}, {engine_speed, +1}}},
    {2, {{power, +2}, {temperature, -2}, {engine_speed, +2}}},
    {2, {{power, +2}, {engine_speed, +1}}},
    {2, {{power, +3}, {engine_speed, +2}}},
    {3, {{power, +1}, {engine_speed, -2}}},
    {3, {{power, +2}, {temperature, +1}, {engine_speed, -1}}},
    {3, {{power, +2}, {engine_speed, +2}, {temperature, +2}}},
    {4, {{temperature, +1}, {engine_speed, +1}, {durability, +1}}},
    {4, {{temperature, +2}, {engine_speed, +2}, {durability, +2}}},
    {4, {{power, +1}, {engine_speed, +1}, {durability, -1}}},
    {4, {{power, +2}, {engine_speed, +2}, {durability, -1}}},
    {5, {{temperature, -2}, {engine_speed, +1}, {durability, +1}}},
    {5, {{temperature, -3}, {engine_speed, +2}, {durability, +2}}},
    {6, {{power, +1}, {turbo_efficiency, +1}}},
    {6, {{power, +2}, {turbo_efficiency, +2}}},
    {6, {{power, +3}, {turbo_efficiency, -3}}},
    {6, {{power, +4}, {turbo_efficiency, -4}}},
    {7, {{temperature, -1}}},
    {7, {{power, +1}, {temperature, -1}}},
    {7, {{power, +2}, {temperature, -2}}},
    {8, {{temperature, -1}, {turbo_efficiency, -1}}},
    {8, {{temperature, -2}, {turbo_efficiency, -2}}},
    {8, {{temperature, -3}, {turbo_efficiency, -3}}},
    {9, {{power, +1}, {temperature, -2}, {turbo_efficiency, +1}}},
    {9, {{power, +2}, {temperature, -1}, {turbo_efficiency, -1}}},
    {10, {{engagement, -1}}},
    {10, {{engagement, +2}}},
    {10, {{engagement, +3}}},
    {11, {{grip, +1}}},
    {11, {{grip, +2}}},
    {11, {{grip, +4}}},
    {12, {{temperature, -1}, {weight, +1}}},
    {12, {{temperature, -2}, {weight, +2}}},
    {13, {{temperature, -1}, {weight, +1}}},
    {13, {{temperature, -2}, {weight, +2}}},
    {14, {{capacity, +1}, {weight, +1}}},
    {14, {{capacity, +2}, {weight, +2}}},
};
// clang-format on

}  // namespace

std::string GetPartAttributes(int group, int upgrade) {
    int before = 0;
    for (auto& row : upgrades) {
        // before counts only rows of the wanted group, since || stops at a foreign one ahead of
        // the increment. For group 2, upgrade 1, the first row of group 2 is passed over at 0 and
        // the second matches at 1.
        if (row.group != group || before++ != upgrade) continue;
        // Level 0 is the stock part, so upgrade 0 is level 1. numbered begins at group 6: group 7,
        // upgrade 1 reads numbered[1] and becomes "Filter 2" in English. A row has matched by now,
        // so the group is one that the arrays have.
        std::string text = group < kinds_inside ? part_name(part_categoria(tuned_parts[group]), upgrade + 1, in_hint)
                                                : fmt::format("{} {}", numbered[group - kinds_inside](), upgrade + 1);
        // Each effect brings its own line break in front, so the text doesn't end in one. "Filter
        // 2" is followed by "+ Power" and "- Temp".
        for (auto [what, by] : row.effects)
            if (by) text += "\n" + std::string(std::abs(by), by > 0 ? '+' : '-') + " " + quality_names[what]();
        return text;
    }
    // No row fits: the group has none, as with the turbo, or upgrade is negative or past the
    // group's last.
    return "";
}

}  // namespace tavrelo
