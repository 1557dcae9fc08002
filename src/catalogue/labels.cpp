/*
 * Turns model ids, the selected car's record and the season into short words for the screens. A
 * model id goes through the table of car models, and the functions for the car in focus first
 * choose that id with model_in_focus. Text that is missing there falls back to unknown_label.
 * Nothing here stores or changes anything, so a result reflects the save, the garage and the world
 * as they are at the call.
 */
#include "catalogue/labels.h"

#include <fmt/format.h>

#include <algorithm>

#include "catalogue/car_models.h"
#include "frame/words.h"
#include "garage/state.h"
#include "save/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

// By driven wheels.
constexpr text8 drivetrains[] = {
    unknown_label,
    {"DIANTEIRA", "FRONT", "DELANTERA", "ANTERIORE", "AVANT", "前驱", "ПЕРЕДНИЙ", "前輪"},
    {"TRASEIRA", "REAR", "TRASERA", "POSTERIORE", "ARRIÈRE", "后驱", "ЗАДНИЙ", "後輪"},
    {"INTEGRAL", "ALL-WHEEL", "INTEGRAL", "INTEGRALE", "INTÉGRALE", "四驱", "ПОЛНЫЙ", "四輪"}};

constexpr text8 seasons[] = {
    unknown_label,
    {"Primavera", "Spring", "Primavera", "Primavera", "Printemps", "春季", "Весна", "春"},
    {"Verão", "Summer", "Verano", "Estate", "Été", "夏季", "Лето", "夏"},
    {"Outono", "Autumn", "Otoño", "Autunno", "Automne", "秋季", "Осень", "秋"},
    {"Inverno", "Winter", "Invierno", "Inverno", "Hiver", "冬季", "Зима", "冬"},
};

// The first bound that the weakest part is above counts.
constexpr struct {
    double above;
    text8 word;
} health_words[] = {
    {50, {"NORMAL", "NORMAL", "NORMAL", "NORMALE", "NORMAL", "正常", "НОРМАЛЬНО", "通常"}},
    {30, {"SINAL DE USO", "USED", "USADO", "USATO", "USÉ", "有使用痕迹", "ИЗНОШЕНО", "摩耗あり"}},
    {10, {"CRÍTICO", "CRITICAL", "CRÍTICO", "CRITICO", "CRITIQUE", "临界", "КРИТИЧЕСКИ", "危険"}},
    {5, {"GRAVE", "SEVERE", "GRAVE", "GRAVE", "GRAVE", "严重", "ОПАСНО", "重度故障"}},
};
constexpr text8 healthy{"SAUDÁVEL", "HEALTHY", "SALUDABLE", "SANO", "SAIN", "良好", "ОТЛИЧНО", "良好"};
constexpr text8 broken{"QUEBRADO", "BROKEN", "ROTO", "ROTTO", "CASSÉ", "已损坏", "СЛОМАН", "故障"};

const char* or_unknown(const char* text) { return text ? text : unknown_label(); }

const car_model& model_in_focus() { return find_car_model(hub.menu_vehicles ? save.vehicle_s : save.carro); }

}  // namespace

const char* CarNames(int model) { return or_unknown(find_car_model(model).name); }

const char* NamesList(int id) {
    const car_model& model = find_car_model(id);
    return model.selector_name ? model.selector_name : CarNames(id);
}

const char* TractionVeh(int id) {
    const car_model& model = find_car_model(id);
    // Entry 0 is the unknown label, so the drive of a row without a name is not used as an index.
    return drivetrains[model.name ? model.drive : 0]();
}

std::string CofreVeh(int id) {
    const car_model& model = find_car_model(id);
    return model.name ? fmt::format("{}L", model.bay) : unknown_label();
}

const char* Names() {
    const car_model& model = model_in_focus();
    return model.full_name ? model.full_name : or_unknown(model.name);
}

const char* Types() { return or_unknown(model_in_focus().type); }

const char* N_Traction() {
    const CarData* car = save.selected_car();
    if (car && car->tracao == all_drive) return "4X4";
    // Both values are tested before the cast, so an odd one in the record ends at the unknown
    // label and does not index past the table.
    if (car && (car->tracao == front_drive || car->tracao == rear_drive)) return drivetrains[int(car->tracao)]();
    return unknown_label();
}

const char* GetHealthEngine() {
    const CarData* car = save.selected_car();
    if (!car) return "";
    // One worn part decides the word, however good the other five are. A weakest value of 42 is
    // not above 50 but is above 30, so it reads USED; exactly 50 does too, while 60 is NORMAL.
    double health = std::min({car->vpistao, car->vbielas, car->vcomando, car->vcabecote, car->vvira, car->vbloco});
    if (health >= 70) return healthy();
    // The bounds must fall from row to row, as the loop stops at the first one passed. A value of
    // 5 or less passes none and is broken.
    for (auto& each : health_words)
        if (health > each.above) return each.word();
    return broken();
}

// Seasons count from 1 to 4. Any other value becomes 0, the unknown label, before it can index the
// table.
const char* State() { return seasons[world.state >= 1 && world.state <= 4 ? world.state : 0](); }

}  // namespace tavrelo
