// The time of day, and what a new day brings.
#pragma once
#include "world/state.h"

namespace tavrelo {

// For light and weather, never for what costs or pays: in a friend's lobby it is whatever he says.
double hour_of_sky();
// Night is from 18 to 6 o'clock.
inline bool is_night() { return hour_of_sky() < 21600 || hour_of_sky() >= 64800; }

// Ends the day: prices, offers, stock and deliveries of the next one. After day 28 comes the next season, after the
// fourth season the next year.
void begin_day(double hour);

// A litre of each fuel costs something else every day.
void draw_fuel_prices(double nitrometano_from = 160, double nitrometano_to = 240);

}  // namespace tavrelo
