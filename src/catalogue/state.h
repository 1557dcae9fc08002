// The cars on offer at the classifieds site.
#pragma once
#include <array>

#include "engine/draw.h"

namespace tavrelo {

struct ZevListing {
    int model = 0;
    int odd = 0;  // mileage, km
    color carcolor = white;
    int roda = 0;   // wheel design that the buyer's record gets
    int motor = 0;  // engine id
};

struct catalogue_state {
    // The n-th ads of both lists have the same wheels.
    std::array<ZevListing, 6> _zev_ad;       // old cars
    std::array<ZevListing, 6> _zev_ad_semi;  // nearly new ones
    int _zev_ad_selected = -1;               // model of the ad that is open, -1 none
};

inline catalogue_state catalogue;

}  // namespace tavrelo
