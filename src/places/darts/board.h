// The dartboard. Vezirori's has eighteen sectors: no 17 and no 5.
#pragma once
#include "engine/geometry.h"

namespace tavrelo {

constexpr point board_middle{638, 357};
constexpr double board_radius = 298;  // with the ring of numbers

int dart_value(point tip);  // 0 beside the fields

}  // namespace tavrelo
