// The junkyard. Its main view has the owner's hut, where he buys parts, and the scrap heap; to the right lies the lot
// with cars for sale. places.ferrovelho_menu says what the player is doing there.
#pragma once
#include "engine/object.h"

namespace tavrelo {

namespace junk_entry {
enum { city = 1, sell_parts, search_parts, cars, back, first_car, last_car = 8 };
}

struct junkyard_state {
    int ferrovelho_selected = junk_entry::city;
    int ferrovelho_npc = 0;     // entry of the car that is inspected
    double inspecao_delay = 0;  // 1 after most presses; the next one counts at 0, four frames later
    bool in_lot = false;        // which of the two views
};
inline junkyard_state junkyard;

void look_closely_at(object& thing);
void back_to_junkyard_menu();  // in the view that the player came from

}  // namespace tavrelo
