// What the parts that are fitted to a car are called: GetNameParts().
#include <algorithm>

#include "frame/words.h"
#include "parts/part_levels.h"

namespace tavrelo {

namespace {

// What the store has no part for, or another one: its transmissions are jobs for the workshop.
// clang-format off
constexpr struct {
    std::string_view field;
    int level;
    text8 name;
} own_names[] = {
    {"transmissao", 0, {"Transmissão Original", "Original Transmission", "Transmisión Original",
                        "Trasmissione Originale", "Transmission Originale", "原始变速箱", "Оригинальная коробка",
                        "オリジナルトランスミッション"}},
    {"transmissao", 1, {"Transmissão Forjada", "Reinforced Transmission", "Transmisión Reforzada",
                        "Trasmissione Rinforzata", "Transmission Renforcée", "加固变速箱", "Усиленная коробка",
                        "強化トランスミッション"}},
    {"transmissao", 2, {"Transmissão Desempenho", "Performance Transmission", "Transmisión Rendimiento",
                        "Trasmissione Prestazioni", "Transmission Performance", "性能变速箱",
                        "Коробка Производительности", "パフォーマンストランスミッション"}},
    {"velkarotech", 0, {"Sem VelkaroTech", "No VelkaroTech", "Sin VelkaroTech", "Senza VelkaroTech", "Sans VelkaroTech",
                        "无 VelkaroTech", "Без VelkaroTech", "VelkaroTechなし"}},
    {"velkarotech", 1, everywhere("VelkaroTech")},
};
// clang-format on

constexpr text8 fuels[] = {everywhere(""), gasoline_label, alcohol_label, methanol_label, nitromethane_label};
constexpr text8 salvage{"Sinistro", "Salvage", "Siniestro", "Sinistrato", "Épave", "事故车", "Тотал", "事故車"};
constexpr text8 manual_gearbox{"Manual",   "Manual",     "Manual", "Manuale",
                               "Manuelle", "手动变速箱", "Ручная", "マニュアルトランスミッション"};
constexpr text8 automatic_gearbox{"Automática",  "Automatic",  "Automática",     "Automatica",
                                  "Automatique", "自动变速箱", "Автоматическая", "自動"};

}  // namespace

const char* GetNameParts(std::string_view field, const CarData& car) {
    if (field == "motor") return "";  // the screens name the engine themselves
    if (field == "ferrovelho") return salvage();
    const double* value = car_number(car, field);
    if (!value) return invalid_part();
    int level = int(std::clamp(*value, -1.0, 99.0));

    if (field == "tracao" && level == -1) return GetNameParts("cambio", car);
    if (field == "cambio" && level == -1) return car.at == 0 ? manual_gearbox() : automatic_gearbox();
    if (field == "fuel" && level >= 0 && level < int(std::size(fuels))) return fuels[level]();
    for (auto& row : own_names)
        if (row.field == field && row.level == level) return row.name();

    // Where levels count from 1 in the car, and where gearboxes follow the three transmissions in the store.
    if (field == "tracao" || field == "carburador") level -= 1;
    if (field == "cambio") level += 2;
    return part_name(part_categoria(field), level, on_car);
}

}  // namespace tavrelo
