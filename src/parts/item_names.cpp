// What things in the inventory are called: inventory_get_item_name().
#include "frame/text8.h"
#include "parts/item_db.h"
#include "parts/part_levels.h"

namespace tavrelo {

namespace {

// Where the inventory has another name than the store. A blank is the store's name.
// clang-format off
constexpr struct {
    std::string_view id;
    const char* own[8];
} own_names[] = {
    {"galao_gasolina", {"Galão de Gasolina", "Gasoline Can", "Bidón de Gasolina", "Tanica Benzina", "Bidon d'Essence",
                        "汽油桶", "Канистра бензина", "ガソリン缶"}},
    {"galao_alcool", {"Galão de Álcool", "Ethanol Can", "Bidón de Alcohol", "Tanica Alcol", "Bidon d'Alcool",
                      "酒精桶", "Канистра спирта", "アルコール缶"}},
    {"galao_metanol", {"Galão de Metanol", "Methanol Can", "Bidón de Metanol", "Tanica Metanolo", "Bidon de Méthanol",
                       "甲醇桶", "Канистра метанола", "メタノール缶"}},
    {"galao_nitro", {"Galão de Nitrometano", "Nitromethane Can", "Bidón de Nitrometano", "Tanica Nitrometano",
                     "Bidon de Nitrométhane", "硝基甲烷桶", "Канистра нитрометана", "ニトロメタン缶"}},
    {"pistao_original", {"Pistões Originais", "Stock Pistons", "Pistones Originales", "Pistoni Originali",
                         "Pistons Originaux", {}, "Оригинальные поршни"}},
    {"pistao_destaxado", {{}, "Dished Pistons", "Pistones Descomprimidos", "Pistoni Decompressi",
                          "Pistons Décompressés", "降压活塞", "Декомпрессионные поршни", "低圧ピストン"}},
    {"pistao_taxado", {{}, "High-Comp Pistons", "Pistones Taxados", "Pistoni Alto Comp.", "Pistons Surélevés",
                       "高压缩活塞", "Поршни высокой степени", "高圧縮ピストン"}},
    {"biela_original", {{}, "Stock Rods"}},
    {"biela_aco_leve", {{}, "Lightweight Steel Rods"}},
    {"cabecote_original", {{}, "Stock Head"}},
    {"cabecote_competicao", {{}, "Competition Head"}},
    {"comando_original", {{}, "Stock Camshaft"}},
    {"comando_graduado", {{}, "Adjustable Cam"}},
    {"vira_original", {{}, "Stock Crankshaft"}},
    {"bloco_original", {{}, "Stock Block"}},
    {"admissao_original", {{}, "Stock Intake"}},
    {"admissao_plenum1", {"Plenum 1 Bancada"}},
    {"admissao_plenum2", {"Plenum 2 Bancadas"}},
    {"admissao_itb1", {"ITB 1 Bancada", "ITB 1 Bank"}},
    {"admissao_itb2", {"ITB 2 Bancadas", "ITB 2 Banks"}},
    {"filtro_original", {"Filtro Original", "Stock Air Filter"}},
    {"filtro_esportivo", {{}, "Sport Air Filter"}},
    {"intercooler_sem", {{}, {}, {}, {}, {}, {}, {}, "ICなし"}},
    {"intercooler_compacto", {{}, {}, {}, {}, {}, {}, {}, "コンパクトIC"}},
    {"intercooler_grande", {{}, {}, {}, {}, "Grand Intercooler", {}, {}, "大型IC"}},
    {"intercooler_desempenho", {{}, {}, "Intercooler de Rendimiento", "Intercooler Performance", {},
                                {}, {}, "パフォーマンスIC"}},
    {"nitro_sem", {{}, "No Nitrous"}},
    {"nitro_compacto", {{}, "Compact Nitrous"}},
    {"nitro_grande", {{}, "Large Nitrous", {}, {}, {}, {}, {}, "大型ニトロ"}},
    {"embreagem_original", {{}, "Stock Clutch"}},
    {"pneu_original", {{}, "Stock Tires"}},
    {"pneu_semislick", {{}, "Semi-Slick Tires"}},
    {"pneu_slick", {{}, "Slick Tires"}},
    {"pneu_arrancada", {{}, "Drag Tires"}},
    {"escape_original", {{}, "Stock Manifold"}},
    {"escape_dimensionado", {{}, "Tuned Manifold"}},
    {"radiador_original", {{}, "Stock Radiator"}},
    {"radiador_desempenho", {{}, {}, {}, {}, {}, {}, {}, "パフォーマンスラジ"}},
    {"radoleo_sem", {"Sem Rad. Óleo", "No Oil Radiator", {}, {}, {}, {}, "Без масляного радиатора", "オイルラジなし"}},
    {"radoleo_compacto", {{}, "Compact Oil Rad.", {}, {}, {},
                          {}, "Компактный масляный радиатор", "コンパクトオイルラジ"}},
    {"radoleo_desempenho", {{}, "Performance Oil Rad.", {}, {}, {},
                            {}, "Производительный масляный радиатор", "パフォーマンスオイルラジ"}},
    {"bomba_alcool", {{}, {}, "Bomba de Alcohol", {}, "Pompe à Alcool", {}, "Спиртовой насос"}},
    {"velkarotech", {"VelkaroTech", "VelkaroTech", "VelkaroTech", "VelkaroTech", "VelkaroTech",
                     "VelkaroTech", "VelkaroTech", "VelkaroTech"}},
    {"velkarotech_sem", {{}, {}, "Quitar VelkaroTech", {}, {},
                         "移除VelkaroTech", "Убрать VelkaroTech", "VelkaroTech削除"}},
    {"wheelie_bar", {{}, "Wheelie Bar"}},
    {"wheelie_bar_sem", {{}, "Remove Wheelie Bar"}},
    {"tracao_4x4", {{}, "All-Wheel Drive", {}, "Trazione Integrale", "Traction Intégrale",
                    {}, "Полный привод", "四輪駆動"}},
    {"manual_4m", {"Manual 4 Marchas", "4-Speed Manual"}},
    {"manual_5m", {"Manual 5 Marchas", "5-Speed Manual"}},
    {"manual_6m", {"Manual 6 Marchas", "6-Speed Manual"}},
    {"auto_4m", {"AUT 4 Marchas", "4-Speed Auto"}},
    {"auto_5m", {"AUT 5 Marchas", "5-Speed Auto"}},
    {"auto_6m", {"AUT 6 Marchas", "6-Speed Auto"}},
    {"gsd_6m", {"GSD 6 Marchas", "GSD 6-Speed"}},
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
    for (auto& row : other_ids)
        if (row.other == id) id = row.id;
    for (auto& row : own_names)
        if (row.id == id && row.own[language()]) return row.own[language()];
    const ItemData* item = inventory_get_item_data(id);
    if (!item) return id;
    if (item->one_name) return item->name;
    return part_name(item->categoria, item->nivel);
}

}  // namespace tavrelo
