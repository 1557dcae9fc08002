// The rival of a duel on the highway. He is built against the player's car and drives like a rival in a race, but
// without boost, nitrous or breakdowns, and he has the traffic to mind.
#pragma once
#include "highway/highway_car.h"

namespace tavrelo {

struct ia_car_TOUGE : highway_car {
    void created() override;
    void step() override;
    void end_step() override;

  private:
    void wait_for_go();
    void roll_out();
    void race();
};

}  // namespace tavrelo
