/*
 * Pins car prices to exact sums: first for model and mileage alone, then with parts, and last as
 * the junkyard asks. ValorFinalCarro takes no argument but reads the global save, so the second
 * test fills the record there before a call and empties it at the end. junk_car_price works on the
 * car_state it is handed.
 */
#include "catalogue/car_value.h"

#include <gtest/gtest.h>

#include "save/state.h"

using namespace tavrelo;

// A straight line fits model 1 up to 500000 km: 2400 are lost per 250000 km, so 10400 becomes 8000
// and then 5600. Beyond that the price stays, and mileage below zero counts as zero.
TEST(car_value, the_market_pays_by_mileage) {
    const struct {
        int model;
        double km;
        int price;
    } cases[] = {{1, 0, 10400},        {1, 250000, 8000},   {1, 500000, 5600},   {1, 900000, 5600},
                 {1, -5, 10400},       {60, 250000, 10000}, {99, 250000, 10000}, {103, 250000, 10000},
                 {54, 100000, 472000}, {24, 123456, 35132}};
    for (auto& each : cases) EXPECT_EQ(calcular_valor_fipe(each.model, each.km), each.price) << each.model;
}

// A car of model 1 with 250000 km: 8000 without parts. Each case changes the stock car and tells its parts and price.
TEST(car_value, parts_engine_and_title_change_what_a_car_sells_for) {
    const struct {
        const char* why;
        void (*change)(CarData&);
        double parts, price;
    } cases[] = {
        {"stock", [](CarData&) {}, 10, 8010},
        {"pistons count by the cylinder", [](CarData& car) { car.pistao = 3; }, 16010, 24010},
        {"no pistons of level 4", [](CarData& car) { car.pistao = 4; }, 10, 8010},
        {"not yet driven, so no cylinders known", [](CarData& car) { car.pistao = 3, car.n_pistao = 0; }, 10, 8010},
        {"a head does not", [](CarData& car) { car.cabecote = 4; }, 12010, 20010},
        {"first turbo", [](CarData& car) { car.turbo = 1; }, 10, 8010},
        {"turbo", [](CarData& car) { car.turbo = 6; }, 9010, 17010},
        {"supercharger", [](CarData& car) { car.turbo = 7; }, 15010, 23010},
        {"twin turbo", [](CarData& car) { car.turbo = 12; }, 25010, 33010},
        {"engine management", [](CarData& car) { car.velkarotech = 1; }, 5000, 13000},
        {"four-wheel drive", [](CarData& car) { car.tracao = 3; }, 100010, 108010},
        {"rear-wheel drive, as built", [](CarData& car) { car.tracao = 2; }, 10, 8010},
        {"another engine", [](CarData& car) { car.motor = 71; }, -1992.5, 6007.5},
        {"no engine", [](CarData& car) { car.motor = 0, car.ferrovelho = 1; }, 10, 1001.25},
        {"from the junkyard", [](CarData& car) { car.ferrovelho = 1; }, 10, 4005},
    };
    save.carro = 1;
    save.car_data.resize(1);
    for (auto& each : cases) {
        // The reference stays good because the vector is not resized inside the loop. The reset
        // keeps the parts of one case out of the next.
        CarData& car = save.car_data[0] = {};
        car.motor = 1, car.odd = 250000, car.n_pistao = 4;
        each.change(car);
        car_value value = ValorFinalCarro();
        EXPECT_DOUBLE_EQ(value.total_original, 8000) << each.why;
        // The loss for another engine is booked among the parts: 8010 * 0.75 = 6007.5, so they
        // come to -1992.5. The junkyard lowers only the final price: 8010 * 0.5 = 4005, or 8010 *
        // 0.125 = 1001.25 without an engine.
        EXPECT_DOUBLE_EQ(value.total_pecas, each.parts) << each.why;
        EXPECT_DOUBLE_EQ(value.total_final, each.price) << each.why;
    }
    save = {};
    EXPECT_EQ(ValorFinalCarro().total_final, 0) << "no car to sell";
}

TEST(car_value, the_junkyard_asks_little_and_less_without_an_engine) {
    car_state car;
    car.piston = 6;
    car.build.model_id = 1, car.build.odd = 250000, car.build.motor = 71, car.build.tracao = 3, car.build.bielas = 2;
    // Level 2 of bielas adds 2000 for each of the six cylinders. The other engine and the drive
    // add nothing here, though both change the result of ValorFinalCarro.
    EXPECT_DOUBLE_EQ(junk_car_price(car), (8000 + 6 * 2000 + 10) * 0.55);
    car.build.motor = 0;
    EXPECT_DOUBLE_EQ(junk_car_price(car), (8000 + 6 * 2000 + 10) * 0.15);
}
