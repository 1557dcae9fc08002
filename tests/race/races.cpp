/*
 * Plays whole races through the menus and checks the rules around them: choosing a rival, the
 * start, the view, pay, bets, events and the way back to the garage. Most tests line up a race
 * with the street helper, change the globals race, world or ai or the rival object to force a
 * situation, and let decide or the frames bring the result. Money is compared with the 35500 that
 * the player starts with. Tests of what is kept load the game again and look at save.
 */
#include <fmt/format.h>
#include <gtest/gtest.h>

#include "../readable.h"
#include "ai/ia_opponent.h"
#include "ai/state.h"
#include "engine/numbers.h"
#include "engine/system.h"
#include "garage/garagem.h"
#include "garage/state.h"
#include "places/state.h"
#include "race/prizes.h"
#include "race/set_up.h"
#include "save/game_data.h"
#include "startup.h"
#include "street.h"

using namespace tavrelo;

namespace {

void bet_car(street& game) {
    game.arrive();
    // Makes the first parked rival willing to bet his car; without it the clicks below would find
    // no offer.
    parked_rival(1)->_apostado = true;
    game.click(640, 565);
    game.frames(until_read);
    game.click(530, 460);
    game.frames(until_read);
    game.tap(key::enter);
    game.frames(30);
    ASSERT_TRUE(race.apostou_carro);
}

}  // namespace

TEST(race, is_set_up_run_paid_and_left_with_keys_and_with_a_pad) {
    struct {
        button right, yes, start;
    } ways[] = {{key::right, key::enter, key::enter}, {pad::right, pad::a, pad::select}};
    for (auto& way : ways) {
        street game{11};
        game.connect_pad(0);
        game.arrive();
        // Read while the rivals are still parked, to compare with the car that comes to the line.
        int second = parked_rival(2)->carro;
        // One step right and yes, twice: the second rival, then the second distance, which is
        // 402m.
        for (button each : {way.right, way.yes, way.right, way.yes}) game.tap(each), game.frames(25);
        EXPECT_EQ(first<ia_car>()->carro, second);
        EXPECT_EQ(count<ia_opponent>(), 2);
        EXPECT_TRUE(game.shows("402m") && driving.engine && judge::wheels_level());

        game.tap(way.start);
        ASSERT_TRUE(game.until([] { return race.showtime == racing; }, 6));
        game.into_first();
        ASSERT_TRUE(game.flat_out([] { return driving.phone; }));
        game.frames(until_result_is_read);
        EXPECT_EQ(world.cash, 35500 + 601);
        // One victory for the player and one for the car he drove.
        EXPECT_EQ(race.vitorias + street::car().vitoria_car, 2);
        EXPECT_TRUE(game.shows("sent you a Pix of $601") && game.shows("60' ft") && game.shows("0 a 100"));

        game.tap(way.yes);
        game.frames(90);
        EXPECT_TRUE(game.shows("SELECT YOUR RIVAL")) << "once more";
        game.pick_rival(1);
        decide(game, false);
        // After a defeat the selection rests on the retry button; one step right is the garage.
        game.tap(way.right);
        game.tap(way.yes);
        game.frames(60);
        EXPECT_TRUE(in_room("Garage"));
        EXPECT_EQ(race.derrotas, 1);
    }
}

TEST(race, the_view_goes_gently_from_the_picked_rival_to_the_line_and_brings_him_along) {
    street game;
    game.arrive();
    // The picture of his car body serves to find the rival among everything drawn on each frame.
    const sprite rival = get_car_config_ia(parked_rival(1)->carro, 0).body_sprite;
    game.tap(key::enter), game.frames(15), game.tap(key::enter);
    double last = view.x, pace = 0;  // px a frame
    for (int i = 0; i < 50; i++) {
        game.frame();
        // Compares this frame's pace with that of the frame before, which exchange hands out while
        // it stores the new one. Going from 12 to 20 px a frame passes; from 12 to 25 is a jerk of
        // 13 and fails.
        EXPECT_LT(std::abs(view.x - last - std::exchange(pace, view.x - last)), 10) << i;
        last = view.x;
        auto drawn = std::ranges::find(game.sprites(), rival, &drawn_sprite::picture);
        ASSERT_NE(drawn, game.sprites().end());
        EXPECT_NEAR(drawn->x, canvas_width / 2, 200) << i;
        EXPECT_FALSE(game.shows("ALIGN THE VEHICLE") || game.shows("PUT IT IN GEAR")) << i;
    }
    EXPECT_NEAR(view.x + view.width / 2, first<player>()->x, 10);
}

