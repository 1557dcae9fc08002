// How the game's memory begins.
#pragma once
namespace tavrelo {

// Gives all shared state its start values; only definiu_idioma survives.
void start_values();
// The same, and loads what was saved.
void start_up();

}  // namespace tavrelo
