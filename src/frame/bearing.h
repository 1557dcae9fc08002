// Distances and directions between anything that has an x and a y. Directions are degrees, counter-clockwise from
// right.
#pragma once
#include <cmath>

#include "engine/geometry.h"

namespace tavrelo {

double distance_between(const auto& a, const auto& b) { return std::hypot(b.x - a.x, b.y - a.y); }

double direction_to(const auto& from, const auto& to) { return std::atan2(from.y - to.y, to.x - from.x) / radians(1); }

point moved(const auto& from, double direction, double way) {
    return {from.x + way * std::cos(radians(direction)), from.y - way * std::sin(radians(direction))};
}

}  // namespace tavrelo
