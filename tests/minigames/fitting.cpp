/*
 * Fits parts from the bag into a car and checks what ends up in the car, what comes back to the
 * bag and what it costs. Most tests put an item in the bag, start its game with use, end it early
 * with skip and compare the car's fields with the bag. Car, bag and cash are shared state, so
 * loops empty the bag before each row, and some rows deliberately build on the car left by the row
 * before. Others break a game off, save and reload around a skip, or measure a drive before and
 * after new parts.
 */
#include "minigames/fitting.h"

#include <gtest/gtest.h>

#include <functional>
#include <set>

#include "../race/street.h"
#include "garage/inventory_window.h"
#include "garage/state.h"
#include "overlays/quick_panels.h"
#include "parts/cart.h"
#include "parts/item_db.h"
#include "parts/part_levels.h"
#include "player/state.h"
#include "save/game_data.h"
#include "workbench.h"

using namespace tavrelo;

namespace {

// GoogleTest builds a new fixture for each test. The game has to be declared before car, since
// members are initialised in that order and the reference is taken from the game.
struct fitting : testing::Test {
    workbench game;
    CarData& car = game.car();

    // Adds items until no more than the given number of slots are free. If fewer are free already,
    // it adds nothing.
    static void fill_bag_but(int slots) {
        while (inventory_free_slots() > slots) inventory_add_item("galao_nitro");
    }
};
using items = workbench::items;

}  // namespace

TEST_F(fitting, every_part_goes_in_and_the_one_before_it_comes_back) {
    std::set<std::string_view> fitted;
    for (const ItemData& item : item_db()) {
        if (item.campo.empty() || item.use_func == "item_use_dinamometro") continue;
        // The carburettor is tried on a car that already has number 8, so there is one to hand
        // back. For all other items it is -1, because fitting injectors would otherwise return the
        // carburettor as a second part and break the check for a single item.
        car.carburador = item.campo == "carburador" ? 8 : -1, car.bicos = 0;
        car.velkarotech = item.id == "velkarotech_sem";
        // Has to be read and copied before the game runs, since fitting overwrites the field it is
        // looked up from.
        std::string before{_inventory_get_item_by_campo(item.campo)};
        parts.inventory = {};
        game.use(item.id, 4);
        game.skip();
        EXPECT_EQ(*car_number(car, item.campo), item.campo_val) << item.id;
        ASSERT_EQ(game.bag().size(), 1u) << item.id;
        EXPECT_EQ(game.bag()[0].first, before);
        fitted.insert(item.campo);
    }
    EXPECT_EQ(fitted.size(), kinds_inside + kinds_outside - 2u) << "the mechanic fits gearboxes and drivetrains";
}

TEST_F(fitting, old_parts_keep_their_health_and_number) {
    // One fitting: how the car is prepared, the item with its number, the whole bag expected
    // afterwards and a check on the car. The number in back can be a health or a count: the old
    // head returns with its 35, but the old pistons as a set of 4, with their health of 61 kept in
    // vida.
    struct row {
        void (*before)(CarData&);
        const char* item;
        double value;
        items back;
        bool (*after)(const CarData&);
    };
    const row rows[] = {
        {[](auto& c) { c.vcabecote = 35; },
         "cabecote_polido",
         40,
         {{"cabecote_original", 35}},
         [](auto& c) { return c.vcabecote == 100; }},
        {[](auto& c) { c.vturbo = 20; },
         "turbo_50_48",
         1,
         {{"turbo_sem", 20}},
         [](auto& c) { return c.vturbo == 100; }},
        {[](auto& c) { c.vpistao = 61; },
         "pistao_forjado",
         4,
         {{"pistao_original", 4}},
         [](auto& c) { return c.vpistao == 100 && parts.inventory[1].vida == 61; }},
        {[](auto& c) { c.carburador = 3, c.bicos = -1; },
         "bicos_80",
         3,
         {{"carburador_3", 1}},
         [](auto& c) { return c.carburador == -1 && c.qtd_bicos == 3; }},
        {[](auto&) {}, "bicos_120", 4, {{"bicos_80", 3}}, [](auto& c) { return c.qtd_bicos == 4; }},
        {[](auto&) {}, "carburador_2", 1, {{"bicos_120", 4}}, [](auto& c) { return c.bicos == -1; }},
        {[](auto& c) { c.carburador = -1, c.bicos = 0; }, "carburador_2", 1, {}, [](auto& c) { return c.bicos == 0; }},
        {[](auto& c) { c.fuel_capacity = 30; },
         "galao_alcool",
         25,
         {},
         [](auto& c) { return c.fuel == 2 && c.fuel_capacity == 25; }},
        {[](auto&) {}, "galao_alcool", 25, {}, [](auto& c) { return c.fuel_capacity == driving.tank; }},
    };
    // The rows run in order on one car. Those with an empty before rely on it: the 3 injectors of
    // bicos_80 come back when bicos_120 goes in, and its 4 come back when the carburettor replaces
    // them. Likewise 25 of alcohol first replaces the 30 of another fuel, and the next 25 is added
    // to it but stops at the tank's size.
    for (auto& each : rows) {
        parts.inventory = {};
        each.before(car);
        game.use(each.item, each.value);
        game.skip();
        EXPECT_EQ(game.bag(), each.back) << each.item;
        EXPECT_TRUE(each.after(car)) << each.item;
    }
}