TEST(race, the_car_keeps_its_place_in_the_view_whatever_the_frames) {
    for (double kmh : {90, 295}) {
        street game;
        game.drive_alone();
        frontend.shake = 0;
        double first_place = 0;
        for (int i = 0; i < 800; i++) {
            // Set again on each frame, so that the physics cannot change the speed and only the
            // length of the frames varies.
            driving.kmh = kmh, driving.gear = 5, driving.engine = true;
            // 600 even frames let the view settle. After that the lengths are mixed: 5 on every
            // twentieth frame, 0.4 on every third of the rest and 1.3 otherwise.
            game.unseen_frame(i < 600 ? 1 : i % 20 == 0 ? 5 : i % 3 == 0 ? 0.4 : 1.3);
            const double place = first<player>()->x - view.x;
            // Follows the car up to frame 600 and then stands still, so the check below only bites
            // from frame 601 on.
            if (i <= 600) first_place = place;
            EXPECT_NEAR(place, first_place, 3) << kmh;
        }
    }
}

TEST(race, stands_still_in_the_pause_and_goes_on_after_it) {
    street game;
    game.line_up(4);
    game.wait_for_green();
    ASSERT_TRUE(game.flat_out([] { return driving.kmh > 60; }));
    game.tap(key::escape);
    const double seen = view.x, car = first<player>()->x;
    // A second of pause, in which neither the view nor the car may move by a single pixel.
    game.frames(60);
    EXPECT_EQ(view.x, seen);
    EXPECT_EQ(first<player>()->x, car);
    game.tap(key::escape);
    game.frames(50);
    EXPECT_GT(first<player>()->x, car);
}

TEST(race, lists_no_time_up_to_200_for_who_stayed_below) {
    street game;
    game.line_up();
    // The rival does have a time, so the row would appear if his alone were enough.
    first<judge>()->rival._100a200 = 3000;
    decide(game, true);
    EXPECT_TRUE(game.shows("RETRY"));
    EXPECT_FALSE(game.shows("100 a 200"));
}

TEST(race, a_rival_has_his_lights_on_by_night_on_every_strip) {
    for (const char* room : {"Rua", "Autodromo", "Praia"}) {
        street game;
        // The hour is kept in seconds: 22 * 3600 is ten in the evening.
        world.hour = 22 * 3600, race.race_config = 1, race.dist_prev = 1;
        go_to_room(room), game.frames(3);
        EXPECT_TRUE(first<ia_car>()->car.farol) << room;
    }
}

TEST(race, the_sponsor_looks_for_his_livery_on_every_strip) {
    for (const char* room : {"Rua", "Autodromo", "Praia"}) {
        street game;
        world.patrocinio = 3, world.patro_happy = 500, game.car().plot_index = -1;
        go_to_room(room), game.frames(3);
        EXPECT_EQ(world.patro_verify, 1) << room;
    }
}

