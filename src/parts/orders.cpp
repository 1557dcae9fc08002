/*
 * Turns purchases into orders, holds them until the game's clock has passed their arrival time,
 * and then moves their items into the inventory. The list lives in parts.orders: the two placing
 * functions append to it through place(), DeliveryCheckArrivals() turns pending orders into
 * arrived ones, and DeliveryCollect() takes out an arrived one whole. content() writes the list
 * and DeliveryLoad() reads it back, so both must agree on section names, keys and the form of an
 * item line. The clock in world has to be set before DeliveryLoad(), which checks for arrivals at
 * its end.
 */
#include "parts/orders.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/files.h"
#include "engine/log.h"
#include "engine/numbers.h"
#include "garage/state.h"
#include "parts/cart.h"
#include "parts/inventory.h"
#include "parts/item_db.h"
#include "parts/state.h"
#include "player/state.h"
#include "save/cars.h"
#include "save/game_data.h"
#include "save/saved_files.h"
#include "world/state.h"

namespace tavrelo {

namespace {

constexpr double day = 86400, noon = 12 * 3600, evening = 18 * 3600;

// Express orders come today at the given time when they are placed in the morning, else tomorrow evening.
double arrival(bool express, double today_at) {
    // world.hour holds seconds since midnight, so now minus it is the start of today. At 09:00
    // (32400) an engine ordered express comes at 18:00 the same day; at 12:00 sharp it is already
    // tomorrow at 18:00.
    double now = DeliveryCurrentTime(), today = now - world.hour;
    if (!express) return now + random_int(1, 3) * day;
    return world.hour < noon ? today + today_at : today + day + evening;
}

int place(DeliveryOrder order) {
    order.order_id = parts.next_order_id++;
    order.day_ordered = world.day;
    log_info(">> Delivery: order {} arrives at {}, now {}", order.order_id, order.arrival_time, DeliveryCurrentTime());
    parts.orders.push_back(std::move(order));
    return parts.orders.back().order_id;
}

// What the slot in the inventory gets: a count, a health or 1.
double value_of(const CartItem& line) {
    constexpr int pistons = 100, rods = 101, blocks = 105, injectors = 13;
    // Pistons, rods, blocks and injectors are counted: the chosen number goes in, or
    // driving.piston when nothing was chosen. Other parts from 100 up start at health 100 and the
    // rest at 1, so a crankshaft (104) gets 100.
    for (int counted : {pistons, rods, blocks, injectors})
        if (line.categoria == counted) return line.quant_pistao > 0 ? line.quant_pistao : driving.piston;
    return line.categoria >= pistons ? 100 : 1;
}

void put_into_inventory(const OrderItem& ordered) {
    const ItemData* item = inventory_get_item_data(ordered.item_id);
    if (!item) return;
    bool counted = item->campo == "pistao" || item->campo == "bielas" || item->campo == "bloco";
    if (item->category == item_category::motor) inventory_add_motor(item->id, 100);
    else if (counted) inventory_add_pistao_biela(item->id, ordered.value);
    else inventory_add_item(item->id, ordered.value);
}

// --- The file: [meta], then a section for each order.

constexpr const char* file_name = "orders.ini";
constexpr int most_orders = 1000;
constexpr int most_items = 32;  // no more fit into the inventory, so that such a parcel would never be opened

std::string section_name(int i) { return fmt::format("order_{}", i); }
std::string item_key(int i) { return fmt::format("item_{}", i); }

std::string content() {
    ini_file file;
    file.set("meta", "next_order_id", parts.next_order_id);
    file.set("meta", "order_count", double(parts.orders.size()));
    for (int i = 0; i < int(parts.orders.size()); i++) {
        auto& order = parts.orders[i];
        std::string section = section_name(i);
        file.set(section, "order_id", order.order_id);
        file.set(section, "day_ordered", order.day_ordered);
        file.set(section, "arrival_time", order.arrival_time);
        file.set(section, "express", order.express);
        file.set(section, "status", order.status);
        file.set(section, "item_count", double(order.items.size()));
        for (int j = 0; j < int(order.items.size()); j++) {
            auto& item = order.items[j];
            file.set(section, item_key(j),
                     fmt::format("{}|{}|{}", item.item_id, number_text(item.value), item.quant_pistao));
        }
    }
    return file.str();
}

// A missing count is 0; one that makes no sense counts all there are.
int count_of(const ini_file& file, const std::string& section, const char* key, int most) {
    // With most = 32, a missing item_count gives 0, a 5 gives 5, and -1 or 40 gives 32. Too high a
    // count is harmless to the loops, since they skip sections and lines that are absent.
    double count = file.number(section, key, file.has(section, key) ? most : 0);
    return count >= 0 && count <= most ? int(count) : most;
}

// The limit keeps the cast inside the range of int; NaN fails the comparison too and becomes 0.
int whole(double value) { return std::abs(value) <= 1e9 ? int(value) : 0; }

// "pistao_forjado|4|4"; nothing when the line is damaged.
std::optional<OrderItem> read_item(std::string_view line) {
    std::string_view fields[3];
    for (auto& field : fields) {
        // A line with fewer than three fields runs dry here: "pistao_forjado|4" is empty before
        // the third round.
        if (line.empty()) return {};
        field = line.substr(0, line.find('|'));
        // The last field has no '|' after it, so the step is capped at what is left;
        // remove_prefix() past the end is undefined.
        line.remove_prefix(std::min(field.size() + 1, line.size()));
    }
    auto value = to_number(fields[1]), count = to_number(fields[2]);
    if (!value || !count) return {};
    return OrderItem{std::string{fields[0]}, std::clamp(*value, -most_in_slot, most_in_slot), whole(*count)};
}

DeliveryOrder read_order(const ini_file& file, const std::string& section) {
    DeliveryOrder order;
    order.order_id = whole(file.number(section, "order_id", 0));
    order.day_ordered = whole(file.number(section, "day_ordered", 0));
    order.arrival_time = file.number(section, "arrival_time", 0);
    order.express = file.number(section, "express", 0) == 1;
    if (file.number(section, "status", 0) == 1) order.status = DeliveryOrder::arrived;
    int count = count_of(file, section, "item_count", most_items);
    for (int i = 0; i < count; i++)
        if (auto item = read_item(file.text(section, item_key(i), ""))) order.items.push_back(std::move(*item));
    return order;
}

// The initializer registers the file when the program's statics are set up. content() writes
// [meta] even without orders, so an empty list passes the check as well.
const bool saved =
    register_saved_file({file_name, content, [](std::string_view bytes) { return ini_file{bytes}.has("meta"); }});

}  // namespace

double DeliveryCurrentTime() {
    constexpr int days_in_a_season = 28, seasons = 4;
    // world.state counts the seasons from 1. Year 1, season 2, day 3 is (1 * 4 + 2 - 1) * 28 + 3 =
    // 143 days.
    int days = (world.year * seasons + world.state - 1) * days_in_a_season + world.day;
    return days * day + world.hour;
}

std::string_view DeliveryGetItemId(int categoria, int nivel) {
    // Items that are not sold have categoria -1 as well, so the search could otherwise find one of
    // them.
    if (categoria < 0) return "";
    for (auto& item : item_db())
        if (item.categoria == categoria && item.nivel == nivel) return item.id;
    return "";
}

int DeliveryPlaceOrder(std::span<const CartItem> lines, bool express) {
    DeliveryOrder order{.arrival_time = arrival(express, random_int(10000, 40000)), .express = express};
    // A line without an item in the database is left out, and the order is placed even if none
    // remain.
    for (auto& line : lines)
        if (auto id = DeliveryGetItemId(line.categoria, line.nivel); !id.empty())
            order.items.push_back({std::string{id}, value_of(line), line.quant_pistao});
    SaveGame();
    return place(std::move(order));
}

int DeliveryPlaceOrderFromEngine(int engine, bool express) {
    SaveAllCars();
    return place({.arrival_time = arrival(express, evening),
                  .express = express,
                  .items = {{.item_id = fmt::format("motor_{}", engine), .value = 100}}});
}

int DeliveryCheckArrivals() {
    int count = 0;
    for (auto& order : parts.orders) {
        // Orders already marked are passed over, so an arrival is counted once, in the call that
        // first sees it.
        if (order.status != DeliveryOrder::pending || DeliveryCurrentTime() < order.arrival_time) continue;
        order.status = DeliveryOrder::arrived;
        log_info(">> Delivery: order {} has arrived", order.order_id);
        count++;
    }
    if (!count) return 0;
    hub._refresh_encomendas = true;  // nothing is saved: after a load the clock finds the arrival again
    return count;
}

std::vector<DeliveryOrder> DeliveryGetArrived() {
    // These are copies: DeliveryCollect() erases from parts.orders, which would spoil references
    // into it.
    std::vector<DeliveryOrder> arrived;
    for (auto& order : parts.orders)
        if (order.status == DeliveryOrder::arrived) arrived.push_back(order);
    return arrived;
}

int DeliveryCountItems(int order_id) {
    for (auto& order : parts.orders)
        if (order.order_id == order_id) return int(order.items.size());
    return 0;
}

collection DeliveryCollect(int order_id) {
    auto order = std::find_if(parts.orders.begin(), parts.orders.end(), [&](auto& each) {
        return each.order_id == order_id && each.status == DeliveryOrder::arrived;
    });
    if (order == parts.orders.end()) return collection::no_such_order;
    // Room for the whole order is checked before the first item goes in, one slot for each, so
    // that a parcel is not opened by halves.
    if (inventory_free_slots() < int(order->items.size())) {
        log_info(">> DeliveryCollect: inventário sem espaço! {} of {}", inventory_free_slots(), order->items.size());
        return collection::no_room;
    }
    for (auto& item : order->items) put_into_inventory(item);
    // The erase makes order invalid, so the items have to go into the inventory first.
    parts.orders.erase(order);
    SaveAllCars();
    return collection::done;
}

void DeliveryLoad() {
    parts.orders.clear();
    parts.next_order_id = 1;
    file_content stored = read_saved_file(file_name);
    if (stored.state != file_state::read)
        return log_info(">> DeliveryLoad: orders.ini não encontrado, iniciando vazio.");
    ini_file file{stored.bytes};
    int count = count_of(file, "meta", "order_count", most_orders);
    for (int i = 0; i < count; i++) {
        std::string section = section_name(i);
        // A status of 2 has no value in the enum; such an order is done with and is not loaded.
        bool collected = file.number(section, "status", 0) == 2;
        if (file.has(section) && !collected) parts.orders.push_back(read_order(file, section));
    }
    parts.next_order_id = std::max(1, whole(file.number("meta", "next_order_id", 1)));
    // Stored orders outrank the counter in [meta]: if it says 1 and order 9 is still open, the
    // next id is 10, so that no open order shares its id with a new one.
    for (auto& order : parts.orders) parts.next_order_id = std::max(parts.next_order_id, order.order_id + 1);
    DeliveryCheckArrivals();
    log_info(">> DeliveryLoad: {} orders", parts.orders.size());
}

}  // namespace tavrelo
