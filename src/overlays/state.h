// The panels that lie over a room.
#pragma once
namespace tavrelo {

struct overlays_state {
    // Which screens are open.
    int savemenu = 0;        // 1 the time menu, 2 the save menu
    int ajust = 0;           // quick-adjust panel: 0 none, 1 rev limit, 2 carburettor, 3 boost, 4 nitrous
    int ajust_selected = 0;  // highlighted row of the quick-adjust list, -1 none
    int garage_configs = 0;  // 1 the career panel, 2 the tuning almanac
    int ntc = 0;             // the notice that there is no car to use
    int fechado = 0;         // the notice of a closed place: 1 workshop, 2 bar, 3 speedway, 4 jobs, 5 fuel, 6 junkyard
    int temcerteza = 0;      // the question before leaving the game
    bool edit_controls = false;  // the key-binding editor

    int reset_selected = 1;  // highlighted choice of a confirmation box (0 yes, 1 no)
    int credits_menu = 0;    // the credits panel is shown
    int reset_menu = 0;      // the new-game confirmation is shown
    int aluguel = 0;         // rent of the week paid
};

inline overlays_state overlays;

}  // namespace tavrelo
