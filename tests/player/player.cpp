/*
 * Checks the player's car piece by piece: how fitted parts change its figures, how a player object
 * takes it over from the save, and how wheelies, smoke and exhaust flames behave. The tests of
 * parts and wheelies fill a car_state and call one function on it. The others create objects in a
 * simulated game and work through globals: save holds the car's record, driving its running state.
 */
#include "player/player.h"

#include <gtest/gtest.h>

#include <cmath>

#include "../race/street.h"
#include "ai/impound.h"
#include "car/exhaust.h"
#include "car/flames.h"
#include "car/part_effects.h"
#include "car/smoke.h"
#include "car/wheelie.h"
#include "computer/state.h"
#include "engine/numbers.h"
#include "engine/testing.h"
#include "garage/state.h"
#include "player/state.h"
#include "save/cars.h"
#include "save/state.h"
#include "team/state.h"
#include "world/state.h"

using namespace tavrelo;

namespace {

// Adds the car and selects it; the record is fetched after that, as selected_car goes by the
// selection. The result refers to the save itself, so what a test writes there is what a player
// created later finds.
CarData& own_car(int model, int engine) {
    save.vehicles_array = AddNewCar(model);
    save.carro = save.vehicle_s = model;
    CarData& record = *save.selected_car();
    record.motor = engine;
    return record;
}

car_state fitted(const CarData& build) {
    car_state car;
    car.build = build;
    // Round stock figures make the shares easy to read: 154.5 hp means that the parts add 54.5
    // percent, and a torque of 213.75 is 42.5 percent more than 150.
    car.maxhp = car._hp_inicial = 100;
    car.maxtorque = car._torque_inicial = 150;
    fit_parts(car);
    return car;
}

}  // namespace

TEST(parts, add_shares_of_the_stock_engine) {
    CarData build;
    build.pistao = 3, build.cabecote = 4, build.fuel = 2, build.escape = 1;
    EXPECT_DOUBLE_EQ(fitted(build).maxhp, 154.5);
    EXPECT_DOUBLE_EQ(fitted(build).maxtorque, 213.75);
    // Going back to 0 gains 2.5 hp, so the share of a part can be negative.
    build.escape = 0;
    EXPECT_DOUBLE_EQ(fitted(build).maxhp, 157);

    build = {};
    build.turbo = 1, build.admissao = 1, build.intercooler = 2, build.pipe = 1;
    // Efficiency is multiplied, not added: 0.8 * 16/15 * 7/8 * 11/10 is about 0.821. When admissao
    // does not suit the engine its 16/15 drops out, which leaves 0.77, but the part stays in the
    // build.
    EXPECT_NEAR(fitted(build).turbo_efficiency, 0.8 * 16 / 15 * 7 / 8 * 11 / 10, 1e-12);
    build.admissao = 2;  // for two banks of injectors, which are not there
    EXPECT_NEAR(fitted(build).turbo_efficiency, 0.8 * 7 / 8 * 11 / 10, 1e-12);
    EXPECT_EQ(fitted(build).build.admissao, 2);
}

TEST(parts, tyres_replace_the_grip_of_the_drivetrain_but_not_its_weight) {
    CarData build;
    build.tracao = 2;
    EXPECT_EQ(fitted(build)._others_aderencia, 0.8);
    build.pneu = 2;
    // Replaced, not combined: 0.8 * 2 would be 1.6. The weight of 0.15 is still that of the
    // drivetrain.
    EXPECT_EQ(fitted(build)._others_aderencia, 2);
    EXPECT_EQ(fitted(build).weight, 0.15);
}

TEST(parts, only_gear_ratios_that_can_work_are_used) {
    CarData build;
    build.cambio = 5, build.cambio_mod = 1;
    // No gears, a zero, a negative, an infinite ratio and eleven gears: each such list is refused
    // as a whole, and the five gears of the gearbox stay.
    for (auto bad : {std::vector<double>{}, {4, 0, 2}, {4, -1, 2}, {4, INFINITY, 2}, std::vector<double>(11, 2)}) {
        build.gears_mod = bad;
        EXPECT_EQ(fitted(build).max_gears(), 5);
    }
    // Four usable ratios take the place of the five, while original_ratios keeps the stock set.
    build.gears_mod = {8, 5, 3, 2};
    EXPECT_EQ(fitted(build).gear_ratios, build.gears_mod);
    EXPECT_EQ(fitted(build).original_ratios.size(), 5u);
}

