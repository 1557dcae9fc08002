// The garage screen: its menus and labels.
#pragma once
namespace tavrelo {

struct hub_state {
    // Which screens are open.
    int calendar = 0;
    int menu_vehicles = 0;  // the car selector
    int inventory_ui = 0;   // the inventory window
    int anim_box = 0;       // a parcel is being unpacked

    int garage_selected = 3;          // a garagem::stop
    int help_mode = 0;                // all hotspots show their labels, not only the selected one
    double alpha_box = 3;             // pulsing border opacity of the display boxes, 0..5
    bool _refresh_encomendas = true;  // orders may have arrived: look whether to show a parcel
    double menu_vehicles_delay = 0;   // input guard after the car selector closes
};

inline hub_state hub;

}  // namespace tavrelo