TEST(race, vehicle_back_leaves_room_for_a_burnout_on_every_strip) {
    // -1 stands for no championship; the last pair drives the same strip within one.
    for (auto [room, championship] : {std::pair{"Rua", -1}, {"Praia", -1}, {"Autodromo", -1}, {"Autodromo", 0}}) {
        street game;
        race.race_config = race.race_burnout = race.dist_prev = 1;
        world.camp_correndo = championship;
        go_to_room(room), game.frames(60);
        // The driven wheels have to be more than 200 px behind those of the rival.
        EXPECT_LT(driving.wheel_x, ai.ia_wheel_x - 200) << room << championship;
        const double place = first<player>()->x;
        // The place is taken on arrival, so clearing the wish afterwards must not move the car.
        race.race_burnout = 0;  // for the next race
        game.frames(2);
        EXPECT_EQ(first<player>()->x, place) << room;
    }
}

TEST(race, only_starts_with_level_wheels_and_a_fresh_press) {
    street game;
    game.arrive();
    game.tap(key::enter);
    game.frames(15);
    // Held down from the choice of the distance through the arrival at the line. Neither the long
    // hold nor the release may start the race.
    game.press(key::enter);
    game.frames(60);
    game.release(key::enter);
    game.frames(2);
    EXPECT_EQ(race._show_time, waiting_at_line) << "that press chose the distance";

    // Moves the car so that its wheel is the given distance ahead of the rival's: with wheels at
    // 500 and 520, 6 ahead means a move of 26, to 526. The two frames bring wheel_x up to date
    // before the fresh press.
    auto start_from = [&](double ahead) {
        first<player>()->x += ai.ia_wheel_x + ahead - driving.wheel_x;
        game.frames(2);
        game.tap(key::enter);
        game.frame();
    };
    start_from(6);
    EXPECT_TRUE(race._show_time == waiting_at_line && game.shows("ALIGN THE VEHICLE <"));
    // 4 px behind is level enough, so the countdown leaves its waiting value.
    start_from(-4);
    EXPECT_LT(race._show_time, waiting_at_line);
    // Now 9 px behind. The countdown has to be called off and the hint to come back.
    first<player>()->x -= 5;
    game.frames(70);
    EXPECT_TRUE(race._show_time == waiting_at_line && game.shows("ALIGN THE VEHICLE >"));
    EXPECT_FALSE(ai.autorizado);
}

TEST(race, pays_and_charges_to_the_cent) {
    // A victory pays an exact sum, so least equals most; a defeat costs something within a range.
    // The satisfaction of the sponsor depends on the livery: the same sponsor is up 20 with it and
    // down 40 without.
    struct {
        int option;
        double followers;
        bool won;
        int sponsor, livery;
        double least, most, satisfaction;
    } cases[] = {
        {1, 0, true, 0, 0, 301, 301, 0},          {1, 12345, true, 0, 0, 374.45, 374.45, 0},
        {3, 2000, true, 3, 1, 1421, 1421, 20},    {4, 2000, true, 3, -1, 2271, 2271, -40},
        {2, 100, false, 8, 1, -1361, -311, -100}, {4, 100, false, 1, -1, -2761, -1186, -15},
    };
    for (auto& each : cases) {
        street game;
        world.moral = each.followers;
        game.line_up(each.option);
        // Set after line_up, since coming to a strip sets patro_verify by itself.
        world.patrocinio = each.sponsor, world.patro_verify = each.livery;
        decide(game, each.won);
        // Sums such as 374.45 have no exact binary form, hence the small margin.
        EXPECT_GE(world.cash - 35500, each.least - 1e-6) << each.option;
        EXPECT_LE(world.cash - 35500, each.most + 1e-6) << each.option;
        EXPECT_EQ(world.patro_happy, each.satisfaction) << each.option;
        if (each.won) EXPECT_GE(world.moral, each.followers + 200);
        else EXPECT_EQ(world.moral, each.followers) << "too few to lose any";
    }
}

