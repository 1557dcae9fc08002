/*
 * Tests what the mechanic's cabinet sells: overhaul, limit check and custom gear ratios. Ordering
 * a service takes the labour first and then, after a ride on the lift, opens its page, where
 * repairs or new ratios are paid separately. The tests set world.cash right at a price or one
 * below it, so the money left tells whether a step was paid. Parts are worn or broken by writing
 * to the owned car, where -1 means broken.
 */
#include <gtest/gtest.h>

#include "garage/state.h"
#include "visit.h"
#include "workshop/dyno/ratios.h"
#include "workshop/dyno/repair.h"

namespace tavrelo {
namespace {

// True while the sound is playing at this moment; one that has already ended is not found.
bool heard(const headless& game, const char* line) { return std::ranges::count(game.playing(), line); }

TEST(mechanics_drawer, takes_its_labour_only_from_who_has_it) {
    // One below each price and the price itself, so that nothing left over means the service was
    // paid. The checks below use left == 0 in that sense.
    const struct {
        const char* service;
        double cash, left;
    } cases[] = {{"ENGINE OVERHAUL", 499, 499},
                 {"ENGINE OVERHAUL", 500, 0},
                 {"CHECK LIMITS", 3499, 3499},
                 {"CHECK LIMITS", 3500, 0}};
    for (auto& each : cases) {
        dyno_visit game;
        world.cash = each.cash;
        game.order(each.service);
        EXPECT_EQ(world.cash, each.left);
        EXPECT_EQ(game.shows("Vude Advanced Systems"), each.left == 0);
        EXPECT_EQ(first<player>()->y, each.left == 0 ? 280 : 423);
        // The service is hidden here; the tests that order it set cambio_mod on the car first.
        EXPECT_FALSE(game.shows("CUSTOM TRANSMISSION"));
        game.keys({pad::b}), game.frames(game.lift_time);
        EXPECT_EQ(room_name(), each.left == 0 ? "Oficina" : "Dinamometro");
        EXPECT_FALSE(workshop.vude_revisao || heard(game, "snd_elevator"));
    }
}

TEST(mechanics_drawer, finds_nothing_to_service_without_an_engine) {
    dyno_visit game;
    // Without an engine the two engine services are refused, while the gearbox can still be worked
    // on.
    game.owned().motor = 0, game.owned().cambio_mod = 1;
    for (auto [service, refused] :
         {std::pair{"ENGINE OVERHAUL", true}, {"CHECK LIMITS", true}, {"CUSTOM TRANSMISSION", false}}) {
        game.enter();
        game.visit(game.cabinet);
        game.click_on(service);
        EXPECT_EQ(game.shows("NO ENGINE"), refused) << service;
        EXPECT_EQ(game.shows("ARE YOU SURE?"), !refused) << service;
    }
    game.enter();
    game.visit(game.tv);
    EXPECT_EQ(workshop.dyna_show, dyno_offer);
}

TEST(mechanics_drawer, leaves_no_way_out_between_paying_and_seeing) {
    dyno_visit game;
    game.keys({key::enter}), game.frames(10);
    game.keys({key::down, key::enter}), game.say_yes();
    // All of this is pressed after paying and before the lift arrives, and none of it may open a
    // menu or the inventory.
    game.keys({key::escape, pad::start, 'E'});
    EXPECT_EQ(world.cash, 6500);
    EXPECT_FALSE(frontend.esc || hub.inventory_ui);
    EXPECT_TRUE(heard(game, "snd_elevator"));
    // The limit and the next random number are fixed before the page opens, so the guess is the
    // same in every run: 1234 is told as 1150.
    driving._resistence_pistao = 1234;
    queue_random({0});
    game.frames(game.lift_time + 30);
    EXPECT_TRUE(game.shows("1150 HP"));
    EXPECT_TRUE(heard(game, "snd_vude_fala_15"));
}

TEST(mechanics_drawer, prices_parts_by_level_wear_and_cylinders) {
    dyno_visit game;
    CarData& car = game.owned();
    // Half wear on all eight parts gives the price of a full repair at stock levels; afterwards
    // single parts are priced at higher levels.
    car.vpistao = car.vbielas = car.vcabecote = car.vcomando = car.vvira = car.vbloco = car.vturbo = car.vbombas = 50;
    EXPECT_EQ(repair_cost(), 4137.5);
    car.pistao = 1, car.turbo = 7, car.bombas = 3;
    EXPECT_EQ(calcular_custo_peca("pistao", 60), 2400);
    EXPECT_EQ(calcular_custo_peca("turbo", -1), 7500);
    EXPECT_EQ(calcular_custo_peca("bombas", 20), 2300);
    // The bounds belong to the better class: 90 is still new and 89.9 no longer is.
    for (auto [health, words] :
         {std::pair{90., "NEW"}, {89.9, "GOOD CONDITION"}, {30, "HIGH WEAR"}, {-1, "ABOUT TO BREAK"}})
        EXPECT_STREQ(get_estado_texto_cor(health).texto, words);
}

TEST(mechanics_drawer, repairs_a_broken_engine) {
    dyno_visit game;
    game.owned().vcabecote = -1;
    // The overhaul takes 500 for labour and leaves 499, one less than the repair costs, so the
    // first yes changes nothing.
    world.cash = 999;
    game.order("ENGINE OVERHAUL");
    EXPECT_TRUE(game.shows("HIGH WEAR") && heard(game, "snd_vude_fala_9"));
    game.click_on("REPAIR"), game.click_on("YES");
    EXPECT_EQ(game.owned().vcabecote, -1);

    world.cash = 500;
    game.click_on("REPAIR"), game.click_on("YES");
    EXPECT_EQ(world.cash, 0);
    EXPECT_TRUE(game.shows("29s"));
    // Half as many frames with a double time step cover the whole work.
    game.frames(game.work_time / 2, 2);
    EXPECT_TRUE(game.shows("REPAIR COMPLETE!"));
    game.frames(120 + game.lift_time);
    EXPECT_TRUE(in_room("Oficina"));

    game.enter();
    workshop.comprou_dina = 1;
    game.visit(game.tv);
    // That the engine starts again on the rollers shows the repair reached the car and not just
    // the page.
    game.hold('B', 120);
    EXPECT_TRUE(driving.engine);
}

TEST(mechanics_drawer, changes_ratios_within_their_bands) {
    dyno_visit game;
    game.owned().cambio = 3, game.owned().cambio_mod = 1;
    game.enter();
    game.order("CUSTOM TRANSMISSION");
    game.keys({key::enter, key::right});
    EXPECT_TRUE(game.place_of("9.4") && game.place_of("$775"));
    game.keys({key::left});
    EXPECT_TRUE(game.place_of("$0")) << "back at 9.35";
    // Undoes the edit of first gear, goes five rows down to sixth and lowers it from 1.7 to 1.5,
    // which is 0.2 below where it began.
    game.keys({key::escape, 'S', 'S', 'S', 'S', 'S', key::enter, 'A', 'A', 'A', key::enter});
    game.clicks({{864, 317}});  // the far end of the second gear's bar
    game.keys({key::enter, key::right, key::enter}), game.say_yes();

    const std::vector wanted{9.35, 6.5, 3.6, 2.7, 2.1, 1.5};
    EXPECT_EQ(game.owned().gears_mod, wanted);
    // 500 for labour and 775 for each of the two changed gears, second and sixth: 7950 is left.
    EXPECT_EQ(world.cash, 10000 - 500 - 2 * 775);
    game.enter();
    EXPECT_EQ(driving.gear_ratios, wanted);
    EXPECT_FALSE(heard(game, "snd_conserto_motor"));

    // A new edit starts from the car's present ratios, so it costs nothing until one is changed.
    ratio_edit again;
    EXPECT_EQ(again.cost(), 0);
    again.set(0, 20);
    // One short of the price of a single gear, so applying has to refuse.
    world.cash = 774;
    EXPECT_FALSE(again.aplicar_mod_cambio());
    again = {};
    again.set(1, 6.5);
    EXPECT_EQ(again.cost(), 775) << "the second gear has it already, but the factory's is the measure";

    // The sums are left to floating point on purpose of the check below: a result a hair off 1.9
    // must still be shown as 1.9.
    game.owned().gears_mod[5] = 1.7 + 0.2, game.owned().gears_mod[4] = 2.1 - 0.2, world.cash = 500;
    game.order("CUSTOM TRANSMISSION");
    EXPECT_TRUE(game.shows("[9.35, 6.5, 3.6, 2.7, 1.9, 1.9]"));
}

}  // namespace
}  // namespace tavrelo
