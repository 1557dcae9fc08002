// The ratios of a forged gearbox while the player changes them, always from those that it was built with.
#pragma once
#include <vector>

#include "frame/value_bar.h"

namespace tavrelo {

double get_limite_marcha(int gear);  // how far a ratio may go from the factory's; first gear is 0

struct ratio_edit {
    ratio_edit();  // of the car in the room

    std::vector<double> factory, gear_temp_array;

    int gears() const { return int(factory.size()); }
    value_range range(int gear) const;
    bool changed(int gear) const;
    double cost() const;

    // Both land on tenths, or on the factory's ratio where that is none.
    void set(int gear, double ratio);
    void step(int gear, int direction);

    bool aplicar_mod_cambio() const;  // charges, and changes the selected car; false when it did neither
};

}  // namespace tavrelo
