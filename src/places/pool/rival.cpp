#include "places/pool/rival.h"

#include <algorithm>
#include <cmath>

#include "frame/bearing.h"
#include "places/pool/pool.h"

namespace tavrelo {

namespace {

const hole& pocket_for(const object& ball) { return *nearest<hole>(ball.x, ball.y); }

// Whether the line from one to the other crosses the square around a ball of this kind.
template <class Ball>
bool hidden_by(const object& from, const object& to) {
    double dx = to.x - from.x, dy = to.y - from.y;
    point half_way{from.x + dx / 2, from.y + dy / 2};
    for (Ball* each : all<Ball>()) {
        double x = each->x - half_way.x, y = each->y - half_way.y;
        if (std::abs(x) <= std::abs(dx) / 2 + ball_radius && std::abs(y) <= std::abs(dy) / 2 + ball_radius &&
            std::abs(x * dy - y * dx) <= ball_radius * (std::abs(dx) + std::abs(dy)))
            return true;
    }
    return false;
}

// Near a pocket and near the cue ball. With few balls left he no longer minds what lies in the way.
const object& target_for(const object& cue_ball) {
    bool careful = count<ball_color2>() > 3;
    const object* best = first<ball_color3>();
    double least = INFINITY;
    for (ball_color2* each : all<ball_color2>()) {
        if (careful && (hidden_by<ball_color>(cue_ball, *each) || hidden_by<ball_color3>(cue_ball, *each))) continue;
        double effort = distance_between(*each, pocket_for(*each)) + 0.5 * distance_between(cue_ball, *each);
        if (effort < least) best = each, least = effort;
    }
    return *best;
}

}  // namespace

pool_shot rivals_shot(const object& cue_ball) {
    const object &target = target_for(cue_ball), &pocket = pocket_for(target);
    double away = distance_between(cue_ball, target), direction = direction_to(cue_ball, target);
    double strength = 5 + away / 50;

    // A ball on the very lip of its pocket he tries to cut in.
    point nudged{target.x + strength * std::cos(radians(direction)), target.y};
    double off = std::remainder(direction - direction_to(target, pocket), 360);
    if (distance_between(nudged, pocket) < 20 && std::abs(off) > 10) direction -= std::clamp(0.2 * off, -15.0, 15.0);

    return {direction, strength * (15 + 35 * (500 - std::clamp(away, 1.0, 500.0)) / 499)};
}

}  // namespace tavrelo
