// The gas station, the junkyard and the bar with its games.
#pragma once
namespace tavrelo {

enum fuel_pump { no_pump, ethanol_pump, gasoline_pump, methanol_pump, nitromethane_pump };
enum junkyard_mode { junkyard_menu, selling_parts, searching_scrap, inspecting_car };

struct places_state {
    // Which screens are open.
    fuel_pump posto_menu = no_pump;  // the fuel panel
    junkyard_mode ferrovelho_menu = junkyard_menu;
    int wash_completed = 0;  // the result of the car wash
    int dardos_info = 0;     // bet paper of darts or pool
    int flip_info = 0;       // bet paper of the arcade game
    int vezirori = 0;        // panel of the bar's owner

    int posto_selected = 0;     // highlighted gas-station entry
    bool _abastecendo = false;  // a fuel pump runs: the seller steps aside
    int noite = 0;              // night flag set by the beach and street props
    int natal_ui = 0;           // the Christmas present window is open
    int mobilerun = 0;          // the arcade game's run button is held
    int comprou_dica_vk = 0;    // 1 once the tuning almanac has been bought
    int natal_2025 = 0;         // 1 once the Christmas present has been taken

    int dardos_value = 0;  // the stake of a game in the bar, in dollars
    int flip_target = 0;   // the points to beat in the arcade game, 0 in practice

    // Wins and matches of darts, pool and the arcade game.
    int dardos_victory = 0, dardos_matches = 0;
    int sinuca_victory = 0, sinuca_matches = 0;
    int flip_victory = 0, flip_matches = 0;
};

inline places_state places;

}  // namespace tavrelo
