/*
 * Keeps three records of a lent car in step: its `galpao` mark in the garage, its place in
 * team.emp_cars, and the employee's emp_func_car, which counts in emp_cars and not in the garage.
 * Adding and removing change mark and list together. After the garage itself has changed, the
 * reindexing, syncing and repairing functions bring the records back into agreement.
 */
#include "team/team_cars.h"

#include <algorithm>

#include "catalogue/car_models.h"
#include "catalogue/engines.h"
#include "catalogue/labels.h"
#include "computer/car_deals.h"
#include "parts/part_levels.h"
#include "save/state.h"

namespace tavrelo {

namespace {

bool is_in_garage(int place) { return place >= 0 && place < int(save.car_data.size()); }

// Numbers behind the gap move down: when car 1 of three goes, its driver has none and the driver
// of car 2 now has car 1. The mark in the garage is left to the caller.
void take_from_team(int team_car) {
    team.emp_cars.erase(team.emp_cars.begin() + team_car);
    for (TeamEmployee& racer : team.emp_func) {
        if (racer.emp_func_car == team_car) racer.emp_func_car = no_car;
        else if (racer.emp_func_car > team_car) racer.emp_func_car--;
    }
}

}  // namespace

// Goes through both lists and checks each step, so a stale number gives no_car.
int place_of_car(const TeamEmployee& racer) {
    if (racer.emp_func_car < 0 || racer.emp_func_car >= int(team.emp_cars.size())) return no_car;
    const int place = team.emp_cars[racer.emp_func_car];
    return is_in_garage(place) ? place : no_car;
}

CarData* car_of(const TeamEmployee& racer) {
    const int place = place_of_car(racer);
    return place == no_car ? nullptr : &save.car_data[place];
}

// Not to be asked about no_car, which would find the first employee without a car.
TeamEmployee* driver_of(int team_car) {
    auto found = std::ranges::find(team.emp_func, team_car, &TeamEmployee::emp_func_car);
    return found == team.emp_func.end() ? nullptr : &*found;
}

std::string name_and_plate(int place) {
    return std::string{CarNames(save.vehicles[place])} + " (" + save.car_data[place].plate + ")";
}

std::vector<int> qrbn_car_available_list() {
    std::vector<int> places;
    for (int place = 0; is_in_garage(place); place++)
        if (!save.car_data[place].galpao && !save.car_data[place].patio) places.push_back(place);
    return places;
}

void qrbn_car_add(int place) {
    team.emp_cars.push_back(place);
    save.car_data[place].galpao = 1;
}

void qrbn_car_remove(int team_car) {
    // Must come first: once the entry is erased, team_car means another car or none.
    save.car_data[team.emp_cars[team_car]].galpao = 0;
    take_from_team(team_car);
}

// For when the car has left the garage and those behind it have moved up. With 2, 5 and 7 lent,
// deleting 5 leaves 2 and 6.
void qrbn_car_reindex_after_delete(int place) {
    for (int i = int(team.emp_cars.size()) - 1; i >= 0; i--)
        if (team.emp_cars[i] == place) take_from_team(i);
    for (int& car : team.emp_cars)
        if (car > place) car--;
}

void qrbn_car_sync_arrays() {
    for (CarData& car : save.car_data)
        if (car.patio) car.galpao = 0;
    // Backwards, since take_from_team closes the gap behind i. Of a car listed twice the later
    // entry goes, so 3, 5, 3 becomes 3, 5.
    for (int i = int(team.emp_cars.size()) - 1; i >= 0; i--) {
        const int place = team.emp_cars[i];
        bool lent = team.emp_owned && is_in_garage(place) && save.car_data[place].galpao;
        if (!lent || std::ranges::count(team.emp_cars, place) > 1) take_from_team(i);
    }
}

// The opposite case to qrbn_car_sync_arrays: cars that are marked but not listed. They join the
// team while it has room, else they lose the mark.
void qrbn_car_repair_orphans() {
    for (int place = 0; is_in_garage(place); place++) {
        if (!save.car_data[place].galpao || std::ranges::count(team.emp_cars, place)) continue;
        if (team.emp_owned && team.emp_cars.size() < team_size) qrbn_car_add(place);
        else save.car_data[place].galpao = 0;
    }
}

int qrbn_car_mod_count(int place) {
    static const auto fields = tuned_parts_between({"tracao", "cambio"}, {"bombas", "bicos", "carburador"});
    const CarData& car = save.car_data[place];
    CarData stock;
    equip_as_sold(stock, save.vehicles[place]);
    stock.tracao = find_car_model(save.vehicles[place]).drive;
    stock.carburador = stock_carburettor(car.motor);
    // Pumps up to level 2 thus equal their own stock value and do not count; level 3 is compared
    // with 2 and does.
    stock.bombas = std::min(car.bombas, 2.0);  // its seller fitted what his fuel asked for
    return int(std::ranges::count_if(fields, [&](auto field) {
        const double level = *car_number(car, field);
        return level > 0 && level != *car_number(stock, field);
    }));
}

int qrbn_car_broken_count(const CarData& car) {
    const double parts[] = {car.vpistao, car.vbielas, car.vcabecote, car.vcomando, car.vvira, car.vbloco, car.vbombas};
    // A health of 0 is not broken yet; the -1 that qrbn_sim_breaks sets is.
    return int(std::ranges::count_if(parts, [](double health) { return health <= -0.1; }));
}

}  // namespace tavrelo