TEST_F(fitting, a_carburettor_that_was_taken_off_does_not_grow_back) {
    car.motor = 1, car.qtd_bicos = -1;
    // One frame fills in the missing carburettor. Once injectors have replaced it, the frames that
    // follow must leave it at -1 and not fill it in again.
    game.frame();
    ASSERT_EQ(car.carburador, 1);
    game.use("bicos_originais", 4);
    game.skip();
    EXPECT_EQ(car.carburador, -1);
    EXPECT_EQ(game.bag(), (items{{"carburador_1", 1}, {"bicos_originais", 4}}));
}

TEST_F(fitting, a_car_from_the_junkyard_gets_carburettor_and_injectors_with_its_first_engine) {
    car.motor = 0, car.qtd_bicos = -1;
    // A visit without an engine must not use up the -1 in qtd_bicos, because the next visit, with
    // an engine, still has to turn it into carburettor 1 and 4 injectors.
    go_to_room("Garage"), game.frames(2);
    car.motor = 1;
    go_to_room("Garage"), game.frames(2);
    EXPECT_EQ(std::pair(car.carburador, car.qtd_bicos), std::pair(1., 4.));
}

TEST_F(fitting, what_does_not_suit_the_car_begins_no_game) {
    struct row {
        const char* item;
        double value, motor, unit;
        const char* told;
    };
    // Half a unit short of full already counts as full, so the petrol row below is refused.
    car.fuel_capacity = car_to_fit().tank - 0.5;
    // Fields left out of a row are zero: no unit in the car and no message to look for. Sets of 6
    // or 8 are refused with motor 5, while with motor 0 even a set of 4 is.
    for (auto [item, value, motor, unit, told] : {row{"pistao_forjado", 6, 5},
                                                  {"bloco_forjado", 8, 5},
                                                  {"bicos_80", 6, 5},
                                                  {"biela_forjada", 4, 0},
                                                  {"vira_forjado", 100, 0},
                                                  {"bloco_forjado", 4, 0},
                                                  {"comando_media", 100, 0},
                                                  {"velkarotech_sem", 1, 5},
                                                  {"galao_gasolina", 25, 5, 0, "TANK IS FULL"},
                                                  {"velkarotech", 1, 5, 1, "PART ALREADY INSTALLED"},
                                                  {"motor_7", 100, 5, 0, "GO TO VUDE'S WORKSHOP"}}) {
        parts.inventory = {};
        car.motor = motor, car.velkarotech = unit;
        game.use(item, value);
        EXPECT_FALSE(game.playing()) << item;
        EXPECT_EQ(game.bag(), (items{{item, value}}));
        EXPECT_TRUE(!told || game.shows(told)) << item;
    }
}

TEST_F(fitting, needs_a_slot_for_each_part_that_comes_back) {
    struct row {
        const char* item;
        int free;
        bool begins;
    };
    // With a carburettor and injectors both present, bicos_80 sends two parts back, so one free
    // slot is too few. The slot held by the item itself is not counted as free, which is why the
    // tyres are refused at 0. Fuel returns nothing and needs no slot.
    car.carburador = 2, car.velkarotech = 1;
    for (auto [item, free, begins] : {row{"pneu_slick", 0, false},
                                      {"bicos_80", 1, false},
                                      {"bicos_80", 2, true},
                                      {"velkarotech_sem", 0, true},
                                      {"galao_gasolina", 0, true}}) {
        parts.inventory = {};
        inventory_add_item(item, 4);
        // Must follow the adding of the item, so that the free slots are counted with it already
        // in the bag.
        fill_bag_but(free);
        game.use(0);
        EXPECT_EQ(game.playing(), begins) << item;
        if (begins) game.skip();
        else EXPECT_TRUE(game.shows("NOT ENOUGH INVENTORY SPACE"));
        EXPECT_EQ(parts.inventory[0].item_id == item, !begins) << item;
    }
}

