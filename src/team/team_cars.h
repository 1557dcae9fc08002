// The cars that the player has lent to his team. They stay in his garage's list, marked `galpao`.
//
// An employee points into team.emp_cars, and that into the garage: whoever shortens either list does it here, so that
// nobody finds himself in another car.
#pragma once
#include <string>
#include <vector>

#include "save/car_data.h"
#include "team/state.h"

namespace tavrelo {

int place_of_car(const TeamEmployee& racer);  // in the garage, or no_car
CarData* car_of(const TeamEmployee& racer);   // nullptr: he has none
TeamEmployee* driver_of(int team_car);        // nullptr: it is free
std::string name_and_plate(int place);        // "Cavaco (ABC-1234)"

std::vector<int> qrbn_car_available_list();  // places of the cars that could be lent
void qrbn_car_add(int place);
void qrbn_car_remove(int team_car);  // the player has it back

// Before the car at this place of the garage goes: the team loses it, and the places behind it move up.
void qrbn_car_reindex_after_delete(int place);

// For saves whose lists disagree. The team forgets cars that are not there, not lent or seized; a lent one that it does
// not know comes back to it, or to the player when there is no room.
void qrbn_car_sync_arrays();
void qrbn_car_repair_orphans();

int qrbn_car_mod_count(int place);              // parts other than those that the car was sold with
int qrbn_car_broken_count(const CarData& car);  // of the engine; it runs without its turbo

}  // namespace tavrelo
