/*
 * Fills, empties, tidies and uses the slots of parts.inventory, and turns them into the inventory
 * file and back. The adding functions all end in add(), which checks the id and looks for room.
 * For the file, stored() and read_slot() mirror each other, and members they do not know travel
 * along in the slot's more. Using an item leads from its id to the item database, from there to
 * the name of a use function, and on to the item_use object that registered this name.
 */
#include "parts/inventory.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/log.h"
#include "minigames/state.h"
#include "parts/item_db.h"
#include "parts/state.h"
#include "player/state.h"
#include "save/cars.h"
#include "save/saved_files.h"
#include "save/vaulk.h"

namespace tavrelo {

namespace {

// The id is checked before a slot is looked for, so a refused item leaves the inventory as it was.
// The caller's name serves the log alone.
int add(const char* caller, InventorySlot item) {
    if (!inventory_get_item_data(item.item_id)) {
        log_warning(">> {}: item inválido: {}", caller, item.item_id);
        return -1;
    }
    for (int slot = 0; slot < int(parts.inventory.size()); slot++)
        if (inventory_slot_is_empty(slot)) {
            parts.inventory[slot] = std::move(item);
            return slot;
        }
    log_warning(">> {}: inventário cheio!", caller);
    return -1;
}

// --- The file: an array of slots, each an object with its fields.

constexpr const char* file_name = "inventory.vaulk";
constexpr const char* data = "inventory_data";

Vaulk inventory_store() {
    Vaulk store{"inventory", Vaulk::scrambled};
    store.add_value(data, Vaulk::text, "");
    return store;
}

// In the file the health of pistao is vcampo_pistao, not vpistao as in a car record.
std::string health_of(std::string_view part) { return "vcampo_" + std::string{part}; }

nlohmann::json stored(const InventorySlot& slot) {
    // Starts from the unknown members, so that they survive a load and a save. The known fields
    // come after and win over any of the same name.
    nlohmann::json object = parse_json(slot.more).value_or(nlohmann::json::object());
    object["item_id"] = slot.item_id;
    object["value"] = slot.value;
    if (slot.vida) object["vida"] = *slot.vida;
    for (std::size_t i = 0; slot.inside && i < inner_parts.size(); i++) {
        object[inner_parts[i]] = (*slot.inside)[i].level;
        object[health_of(inner_parts[i])] = (*slot.inside)[i].health;
    }
    return object;
}

// Takes a number out of the object; one of another type counts as missing.
double take(nlohmann::json& object, const std::string& name, double otherwise) {
    double value = object.contains(name) && object[name].is_number() ? object[name].get<double>() : otherwise;
    // Erased because read_slot() keeps whatever is left in the object as unknown members.
    object.erase(name);
    return std::clamp(value, -most_in_slot, most_in_slot);
}

// The part must be a name in car_fields(), as the result of the search is used at once. The level
// is then held to the range of that field, which may be narrower than that of take().
double take_level(nlohmann::json& object, const char* part) {
    const car_field& field = *std::ranges::find(car_fields(), part, &car_field::name);
    return std::clamp(take(object, part, 0), field.least, field.most);
}

// Anything without a textual item_id becomes a free slot. The id is not looked up in the item
// database, so an unknown one stays in its slot.
InventorySlot read_slot(nlohmann::json object) {
    if (!object.is_object() || !object.contains("item_id") || !object["item_id"].is_string()) return {};
    InventorySlot slot{.item_id = object["item_id"]};
    object.erase("item_id");
    slot.value = take(object, "value", 0);
    if (object.contains("vida")) slot.vida = take(object, "vida", 100);
    // The first inner part tells whether the slot holds an engine, since stored() writes all of
    // them or none. Others that are missing start from level 0 and get health 100.
    if (object.contains(inner_parts[0])) {
        slot.inside.emplace();
        for (std::size_t i = 0; i < inner_parts.size(); i++)
            (*slot.inside)[i] = {take_level(object, inner_parts[i]), take(object, health_of(inner_parts[i]), 100)};
    }
    slot.more = object.dump();
    return slot;
}

std::string content() {
    nlohmann::json slots = nlohmann::json::array();
    // Free slots are written too, so every item comes back under the same slot number.
    for (auto& slot : parts.inventory) slots.push_back(stored(slot));
    Vaulk store = inventory_store();
    store.set(data, slots.dump());
    return store.file_bytes();
}

// Nothing when the file is damaged.
std::optional<nlohmann::json> read_slots(std::string_view bytes) {
    Vaulk store = inventory_store();
    if (!store.read(bytes)) return {};
    auto slots = parse_json(store.get(data).get<std::string>());
    return slots && slots->is_array() ? slots : std::nullopt;
}

const bool saved =
    register_saved_file({file_name, content, [](std::string_view bytes) { return read_slots(bytes).has_value(); }});

// --- What items do.

std::vector<const item_use*>& item_uses() {
    // Built on first use, because item_use objects in other files may be constructed before the
    // globals of this one.
    static std::vector<const item_use*> uses;
    return uses;
}

}  // namespace

bool inventory_slot_is_empty(int slot) {
    return slot < 0 || slot >= int(parts.inventory.size()) || parts.inventory[slot].item_id.empty();
}

int inventory_free_slots() {
    return int(
        std::count_if(parts.inventory.begin(), parts.inventory.end(), [](auto& slot) { return slot.item_id.empty(); }));
}

int inventory_has_item(std::string_view id) {
    for (int slot = 0; slot < int(parts.inventory.size()); slot++)
        if (parts.inventory[slot].item_id == id) return slot;
    return -1;
}

// A given value of 0 is kept; the default steps in only when none is given.
int inventory_add_item(std::string_view id, std::optional<double> value) {
    const ItemData* item = inventory_get_item_data(id);
    return add("inventory_add_item", {std::string{id}, value.value_or(item ? item->value_default : 0)});
}

int inventory_add_pistao_biela(std::string_view id, std::optional<double> count, double health) {
    return add("inventory_add_pistao_biela", {std::string{id}, count.value_or(driving.piston), health});
}

int inventory_add_motor(std::string_view id, double health, const engine_inside& inside) {
    return add("inventory_add_motor", {.item_id = std::string{id}, .value = health, .inside = inside});
}

bool inventory_remove_item(int slot) {
    if (inventory_slot_is_empty(slot)) return false;
    parts.inventory[slot] = {};
    minigames.minigame_slot_qtd = 0;
    return true;
}

void inventory_organizar() {
    std::stable_partition(parts.inventory.begin(), parts.inventory.end(),
                          [](auto& slot) { return !slot.item_id.empty(); });
    SaveAllCars();
}

// The list holds the address of the object, and the object only a view of its name, so the text
// must outlive it.
item_use::item_use(std::string_view name, function run) : name_{name}, run_{run} { item_uses().push_back(this); }
item_use::~item_use() { std::erase(item_uses(), this); }

bool inventory_use_item(int slot) {
    if (inventory_slot_is_empty(slot)) return false;
    // A copy, because the use function may change the slot while it still reads the item.
    InventorySlot used = parts.inventory[slot];
    const ItemData* item = inventory_get_item_data(used.item_id);
    if (!item) return false;
    auto& uses = item_uses();
    // Searched from the back: of two uses with the same name, the one registered last runs.
    auto use = std::find_if(uses.rbegin(), uses.rend(), [&](auto* each) { return each->name_ == item->use_func; });
    if (use == uses.rend()) {
        log_warning(">> inventory_use_item: função não encontrada: {}", item->use_func);
        return false;
    }
    // The slot is emptied after the function returns, so one that puts another item there must
    // return false. The result below is true either way: it says that the function ran.
    if ((*use)->run_(slot, used)) inventory_remove_item(slot);
    return true;
}

void LoadInventory() {
    // Emptied first, so that a missing or damaged file leaves no items from before.
    parts.inventory = {};
    file_content file = read_saved_file(file_name);
    auto slots = file.state == file_state::read ? read_slots(file.bytes) : std::nullopt;
    if (!slots) return log_info(">> inventory_load: sem save, inventário vazio.");
    for (std::size_t i = 0; i < std::min(slots->size(), parts.inventory.size()); i++)
        parts.inventory[i] = read_slot(std::move((*slots)[i]));
    log_info(">> inventory_load: carregado.");
}

}  // namespace tavrelo
