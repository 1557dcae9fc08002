// The shops' stock, and the parcels on their way.
#pragma once
#include <vector>

namespace tavrelo {

struct parts_state {
    std::vector<int> ramtorq_engine_stock_inline;  // engine shop's inline stock, [0, engine ids...]
    std::vector<int> ramtorq_engine_stock_vboxer;  // engine shop's V and boxer stock
    std::vector<int> ramtorq_engine_sold_inline;  // sold flag per inline stock slot
    std::vector<int> ramtorq_engine_sold_vboxer;  // sold flag per V and boxer stock slot
    std::vector<int> orders;  // pending and arrived delivery orders
    int next_order_id = 1;  // id of the next order
};

inline parts_state parts;

}  // namespace tavrelo
