// What USE in the bag does with a part or a can: it begins a game, or asks the mechanic. The item stays in its slot
// until that has come to an end, so no function here uses one up.
#include <algorithm>
#include <list>

#include "engine/room.h"
#include "frame/sounds.h"
#include "frame/transition.h"
#include "frame/warning.h"
#include "garage/state.h"
#include "minigames/fitting.h"
#include "minigames/host.h"
#include "minigames/state.h"
#include "parts/item_db.h"
#include "parts/no_room.h"
#include "save/state.h"
#include "workshop/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

constexpr text8 already_fitted{"PEÇA JÁ INSTALADA NO VEICULO",         "PART ALREADY INSTALLED IN THE VEHICLE",
                               "PIEZA YA INSTALADA EN EL VEHÍCULO",    "PEZZO GIÀ INSTALLATO SUL VEICOLO",
                               "PIÈCE DÉJÀ INSTALLÉE SUR LE VÉHICULE", "车辆已安装此零件",
                               "ДЕТАЛЬ УЖЕ УСТАНОВЛЕНА В МАШИНЕ",      "このパーツは取り付け済み"};
constexpr text8 go_to_workshop{"VÁ NA OFICINA DO VADI",    "GO TO VUDE'S WORKSHOP",     "VE AL TALLER DE VUDE",
                               "VAI ALL'OFFICINA DI VUDE", "ALLEZ À L'ATELIER DE VUDE", "去乌德的修理厂",
                               "ИДИ В МАСТЕРСКУЮ ВУДЕ",    "ヴーデの整備工場へ行く"};
constexpr text8 no_room_in_bay{"ESPAÇO INSUFICIENTE NO COFRE",    "INSUFFICIENT ENGINE BAY SPACE",
                               "ESPACIO INSUFICIENTE EN EL VANO", "SPAZIO VANO MOTORE INSUFFICIENTE",
                               "ESPACE BAIE MOTEUR INSUFFISANT",  "发动机舱空间不足",
                               "НЕДОСТАТОЧНО МЕСТА В ПОДКАПОТКЕ", "エンジンルームのスペース不足"};
constexpr text8 no_money{"DINHEIRO INSUFICIENTE", "INSUFFICIENT FUNDS", "DINERO INSUFICIENTE",  "FONDI INSUFFICIENTI",
                         "FONDS INSUFFISANTS",    "资金不足",           "НЕДОСТАТОЧНО СРЕДСТВ", "資金不足"};

struct minigame_erro : warning {
    minigame_erro() : warning{already_fitted} {}
};
struct ntc_local : warning {
    ntc_local() : warning{go_to_workshop} {}
};
struct ntc_swap : warning {
    ntc_swap() : warning{minigames.mg_erro == bay_too_small ? no_room_in_bay : no_money} {}
};

template <class Notice>
void tell() {
    warn<Notice>(view.x + canvas_width / 2, view.y + 50);
}

bool free_to_fit() {
    return save.selected_car() && minigames.minigame.empty() && !workshop.dino_elevador && !leaving_room();
}

// --- What an item asks of the car.

bool nothing(const InventorySlot&) { return true; }

bool suits_engine(bool suits) {
    if (!suits) minigames.mg_erro = wrong_engine;
    return suits;
}
bool an_engine(const InventorySlot&) { return suits_engine(save.selected_car()->motor != 0); }
bool its_cylinders(const InventorySlot& item) { return suits_engine(item.value == car_to_fit().piston); }
bool an_engine_with_its_cylinders(const InventorySlot& item) { return an_engine(item) && its_cylinders(item); }
bool enough_ports(const InventorySlot& item) {
    return an_engine(item) && suits_engine(item.value <= car_to_fit().qtd_bicos);
}

bool a_unit(const InventorySlot&) { return save.selected_car()->velkarotech == 1; }
bool no_unit(const InventorySlot& item) {
    if (a_unit(item)) tell<minigame_erro>();
    return !a_unit(item);
}

// --- Games.

struct fitted_by {
    std::string_view use_func;
    std::string_view game;
    bool (*needs)(const InventorySlot&);
};
constexpr fitted_by games[] = {
    {"item_use_velkarotech", "velkarotech_install", no_unit},
    {"item_use_velkarotech_sem", "velkarotech_remove", a_unit},
    {"item_use_combustivel", "abastecimento", nothing},
    {"item_use_pistao_biela", "pistao_biela", an_engine_with_its_cylinders},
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
    const fitted_by& way = *std::ranges::find(games, data.use_func, &fitted_by::use_func);
    if (!free_to_fit() || !way.needs(item)) return false;
    if (data.campo == "bicos") minigames.minigame_slot_qtd = int(item.value);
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

void refuse_swap(fitting_refusal why) {
    if (auto* other_reason = first<ntc_swap>(); other_reason && minigames.mg_erro != why) other_reason->remove();
    minigames.mg_erro = why;
    tell<ntc_swap>();
}

void ask_mechanic(int slot, const InventorySlot& item) {
    if (!free_to_fit()) return;
    if (!in_room("Dinamometro")) return tell<ntc_local>();
    const ItemData& data = *inventory_get_item_data(item.item_id);
    if (data.category == item_category::motor && data.campo_val != 0 &&
        _inventory_get_motor_litros(data.campo_val) > car_to_fit().espaco_litros)
        return refuse_swap(bay_too_small);
    if (world.cash < labour(data.category)) {
        play_vude("snd_vude_fala_20");
        return refuse_swap(labour_too_dear);
    }
    hub.inventory_ui = 0;
    workshop.dinamometro_slot_index = slot;
    workshop.dinamometro_slot_struct = item;
    workshop.dinamometro_custo = labour(data.category);
    workshop.dinamometro_categoria = name_of(data.category);
    workshop.dinamometro_pendente = 1;
}

bool item_use_dinamometro(int slot, const InventorySlot& item) {
    ask_mechanic(slot, item);
    return false;
}

const std::list<item_use> uses = [] {
    std::list<item_use> all;
    for (const fitted_by& each : games) all.emplace_back(each.use_func, begin_game);
    all.emplace_back("item_use_dinamometro", item_use_dinamometro);
    return all;
}();

}  // namespace

}  // namespace tavrelo
