/*
 * Drives the career overlay through a headless game: the tests set world and race state directly,
 * let frames pass, and judge by the texts drawn and the state left behind. The fixture opens the
 * overlay before each of its tests, with the language whose labels they look up. The last test
 * stands apart and checks the trophy shelf in the garage.
 */
#include <gtest/gtest.h>

#include "../garage/home.h"
#include "../readable.h"
#include "overlays/state.h"
#include "race/state.h"

using namespace tavrelo;

namespace {

struct career : testing::Test {
    home game;

    career() {
        frontend.idioma = 1;
        overlays.garage_configs = showing_career;
        game.frames(until_read);
    }
    void keys(std::initializer_list<button> which) {
        for (button each : which) game.tap(each), game.frame();
    }
    void click(std::string_view label) {
        auto place = game.place_of(label);
        ASSERT_TRUE(place) << label;
        game.click(place->x, place->y);
        game.frame();
    }
    // What stands at the other end of the label's line.
    std::string value_of(std::string_view label) const { return (game.find(label) + 1)->text; }
};

}  // namespace

TEST_F(career, counts_days_races_and_cups) {
    EXPECT_EQ(value_of("% Wins: "), "0%");
    world.year = 2, world.state = 3, world.day = 5;
    race.vitorias = 2, race.derrotas = 1;
    world.win_camp_todas_aspirado = 3, world.win_camp_mensal_CAB = 4;
    game.frame();
    // Seasons have 28 days and years four seasons: 112 + 56 + 5 = 173. Two wins in three races
    // round to 67%, and no race at all gives 0% above.
    EXPECT_EQ(value_of("Days in game: "), "173");
    EXPECT_EQ(value_of("% Wins: "), "67%");
    EXPECT_EQ(value_of("No-Turbo Drag Race: "), "3");
    EXPECT_EQ(value_of("BR Drag Racing Champ.: "), "4");
}

TEST_F(career, breaking_a_contract_costs_its_fine_but_in_winter) {
    struct {
        int season;
        double cash, left;
        int sponsor;
    } cases[] = {{1, 2500, 0, 0}, {4, 10, 10, 0}, {3, 2499, 2499, 2}};
    click("SPONSOR");
    for (auto& each : cases) {
        world.patrocinio = 2, world.patro_happy = 600, world.state = each.season, world.cash = each.cash;
        game.frame();
        click("BREAK CONTRACT"), game.frames(until_read), click("YES");
        EXPECT_EQ(world.cash, each.left);
        EXPECT_EQ(world.patrocinio, each.sponsor);
    }
    EXPECT_TRUE(game.shows("You will pay a fine of $2500"));
}

TEST_F(career, a_pad_breaks_nothing_by_mistake_and_goes_back_step_by_step) {
    game.connect_pad(0);
    world.patrocinio = 1, world.patro_happy = 500;
    // The second A answers the question without moving first, and must land on the harmless
    // choice.
    keys({pad::down, pad::a}), game.frames(until_read), keys({pad::a});
    EXPECT_EQ(world.patrocinio, 1);
    keys({pad::right, pad::a});
    EXPECT_EQ(world.patro_renovar, 1);
    // B only takes back the question; the sponsor page is still there, and Escape then closes the
    // overlay without also setting frontend.esc.
    keys({pad::left, pad::a, pad::b});
    game.frames(until_read);
    EXPECT_TRUE(game.shows("Your Sponsor"));
    keys({key::escape});
    game.frames(until_read);
    EXPECT_EQ(overlays.garage_configs, 0);
    EXPECT_FALSE(frontend.esc);
}

TEST_F(career, can_be_read_in_every_language) {
    // Long numbers and sixteen wide letters give the layout its hardest case.
    world.patrocinio = 4, world.patro_happy = 500, world.patro_renovar = 1, world.cash = 99999999;
    frontend.user = "WWWWWWWWWWWWWWWW";
    for (frontend.idioma = 0; frontend.idioma < tongue::count; frontend.idioma++)
        for (button next : {key::up, key::down, key::left, key::enter, key::escape}) {
            keys({next});
            expect_readable(game, "career " + std::to_string(next));
        }
}

TEST(shelf, holds_the_cups_that_were_won) {
    home game;
    EXPECT_FALSE(game.shows(sprite{"spr_garage_trophys"}));
    // Three different cups are won, one of them twice; the shelf shows one picture for each, told
    // apart by frame.
    world.win_camp_todas_turbo = 2, world.win_camp_mensal_CAB = world.win_camp_mensal_b7 = 1;
    go_to_room("Garage");
    game.frames(2);
    std::set<int> cups;
    for (auto& each : game.sprites())
        if (each.picture == sprite{"spr_garage_trophys"}) cups.insert(each.frame);
    EXPECT_EQ(cups, (std::set{1, 4, 8}));
}
