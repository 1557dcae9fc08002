/*
 * Checks which models and engines the used-car ads may draw. Single draws are made exact by
 * queueing the random values beforehand, while whole sets of ads are drawn 300 times and judged by
 * what may and may not turn up. MotorEhOriginal is tested by itself and then used to judge the
 * drawn ads.
 */
#include "catalogue/classifieds.h"

#include <gtest/gtest.h>

#include <set>

#include "catalogue/state.h"
#include "engine/numbers.h"

using namespace tavrelo;

TEST(classifieds, used_cars_have_their_usual_engines_with_these_chances) {
    // Drawn: above 350000 km first whether it is the common engine, then a share of all weights.
    const struct {
        double km;
        std::initializer_list<double> drawn;
        int engine;
    } cases[] = {
        {0, {0.571}, 1},           {0, {0.572}, 2},
        {0, {0.857}, 2},           {0, {0.858}, 3},
        {350000, {0}, 1},          {350001, {0.333}, 4},
        {350001, {0.334, 0}, 1},   {500000, {0.9, 0.9009}, 1},
        {500000, {0.9, 0.901}, 2}, {500000, {0.9, 0.9909}, 2},
        {900000, {0.9, 0.991}, 3}, {250000, {0.699}, 1},
        {250000, {0.7}, 2},
    };
    // At 0 km the bounds fit weights of 4, 2 and 1 for engines 1, 2 and 3: 4/7 is 0.5714 and 6/7
    // is 0.8571. At 500000 km they fit 100, 10 and 1, as 100/111 is 0.9009. Exactly 350000 km
    // still skips the draw for the common engine, or the 0 would give engine 4.
    for (auto& each : cases) {
        queue_random(each.drawn);
        EXPECT_EQ(_zev_sortear_motor(1, each.km), each.engine) << each.km << " km, " << *each.drawn.begin();
    }
    EXPECT_EQ(_zev_sortear_motor(15, 300000), 21);
}

TEST(classifieds, an_engine_counts_as_original_when_used_cars_come_with_it) {
    // Model 20 may be given engine 13 when its record has none yet, but that does not make the
    // engine original.
    EXPECT_FALSE(MotorEhOriginal(20, 13));
    EXPECT_TRUE(MotorEhOriginal(20, 5));
    EXPECT_TRUE(MotorEhOriginal(103, 4));
}

TEST(classifieds, new_ads_close_the_open_one_and_keep_old_and_newer_cars_apart) {
    std::set<int> old_cars, newer_cars;
    for (int i = 0; i < 300; i++) {
        catalogue._zev_ad_selected = 5;
        AtualizarAnuncios();
        EXPECT_EQ(catalogue._zev_ad_selected, -1);
        for (int place = 0; place < 6; place++) {
            auto &old = catalogue._zev_ad[place], &newer = catalogue._zev_ad_semi[place];
            old_cars.insert(old.model);
            newer_cars.insert(newer.model);
            EXPECT_LE(newer.odd, 250000);
            EXPECT_EQ(newer.roda, old.roda);
            // Engine 4 is the common one that high mileage can bring in place of a usual engine.
            EXPECT_TRUE(old.motor == 4 || MotorEhOriginal(old.model, old.motor));
        }
    }
    EXPECT_GE(old_cars.size(), 28u);
    EXPECT_GE(newer_cars.size(), 32u);
    for (int car : old_cars) EXPECT_FALSE(newer_cars.contains(car));
    for (int never : {60, 99, 100, 102}) EXPECT_FALSE(old_cars.contains(never) || newer_cars.contains(never));
    catalogue = {};
}
