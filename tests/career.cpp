// The first week of a career, from the first start of the game to a cup, with nothing but keys and mouse.
//
// The player reads the game's state, but never sets it. He has one help: where he is meant to win, the rival's engine
// turns no faster than 2000 rev/min (racer::race_on).
#include "catalogue/car_value.h"
#include "frame/text.h"
#include "garage/inventory_window.h"
#include "parts/state.h"
#include "race/racer.h"
#include "workshop/dyno/repair.h"
#include "workshop/dyno/visit.h"
#include "world/championships.h"

using namespace tavrelo;

namespace {

// The steps of the story, one method each. They act through keys and clicks and read the global
// state just to choose and to check. Most begin and end in the garage, so their order can be
// changed only where the rooms still fit.
class first_week : public racer {
  protected:
    // Replaces the fixture's own preparation with nothing, because begin() starts the game from
    // its first room.
    void SetUp() override {}
    static const CarData& car() { return save.car_data.at(0); }
    // The first championship if it takes a car with this turbo, else the second. It is worked out
    // anew at each call, so it needs a car that has been bought.
    static const championship& cup() { return championships[championships[0].takes(car().turbo) ? 0 : 1]; }

    void arrive_in(std::string_view room) {
        ASSERT_TRUE(until([&] { return in_room(room); })) << "not in " << room << ", but in " << room_name();
        game.frames(120);
    }
    void keys(std::initializer_list<button> all) {
        for (button each : all) game.tap(each), game.frames(40);
    }
    void click(point at) { game.frames(40), press(at), game.frames(40); }
    void drive_to(int place, std::string_view room) { open_the_gate(), choose_place(place), arrive_in(room); }
    void drive_home() { keys({key::escape, key::left, key::left, key::enter}), arrive_in("Garage"); }
    void sleep() { keys({'T'}), press("SKIP 1 DAY"), press("CLOSE"), game.frames(100); }

    // A new game asks for the language before the menu, a continued one does not.
    void start_the_game(std::string_view how) {
        game.restart(the_game().first_room);
        choose("ACCEPT");
        if (how == "NEW GAME") arrive_in("Languages"), press("English");
        arrive_in("Menu");
        press("press any key (except power button)"), press("Play");
        press(how), press(how);
        arrive_in("Garage");
    }

    void begin() {
        start_the_game("NEW GAME");
        press("CONFIRM"), game.frames(100);
        ASSERT_TRUE(frontend.criou_personagem);
    }

    // The dearest that leaves him enough for the week; he waits for other offers while there is none.
    void buy_a_car() {
        constexpr double budget = 20000;
        // Offers above the budget count as 0, so the maximum is the dearest one that he can
        // afford, and a result of 0 means that there is none.
        auto worth = [](const ZevListing& ad) {
            double price = calcular_valor_fipe(ad.model, ad.odd);
            return price <= budget ? price : 0;
        };
        auto best = [&] { return std::ranges::max(catalogue._zev_ad, {}, worth); };
        sit_down_at_the_computer();
        press("ZEV"), press("BUY");
        // 1200 frames with a dt of 3 are 3600 sixtieths, one minute of play. After 60 minutes he
        // stops waiting.
        for (int minutes = 0; minutes < 60 && worth(best()) == 0; minutes++) game.frames(1200, 3);
        const double price = worth(best());
        // The offer is found by its price as the page writes it.
        press(dollars(price, "$ ")), press("BUY");
        ASSERT_EQ(save.vehicles.size(), 1u);
        EXPECT_EQ(world.cash, 35500 - price);
        stand_up();
    }

    void race_once(bool helped) {
        // Victories and defeats are added up, so that the check holds for either result but fails
        // if a race is counted twice or not at all.
        const int before = race.vitorias + race.derrotas;
        ASSERT_NO_FATAL_FAILURE(launch());
        ASSERT_NO_FATAL_FAILURE(race_on(helped));
        EXPECT_EQ(race.vitorias + race.derrotas, before + 1);
    }

    void race_in_the_street() {
        const double fuel = car().fuel_capacity;
        drive_to_the_street();
        // The first race is driven without help and is expected to be lost, the second with help
        // and won. That gives the one victory and one defeat checked below, and it is why RETRY
        // follows the first race and GARAGE the second.
        for (bool helped : {false, true}) {
            choose("SELECT"), choose("201m");
            ASSERT_NO_FATAL_FAILURE(race_once(helped));
            press(helped ? "GARAGE" : "RETRY"), game.frames(120);
        }
        arrive_in("Garage");
        EXPECT_EQ(std::pair(race.vitorias, race.derrotas), std::pair(1, 1));
        EXPECT_LT(car().fuel_capacity, fuel);
    }

    void refuel() {
        const double cash = world.cash, fuel = car().fuel_capacity;
        drive_to(city::gas_station, "Posto");
        // The car's fuel decides which pump he clicks and which price is checked.
        const bool alcohol = car().fuel == 2;
        click({alcohol ? 400. : 1040., 420});
        // Each press adds a litre, ten in all.
        for (int litres = 0; litres < 10; litres++) keys({key::right});
        press("REFUEL"), game.frames(200);
        EXPECT_NEAR(car().fuel_capacity, fuel + 10, 0.01);
        EXPECT_NEAR(world.cash, cash - 10 * (alcohol ? world.alcool : world.gasolina), 0.5);
        drive_home();
    }

    void order_an_intake() {
        sit_down_at_the_computer();
        press("REZOVEV"), press("EXTERNAL PARTS");
        click({455, 293}), click({635, 293}), press("YES");  // the first shelf, its second part
        click({894, 179});                                   // the cart
        press("Express (1 day) - $250"), press("PURCHASE");
        ASSERT_EQ(parts.orders.size(), 1u);
        stand_up();
    }

