// The cars that the player owns, and which of them is selected.
#pragma once
#include <vector>

#include "save/car_data.h"

namespace tavrelo {

// What was asked for in this frame; the greatest wish wins.
enum class save_wish { none, quiet, with_icon };

struct save_state {
    std::vector<int> vehicles;      // model ids of the owned cars, parallel to car_data
    std::vector<CarData> car_data;  // car records of the owned cars
    int vehicles_array = 0;         // index of the selected car in both lists
    int vehicle_s = -1;             // model id of the selected car
    int carro = 0;                  // model id of the car driven or in focus, 0 none
    int n_pistao = 4;               // cylinder count used for per-cylinder part prices

    save_wish due = save_wish::none;  // the whole game is saved at the end of this frame
    bool told_of_damage = false;      // the player knows that not everything could be loaded

    // The record of the selected car, nullptr without one.
    CarData* selected_car() {
        return vehicles_array >= 0 && vehicles_array < int(car_data.size()) ? &car_data[vehicles_array] : nullptr;
    }
};

inline save_state save;

}  // namespace tavrelo
