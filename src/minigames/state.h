// The fitting game that runs, if any.
#pragma once
#include <string>

#include "parts/inventory.h"

namespace tavrelo {

// Why a part could not be fitted.
enum fitting_refusal {
    not_refused,
    wrong_engine,
    bay_too_small,
    labour_too_dear,
    no_room_in_bag,
    part_fitted,
    no_engine,
    tank_full,
    no_vehicle,
    not_here
};

struct minigames_state {
    std::string minigame;                // key of the running game, empty when none
    int minigame_slot_index = -1;        // where the item that is being fitted lies in the bag
    InventorySlot minigame_slot_struct;  // what lay there when the game began
    int minigame_slot_qtd = 0;           // injectors in it, if it is a set of them
    int mg_erro = not_refused;           // the last fitting_refusal
};

inline minigames_state minigames;

}  // namespace tavrelo
