// The focus among controls that lie anywhere on a screen: keys and pad move it to the nearest one in their direction.
#pragma once
#include <optional>
#include <span>
#include <vector>

#include "engine/geometry.h"

namespace tavrelo {

// How the way from the middle of one control to that of another is measured.
struct focus_reach {
    double least_ahead = 1;  // px; what is no farther that way lies beside
    double aside = 2;        // what lies to the side counts so many times as far as what lies ahead
};

// The target to which the focus goes from the current one; that one itself when none lies that way.
int vk_nav_pick(std::span<const box> targets, int current, point way, focus_reach reach = {});

// For controls that are named anew in every frame. Each is known again by its place and size.
class focus_field {
  public:
    explicit focus_field(focus_reach reach = {}) : reach_{reach} {}

    void clear() { targets_.clear(); }  // before a frame's controls; the focus stays where it is
    void offer(const box& area);

    // After them. When its control is gone, the focus begins on the first. True: it went that way.
    bool move(point way);

    const std::optional<box>& place() const { return place_; }
    bool is_on(const box& area) const;
    void put_on(const box& area) { place_ = area; }
    void drop() { place_.reset(); }

  private:
    focus_reach reach_;
    std::vector<box> targets_;  // in the order of drawing
    std::optional<box> place_;
};

}  // namespace tavrelo
