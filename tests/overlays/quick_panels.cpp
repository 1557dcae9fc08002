/*
 * Tests the small panels for tuning a car, opened from the garage or while it stands in the dyno
 * room. Inputs go through the same keys, clicks, touches and pad buttons that a player uses, and
 * results are read from the car's own data. Much of it concerns who gets an input when several
 * things could: the panel, its number entry, the menus behind it or the running car.
 */
#include "overlays/quick_panels.h"

#include <gtest/gtest.h>

#include "../garage/home.h"
#include "../readable.h"
#include "../workshop/dyno/visit.h"
#include "garage/state.h"
#include "places/state.h"
#include "player/state.h"
#include "save/touch_layout.h"

using namespace tavrelo;

namespace {

struct adjusting : testing::Test {
    home game{1};
    // Refers straight into the save, so tests set up the car and see the panel's changes through
    // it.
    CarData& car = save.car_data[0];

    void press(button which) { game.tap(which), game.frames(25); }
    void open(quick_panel which) { open_quick_panel(which), game.frames(until_read); }
    void click(const char* text) {
        const drawn_text* found = game.find(text);
        // On failure this leaves only the helper; the test itself goes on.
        ASSERT_TRUE(found) << text;
        game.click(found->x + found->width / 2, found->y + found->height / 2), game.frames(25);
    }
};

}  // namespace

TEST(rev_limit, lies_between_half_and_a_quarter_more_than_the_engine_bears_or_11000) {
    // 6000 gives 7500, a quarter more, while the other two end at 11000. The step is a fiftieth of
    // the way up from half the engine's limit: (7500 - 3000) / 50 = 90 and (11000 - 4000) / 50 =
    // 140.
    for (auto [max_rpm, most, step] : {std::array{6000, 7500, 90}, {8000, 11000, 140}, {10000, 11000, 120}}) {
        EXPECT_EQ(rev_limits(max_rpm).most, most);
        EXPECT_EQ(rev_limits(max_rpm).step, step);
    }
}

TEST_F(adjusting, list_and_hotspots_share_the_focus) {
    // The second entry of the list depends on the carburettor: jets with 1, boost with -1.
    for (auto [carburettor, second] : {std::pair{1, jets_panel}, {-1, boost_panel}}) {
        car.carburador = carburettor;
        press(key::down), press(key::down), press(key::enter);
        EXPECT_EQ(overlays.ajust, second);
        press(key::escape);
        EXPECT_FALSE(overlays.ajust || frontend.options || hub.menu_vehicles);
        // Moves the focus from the list to the hotspots, so that Enter after the loop opens the
        // vehicle menu and no panel.
        press(key::left);
    }
    press(key::enter);
    EXPECT_FALSE(overlays.ajust);
    EXPECT_TRUE(hub.menu_vehicles);
}

TEST_F(adjusting, a_value_is_stepped_dragged_and_typed) {
    click("Turbo");
    press(key::right), press('D');
    EXPECT_DOUBLE_EQ(car.turbo_max, 0.1);
    // The middle of the slider, which starts at 470 and is 175 wide.
    game.click(470 + 175 / 2., 345);
    EXPECT_DOUBLE_EQ(car.turbo_max, 3);
    // A second dot is ignored, a lone dot keeps the old value, 9 is cut to the maximum of 4, and a
    // comma serves as decimal point.
    for (auto [typed, value] : {std::pair{"1.2.5", 1.25}, {".", 1.25}, {"9", 4}, {"1,2", 1.2}}) {
        game.frame(), click("Turbo pressure");
        game.type(typed), press(key::enter);
        EXPECT_EQ(car.turbo_max, value);
    }
    // While a number is being typed, APPLY leaves the panel open; once Escape has ended the entry
    // it closes it.
    click("Turbo pressure"), click("APPLY");
    EXPECT_EQ(overlays.ajust, boost_panel);
    press(key::escape), click("APPLY");
    EXPECT_FALSE(overlays.ajust);
}

TEST_F(adjusting, the_two_jets_are_set_apart_also_by_pad) {
    car.carburador = 3;
    open(jets_panel);
    click("Throttle"), click("Jet adjustment");
    game.type("70"), press(key::enter);
    EXPECT_EQ(car.gicle, 70);
    game.connect_pad(0);
    // Down reaches the second jet, right raises it by one step, and A closes the panel.
    press(pad::down), press(pad::right), press(pad::a);
    EXPECT_EQ(car.gicle_2nd, 1);
    EXPECT_FALSE(overlays.ajust);
}

