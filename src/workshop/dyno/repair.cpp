/*
 * Turns the health of engine parts into words, colours and a price for making them new. One table
 * row per part ties its level, its health and its prices together, and the cost, the total and the
 * repair all go through that table. Apart from the wording, the work is done on the selected car,
 * which must exist.
 */
#include "workshop/dyno/repair.h"

#include <algorithm>
#include <vector>

#include "frame/text8.h"
#include "save/state.h"

namespace tavrelo {

namespace {

// From best to worst. The last must start at 0, as that is what ends the search.
constexpr struct {
    double from;  // health
    text8 words;
    color fill;
} conditions[] = {
    {90, {"NOVO", "NEW", "NUEVO", "NUOVO", "NEUF", "全新", "НОВЫЙ", "新品"}, rgb(0, 255, 0)},
    {70,
     {"BOM ESTADO", "GOOD CONDITION", "BUEN ESTADO", "BUONO STATO", "BON ÉTAT", "状况良好", "ХОРОШЕЕ СОСТОЯНИЕ",
      "良好"},
     rgb(100, 255, 0)},
    {50, {"SINAIS DE USO", "WORN", "USADO", "USATO", "USÉ", "有使用痕迹", "ИЗНОШЕНО", "摩耗あり"}, rgb(255, 255, 0)},
    {30,
     {"ALTO DESGASTE", "HIGH WEAR", "MUY DESGASTADO", "MOLTO USURATO", "TRÈS USÉ", "磨损严重", "СИЛЬНЫЙ ИЗНОС",
      "摩耗大"},
     rgb(255, 150, 0)},
    {0,
     {"PRESTES A QUEBRAR", "ABOUT TO BREAK", "A PUNTO DE ROMPERSE", "STA PER ROMPERSI", "AU BORD DE LA CASSE",
      "即将损坏", "ВОТ-ВОТ СЛОМАЕТСЯ", "故障寸前"},
     rgb(255, 72, 64)},
};

struct repairable {
    std::string_view name;
    double CarData::*health;
    bool by_cylinder;
    std::vector<double> prices;  // of a new one, by level
};
// The name is also that of the level's field in the car. A level beyond the last price takes the
// last price, and a turbo of level 0 costs nothing.
const repairable repairables[] = {
    {"pistao", &CarData::vpistao, true, {500, 3000, 3000, 4000}},
    {"bielas", &CarData::vbielas, true, {500, 1000, 2000, 4000, 8000}},
    {"cabecote", &CarData::vcabecote, false, {1000, 2500, 4000, 8000, 12000}},
    {"comando", &CarData::vcomando, false, {1000, 5000, 5000, 5000}},
    {"vira", &CarData::vvira, true, {500, 1000, 2000, 3000, 4000}},
    {"bloco", &CarData::vbloco, true, {2000, 4000, 6000}},
    {"turbo",
     &CarData::vturbo,
     false,
     {0, 9000, 9000, 9000, 9000, 9000, 9000, 15000, 15000, 15000, 25000, 25000, 25000}},
    {"bombas", &CarData::vbombas, false, {550, 1750, 2550, 5750, 7550}},
};

}  // namespace

// A bound belongs to its own band: 70 is good condition, 69.9 is worn. Health below 0 gets the
// last band.
PartCondition get_estado_texto_cor(double health) {
    auto* band = conditions;
    while (band->from > 0 && health < band->from) band++;
    return {band->words(), band->fill};
}

double calcular_custo_peca(std::string_view part, double health) {
    auto* row = std::ranges::find(repairables, part, &repairable::name);
    if (row == std::end(repairables)) return 0;
    const CarData& car = *save.selected_car();
    double level = std::clamp(*car_number(car, part), 0.0, row->prices.size() - 1.0);
    double half = row->prices[int(level)] * (row->by_cylinder ? car.n_pistao : 1) / 2;
    // For pistons of level 1 in four cylinders, half is 3000 * 4 / 2 = 6000, and at health 40
    // there remain 3600 to pay.
    return half - half * std::clamp(health, 0.0, 100.0) / 100;
}

double repair_cost() {
    double total = 0;
    for (const repairable& part : repairables)
        total += calcular_custo_peca(part.name, save.selected_car()->*part.health);
    return total;
}

// Takes no money, and repair_cost() is 0 afterwards, so the price must be charged first.
void repair_car() {
    for (const repairable& part : repairables) save.selected_car()->*part.health = 100;
}

}  // namespace tavrelo
