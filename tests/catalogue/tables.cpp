/*
 * Checks the lookups that turn the number of a model, an engine or a rival into figures and names.
 * GetCar, GetEngine and GetCarIA write into a car_state handed to them; the tests look at which
 * fields they overwrite, which they leave, and what a number without a row gives. GetPiston and
 * several of the naming functions read globals instead, so the fixture resets five of them after a
 * test.
 */
#include <gtest/gtest.h>

#include "catalogue/ai_cars.h"
#include "catalogue/car_models.h"
#include "catalogue/engines.h"
#include "catalogue/labels.h"
#include "frontend/state.h"
#include "garage/state.h"
#include "player/state.h"
#include "save/cars.h"
#include "save/state.h"
#include "world/state.h"

using namespace tavrelo;

struct catalogue_tables : testing::Test {
    ~catalogue_tables() override { frontend = {}, save = {}, hub = {}, world = {}, driving = {}; }
};

TEST_F(catalogue_tables, a_model_gives_its_body_and_leaves_alone_what_it_does_not_say) {
    car_state car;
    car.ef = 12;
    GetCar(car, 39);
    EXPECT_EQ(car.picture, sprite{"spr_mancox"});
    EXPECT_EQ(car.drive, all_drive);
    EXPECT_EQ(car.ef, 0);

    // A fresh car is needed, as the 2 expected below is the default of the field.
    car = {};
    GetCar(car, 100);  // the Christmas edition says no frontal area
    EXPECT_EQ(car.area_frontal, 2);
    EXPECT_EQ(car.tank, 41);

    car.espaco_litros = 700;
    GetCar(car, 601);  // no model
    EXPECT_EQ(car.weight, 0.796);
    EXPECT_EQ(car.picture, sprite{"spr_busca"});
    // The fallback sets weight and picture but not this field, so the 700 from before is still
    // there.
    EXPECT_EQ(car.espaco_litros, 700);
}

TEST_F(catalogue_tables, part_prices_count_the_cylinders_of_the_model_until_its_engine_is_known) {
    for (auto [model, cylinders] : {std::pair{22, 5}, {31, 3}, {5, 8}, {54, 4}, {0, 4}}) {
        save.carro = model;
        GetPiston();
        // GetPiston writes the count both to the save and to the driven car, and the two have to
        // agree. Model 0 gives four cylinders.
        EXPECT_EQ(save.n_pistao, cylinders);
        EXPECT_EQ(driving.piston, cylinders);
    }
}

TEST_F(catalogue_tables, an_engine_replaces_all_that_the_one_before_it_said) {
    car_state car;
    // Engine 68 goes first because it has seven gears: ratios left over from it would show up as
    // more than four on engine 1.
    GetEngine(car, 68);
    EXPECT_EQ(car.max_gears(), 7);
    GetEngine(car, 1);
    EXPECT_EQ(car.max_gears(), 4);
    EXPECT_EQ(car.motor_nome, "AAR1300");
    EXPECT_DOUBLE_EQ(car._base_pistao, 144);
    EXPECT_DOUBLE_EQ(car._resistence_bielas, 155.25);
    EXPECT_DOUBLE_EQ(car._base_vira, 144);
    EXPECT_DOUBLE_EQ(car._resistence_bloco, 99);
    EXPECT_EQ(car._tempmaior115, 0.45);

    car.gear_ratios[0] = 5;
    // The original ratios are a copy of their own, so changing the gearbox does not change what
    // the engine came with.
    EXPECT_EQ(car.original_ratios[0], 9);

    // 0 stands for a car without an engine, and 72 is one past 71, which other tests use as a
    // valid engine. They get the figures of a fallback engine instead of keeping those of engine
    // 1.
    for (double none : {0.0, -1.0, 72.0, 1e300}) {
        GetEngine(car, none);
        EXPECT_EQ(car.motor_nome, "AAR1600");
        EXPECT_DOUBLE_EQ(car._base_bloco, 224) << "engine 3 has the same name and a weaker block";
    }
}

TEST_F(catalogue_tables, rivals_have_figures_of_their_own) {
    car_state car;
    car.maxhp = 500;
    GetCarIA(car, 3);
    EXPECT_EQ(car.maxhp, 168);
    EXPECT_EQ(car._hp_inicial, 168);
    EXPECT_EQ(car.min_rpm, 1000);
    EXPECT_EQ(car.build.fuel, 0);

    car = {};
    GetCarIA(car, 101);  // traffic may draw it, the table has no row for it
    EXPECT_EQ(car.maxtorque, 77);
    EXPECT_EQ(car.drive, rear_drive);
    EXPECT_EQ(car.picture, sprite{"spr_busca"});
    EXPECT_EQ(car.valvulas, 8);
    EXPECT_EQ(car.comando_type, sohc);
}

TEST_F(catalogue_tables, a_car_has_one_name_in_the_list_and_one_when_described) {
    save.carro = 100;
    save.vehicle_s = 8;
    EXPECT_STREQ(CarNames(100), "Busca X.E.");
    EXPECT_STREQ(Names(), "Busca Xmas Edition");
    EXPECT_STREQ(Types(), "Hatch");
    hub.menu_vehicles = 1;  // the selector is open: the highlighted car counts
    EXPECT_STREQ(Names(), "Santono");
    // The list has texts of its own, so the same model may read differently here and in Names().
    EXPECT_STREQ(NamesList(8), "Santonho");
    EXPECT_STREQ(Types(), "Sedã");
    EXPECT_EQ(CofreVeh(8), "320L");

    frontend.idioma = 0;
    EXPECT_STREQ(TractionVeh(39), "INTEGRAL");
    // Both models have a price and an engine but no name. The lookups still have to answer with a
    // text.
    for (int unnamed : {99, 103}) {
        EXPECT_STREQ(CarNames(unnamed), "Desconhecido");
        EXPECT_EQ(CofreVeh(unnamed), "Desconhecido");
        EXPECT_STREQ(TractionVeh(unnamed), "Desconhecido");
    }
}

TEST_F(catalogue_tables, the_weakest_part_tells_the_health_of_the_engine) {
    EXPECT_STREQ(GetHealthEngine(), "") << "without a car";
    save.car_data.resize(1);
    const std::pair<double, const char*> cases[] = {{70, "HEALTHY"}, {69.9, "NORMAL"}, {50, "USED"},  {30, "CRITICAL"},
                                                    {10, "SEVERE"},  {5, "BROKEN"},    {-1, "BROKEN"}};
    // One part at a time is worn while the others keep the defaults of CarData, which must be
    // healthy themselves for 70 to read HEALTHY. 69.9 no longer does.
    for (auto part : {&CarData::vpistao, &CarData::vbielas, &CarData::vcomando, &CarData::vcabecote, &CarData::vvira,
                      &CarData::vbloco})
        for (auto& [health, word] : cases) {
            save.car_data[0] = {};
            save.car_data[0].*part = health;
            EXPECT_STREQ(GetHealthEngine(), word) << health;
        }
}

TEST_F(catalogue_tables, the_fitted_drivetrain_has_a_name_once_it_is_known) {
    frontend.idioma = 0;
    save.car_data.resize(1);
    for (auto& [driven, name] : {std::pair{1, "DIANTEIRA"}, {2, "TRASEIRA"}, {3, "4X4"}, {-1, "Desconhecido"}}) {
        save.car_data[0].tracao = driven;
        EXPECT_STREQ(N_Traction(), name);
    }
    // Seasons run from 1 to 4, so 5 is the first number past them.
    world.state = 5;
    EXPECT_STREQ(State(), "Desconhecido");
}
