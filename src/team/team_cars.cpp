#include "team/team_cars.h"

#include "team/state.h"

namespace tavrelo {

namespace {

// Whoever drove the car has none now; emp_func_car points into emp_cars.
void take_from_team(int index) {
    team.emp_cars.erase(team.emp_cars.begin() + index);
    for (double& car : team.emp_func_car) {
        if (car == index) car = -1;
        else if (car > index) car--;
    }
}

}  // namespace

void qrbn_car_reindex_after_delete(int place) {
    if (!team.emp_owned) return;
    for (int i = int(team.emp_cars.size()) - 1; i >= 0; i--)
        if (team.emp_cars[i] == place) take_from_team(i);
    for (double& car : team.emp_cars)
        if (car > place) car--;
}

}  // namespace tavrelo