TEST(race, always_ends_with_a_way_out_and_is_charged_once) {
    // Ways to be stuck in the middle of a race. Each strikes after the green light; with both cars
    // broken, the one that is ahead wins.
    struct {
        const char* what;
        void (*happens)();
        bool won;
    } cases[] = {
        {"a dry tank", [] { street::car().fuel_capacity = 0.5; }, false},
        {"a broken engine", [] { street::car().vpistao = 0; }, false},
        {"both broken, ahead", [] { street::car().vpistao = 0, ai.ia_quebrou = true, first<player>()->x += 900; },
         true},
        {"a dry tank behind a stalled rival",
         [] { street::car().fuel_capacity = 0, first<ia_car>()->car.engine = false, first<ia_car>()->x += 900; },
         false},
    };
    for (auto& each : cases) {
        street game;
        game.line_up();
        game.wait_for_green();
        each.happens();
        ASSERT_TRUE(game.until([] { return driving.phone; }, 40)) << each.what;
        game.frames(30);
        EXPECT_TRUE(game.shows("GARAGE")) << each.what;
        double cash = world.cash;
        EXPECT_EQ(cash > 35500, each.won) << each.what;
        // Leaving after the result must neither charge again nor count a second defeat.
        abandon_race();
        EXPECT_EQ(world.cash, cash) << each.what;
        EXPECT_EQ(race.vitorias + race.derrotas, 1) << each.what;
    }
}

TEST(race, no_bet_is_offered_again_until_the_day_before_the_last_one) {
    // On day 5 a last bet on day 6 allows a new offer, as 5 is the day before it; one on day 7
    // does not.
    for (int last : {6, 7}) {
        street game;
        game.arrive();
        parked_rival(1)->_apostado = true;
        world.day = 5, race.dia_aposta = last;
        game.frame();
        EXPECT_EQ(game.shows("BET\nCAR"), last == 6);
    }
}

TEST(race, a_car_won_in_a_bet_is_saved_whole) {
    street game;
    bet_car(game);
    ia_car& rival = *first<ia_car>();
    // The rival's engine is broken when the car changes hands, so it has to be made to run again,
    // while the turbo must come along as it is.
    rival.car.build.vpistao = -3, rival.car.build.turbo = 2;
    const int model = rival.carro;
    decide(game, true);
    const double cash = world.cash;
    game.restart();
    start_up();
    // The parentheses keep the comma within the braces from splitting the macro's arguments.
    ASSERT_EQ(save.vehicles, (std::vector{2, model}));
    EXPECT_GT(save.car_data[1].motor, 0);
    EXPECT_EQ(save.car_data[1].turbo, 2);
    EXPECT_GT(save.car_data[1].vpistao, 0) << "it can be driven home";
    EXPECT_EQ(world.cash, cash);
}

TEST(race, a_car_lost_in_a_bet_takes_nothing_of_another_with_it) {
    for (int others : {0, 1}) {
        street game;
        // A second car without a bet on it. Its odd is remembered to recognise it later.
        if (others) AddNewCar(7), InitializeMissingEngines();
        const double odd = others ? save.car_data[1].odd : 0;
        bet_car(game);
        game.wait_for_green();
        game.flat_out([] { return driving.kmh > 60; });
        // Puts the rival at the judge, so that the player loses for certain although he is already
        // under way.
        first<ia_car>()->x = first<judge>()->x;
        ASSERT_TRUE(game.until([] { return driving.phone; }, 20));
        game.frames(until_result_is_read);
        EXPECT_FALSE(game.shows("RETRY"));
        EXPECT_TRUE(game.refuses_restart());
        game.tap(key::enter);
        game.frames(90);
        EXPECT_TRUE(in_room("Garage"));
        game.restart();
        start_up();
        ASSERT_EQ(int(save.vehicles.size()), others);
        EXPECT_LT(world.cash, 35500);
        // The other car has moved from index 1 to 0 and must have kept its own figures and become
        // the selected one.
        if (others) {
            EXPECT_TRUE(save.carro == 7 && save.car_data[0].odd == odd && save.car_data[0].fuel_capacity == 10);
        }
    }
}

