// What the junkyard pays for things in the inventory: inventory_get_sell_price().
#include <algorithm>

#include "parts/engine_shop.h"
#include "parts/inventory.h"
#include "parts/item_db.h"
#include "parts/part_levels.h"
#include "parts/state.h"

namespace tavrelo {

namespace {

double store_price(int categoria, int nivel) { return std::max(0, part_price(categoria, nivel)); }

// As a share of 1; a broken part is worth nothing.
double condition(double health) { return std::clamp(health, 0.0, 100.0) / 100; }

int engine_price(int engine, const std::optional<engine_inside>& inside) {
    constexpr int pistons = 100;  // categoria of the first part inside an engine; the others follow
    if (engine == 0) return 0;    // the item that takes an engine out
    int price = int(GetEnginePrice(engine) * 0.4);
    for (int i = 0; inside && i < int(inside->size()); i++) {
        auto [level, health] = (*inside)[i];
        double new_part = store_price(pistons + i, int(std::clamp(level, -1.0, 99.0)));
        price += int(new_part * 0.8 * condition(health));
    }
    return price;
}

}  // namespace

// Cents are cut off, so the order of the factors decides on the last dollar.
int inventory_get_sell_price(const InventorySlot& slot) {
    const ItemData* item = inventory_get_item_data(slot.item_id);
    if (!item) return 0;
    double price = store_price(item->categoria, item->nivel);
    double health = slot.vida.value_or(slot.value);
    switch (item->category) {
        case item_category::combustivel:
            return 0;
        case item_category::motor:
            return engine_price(item->campo_val, slot.inside);
        case item_category::peca_interna:
            return int(price * 0.85 * (0.8 * condition(health)));
        case item_category::bloco_motor:
            return int(price * (0.8 * condition(health)));
        default:
            return int(price * 0.8);
    }
}

int inventory_get_sell_price(int slot) {
    return inventory_slot_is_empty(slot) ? 0 : inventory_get_sell_price(parts.inventory[slot]);
}

}  // namespace tavrelo
