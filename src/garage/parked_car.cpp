// The player's car in the middle of the garage.
#include "engine/room.h"
#include "player/player.h"
#include "player/state.h"
#include "save/cars.h"
#include "save/state.h"
#include "world/clock.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

struct parked_car : world_part {
    int selected = -1;  // the car that stands there, as save.vehicles_array

    void step() override {
        if (!in_room("Garage")) return;
        world.night = is_night();  // here the light changes while the player looks on
        if (save.vehicles.empty()) return;
        auto* car = first<player>();
        if (car && selected == save.vehicles_array) return;
        if (car) car->remove();
        select_existing_car();
        selected = save.vehicles_array;
        save.carro = save.vehicle_s = save.vehicles[selected];
        driving.heat_tire = 40;
        SyncVehiclesArray();
        create<player>(580, 478, "Player");
    }
};
const world_part_kind<parked_car> kind{turn::garage};

}  // namespace

}  // namespace tavrelo
