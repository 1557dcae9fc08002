// Licence plates: "ABC-1234", no two alike among the player's cars.
#pragma once
#include <string>
#include <string_view>

namespace tavrelo {

std::string GenerateRandomPlate();
std::string GenerateUniquePlate();  // one that none of the player's cars bears
bool PlateExists(std::string_view plate);

// For records of a time without plates. Tells how many got one; if any did, the cars want saving.
int InitializeMissingPlates();

}  // namespace tavrelo
