// The engines that a model left the factory with, and cars that got none or one too large.
//
// Used cars on offer and rivals have engines by a list of their own: catalogue/classifieds.h.
#pragma once
#include <span>

namespace tavrelo {

std::span<const int> GetCarDefaultEngines(int model);  // never empty

// Gives every car of the player's without an assigned engine one of its model's. Neither function saves.
void InitializeMissingEngines();

// Puts an original engine into every car whose engine does not exist or needs more room than there is. Tells how many.
int EmergencyFixEngines();

}  // namespace tavrelo
