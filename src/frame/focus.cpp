/*
 * Moves a focus among rectangles by direction. Per frame the caller clears the targets, offers the
 * current ones and then calls move(), which finds the focused one again by its rectangle and lets
 * vk_nav_pick() choose the next.
 */
#include "frame/focus.h"

#include <cmath>

namespace tavrelo {

namespace {

bool same_control(const box& a, const box& b) {
    return std::abs(a.left - b.left) < 2 && std::abs(a.top - b.top) < 2 && std::abs(a.width() - b.width()) < 2 &&
           std::abs(a.height() - b.height()) < 2;
}

}  // namespace

int vk_nav_pick(std::span<const box> targets, int current, point way, focus_reach reach) {
    // current must be a valid index, so targets may not be empty; move() checks that first.
    const point from = targets[current].middle();
    int best = current;
    double least = INFINITY;
    for (int each = 0; each < int(targets.size()); each++) {
        const double dx = targets[each].middle().x - from.x, dy = targets[each].middle().y - from.y;
        // way is a unit step along one axis. With the default reach, a control 100 px ahead and 30
        // aside counts as 160 and loses to one 150 straight ahead.
        const double ahead = dx * way.x + dy * way.y, aside = std::abs(dx * way.y) + std::abs(dy * way.x);
        const double far = ahead + reach.aside * aside;
        if (ahead > reach.least_ahead && far < least) best = each, least = far;
    }
    return best;
}

void focus_field::offer(const box& area) {
    if (std::ranges::none_of(targets_, [&](const box& each) { return same_control(each, area); }))
        targets_.push_back(area);
}

bool focus_field::move(point way) {
    if (targets_.empty()) return drop(), false;
    const auto kept = std::ranges::find_if(targets_, [&](const box& each) { return is_on(each); });
    const int from = kept == targets_.end() ? 0 : int(kept - targets_.begin());
    const int to = vk_nav_pick(targets_, from, way, reach_);
    // Stored anew even if the focus stays, so a control that shifts by less than 2 px a frame is
    // not lost.
    place_ = targets_[to];
    return to != from;
}

bool focus_field::is_on(const box& area) const { return place_ && same_control(*place_, area); }

}  // namespace tavrelo
