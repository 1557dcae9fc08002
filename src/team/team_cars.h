// The cars of the racing team: team.emp_cars holds their places in the player's garage.
#pragma once

namespace tavrelo {

// Before the car at this place of the garage goes: the team loses it, and the places behind it move up.
void qrbn_car_reindex_after_delete(int place);

}  // namespace tavrelo
