/*
 * Tests the repairs made to the owned cars: missing plates, engines not yet assigned and engines
 * that cannot be there. They work on the global save, where vehicles and car_data belong together
 * by index. own() builds both from nothing, and the destructor empties them for the next test.
 */
#include <gtest/gtest.h>

#include <cctype>

#include "catalogue/original_engines.h"
#include "catalogue/plates.h"
#include "engine/numbers.h"
#include "save/state.h"

using namespace tavrelo;

struct owned_cars : testing::Test {
    ~owned_cars() override { save = {}; }

    void own(std::initializer_list<std::pair<int, double>> models_and_engines) {
        save = {};
        for (auto& [model, engine] : models_and_engines) {
            save.vehicles.push_back(model);
            save.car_data.emplace_back().motor = engine;
        }
    }
    std::vector<double> engines() {
        std::vector<double> found;
        for (auto& car : save.car_data) found.push_back(car.motor);
        return found;
    }
};

TEST_F(owned_cars, plates_are_given_once_and_never_twice) {
    EXPECT_FALSE(PlateExists("AAA-0000"));
    own({{1, 1}, {1, 1}, {1, 1}});
    save.car_data[1].plate = "AAA-0000";
    // Seven values make a plate, three letters and four digits: 0.5 of 26 letters is N, the 14th,
    // and 0.99 of ten digits is 9. Nothing is queued for the third car, so only the form of its
    // plate is checked.
    queue_random({0, 0, 0, 0, 0, 0, 0, 0.99, 0.5, 0, 0, 0.1, 0.2, 0.99});  // a taken plate, then a free one
    EXPECT_EQ(InitializeMissingPlates(), 2);
    EXPECT_EQ(save.car_data[0].plate, "ZNA-0129");
    EXPECT_EQ(save.car_data[1].plate, "AAA-0000");
    std::string form = save.car_data[2].plate;
    for (char& sign : form) sign = std::isupper(sign) ? 'A' : std::isdigit(sign) ? '0' : sign;
    EXPECT_EQ(form, "AAA-0000");
    EXPECT_EQ(InitializeMissingPlates(), 0);
}

TEST_F(owned_cars, a_car_without_an_assigned_engine_gets_one_of_its_models) {
    for (auto [share, engine] : {std::pair{0.49, 13.0}, {0.5, 14.0}}) {
        own({{20, -1}, {60, -1}, {99, -1}, {103, -1}, {20, 0}});
        save.vehicles.push_back(1);  // a model without a record
        queue_random({share});
        InitializeMissingEngines();
        // An engine of -1 is not yet assigned, while 0 means that there is none and is left alone.
        // The queued share decides for model 20, which takes 13 below 0.5 and 14 from there on.
        EXPECT_EQ(engines(), (std::vector<double>{engine, 71, 5, 1, 0}));
    }
}

TEST_F(owned_cars, an_engine_that_cannot_be_there_is_replaced) {
    own({{1, 71}, {1, 0}, {1, 75}, {1, 1e300}, {1, -1}, {60, 71}, {103, 71}, {1, 6}});
    // The three replaced are 71, 75 and 1e300 in model 1. The same 71 belongs in models 60 and
    // 103, so the model decides as well as the number. 1e300 fits no integer and has to be ruled
    // out before a conversion.
    EXPECT_EQ(EmergencyFixEngines(), 3);
    EXPECT_EQ(engines(), (std::vector<double>{1, 0, 1, 1, -1, 71, 71, 6})) << "engine 6 needs all the room there is";
    EXPECT_EQ(EmergencyFixEngines(), 0);
}
