// Each way in which a run on the highway can end.
#include <gtest/gtest.h>

#include "ai/impound.h"
#include "frame/transition.h"
#include "garage/garage_vehicles.h"
#include "highway/duel.h"
#include "highway/gates.h"
#include "on_highway.h"
#include "places/beach/state.h"
#include "save/game_data.h"
#include "team/state.h"

namespace tavrelo {
namespace {

using enum highway_mode;

// The flag marks the end of duels and chases as well as that of a camera run. As a plain function
// this can be handed to until() and cruise_until().
bool run_is_over() { return ai.radar_multa; }

// With the rival held so far behind.
void lead_duel(on_highway& game, double px) {
    // The rival is put back in every frame before the check, so the gap stays the same while the
    // player drives; a negative px puts it in front. A duel won during a chase sets finish_touge
    // while radar_multa is still unset, hence the two conditions.
    game.cruise_until(130, [&] {
        first<ia_car_TOUGE>()->x = game.own().x - px;
        return ai.radar_multa || highway.finish_touge;
    });
}

// Puts a police car level with the player in the next lane, 2 beside 3 and otherwise 3, and drives
// 10 km/h faster than it. A failed ASSERT leaves only this function, and the calling test goes on.
void get_caught(on_highway& game, int lane) {
    game.put_in_lane(lane);
    game.own().layer = lane_layers[lane - 1];
    game.add_car(0, lane == 3 ? 2 : 3, 150, police_model);
    ASSERT_TRUE(game.cruise_until(160, run_is_over));
    ASSERT_TRUE(game.phone_comes());
}

TEST(speed_camera, wants_lane_and_speed) {
    on_highway game{speed_camera};
    const double cash = world.cash, followers = world.moral;
    // Two ways to miss: one lane off at 100 + 5 = 105 km/h, then the right lane at 100 - 5 = 95.
    for (auto [lanes_off, too_slow] : {std::pair{1, -5}, {0, 5}}) {
        // The reference becomes empty once the gate has been removed, which is how the loop knows
        // that the car is past it.
        ref<gate> missed = first<gate>();
        game.put_in_lane(highway.radar_faixa + lanes_off);
        EXPECT_TRUE(game.cruise_until((highway.radar_alvo = 100) - too_slow, [&] { return !missed; }));
        EXPECT_FALSE(ai.radar_multa);
        game.cruise(100, 20);
    }
    game.put_in_lane(highway.radar_faixa);
    highway.radar_alvo = 100;
    ASSERT_TRUE(game.cruise_until(105, run_is_over));
    ASSERT_TRUE(game.phone_comes());
    EXPECT_TRUE(find_layer("BlackeWhite")->visible);
    EXPECT_TRUE(game.shows(std::to_string(int(highway.radar_kmh)) + " KM/H") && game.shows("D.T. Baianópolis"));
    EXPECT_EQ(world.cash - cash, highway._phone_money);
    // The fine is at least 0.5 * 1.25 * 370 = 231.25, and it counts as negative money. The
    // followers gained are at least 200 * 1.65 = 330.
    EXPECT_LE(highway._phone_money, -0.5 * 1.25 * (250 + 120));
    EXPECT_GE(world.moral - followers, 200 * 1.65);

    game.connect_pad(0);
    game.tap(pad::b);
    EXPECT_TRUE(frontend.esc && !leaving_room()) << "a late press for nitrous";
    game.frames(30), game.tap(pad::b), game.frames(60 + until_read);

    game.tap(key::enter);
    EXPECT_TRUE(game.until([] { return !ai.radar_multa; }, 3)) << "once more";
    EXPECT_TRUE(in_room("Avenida"));
}

TEST(speed_camera, asks_a_slow_car_for_a_whole_number) {
    on_highway game{speed_camera};
    // Far beyond what this car can do, so the target has to come down to a whole number below 350.
    highway.radar_alvo = 1000;
    game.cruise(100, 20);
    EXPECT_LT(highway.radar_alvo, 350);
    EXPECT_EQ(highway.radar_alvo, int(highway.radar_alvo));
}

TEST(speed_camera, is_paid_by_the_largest_sponsor) {
    on_highway game{speed_camera};
    world.patrocinio = 8, world.patro_happy = 500;
    const double cash = world.cash;
    game.put_in_lane(highway.radar_faixa);
    ASSERT_TRUE(game.cruise_until(highway.radar_alvo + 5, run_is_over));
    // The sponsor takes over the fine: cash stays as it was, and the sponsor's mood rises by 50.
    EXPECT_EQ(world.cash, cash);
    EXPECT_EQ(world.patro_happy, 550);
}

TEST(duel, goes_to_whoever_leads) {
    for (bool wins : {true, false}) {
        on_highway game{duel};
        world.moral = 10000;
        const double cash = world.cash, start = first<ia_car_TOUGE>()->x;
        game.until([] { return ai.touge_countage == 0; });
        // The rival has to stand still until the countdown is over.
        EXPECT_NEAR(first<ia_car_TOUGE>()->x, start, 1);
        EXPECT_EQ(count<ia_car_NPC>(), 0);
        lead_duel(game, wins ? 6000 : -6000);
        ASSERT_TRUE(game.phone_comes());
        EXPECT_EQ(race.lose, !wins);
        // 130 km/h is about 36 m/s, so 1000 m take some 27.8 seconds, here in milliseconds.
        EXPECT_NEAR(highway._timer_touge, 1000 / 36. * 1000, 200);
        EXPECT_EQ(world.cash - cash, highway._phone_money);
        // A win brings between 10220 and 11300, a defeat costs between 2610 and 5040.
        EXPECT_NEAR(highway._phone_money, wins ? 10760 : -3825, wins ? 540 : 1215);
        EXPECT_GE(highway._phone_moral, wins ? 7500 : -3750);
        EXPECT_EQ(world.moral, 10000 + highway._phone_moral);
        EXPECT_TRUE(game.shows(wins ? highway._name_touge + " sent you" : "to " + highway._name_touge));

        game.connect_pad(0);
        game.tap(pad::right), game.tap(pad::a);
        EXPECT_TRUE(game.until([] { return in_room("Garage"); }, 3));
    }
}

TEST(duel, is_lost_by_who_does_nothing) {
    on_highway game{duel};
    ASSERT_TRUE(game.until(run_is_over));
    EXPECT_TRUE(game.phone_comes() && race.lose);
}

// Nothing but the phone leads on from there: even the pause button has gone.
TEST(run, ends_with_the_phone_and_a_standing_car_if_that_is_wrecked) {
    for (highway_mode mode : {speed_camera, duel})
        for (auto [part, wrecked] : {std::pair{&CarData::motor, 0}, {&CarData::vpistao, -1}}) {
            on_highway game{mode};
            // The car is wrecked before the run ends. The run still counts as won, but the phone
            // has to come with the car at a standstill.
            game.car().*part = wrecked;
            if (mode == duel) lead_duel(game, 6000);
            else game.put_in_lane(highway.radar_faixa), game.cruise_until(highway.radar_alvo + 10, run_is_over);
            ASSERT_TRUE(game.phone_comes());
            EXPECT_TRUE(game.shows("GARAGE") && !race.lose);
            EXPECT_EQ(driving.kmh, 0);
        }
}

TEST(duel, won_in_a_chase_ends_with_the_chase) {
    on_highway game{duel};
    // A chase is started by hand, so winning the duel pays but does not yet end the run.
    ai.fuga = 1, highway.qtd_fuga = 90;
    lead_duel(game, 6000);
    // Read after the duel has paid, so that a second payment at the end of the chase would show.
    const double cash = world.cash;
    EXPECT_GT(highway._phone_money, 0);
    EXPECT_FALSE(ai.radar_multa);
    ASSERT_TRUE(game.cruise_until(130, run_is_over));
    EXPECT_FALSE(ai.fuga || race.lose);
    EXPECT_EQ(world.cash, cash) << "paid once";
}

TEST(duel, and_what_it_has_brought_are_told_to_whoever_is_caught_afterwards) {
    on_highway game{duel};
    world.moral = 100000;
    ai.fuga = 1, highway.qtd_fuga = 90;
    lead_duel(game, 6000);
    const double brought = world.moral - 100000;
    // The gain must be large enough to outweigh what being caught costs, as the phone still has to
    // say that followers were gained.
    ASSERT_GT(brought, 1500);
    // At 100 the player is caught.
    highway.qtd_fuga = 100;
    ASSERT_TRUE(game.phone_comes());
    EXPECT_LT(world.moral, 100000 + brought);
    // The phone tells the sum of both: what the duel brought less what the capture took.
    EXPECT_EQ(highway._phone_moral, world.moral - 100000);
    EXPECT_TRUE(game.shows("You gained"));
}

TEST(duel, with_the_carnival_van_wins_the_van) {
    on_highway game{duel};
    world.rodovia_challenge = 1;
    // The challenge was set after the room had been built, so the room has to start again to take
    // it up.
    restart_room();
    game.frames(2);
    game.put_in_lane(2);
    ASSERT_TRUE(game.cruise_until(150, [&] {
        // The rival is held 200 px ahead in the player's own lane, so the win cannot come from a
        // lead.
        first<ia_car_TOUGE>()->x = game.own().x + 200, first<ia_car_TOUGE>()->_rodovia_pos = 2;
        return ai.radar_multa;
    }));
    // Cars that stay so close must not pile up crash sounds.
    EXPECT_LE(std::ranges::count_if(game.playing(), [](auto& each) { return each.starts_with("snd_batida"); }), 1);
    EXPECT_TRUE(game.phone_comes());
    // Reading the game back shows that the van was saved, next to model 2, with which the run
    // began.
    load_whole_game();
    EXPECT_EQ(save.vehicles, (std::vector{2, carnival_van}));
    EXPECT_TRUE(world.carro_carnaval);
}

TEST(police, begin_above_the_limit_and_lose_the_fastest) {
    on_highway game{free_drive};
    game.put_in_lane(2);
    game.add_car(0, 3, 150, police_model);
    // At 149 km/h the car stays below the limit and nothing happens; at 155 two frames are enough
    // to start the chase.
    game.cruise(149, 5);
    EXPECT_FALSE(ai.fuga);
    game.cruise(155, 2);
    EXPECT_TRUE(ai.fuga && is_playing("snd_sirene"));
    const double followers = world.moral;
    EXPECT_TRUE(game.cruise_until(320, [] { return !ai.fuga; }));
    EXPECT_FALSE(ai.radar_multa);
    EXPECT_GE(world.moral, followers + 250);
}

TEST(police, sound_their_siren_as_long_as_they_chase) {
    on_highway game{to_the_beach};
    auto silent = [] { return !is_playing("snd_sirene"); };
    game.put_in_lane(3);
    game.add_car(0, 2, 150, police_model);
    ASSERT_TRUE(game.cruise_until(160, std::not_fn(silent), 1));
    // Setting qtd_fuga to 50 in every frame keeps the chase from being won or lost. The siren must
    // not fall silent once in seven seconds, so the wait has to run out.
    EXPECT_FALSE(game.cruise_until(
        160, [&] { return highway.qtd_fuga = 50, silent(); }, 7));
    ai.fuga = 0;
    EXPECT_TRUE(game.cruise_until(60, silent, 1.5));
}

TEST(police, impound_the_car_until_it_is_bought_back) {
    for (auto [mode, reclaim] :
         {std::pair<highway_mode, button>{free_drive, 'R'}, {to_the_beach, pad::x}, {free_drive, key::left_click}}) {
        on_highway game{mode};
        if (reclaim == button{pad::x}) game.connect_pad(0);
        world.moral = 100;
        // The exits are moved far away, so the car cannot leave the highway before it is caught.
        for (gate* exit : all<gate>()) exit->x = 1e6;
        get_caught(game, mode == free_drive ? 2 : 3);
        EXPECT_EQ(game.own().layer, "Player") << "before the police, who stop in the third lane";
        EXPECT_EQ(game.car().patio, 1);
        EXPECT_EQ(world.moral, 0);
        EXPECT_EQ(find_layer("Rua")->hspeed, 0);
        EXPECT_TRUE(game.shows("SEIZED") && game.shows("You lost 100 followers") && !game.shows("RETRY"));
        ASSERT_TRUE(game.refuses_restart());
        game.tap(game.place_of("GARAGE")->x, game.place_of("GARAGE")->y - 50);
        ASSERT_TRUE(game.until([] { return in_room("Garage"); }, 3));
        game.frames(60);

        // The price is worked out while the car is still impounded, as buying it back changes the
        // car.
        const double left = world.cash - PatioValor(game.car());
        first<garage_vehicles>()->open();
        game.frames(until_read);
        if (reclaim == button{key::left_click})
            game.tap(game.place_of("RECLAIM [R]")->x, game.place_of("RECLAIM [R]")->y);
        else game.tap(reclaim);
        EXPECT_EQ(game.car().patio, 0);
        EXPECT_EQ(world.cash, left);
    }
}

TEST(duel, that_is_watched_pays_nothing) {
    on_highway game{duel};
    team.emp_func = {{.nome = "Ana", .emp_func_car = 0}}, team.emp_cars = {0};
    team.emp_watch = 1, team.emp_watch_idx = 0, team.emp_watch_next = "Avenida";
    const double cash = world.cash;
    lead_duel(game, 6000);
    // The first wait has to run out and the second must not: the room is left between five and ten
    // seconds after the win.
    EXPECT_FALSE(game.until(leaving_room, 5));
    EXPECT_TRUE(game.until(leaving_room, 5));
    EXPECT_EQ(team.emp_vitorias, 1);
    EXPECT_EQ(world.cash, cash);
    EXPECT_FALSE(game.shows("RETRY"));
}

TEST(beach, lets_the_car_be_seen_through_its_house) {
    street game;
    // Set before going to the beach, so that the room is built with these values.
    race.race_config = race.dist_prev = 1;
    go_to_room("Praia");
    game.frames(60);
    first<judge>()->remove();
    for (auto [x, alpha] : {std::pair{17100., 1.}, {17500, 0.5}}) {
        first<player>()->x = x;
        // The fade needs time to finish, because the alpha is compared exactly: 1 at x = 17100 and
        // 0.5 at 17500.
        game.frames(400);
        auto house = std::ranges::find(game.sprites(), sprite{"spr_praia_predio"}, &drawn_sprite::picture);
        ASSERT_NE(house, game.sprites().end());
        EXPECT_EQ(house->how.alpha, alpha);
        EXPECT_EQ(beach.wave, false);
    }
}

TEST(beach, is_reached_by_its_exit_and_has_waves_and_a_race) {
    on_highway game{to_the_beach};
    game.put_in_lane(highway.radar_faixa);
    race.race_config = race.dist_prev = 1;
    ASSERT_TRUE(game.cruise_until(150, [] { return in_room("Praia"); }));
    EXPECT_TRUE(game.until([] { return beach.onda; }, 1));
    EXPECT_TRUE(game.until([] { return !beach.onda; }, 8));
    EXPECT_TRUE(game.race_to_the_end());
}

}  // namespace
}  // namespace tavrelo
