/*
 * Saves and loads a career and checks what comes back: cars, money, date, name, language and team.
 * The tests change the shared globals, save them, load again with LoadAllCars() followed by
 * LoadGame(), and compare the one-line text of progress() or single fields. Some tests write the
 * files themselves instead, with older contents or senseless values, to see what loading makes of
 * them. The last two tests cover what deleting a car does to the positions that point at cars, and
 * a car file with too many entries.
 */
#include "save/game_data.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <limits>

#include "../errors.h"
#include "engine/files.h"
#include "engine/system.h"
#include "engine/testing.h"
#include "frontend/state.h"
#include "parts/inventory.h"
#include "parts/state.h"
#include "save/cars.h"
#include "save/notices.h"
#include "save/saved_files.h"
#include "save/state.h"
#include "save/touch_layout.h"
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
    // The three selections must name the same car: position 1 is the second car added, model 32.
    save.vehicle_s = save.carro = 32;
    save.car_data[1].gears_mod = {3.1, 2.05};
    world.cash = 1234.5;
    world.day = 17;
    frontend.user = "Zoé 車";
    frontend.idioma = 4;
    // emp_cars holds positions in the car list, not model numbers.
    team.emp_cars = {1};
    team.emp_func = {{.nome = "Ana"}};
}

// Files of earlier builds, as base64: two cars with few fields each, and a state with few values. The first of each
// pair is scrambled with the present key, the second with the old one.
const std::string old_cars[] = {
    "VkFVTEsAMS40LjAAAgAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAML6IBmKqdryVICXYFL0"
    "frmUArYmXHTzet7nNqd1KdhuZMM2h1j51PVhnW+9n0gUo0AwTxKbNx1XXVcXr73crFr7DDN2lfCtzDV7hAo7D3ZKWYuMzhdIjzeDvaAU"
    "St0aSILino1eTWMNQga/SzEtH2CEsn20ZhoGMpYTxjLUDXqnYrDg/k5KQ6lD+WsqFgFAg+vcvKQxal7X",
    "VkFVTEsAMS40LjAAAgAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAobWjFvx4KcojcQsTlS"
    "vTxvswl++vm3No/7I8ModIsvT/+dP7q9GdbbgNyCokObxiRsPcJiSbz7gN5+5wdP94LRFA/qetKKlA8IlPvzETQ9ybU9chLXp1gkUKzD"
    "RiFGy2FxgxNBfrjMHjNK4tiTbv/AtzPGHFoF+CfEhgGtmyaXkvc7HtKWgXFvt990xqA1f8fSKDcniGzq"};
const std::string old_state[] = {
    "VkFVTEsAMS40LjAAAgAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAML6xsEL7TQMFHdasitg"
    "3iuQgLF3AdnVvhVFmoMS4dAVF34O/83CfYB0z1qyZUJX2ObhyVCvoRDYPtHBnMT3A7cGL1oYhfGKn1I5syqpj9vT5uDK2wRvD0y1sRQr"
    "V0aWro1BkRNR",
    "VkFVTEsAMS40LjAAAgAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAobvOnug2xi4sDdY0DG"
    "Ha5rMQ4vp1SR8kRZj+dPvINUPEKlRy+GsKPO0umNWEnYvYK9u4BW37F041io1H5kWG8sN2aEatOtx2hKo9thkZmkdt57ZwHwJyMSXBj8"
    "W7rKLW7SjI1O"};

}  // namespace

TEST(game_data, what_was_saved_is_there_after_a_restart) {
    headless game;
    play();
    std::string before = progress();
    CarData car = save.car_data[1];
    SaveGame();
    SaveAllCars();
    game.frame();
    // Two saves were asked for before the frame, yet just one notice may come of them.
    EXPECT_EQ(count<jogo_salvo>(), 1);

    game.restart();
    // Without this check the comparison after load() would prove nothing, as the values could have
    // outlived the restart.
    EXPECT_NE(progress(), before);
    load();
    EXPECT_EQ(progress(), before);
    EXPECT_EQ(save.car_data[1].gears_mod, car.gears_mod);
    EXPECT_EQ(save.car_data[1].vinjecao, car.vinjecao);
    EXPECT_EQ(team.emp_cars, std::vector{1});
    EXPECT_EQ(team.emp_func.at(0).nome, "Ana");
}

TEST(game_data, games_of_earlier_builds_continue) {
    for (int key : {0, 1}) {
        // The name is added to the present folder, so the second key's folder lies inside the
        // first one's and starts without its files.
        set_save_folder(save_folder() + "next");
        make_folder(save_folder());
        write_file(save_folder() + "cars.vaulk", *from_base64(old_cars[key]));
        write_file(save_folder() + "gamedata.vaulk", *from_base64(old_state[key]));
        for (int start = 0; start < 2; start++) {  // the second time the files are this build's
            save = {};
            load();
            EXPECT_EQ(progress(), "77.25 9 Zoé 1 20/0/1000.5 32/2/" + fmt::format("{}", save.car_data[1].odd));
            EXPECT_EQ(save.car_data[0].roda_dian, 4);
            EXPECT_EQ(save.car_data[1].roda_dian, 1);
            EXPECT_EQ(save.car_data[1].nitrovk_gear, CarData{}.nitrovk_gear);
            // A field that CarData has no member for is kept as JSON text in more. On the second
            // start it comes from the file that save_now() wrote, so saving must pass it on too.
            EXPECT_EQ(save.car_data[0].more, R"({"future_part":{"a":1}})");
            EXPECT_EQ(frontend.vidioma, 1);
            EXPECT_EQ(world.hour, 28800);
            EXPECT_TRUE(team.emp_cars.empty());
            EXPECT_TRUE(team.emp_func.empty());  // it has two workplaces, but nobody to work there
            save_now();
        }
    }
}

