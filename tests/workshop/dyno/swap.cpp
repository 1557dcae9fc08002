/*
 * Plays through swapping an engine, gearbox or drive in the dyno room. A part used from the bag
 * becomes a pending request, and a yes to the question changes the car record, the cash and the
 * bag. The swap_request tests stop at the question and check refusals, while the swap_service
 * tests answer it. Results are read from the globals workshop, world and parts and from owned().
 * These last from one table row to the next, so the loops enter the room again or put fields back
 * before reusing them.
 */
#include <gtest/gtest.h>

#include "engine/numbers.h"
#include "frame/screens.h"
#include "garage/state.h"
#include "parts/item_db.h"
#include "places/state.h"
#include "save/game_data.h"
#include "visit.h"

namespace tavrelo {
namespace {

TEST(swap_request, needs_room_in_the_bay_and_money_for_the_labour) {
    struct row {
        std::string item;
        double cash;
        const char* refusal;
    };
    // The biggest engine is looked up by litres, so the row holds whatever the item list contains.
    // Items other than engines, and engines whose campo_val is 0, count as 0.
    const ItemData& largest = *std::ranges::max_element(item_db(), {}, [](const ItemData& item) {
        return item.campo == "motor" && item.campo_val ? _inventory_get_motor_litros(item.campo_val) : 0;
    });
    const row rows[] = {{largest.id, 1e6, "ENGINE BAY SPACE"},
                        {"motor_3", 2499, "INSUFFICIENT FUNDS"},
                        {"motor_3", 2500},
                        {"manual_6m", 3499, "INSUFFICIENT FUNDS"},
                        {"manual_6m", 3500},
                        {"tracao_4x4", 9999, "INSUFFICIENT FUNDS"},
                        {"tracao_4x4", 10000}};
    dyno_visit game;
    for (auto& [item, cash, refusal] : rows) {
        game.enter();
        parts.inventory[0] = {item, 100};
        world.cash = cash;
        game.keys({pad::x, pad::a, pad::a}), game.frames(12);
        // Accepted rows hold exactly the labour, so cash is also the price to be shown: 2500 for
        // an engine, 3500 for a gearbox, 10000 for a drive.
        EXPECT_TRUE(game.shows(refusal ? refusal : "$" + number_text(cash))) << item << " " << cash;
        // An accepted request closes the bag and a refusal leaves it open; neither takes money
        // yet.
        EXPECT_EQ(bool(workshop.dinamometro_pendente), !refusal);
        EXPECT_EQ(bool(hub.inventory_ui), bool(refusal));
        EXPECT_EQ(world.cash, cash);
    }
}

TEST(swap_request, is_refused_for_what_the_car_has_or_lacks_already) {
    dyno_visit game;  // its model drives the rear wheels
    world.cash = 1e6;
    auto refusal_of = [&](const char* item) {
        game.use(inventory_add_item(item));
        // An accepted request is called off with escape below, so that the next item does not meet
        // one still pending.
        if (!workshop.dinamometro_pendente) return game.shows("ALREADY INSTALLED");
        game.keys({key::escape}), game.frames(20);
        return false;
    };
    CarData& car = game.owned();
    EXPECT_TRUE(refusal_of("tracao_traseira"));

    const std::vector<double> as_built, own{9, 6.5, 3.7, 2.1};
    const struct {
        const char* item;
        double cambio, at, cambio_mod;
        std::vector<double> gears_mod;
        double vcambio;
        bool refused;
    } gearboxes[] = {
        {"transmissao_original", -1, 0, 0, as_built, 100, true},
        {"manual_4m", 1, 0, 0, as_built, 100, true},
        {"manual_4m", 1, 0, 0, as_built, 60, false},              // worn
        {"auto_4m", 4, 0, 0, as_built, 100, false},               // made manual
        {"manual_4m", 1, 0, 1, as_built, 100, false},             // forged
        {"transmissao_original", 1, 0, 1, as_built, 100, false},  // forged
        {"transmissao_desempenho", 1, 0, 1, as_built, 100, true},
        {"transmissao_desempenho", 1, 0, 1, as_built, -1, false},  // broken
        {"transmissao_desempenho", -1, 0, 1, own, 100, false},     // its four gears, with an engine that has six
    };
    for (auto& each : gearboxes) {
        car.cambio = each.cambio, car.at = each.at, car.cambio_mod = each.cambio_mod;
        car.gears_mod = each.gears_mod, car.vcambio = each.vcambio;
        // The row number goes into the message because several rows share an item name.
        EXPECT_EQ(refusal_of(each.item), each.refused) << each.item << " " << &each - gearboxes;
        game.frames(200);
    }

    // motor_0 is the item that takes an engine out, so with motor already 0 it has nothing to
    // remove.
    car.motor = 0;
    game.use(inventory_add_item("motor_0"));
    EXPECT_TRUE(game.shows("NO ENGINE"));
    EXPECT_EQ(std::pair(workshop.dinamometro_pendente, world.cash), std::pair(0, 1e6));
}

TEST(swap_service, exchanges_engines_with_all_that_is_in_them) {
    dyno_visit game;
    CarData& car = game.owned();
    // Read before the swap, which overwrites car.motor.
    std::string old = "motor_" + number_text(car.motor);
    car.bielas = 2, car.vbielas = 40, car.vbloco = 70;
    // The engine brings one inner part in place 0, level 1 at health 80, which the car holds as
    // pistao and vpistao. The block ends at 100, not at the 55 given here.
    game.use(inventory_add_motor("motor_3", 55, {{{1, 80}}}));
    EXPECT_TRUE(game.shows("$2500"));
    game.say_yes(pad::a), game.frames(game.lift_time);
    EXPECT_TRUE(game.shows("VUDE IS WORKING"));
    game.frames(game.work_time + game.lift_time);
    EXPECT_TRUE(in_room("Oficina"));

    EXPECT_EQ(world.cash, 7500);
    EXPECT_EQ((std::array{car.motor, car.pistao, car.vpistao, car.bielas, car.vbloco}),
              (std::array{3., 1., 80., 0., 100.}));
    EXPECT_TRUE(inventory_slot_is_empty(0));
    // The old engine lands in slot 1, not in the slot the new one left, so an engine swap needs a
    // second slot. Its value is the block's 70, and place 1 inside it keeps the bielas.
    const InventorySlot& back = parts.inventory[1];
    EXPECT_EQ(back.item_id, old);
    EXPECT_EQ((std::array{back.value, back.inside->at(1).level, back.inside->at(1).health}),
              (std::array{70., 2., 40.}));
}

TEST(swap_service, fits_gearboxes_and_drives_and_takes_engines_out) {
    const struct {
        const char* item;
        double cambio, at, cambio_mod, tracao;
    } cases[] = {{"gsd_6m", 7, 1, 0, 2},
                 {"manual_6m", 3, 0, 0, 2},
                 {"transmissao_original", 5, 0, 0, 2},
                 {"transmissao_forjada", 5, 1, 0, 2},
                 {"transmissao_desempenho", 5, 1, 1, 2},
                 {"tracao_4x4", 5, 1, 1, 3}};
    dyno_visit game;
    CarData& car = game.owned();
    world.cash = 1e6;
    for (auto& each : cases) {
        car.cambio = 5, car.at = car.cambio_mod = 1, car.tracao = 2, car.vcambio = -1, car.gears_mod = {9, 6, 3};
        game.use(inventory_add_item(each.item));
        // click_on() runs only two frames after the click, so the record changes with the yes and
        // not when the work ends.
        game.click_on("YES");
        EXPECT_EQ((std::array{car.cambio, car.at, car.cambio_mod, car.tracao}),
                  (std::array{each.cambio, each.at, each.cambio_mod, each.tracao}))
            << each.item;
        // tracao starts at 2 and only the 4x4 row changes it, so tracao == 2 picks out the gearbox
        // rows.
        EXPECT_EQ(car.vcambio == 100 && car.gears_mod.empty(), each.tracao == 2);
        inventory_remove_item(0);
        game.enter();
    }
    game.use(inventory_add_item("motor_0"));
    game.click_on("YES");
    EXPECT_EQ(car.motor, 0);
}

TEST(swap_service, gives_back_only_what_was_bought_and_is_whole) {
    dyno_visit game;  // its model drives the rear wheels
    CarData& car = game.owned();
    world.cash = 1e6;
    // The car is not reset between rows, so a row takes out what an earlier one fitted: the 4x4
    // gives back the front drive of the first row, and gsd_6m gives back the auto_5m.
    const struct {
        const char* item;
        double vcambio;  // before
        const char* comes_back;
    } swaps[] = {{"tracao_dianteira", 100, ""},
                 {"tracao_4x4", -1, "tracao_dianteira"},
                 {"manual_6m", 100, ""},
                 {"auto_5m", -1, ""},
                 {"gsd_6m", 40, "auto_5m"}};
    auto fit = [&](int slot) { game.use(slot), game.click_on("YES"), game.enter(); };
    for (auto& each : swaps) {
        parts.inventory = {};
        car.vcambio = each.vcambio;
        fit(inventory_add_item(each.item));
        EXPECT_EQ(parts.inventory[0].item_id, each.comes_back) << each.item;
    }
    save_now(), LoadInventory();
    fit(0);
    EXPECT_EQ(car.vcambio, 40) << "as worn as it was";
}

TEST(swap_service, charges_nothing_for_what_it_does_not_do) {
    dyno_visit game;
    double motor = game.owned().motor;
    inventory_add_item("motor_3");
    // 2500 is enough to ask but not to pay: the yes needs 2501, and until then the request stays
    // pending.
    world.cash = 2500;
    game.use(0), game.click_on("YES");
    EXPECT_TRUE(workshop.dinamometro_pendente) << "he wants more than the labour";
    game.keys({key::escape}), game.frames(10);

    world.cash = 2501;
    // A full bag has no place for the engine that would come out, so the yes ends the request with
    // everything as it was.
    while (inventory_add_item("tracao_4x4") != -1) {}
    game.use(0), game.click_on("YES");
    EXPECT_TRUE(game.shows("NOT ENOUGH INVENTORY SPACE"));
    EXPECT_FALSE(workshop.dinamometro_pendente || workshop.dino_elevador || frontend.esc);
    EXPECT_EQ(world.cash, 2501);
    EXPECT_EQ(game.owned().motor, motor);
    EXPECT_EQ(parts.inventory[0].item_id, "motor_3");
}

TEST(swap_service, is_asked_for_from_the_bag_whatever_that_was_opened_over) {
    for (button opens : {pad::left_shoulder, pad::right_shoulder, pad::a}) {  // jets, almanac, drawer
        dyno_visit game;
        game.owned().carburador = places.comprou_dica_vk = 1;
        inventory_add_item("manual_6m");
        game.keys({opens}), game.frames(40);
        // Without this, a button that opened nothing would leave the bag over the bare room and
        // the case would prove nothing.
        EXPECT_TRUE(room_covered());
        for (button each : {pad::x, pad::a, pad::a}) game.tap(each), game.frames(40);
        EXPECT_TRUE(game.shows("$3500"));
        game.say_yes(pad::a), game.frames(game.lift_time);
        EXPECT_EQ(game.owned().cambio, 3);
        EXPECT_EQ(game.texts().size(), 2u) << "that he works, and for how long";
    }
}

TEST(swap_service, never_parts_the_money_from_the_work) {
    for (bool saves : {false, true}) {
        dyno_visit game;
        inventory_add_item("manual_6m");
        save_now();
        // 500 frames end in the middle of the work, after the lift's 265. A save made there must
        // already hold the payment, the gearbox and the emptied slot together; without one, the
        // earlier save brings back all three.
        game.use(0), game.click_on("YES"), game.frames(500);
        game.keys({key::escape});
        EXPECT_TRUE(frontend.esc);
        if (saves) save_now();
        game.restart("Garage");
        load_whole_game();
        EXPECT_EQ(world.cash, saves ? 6500 : 10000);
        EXPECT_EQ(game.owned().cambio == 3, saves);
        EXPECT_EQ(inventory_has_item("manual_6m") == -1, saves);
    }
}

}  // namespace
}  // namespace tavrelo
