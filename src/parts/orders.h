// What the shops of the in-game computer have on its way to the garage.
//
// A purchase becomes an order with a time of arrival. When the clock has passed it, the garage shows a parcel, and what
// is in it goes into the inventory. Whoever places an order has taken the money for it.
#pragma once
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace tavrelo {

struct OrderItem {
    std::string item_id;   // of the item database
    double value = 0;      // what the slot in the inventory gets
    int quant_pistao = 0;  // pieces that were chosen, 0 when there was no choice
};

struct DeliveryOrder {
    int order_id = 0;
    int day_ordered = 0;      // of the season
    double arrival_time = 0;  // as DeliveryCurrentTime()
    bool express = false;
    enum { pending, arrived } status = pending;
    std::vector<OrderItem> items;
};

double DeliveryCurrentTime();  // seconds on the game's clock and calendar; never falls

// The item that a line of the parts store's cart becomes; empty for what the store does not have.
std::string_view DeliveryGetItemId(int categoria, int nivel);

// Return the number of the order.
int DeliveryPlaceOrder(std::span<const struct CartItem> lines, bool express);
int DeliveryPlaceOrderFromEngine(int engine, bool express);

int DeliveryCheckArrivals();  // returns how many orders have arrived since the last time

std::vector<DeliveryOrder> DeliveryGetArrived();  // the oldest first
int DeliveryCountItems(int order_id);

enum class collection { no_such_order = -1, no_room, done };
collection DeliveryCollect(int order_id);  // all of its items, or none

void DeliveryLoad();

}  // namespace tavrelo
