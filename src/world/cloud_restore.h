// Taking over the game that the player's account keeps. No menu offers it.
#pragma once
namespace tavrelo {

// Within a few frames the cars, the game's state and the touch buttons are the account's and loaded; or nothing has
// changed, and the player is told why. Needs the world director.
void CloudLoad();

}  // namespace tavrelo
