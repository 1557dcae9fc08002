// The garage screen: its menus and labels.
#pragma once
namespace tavrelo {

struct hub_state {
    int help_mode = 0;  // 0 shows only the selected hotspot's label, 1 all labels
    double alpha_box = 3;  // pulsing border opacity of the display boxes, 0..5
    int calendar = 0;  // the calendar overlay is open
    int menu_vehicles = 0;  // the car selector is open
    double menu_vehicles_delay = 0;  // input guard after the car selector closes
    bool _refresh_encomendas = true;  // orders may have arrived: look whether to show a parcel
};

inline hub_state hub;

}  // namespace tavrelo
