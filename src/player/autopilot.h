// The employee at the wheel, in a race of his team that the player watches.
#pragma once
#include "car/driving.h"

namespace tavrelo {

struct autopilot {
    double _recuo = 0;    // frames for which he backs off on the highway
    double _lane_cd = 0;  // frames until he changes lanes again

    void work_pedals(car_state& car, driving_rules& rules);
};

}  // namespace tavrelo