TEST(race, santa_gives_his_car_once) {
    street game;
    for (int round = 0; round < 2; round++) {
        // Set again for the second round, so that only the car already owned can prevent another
        // gift. The event also overrides the distance: option 1 is asked for, 804m is driven.
        world.evento_natal = 1;
        game.line_up(1);
        EXPECT_TRUE(game.shows("804m") && first<ia_car>()->carro == 100 && first<ia_car>()->car.engine);
        decide(game, true);
        EXPECT_TRUE(game.shows("SANTA'S CAR"));
        EXPECT_TRUE(game.refuses_restart());
        // Loaded from the save, where the second victory must not have added another 100.
        load_whole_game();
        ASSERT_EQ(save.vehicles, (std::vector{2, 100}));
    }
}

TEST(race, is_restarted_from_the_pause_where_the_result_offers_that_too) {
    // Santa's race can be repeated after a defeat but is missing here as a victory, since then the
    // result offers no retry.
    for (auto [santa, won] : {std::pair{0, true}, {0, false}, {1, false}}) {
        street game;
        world.evento_natal = santa;
        game.line_up(1);
        EXPECT_FALSE(game.refuses_restart()) << "before the start";
        decide(game, won);
        EXPECT_TRUE(game.shows("RETRY"));
        EXPECT_FALSE(game.refuses_restart());
        // The accepted restart has already happened, so the race is back before its start.
        EXPECT_EQ(race.showtime, before_start);
    }
}

TEST(race, the_present_is_there_on_one_day_and_pays_once) {
    for (int day : {24, 25}) {
        street game;
        set_today({2025, 12, day});
        go_to_room("Garage");
        game.frames(60);
        // The second press finds the present taken and must show nothing.
        for (int press = 0; press < 2; press++) {
            game.click(225, 570);
            game.frames(45);
            EXPECT_EQ(game.shows("MERRY CHRISTMAS!"), day == 25 && press == 0);
            if (places.natal_ui) game.tap(key::escape), game.tap(key::enter);
            game.frames(20);
        }
        // The present is worth 10000 to 100000 on top of the 35500.
        EXPECT_EQ(world.cash >= 45500 && world.cash <= 135500, day == 25);
    }
}

TEST(race, the_present_opens_by_keys_and_pad) {
    for (auto [left, confirm] : {std::pair{key::left, key::enter}, {pad::left, pad::a}}) {
        street game;
        set_today({2025, 12, 25});
        game.connect_pad(0);
        go_to_room("Garage"), game.frames(60);
        // At most six steps; if the present is not reached by then, the check of the greeting
        // fails instead of the loop running on.
        for (int steps = 0; steps < 6 && hub.garage_selected != garagem::present; steps++)
            game.tap(left), game.frames(3);
        game.tap(confirm), game.frames(20);
        EXPECT_TRUE(game.shows("MERRY CHRISTMAS!"));
    }
}

TEST(race, can_be_read_in_every_language) {
    for (int language = 0; language < tongue::count; language++) {
        street game;
        frontend.idioma = language;
        auto check = [&](const char* what) { expect_readable(game, fmt::format("{} in {}", what, language)); };
        game.arrive();
        parked_rival(1)->_apostado = true;
        game.frame();
        check("rival");
        game.click(640, 565);
        game.frames(20);
        check("bet");
        // The bet is only looked at. It has to be closed before a rival can be picked for an
        // ordinary race.
        game.tap(key::escape);
        game.pick_rival(1);
        world.patrocinio = 6, world.patro_verify = 1;
        decide(game, true);
        CarData& build = first<ia_car>()->car.build;
        // Gives the rival all 17 parts, looked up by name, so that the list of his parts is at its
        // longest when it is checked; the counter [17/17] confirms that none is left out.
        for (auto* part :
             {"pistao", "bielas", "cabecote", "comando", "vira", "bloco", "admissao", "filtro", "intercooler", "pipe",
              "embreagem", "pneu", "transmissao", "radiador", "oleo", "nitro", "turbo"})
            *car_number(build, part) = 2;
        game.click(1120, 200);
        game.frames(60);
        EXPECT_TRUE(game.shows("[17/17]"));
        check("result");
    }
}