TEST_F(fitting, nothing_moves_when_the_game_is_broken_off) {
    game.connect_pad(0);
    std::function<void()> ways[] = {
        [&] { game.click(1150, 38); },
        [&] { game.tap(key::escape); },
        [&] { game.tap(pad::b); },
        [&] { go_to_room("Garage"), game.frames(until_curtain_is_open); },
        [&] { select_car(1), game.skip(), select_car(0); },
        [&] { std::swap(parts.inventory[0], parts.inventory[5]), game.skip(), inventory_organizar(); },
    };
    // Added once for all six rounds. A way that used it up would make the next round fail to
    // start.
    inventory_add_item("pneu_slick");
    for (auto& way : ways) {
        game.use(0);
        ASSERT_TRUE(game.playing());
        way();
        game.frames(2);
        EXPECT_FALSE(game.playing() || first<minigame_object>() || frontend.options);
        EXPECT_EQ(game.bag(), (items{{"pneu_slick", 1}}));
        // Both cars are checked because one of the ways switches cars in the middle of the game,
        // and the tyres must not land on either.
        EXPECT_EQ(car.pneu + save.car_data[1].pneu, 0);
        EXPECT_EQ(world.cash, 1e7);
    }
}

TEST_F(fitting, a_skip_needs_more_than_its_price_and_is_whole_in_the_first_save_after_it) {
    game.use("turbo_50_48");
    // Cash equal to the price is not enough. The skip is refused here and goes through below with
    // one more, which leaves exactly 1.
    double price = world.cash = first<minigame_object>()->value_skip;
    game.skip();
    EXPECT_TRUE(game.playing());
    EXPECT_FALSE(game.shows("SKIP"));

    world.cash = price + 1;
    // This save holds the state before the skip. After the restart the cash, the new turbo and the
    // returned old one must all show the later state, with no mixture of the two.
    SaveGame();
    game.click(1150, 118);
    game.restart("Garage");
    LoadGame(), LoadAllCars(), LoadInventory();
    EXPECT_EQ(world.cash, 1);
    EXPECT_EQ(game.car().turbo, 3);
    EXPECT_EQ(game.bag(), (items{{"turbo_sem", 100}}));
}

TEST_F(fitting, from_the_bag_into_the_car_that_stands_there) {
    game.use("pneu_slick");
    game.skip();
    // Measured with the tyres already on, so that the gain checked at the end comes from the
    // filter and the turbo.
    double power = driving.maxhp;
    parts.inventory = {};
    inventory_add_item("filtro_desempenho"), inventory_add_item("turbo_70_70");
    for (int slot : {0, 1}) {
        game.tap('E'), game.frames(40);
        point at = inventory_ui_object::slot_area(slot).middle();
        game.click(at.x, at.y), game.frames(40);
        at = first<inventory_ui_object>()->use_button().middle();
        game.click(at.x, at.y), game.frames(until_read);
        EXPECT_FALSE(hub.inventory_ui);
        EXPECT_TRUE(game.shows("0/"));
        game.skip();
    }
    EXPECT_GT(driving.maxhp, power);
    EXPECT_GT(driving.turbo_max_perm, 0);
}

TEST_F(fitting, a_game_has_all_presses_to_itself) {
    game.connect_pad(0);
    open_quick_panel(boost_panel);
    game.frames(40);
    game.use("radiador_esportivo");
    // The boost panel is still open beneath the game. If it received the key, the click or the
    // stick, turbo_max would move away from 0.
    game.tap(key::right), game.click(600, 345);
    game.tilt(pad::left_x, 1), game.frames(30), game.tilt(pad::left_x, 0);
    EXPECT_EQ(car.turbo_max, 0);
    game.tap(pad::b), game.frames(2);

    game.use("pneu_slick");
    game.tap(pad::x), game.frame();
    // A hit changes the count from 0/ and a miss starts the flash, so seeing 0/ with no flash
    // would mean that the press was lost.
    EXPECT_FALSE(game.shows("0/") && first<minigame_object>()->mg_flash_t == 0) << "neither hit nor miss";
}

TEST(bought_parts, make_the_next_drive_quicker) {
    street game;
    auto frames_to_100 = [&] {
        game.drive_alone();
        game.start_engine(), game.into_first();
        int frames = 0;
        // The comma counts a frame on each call and then gives the speed check as the result.
        EXPECT_TRUE(game.flat_out([&] { return frames++, driving.kmh >= 100; }));
        go_to_room("Garage"), game.frames(60);
        return frames;
    };
    int before = frames_to_100();

    const CartItem lines[] = {{part_categoria("filtro"), 3}, {part_categoria("cabecote"), 4}};
    DeliveryPlaceOrder(lines, true);
    world.day += 2, world.cash = 1e5;
    DeliveryCheckArrivals(), game.frames(2);
    game.click(950, 566), game.frames(400), game.tap(key::enter), game.frames(2);
    for (int slot : {1, 0}) {
        inventory_use_item(slot), game.frames(until_read);
        game.click(1150, 118), game.frames(100);
    }
    // Asks for more than a 3 percent gain: if the first run took 400 frames, the second has to
    // stay below 388.
    EXPECT_LT(frames_to_100(), 0.97 * before);
}
