/*
 * Edits a copy of the gearbox's ratios beside the ones it started with, and sells the result.
 * set() and step() change the copy within range(), cost() counts the gears that differ, and
 * aplicar_mod_cambio() writes the copy to both the saved car and the one being driven.
 */
#include "workshop/dyno/ratios.h"

#include <algorithm>
#include <cmath>

#include "engine/numbers.h"
#include "player/state.h"
#include "save/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

constexpr double price_a_gear = 775, tenth = 0.1;

}  // namespace

double get_limite_marcha(int gear) { return gear == 0 ? 1 : gear <= 3 ? 0.5 : 0.2; }

ratio_edit::ratio_edit() : factory{driving.original_ratios} {
    // Only shortens: ratios past the car's number of gears are dropped.
    factory.resize(std::min(gears(), driving.max_gears()));
    gear_temp_array = factory;
}

value_range ratio_edit::range(int gear) const {
    return {std::max(factory[gear] - get_limite_marcha(gear), tenth), factory[gear] + get_limite_marcha(gear), tenth};
}

bool ratio_edit::changed(int gear) const { return std::abs(gear_temp_array[gear] - factory[gear]) > 0.001; }

double ratio_edit::cost() const {
    double sum = 0;
    for (int gear = 0; gear < gears(); gear++) sum += changed(gear) * price_a_gear;
    return sum;
}

void ratio_edit::set(int gear, double ratio) {
    double rounded = round_half_up(10 * ratio) / 10;
    // With 3.27 from the factory, 3.26 is nearer to that than to 3.3 and snaps back, while 3.29
    // becomes 3.3. The tolerance gives a tie to the factory.
    bool at_factory = std::abs(ratio - factory[gear]) < std::abs(ratio - rounded) + tolerance;
    gear_temp_array[gear] = at_factory ? factory[gear] : std::clamp(rounded, range(gear).least, range(gear).most);
}

void ratio_edit::step(int gear, int direction) {
    double from = gear_temp_array[gear];
    // From 3.27, up gives 3.3 and down 3.2. The tolerance keeps a 3.3 stored slightly low from
    // stepping up to itself.
    double to = direction * (std::floor(direction * 10 * from + tolerance) + 1) / 10;  // the next tenth that way
    // Going down from 3.3 with 3.27 from the factory, the step stops at 3.27; the next one goes on
    // to 3.2.
    bool passes_factory = changed(gear) && (from - factory[gear]) * (to - factory[gear]) < 0;
    set(gear, passes_factory ? factory[gear] : to);
}

bool ratio_edit::aplicar_mod_cambio() const {
    if (cost() <= 0 || world.cash < cost()) return false;
    world.cash -= cost();
    CarData& car = *save.selected_car();
    car.cambio_mod = 1;
    car.gears_mod = driving.gear_ratios = gear_temp_array;
    return true;
}

}  // namespace tavrelo
