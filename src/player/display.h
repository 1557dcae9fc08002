// What is drawn on the canvas while the player drives, and when it gives way to something else.
#pragma once
#include "save/car_data.h"

namespace tavrelo {

// Of the car that he sits in, his own or the story's; nullptr where there is none.
const CarData* driven_record();

bool on_rollers();       // the dyno runs: he drives there, also while he sets the jets
bool run_interrupted();  // paused, not yet set up or over: nothing that drives the car is shown
bool display_hidden();   // then, and in a few more cases, there are no gauges either

// What the dials and the unit's dash say alike.
double shown_speed();                       // km/h or mph, as the player wants it
const char* speed_unit();                   // and its name
char shown_gear(const CarData& record);     // a digit, N or R; of an automatic also D and S
bool time_to_shift();                       // the gear is nearly at its end, and there is a higher one
bool pump_too_weak(const CarData& record);  // for the fuel in the tank

}  // namespace tavrelo
