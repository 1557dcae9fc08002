/*
 * Checks the tables that say how each car model is put together: its layers, wheels, lamps and
 * scale. Some tests go through all models and hold them to rough limits, which catches a slip in
 * any one entry; others pin exact numbers for a few. The configurations are asked for directly, so
 * no game has to run.
 */
#include "render/car_config.h"

#include <gtest/gtest.h>

#include <numeric>

#include "car/car_state.h"

namespace tavrelo {
namespace {

std::vector<int> all_models() {
    std::vector<int> models(60);
    std::iota(models.begin(), models.end(), 1);
    // Beyond the unbroken run from 1 to 60 there are three separate numbers; a new model must be
    // added here to be covered.
    models.insert(models.end(), {100, 101, 102});
    return models;
}

TEST(car_config, has_every_layer_of_every_model) {
    for (int model : all_models()) {
        CarConfig car = get_car_config(model, {});
        for (sprite layer :
             {car.misc2_sprite, car.susp_sprite, car.body_sprite, car.vidros_sprite, car.misc_sprite, car.aero_sprite})
            EXPECT_TRUE(layer) << model;
        EXPECT_EQ(car.draw_order.size(), 11u);
        EXPECT_EQ(get_car_config_ia(model, 0).draw_order.size(), 10u);
    }
}

TEST(car_config, stands_on_the_road_with_its_lamps_at_its_ends) {
    for (int model : all_models()) {
        CarConfig car = get_car_config(model, {});
        SCOPED_TRACE(car.body_sprite.name());
        // The drawn radius of the tyre. At a scale of 1.15 and no scale_mod it is 35 * 1.21 =
        // 42.35, so the axle should lie near 57.65 for the tyre to touch the road at 100.
        double tyre = 35 * (car_scale(model) + car.front_wheel.scale_mod + 0.06);
        EXPECT_NEAR(car.front_wheel.y + tyre, 100, 13);
        EXPECT_LT(car.rear_bright.x, car.rear_wheel.x);
        EXPECT_GT(car.front_bright.x, car.front_wheel.x);
        EXPECT_LE(std::abs(car.seat.x), 150);
        CarConfig small = get_car_config_ia(model, 0);
        // Allows 233 to 317 between the axles; model 60 has 155 + 138 = 293.
        EXPECT_NEAR(small.front_wheel.x - small.rear_wheel.x, 275, 42);
        CarConfig near = get_car_config_RODOVIA(model, 0);
        // The two values may differ from the usual view as long as their sum stays the same.
        EXPECT_EQ(near.auxiliar_y + near.rear_wheel.y, car.auxiliar_y + car.rear_wheel.y) << "off its wheels";
    }
}

TEST(car_config, turns_the_driven_wheels_with_the_engine) {
    // Two different angles tell the axles apart: the driven one takes angle, the other
    // angle_frente.
    car_state car{.angle = 20, .angle_frente = 5};
    car.drive = 1;
    EXPECT_EQ(get_car_config(2, car).front_wheel.angle, 20);
    EXPECT_EQ(get_car_config(2, car).rear_wheel.angle, 5);
    car.drive = 2;
    EXPECT_EQ(get_car_config(1, car).rear_wheel.angle, 20);
    EXPECT_EQ(get_car_config_RODOVIA(1, 7).rear_wheel.angle, 7);
}

TEST(car_config, keeps_the_places_that_the_art_gives) {
    CarConfig pickup = get_car_config(10, {});
    EXPECT_EQ(car_scale(10), 1.15);
    EXPECT_EQ(pickup.rear_wheel.x, -185);
    EXPECT_EQ(pickup.front_wheel.x, 243);
    EXPECT_EQ(pickup.auxiliar_y, 20);
    EXPECT_TRUE(pickup.blower);
    EXPECT_FALSE(get_car_config(1, {}).blower);
    const double usual = get_car_config(2, {}).inter->y;
    EXPECT_EQ(get_car_config(2, {}, 1).inter->y, usual - 11) << "over the kit's fog lamp";
    // A kit number without an entry falls back to the usual place instead of failing.
    for (double unknown : {-1., 999.}) EXPECT_EQ(get_car_config(2, {}, unknown).inter->y, usual);

    CarConfig small = get_car_config_ia(60, 0);
    EXPECT_EQ(small.rear_wheel.x, -138);
    EXPECT_EQ(small.front_wheel.x, 155);

    CarConfig mirrored = get_car_config_HISTORY(601, 0);
    EXPECT_EQ(mirrored.rear_wheel.x, -207);
    EXPECT_EQ(mirrored.front_wheel.x, 184);
}

TEST(car_config, draws_nothing_of_an_unknown_model) {
    // 601 is known to get_car_config_HISTORY alone, so these two lookups must treat it like any
    // stranger.
    for (int model : {0, 99, 601}) {
        EXPECT_TRUE(get_car_config(model, {}).draw_order.empty());
        EXPECT_TRUE(get_car_config_ia(model, 0).draw_order.empty());
        EXPECT_FALSE(get_car_config(model, {}).body_sprite);
    }
}

}  // namespace
}  // namespace tavrelo
