/*
 * Builds the list of all items once, from a table of part families and from the engine shop, and
 * answers questions about it. make_items() numbers the parts as it walks the table, so the order
 * of families and rows decides which level of a car field an item stands for and where it lies in
 * the store. Engines follow the parts and take their level from their own id. The lookups go from
 * an item id to its data, or from what the selected car has fitted back to an item id.
 */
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

// A row with nothing but an id shows the family's own frame. The fuel cans add 0 to 3 to it, so
// each has its own picture, while all pistons share one.
struct item_row {
    const char* id;
    int frame = 0;  // after the first one of its family
};

// Items that differ in their levels only. Levels count from first_val in the order of the rows, and go on in the next
// family that sets the same field.
struct item_family {
    // The car field that the item sets. It is empty for the fuel cans and the almanac, which stand
    // for no fitted part; their level is still counted, but means nothing to a car.
    const char* campo = "";
    // In the table this is campo with a "v" before it, or empty. Engines break the pattern:
    // make_items() pairs motor with vbloco, the field of the block.
    const char* vcampo = "";
    item_category category;
    const char* label;
    // What inventory_add_item() puts in the slot when its caller gives no value: 4 for a set of
    // pistons, 25 for a fuel can.
    double value;
    // Families that share a field must agree on this, as it is added to a count that runs on
    // through all of them. For turbo it is 0 in each: turbo_sem is 0, the six single turbos are 1
    // to 6, the three superchargers 7 to 9 and the twins 10 to 12. With a 1 in the second family,
    // turbo_42_36 would become 2 and no item would stand for level 1.
    int first_val = 0;
    const char* sprite;
    int frame = 0;
    // Must be the name that some item_use registers, letter by letter. Otherwise
    // inventory_use_item() logs a warning and the item does nothing.
    const char* use;
    // Car records hold the level and the inventory file holds the id. A row put in the middle
    // therefore turns the parts fitted to existing cars into their neighbours, and a changed id
    // leaves stored items without data. New rows belong at the end of the last family of their
    // field.
    std::vector<item_row> items;
};

