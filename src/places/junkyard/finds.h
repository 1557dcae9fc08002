// What turns up in the scrap heap: used parts and engines, the common ones more often.
#pragma once
#include <optional>
#include <span>
#include <string>

#include "parts/inventory.h"
#include "parts/item_db.h"

namespace tavrelo {

struct JunkyardDrop {
    std::string item_id;
    int chance;  // weight against the others
};
std::span<const JunkyardDrop> fv_drop_table();

struct scrap_find {
    const ItemData* fv_item_data = nullptr;
    int fv_item_vida = 100;  // condition, percent
    int fv_item_preco = 0;   // $
    int fv_item_qtd = 1;     // pieces in a set of pistons or rods; cylinders of a block

    bool is_set() const;
    bool wears() const;  // its condition counts
};

// One attempt: 35 in 100 find something.
std::optional<scrap_find> fv_tentar_drop();

// Into a free slot of the inventory, in the condition that it was priced by.
void take_along(const scrap_find& find);

}  // namespace tavrelo
