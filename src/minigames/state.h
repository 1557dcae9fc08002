// The fitting game that runs, if any.
#pragma once
#include <string>

namespace tavrelo {

struct minigames_state {
    std::string minigame;       // key of the running fitting mini-game, empty when none
    int minigame_slot_qtd = 0;  // injector count of the injector set being fitted
    int mg_erro = 0;            // reason of the last refused fitting or swap, 0 none
};

inline minigames_state minigames;

}  // namespace tavrelo
