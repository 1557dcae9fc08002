// Everything that can lie in the inventory: fuel cans, parts for every place of a car, gearboxes, whole engines.
//
// The rows never change while the game runs. Saves, orders and the junkyard name items by id and look up the rest here.
#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace tavrelo {

enum class item_category { combustivel, peca_interna, bloco_motor, peca_externa, cambio, motor, tracao };

struct ItemData {
    std::string id;
    std::string name;  // of an engine: "AAR1300 [100L]"; inventory_get_item_name() has all names
    item_category category;
    std::string_view value_label;  // unit of a slot's value: "L", "un", "%", "C"
    double value_default;
    std::string_view sprite_name;  // its icon, with the frame
    int image_index;
    std::string_view campo;     // field of the car record that it sets when it is fitted, empty for none
    std::string_view vcampo;    // field with the health of that part, empty when it has none
    int campo_val;              // what campo becomes: a level, an engine id, a kind of gearbox, the driven wheels
    std::string_view use_func;  // name of what using it does; see parts/inventory.h
    int categoria;              // where the parts store sells it, as in parts/part_levels.h; -1 nowhere
    int nivel;                  // its level there

    // A slot with it holds their number, and their health beside that.
    bool by_cylinders() const { return campo == "pistao" || campo == "bielas" || campo == "bloco"; }
};

const std::vector<ItemData>& item_db();
const ItemData* inventory_get_item_data(std::string_view id);  // nullptr: there is none

// In the player's language; an unknown id as it stands.
std::string_view inventory_get_item_name(std::string_view id);

// The item that the selected car has fitted in a field of its record; empty when none is known.
std::string_view _inventory_get_item_by_campo(std::string_view campo);

// Room that an engine needs under the bonnet, litres.
int _inventory_get_motor_litros(int motor);

}  // namespace tavrelo
