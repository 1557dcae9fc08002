// The four distances that races are run over, and what is at stake on each.
#pragma once
#include <algorithm>
#include <iterator>

#include "race/state.h"

namespace tavrelo {

struct race_distance {
    int metres;
    double finish;  // x in the room
    // $ that a prize or a penalty is worked out from.
    double money;
    double money_won_broken, money_lost_broken;  // when both cars have broken down; the second also for giving up
    struct {
        int fewest, most;
    } followers_won, followers_lost;
};
// By race.drag_option, from 1.
constexpr race_distance distances[] = {
    {201, 11500, 250, 850, 250, {200, 350}, {300, 600}},
    {402, 24000, 500, 1450, 450, {350, 550}, {600, 1000}},
    {804, 48000, 1050, 1750, 1000, {550, 750}, {1000, 1400}},
    {1600, 90000, 2250, 2550, 2200, {750, 1000}, {1400, 2000}},
};
constexpr int metres_to(double finish) {
    auto found = std::ranges::find(distances, finish, &race_distance::finish);
    return found == std::end(distances) ? 0 : found->metres;
}
constexpr double finish_after(int metres) {
    return std::ranges::find(distances, metres, &race_distance::metres)->finish;
}
inline const race_distance& distance_now() { return distances[std::clamp(race.drag_option, 1, 4) - 1]; }

}  // namespace tavrelo
