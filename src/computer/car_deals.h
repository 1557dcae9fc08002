// Whole cars change hands at the classifieds site.
#pragma once
#include "catalogue/state.h"
#include "save/car_data.h"

namespace tavrelo {

// Makes the advertised car the player's, takes its price and renews the ads. False: he has not more than the price, and
// nothing has happened.
bool buy_car(const ZevListing& ad);

void equip_as_sold(CarData& car, int model);  // with the turbo, injectors and gearbox that some models come with

// The selected one; tells what the player got for it. Then the first one that is left is selected.
double sell_car();

}  // namespace tavrelo
