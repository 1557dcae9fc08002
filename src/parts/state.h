// The player's inventory, the parcels on their way, and what the engine shop has today.
#pragma once
#include <array>
#include <vector>

#include "parts/inventory.h"
#include "parts/orders.h"

namespace tavrelo {

struct parts_state {
    std::vector<int> ramtorq_engine_stock_inline;  // engine shop's inline stock, [0, engine ids...]
    std::vector<int> ramtorq_engine_stock_vboxer;  // engine shop's V and boxer stock
    std::vector<int> ramtorq_engine_sold_inline;   // sold flag per inline stock slot
    std::vector<int> ramtorq_engine_sold_vboxer;   // sold flag per V and boxer stock slot

    std::array<InventorySlot, 32> inventory;
    std::vector<DeliveryOrder> orders;  // those not collected yet, the oldest first
    int next_order_id = 1;
};

inline parts_state parts;

}  // namespace tavrelo
