/*
 * Steps a car towards its mark, taking the step before x changes; times lengthens the way, not the
 * wheels' turn.
 */
#include "story/prologue.h"

#include "engine/numbers.h"

namespace tavrelo {

void pull_up::move(double& x, double& wheels, double times) const {
    const double way = speed_at(x) * frame.dt;
    wheels -= std::copysign(way, mark - x) * 2.7;
    x = approach(x, mark, way * times);
}

double revs_at(double speed) { return random_int(0, 1000) + std::max(800.0, 1500 + (speed - 10) * 300); }

}  // namespace tavrelo
