/*
 * Visits "FerroVelho" by finger, mouse, keys and pad to dig for parts, sell one, buy wrecks and
 * leave the close-ups. in_junkyard supplies a yard with three cars and a large purse, and find_of
 * steers the random numbers so that a chosen part turns up. Where a price matters, the test sets
 * cash to one below it and then to the price itself, so a refusal and a sale that leaves 0 are
 * both seen. places.ferrovelho_menu tells which close-up is open.
 */
#include "places/junkyard/junkyard.h"

#include "../readable.h"
#include "catalogue/car_value.h"
#include "engine/numbers.h"
#include "garage/inventory_window.h"
#include "parts/state.h"
#include "places/junkyard/junk_car.h"
#include "places/junkyard/scrap_heap.h"
#include "player/player.h"
#include "visit.h"

namespace tavrelo {
namespace {

struct in_junkyard : visit {
    // The empty list replaces visit's default model, so the player owns no car yet. A visit may
    // bring fewer than three wrecks, so the room is entered again until three stand there and the
    // tests can rely on entries 6 and 7.
    in_junkyard() : visit{"FerroVelho", {}} {
        while (count<junk_car>() < 3) go_to_room("FerroVelho"), frame();
        frames(60);
        world.cash = 1000000;
    }
    void tap_and_wait(double x, double y) {
        tap(x, y);
        frames(60);
    }
    void press_and_wait(button which) {
        tap(which);
        frames(60);
    }
};

// Makes the next attempt find this item in this condition, by queueing the numbers it will draw.
// An item missing from the table leaves before at 0, which draws the first entry instead.
scrap_find find_of(std::string_view item, int condition) {
    double before = 0, all = 0;
    for (auto& drop : fv_drop_table()) {
        if (drop.item_id == item) before = all;
        all += drop.chance;
    }
    // The 0 lets the attempt succeed. The second number falls one unit of weight past the entries
    // before the item. The third picks one of the 76 conditions from 20 to 95: for 60 it is 40.5 /
    // 76, which scales back to 40.5, is cut to 40 and gives 20 + 40. The added half keeps rounding
    // away from the border.
    queue_random({0, (before + 1) / all, (condition - 20 + 0.5) / 76, 0.99});
    return fv_tentar_drop().value();
}

TEST(scrap, the_table_names_items_and_a_third_of_the_attempts_find_one) {
    headless game;
    int weights = 0, found = 0;
    for (auto& drop : fv_drop_table()) {
        EXPECT_TRUE(inventory_get_item_data(drop.item_id)) << drop.item_id;
        weights += drop.chance;
    }
    EXPECT_EQ(weights, 1557);
    for (int i = 0; i < 2000; i++) found += fv_tentar_drop().has_value();
    // 700 of 2000 is 35 percent. The standard deviation is about sqrt(2000 * 0.35 * 0.65) = 21, so
    // 70 allows for more than three of them.
    EXPECT_NEAR(found, 700, 70);
}

TEST(scrap, the_player_gets_what_he_paid_for) {
    struct {
        const char* item;
        double value;
        double times;  // the price of one
    } cases[] = {{"pistao_forjado", 8, 2},
                 {"cabecote_polido", 60, 1},
                 {"bloco_forjado", 6, 1},
                 {"motor_7", 60, 1},
                 {"turbo_50_48", 1, 1}};
    for (auto& each : cases) {
        headless game;
        save.n_pistao = 6;
        scrap_find find = find_of(each.item, 60);
        take_along(find);
        EXPECT_EQ(parts.inventory[0].item_id, each.item);
        EXPECT_EQ(parts.inventory[0].value, each.value) << each.item;
        // The tenth on top of the sell price is cut to a whole number before it is multiplied: a
        // sell price of 55 gives 60.5, then 60, and twice that is 120, not 121.
        EXPECT_EQ(find.fv_item_preco, int(inventory_get_sell_price(0) * 1.1) * each.times) << each.item;
    }
}

TEST(junkyard, a_finger_finds_buys_and_sells_a_part) {
    in_junkyard game;
    ferrovelho_lixo& owner = *first<ferrovelho_lixo>();
    game.tap_and_wait(890, 460);
    // At 35 percent an attempt, 50 failures in a row have a chance of about 0.65 to the power of
    // 50, less than one in a billion.
    for (int i = 0; i < 50 && !owner.fv_encontrou; i++) game.tap(700, 480), game.frames(8);
    game.tap(700, 480);  // once too often, on CANCEL
    game.frames(40);
    ASSERT_TRUE(owner.fv_encontrou);

    // One short of the price, BUY must bring nothing; with that one added, the same part costs the
    // whole purse.
    world.cash = owner.find.fv_item_preco - 1;
    game.tap_on("BUY");
    EXPECT_TRUE(inventory_slot_is_empty(0));
    world.cash++;
    game.frames(until_read);
    game.tap_on("BUY");
    EXPECT_EQ(world.cash, 0);
    EXPECT_EQ(places.ferrovelho_menu, junkyard_menu) << "the hut lies under the button";

    // Asked while the part still lies in slot 0, because the sale empties it.
    const int resale = inventory_get_sell_price(0);
    game.frames(60);
    game.tap_and_wait(420, 420);
    EXPECT_TRUE(game.shows(sprite{"spr_roberval_idle"}) || game.shows(sprite{"spr_roberval_speak"}));
    auto& window = *first<inventory_ui_object>();
    auto tap_in = [&](const box& area) { game.tap_and_wait(area.middle().x, area.middle().y); };
    tap_in(window.slot_area(0));
    tap_in(window.use_button());
    tap_in(window.yes_button);
    tap_in(window.close_area());
    EXPECT_EQ(world.cash, resale);
    EXPECT_EQ(places.ferrovelho_menu, junkyard_menu);
}

TEST(junkyard, every_click_digs_also_on_the_spot_of_the_one_that_opened_the_search) {
    for (int apart : {12, 35}) {
        in_junkyard game;
        game.click(890, 460);
        for (int i = 0; i < 8 && !first<ferrovelho_lixo>()->fv_encontrou; i++) {
            // Otherwise the sound of the click before could still be playing and pass for a new
            // one.
            stop(sound{"snd_plug"});
            game.frames(apart - 1), game.click(890, 460);
            EXPECT_TRUE(is_playing("snd_plug")) << i;
        }
    }
}

TEST(junkyard, a_first_car_is_bought_by_pad_and_stands_in_the_garage) {
    in_junkyard game;
    game.connect_pad(0);
    // With entry 6 gone, the steps below end at 7. Of three cars, this one and the one bought
    // leave the single car counted later.
    junk_car::with_entry(6)->remove();
    for (button each : {pad::left, pad::a, pad::right, pad::a}) game.press_and_wait(each);
    ASSERT_EQ(junkyard.ferrovelho_npc, 7);
    car_state& wreck = junk_car::with_entry(7)->car;
    wreck.build.motor = 0, wreck.build.pneu = 2;
    // A copy, taken after the two changes above, because the wreck leaves the yard with the sale.
    const CarData build = wreck.build;

    world.cash = junk_car_price(wreck) - 1;
    game.press_and_wait(pad::a);
    EXPECT_FALSE(game.shows("YES"));
    world.cash = junk_car_price(wreck);
    // The second press follows a frame after the question appears and must not answer it. The
    // purchase takes a deliberate step left and another press.
    game.tap(pad::a);
    game.frame();
    game.press_and_wait(pad::a);
    EXPECT_TRUE(save.vehicles.empty()) << "a double press";
    game.press_and_wait(pad::left), game.press_and_wait(pad::a);
    EXPECT_EQ(world.cash, 0);
    EXPECT_EQ(count<junk_car>(), 1);

    // The car is compared only after a restart and a load, so the values come from the save.
    game.restart("Garage");
    LoadAllCars();
    game.frames(5);
    ASSERT_TRUE(first<player>());
    const CarData& own = *save.selected_car();
    EXPECT_EQ(save.carro, build.model_id);
    EXPECT_EQ(own.ferrovelho, 1);
    for (auto field : {&CarData::motor, &CarData::odd, &CarData::pneu, &CarData::vbloco, &CarData::carcolor})
        EXPECT_EQ(own.*field, build.*field);
}

TEST(junkyard, no_car_has_fuel_that_ruins_its_pump) {
    in_junkyard game;
    for (int visits = 0; visits < 20; visits++) {
        // Kinds of fuel count from 1 and bombas from 0: a fuel of 3 needs bombas of at least 2.
        // The wrecks change between visits, hence the repetition.
        for (const junk_car* each : all<junk_car>()) EXPECT_LE(each->car.build.fuel - 1, each->car.build.bombas);
        go_to_room("FerroVelho"), game.frame();
    }
}

TEST(junkyard, a_finger_buys_a_car_and_finds_the_way_out) {
    in_junkyard game;
    game.tap_and_wait(1194, 450);
    game.tap_and_wait(700, 600);
    // tap_on fails if its label is not on the screen, so the second BUY also proves that NO leads
    // back to the offer.
    for (const char* label : {"BUY", "NO", "BUY", "YES"}) game.tap_on(label), game.frames(60);
    EXPECT_EQ(save.vehicles.size(), 1u);
    game.tap_and_wait(114, 450);  // back
    game.tap_and_wait(114, 450);  // the sign to the city stands in the same place
    EXPECT_EQ(room_name(), "Cidade");
}

TEST(junkyard, every_close_up_is_left_by_going_back_or_by_the_inventory) {
    for (button leaves : {key::escape, button{'E'}})
        for (bool lot : {false, true}) {
            in_junkyard game;
            if (lot) game.tap_and_wait(1194, 450);
            game.tap_and_wait(lot ? 450 : 890, lot ? 430 : 460);
            ASSERT_EQ(places.ferrovelho_menu, lot ? inspecting_car : searching_scrap);
            game.press_and_wait(leaves);
            // The first E opens the inventory over the close-up, and the second closes it again.
            if (leaves == 'E') game.press_and_wait(leaves);
            game.frames(60);
            EXPECT_EQ(places.ferrovelho_menu, junkyard_menu);
            EXPECT_FALSE(frontend.esc || game.shows("BUY"));
            // The car lot lies 1280 to the right of the heap, and leaving a close-up there must
            // not scroll the view back.
            EXPECT_NEAR(view.x, lot ? 1280 : 0, 1);
        }
}

TEST(junkyard, offers_can_be_read_in_every_language) {
    in_junkyard game;
    auto read = [&](const char* screen) {
        game.frames(90);
        for (frontend.idioma = 0; frontend.idioma < tongue::count; frontend.idioma++)
            game.frame(), expect_readable(game, screen);
    };
    // Offered directly, without digging, so the text is the same in each run.
    first<ferrovelho_lixo>()->offer(find_of("vira_baixa_friccao", 95));
    read("find");
    for (button each : {key::escape, key::left, key::enter, key::right, key::enter}) game.press_and_wait(each);
    CarData& build = junk_car::with_entry(6)->car.build;
    build.pistao = build.bielas = build.cabecote = build.comando = build.vira = build.filtro = build.pneu = 3;
    read("papers");
}

}  // namespace
}  // namespace tavrelo
