// What a swap of engine, gearbox or drive does to the selected car and to the bag. The request stands in
// workshop.dinamometro_*; nothing here saves.
#pragma once
#include "parts/inventory.h"

namespace tavrelo {

// The selected car is as it is with this engine, gearbox or drive, or has no engine to lose: it would be paid for
// nothing. What has worn is renewed.
bool swap_changes_nothing(const InventorySlot& item);

// The old engine goes into the bag while the new one still lies there. Without room for it nothing changes, and the
// answer is false. An old gearbox or drive takes the slot of the new one.
bool _dino_executar_swap();

}  // namespace tavrelo
