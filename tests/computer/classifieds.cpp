/*
 * Tests buying, selling and the renewal of ads, partly by calling buy_car and partly through the
 * buttons of the site. The fixture draws the ads before it opens the site. Owned cars are models
 * in save.vehicles with their records in save.car_data; vehicles_array is the index of the
 * selected car and carro its model. The ads live in catalogue, their timer and the player's money
 * in world.
 */
#include "catalogue/classifieds.h"

#include <gtest/gtest.h>

#include "../patience.h"
#include "catalogue/car_value.h"
#include "catalogue/labels.h"
#include "computer/car_deals.h"
#include "computer/computer.h"
#include "engine/testing.h"
#include "frontend/state.h"
#include "overlays/state.h"
#include "save/cars.h"
#include "save/state.h"
#include "world/achievements.h"
#include "world/state.h"

using namespace tavrelo;

namespace {

struct classifieds_site : testing::Test {
    headless game{"Computer"};

    classifieds_site() {
        AtualizarAnuncios();
        frontend.criou_personagem = 1;
        game.frames(80);
        first<computer>()->open(app::classifieds);
        game.frames(2);
    }

    void press(std::string_view label) {
        game.frames(until_read);
        auto place = game.place_of(label);
        ASSERT_TRUE(place) << label;
        game.click(place->x, place->y);
    }
    // A fixed point on the canvas, so it holds only while the window lies where it opened.
    void press_refresh() { game.click(910, 184); }
};

}  // namespace

TEST_F(classifieds_site, a_car_costs_a_little_more_than_its_price) {
    ZevListing ad{.model = 8, .odd = 100000, .motor = 4};
    // Cash equal to the price is not enough. One more is needed, though only the price is taken,
    // which leaves 1. A refused purchase may leave neither a car nor an achievement behind.
    world.cash = calcular_valor_fipe(8, 100000);
    EXPECT_FALSE(buy_car(ad));
    EXPECT_TRUE(save.vehicles.empty());
    EXPECT_TRUE(world.granted.empty());
    world.cash++;
    EXPECT_TRUE(buy_car(ad));
    EXPECT_TRUE(world.granted.contains(int(achievement::car_bought)));
    EXPECT_EQ(world.cash, 1);
}

TEST_F(classifieds_site, a_car_comes_as_advertised_and_as_worn_as_it_is_old) {
    struct {
        int model, km;
        double turbo, turbo_max, bicos, at;
        int least_pistons, most_pistons;
    } cases[] = {{1, 0, 0, 0, 0, 0, 85, 100},
                 {28, 250000, 1, 0.6, 2, 0, 68, 85},
                 {29, 500000, 1, 1, 3, 1, 50, 70},
                 {35, 250000, 0, 0, 2, 1, 68, 85},
                 {45, 0, 1, 0.6, 2, 1, 85, 100}};
    for (auto& each : cases) {
        double least = 100, most = 0;
        // Wear is drawn from a range that falls with the mileage, such as 85 to 100 at 0 km and 50
        // to 70 at 500000 km. Both ends have to turn up exactly, so with far fewer purchases the
        // test could fail by chance.
        for (int i = 0; i < 300; i++) {
            // Emptying the garage makes the bought car the first one, which is the case where it
            // is selected at once.
            save = {};
            world.cash = 1e9;
            ASSERT_TRUE(buy_car({each.model, each.km, rgb(1, 2, 3), 12, 33}));
            const CarData& car = save.car_data.at(0);
            EXPECT_EQ(car.fuel, car.bombas);
            least = std::min(least, car.vpistao), most = std::max(most, car.vpistao);
        }
        const CarData& car = save.car_data[0];
        EXPECT_EQ(save.carro, each.model) << "the first car is driven at once";
        EXPECT_EQ(car.odd, each.km);
        EXPECT_EQ(car.carcolor, rgb(1, 2, 3));
        EXPECT_EQ(car.roda, 12);
        EXPECT_EQ(car.motor, 33);
        EXPECT_EQ(car.turbo, each.turbo) << each.model;
        EXPECT_EQ(car.turbo_max, each.turbo_max) << each.model;
        EXPECT_EQ(car.bicos, each.bicos) << each.model;
        EXPECT_EQ(car.at, each.at) << each.model;
        EXPECT_EQ(least, each.least_pistons);
        EXPECT_EQ(most, each.most_pistons);
    }
}

