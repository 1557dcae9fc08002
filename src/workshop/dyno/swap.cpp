/*
 * Exchanges a car's engine, gearbox or drive for an item from the bag. swap_changes_nothing()
 * tells whether a slot would leave the selected car as it is, and _dino_executar_swap() carries
 * out the swap for the slot held in the workshop's state, then puts a removed gearbox or drive
 * into the bag. An engine is stored before the new one goes in, with the level and health of its
 * inner parts.
 */
#include "workshop/dyno/swap.h"

#include <string>
#include <tuple>

#include "catalogue/car_models.h"
#include "minigames/state.h"
#include "parts/inventory.h"
#include "parts/item_db.h"
#include "parts/state.h"
#include "save/cars.h"
#include "save/state.h"
#include "workshop/state.h"

namespace tavrelo {

namespace {

double& level_of(CarData& car, int part) { return *car_number(car, inner_parts[part]); }
// The health field is the level's name with a v before it, as bloco and vbloco. Both names must
// exist in the car, as the pointer is used untested.
double& health_of(CarData& car, int part) { return *car_number(car, std::string{"v"} + inner_parts[part]); }

engine_inside inside_of(CarData& car) {
    engine_inside inside;
    for (int i = 0; i < int(inside.size()); i++) inside[i] = {level_of(car, i), health_of(car, i)};
    return inside;
}

// True also when there was no engine to store. The car itself is not touched, so a full bag,
// reported by -1, leaves it whole.
bool take_engine_out(CarData& car) {
    if (car.motor <= 0) return true;
    return inventory_add_motor("motor_" + std::to_string(int(car.motor)), car.vbloco, inside_of(car)) != -1;
}

void put_engine_in(CarData& car, const ItemData& engine, const engine_inside& inside) {
    car.motor = engine.campo_val;
    for (int i = 0; i < int(inside.size()); i++)
        level_of(car, i) = inside[i].level, health_of(car, i) = inside[i].health;
}

// A whole gearbox, or a kit that converts the one that the car has.
void put_gearbox_in(CarData& car, const ItemData& item, double health) {
    constexpr int first_automatic = 4;
    car.cambio_mod = item.id == "transmissao_desempenho";
    // Ratios that the player changed belong to the gearbox as it was.
    car.gears_mod.clear();
    car.vcambio = health;
    // A whole gearbox sets its number, and is automatic from 4 up. A kit keeps the number:
    // transmissao_desempenho leaves at as it was, transmissao_forjada sets it and any other clears
    // it.
    if (item.campo == "cambio") car.cambio = item.campo_val, car.at = item.campo_val >= first_automatic;
    else if (!car.cambio_mod) car.at = item.id == "transmissao_forjada";
}

// What an item takes the place of. A model's own gearbox and drive are no items, and a broken gearbox is scrap.
InventorySlot old_gearbox_or_drive(const CarData& car, std::string_view field) {
    const std::string id{_inventory_get_item_by_campo(field)};
    if (field == "cambio" && !id.empty() && car.vcambio > 0) return {id, 1, car.vcambio};
    if (field == "tracao" && !id.empty() && car.tracao != find_car_model(save.carro).drive) return {id, 1};
    return {};
}

// Must name each field that put_gearbox_in() writes, or a swap that changes only the missing one
// would pass for no change. It holds references, so both cars must outlive the comparison.
auto gearbox_of(const CarData& car) { return std::tie(car.cambio, car.at, car.cambio_mod, car.gears_mod, car.vcambio); }

}  // namespace

bool swap_changes_nothing(const InventorySlot& slot) {
    const ItemData& item = *inventory_get_item_data(slot.item_id);
    CarData& car = *save.selected_car();
    if (item.category == item_category::tracao) return car.tracao == item.campo_val;
    if (item.category == item_category::cambio) {
        // Tried on a copy, so the comparison follows the same rules as the swap itself, down to
        // the health of 100 for an item without its own.
        CarData after = car;
        put_gearbox_in(after, item, slot.vida.value_or(100));
        return gearbox_of(after) == gearbox_of(car);
    }
    if (item.campo_val == 0) return car.motor <= 0;
    // The same engine with other insides still counts as a change.
    return car.motor == item.campo_val && inside_of(car) == slot.inside.value_or(engine_inside{});
}

bool _dino_executar_swap() {
    const InventorySlot& slot = workshop.dinamometro_slot_struct;
    const ItemData* item = inventory_get_item_data(slot.item_id);
    CarData* car = save.selected_car();
    if (!item || !car) return false;

    // Read first, as the code below overwrites the gearbox, its health and the drive.
    const InventorySlot old = old_gearbox_or_drive(*car, item->campo);
    if (item->category == item_category::motor) {
        // Comes before anything in the car changes, so a failure needs no undoing.
        if (!take_engine_out(*car)) {
            minigames.mg_erro = no_room_in_bag;
            return false;
        }
        put_engine_in(*car, *item, slot.inside.value_or(engine_inside{}));
    }
    if (item->category == item_category::cambio) put_gearbox_in(*car, *item, slot.vida.value_or(100));
    if (item->category == item_category::tracao) car->tracao = item->campo_val;

    ApplyLoadedCarData(save.vehicles_array);
    // The used item goes first, so its place can serve for the old part, which is then written
    // whole to keep its health.
    inventory_remove_item(workshop.dinamometro_slot_index);
    if (int place = old.item_id.empty() ? -1 : inventory_add_item(old.item_id); place != -1)
        parts.inventory[place] = old;
    return true;
}

}  // namespace tavrelo