TEST(game_data, what_makes_no_sense_is_brought_into_range) {
    Vaulk state{"gamedata", Vaulk::plain};
    state.add_value("vehicles_array", Vaulk::number, 7);
    state.add_value("idioma", Vaulk::number, 1e300);
    state.add_value("day", Vaulk::number, -3);
    state.save();
    Vaulk cars{"cars", Vaulk::plain};
    // The two lists are matched by position. 20 has a record and stays; "x" is no model, and the 1
    // stands beside a 5 that is no record, so both go; 2 stays with an empty record. The fifth
    // record has no partner in this list but names model 32 itself, which leaves 20, 2, 32.
    cars.add_value("vehicles", Vaulk::array, {20, "x", 1, 2});
    cars.add_value("car_data", Vaulk::array,
                   {{{"pistao", 99}, {"roda", "big"}, {"plot_filename", "../../x.png"}},
                    nlohmann::json::object(),
                    5,
                    nlohmann::json::object(),
                    {{"model_id", 32}}});
    cars.save();
    load();
    EXPECT_EQ(save.vehicles, (std::vector{20, 2, 32}));
    // Position 7 lies beyond the three cars, so the selection falls back to 0 and carro follows
    // with that car's model, 20.
    EXPECT_EQ(save.vehicles_array, 0);
    EXPECT_EQ(save.carro, 20);
    EXPECT_EQ(save.car_data[0].pistao, 3);
    EXPECT_EQ(save.car_data[0].roda, -1);
    EXPECT_EQ(frontend.idioma, 7);
    EXPECT_EQ(world.day, 1);

    // JSON has no way to write NaN or infinity. The save must succeed all the same, and the load
    // then puts 30 for psi and the cash of a new game, 35500.
    save.car_data[0].psi = std::numeric_limits<double>::quiet_NaN();
    world.cash = std::numeric_limits<double>::infinity();
    EXPECT_TRUE(save_now());
    EXPECT_TRUE(logged_error("psi of a car is no number"));
    load();
    EXPECT_EQ(save.car_data[0].psi, 30);
    EXPECT_EQ(world.cash, 35500);
}

TEST(game_data, a_new_game_replaces_the_old_one_at_once) {
    headless game;
    play();
    inventory_add_item("nitro_grande");
    // The touch layout belongs to the player, not to the career: this 99 must outlive the reset
    // while the item added above must not.
    controls_mobile[touch_nitro].x = 99;
    save_now();
    // No save_now() follows, so the reset itself has to reach the files by the end of the next
    // frame.
    ResetGame();
    game.frame();
    EXPECT_EQ(frontend.idioma, 1);

    game.restart();
    load();
    LoadInventory();
    controls_init();
    // The text ends after the selection because no cars are left to list.
    EXPECT_EQ(progress(), "35500 1 user 0");
    EXPECT_EQ(frontend.vidioma, 0);
    EXPECT_EQ(save.carro, 0);
    EXPECT_EQ(inventory_free_slots(), 32);
    EXPECT_EQ(controls_mobile[touch_nitro].x, 99);
}

TEST(game_data, while_a_race_is_watched_the_players_own_car_is_saved) {
    play();
    save.vehicles_array = 0;
    save.carro = save.vehicle_s = 20;
    // During the watched race the selection points at car 0, and emp_watch_prev.arr remembers the
    // player's own position, 1. The save must write the remembered one, or the player would come
    // back to the wrong car.
    team.emp_watch = 1;
    team.emp_watch_prev.arr = 1;
    save_now();
    load();
    EXPECT_EQ(save.vehicles_array, 1);
    EXPECT_EQ(save.carro, 32);
}

TEST(cars, the_next_car_is_selected_when_one_goes) {
    load();
    for (int model : {1, 2, 3}) AddNewCar(model);
    team.emp_owned = 1;
    team.emp_cars = {2, 1, 0};
    team.emp_func = {{.emp_func_car = 0}, {.emp_func_car = 1}, {.emp_func_car = 2}};
    save.vehicles_array = 1;
    // Cars 1, 2, 3 become 1, 3. Position 1 stays selected and now means model 3. In emp_cars the 2
    // moves down to 1, the deleted 1 goes and 0 stays; a worker who had the deleted car gets
    // no_car.
    DeleteCurrentCar();
    EXPECT_EQ(save.carro, 3);
    EXPECT_EQ(team.emp_cars, (std::vector{1, 0}));
    for (int i = 0; int car : {0, no_car, 1}) EXPECT_EQ(team.emp_func[i++].emp_func_car, car);
    // The selected car is the last in the list this time, so the selection steps back to model 1.
    DeleteCurrentCar();
    EXPECT_EQ(save.carro, 1);
    DeleteCurrentCar();
    EXPECT_EQ(save.carro, 0);
    EXPECT_TRUE(save.car_data.empty());
    // Deleting with no cars left must change nothing.
    DeleteCurrentCar();
    EXPECT_EQ(save.vehicles_array, 0);
}

TEST(cars, a_file_made_to_fill_the_memory_does_not) {
    std::string models = "[1", records = "[{}";
    // Each list ends up with 6001 entries. The file is refused as a whole, not cut down to a
    // number that fits; 5000 cars do load in tests/save/loading.cpp.
    for (int i = 0; i < 6000; i++) models += ",1", records += ",{}";
    Vaulk file{"cars", Vaulk::scrambled};
    file.add_value("vehicles", Vaulk::array, nlohmann::json::parse(models + "]"));
    file.add_value("car_data", Vaulk::array, nlohmann::json::parse(records + "]"));
    file.save();
    LoadAllCars();
    EXPECT_TRUE(save.car_data.empty());
    EXPECT_TRUE(logged_error("No copy of the last save is whole"));
}
