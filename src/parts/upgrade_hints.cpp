// What the store promises of a part: GetPartAttributes().
#include <fmt/format.h>

#include "frame/words.h"
#include "parts/part_levels.h"

namespace tavrelo {

namespace {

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
constexpr int first_numbered_group = 6;
constexpr text8 intake{"Admissão", "Intake", "Admisión", "Aspirazione", "Admission", "进气", "Впуск", "インテーク"};
constexpr text8 filter{"Filtro", "Filter", "Filtro", "Filtro", "Filtre", "空气滤清器", "Фильтр", "フィルター"};
constexpr text8 manifold{"Coletor", "Manifold", "Colector", "Collettore", "Collecteur",
                         "排气歧管", "Коллектор", "マニホールド"};
constexpr text8 tires{"Pneu", "Tire", "Neumático", "Pneumatico", "Pneu", "轮胎", "Шины", "タイヤ"};

struct effect {
    quality what;
    int by;  // so many plus or minus signs
};
constexpr struct {
    int group;
    text8 name;
    effect effects[4];
} upgrades[] = {
    {0, {"Pistão Destaxado", "Decompression Piston", "Pistón Descomprimido", "Pistone Decompresso",
         "Piston Décompressé", "降压活塞", "Декомпрессионный Поршень", "低圧ピストン"},
     {{power, -1}, {temperature, -2}, {engine_speed, +2}, {durability, +2}}},
    {0, {"Pistão Forjado", "Forged Piston", "Pistón Forjado", "Pistone Forgiato", "Piston Forgé",
         "锻造活塞", "Кованый Поршень", "鍛造ピストン"}, {{temperature, +1}, {engine_speed, +1}, {durability, +1}}},
    {0, {"Pistão Taxado", "High Compression Piston", "Pistón de Alta Compresión", "Pistone Alta Compressione",
         "Piston Haute Compression", "高压缩活塞", "Поршень Высокой Компрессии", "高圧縮ピストン"},
     {{power, +1}, {engine_speed, +2}, {durability, -2}}},
    {1, {"Bielas Reforçadas", "Reinforced Rods", "Bielas Reforzadas", "Bielle Rinforzate", "Bielles Renforcées",
         "强化连杆", "Усиленные Шатуны", "強化コンロッド"}, {{temperature, -1}, {durability, +1}}},
    {1, {"Bielas Forjadas", "Forged Rods", "Bielas Forjadas", "Bielle Forgiate", "Bielles Forgées",
         "锻造连杆", "Кованые Шатуны", "鍛造コンロッド"}, {{temperature, -2}, {durability, +2}}},
    {1, {"Bielas Aço Leve", "Light Steel Rods", "Bielas de Acero Ligero", "Bielle Acciaio Leggero",
         "Bielles Acier Léger", "轻量钢连杆", "Легкие Стальные Шатуны", "軽量スチールコンロッド"},
     {{power, +1}, {durability, +1}}},
    {1, {"Bielas Titânio", "Titanium Rods", "Bielas de Titanio", "Bielle Titanio", "Bielles Titane",
         "钛合金连杆", "Титановые Шатуны", "チタンコンロッド"}, {{power, +2}, {durability, +1}}},
    {2, polished_head_label, {{power, +1}, {temperature, -1}, {engine_speed, +1}}},
    {2, {"Cabeçote Retrabalhado", "Ported Head", "Culata Preparada", "Testata Lavorata", "Culasse Préparée",
         "强化气缸盖", "Доработанная ГБЦ", "加工ヘッド"}, {{power, +2}, {temperature, -2}, {engine_speed, +2}}},
    {2, {"Cabeçote Rebaixado", "Milled Head", "Culata Rebajada", "Testata Ribassata", "Culasse Rabotée",
         "削薄气缸盖", "Заниженная ГБЦ", "面研ヘッド"}, {{power, +2}, {engine_speed, +1}}},
    {2, {"Cabeçote Competição", "Racing Head", "Culata de Competición", "Testata Competizione", "Culasse Compétition",
         "竞赛气缸盖", "Гоночная ГБЦ", "レーシングヘッド"}, {{power, +3}, {engine_speed, +2}}},
    {3, {"Comando Baixa", "Low Cam", "Levas Baja", "Camme Basse", "Cames Basses",
         "低凸轮", "Низкий Распредвал", "ロー カム"}, {{power, +1}, {engine_speed, -2}}},
    {3, {"Comando Médio", "Mid Cam", "Levas Media", "Camme Medie", "Cames Moyennes",
         "中凸轮", "Средний Распредвал", "ミドル カム"}, {{power, +2}, {temperature, +1}, {engine_speed, -1}}},
    {3, {"Comando Alta", "High Cam", "Levas Alta", "Camme Alte", "Cames Hautes",
         "高凸轮", "Высокий Распредвал", "ハイ カム"}, {{power, +2}, {engine_speed, +2}, {temperature, +2}}},
    {4, {"Vira Reforçado", "Reinforced Crank", "Cigüeñal Reforzado", "Albero Rinforzato", "Vilebrequin Renforcé",
         "强化曲轴", "Усиленный Коленвал", "強化クランク"}, {{temperature, +1}, {engine_speed, +1}, {durability, +1}}},
    {4, {"Vira Forjado", "Forged Crank", "Cigüeñal Forjado", "Albero Forgiato", "Vilebrequin Forgé",
         "锻造曲轴", "Кованый Коленвал", "鍛造クランク"}, {{temperature, +2}, {engine_speed, +2}, {durability, +2}}},
    {4, {"Vira Aliviado", "Lightweight Crank", "Cigüeñal Aligerado", "Albero Alleggerito", "Vilebrequin Allégé",
         "轻量曲轴", "Облегченный Коленвал", "軽量クランク"}, {{power, +1}, {engine_speed, +1}, {durability, -1}}},
    {4, {"Vira Baixa Fricção", "Low Friction Crank", "Cigüeñal Baja Fricción", "Albero Bassa Frizione",
         "Vilebrequin Basse Friction", "低摩擦曲轴", "Коленвал Низкого Трения", "低摩擦クランク"},
     {{power, +2}, {engine_speed, +2}, {durability, -1}}},
    {5, {"Bloco Reforçado", "Reinforced Block", "Bloque Reforzado", "Blocco Rinforzato", "Bloc Renforcé",
         "强化缸体", "Усиленный Блок", "強化ブロック"}, {{temperature, -2}, {engine_speed, +1}, {durability, +1}}},
    {5, {"Bloco Alta Performance", "High Performance Block", "Bloque Alto Rendimiento", "Blocco Alte Prestazioni",
         "Bloc Haute Performance", "高性能缸体", "Высокопроизводительный Блок", "高性能ブロック"},
     {{temperature, -3}, {engine_speed, +2}, {durability, +2}}},
    {6, intake, {{power, +1}, {turbo_efficiency, +1}}},
    {6, intake, {{power, +2}, {turbo_efficiency, +2}}},
    {6, intake, {{power, +3}, {turbo_efficiency, -3}}},
    {6, intake, {{power, +4}, {turbo_efficiency, -4}}},
    {7, filter, {{temperature, -1}}},
    {7, filter, {{power, +1}, {temperature, -1}}},
    {7, filter, {{power, +2}, {temperature, -2}}},
    {8, intercooler_label, {{temperature, -1}, {turbo_efficiency, -1}}},
    {8, intercooler_label, {{temperature, -2}, {turbo_efficiency, -2}}},
    {8, intercooler_label, {{temperature, -3}, {turbo_efficiency, -3}}},
    {9, manifold, {{power, +1}, {temperature, -2}, {turbo_efficiency, +1}}},
    {9, manifold, {{power, +2}, {temperature, -1}, {turbo_efficiency, -1}}},
    {10, clutch_label, {{engagement, -1}}},
    {10, clutch_label, {{engagement, +2}}},
    {10, clutch_label, {{engagement, +3}}},
    {11, tires, {{grip, +1}}},
    {11, tires, {{grip, +2}}},
    {11, tires, {{grip, +4}}},
    {12, radiator_label, {{temperature, -1}, {weight, +1}}},
    {12, radiator_label, {{temperature, -2}, {weight, +2}}},
    {13, radiator_label, {{temperature, -1}, {weight, +1}}},
    {13, radiator_label, {{temperature, -2}, {weight, +2}}},
    {14, nitro_label, {{capacity, +1}, {weight, +1}}},
    {14, nitro_label, {{capacity, +2}, {weight, +2}}},
};
// clang-format on

}  // namespace

std::string GetPartAttributes(int group, int upgrade) {
    int before = 0;
    for (auto& row : upgrades) {
        if (row.group != group || before++ != upgrade) continue;
        std::string text = row.name();
        if (group >= first_numbered_group) text += fmt::format(" {}", upgrade + 1);
        for (auto [what, by] : row.effects)
            if (by) text += "\n" + std::string(std::abs(by), by > 0 ? '+' : '-') + " " + quality_names[what]();
        return text;
    }
    return "";
}

}  // namespace tavrelo
