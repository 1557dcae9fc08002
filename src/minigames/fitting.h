// An item goes from the bag into the selected car, and what the car had in its place comes back. Nothing here saves.
#pragma once
#include "car/car_state.h"
#include "parts/inventory.h"

namespace tavrelo {

// Body and engine of the selected car, whether or not it stands in this room: cylinders, tank, bay, injectors needed.
car_state car_to_fit();

bool tank_takes(const InventorySlot& can);   // at least a litre of it
bool drains_tank(const InventorySlot& can);  // of another fuel

// What comes back needs free slots while the item still has its own.
bool room_for_old_parts(const InventorySlot& item);

void fit_item(int slot);  // there must be that room

// The fitting went wrong. A part stays in the bag; a can is gone, and only a share of it, 0..1, is in the tank.
void spoil_item(int slot, double share);

}  // namespace tavrelo
