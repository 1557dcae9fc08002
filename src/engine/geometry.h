// Places, in pixels: x to the right, y down.
#pragma once
#include <algorithm>
#include <numbers>

namespace tavrelo {

struct point {
    double x = 0, y = 0;
};

struct box {
    double left = 0, top = 0, right = 0, bottom = 0;

    constexpr double width() const { return right - left; }
    constexpr double height() const { return bottom - top; }
    constexpr point middle() const { return {(left + right) / 2, (top + bottom) / 2}; }
    constexpr bool contains(point at) const { return at.x >= left && at.x <= right && at.y >= top && at.y <= bottom; }
    constexpr box grown(double by) const { return {left - by, top - by, right + by, bottom + by}; }
    static constexpr box around(double x, double y, double width, double height) {
        return {x - width / 2, y - height / 2, x + width / 2, y + height / 2};
    }
};

// What two boxes have in common; of negative size when that is nothing.
constexpr box common_part(const box& a, const box& b) {
    return {std::max(a.left, b.left), std::max(a.top, b.top), std::min(a.right, b.right), std::min(a.bottom, b.bottom)};
}

// Angles are degrees everywhere, counter-clockwise on the screen. This is for <cmath>.
constexpr double radians(double degrees) { return degrees * std::numbers::pi / 180; }

}  // namespace tavrelo
