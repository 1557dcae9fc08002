#include "minigames/fitting.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "car/part_effects.h"
#include "catalogue/car_models.h"
#include "catalogue/engines.h"
#include "engine/numbers.h"
#include "minigames/state.h"
#include "parts/item_db.h"
#include "parts/state.h"
#include "player/player.h"
#include "save/cars.h"
#include "save/state.h"

namespace tavrelo {

namespace {

const ItemData& data_of(const InventorySlot& item) { return *inventory_get_item_data(item.item_id); }

bool is_fuel(const ItemData& item) { return item.category == item_category::combustivel; }

// Only the unit comes back into the very slot of the item that takes it out.
bool frees_slot_first(const ItemData& item) { return item.id == "velkarotech_sem"; }

// A car has injectors or a carburettor. Its stock injectors stay, unused, under a carburettor.
std::string_view displaced_field(const ItemData& item, const CarData& car) {
    if (item.campo == "bicos" && car.carburador > 0) return "carburador";
    if (item.campo == "carburador" && car.bicos > 0) return "bicos";
    return "";
}

// What is fitted in a field, as it would lie in the bag.
InventorySlot taken_out(const ItemData& part, const CarData& car) {
    if (part.campo == "bicos") return {part.id, car.qtd_bicos > 0 ? car.qtd_bicos : car_to_fit().qtd_bicos};
    if (part.vcampo.empty()) return {part.id, 1};
    double health = *car_number(car, part.vcampo);
    if (part.by_cylinders()) return {part.id, double(car_to_fit().piston), health};
    return {part.id, health};
}

std::vector<InventorySlot> old_parts(const ItemData& item, const CarData& car) {
    std::vector<InventorySlot> old;
    for (std::string_view field : {displaced_field(item, car), item.campo})
        if (const ItemData* part = inventory_get_item_data(_inventory_get_item_by_campo(field)))
            old.push_back(taken_out(*part, car));
    return old;
}

double fuel_in(const ItemData& can) { return 1 + can.image_index; }  // their pictures stand in the order of the fuels

// Another fuel is drained first.
double kept_with(const ItemData& can, const CarData& car) { return fuel_in(can) == car.fuel ? car.fuel_capacity : 0; }

void pour(const ItemData& can, double litres, CarData& car) {
    car.fuel_capacity = std::min(kept_with(can, car) + std::max(litres, 0.0), car_to_fit().tank);
    car.fuel = fuel_in(can);
}

// A used part is as good as new once it is fitted.
void exchange_part(const ItemData& item, int slot, CarData& car) {
    std::vector<InventorySlot> old = old_parts(item, car);
    if (double* displaced = car_number(car, displaced_field(item, car))) *displaced = -1;
    if (double* health = car_number(car, item.vcampo)) *health = 100;
    if (item.campo == "bicos") car.qtd_bicos = minigames.minigame_slot_qtd;
    *car_number(car, item.campo) = item.campo_val;

    if (frees_slot_first(item)) inventory_remove_item(slot);
    for (const InventorySlot& part : old) {
        if (part.vida) inventory_add_pistao_biela(part.item_id, part.value, *part.vida);
        else inventory_add_item(part.item_id, part.value);
    }
    if (!frees_slot_first(item)) inventory_remove_item(slot);
}

// The car in the room is made ready anew, so that its boost, revs and power are those of its new parts.
void renew_car() {
    ApplyLoadedCarData(save.vehicles_array);
    player* old = first<player>();
    if (!old) return;
    old->remove();
    create<player>(old->xstart, old->ystart, old->layer);
}

}  // namespace

car_state car_to_fit() {
    const CarData& record = *save.selected_car();
    car_state car;
    GetCar(car, save.vehicles[save.vehicles_array]);
    GetEngine(car, record.motor);
    car.qtd_bicos = injectors_needed(car.piston, record);
    return car;
}

bool tank_takes(const InventorySlot& can) {
    constexpr double litre = 1;
    return kept_with(data_of(can), *save.selected_car()) + litre <= car_to_fit().tank;
}

bool drains_tank(const InventorySlot& can) {
    const CarData& car = *save.selected_car();
    return car.fuel_capacity > 0 && kept_with(data_of(can), car) == 0;
}

bool room_for_old_parts(const InventorySlot& item) {
    const ItemData& data = data_of(item);
    return inventory_free_slots() + frees_slot_first(data) >= int(old_parts(data, *save.selected_car()).size());
}

void fit_item(int slot) {
    const ItemData& item = data_of(parts.inventory[slot]);
    if (is_fuel(item)) {
        pour(item, parts.inventory[slot].value, *save.selected_car());
        inventory_remove_item(slot);
    } else {
        exchange_part(item, slot, *save.selected_car());
    }
    renew_car();
}

void spoil_item(int slot, double share) {
    const ItemData& item = data_of(parts.inventory[slot]);
    if (!is_fuel(item)) return;
    double litres = std::floor(share * parts.inventory[slot].value + tolerance);
    if (litres > 0) pour(item, litres, *save.selected_car());
    inventory_remove_item(slot);
    renew_car();
}

}  // namespace tavrelo
