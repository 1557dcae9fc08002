/*
 * Starts the game and passes its result on as exit code.
 */
#include "engine/game.h"

int main() { return tavrelo::run_game(); }
