/*
 * Checks the rivals that the street offers: how their cars are fitted, which models turn up and
 * how hard they are to beat. The first two tests draw hundreds of times and look at the tallies,
 * since a single draw is left to chance. The last one drives whole races with fixed seeds.
 */
#include <gtest/gtest.h>

#include "../race/street.h"
#include "ai/builder.h"
#include "ai/ia_opponent.h"
#include "ai/state.h"
#include "engine/numbers.h"
#include "engine/screen.h"
#include "places/state.h"

using namespace tavrelo;

namespace {

// Sets the parts on the player's car, from which draw_parts is expected to take its measure.
void build_up(CarData& car) {
    car.pistao = car.comando = car.filtro = car.intercooler = car.embreagem = car.pneu = 3;
    car.bielas = car.cabecote = car.vira = car.admissao = 4;
    car.bloco = car.pipe = car.radiador = car.oleo = car.nitro = 2;
    car.turbo = 12;
}

}  // namespace

// Compares a stock car with a fitted one at 350 followers, then takes one follower away to show
// where the limit lies.
TEST(rivals, have_what_the_player_has) {
    street game;
    game.arrive();
    places.noite = 1;
    struct tally {
        int turbos = 0, parts = 0, bets = 0, beginners = 0;
    };
    auto meet = [] {
        tally seen;
        for (int i = 0; i < 200; i++) {
            car_state car;
            drawn_build drawn = draw_parts(car, {.bet_percent = 40});
            seen.turbos += car.build.turbo > 0, seen.parts += car.build.bielas > 0;
            seen.bets += drawn._apostado, seen.beginners += drawn.carro_iniciante;
            // A rival who bets must have a turbo and tyres of level 2 or better, whatever else was
            // drawn.
            EXPECT_TRUE(!drawn._apostado || (car.build.turbo > 0 && car.build.pneu >= 2));
        }
        return seen;
    };
    world.moral = 350;
    tally stock = meet();
    // None of the tallies can be negative, so a sum of 0 means that each of them is 0.
    EXPECT_EQ(stock.turbos + stock.parts + stock.bets, 0);
    EXPECT_EQ(stock.beginners, 200);

    build_up(street::car());
    tally built = meet();
    EXPECT_EQ(built.parts, 200);
    EXPECT_GT(built.turbos, 160);
    EXPECT_GT(built.bets, 20);
    world.moral = 349;
    EXPECT_EQ(meet().turbos, 0) << "too few followers";
}

// Each case names a model that must turn up and one that must not. The first two differ by a
// single follower, 1000 against 1001, and swap the two models.
TEST(rivals, come_from_the_pool_of_the_players_engine) {
    street game;
    struct {
        int cylinders;
        double litres, followers, tracao;
        int sometimes, never;
    } cases[] = {{8, 5, 1000, rear_drive, 2, 4},
                 {8, 5, 1001, rear_drive, 4, 2},
                 {4, 2, 0, all_drive, 9, 2},
                 {4, 1.5, 5000, front_drive, 2, 9},
                 {3, 1, 0, all_drive, 4, 9}};
    for (auto& each : cases) {
        driving.piston = each.cylinders, driving.litros = each.litres;
        world.moral = each.followers, street::car().tracao = each.tracao;
        std::set<int> met;
        // With 400 draws a model that belongs to the pool is very unlikely to be missed by chance.
        for (int i = 0; i < 400; i++) met.insert(pick_model({}));
        EXPECT_TRUE(met.contains(each.sometimes) && !met.contains(each.never))
            << each.cylinders << " " << each.followers;
    }
}

// The balance of the first hours hangs on many small numbers in both driving models.
TEST(rivals, lose_about_two_races_of_three_to_a_stock_car_that_shifts_well) {
    // The round is the seed and also picks rival 1 or 2 in turn, so both shift points meet the
    // same 60 starts.
    auto wins = [](double shift_at) {
        int won = 0;
        for (int round = 0; round < 60; round++) {
            street game;
            list_drawn(false);
            seed_random(round);
            game.pick_rival(1 + round % 2);
            game.wait_for_green();
            game.flat_out([] { return race.lose || race.showtime == finished; }, shift_at);
            won += !race.lose;
        }
        return won;
    };
    int well = wins(0.8);
    // 40 of 60 is two thirds; 31 to 49 wins will pass.
    EXPECT_NEAR(well, 40, 9);
    // Shifting at 0.99 must cost more than five wins, or good shifting would hardly matter.
    EXPECT_LT(wins(0.99), well - 5);
}
