// The notice that the bag has no room for what the player is about to get.
#pragma once
#include "engine/room.h"
#include "frame/warning.h"

namespace tavrelo {

struct ntc_inventario_cheio : warning {
    ntc_inventario_cheio()
        : warning{{"ESPAÇO INSUFICIENTE NO INVENTÁRIO", "NOT ENOUGH INVENTORY SPACE",
                   "ESPACIO INSUFICIENTE EN EL INVENTARIO", "SPAZIO INVENTARIO INSUFFICIENTE",
                   "ESPACE INVENTAIRE INSUFFISANT", "库存空间不足", "НЕДОСТАТОЧНО МЕСТА В ИНВЕНТАРЕ",
                   "インベントリの空き不足"}} {}
};

inline void warn_of_full_inventory() { warn<ntc_inventario_cheio>(view.x + canvas_width / 2, view.y + 80); }

}  // namespace tavrelo
