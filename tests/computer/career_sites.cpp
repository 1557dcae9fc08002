/*
 * Plays through the sponsors' mail and the championship site in a headless game by pressing labels
 * on the screen. A test opens its site once; press() then finds a label, taps it and waits until
 * the new text can be read. Money, offers and registrations live in the global world, which the
 * tests set directly to reach a case.
 */
#include <gtest/gtest.h>

#include "../patience.h"
#include "computer/computer.h"
#include "engine/testing.h"
#include "frontend/state.h"
#include "world/championships.h"

using namespace tavrelo;

namespace {

struct career_sites : testing::Test {
    headless game{"Computer"};

    void open(app site) {
        frontend.criou_personagem = 1, frontend.idioma = 1;
        go_to_room("Computer");
        game.frames(28, 3);
        first<computer>()->open(site);
        // The division goes with the second argument of 3, and the added 1 makes up for what it
        // may drop.
        game.frames(until_read / 3 + 1, 3);
    }
    void press(std::string_view label) {
        auto place = game.place_of(label);
        // A missing label fails the test but ends only this helper; the test itself goes on.
        ASSERT_TRUE(place) << label;
        game.tap(place->x, place->y);
        game.frames(until_read / 3 + 1, 3);
    }
    void let_the_notice_pass() { game.frames(30, 3); }
};

}  // namespace

TEST_F(career_sites, one_offer_is_accepted_at_a_time_and_any_can_be_declined) {
    world.patro_p1 = 8, world.patro_p2 = 5, world.patro_p3 = 99, world.moral = 123456;
    // A name made of braces has to appear as it is and must not be taken for a gap that the
    // formatting fills in.
    frontend.user = "{}";
    open(app::web_mail);
    press("VelkaroTech");
    for (auto* said : {"Hello {},", "123.456", "Race bonus: $1.025", "Full fine coverage"})
        EXPECT_TRUE(game.shows(said)) << said;
    press("ACCEPT");
    EXPECT_EQ(std::tuple(world.patrocinio, world.patro_prev, world.patro_happy, world.patro_p1),
              std::tuple(8, 8, 500, 0));
    press("Posto Zidaz"), press("ACCEPT");  // the notice holds no press back
    // With a sponsor signed, accepting leaves this offer in its slot. Declining still clears it
    // and does not touch the sponsor.
    EXPECT_EQ(world.patro_p2, 5);
    press("DECLINE");
    EXPECT_EQ(world.patro_p2, 0);
    EXPECT_EQ(world.patrocinio, 8);
}

TEST_F(career_sites, every_championship_is_offered_in_its_season_and_paid_once) {
    constexpr struct {
        int season, fee;
        const char* raced;
    } offers[] = {{1, 3500, "1/4"}, {4, 1750, "1/4"}, {3, 10000, "1/4"}, {1, 5500, "1/8"}, {1, 4000, "1/8"},
                  {4, 5500, "1/2"}, {4, 4000, "1/2"}, {2, 7500, "1/2"},  {2, 6000, "1/2"}};
    open(app::championships);
    press("CHAMPIONSHIP");
    for (int id = 0; id < 9; id++) {
        const championship& each = championships[id];
        // The season after the right one, with 1 following 4, so it is never the right one itself.
        // The first two names are on the screen even then.
        world.state = offers[id].season % 4 + 1, game.frame();
        EXPECT_EQ(game.shows(each.name), id < 2) << each.code;
        world.state = offers[id].season, game.frame();
        press(each.name);
        EXPECT_TRUE(game.shows(offers[id].raced) && game.shows("Competitors: 8")) << each.code;
        // One short of the fee is refused; the exact fee is enough and leaves 0.
        world.cash = offers[id].fee - 1;
        press("REGISTER");
        EXPECT_TRUE(game.shows("INSUFFICIENT CASH"));
        let_the_notice_pass();
        world.cash++;
        press("REGISTER"), let_the_notice_pass();
        EXPECT_EQ(world.cash, 0);
        EXPECT_EQ(world.*each.registration, camp_entered);
    }
    // The season is still that of the last championship. A second registration has to be refused
    // before money is taken.
    world.cash = 50000;
    press("Bloco 7"), press("REGISTER");
    EXPECT_TRUE(game.shows("ALREADY"));
    EXPECT_EQ(world.cash, 50000);
}
