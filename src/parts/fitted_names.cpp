// What the parts that are fitted to a car are called: GetNameParts().
#include <algorithm>

#include "frame/words.h"
#include "parts/part_levels.h"

namespace tavrelo {

namespace {

// What the list of a car's parts calls by another name than the store. A blank is the store's name.
// clang-format off
constexpr struct {
    std::string_view field;
    int level;
    const char* own[8];
} own_names[] = {
    {"comando", 0, {{}, {}, {}, "Cam Originale", "Arbre à cames Original"}},
    {"comando", 1, {{}, {}, "Árbol Bajo", "Cam Bassa", "Arbre Bas"}},
    {"comando", 2, {{}, {}, "Árbol Medio", "Cam Media", "Arbre Moyen"}},
    {"comando", 3, {{}, {}, "Árbol Graduado", "Cam Graduata", {}, "渐进凸轮", {}, "グラデュエートカム"}},
    {"vira", 4, {{}, {}, {}, {}, {}, {}, "Низкофрикционный коленвал"}},
    {"admissao", 0, {{}, {}, {}, {}, {}, {}, {}, "オリジナル吸気"}},
    {"admissao", 2, {{}, {}, "Plenum 2 banco"}},
    {"admissao", 4, {{}, {}, "ITB 2 banco"}},
    {"filtro", 3, {{}, {}, {}, {}, {}, {}, "Фильтр Производительности"}},
    {"intercooler", 1, {{}, {}, {}, {}, {}, "紧凑中冷器"}},
    {"intercooler", 2, {{}, {}, {}, {}, {}, {}, {}, "大型インタークーラー"}},
    {"intercooler", 3, {{}, {}, {}, {}, {}, {}, "Интеркулер Производительности"}},
    {"pipe", 1, {{}, {}, {}, {}, {}, "下管"}},
    {"oleo", 0, {{}, {}, "Sin Enfriador de Aceite", {}, {}, {}, "Без масляного радиатора"}},
    {"oleo", 1, {{}, {}, "Enfriador de Aceite Compacto", {}, {}, "紧凑型油冷却器", "Компактный масляный радиатор"}},
    {"oleo", 2, {{}, {}, "Enfriador de Aceite Rendimiento", {}, {},
                 "性能油冷却器", "Производительный масляный радиатор"}},
    {"nitro", 1, {{}, {}, {}, {}, {}, "紧凑氮气"}},
    {"nitro", 2, {{}, {}, {}, {}, {}, {}, {}, "大型ニトロ"}},
    {"turbo", 7, {"Supercharger Compacto", "Compact Supercharger", "Supercharger Compacto", "Supercharger Compatto",
                  "Supercharger Compact", "紧凑型机械增压", "Компактный суперчарджер",
                  "コンパクト・スーパーチャージャー"}},
    {"turbo", 8, {"Supercharger Reforçado", "Reinforced Supercharger", "Supercharger Reforzado",
                  "Supercharger Rinforzato", "Supercharger Renforcé", "加固型机械增压", "Усиленный суперчарджер",
                  "強化スーパーチャージャー"}},
    {"turbo", 9, {"Supercharger Extremo", "Extreme Supercharger", "Supercharger Extremo", "Supercharger Estremo",
                  "Supercharger Extrême", "极限机械增压", "Экстремальный суперчарджер",
                  "エクストリーム・スーパーチャージャー"}},
    {"bombas", 1, {"Bomba Alcool", "Alcohol Pump", "Bomba de Alcohol", {}, "Pompe à Alcool", {}, "Спиртовой насос"}},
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
    {"velkarotech", 1, {"VelkaroTech", "VelkaroTech", "VelkaroTech", "VelkaroTech", "VelkaroTech",
                        "VelkaroTech", "VelkaroTech", "VelkaroTech"}},
};
// clang-format on

constexpr text8 fuels[] = {everywhere(""), gasoline_label, alcohol_label, methanol_label, nitromethane_label};
constexpr text8 salvage{"Sinistro", "Salvage", "Siniestro", "Sinistrato", "Épave", "事故车", "Тотал", "事故車"};
constexpr text8 manual_gearbox{"Manual",   "Manual",     "Manual", "Manuale",
                               "Manuelle", "手动变速箱", "Ручная", "マニュアルトランスミッション"};
constexpr text8 automatic_gearbox{"Automática",  "Automatic",  "Automática",     "Automatica",
                                  "Automatique", "自动变速箱", "Автоматический", "自動"};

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
        if (row.field == field && row.level == level && row.own[language()]) return row.own[language()];

    // Where levels count from 1 in the car, and where gearboxes follow the three transmissions in the store.
    if (field == "tracao" || field == "carburador") level -= 1;
    if (field == "cambio") level += 2;
    return part_name(part_categoria(field), level);
}

}  // namespace tavrelo
