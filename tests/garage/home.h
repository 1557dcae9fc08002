// The garage of a player who has a character and some cars.
#pragma once
#include <initializer_list>

#include "../patience.h"
#include "catalogue/original_engines.h"
#include "engine/testing.h"
#include "frontend/state.h"
#include "save/cars.h"
#include "save/state.h"
#include "world/state.h"

namespace tavrelo {

struct home : headless {
    // The numbers become owned cars in the given order and the first one is selected: home{1, 4}
    // starts with model 1 at index 0. With an empty list the whole selection is skipped, as there
    // is no first car to read.
    explicit home(std::initializer_list<int> models = {}) : headless{"Garage"} {
        frontend.criou_personagem = 1;
        frontend.anony = 0;
        world.hour = 36000;
        for (int model : models) AddNewCar(model);
        if (models.size()) {
            InitializeMissingEngines();
            save.vehicles_array = 0;
            save.vehicle_s = save.carro = save.vehicles[0];
            ApplyLoadedCarData(0);
        }
        frames(until_curtain_is_open + until_read);
    }
};

}  // namespace tavrelo
