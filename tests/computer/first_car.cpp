// From the first money to the first car, as a player does it.
#include "catalogue/car_value.h"
#include "new_player.h"
#include "world/state.h"

using namespace tavrelo;

namespace {

// The class adds nothing to its base; it gives the suite a name of its own, to which the devices
// are bound at the end.
class first_car : public new_player {};

TEST_P(first_car, is_bought_found_at_home_sold_and_replaced) {
    EXPECT_EQ(world.cash, 35500);
    sit_down_at_the_computer();
    press("ZEV");
    press("BUY");
    advertise(8, 200000);
    press("Santono");
    press("BUY");
    game.frame();
    EXPECT_TRUE(game.shows("CAR ACQUIRED SUCCESSFULLY!"));
    ASSERT_EQ(save.vehicles, std::vector{8});
    // The advertisement carries no price, so the sum paid has to be the value of model 8 at 200000
    // km, to the last digit.
    double left = 35500 - calcular_valor_fipe(8, 200000);
    EXPECT_EQ(world.cash, left);
    EXPECT_EQ(catalogue._zev_ad_selected, -1);
    stand_up();
    EXPECT_TRUE(game.shows("Santono"));
    look_at_the_card();

    // A copy, so that the plate found after the restart is compared with the text from before it.
    std::string plate = save.car_data[0].plate;
    game.restart();
    come_home();
    ASSERT_EQ(save.vehicles, std::vector{8}) << "it is still there the next day";
    EXPECT_EQ(save.car_data[0].plate, plate);
    EXPECT_EQ(save.car_data[0].roda, 7);
    EXPECT_EQ(save.carro, 8);
    EXPECT_EQ(world.cash, left);

    if (GetParam() == gamepad) game.connect_pad(0);
    sit_down_at_the_computer();
    press("ZEV");
    press("SELL");
    // The first press opens the page, the second sells the car shown there.
    press("SELL");
    game.frame();
    EXPECT_TRUE(game.shows("CAR SOLD SUCCESSFULLY!"));
    EXPECT_TRUE(save.vehicles.empty());
    // Only a gain is asked for; the amount is left open.
    EXPECT_GT(world.cash, left);

    press("BUY");
    advertise(2, 300000);
    press("Bol");
    press("BUY");
    EXPECT_EQ(save.vehicles, std::vector{2});
    EXPECT_EQ(save.carro, 2);
}

INSTANTIATE_TEST_SUITE_P(with, first_car, testing::Values(mouse, finger, gamepad, keyboard), name_of_device);

}  // namespace
