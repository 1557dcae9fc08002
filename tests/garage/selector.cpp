/*
 * Tests the list in which the player changes cars, and the card that names the parts of the
 * selected one. Input moves the selection, which shows in save.vehicles_array (the index) and
 * save.carro (the model), while driving.build holds the parts of the car in the garage. The card's
 * lines come from specs_of_selected_car(), so some tests change the car's data and ask for them at
 * once, and others compare them with what was drawn.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "garage/garagem.h"
#include "garage/spec_card.h"
#include "garage/state.h"
#include "home.h"
#include "player/player.h"
#include "player/state.h"

using namespace tavrelo;

namespace {

// Sets the stop directly, so it works wherever the selection was, and leaves thirty frames for the
// list to open.
void open_selector(headless& game) {
    hub.garage_selected = garagem::car;
    game.tap(key::enter);
    game.frames(30);
}

bool lists(std::string_view text) {
    return std::ranges::any_of(specs_of_selected_car(),
                               [&](auto& line) { return line.text.find(text) != line.text.npos; });
}

}  // namespace

TEST(car_selector, takes_the_next_car_into_the_garage_by_every_device) {
    struct {
        const char* device;
        // The swipe goes from x = 640 to 560, so 80 px to the left must count as the next car and
        // not as a tap.
        void (*next)(home& game);
        void (*close)(home& game);
    } devices[] = {
        {"keyboard", [](home& game) { game.tap(key::right); }, [](home& game) { game.tap(key::enter); }},
        {"pointer", [](home& game) { game.click(965, 100); }, [](home& game) { game.click(1230, 40); }},
        {"swipe", [](home& game) { game.touch(0, 640, 60), game.frame(), game.tap(560, 60), game.frame(); },
         [](home& game) { game.tap(1230, 40); }},
        {"pad", [](home& game) { game.connect_pad(0), game.tap(pad::right); }, [](home& game) { game.tap(pad::b); }},
    };
    for (auto& each : devices) {
        // The second step goes from one car of model 4 to another, where save.carro cannot show
        // the change. The motor of 9 on the last car proves that its own parts were loaded.
        home game{1, 4, 4};
        save.car_data[2].motor = 9;
        open_selector(game);
        each.next(game);
        game.frames(30);
        EXPECT_EQ(save.carro, 4) << each.device;
        each.next(game);
        game.frames(30);
        EXPECT_EQ(save.vehicles_array, 2) << each.device;
        EXPECT_EQ(driving.build.motor, 9) << "also when the model is the same, " << each.device;
        // The former car's object must not stay behind beside the new one.
        EXPECT_EQ(count<player>(), 1);
        each.close(game);
        game.frames(30);
        EXPECT_FALSE(hub.menu_vehicles) << each.device;
        EXPECT_EQ(save.vehicles_array, 2) << each.device;
    }
}

TEST(car_selector, knows_a_new_cars_parts_in_its_first_frame) {
    home game{1, 4};
    open_selector(game);
    // Held down and not tapped, so that each frame from the first can be looked at. A text of
    // \"-1x\" would be a count of injectors that has not been filled in yet.
    game.press(key::right);
    for (int i = 0; i < 5; i++) {
        game.frame();
        EXPECT_FALSE(game.shows("-1x")) << i;
    }
    EXPECT_EQ(save.carro, 4);
}

TEST(car_selector, finds_a_car_by_its_number) {
    struct {
        const char* typed;
        // The typed number counts from one, so \"3\" gives index 2. With three cars, 0, 9 and an
        // empty text leave the selection at 0, and in \"x2y\" the letters are ignored.
        int selected;
    } cases[] = {{"3", 2}, {"0", 0}, {"9", 0}, {"", 0}, {"x2y", 1}};
    for (auto& each : cases) {
        home game{1, 4, 8};
        open_selector(game);
        game.click(850, 208);
        game.type(each.typed);
        game.frame();
        game.tap(key::enter);
        game.frames(5);
        EXPECT_EQ(save.vehicles_array, each.selected) << each.typed;
        EXPECT_TRUE(hub.menu_vehicles) << "the press only ended the typing";
    }
}

TEST(spec_card, lists_what_is_fitted) {
    home game{1};
    CarData& car = *save.selected_car();
    car.carburador = 1;
    EXPECT_TRUE(lists("Single Body"));
    EXPECT_FALSE(lists("Injectors"));
    car.carburador = -1, car.bicos = 2, car.qtd_bicos = 8;
    EXPECT_TRUE(lists("8x "));
    EXPECT_FALSE(lists("BROKEN"));
    // A health of -1 makes the card call the part broken.
    car.vcambio = car.vpistao = -1, driving.quebrado = 1;
    EXPECT_TRUE(lists("Transmission BROKEN") && lists("Piston BROKEN"));
    car.ferrovelho = 1;
    EXPECT_TRUE(lists("L / Totaled"));
    // With no motor and a count of -1 the card falls back to four injectors instead of printing
    // the -1.
    car.motor = 0, car.bicos = 0, car.qtd_bicos = -1;
    EXPECT_TRUE(lists("4x ")) << "before its first engine";
    EXPECT_FALSE(lists("Original Vehicle"));
}

TEST(spec_card, keeps_every_language_inside) {
    home game{1};
    CarData& car = *save.selected_car();
    // Giving every part a value and breaking many of them makes the card as full as this test can
    // get it.
    for (auto& field : {"pistao", "bielas", "cabecote", "comando", "vira", "bloco", "admissao", "filtro", "intercooler",
                        "pipe", "embreagem", "pneu", "transmissao", "radiador", "oleo", "nitro", "turbo", "bombas"})
        *car_number(car, field) = 2;
    car.velkarotech = car.cambio_mod = car.ferrovelho = 1, car.bicos = 5, car.qtd_bicos = 12;
    for (double* health : {&car.vcambio, &car.vpistao, &car.vbielas, &car.vcabecote, &car.vcomando, &car.vvira})
        *health = -1;
    for (int language = 0; language < tongue::count; language++) {
        frontend.idioma = language;
        open_selector(game);
        driving.quebrado = 1;
        game.frame();
        for (auto& line : specs_of_selected_car()) {
            auto* drawn = game.find(line.text);
            // An ASSERT, because drawn is used as a pointer right below.
            ASSERT_TRUE(drawn) << line.text;
            EXPECT_TRUE(box(940, 195, 1225, 610).contains({drawn->x, drawn->y})) << line.text;
            EXPECT_LE(drawn->x + drawn->width, 1225) << line.text;
            EXPECT_LE(drawn->y + drawn->height, 612) << line.text;
        }
        // Closing the list lets the next language start with a newly opened card.
        game.tap(key::escape);
        game.frames(30);
    }
}

TEST(car_selector, takes_no_click_while_a_number_is_typed_or_after_it_has_closed) {
    home game{1, 4, 8};
    open_selector(game);
    game.click(850, 208);
    game.frame();
    // This spot would lead to the next car, but while a number is being typed the click may only
    // end the typing.
    game.click(965, 100);
    EXPECT_EQ(save.vehicles_array, 0);
    game.frame();
    game.tap(key::escape);
    ASSERT_FALSE(hub.menu_vehicles) << "the click has ended the typing";
    game.click(965, 100);
    EXPECT_EQ(save.vehicles_array, 0);
}

TEST(car_selector, a_car_that_is_away_leaves_no_shadow) {
    // Either of the two flags alone takes the car out of the garage.
    for (auto away : {&CarData::patio, &CarData::galpao}) {
        home game{1};
        // Checked first, so that the shadow's absence later is known to come from the flag.
        EXPECT_TRUE(game.shows(sprite{"spr_shadow_car"}));
        save.car_data[0].*away = 1;
        game.frame();
        EXPECT_FALSE(game.shows(sprite{"spr_shadow_car"}));
    }
}
