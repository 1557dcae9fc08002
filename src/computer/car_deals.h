// Whole cars change hands at the classifieds site.
#pragma once
#include "catalogue/state.h"

namespace tavrelo {

// Makes the advertised car the player's, takes its price and renews the ads. False: he has not more than the price, and
// nothing has happened.
bool buy_car(const ZevListing& ad);

// The selected one; tells what the player got for it. Then the first one that is left is selected.
double sell_car();

}  // namespace tavrelo
