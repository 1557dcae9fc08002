// What the screens of the garage ask about each other.
#pragma once
namespace tavrelo {

// Something else has the player's attention: a panel, the engine, a fitting game. What can be clicked in the room and
// its display are gone meanwhile.
bool garage_covered();

void save_progress();  // and says so

}  // namespace tavrelo
