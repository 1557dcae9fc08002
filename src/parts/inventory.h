// The player's bag: 32 slots, each free or holding one item of the item database.
//
// Only tidying up asks for a save. Whoever moves an item, for money or into a car, does so when all of it has happened.
#pragma once
#include <array>
#include <optional>
#include <string>
#include <string_view>

namespace tavrelo {

// The parts inside an engine, as the car record names them. It keeps their health in the same name with a "v" before.
constexpr std::array inner_parts{"pistao", "bielas", "cabecote", "comando", "vira", "bloco"};

struct inner_part {
    double level = 0;
    double health = 100;  // percent, below 0 broken
    bool operator==(const inner_part&) const = default;
};
using engine_inside = std::array<inner_part, inner_parts.size()>;

constexpr double most_in_slot = 1000;  // a number from a file is kept within this of 0

struct InventorySlot {
    std::string item_id;                  // empty: the slot is free
    double value = 0;                     // litres, pieces, cylinders or health, by the item's value_label
    std::optional<double> vida;           // health of pistons, rods, blocks and used gearboxes, whose value is a count
    std::optional<engine_inside> inside;  // of an engine
    std::string more = "{}";              // members that this build does not know, as a JSON object
};

// Slots are numbered from 0; a number outside counts as a free slot.
bool inventory_slot_is_empty(int slot);
int inventory_free_slots();
int inventory_has_item(std::string_view id);  // the first slot with it, -1 none

// Into the first free slot, whose number they return; -1 for an unknown item or a full inventory.
int inventory_add_item(std::string_view id, std::optional<double> value = {});  // else the item's usual value
int inventory_add_pistao_biela(std::string_view id, std::optional<double> count = {}, double health = 100);
int inventory_add_motor(std::string_view id, double health, const engine_inside& inside = {});

bool inventory_remove_item(int slot);  // false: there was none
void inventory_organizar();            // all items to the front, in their order

// What the junkyard pays.
int inventory_get_sell_price(int slot);
int inventory_get_sell_price(const InventorySlot& slot);

// Runs the use function of the item in a slot. False: it has none, and nothing happened.
bool inventory_use_item(int slot);

// Items name their use function by text. Whoever implements some makes them known:
//     const item_use uses[] = {{"item_use_bicos", item_use_bicos}, ...};
// It gets the number of the slot and a copy of what lies there, and returns true when that is used up.
class item_use {
  public:
    using function = bool (*)(int slot, const InventorySlot& item);
    item_use(std::string_view name, function run);
    ~item_use();
    item_use(const item_use&) = delete;

  private:
    friend bool inventory_use_item(int);
    std::string_view name_;
    function run_;
};

void LoadInventory();

}  // namespace tavrelo
