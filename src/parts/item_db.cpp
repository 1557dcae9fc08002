#include "parts/item_db.h"

#include <fmt/format.h>

#include <map>
#include <unordered_map>

#include "parts/engine_shop.h"
#include "parts/part_levels.h"
#include "save/state.h"

namespace tavrelo {

namespace {

using enum item_category;

struct item_row {
    const char* id;
    const char* name;
    int frame = 0;  // after the first one of its family
};

// Items that differ in their names and levels only. Levels count from first_val in the order of the rows, and go on in
// the next family that sets the same field.
struct item_family {
    const char* campo = "";
    const char* vcampo = "";
    item_category category;
    const char* label;
    double value;
    int first_val = 0;
    bool one_name = false;
    const char* sprite;
    int frame = 0;
    const char* use;
    std::vector<item_row> items;
};

// clang-format off
const item_family families[] = {
    {.category = combustivel, .label = "L", .value = 25,
     .sprite = "spr_galoon_inv3", .use = "item_use_combustivel",
     .items = {{"galao_gasolina", "Galão de Gasolina"}, {"galao_alcool", "Galão de Álcool", 1},
               {"galao_metanol", "Galão de Metanol", 2}, {"galao_nitro", "Galão de Nitrometano", 3}}},
    {.category = combustivel, .label = "un", .value = 1, .one_name = true,
     .sprite = "spr_almanaque_256", .use = "item_use_almanaque",
     .items = {{"comprou_dica_vk", "Almanaque VK"}}},
    {.campo = "pistao", .vcampo = "vpistao", .category = peca_interna, .label = "un", .value = 4,
     .sprite = "spr_venture_interna", .use = "item_use_pistao_biela",
     .items = {{"pistao_original", "Pistao Original"}, {"pistao_destaxado", "Pistoes Destaxados"},
               {"pistao_forjado", "Pistoes Forjados"}, {"pistao_taxado", "Pistoes Taxados"}}},
    {.campo = "bielas", .vcampo = "vbielas", .category = peca_interna, .label = "un", .value = 4,
     .sprite = "spr_venture_interna", .frame = 1, .use = "item_use_pistao_biela",
     .items = {{"biela_original", "Bielas Originais"}, {"biela_reforcada", "Bielas Reforcadas"},
               {"biela_forjada", "Bielas Forjadas"}, {"biela_aco_leve", "Bielas Aco Leve"},
               {"biela_titanio", "Bielas Titanio"}}},
    {.campo = "cabecote", .vcampo = "vcabecote", .category = peca_interna, .label = "%", .value = 100,
     .sprite = "spr_venture_interna", .frame = 2, .use = "item_use_cabecote_comando",
     .items = {{"cabecote_original", "Cabeçote Original"}, {"cabecote_polido", "Cabeçote Polido"},
               {"cabecote_retrabalhado", "Cabeçote Retrabalhado"}, {"cabecote_rebaixado", "Cabeçote Rebaixado"},
               {"cabecote_competicao", "Cabeçote Competição"}}},
    {.campo = "comando", .vcampo = "vcomando", .category = peca_interna, .label = "%", .value = 100,
     .sprite = "spr_venture_interna", .frame = 3, .use = "item_use_cabecote_comando",
     .items = {{"comando_original", "Comando Original"}, {"comando_baixa", "Comando Baixa"},
               {"comando_media", "Comando Média"}, {"comando_graduado", "Comando Graduado"}}},
    {.campo = "vira", .vcampo = "vvira", .category = peca_interna, .label = "%", .value = 100,
     .sprite = "spr_venture_interna", .frame = 4, .use = "item_use_vira_bloco",
     .items = {{"vira_original", "Virabrequim Original"}, {"vira_reforcado", "Virabrequim Reforçado"},
               {"vira_forjado", "Virabrequim Forjado"}, {"vira_aliviado", "Virabrequim Aliviado"},
               {"vira_baixa_friccao", "Virabrequim Baixa Fricção"}}},
    {.campo = "bloco", .vcampo = "vbloco", .category = bloco_motor, .label = "C", .value = 100,
     .sprite = "spr_venture_interna", .frame = 5, .use = "item_use_bloco_only",
     .items = {{"bloco_original", "Bloco Original"}, {"bloco_forjado", "Bloco Forjado"},
               {"bloco_reforcado", "Bloco Reforçado"}}},
    {.campo = "admissao", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_externa", .use = "item_use_admissao",
     .items = {{"admissao_original", "Admissão Original"}, {"admissao_plenum1", "Plenum 1 Bancada"},
               {"admissao_plenum2", "Plenum 2 Bancadas"}, {"admissao_itb1", "ITB 1 Bancada"},
               {"admissao_itb2", "ITB 2 Bancadas"}}},
    {.campo = "filtro", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_externa", .frame = 1, .use = "item_use_circular",
     .items = {{"filtro_original", "Filtro de Ar Original"}, {"filtro_esportivo", "Filtro Esportivo"},
               {"filtro_reforcado", "Filtro Reforçado"}, {"filtro_desempenho", "Filtro Desempenho"}}},
    {.campo = "intercooler", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_externa", .frame = 2, .use = "item_use_radiador",
     .items = {{"intercooler_sem", "Remover Intercooler"}, {"intercooler_compacto", "Intercooler Compacto"},
               {"intercooler_grande", "Intercooler Grande"}, {"intercooler_desempenho", "Intercooler Desempenho"}}},
    {.campo = "turbo", .vcampo = "vturbo", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_externa", .frame = 10, .use = "item_use_circular",
     .items = {{"turbo_sem", "Remover Turbo"}}},
    {.campo = "turbo", .vcampo = "vturbo", .category = peca_externa, .label = "un", .value = 100, .one_name = true,
     .sprite = "spr_venture_externa", .frame = 10, .use = "item_use_circular",
     .items = {{"turbo_42_36", "Turbo 42/36"}, {"turbo_42_48", "Turbo 42/48"}, {"turbo_50_48", "Turbo 50/48"},
               {"turbo_50_63", "Turbo 50/63"}, {"turbo_70_70", "Turbo 70/70"}, {"turbo_70_84", "Turbo 70/84"}}},
    {.campo = "turbo", .vcampo = "vturbo", .category = peca_externa, .label = "un", .value = 100, .one_name = true,
     .sprite = "spr_supercharged", .use = "item_use_circular",
     .items = {{"super_compacto", "Supercharger Compacto"}, {"super_reforcado", "Supercharger Reforçado"},
               {"super_extremo", "Supercharger Extremo"}}},
    {.campo = "turbo", .vcampo = "vturbo", .category = peca_externa, .label = "un", .value = 100, .one_name = true,
     .sprite = "spr_twin_turbo", .use = "item_use_circular",
     .items = {{"twin_36_42", "Twin-Turbo 36/42"}, {"twin_42_48", "Twin-Turbo 42/48"},
               {"twin_50_63", "Twin-Turbo 50/63"}}},
    {.campo = "nitro", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_externa", .frame = 9, .use = "item_use_circular",
     .items = {{"nitro_sem", "Remover Nitro"}}},
    {.campo = "nitro", .category = peca_externa, .label = "un", .value = 100,
     .sprite = "spr_venture_externa", .frame = 9, .use = "item_use_circular",
     .items = {{"nitro_compacto", "Nitro Compacto"}, {"nitro_grande", "Nitro Grande"}}},
    {.campo = "bicos", .category = peca_externa, .label = "un", .value = 1, .one_name = true,
     .sprite = "spr_venture_externa", .frame = 13, .use = "item_use_bicos",
     .items = {{"bicos_originais", "Bicos Originais"}, {"bicos_80", "Bicos 90lb/h"}, {"bicos_120", "Bicos 120lb/h"},
               {"bicos_240", "Bicos 240lb/h"}, {"bicos_480", "Bicos 360lb/h"}, {"bicos_620", "Bicos 480lb/h"}}},
    {.campo = "carburador", .category = peca_externa, .label = "un", .value = 1, .first_val = 1, .one_name = true,
     .sprite = "spr_venture_externa", .frame = 17, .use = "item_use_circular",
     .items = {{"carburador_1", "Carb. Simples E2"}, {"carburador_2", "Carb. Simples E3"},
               {"carburador_3", "Carb. D. VFD 446"}, {"carburador_4", "Carb. D. Vever 34"},
               {"carburador_5", "Carb. D. Vever 40"}, {"carburador_6", "Carb. D. Vever 44"},
               {"carburador_7", "Carb. D. Vever 48"}, {"carburador_8", "Carb. D. Vever 55"}}},
    {.campo = "bombas", .vcampo = "vbombas", .category = peca_externa, .label = "un", .value = 100,
     .sprite = "spr_venture_externa", .frame = 12, .use = "item_use_circular",
     .items = {{"bomba_gasolina", "Bomba Gasolina"}, {"bomba_alcool", "Bomba Álcool"},
               {"bomba_metanol", "Bomba Metanol"}, {"bomba_nitrometano", "Bomba Nitrometano"}}},
    {.campo = "embreagem", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_externa", .frame = 4, .use = "item_use_circular",
     .items = {{"embreagem_original", "Embreagem Original"}, {"embreagem_reforcada", "Embreagem Reforçada"},
               {"embreagem_multidisco", "Embreagem Multidisco"}, {"embreagem_ceramica", "Embreagem Cerâmica"}}},
    {.campo = "transmissao", .category = cambio, .label = "un", .value = 1, .one_name = true,
     .sprite = "spr_venture_externa", .frame = 6, .use = "item_use_dinamometro",
     .items = {{"transmissao_original", "Transmissão Manual"}, {"transmissao_forjada", "Transmissão Automático"},
               {"transmissao_desempenho", "Forjar Cambio"}}},
    {.campo = "cambio", .category = cambio, .label = "un", .value = 1, .first_val = 1,
     .sprite = "spr_venture_externa", .frame = 6, .use = "item_use_dinamometro",
     .items = {{"manual_4m", "Manual 4 Marchas"}, {"manual_5m", "Manual 5 Marchas"}, {"manual_6m", "Manual 6 Marchas"},
               {"auto_4m", "Auto 4 Marchas"}, {"auto_5m", "Auto 5 Marchas"}, {"auto_6m", "Auto 6 Marchas"},
               {"gsd_6m", "GSD 6 Marchas"}}},
    {.campo = "pneu", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_externa", .frame = 5, .use = "item_use_circular",
     .items = {{"pneu_original", "Pneu Original"}, {"pneu_semislick", "Pneu Semi-Slick"}, {"pneu_slick", "Pneu Slick"},
               {"pneu_arrancada", "Pneu de Arrancada"}}},
    {.campo = "pipe", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_externa", .frame = 3, .use = "item_use_escape",
     .items = {{"escape_original", "Coletor Original"}, {"escape_downpipe", "Downpipe"},
               {"escape_dimensionado", "Coletor Dimensionado"}}},
    {.campo = "radiador", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_externa", .frame = 7, .use = "item_use_radiador",
     .items = {{"radiador_original", "Radiador Original"}, {"radiador_esportivo", "Radiador Esportivo"},
               {"radiador_desempenho", "Radiador Desempenho"}}},
    {.campo = "oleo", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_externa", .frame = 8, .use = "item_use_radiador",
     .items = {{"radoleo_sem", "Sem Rad. Óleo"}, {"radoleo_compacto", "R.Óleo Compacto"},
               {"radoleo_desempenho", "R.Óleo Desempenho"}}},
    {.campo = "valvula", .category = peca_externa, .label = "un", .value = 1, .one_name = true,
     .sprite = "spr_venture_externa", .frame = 14, .use = "item_use_circular",
     .items = {{"valvula_alivio", "Sem válvula"}, {"valvula_alivio1", "Válvula Alívio 1"},
               {"valvula_alivio2", "Válvula Alívio 2 "}, {"valvula_alivio3", "Válvula Alívio 3"},
               {"valvula_alivio4", "Válvula Alívio 4"}, {"valvula_alivio5", "Válvula Alívio 5"},
               {"valvula_alivio6", "Válvula Alívio 6"}, {"valvula_alivio7", "Válvula Alívio 7"},
               {"valvula_alivio8", "Válvula Alívio 8"}, {"valvula_alivio9", "Válvula Alívio 9"},
               {"valvula_alivio10", "Válvula Alívio 10"}, {"valvula_alivio11", "Válvula Alívio 11"},
               {"valvula_alivio12", "Válvula Alívio 12"}, {"valvula_alivio13", "Válvula Alívio 13"},
               {"valvula_alivio14", "Válvula Alívio 14"}, {"valvula_alivio15", "Válvula Alívio 15"},
               {"valvula_alivio16", "Válvula Alívio 16"}, {"valvula_alivio17", "Válvula Alívio 17"},
               {"valvula_alivio18", "Válvula Alívio 18"}, {"valvula_alivio19", "Válvula Alívio 19"}}},
    {.campo = "velkarotech", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_externa", .frame = 11, .use = "item_use_velkarotech_sem",
     .items = {{"velkarotech_sem", "Remover VelkaroTech"}}},
    {.campo = "velkarotech", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_externa", .frame = 11, .use = "item_use_velkarotech",
     .items = {{"velkarotech", "VelkaroTech"}}},
    {.campo = "wheeliebar", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_wb", .use = "item_use_circular",
     .items = {{"wheelie_bar_sem", "Remover WheelieBar"}, {"wheelie_bar", "WheelieBar"}}},
    {.campo = "tracao", .category = tracao, .label = "un", .value = 1, .first_val = 1,
     .sprite = "spr_venture_externa", .frame = 16, .use = "item_use_dinamometro",
     .items = {{"tracao_dianteira", "Tracao Dianteira"}, {"tracao_traseira", "Tracao Traseira"},
               {"tracao_4x4", "Tracao 4X4"}}},
};
// clang-format on

int engine_frame(const EngineEntry& engine) {
    constexpr int in_line_frame = 0, vee_frame = 1, boxer_frame = 2, no_engine_frame = 3;
    if (engine.id == 0) return no_engine_frame;
    if (engine.arq == boxer) return boxer_frame;
    return engine.arq == vee ? vee_frame : in_line_frame;
}

std::vector<ItemData> make_items() {
    std::vector<ItemData> items;
    std::map<std::string_view, int> in_field;  // items so far that set a field
    std::map<int, int> in_store;               // and that lie on a shelf of the store
    for (auto& family : families) {
        int categoria = part_categoria(family.campo);
        for (auto& row : family.items)
            items.push_back({row.id, row.name, family.one_name, family.category, family.label, family.value,
                             family.sprite, family.frame + row.frame, family.campo, family.vcampo,
                             family.first_val + in_field[family.campo]++, family.use, categoria,
                             in_store[categoria]++});
    }
    for (auto& engine : GetAllEngines())
        items.push_back({fmt::format("motor_{}", engine.id),
                         engine.id ? fmt::format("{} [{}L]", engine.nome, engine.ocp) : "Remover Motor", true, motor,
                         "%", 100, "spr_ramtorq_motores", engine_frame(engine), "motor", "vbloco", engine.id,
                         "item_use_dinamometro", -1, 0});
    return items;
}

}  // namespace

const std::vector<ItemData>& item_db() {
    static const std::vector<ItemData> items = make_items();
    return items;
}

const ItemData* inventory_get_item_data(std::string_view id) {
    static const auto by_id = [] {
        std::unordered_map<std::string_view, const ItemData*> map;
        for (auto& item : item_db()) map[item.id] = &item;
        return map;
    }();
    auto found = by_id.find(id);
    return found == by_id.end() ? nullptr : found->second;
}

std::string_view _inventory_get_item_by_campo(std::string_view campo) {
    CarData* car = save.selected_car();
    const double* value = car ? car_number(*car, campo) : nullptr;
    for (auto& item : item_db())
        if (value && item.campo == campo && item.campo_val == *value) return item.id;
    return "";
}

int _inventory_get_motor_litros(int motor) {
    const EngineEntry* engine = find_engine(motor);
    return engine && engine->id ? engine->ocp : 160;
}

}  // namespace tavrelo