TEST(player_car, is_made_ready_from_its_record) {
    headless game;
    CarData& record = own_car(1, 1);
    record.comando = 2, record.fuel_capacity = -3;
    // Left over from an earlier room. Creating the player resets gear and temperature but must not
    // touch the heat of the tyres.
    driving.heat_tire = 70, driving.gear = 3, driving.temp = 120;
    create<player>();
    EXPECT_EQ(record.rpm, 5500) << "the engine's limit, before any part raises it";
    EXPECT_EQ(driving.max_rpm, 5800);
    EXPECT_EQ(record.fuel_capacity, 0);
    EXPECT_EQ(record.tracao, driving.drive);
    EXPECT_EQ(driving.gear, 0);
    EXPECT_EQ(driving.temp, 45);
    EXPECT_EQ(driving.heat_tire, 70) << "tyres stay warm from room to room";
}

TEST(player_car, without_a_car_stands_there_and_does_nothing) {
    headless game;
    create<player>();
    game.frames(3);
    EXPECT_TRUE(game.sprites().empty());
}

TEST(player_car, leaves_its_speed_behind_in_the_room) {
    for (const char* room : {"Garage", "Cidade"}) {
        headless game;
        driving.kmh = 180;
        go_to_room(room), game.frames(2);
        EXPECT_EQ(driving.kmh, 0) << room;
    }
}

TEST(player_car, that_is_impounded_can_be_bought_back) {
    headless game{"Garage"};
    CarData& record = own_car(10, 1);
    record.patio = 3;
    hub.menu_vehicles = frontend.criou_personagem = 1;
    // Clears away players that came with the room, so that only the one created next, at a known
    // place, is on show.
    for (player* other : all<player>()) other->remove();
    create<player>(580, 300);
    double fee = PatioValor(record);
    // One short of the fee withholds the button; further down the exact fee is enough and leaves
    // 0.
    world.cash = fee - 1;
    game.frame();
    EXPECT_TRUE(game.shows("SEIZED VEHICLE"));
    EXPECT_FALSE(game.shows("RECLAIM"));
    EXPECT_FALSE(game.shows(sprite{"spr_100f"}));

    world.cash = fee;
    game.frames(until_curtain_is_open + until_read);
    const drawn_text* button = game.find("RECLAIM");
    ASSERT_TRUE(button);
    game.click(button->x + 5, button->y + 5);
    EXPECT_EQ(record.patio, 0);
    EXPECT_EQ(world.cash, 0);
    game.frame();
    EXPECT_TRUE(game.shows(sprite{"spr_100f"}));

    record.galpao = 1, team.emp_nome = "Scuderia Fumo";
    game.frame();
    EXPECT_TRUE(game.shows("Scuderia Fumo"));
    EXPECT_FALSE(game.shows(sprite{"spr_100f"}));
}

TEST(wheelie, strong_rear_driven_cars_rise_to_their_angle_and_settle) {
    CarData build;
    build.tracao = 2;
    car_state car{.key_up = true, .rpm = 5000, .torque = 1200, .gear = 1, .kmh = 10, ._acceleration = 20};
    car.max_rpm = 6000;
    car.wheelie_accel_s = 20;
    int costs_grip = 0;
    double highest = 0;
    for (int frame = 1; frame <= 400; frame++) {
        calculate_wheelie(car, build, 1);
        highest = std::max(highest, car.wheelie_angle);
        // Keeps the first frame on which the wheelie is active. Frames count from 1, so 0 can mean
        // that it has not happened yet.
        if (car.wheelie_active && !costs_grip) costs_grip = frame;
    }
    EXPECT_EQ(costs_grip, 15);
    EXPECT_NEAR(car.wheelie_angle, 11.7, 0.01);
    // The car swings above 11.7 before it settles there.
    EXPECT_GT(highest, car.wheelie_angle);

    // Goes on with the raised car, so the bar has to bring it down and not merely keep it down.
    build.wheeliebar = 1;
    for (int frame = 1; frame <= 400; frame++) calculate_wheelie(car, build, 1);
    EXPECT_EQ(car.wheelie_angle, 0);
    EXPECT_FALSE(car.wheelie_active);
}

