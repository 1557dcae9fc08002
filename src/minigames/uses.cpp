// What USE in the bag does with a part or a can: it begins a game, or asks the mechanic. The item stays in its slot
// until that has come to an end, so no function here uses one up.
#include <algorithm>
#include <list>

#include "engine/room.h"
#include "frame/sounds.h"
#include "frame/transition.h"
#include "garage/state.h"
#include "minigames/fitting.h"
#include "minigames/host.h"
#include "minigames/refusal.h"
#include "minigames/state.h"
#include "parts/item_db.h"
#include "parts/no_room.h"
#include "save/state.h"
#include "workshop/dyno/swap.h"
#include "workshop/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

// Has to be asked before the checks below that read the selected car, as they do not test for a
// missing one. Without a car the player is told so; a running game, a raised dyno lift or a change
// of room refuses silently.
bool free_to_fit() {
    if (!save.selected_car()) return refuse(no_vehicle);
    return minigames.minigame.empty() && !workshop.dino_elevador && !leaving_room();
}

// --- What an item asks of the car.

bool nothing(const InventorySlot&) { return true; }

// Records the reason without calling refuse, so no warning is raised from here.
bool suits_engine(bool suits) {
    if (!suits) minigames.mg_erro = wrong_engine;
    return suits;
}
bool an_engine(const InventorySlot&) { return suits_engine(save.selected_car()->motor != 0); }
// Needs the exact number: a set for 4 cylinders does not suit an engine with 6.
bool its_cylinders(const InventorySlot& item) {
    return an_engine(item) && suits_engine(item.value == car_to_fit().piston);
}
// Fewer injectors than ports will do: a set of 4 goes into an engine with 6 ports, a set of 8 does
// not.
bool enough_ports(const InventorySlot& item) {
    return an_engine(item) && suits_engine(item.value <= car_to_fit().qtd_bicos);
}

bool a_unit(const InventorySlot&) { return save.selected_car()->velkarotech == 1; }
bool no_unit(const InventorySlot& item) { return !a_unit(item) || refuse(part_fitted); }

bool room_in_tank(const InventorySlot& can) { return tank_takes(can) || refuse(tank_full); }

// --- Games.

struct fitted_by {
    std::string_view use_func;
    std::string_view game;
    bool (*needs)(const InventorySlot&);
};
// Each row is also registered in uses below, so a new item needs no more than a row here. Two
// items may lead to one game under different conditions, as vira_bloco and circular show.
constexpr fitted_by games[] = {
    {"item_use_velkarotech", "velkarotech_install", no_unit},
    {"item_use_velkarotech_sem", "velkarotech_remove", a_unit},
    {"item_use_combustivel", "abastecimento", room_in_tank},
    {"item_use_pistao_biela", "pistao_biela", its_cylinders},
    {"item_use_vira_bloco", "vira_bloco", an_engine},
    {"item_use_bloco_only", "vira_bloco", its_cylinders},
    {"item_use_cabecote_comando", "cabecote_comando", an_engine},
    {"item_use_admissao", "admissao", nothing},
    {"item_use_escape", "escape", nothing},
    {"item_use_radiador", "radiador", nothing},
    {"item_use_circular", "circular", nothing},
    {"item_use_bicos", "circular", enough_ports},
};

bool begin_game(int slot, const InventorySlot& item) {
    const ItemData& data = *inventory_get_item_data(item.item_id);
    // The search is not tested for failure. That holds because begin_game is registered under the
    // names in games and no others.
    const fitted_by& way = *std::ranges::find(games, data.use_func, &fitted_by::use_func);
    if (!free_to_fit() || !way.needs(item)) return false;
    if (data.campo == "bicos") minigames.minigame_slot_qtd = int(item.value);
    // The parts that come off the car need space in the bag, so this is settled before the game
    // starts and not at its end.
    if (room_for_old_parts(item)) start_minigame(way.game, slot);
    else warn_of_full_inventory();
    return false;
}

// --- Engines, gearboxes and drives are the mechanic's work.

double labour(item_category category) {
    return category == item_category::cambio ? 3500 : category == item_category::tracao ? 10000 : 2500;
}

const char* name_of(item_category category) {
    return category == item_category::cambio ? "cambio" : category == item_category::tracao ? "tracao" : "motor";
}

// Starts no game but leaves an order in workshop, with the slot, the item, the price and the
// category. Every check comes before the first of these is written, so a refusal leaves no
// half-filled order.
bool item_use_dinamometro(int slot, const InventorySlot& item) {
    if (!free_to_fit()) return false;
    if (!in_room("Dinamometro")) return refuse(not_here);
    const ItemData& data = *inventory_get_item_data(item.item_id);
    if (swap_changes_nothing(item)) return refuse(data.id == "motor_0" ? no_engine : part_fitted);
    // An engine just as large as the space still fits: 4.0 litres go into 4.0, 4.1 do not. A
    // campo_val of 0 is not measured.
    if (data.category == item_category::motor && data.campo_val != 0 &&
        _inventory_get_motor_litros(data.campo_val) > car_to_fit().espaco_litros)
        return refuse(bay_too_small);
    // Having exactly the price is enough. Nothing is deducted here; the sum is passed on in
    // dinamometro_custo.
    if (world.cash < labour(data.category)) {
        play_vude("snd_vude_fala_20");
        return refuse(labour_too_dear);
    }
    hub.inventory_ui = 0;
    workshop.dinamometro_slot_index = slot;
    workshop.dinamometro_slot_struct = item;
    workshop.dinamometro_custo = labour(data.category);
    workshop.dinamometro_categoria = name_of(data.category);
    workshop.dinamometro_pendente = 1;
    return false;
}

// Built during static initialisation, which is sound because games is constexpr and ready by then.
// A list constructs its entries in place and does not move them as it grows.
const std::list<item_use> uses = [] {
    std::list<item_use> all;
    for (const fitted_by& each : games) all.emplace_back(each.use_func, begin_game);
    all.emplace_back("item_use_dinamometro", item_use_dinamometro);
    return all;
}();

}  // namespace

}  // namespace tavrelo
