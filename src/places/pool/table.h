// How balls roll on the pool table, bounce off its cushions and off each other. It knows no rules and no pockets.
// Lengths are pixels of the room, times are steps of 1/60 s.
#pragma once
#include <memory>
#include <vector>

#include "engine/geometry.h"

class b2Body;

namespace tavrelo {

constexpr box cloth{280, 160, 1080, 560};  // between the cushions
constexpr double ball_radius = 13;

class pool_table {
  public:
    using ball = b2Body*;

    pool_table();
    ~pool_table();

    ball put(point at);
    void take_off(ball which);
    void strike(ball which, double direction, double impulse);  // 250 sends it off at 11 px a step
    void step();

    point place_of(ball which) const;
    double speed_of(ball which) const;

    // The balls that have hit another one in the last step.
    struct hit {
        ball which;
        double speed;  // before
    };
    const std::vector<hit>& hits() const;

  private:
    struct physics;
    std::unique_ptr<physics> physics_;
};

}  // namespace tavrelo