TEST(tyre_smoke, takes_grip_as_long_as_it_is_there) {
    headless game;
    driving.build.tracao = 2, driving.torque = 250, driving._acceleration = 4;
    create<smoke_lixar>().take_grip_of(driving);
    create<smoke_lixar>().take_grip_of(driving);
    EXPECT_EQ(grip_lost_to_spin(driving), 6);
    EXPECT_EQ(grip_lost_to_spin(car_state{}), 0) << "another car";
    driving._acceleration = 3;
    // Made at an _acceleration of 3 instead of 4, this one adds nothing to the 6 of the first two.
    create<smoke_lixar>().take_grip_of(driving);
    EXPECT_EQ(grip_lost_to_spin(driving), 6);
    game.frames(120);
    EXPECT_EQ(grip_lost_to_spin(driving), 0);
}

TEST(exhaust, burns_what_the_engine_did_not) {
    // Each row changes one value. Against the good mixture these are lambda, rpm or afr; the row
    // on the move differs from the one above it only by 130 km/h instead of 50.
    struct {
        const char* what;
        double rpm, kmh, lambda, afr;
        double flame;  // its size, 0 none
        sprite smoke;
    } cases[] = {
        {"a good mixture", 3000, 50, 0.85, 12.5, 0, "spr_smoke"},
        {"a little too rich", 3000, 50, 0.80, 12.5, 0.375, "spr_smoke"},
        {"throttle closed at high speed of the engine", 6000, 50, 0.85, 12.5, 0.45, "spr_smoke"},
        {"the same on the move", 6000, 130, 0.85, 12.5, 0, "spr_new_explo"},
        {"too lean", 3000, 50, 0.85, 13, 0, "spr_smoke5"},
    };
    for (auto& each : cases) {
        headless game{"Rua"};
        CarData& record = own_car(1, 1);
        record.rpm = 7000, record.velkarotech = 1, record.carburador = 1;
        player& car = create<player>(400, 500);
        driving.engine = true, driving.litros = 2;
        driving.rpm = each.rpm, driving.kmh = each.kmh, driving.lambda = each.lambda, driving.afr = each.afr;
        // A fixed random number makes the puff and the size of the flame repeatable. The effect is
        // then called once by hand, without a frame, so exactly one smoke may exist.
        queue_random({0});
        draw_exhaust_fx(car, record, {}, "Player");
        ASSERT_EQ(count<smoke>(), 1) << each.what;
        EXPECT_EQ(first<smoke>()->picture, each.smoke) << each.what;
        EXPECT_NEAR(first<fogo>() ? first<fogo>()->how.yscale : 0, each.flame, 1e-9) << each.what;
    }
}

TEST(exhaust, a_flame_outlives_the_last_car_and_a_ghost_does_not_smoke) {
    street game;
    game.line_up();
    // The rival's smoke would satisfy burns as well.
    first<ia_car>()->remove();
    // Puts the revs back to the car's limit at each check, so the engine is held there for as long
    // as game.until keeps asking.
    auto burns = [&] {
        driving.rpm = game.car().rpm;
        return first<fogo>() || first<smoke>();
    };
    desktop.invisible = 1;
    // Time for smoke from before the switch to vanish.
    game.frames(200);
    EXPECT_FALSE(game.until(burns, 5));
    desktop.invisible = 0;
    ASSERT_TRUE(game.until([&] { return burns() && first<fogo>(); }, 5));
    // The flame is now left without a car and has to burn out by itself.
    DeleteCurrentCar();
    EXPECT_TRUE(game.until([] { return !first<fogo>(); }, 5));
}
