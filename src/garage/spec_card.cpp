/*
 * Turns the record of the selected car into lines of text, engine first, and draws them as a card.
 * specs_of_selected_car() walks a fixed list of field names, reads each field's number from the
 * record and lets line_of() word and colour it; an empty text means no line. Part of what is told
 * comes from driving, not from the record, so driving has to describe the same car.
 * draw_spec_card() builds the list anew at each call and fits its spacing to the count.
 */
#include "garage/spec_card.h"

#include <fmt/format.h>

#include <algorithm>

#include "catalogue/codes.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "frame/words.h"
#include "garage/garage.h"
#include "parts/engine_shop.h"
#include "parts/part_levels.h"
#include "player/state.h"
#include "save/state.h"

namespace tavrelo {

namespace {

constexpr text8 bay{"Cofre", "Bay", "Vano", "Vano", "Baie", "机舱", "Подкапотка", "ルーム"};
constexpr text8 salvaged{" / Sinistro", " / Totaled",    " / Siniestro", " / Sinistro",
                         " / Épave",    " / 事故报废车", " / Тотал",     " / 全損車"};
constexpr text8 forged{"(FORJADO)", "(FORGED)", "(FORJADO)", "(FORGIATO)", "(FORGÉ)", "(锻造)", "(КОВАНЫЙ)", "(鍛造)"};
constexpr text8 broken{"QUEBRADO", "BROKEN", "ROTO", "ROTTO", "CASSÉ", "损坏", "СЛОМАН", "破損"};

// The parts that can break, by the field with their health.
struct breakable {
    double CarData::*health;
    text8 name;
};
constexpr breakable breakables[] = {
    {&CarData::vcambio,
     {"Câmbio", "Transmission", "Transmisión", "Cambio", "Transmission", "变速箱", "Коробка передач",
      "トランスミッション"}},
    {&CarData::vpistao, piston_label},
    {&CarData::vbielas, {"Biela", "Connecting Rod", "Biela", "Biella", "Bielle", "连杆", "Шатун", "コンロッド"}},
    {&CarData::vcabecote,
     {"Cabeçote", "Cylinder Head", "Culata", "Testata", "Culasse", "缸盖", "Головка блока", "シリンダーヘッド"}},
    {&CarData::vcomando, camshaft_label},
    {&CarData::vvira, crankshaft_label},
    {&CarData::vbloco,
     {"Bloco", "Engine Block", "Bloque", "Monoblocco", "Bloc moteur", "缸体", "Блок цилиндров", "エンジンブロック"}},
    {&CarData::vbombas, {"Bomba", "Fuel Pump", "Bomba", "Pompa", "Pompe", "燃料泵", "НАСОС", "ポンプ"}},
};

// The fields of the record in the order of the list, the engine before them.
const auto fields = tuned_parts_between({"tracao", "cambio"}, {"velkarotech", "bombas", "bicos", "carburador", "fuel"});

constexpr color alarm = rgb(255, 0, 0);

// Counts on ohv to dohc being consecutive and in the order of the names; a type outside them reads
// as OHV.
const char* camshaft() {
    constexpr const char* names[] = {"OHV", "OHC", "SOHC", "DOHC"};
    bool known = driving.comando_type >= ohv && driving.comando_type <= dohc;
    return names[known ? driving.comando_type - ohv : 0];
}

void add_engine(std::vector<spec_line>& lines, const CarData& car) {
    std::string engine = GetEngineDisplayName(car.motor);
    if (car.motor) engine += fmt::format(" ({}v {})", driving.valvulas, camshaft());
    lines.push_back({engine, amber});
    lines.push_back(
        {labelled(bay(), number_text(driving.espaco_litros) + "L" + (car.ferrovelho == 1 ? salvaged() : ""))});
    if (!driving.quebrado) return;
    // Broken begins at -0.1: a part with a health of 0 is not listed yet.
    for (auto& part : breakables)
        if (car.*part.health <= -0.1) lines.push_back({fmt::format("{} {}", part.name(), broken()), alarm});
}

color fuel_color(double fuel) {
    constexpr color colors[] = {amber, mint, coral, cian};
    // The range is checked before the index is made, so 0 or 5 gives white; 2 gives mint.
    return fuel >= 1 && fuel <= 4 ? colors[int(fuel) - 1] : white;
}

// A car that has never had an engine counts those that one would need.
double injectors_of(const CarData& car) { return car.qtd_bicos == -1 ? driving.qtd_bicos : car.qtd_bicos; }

// Nothing for what goes without saying.
spec_line line_of(std::string_view field, const CarData& car) {
    std::string name = GetNameParts(field, car);
    if (field == "cambio" && car.cambio_mod == 1 && car.vcambio > 0) return {name + " " + forged()};
    if (field == "fuel") return {labelled(name, number_text(car.fuel_capacity) + "L"), fuel_color(car.fuel)};
    if (field == "velkarotech") return {name, coral};
    // Red means that the number of injectors is not what the engine needs: 4 where driving has 6.
    // With -1 both sides are the same, so it is white.
    if (field == "admissao") return {name, injectors_of(car) == driving.qtd_bicos ? white : alarm};
    if (field == "bicos")
        return {car.carburador == -1 ? fmt::format("{}x {}", number_text(injectors_of(car)), name) : ""};
    // -1 is not 0, so it passes for fitted and gets as far as here.
    if (field == "carburador" && car.carburador <= 0) return {};
    return {name};
}

bool always_listed(std::string_view field) { return field == "bombas" || field == "bicos" || field == "admissao"; }

}  // namespace

std::vector<spec_line> specs_of_selected_car() {
    std::vector<spec_line> lines;
    const CarData* car = save.selected_car();
    if (!car) return lines;
    add_engine(lines, *car);
    bool changed = car->motor != 0;
    for (auto field : fields) {
        // The result is used unchecked, so each name in fields must be one that car_number()
        // knows.
        bool fitted = *car_number(*car, field) != 0;
        changed |= fitted;
        if (!fitted && !always_listed(field)) continue;
        if (spec_line line = line_of(field, *car); !line.text.empty()) lines.push_back(std::move(line));
    }
    // The always listed fields do not count while they are 0, so an untouched car can show them
    // and still get this line.
    if (!changed) lines.push_back({original_vehicle_label()});
    return lines;
}

void draw_spec_card(double x, double y, double alpha) {
    // From y = 100 with 30 lines the spacing is 480 / 30 = 16 and the scale 16 / 22 = 0.73; ten
    // lines would get 48 and are held to 22 and 0.9. Without a selected car there are no lines:
    // the division by 0.0 gives infinity, std::min picks 22, and an empty box of two margins is
    // drawn.
    constexpr double width = 285, margin = 15, lowest = 610;
    auto lines = specs_of_selected_car();
    // The more there is to list, the closer the lines stand.
    double spacing = std::min(22.0, (lowest - y - 2 * margin) / double(lines.size()));
    double bottom = y + 2 * margin + spacing * double(lines.size());
    draw_garage_box({x - width, y, x, bottom}, alpha);
    double middle = y + margin + spacing / 2, scale = std::min(0.9, spacing / 22);
    for (auto& line : lines) {
        draw_text_outline_transformed(x - margin, middle, line.text, black, line.fill, 1, scale, scale,
                                      {.h = halign::right, .alpha = alpha, .width = width - 2 * margin});
        middle += spacing;
    }
}

}  // namespace tavrelo