    void unpack_it() {
        // The express order takes a day; a second night is allowed before the test gives up.
        for (int nights = 0; nights < 2 && DeliveryGetArrived().empty(); nights++) sleep();
        click({950, 566});
        for (int i = 0; i < 20 && hub.anim_box; i++) keys({key::space});
        game.frames(200);
        ASSERT_TRUE(parts.orders.empty());
        ASSERT_FALSE(inventory_slot_is_empty(0));
    }

    void fit_it() {
        keys({'E'});
        click(inventory_ui_object::slot_area(0).middle());
        click(first<inventory_ui_object>()->use_button().middle());
        // Goes through a copy of the drawn sprites, because the frames inside the loop draw the
        // scene again and would change the list under it. Each bolt takes a button held down for
        // 90 frames.
        for (const drawn_sprite& bolt : std::vector{game.sprites()}) {
            if (bolt.picture != sprite{"spr_mg_admissao_paraf"}) continue;
            game.move(bolt.x, bolt.y), game.press(key::left_click), game.frames(90);
            game.release(key::left_click), game.frame();
        }
        game.frames(120);
        ASSERT_EQ(car().admissao, 1);
    }

    // Through the door, which saves.
    void end_the_game_and_continue() {
        // What has to survive saving and loading, compared without tolerance: money, standing,
        // day, results, the car with its wear and fuel, and the first two inventory slots.
        auto progress = [] {
            return std::tuple(world.cash, world.moral, world.day, race.vitorias, race.derrotas, world.*cup().wins,
                              car().plate, car().admissao, car().vpistao, car().fuel_capacity,
                              parts.inventory[0].item_id, parts.inventory[1].item_id);
        };
        const auto before = progress();
        click({127, 392}), press("YES");
        arrive_in("Menu");
        start_the_game("CONTINUE");
        ASSERT_EQ(save.vehicles.size(), 1u);
        EXPECT_EQ(progress(), before);
    }

    void measure_on_the_dyno() {
        drive_to(city::workshop, "Oficina");
        keys({key::enter}), arrive_in("Dinamometro");
        click(dyno_visit::tv), press("YES"), game.frames(40);
        pull_on_the_dyno(game);
        // The cells of the curve are optional. An empty one ranks below any number, so the maximum
        // is a measured value if there is one, and 0 stands in if there is none.
        EXPECT_GT(std::ranges::max(workshop.dyna_hp_arr).value_or(0), driving.maxhp / 4);
        keys({key::backspace});
    }

    // Begins in the dyno room, where measure_on_the_dyno ends, and drives home afterwards, so the
    // two belong together.
    void have_it_repaired() {
        // Both are read before the work, since the repair brings the cost to 0. The account must
        // fall by that price and another 500.
        const double cash = world.cash, price = repair_cost();
        ASSERT_GT(price, 0);
        click(dyno_visit::cabinet), press("ENGINE OVERHAUL"), press("YES");
        game.frames(dyno_visit::lift_time);
        press("REPAIR"), press("YES");
        arrive_in("Oficina");
        EXPECT_EQ(repair_cost(), 0);
        EXPECT_NEAR(world.cash, cash - 500 - price, 1);
        drive_home();
    }

    void enter_the_championship() {
        sit_down_at_the_computer();
        press("Dragstrip\nAutodrome"), press("CHAMPIONSHIP"), press(cup().name), press("REGISTER");
        ASSERT_EQ(world.*cup().registration, camp_entered);
        stand_up();
        // Sleeps until the weekday of the cup, at most seven nights, which covers a whole week.
        for (int nights = 0; nights < 7 && weekday(world.day) != cup().weekday; nights++) sleep();
    }

    void win_it() {
        const double cash = world.cash;
        open_the_gate(), choose_place(city::speedway), choose("Championships", 1), choose(cup().name_in_town, 1);
        arrive_in("Autodromo");
        // Three stages, all with the slowed rival. The prize is expected once, after the last.
        for (int stage = 0; stage < 3; stage++) {
            press("RACE");
            ASSERT_NO_FATAL_FAILURE(race_once(true));
            choose("CONTINUE"), game.frames(120);
        }
        arrive_in("Garage");
        EXPECT_EQ(world.*cup().wins, 1);
        EXPECT_EQ(world.cash, cash + cup().prize);
        EXPECT_TRUE(game.shows(sprite{"spr_garage_trophys"}));
    }
};

// A failed ASSERT leaves just the method that it stands in. The wrapper around each step ends the
// whole test there, instead of letting later steps run in the wrong room. The intake is ordered
// early so that it can arrive while he does other things.
TEST_P(first_week, leads_from_a_new_game_to_a_cup) {
    ASSERT_NO_FATAL_FAILURE(begin());
    ASSERT_NO_FATAL_FAILURE(buy_a_car());
    ASSERT_NO_FATAL_FAILURE(order_an_intake());
    ASSERT_NO_FATAL_FAILURE(measure_on_the_dyno());
    ASSERT_NO_FATAL_FAILURE(have_it_repaired());  // a worn engine may stall at the line
    ASSERT_NO_FATAL_FAILURE(refuel());
    ASSERT_NO_FATAL_FAILURE(race_in_the_street());
    ASSERT_NO_FATAL_FAILURE(unpack_it());
    ASSERT_NO_FATAL_FAILURE(fit_it());
    ASSERT_NO_FATAL_FAILURE(end_the_game_and_continue());
    ASSERT_NO_FATAL_FAILURE(enter_the_championship());
    ASSERT_NO_FATAL_FAILURE(win_it());
    ASSERT_NO_FATAL_FAILURE(end_the_game_and_continue());
}
INSTANTIATE_TEST_SUITE_P(with_keys_and, first_week, testing::Values(mouse), name_of_device);

}  // namespace
