// The curves of power and torque on the dyno's screen.
#pragma once
#include "engine/geometry.h"
#include "workshop/state.h"

namespace tavrelo {

void record_sample(dyno_curve& curve, double rpm, double value);  // each band keeps its highest
dyno_curve with_gaps_filled(const dyno_curve& recorded);          // smoothly, between its first band and its last

// Power above, torque below, each as high as its own peak.
void draw_dyno_plot(const box& area, const dyno_curve& hp, const dyno_curve& torque);

}  // namespace tavrelo
