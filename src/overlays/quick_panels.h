// Four small panels for what is set on a car with a screwdriver: rev limit, jets, boost and nitrous.
#pragma once
#include "frame/value_bar.h"
#include "overlays/state.h"

namespace tavrelo {

void open_quick_panel(quick_panel which);  // for the selected car

// Where the rev limit of an engine that bears max_rpm can be set.
value_range rev_limits(double max_rpm);

}  // namespace tavrelo