// clang-format off
const item_family families[] = {
    {.category = combustivel, .label = "L", .value = 25,
     .sprite = "spr_galoon_inv3", .use = "item_use_combustivel",
     .items = {{"galao_gasolina"}, {"galao_alcool", 1}, {"galao_metanol", 2}, {"galao_nitro", 3}}},
    {.category = combustivel, .label = "un", .value = 1,
     .sprite = "spr_almanaque_256", .use = "item_use_almanaque",
     .items = {{"comprou_dica_vk"}}},
    {.campo = "pistao", .vcampo = "vpistao", .category = peca_interna, .label = "un", .value = 4,
     .sprite = "spr_venture_interna", .use = "item_use_pistao_biela",
     .items = {{"pistao_original"}, {"pistao_destaxado"}, {"pistao_forjado"}, {"pistao_taxado"}}},
    {.campo = "bielas", .vcampo = "vbielas", .category = peca_interna, .label = "un", .value = 4,
     .sprite = "spr_venture_interna", .frame = 1, .use = "item_use_pistao_biela",
     .items = {{"biela_original"}, {"biela_reforcada"}, {"biela_forjada"}, {"biela_aco_leve"}, {"biela_titanio"}}},
    {.campo = "cabecote", .vcampo = "vcabecote", .category = peca_interna, .label = "%", .value = 100,
     .sprite = "spr_venture_interna", .frame = 2, .use = "item_use_cabecote_comando",
     .items = {{"cabecote_original"}, {"cabecote_polido"}, {"cabecote_retrabalhado"}, {"cabecote_rebaixado"},
               {"cabecote_competicao"}}},
    {.campo = "comando", .vcampo = "vcomando", .category = peca_interna, .label = "%", .value = 100,
     .sprite = "spr_venture_interna", .frame = 3, .use = "item_use_cabecote_comando",
     .items = {{"comando_original"}, {"comando_baixa"}, {"comando_media"}, {"comando_graduado"}}},
    {.campo = "vira", .vcampo = "vvira", .category = peca_interna, .label = "%", .value = 100,
     .sprite = "spr_venture_interna", .frame = 4, .use = "item_use_vira_bloco",
     .items = {{"vira_original"}, {"vira_reforcado"}, {"vira_forjado"}, {"vira_aliviado"}, {"vira_baixa_friccao"}}},
    {.campo = "bloco", .vcampo = "vbloco", .category = bloco_motor, .label = "C", .value = 100,
     .sprite = "spr_venture_interna", .frame = 5, .use = "item_use_bloco_only",
     .items = {{"bloco_original"}, {"bloco_forjado"}, {"bloco_reforcado"}}},
    {.campo = "admissao", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_externa", .use = "item_use_admissao",
     .items = {{"admissao_original"}, {"admissao_plenum1"}, {"admissao_plenum2"}, {"admissao_itb1"},
               {"admissao_itb2"}}},
    {.campo = "filtro", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_externa", .frame = 1, .use = "item_use_circular",
     .items = {{"filtro_original"}, {"filtro_esportivo"}, {"filtro_reforcado"}, {"filtro_desempenho"}}},
    {.campo = "intercooler", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_externa", .frame = 2, .use = "item_use_radiador",
     .items = {{"intercooler_sem"}, {"intercooler_compacto"}, {"intercooler_grande"}, {"intercooler_desempenho"}}},
    {.campo = "turbo", .vcampo = "vturbo", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_externa", .frame = 10, .use = "item_use_circular",
     .items = {{"turbo_sem"}}},
    {.campo = "turbo", .vcampo = "vturbo", .category = peca_externa, .label = "un", .value = 100,
     .sprite = "spr_venture_externa", .frame = 10, .use = "item_use_circular",
     .items = {{"turbo_42_36"}, {"turbo_42_48"}, {"turbo_50_48"}, {"turbo_50_63"}, {"turbo_70_70"}, {"turbo_70_84"}}},
    {.campo = "turbo", .vcampo = "vturbo", .category = peca_externa, .label = "un", .value = 100,
     .sprite = "spr_supercharged", .use = "item_use_circular",
     .items = {{"super_compacto"}, {"super_reforcado"}, {"super_extremo"}}},
    {.campo = "turbo", .vcampo = "vturbo", .category = peca_externa, .label = "un", .value = 100,
     .sprite = "spr_twin_turbo", .use = "item_use_circular",
     .items = {{"twin_36_42"}, {"twin_42_48"}, {"twin_50_63"}}},
    {.campo = "nitro", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_externa", .frame = 9, .use = "item_use_circular",
     .items = {{"nitro_sem"}}},
    {.campo = "nitro", .category = peca_externa, .label = "un", .value = 100,
     .sprite = "spr_venture_externa", .frame = 9, .use = "item_use_circular",
     .items = {{"nitro_compacto"}, {"nitro_grande"}}},
    {.campo = "bicos", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_externa", .frame = 13, .use = "item_use_bicos",
     .items = {{"bicos_originais"}, {"bicos_80"}, {"bicos_120"}, {"bicos_240"}, {"bicos_480"}, {"bicos_620"}}},
    {.campo = "carburador", .category = peca_externa, .label = "un", .value = 1, .first_val = 1,
     .sprite = "spr_venture_externa", .frame = 17, .use = "item_use_circular",
     .items = {{"carburador_1"}, {"carburador_2"}, {"carburador_3"}, {"carburador_4"}, {"carburador_5"},
               {"carburador_6"}, {"carburador_7"}, {"carburador_8"}}},
    {.campo = "bombas", .vcampo = "vbombas", .category = peca_externa, .label = "un", .value = 100,
     .sprite = "spr_venture_externa", .frame = 12, .use = "item_use_circular",
     .items = {{"bomba_gasolina"}, {"bomba_alcool"}, {"bomba_metanol"}, {"bomba_nitrometano"}}},
    {.campo = "embreagem", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_externa", .frame = 4, .use = "item_use_circular",
     .items = {{"embreagem_original"}, {"embreagem_reforcada"}, {"embreagem_multidisco"}, {"embreagem_ceramica"}}},
    {.campo = "transmissao", .category = cambio, .label = "un", .value = 1,
     .sprite = "spr_venture_externa", .frame = 6, .use = "item_use_dinamometro",
     .items = {{"transmissao_original"}, {"transmissao_forjada"}, {"transmissao_desempenho"}}},
    {.campo = "cambio", .category = cambio, .label = "un", .value = 1, .first_val = 1,
     .sprite = "spr_venture_externa", .frame = 6, .use = "item_use_dinamometro",
     .items = {{"manual_4m"}, {"manual_5m"}, {"manual_6m"}, {"auto_4m"}, {"auto_5m"}, {"auto_6m"}, {"gsd_6m"}}},
    {.campo = "pneu", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_externa", .frame = 5, .use = "item_use_circular",
     .items = {{"pneu_original"}, {"pneu_semislick"}, {"pneu_slick"}, {"pneu_arrancada"}}},
    {.campo = "pipe", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_externa", .frame = 3, .use = "item_use_escape",
     .items = {{"escape_original"}, {"escape_downpipe"}, {"escape_dimensionado"}}},
    {.campo = "radiador", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_externa", .frame = 7, .use = "item_use_radiador",
     .items = {{"radiador_original"}, {"radiador_esportivo"}, {"radiador_desempenho"}}},
    {.campo = "oleo", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_externa", .frame = 8, .use = "item_use_radiador",
     .items = {{"radoleo_sem"}, {"radoleo_compacto"}, {"radoleo_desempenho"}}},
    {.campo = "valvula", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_externa", .frame = 14, .use = "item_use_circular",
     .items = {{"valvula_alivio"}, {"valvula_alivio1"}, {"valvula_alivio2"}, {"valvula_alivio3"}, {"valvula_alivio4"},
               {"valvula_alivio5"}, {"valvula_alivio6"}, {"valvula_alivio7"}, {"valvula_alivio8"}, {"valvula_alivio9"},
               {"valvula_alivio10"}, {"valvula_alivio11"}, {"valvula_alivio12"}, {"valvula_alivio13"},
               {"valvula_alivio14"}, {"valvula_alivio15"}, {"valvula_alivio16"}, {"valvula_alivio17"},
               {"valvula_alivio18"}, {"valvula_alivio19"}}},
    {.campo = "velkarotech", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_externa", .frame = 11, .use = "item_use_velkarotech_sem",
     .items = {{"velkarotech_sem"}}},
    {.campo = "velkarotech", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_externa", .frame = 11, .use = "item_use_velkarotech",
     .items = {{"velkarotech"}}},
    {.campo = "wheeliebar", .category = peca_externa, .label = "un", .value = 1,
     .sprite = "spr_venture_wb", .use = "item_use_circular",
     .items = {{"wheelie_bar_sem"}, {"wheelie_bar"}}},
    {.campo = "tracao", .category = tracao, .label = "un", .value = 1, .first_val = 1,
     .sprite = "spr_venture_externa", .frame = 16, .use = "item_use_dinamometro",
     .items = {{"tracao_dianteira"}, {"tracao_traseira"}, {"tracao_4x4"}}},
};
// clang-format on