TEST_F(adjusting, nitrous_costs_what_the_bottle_lacks_now) {
    open(nitrous_panel);
    // Each missing percent costs 40: 5 cost 200, and 37.5 cost 1500, which 1499 cannot pay. There
    // is no partial refill.
    for (auto [left, cash, rest] : {std::array{95.0, 200.0, 0.0}, {62.5, 1499, 1499}, {62.5, 2000, 500}}) {
        car.nitro_capacity = left, world.cash = cash;
        game.frames(until_read), press('R');
        EXPECT_EQ(world.cash, rest);
        EXPECT_EQ(car.nitro_capacity, rest == cash ? left : 100);
    }
    // The last case filled the bottle, so nothing is offered any more.
    EXPECT_FALSE(game.shows("REFILL"));
}

TEST_F(adjusting, the_pad_refills_nitrous_with_the_button_that_otherwise_opens_the_bag) {
    game.connect_pad(0);
    car.nitro_capacity = 50, world.cash = 2000;
    open(nitrous_panel);
    press(pad::x);
    EXPECT_EQ(car.nitro_capacity, 100);
    EXPECT_FALSE(hub.inventory_ui);
}

TEST_F(adjusting, can_be_read_in_every_language) {
    car.carburador = 3, car.nitro_capacity = 0;
    for (quick_panel each : {rev_limit_panel, jets_panel, boost_panel, nitrous_panel}) {
        open(each);
        for (frontend.idioma = 0; frontend.idioma < tongue::count; frontend.idioma++)
            game.frame(), expect_readable(game, "quick panel");
    }
}

TEST_F(adjusting, the_helmet_opens_the_career_but_not_in_free_mode) {
    // Free mode comes first, while the overlay is still closed; the other order would find it open
    // from the click before.
    for (int sandbox : {1, 0}) {
        frontend.sandbox = sandbox;
        game.click(62, 40), game.frame();
        EXPECT_EQ(int(overlays.garage_configs), !sandbox);
    }
}

TEST(corner_buttons, open_jets_and_almanac_in_the_dyno_room_also_while_the_car_runs) {
    dyno_visit game;
    game.owned().carburador = -1;
    // Without jets to set and without the almanac bought, the shortcuts must do nothing.
    game.keys({'1', '2'});
    EXPECT_FALSE(overlays.ajust || overlays.garage_configs);

    game.owned().carburador = 1, places.comprou_dica_vk = workshop.comprou_dina = 1;
    for (bool runs : {false, true}) {
        if (runs) game.visit(game.tv), game.hold('B', 120);
        // The buttons sit lower while the car runs, and the second is always 68 below the first.
        double top = runs ? 124 : 40, jet = game.owned().gicle;
        game.click(62, top), game.frames(40);
        game.keys({key::right, key::backspace}), game.frames(40);
        EXPECT_EQ(game.owned().gicle, jet + 1);
        game.click(62, top + 68), game.frames(60);
        EXPECT_EQ(overlays.garage_configs, showing_almanac);
        game.keys({key::escape}), game.frames(60);
        EXPECT_FALSE(overlays.ajust || overlays.garage_configs || frontend.esc);
        // Using the panels neither starts nor stops the engine.
        EXPECT_EQ(driving.engine, runs);
    }
}

TEST(jets, are_set_on_the_rollers_by_the_gauges_and_with_a_foot_on_the_pedal) {
    dyno_visit game;
    game.disconnect_pad(0);
    CarData& car = game.owned();
    car.carburador = 3, workshop.comprou_dina = 1;
    game.visit(game.tv), game.hold('B', 120);
    game.keys({'1'}), game.frames(40);
    EXPECT_TRUE(game.shows("AFR") && game.shows("KMH"));

    // The touch pedal must stay visible and working with the panel open, which the engine speed
    // proves.
    const TouchButton& pedal = controls_mobile[touch_accelerator];
    game.touch(0, pedal.x, pedal.y), game.frames(30);
    EXPECT_TRUE(game.shows(pedal.picture));
    EXPECT_GT(driving.rpm, 2000);
    game.lift(0);

    const double main = car.gicle, second = car.gicle_2nd;
    game.connect_pad(0);
    // Each of these drives the car here, though pad A closes the panel in the garage. None may
    // close it or move the selection, so the five presses of right all reach the main jet: main +
    // 5.
    for (button drives : {button{'W'}, button{'S'}, button{key::space}, button{pad::a}, button{pad::b}})
        game.keys({drives, key::right});
    game.keys({key::down, key::right});
    EXPECT_EQ((std::array{car.gicle, car.gicle_2nd}), (std::array{main + 5, second + 1}));

    game.keys({pad::start});
    EXPECT_FALSE(overlays.ajust);
    EXPECT_TRUE(driving.engine) << "the run goes on";
}
