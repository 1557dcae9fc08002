/*
 * Runs a knockout on one fixed array: a driver keeps his slot throughout, and his count of wins
 * says how far he has come. The other methods find a duel's drivers through in_place.
 */
#include "race/bracket.h"

#include <algorithm>
#include <bit>

#include "engine/numbers.h"
#include "frame/npc.h"

namespace tavrelo {

bracket::bracket(int drivers, const std::string& player) : jogadores(drivers), own{random_int(0, drivers - 1)} {
    jogadores[own].name = player;
    for (int slot = 0; slot < drivers; slot++) {
        if (slot == own) continue;
        std::string name = RandomNpcName();
        while (std::ranges::count(jogadores, name, &driver::name)) name = RandomNpcName();
        jogadores[slot].name = name;
    }
}

int bracket::stages() const { return std::countr_zero(jogadores.size()); }

// Place 1 of stage 2 covers slots 4 to 7, of whom at most one can have two wins.
int bracket::in_place(int stage, int place) const {
    for (int slot = place << stage; slot < (place + 1) << stage; slot++)
        if (jogadores[slot].wins >= stage) return slot;
    return -1;
}

// Flipping the lowest bit gives the neighbouring place. Not to be called after the final is won,
// as that place would lie past the array.
const bracket::driver& bracket::opponent() const {
    const int stage = jogadores[own].wins;
    return jogadores[in_place(stage, (own >> stage) ^ 1)];
}

void bracket::player_wins() {
    const int stage = jogadores[own].wins;
    for (int place = 0; place < int(jogadores.size()) >> stage; place += 2) {
        int winner = in_place(stage, place), loser = in_place(stage, place + 1);
        // The player is put on the winning side, and a duel without him is swapped at random.
        if (loser == own || (winner != own && random_int(0, 1))) std::swap(winner, loser);
        jogadores[winner].wins++;
        jogadores[loser].eliminado = true;
    }
}

}  // namespace tavrelo
