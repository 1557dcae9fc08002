// What things in the inventory are called: inventory_get_item_name().
#include "frame/words.h"
#include "parts/item_db.h"
#include "parts/part_levels.h"

namespace tavrelo {

namespace {

// What the parts store does not sell.
// clang-format off
constexpr struct {
    std::string_view id;
    text8 name;
} own_names[] = {
    {"galao_gasolina", {"Galão de Gasolina", "Gasoline Can", "Bidón de Gasolina", "Tanica Benzina", "Bidon d'Essence",
                        "汽油桶", "Канистра бензина", "ガソリン缶"}},
    {"galao_alcool", {"Galão de Álcool", "Ethanol Can", "Bidón de Alcohol", "Tanica Alcol", "Bidon d'Alcool",
                      "酒精桶", "Канистра спирта", "アルコール缶"}},
    {"galao_metanol", {"Galão de Metanol", "Methanol Can", "Bidón de Metanol", "Tanica Metanolo", "Bidon de Méthanol",
                       "甲醇桶", "Канистра метанола", "メタノール缶"}},
    {"galao_nitro", {"Galão de Nitrometano", "Nitromethane Can", "Bidón de Nitrometano", "Tanica Nitrometano",
                     "Bidon de Nitrométhane", "硝基甲烷桶", "Канистра нитрометана", "ニトロメタン缶"}},
    {"comprou_dica_vk", almanac_label},
    {"motor_0", {"Remover Motor", "Remove the engine", "Quitar el motor", "Rimuovi il motore", "Retirer le moteur",
                 "移除发动机", "Убрать двигатель", "エンジンを外す"}},
};

// Gearboxes answer to two ids.
constexpr struct {
    std::string_view other, id;
} other_ids[] = {
    {"cambio_manual4", "manual_4m"},
    {"cambio_manual5", "manual_5m"},
    {"cambio_manual6", "manual_6m"},
    {"cambio_aut4", "auto_4m"},
    {"cambio_aut5", "auto_5m"},
    {"cambio_aut6", "auto_6m"},
    {"cambio_gsd6", "gsd_6m"},
};
// clang-format on

}  // namespace

std::string_view inventory_get_item_name(std::string_view id) {
    // An id from the left column is swapped for its partner, "cambio_manual5" for "manual_5m",
    // before anything is looked up. The loop runs on after a hit, which changes nothing as long as
    // no id stands in both columns.
    for (auto& row : other_ids)
        if (row.other == id) id = row.id;
    // These names go before the item table, so an id listed here gets its text even when the table
    // has a row for it.
    for (auto& row : own_names)
        if (row.id == id) return row.name();
    const ItemData* item = inventory_get_item_data(id);
    // An unknown id comes back as a view of the same characters, so it lives as long as the
    // caller's string.
    if (!item) return id;
    // What no store sells has to leave here: with categoria -1, part_name() finds no row and
    // answers with the invalid_part text.
    if (item->categoria < 0) return item->name;
    return part_name(item->categoria, item->nivel, in_bag);
}

}  // namespace tavrelo
