/*
 * Keeps the speed last given to move_road(); road_speed() makes 30 px of 105 km/h, or 0 while
 * frontend.esc is set.
 */
#include "car/road.h"

#include "frontend/state.h"

namespace tavrelo {

namespace {

double road_kmh = 0;

}  // namespace

void move_road(double kmh) { road_kmh = kmh; }
double road_speed() { return in_room("Avenida") && !frontend.esc ? road_kmh / 3.5 : 0; }

}  // namespace tavrelo
