/*
 * Rolls for a find in the scrap heap, prices it and hands it to the inventory. An attempt that
 * succeeds picks an item from a weighted table, built once on first use, and gives it a random
 * condition. slot_of() turns the find into an inventory slot both for the pricing and for
 * take_along(), so a change there affects what is asked as well as what is received.
 */
#include "places/junkyard/finds.h"

#include <algorithm>
#include <vector>

#include "engine/log.h"
#include "engine/numbers.h"
#include "save/state.h"

namespace tavrelo {

namespace {

// clang-format off
constexpr struct {
    const char* item;
    int weight;
} used_parts[] = {
    {"pistao_original", 40},         {"biela_original", 40},          {"cabecote_original", 40},
    {"comando_original", 35},        {"vira_original", 35},           {"bloco_original", 30},
    {"filtro_original", 45},         {"admissao_original", 40},       {"escape_original", 40},
    {"radiador_original", 35},       {"embreagem_original", 35},      {"pneu_original", 45},
    {"transmissao_original", 35},    {"pistao_destaxado", 25},        {"pistao_forjado", 20},
    {"biela_reforcada", 25},         {"biela_forjada", 20},           {"cabecote_polido", 25},
    {"cabecote_retrabalhado", 20},   {"comando_baixa", 25},           {"comando_media", 20},
    {"vira_reforcado", 25},          {"vira_forjado", 20},            {"bloco_forjado", 18},
    {"filtro_esportivo", 28},        {"filtro_reforcado", 22},        {"admissao_plenum1", 22},
    {"escape_downpipe", 22},         {"radiador_esportivo", 22},      {"embreagem_reforcada", 22},
    {"pneu_semislick", 25},          {"transmissao_forjada", 20},     {"intercooler_compacto", 20},
    {"turbo_42_36", 18},             {"turbo_42_48", 15},             {"nitro_compacto", 20},
    {"bomba_gasolina", 25},          {"bomba_alcool", 22},            {"pistao_taxado", 12},
    {"biela_aco_leve", 12},          {"biela_titanio", 8},            {"cabecote_rebaixado", 12},
    {"cabecote_competicao", 8},      {"comando_graduado", 10},        {"vira_aliviado", 10},
    {"vira_baixa_friccao", 8},       {"bloco_reforcado", 10},         {"filtro_desempenho", 12},
    {"admissao_plenum2", 10},        {"admissao_itb1", 8},            {"escape_dimensionado", 10},
    {"radiador_desempenho", 10},     {"embreagem_multidisco", 10},    {"embreagem_ceramica", 7},
    {"pneu_slick", 10},              {"pneu_arrancada", 8},           {"intercooler_grande", 10},
    {"intercooler_desempenho", 6},   {"turbo_50_48", 10},             {"turbo_50_63", 8},
    {"turbo_70_70", 6},              {"super_compacto", 8},           {"nitro_grande", 8},
    {"bomba_metanol", 10},           {"twin_36_42", 7},               {"turbo_70_84", 4},
    {"super_reforcado", 4},          {"super_extremo", 2},            {"twin_42_48", 4},
    {"twin_50_63", 2},               {"admissao_itb2", 4},            {"bomba_nitrometano", 4},
    {"velkarotech", 2},
};
// clang-format on

constexpr int last_engine = 61;  // nobody throws the later ones away
// Over all 61 engines this adds up to 20 * 6 + 20 * 4 + 21 * 2 = 242, to be weighed against the
// sum of the parts' weights.
constexpr int engine_weight(int engine) { return engine <= 20 ? 6 : engine <= 40 ? 4 : 2; }

// Takes a random point along the summed weights and walks the table until it is used up. The first
// three entries weigh 40 each, so 95 goes to 55, to 15, to -25 and picks the third. A nullptr
// counts as no find in fv_tentar_drop().
const ItemData* pick_item() {
    int all = 0;
    for (auto& drop : fv_drop_table()) all += drop.chance;
    double left = random_real(0, all);
    for (auto& drop : fv_drop_table())
        if ((left -= drop.chance) <= 0) return inventory_get_item_data(drop.item_id);
    return nullptr;
}

// As it will lie in the inventory.
InventorySlot slot_of(const scrap_find& find) {
    const ItemData& item = *find.fv_item_data;
    const double health = find.fv_item_vida;
    // The meaning of value depends on the item: here it is the number of pieces or cylinders, and
    // the condition goes into vida. For engines and inner parts below, value is the condition
    // itself; for everything else it is 1.
    if (find.is_set() || item.category == item_category::bloco_motor)
        return {.item_id = item.id, .value = double(find.fv_item_qtd), .vida = health};
    InventorySlot slot{.item_id = item.id, .value = find.wears() ? health : 1};
    // An engine's inner parts all get the condition of the whole.
    if (item.category == item_category::motor) slot.inside.emplace().fill({.health = health});
    return slot;
}

}  // namespace

std::span<const JunkyardDrop> fv_drop_table() {
    // Static, because callers get a span into it, which has to outlive the call.
    static const std::vector<JunkyardDrop> table = [] {
        std::vector<JunkyardDrop> drops;
        for (auto& [item, weight] : used_parts) drops.push_back({item, weight});
        for (int engine = 1; engine <= last_engine; engine++)
            drops.push_back({"motor_" + std::to_string(engine), engine_weight(engine)});
        return drops;
    }();
    return table;
}

bool scrap_find::is_set() const { return fv_item_data->campo == "pistao" || fv_item_data->campo == "bielas"; }

bool scrap_find::wears() const {
    using enum item_category;
    item_category what = fv_item_data->category;
    return what == peca_interna || what == motor || what == bloco_motor;
}

// The owner asks a tenth more than he would pay. That is the price of a set of four.
std::optional<scrap_find> fv_tentar_drop() {
    if (random_real(0, 100) > 35) return {};
    scrap_find find{.fv_item_data = pick_item(), .fv_item_vida = random_int(20, 95)};
    if (!find.fv_item_data) return {};
    // Must run while fv_item_qtd is still 1, since slot_of() would pass a later number on to the
    // pricing. A selling price of 200 becomes 220; one of 40 becomes 44 and is raised to 50.
    find.fv_item_preco = std::max(int(inventory_get_sell_price(slot_of(find)) * 1.1), 50);
    if (find.is_set()) {
        find.fv_item_qtd = random_of({3, 4, 5, 6, 8});
        // Multiplied before the division, which drops the fraction: 220 for four makes 330 for
        // six. The minimum of 50 applies to the set of four, so three pieces can cost as little as
        // 37.
        find.fv_item_preco = find.fv_item_preco * find.fv_item_qtd / 4;
    }
    if (find.fv_item_data->category == item_category::bloco_motor) find.fv_item_qtd = save.n_pistao;  // as it is priced
    log_info(">> fv_tentar_drop: {}, {}%, ${}", find.fv_item_data->id, find.fv_item_vida, find.fv_item_preco);
    return find;
}

void take_along(const scrap_find& find) {
    // Built anew, now with the final quantity: six pistons go in with a value of 6. Which optional
    // field is filled decides the call: inside for engines, vida for sets and blocks, neither for
    // the rest.
    InventorySlot slot = slot_of(find);
    if (slot.inside) inventory_add_motor(slot.item_id, slot.value, *slot.inside);
    else if (slot.vida) inventory_add_pistao_biela(slot.item_id, slot.value, *slot.vida);
    else inventory_add_item(slot.item_id, slot.value);
}

}  // namespace tavrelo