TEST_F(classifieds_site, another_car_does_not_change_the_selection) {
    AddNewCar(1), AddNewCar(2);
    // select_car takes an index, so this is the car of model 2.
    select_car(1);
    world.cash = 1e9;
    ASSERT_TRUE(buy_car({.model = 3, .odd = 1000, .motor = 4}));
    EXPECT_EQ(save.vehicles, (std::vector{1, 2, 3}));
    EXPECT_EQ(save.vehicles_array, 1);
    EXPECT_EQ(save.carro, 2);
}

TEST_F(classifieds_site, selling_leaves_the_first_car_selected) {
    for (int model : {1, 2, 3, 4}) AddNewCar(model);
    select_car(2);
    // Read before the sale, since ValorFinalCarro looks at the selected car and the sale changes
    // the selection.
    double before = world.cash, value = ValorFinalCarro().total_final;
    // The first press leads to the sale page, the second one sells.
    press("SELL");
    press("SELL");
    EXPECT_EQ(save.vehicles, (std::vector{1, 2, 4}));
    EXPECT_EQ(save.vehicles_array, 0);
    EXPECT_EQ(save.vehicle_s, 1);
    EXPECT_EQ(save.carro, 1);
    EXPECT_DOUBLE_EQ(world.cash, before + value);
}

TEST_F(classifieds_site, only_a_car_that_is_at_home_can_be_sold) {
    struct {
        int cars, selected, galpao;
    } cases[] = {{0, 0, 0}, {1, 0, 1}, {1, 5, 0}};
    // The cases are no car, a car in the galpao and a selection past the end of the list. In the
    // last one, reading the record without checking the index would run outside the vector.
    for (auto& each : cases) {
        save.vehicles.assign(each.cars, 1);
        save.car_data.assign(each.cars, {});
        save.vehicles_array = each.selected;
        if (each.cars) save.car_data[0].galpao = each.galpao;
        press("SELL");
        EXPECT_EQ(overlays.ntc, 1) << each.cars << each.selected << each.galpao;
        game.frames(60);
        game.tap(key::enter);
        EXPECT_EQ(overlays.ntc, 0);
        game.frames(30);
    }
}

TEST_F(classifieds_site, new_ads_cost_150_unless_the_site_is_the_sponsor) {
    struct {
        double cash;
        int sponsor;
        double left;
        bool renewed;
        const char* message;
    } cases[] = {{149, 0, 149, false, "INSUFFICIENT FUNDS"},
                 {150, 0, 0, true, "YOU SPENT $150"},
                 {0, 4, 0, true, "ADS UPDATED"}};
    press("BUY");
    for (auto& each : cases) {
        game.frames(120);
        // Set after the wait, because the timer runs on with the frames.
        world.cash = each.cash, world.patrocinio = each.sponsor, world._zev_ad_timer = 110;
        // Marks the old ad: the -1 is gone only if the ads have been drawn again.
        catalogue._zev_ad[0].odd = -1;
        press_refresh();
        game.frame();
        EXPECT_EQ(world.cash, each.left);
        EXPECT_EQ(catalogue._zev_ad[0].odd != -1, each.renewed);
        EXPECT_EQ(world._zev_ad_timer, 110) << "the next ones come when they would have come";
        EXPECT_TRUE(game.shows(each.message));
    }
}

TEST_F(classifieds_site, shows_its_list_again_when_the_ads_renew) {
    press("BUY");
    press("USED");
    press(CarNames(catalogue._zev_ad_semi[3].model));
    game.frames(25);
    // The selection holds the model of the car, not its place in the list.
    EXPECT_EQ(catalogue._zev_ad_selected, catalogue._zev_ad_semi[3].model);
    EXPECT_TRUE(game.place_of("Original Vehicle"));
    // One second short of the 180 at which the ads renew. 61 frames are just over a second, enough
    // to bring the renewal, which closes the open ad and starts the clock at 03:00 again.
    world._zev_ad_timer = 179;
    game.frames(61);
    EXPECT_FALSE(game.place_of("Original Vehicle"));
    EXPECT_TRUE(game.place_of("03:00"));
}
