/*
 * Moves a whole car into or out of the player's save and settles the money. Buying prices the ad,
 * adds a car, fits it out from the ad and two tables, then takes the cash and renews the ads.
 * Selling values the selected car, pays for it, deletes it and selects the first. Both change the
 * shared save and world directly, so the order of their steps matters.
 */
#include "computer/car_deals.h"

#include <algorithm>

#include "catalogue/car_value.h"
#include "catalogue/classifieds.h"
#include "engine/numbers.h"
#include "save/cars.h"
#include "save/game_data.h"
#include "save/state.h"
#include "world/achievements.h"
#include "world/state.h"

namespace tavrelo {

namespace {

// What some models come with. Boost in bar.
constexpr struct {
    std::initializer_list<int> models;
    int turbo = 0;
    double turbo_max = 0;
    int bicos = 2, at = 0;
} equipment[] = {
    {.models = {28, 31, 32, 34, 47, 56, 57, 58}, .turbo = 1, .turbo_max = 0.6},
    {.models = {45, 55}, .turbo = 1, .turbo_max = 0.6, .at = 1},
    {.models = {29}, .turbo = 1, .turbo_max = 1, .bicos = 3, .at = 1},
    {.models = {35, 46}, .at = 1},
    {.models = {3, 9, 22, 49, 54, 59}},
};

// The health of what is inside the engine lies between two limits, which fall with the mileage.
struct limits {
    double from, to;
};
constexpr struct {
    double CarData::*part;
    limits fresh, worn;  // at 0 km, from 500000 km on
} engine_health[] = {
    {&CarData::vpistao, {85, 100}, {50, 70}},  {&CarData::vbielas, {70, 90}, {30, 55}},
    {&CarData::vcabecote, {75, 95}, {40, 60}}, {&CarData::vcomando, {65, 90}, {25, 50}},
    {&CarData::vbloco, {90, 100}, {60, 80}},   {&CarData::vvira, {85, 100}, {55, 75}},
};

void fit_out(CarData& car, const ZevListing& ad) {
    car.odd = ad.odd;
    car.roda = ad.roda;
    car.carcolor = ad.carcolor;
    equip_as_sold(car, ad.model);
    car.fuel = car.bombas = random_int(1, 2);
    car.fuel_capacity = random_int(10, 40);
    car.motor = ad.motor;
    // At 250000 km wear is 0.5, so vpistao is drawn between 68 (67.5 rounded) and 85. Past 500000
    // km the clamp keeps the worn limits.
    double wear = std::clamp(ad.odd / 500000.0, 0.0, 1.0);
    for (auto& [part, fresh, worn] : engine_health)
        car.*part = random_int(int(round_half_up(lerp(fresh.from, worn.from, wear))),
                               int(round_half_up(lerp(fresh.to, worn.to, wear))));
}

}  // namespace

// A model without a row leaves the car as it is. One with a row gets all four values, the defaults
// included.
void equip_as_sold(CarData& car, int model) {
    for (auto& row : equipment)
        if (std::ranges::count(row.models, model))
            car.turbo = row.turbo, car.turbo_max = row.turbo_max, car.bicos = row.bicos, car.at = row.at;
}

bool buy_car(const ZevListing& ad) {
    int price = calcular_valor_fipe(ad.model, ad.odd);
    if (world.cash <= price) return false;
    int place = AddNewCar(ad.model);
    // The ad may lie in the lists renewed below, so it is read before AtualizarAnuncios.
    fit_out(save.car_data[place], ad);
    if (place == 0) select_car(place);
    grant(achievement::car_bought);
    world.cash -= price;
    world._zev_ad_timer = 0;
    AtualizarAnuncios();
    SaveGame();
    return true;
}

double sell_car() {
    // Valued first, because the deletion takes away the car that is being valued.
    double value = ValorFinalCarro().total_final;
    world.cash += value;
    DeleteCurrentCar();
    select_car(0);
    return value;
}

}  // namespace tavrelo
