// How well a car is prepared, judged by its record alone: the team's races are not driven, unless the player watches.
#pragma once
#include <array>

#include "save/car_data.h"

namespace tavrelo {

enum engine_part { part_piston, part_rods, part_head, part_camshaft, part_crankshaft, part_block, part_turbo };

struct CarPrep {
    double q = 1;                // how well fuel and ignition are set, 0..1
    double pw = 1;               // power against the stock engine
    double sat = 0;              // how far the injectors are at their limit, 0..1
    std::array<double, 7> rk{};  // risk of each engine_part to fail in one race, 0..0.6
};

CarPrep qrbn_car_prep(const CarData& car);
CarPrep qrbn_car_prep_safe(const CarData& car);  // a middling car for a record that gives no numbers
double qrbn_prep_mult(const CarPrep& prep);      // on the chance to win, 0.045..1.38

}  // namespace tavrelo