int engine_frame(const EngineEntry& engine) {
    // Frames of the sprite that make_items() gives to the engines.
    constexpr int in_line_frame = 0, vee_frame = 1, boxer_frame = 2, no_engine_frame = 3;
    // Tested before the layout, because id 0 stands for taking the engine out and has a picture of
    // its own, whatever its arq says.
    if (engine.id == 0) return no_engine_frame;
    if (engine.arq == boxer) return boxer_frame;
    // Every layout other than boxer and vee is shown as in-line.
    return engine.arq == vee ? vee_frame : in_line_frame;
}

std::vector<ItemData> make_items() {
    std::vector<ItemData> items;
    // Both counts live outside the loop over the families, so a field or a shelf that is spread
    // over several of them is numbered without a gap. The gearboxes show the difference: manual_4m
    // has level 1 in its car field, but comes after the three transmissions on their common shelf,
    // at position 3. GetNameParts() relies on this when it adds 2 to the level of a gearbox.
    std::map<std::string_view, int> in_field;  // items so far that set a field
    std::map<int, int> in_store;               // and that lie on a shelf of the store
    for (auto& family : families) {
        int categoria = part_categoria(family.campo);
        for (auto& row : family.items)
            items.push_back({row.id, "", family.category, family.label, family.value, family.sprite,
                             family.frame + row.frame, family.campo, family.vcampo,
                             family.first_val + in_field[family.campo]++, family.use, categoria,
                             in_store[categoria]++});
    }
    // Engines carry their name with them, while the parts above leave it empty: nome AAR1300 with
    // ocp 100 gives "AAR1300 [100L]". The level is the engine's id and not a count, so it matches
    // motor in a car record directly. Engines lie on no shelf, hence categoria -1 and position 0.
    for (auto& engine : GetAllEngines())
        items.push_back({fmt::format("motor_{}", engine.id), fmt::format("{} [{}L]", engine.nome, engine.ocp), motor,
                         "%", 100, "spr_ramtorq_motores", engine_frame(engine), "motor", "vbloco", engine.id,
                         "item_use_dinamometro", -1, 0});
    return items;
}

}  // namespace

// Made at the first call and not changed after that. Pointers to items and views of their ids
// therefore stay valid while the program runs, which both lookups below depend on.
const std::vector<ItemData>& item_db() {
    static const std::vector<ItemData> items = make_items();
    return items;
}

const ItemData* inventory_get_item_data(std::string_view id) {
    // An index over item_db(), also built once. Its keys are views of the ids in that list and
    // copy nothing. If two items had the same id, the later one would be found.
    static const auto by_id = [] {
        std::unordered_map<std::string_view, const ItemData*> map;
        for (auto& item : item_db()) map[item.id] = &item;
        return map;
    }();
    auto found = by_id.find(id);
    return found == by_id.end() ? nullptr : found->second;
}

// The item that matches what the selected car has in a field: a turbo level of 7 gives
// super_compacto. The result is empty without a selected car, for a field that car_number() does
// not find, and for a level that no item stands for, such as cambio -1, since gearboxes count from
// 1. Levels are compared exactly, so a fractional one matches nothing.
std::string_view _inventory_get_item_by_campo(std::string_view campo) {
    CarData* car = save.selected_car();
    const double* value = car ? car_number(*car, campo) : nullptr;
    for (auto& item : item_db())
        if (value && item.campo == campo && item.campo_val == *value) return item.id;
    return "";
}

// The room that an engine takes up in the bay, not its displacement. Id 0 has an entry of its own,
// so it is tested apart from the unknown ids; both give 160.
int _inventory_get_motor_litros(int motor) {
    const EngineEntry* engine = find_engine(motor);
    return engine && engine->id ? engine->ocp : 160;
}

}  // namespace tavrelo
