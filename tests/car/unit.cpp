/*
 * Checks what manage_engine does to a car whose mixture and ignition come from the maps in its
 * record. A bench builds maps that miss the wanted mixture by a chosen amount, run feeds the same
 * state in frame after frame, and the tests read the power, the wear and the warnings that result.
 * lambda_target supplies the wanted mixture and has a test of its own.
 */
#include "car/unit.h"

#include <gtest/gtest.h>

#include "car/stages.h"
#include "ecu/state.h"
#include "engine/testing.h"
#include "frontend/state.h"

using namespace tavrelo;

namespace {

// A warm engine at full throttle on the road, whose mixture and ignition are as wanted. Its best advance at 4400
// rev/min is 31.25 degrees without boost.
struct bench {
    headless game;
    car_state car{.key_up = true, .engine = true, .temp = 90, .gear = 3, .kmh = 80};
    CarData record{.rpm = 6000, .velkarotech = 1};
    driving_rules rules;
    double rpm = 4400;

    // Inverts the mixture formula to find the fuel that gives lambda_off. Without boost air is
    // 0.9325 at 4400 rev/min, so the map is filled with 49.325 for an offset of 0, and with 11.825
    // for 0.15: a positive offset means less fuel.
    bench(double lambda_off = 0, double advance = 31.25, double boost = 0) {
        car.max_rpm = 6000;
        car.turbo_pressure = boost;
        double air = (boost + 1) * (0.85 + rpm / 8000 * 0.15);
        record.vinjecao.fill((50 + 50 * boost) * (1 + ((air - 1) * 0.04 - lambda_off) / 0.2));
        record.vignicao.fill(advance);
        // The measured mixture starts at its final value, so the first frame already counts.
        car.lambda = lambda_target(car, 6000, boost, rpm) + lambda_off;
    }
    void run(int frames = 1) {
        for (int each = 0; each < frames && car.engine; each++) {
            // Revs, power and acceleration are put back before each call, so the results show the
            // effect of the last frame alone: 150 hp means a factor of 1.5. The loop ends early
            // once the engine stops.
            car.rpm = rpm, car.hp = car.torque = 100, car._acceleration = 4;
            manage_engine(car, record, rules);
        }
    }
};

}  // namespace

TEST(unit, wants_a_mixture_by_load_and_camshaft) {
    car_state car;
    EXPECT_NEAR(lambda_target(car, 6000, 0, 800), 0.925, 1e-9);
    EXPECT_NEAR(lambda_target(car, 6000, 0, 3000), 0.971, 1e-9);
    car.build.comando = 3;  // its peak is the limit
    EXPECT_NEAR(lambda_target(car, 6000, 1.5, 8000), 0.78, 1e-9);
}

TEST(unit, rewards_good_maps) {
    // Power and acceleration follow the mixture: with an offset of 0 they are 150 and 10 at three
    // different advances. The advance shows in the torque. With a boost of 0.5 the smaller advance
    // gives 160, the larger one 60.
    struct {
        double lambda_off, advance, boost;
        double hp, acceleration, torque;
    } cases[] = {
        {0, 31.25, 0, 150, 10, 126.667}, {0.018, 39.25, 0, 135, 6, 160},  {-0.06, 23.25, 0, 100, 4, 75},
        {-0.18, 34.45, 0, 70, 2, 140},   {0, 22.1125, 0.5, 150, 10, 160}, {0, 38.1125, 0.5, 150, 10, 60},
    };
    for (auto& each : cases) {
        bench test{each.lambda_off, each.advance, each.boost};
        test.run();
        EXPECT_NEAR(test.car.hp, each.hp, 1e-3) << each.advance;
        EXPECT_NEAR(test.car._acceleration, each.acceleration, 1e-3) << each.advance;
        EXPECT_NEAR(test.car.torque, each.torque, 1e-3) << each.advance;
    }
}

TEST(unit, ruins_an_engine_on_bad_maps_but_not_in_the_story) {
    struct {
        const char* warning;
        double lambda_off, advance;
        double CarData::*harmed;
        double loss;  // in a frame
        bool stops;
        double boost = 0;
    } cases[] = {
        {"", 0.15, 31, &CarData::vpistao, 0.15 * 0.15 * 0.2625, false},
        {"FUEL STARVATION", 0.135, 31, &CarData::vbloco, 0.075 * 0.08 * 0.2625, true, -0.5},
        {"", -0.15, 31, &CarData::vcabecote, 0.15 * 0.12 * 0.2625, false},
        {"PRE-IGNITION", 0, 49, &CarData::vbielas, 1.8 * 0.2 * 0.2625, false},
        {"PRE-IGNITION", 0, 55, &CarData::vpistao, 6 * 0.6 * 0.2625, true},
    };
    for (auto& each : cases)
        for (bool wears : {true, false}) {
            bench test{each.lambda_off, each.advance, each.boost};
            frontend.idioma = tongue::en;
            test.rules.wears = wears;
            test.run();
            // wears counts as 1 or 0, so without wear the expected loss is 0 and the part stays at
            // 100.
            EXPECT_NEAR(100 - test.record.*each.harmed, wears * each.loss, 1e-6) << each.warning;
            EXPECT_EQ(test.car.engine, !(wears && each.stops)) << each.warning;
            EXPECT_EQ(is_playing("snd_pre_detonation"), wears && each.advance == 55);
            if (wears) { EXPECT_EQ(test.car.vk_name, each.warning); }
        }
}

TEST(unit, spares_an_engine_that_is_being_tuned_and_never_stops_one_off_the_throttle) {
    // Mixture and advance are both ones that do harm in the test above, but here 30 frames must
    // leave the piston whole.
    bench test{0.15, 55};
    ecu.menuvk = unit_page::dash;
    test.car.key_up = false;
    test.run(30);
    EXPECT_EQ(test.record.vpistao, 100);
    EXPECT_TRUE(test.car.engine);
}

TEST(unit, limits_advance_and_duty) {
    bench test{0, 60, 1};
    // The revs change after the constructor has filled the maps for 4400, which does not matter
    // here, as the fuel is overwritten on the next line.
    test.rpm = 7000, test.rules.wears = test.car.key_up = false;
    test.record.vinjecao.fill(200);
    test.run(60);
    // The map asks for 60 degrees and 52.5 are given. Of the 200 asked for as fuel 90 remain, or
    // 105 with the other injectors. The revs are set to 7000 before each call and must come out
    // below 6000.
    EXPECT_DOUBLE_EQ(test.car.ignicao, 52.5);
    EXPECT_NEAR(test.car.injecao, 90, 1e-3);
    EXPECT_LT(test.car.rpm, 6000);
    test.record.bicos = 2;
    test.run(60);
    EXPECT_NEAR(test.car.injecao, 105, 1e-3);
}
