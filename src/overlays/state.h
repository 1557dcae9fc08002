// The panels that lie over a room.
#pragma once
namespace tavrelo {

enum garage_menu { no_garage_menu, time_menu, save_menu };
enum closed_place {
    nothing_closed,
    workshop_closed,
    bar_closed,
    speedway_closed,
    car_wash_closed,
    gas_station_closed,
    junkyard_closed
};
enum quick_panel { no_quick_panel, rev_limit_panel, jets_panel, boost_panel, nitrous_panel };
enum garage_sheet { no_sheet, showing_career, showing_almanac };
enum way_out { staying, to_title, out_of_championship, away_between_stages };
enum paper_row { bet_row = 1, practice_row };

struct overlays_state {
    // Which screens are open.
    garage_menu savemenu = no_garage_menu;
    garage_sheet garage_configs = no_sheet;
    int ajust = no_quick_panel;             // a quick_panel
    closed_place fechado = nothing_closed;  // the notice that says so

    int ajust_selected = 0;      // highlighted row of the quick-adjust list, -1 none
    int ntc = 0;                 // the notice that there is no car to use
    int temcerteza = staying;    // the question before the player leaves: a way_out
    bool edit_controls = false;  // the key-binding editor

    paper_row reset_selected = bet_row;  // circled on the bar's bet papers
    int credits_menu = 0;                // the credits panel is shown
    int reset_menu = 0;                  // the new-game confirmation is shown
    int aluguel = 0;                     // rent of the week paid
};

inline overlays_state overlays;

}  // namespace tavrelo
