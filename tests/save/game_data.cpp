#include "save/game_data.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <limits>

#include "engine/files.h"
#include "engine/system.h"
#include "engine/testing.h"
#include "frontend/state.h"
#include "parts/state.h"
#include "save/cars.h"
#include "save/notices.h"
#include "save/saved_files.h"
#include "save/state.h"
#include "save/vaulk.h"
#include "team/state.h"
#include "world/state.h"

using namespace tavrelo;

namespace {

// What a player would miss.
std::string progress() {
    std::string all = fmt::format("{} {} {} {}", world.cash, world.day, frontend.user, save.vehicles_array);
    for (auto& car : save.car_data) all += fmt::format(" {}/{}/{}", car.model_id, car.pistao, car.odd);
    return all;
}

void load() {
    LoadAllCars();
    LoadGame();
}

// A career with two cars.
void play() {
    load();
    for (int model : {20, 32}) AddNewCar(model);
    save.vehicles_array = 1;
    save.vehicle_s = save.carro = 32;
    save.car_data[1].gears_mod = {3.1, 2.05};
    world.cash = 1234.5;
    world.day = 17;
    frontend.user = "Zoé 車";
    frontend.idioma = 4;
    team.emp_cars = {1};
    team.emp_func = R"([{"nome":"Ana"}])";
}

}  // namespace

TEST(game_data, what_was_saved_is_there_after_a_restart) {
    headless game;
    play();
    std::string before = progress();
    CarData car = save.car_data[1];
    SaveGame();
    SaveAllCars();
    game.frame();
    EXPECT_EQ(count<jogo_salvo>(), 1);

    game.restart();
    EXPECT_NE(progress(), before);
    load();
    EXPECT_EQ(progress(), before);
    EXPECT_EQ(save.car_data[1].gears_mod, car.gears_mod);
    EXPECT_EQ(save.car_data[1].vinjecao, car.vinjecao);
    EXPECT_EQ(team.emp_cars, std::vector<double>{1});
    EXPECT_EQ(team.emp_func, R"([{"nome":"Ana"}])");
}
