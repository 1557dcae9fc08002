// The panels that lie over a room.
#pragma once
#include <string>

namespace tavrelo {

struct overlays_state {
    int reset_selected = 1;  // highlighted choice of a confirmation box (0 yes, 1 no)
    int credits_menu = 0;  // the credits panel is shown
    int reset_menu = 0;  // the new-game confirmation is shown
    bool edit_controls = false;  // the key-binding editor is open
    std::string waiting_for_key;  // action waiting for a new key, empty when none
    int selected_index = 0;  // highlighted row of the key-binding editor
    int aluguel = 0;  // rent of the week paid
};

inline overlays_state overlays;

}  // namespace tavrelo
