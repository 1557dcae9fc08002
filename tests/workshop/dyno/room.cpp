/*
 * Plays the dyno room as a player would, by keys, pad, mouse and touch. A visit walks to the
 * rollers, the pump or the cabinet; on the rollers a pull records power into workshop.dyna_hp_arr,
 * which the tests read through peak or fill by hand. That curve outlives a change of room, so
 * tests that compare two runs clear it or start a new game. Entering the room again is also how
 * changes to the car are brought into play.
 */
#include <gtest/gtest.h>

#include "../../readable.h"
#include "ecu/state.h"
#include "frame/state.h"
#include "garage/state.h"
#include "save/touch_layout.h"
#include "visit.h"
#include "workshop/dyno/older_graph.h"
#include "workshop/dyno/plot.h"

namespace tavrelo {
namespace {

// Bands without a sample are empty and rank below any number, so 0 comes out only when the whole
// curve is empty.
double peak(const dyno_curve& curve) { return std::ranges::max(curve).value_or(0); }

TEST(dyno_room, leads_to_all_its_places_by_keys) {
    dyno_visit game;
    for (const char* name : {"Workshop", "PSI", "Exit", "Dynamometer", "Service"}) {
        game.keys({key::right});
        EXPECT_TRUE(game.place_of(name)) << name;
    }
    // One more step to the right after the last place comes round to the first, the workshop.
    game.keys({pad::right, pad::a});
    EXPECT_TRUE(in_room("Oficina"));
    EXPECT_EQ(frame.transition_active, curtain_open);

    game.enter();
    game.visit({880, 660});
    EXPECT_TRUE(hub.inventory_ui);
    game.keys({key::escape}), game.frames(30);
    game.keys({key::left, key::left, key::enter}), game.frames(40);
    EXPECT_TRUE(in_room("Cidade"));
}

TEST(dyno_room, sells_a_day_on_the_rollers) {
    // 1000 is the exact price and 999 one short of it. Then a yes by pad leaves the offer open and
    // Enter closes it, but neither takes money. Sponsor 2 makes the day free, so 5 stays 5.
    const struct {
        double cash;
        int sponsor;
        button answer;
        dyno_screen then;
        double left;
    } cases[] = {{1000, 0, key::enter, dyno_run_screen, 0},   {999, 0, pad::a, dyno_offer, 999},
                 {999, 0, key::enter, no_dyno_screen, 999},   {5, 2, pad::a, dyno_run_screen, 5},
                 {1000, 0, key::space, no_dyno_screen, 1000}, {1000, 0, key::escape, no_dyno_screen, 1000}};
    for (auto& each : cases) {
        dyno_visit game;
        world.cash = each.cash, world.patrocinio = each.sponsor;
        game.visit(game.tv);
        EXPECT_EQ(game.shows("WILL COST"), each.sponsor != 2);
        game.say_yes(each.answer);
        EXPECT_EQ(workshop.dyna_show, each.then) << each.cash << " " << each.answer;
        EXPECT_EQ(workshop.comprou_dina, each.then == dyno_run_screen);
        EXPECT_EQ(world.cash, each.left);
        EXPECT_FALSE(frontend.esc);
    }
}

TEST(dyno_room, shows_a_turbo_in_the_curves) {
    dyno_visit game{5};
    workshop.comprou_dina = 1;
    game.visit(game.tv);
    game.pull();
    double stock = peak(workshop.dyna_hp_arr);
    EXPECT_TRUE(stock > driving.maxhp / 2 && stock <= driving.maxhp) << stock;
    EXPECT_TRUE(game.shows(number_text(round_half_up(stock)) + " HP"));
    // The keys that drive the car on the rollers must not walk the player away.
    EXPECT_EQ(first<player>()->x, first<player>()->xstart);

    game.keys({key::backspace});
    EXPECT_FALSE(workshop.dyna_show || driving.engine || frontend.esc);
    game.owned().turbo = 2, game.owned().turbo_max = 0.6;
    game.enter();
    game.visit(game.tv);
    // The old curve is still there after leaving and entering, though the car now has a turbo.
    // Only R clears it for a new measurement.
    EXPECT_EQ(peak(workshop.dyna_hp_arr), stock);
    game.keys({'R'});
    EXPECT_EQ(workshop.dyna_hp_arr, dyno_curve{});
    game.pull();
    EXPECT_GT(peak(workshop.dyna_hp_arr), 1.15 * stock);
}

TEST(dyno_room, shows_what_a_good_map_gains) {
    // Each call plays a new game, so the two peaks cannot mix. The car is changed before enter,
    // which brings the settings into the room.
    auto best_power = [](double ajuste_injecao) {
        dyno_visit game{5};
        game.owned().velkarotech = 1, game.owned().carburador = 0, game.owned().ajuste_injecao = ajuste_injecao;
        workshop.comprou_dina = 1;
        game.enter();
        game.visit(game.tv);
        game.pull();
        return peak(workshop.dyna_hp_arr);
    };
    EXPECT_GT(best_power(12), 1.2 * best_power(0));
}

TEST(dyno_room, is_driven_and_left_by_touch) {
    dyno_visit game;
    // Without the pad the touch controls are the only way to drive here.
    game.disconnect_pad(0);
    workshop.comprou_dina = 1;
    // Holds one finger down for a number of frames, then lifts it and gives the game a frame to
    // notice.
    auto finger = [&](point at, int count) {
        game.touch(0, at.x, at.y), game.frames(count), game.lift(0), game.frame();
    };
    auto place = [](touch_button which) { return point{controls_mobile[which].x, controls_mobile[which].y}; };
    finger(game.tv, 2);
    finger(place(touch_engine), 120);
    // Needs two fingers: the second keeps the clutch down while the first shifts up, and is lifted
    // only afterwards.
    game.touch(1, place(touch_clutch).x, place(touch_clutch).y), finger(place(touch_gear_up), 5), game.lift(1);
    finger(place(touch_accelerator), 200);
    EXPECT_GT(peak(workshop.dyna_hp_arr), 20);
    finger({48, 46}, 2);
    // Gives the sounds of the run time to end; after that only music may be playing.
    game.frames(300);
    EXPECT_FALSE(workshop.dyna_show);
    for (auto& heard : game.playing()) EXPECT_TRUE(heard.starts_with("msc_")) << heard;
}

TEST(dyno_room, keeps_the_best_of_each_band_and_fills_gaps) {
    // 999 and 9000 rpm lie outside the curve and their 500 hp leave no trace. 1000 and 1999 share
    // a band, which keeps 100 over 50. The gaps up to 420 follow an S-curve, 3t² - 2t³: a quarter
    // of the way gives 0.156, and 100 + 320 * 0.156 is 150, where a straight line would give 180.
    dyno_curve curve;
    for (auto [rpm, hp] : {point{999, 500}, {9000, 500}, {1000, 100}, {1999, 50}, {5500, 420}})
        record_sample(curve, rpm, hp);
    EXPECT_EQ(with_gaps_filled(curve), (dyno_curve{100, 150, 260, 370, 420}));
}

TEST(dyno_room, pumps_tyres_by_keys_bar_and_typing) {
    dyno_visit game;
    game.visit(game.pump);
    game.keys({key::left, pad::right_shoulder});
    EXPECT_EQ(game.owned().psi_frente, 29.5);
    // The bar starts at 325 and is 350 wide. 46.8 % of its 50 PSI is 23.4, and one key step of 0.5
    // makes the 23.9 below.
    game.clicks({{325 + 0.468 * 350, 410}});
    game.keys({key::right});
    EXPECT_TRUE(game.shows("Tire pressure: 23.9 PSI"));
    game.click_on("Tire pressure: 23.9 PSI");
    // The letter is dropped and the remaining 75 is cut to the highest pressure, 50.
    game.type("7a5");
    game.keys({key::enter});
    EXPECT_EQ(game.owned().psi, 50);
    EXPECT_TRUE(workshop.psi_ui);
    game.frames(20), game.keys({key::escape});
    EXPECT_FALSE(workshop.psi_ui || frontend.esc);
}

TEST(dyno_room, can_be_read_in_every_language) {
    dyno_visit game;
    game.owned().cambio_mod = 1, game.owned().cambio = 3, game.owned().vbloco = 0, game.owned().vbombas = 0;
    game.owned().gears_mod = {9.35, 6.1, 3.6, 2.7, 2.1, 1.7};
    auto read = [&](const char* screen) {
        // The language setting itself is the loop counter, so it ends past the last language. It
        // has to go back to 1 before the next place is looked up by its text.
        for (frontend.idioma = 0; frontend.idioma < tongue::count; frontend.idioma++)
            game.frame(), expect_readable(game, screen);
        frontend.idioma = 1;
        game.enter();
    };
    hub.help_mode = 1, read("names");
    for (point place : {game.tv, game.pump, game.cabinet}) game.visit(place), read("panel");
    for (auto* page : {"ENGINE OVERHAUL", "CUSTOM TRANSMISSION", "CHECK LIMITS"}) game.order(page), read(page);
}

TEST(dyno_room, leaves_the_pads_view_button_to_the_engine_management_unit) {
    dyno_visit game;
    game.owned().velkarotech = workshop.comprou_dina = 1;
    game.enter(), game.visit(game.tv);
    // A sample put in by hand shows whether a button erased the curve, without a run on the
    // rollers.
    workshop.dyna_hp_arr[0] = 50;
    game.keys({pad::select});
    EXPECT_EQ(ecu.menuvk, unit_page::menu);
    EXPECT_TRUE(workshop.dyna_hp_arr[0]);
    // Once the unit's menu is closed, the press of the left stick is what clears the curve.
    game.keys({pad::b, pad::left_stick});
    EXPECT_FALSE(workshop.dyna_hp_arr[0]);
}

TEST(dyno_room, keeps_its_curves_when_r_stops_the_recording) {
    dyno_visit game;
    game.owned().velkarotech = workshop.comprou_dina = 1;
    game.enter(), game.visit(game.tv);
    workshop.dyna_hp_arr[0] = 50, ecu.rec = true;
    game.keys({'R'});
    EXPECT_FALSE(ecu.rec);
    // Too soon after the press that stopped the recording, so it must not erase anything. After
    // until_heard frames the same key does.
    game.keys({'R'});
    EXPECT_TRUE(workshop.dyna_hp_arr[0]);
    game.frames(until_heard);
    game.keys({'R'});
    EXPECT_FALSE(workshop.dyna_hp_arr[0]);
}

TEST(dyno_room, the_mechanic_guesses_no_negative_limit_for_a_weak_engine) {
    dyno_visit game;
    // The guess has chance in it, so one visit would prove little. The money is refilled each
    // time, since a check costs all 3500.
    for (int visit = 0; visit < 10; visit++) {
        world.cash = 3500;
        game.enter(), game.order("CHECK LIMITS");
        EXPECT_TRUE(game.shows(" HP"));
        for (auto& each : game.texts()) EXPECT_FALSE(each.text.starts_with('-')) << each.text;
    }
}

TEST(dyno_room, older_graph_leaves_dots_up_to_the_redline) {
    headless game;
    create<player_dina>().max_rpm = 6000;
    create<dyna_object>();
    driving.maxhp = driving.maxtorque = 100;
    game.press('W');
    // 49 frames from 1100 to 5900 rpm, then two at the redline of 6000. They leave 40 dots, so not
    // each frame sets one.
    for (driving.rpm = 1100; driving.rpm < 6000; driving.rpm += 100) driving.hp = driving.rpm / 40, game.frame();
    driving.rpm = 6000, game.frames(2);
    int dots = count<dyna_register>();
    EXPECT_EQ(dots, 40);
    for (auto* dot : all<dyna_register>()) EXPECT_TRUE((box{850, 50, 1250, 255}.contains({dot->x, dot->y})));
    // Once the redline has been reached, falling revs add no more dots.
    driving.rpm = 3000, game.frames(10);
    EXPECT_EQ(count<dyna_register>(), dots);
}

}  // namespace
}  // namespace tavrelo
