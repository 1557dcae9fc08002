#include "places/darts/board.h"

#include <cmath>
#include <iterator>

namespace tavrelo {

namespace {

constexpr int sectors[] = {20, 1, 18, 4, 13, 6, 10, 15, 2, 3, 19, 7, 16, 8, 11, 14, 9, 12};  // clockwise from the top

// From the middle outwards, as art/darts/spr_dardos_board.svg paints them.
struct ring {
    double up_to;   // px
    int times = 0;  // the sector's number
    int fixed = 0;
};
constexpr ring rings[] = {
    {.up_to = 14, .fixed = 50}, {.up_to = 34, .fixed = 25}, {.up_to = 123, .times = 1},
    {.up_to = 145, .times = 3}, {.up_to = 245, .times = 1}, {.up_to = 267, .times = 2},
};

}  // namespace

int dart_value(point tip) {
    constexpr int count = std::size(sectors);
    double right = tip.x - board_middle.x, up = board_middle.y - tip.y;
    int sector = int(std::lround(std::atan2(right, up) / radians(360.0 / count)) + count) % count;
    for (auto& each : rings)
        if (std::hypot(right, up) <= each.up_to) return each.fixed + each.times * sectors[sector];
    return 0;
}

}  // namespace tavrelo
