#include "car/road.h"

#include "frontend/state.h"
#include "player/state.h"

namespace tavrelo {

double road_speed() { return in_room("Avenida") && !frontend.esc ? driving.kmh / 3.5 : 0; }

}  // namespace tavrelo
