/*
 * Walks around the workshop room itself: its ring of hotspots, the two flyers that lead to the
 * pages, the mechanic's sprites and voice, and the texts in each language. Input goes through
 * workshop_visit, and the tests read the state it leaves in workshop, places and frontend. Leaving
 * goes one level at a time, from page to flyer to room, and only then does escape open the pause
 * menu.
 */
#include <fmt/format.h>

#include "../readable.h"
#include "frame/sounds.h"
#include "frame/transition.h"
#include "garage/state.h"
#include "places/state.h"
#include "visit.h"

using namespace tavrelo;

TEST(workshop, its_hotspots_stand_in_a_ring_that_begins_at_the_dyno_door) {
    workshop_visit game;
    EXPECT_TRUE(game.shows("Dyno &"));
    for (const char* name : {"Exit", "Buy Parts", "Paint Vehicle", "Methanol"}) {
        game.keys({pad::right});
        EXPECT_TRUE(game.shows(name)) << name;
    }
    game.tap(pad::a);
    EXPECT_EQ(places.posto_menu, 3);
    game.frames(40);
    EXPECT_TRUE(game.shows("REFUEL"));

    game.enter();
    // Entering again puts the highlight back on the dyno door, so a single step reaches the exit.
    game.keys({key::right});
    // tap() rather than keys(), whose five extra frames would run on into the transition being
    // checked.
    game.tap(key::enter);
    EXPECT_TRUE(leaving_room());
    EXPECT_EQ(frame.transition_destiny, "Cidade");
}

TEST(workshop, the_methanol_stands_before_the_dyno_door) {
    workshop_visit game;
    game.click(830, 502), game.frames(2);
    EXPECT_EQ(places.posto_menu, methanol_pump);
    EXPECT_EQ(room_name(), "Oficina");
}

TEST(workshop, a_finger_finds_its_way_in_and_out_one_level_at_a_time) {
    workshop_visit game;
    // Eleven frames must pass between touches, as an input that comes sooner is ignored.
    auto touch = [&](double x, double y) { game.tap(x, y), game.frames(11); };
    touch(160, 350);
    EXPECT_EQ(workshop.vude_menu, vude_flyer::parts);
    touch(1025, 630), touch(840, 305);
    EXPECT_EQ(workshop.vude_peca, vude_page::decals);
    // Only the page closes here; had the second tap counted, the flyer would be gone too.
    game.tap(1220, 655), game.frame(), touch(1220, 655);  // the second comes too soon
    EXPECT_EQ(workshop.vude_peca, vude_page::none);
    EXPECT_EQ(workshop.vude_menu, vude_flyer::paint);
    touch(1220, 655);
    EXPECT_EQ(workshop.vude_menu, vude_flyer::none);

    // The other flyer has no sixth service.
    touch(160, 350), game.keys({key::enter});
    // The highlight still stands on the sixth line, where decals was, so enter has nothing to
    // open.
    EXPECT_EQ(workshop.vude_peca, vude_page::none);
    game.keys({key::escape});
    EXPECT_FALSE(workshop.vude_menu || frontend.esc);
    game.keys({key::escape});
    EXPECT_TRUE(frontend.esc);
}

TEST(workshop, the_mechanic_greets_once_and_talks_to_himself_after_six_minutes) {
    workshop_visit game;
    EXPECT_TRUE(game.shows(sprite{"spr_vude_speak"}));
    game.frames(200, 3);
    game.enter();
    game.frames(7170, 3);
    EXPECT_TRUE(game.shows(sprite{"spr_vude_idle"}));
    game.frames(20, 3);
    // Either of the two lines may be the one spoken.
    EXPECT_TRUE(is_playing(sound{"snd_vude_fala_17"}) || is_playing(sound{"snd_vude_fala_18"}));
}

TEST(workshop, the_colour_wheel_works_only_when_it_is_switched_on) {
    workshop_visit game;
    game.open(vude_page::body_kit);
    game.move(1250, 455);
    game.hold(key::left_click, 3);
    EXPECT_EQ(game.shown().carcolor, white);
    workshop.pcolor = 1;
    game.hold(key::left_click, 3);
    EXPECT_EQ(game.shown().carcolor, rgb(255, 0, 0));
    game.enter();
    EXPECT_EQ(workshop.pcolor, 0);
}

TEST(workshop, can_be_read_in_every_language) {
    workshop_visit game{10};
    CarData& car = game.owned();
    car.intercooler = car.escape = car.plot_index = 1, car.turbo = 7, car.pneu = 3;
    auto read = [&](std::string_view screen) {
        for (frontend.idioma = 0; frontend.idioma < tongue::count; frontend.idioma++) {
            // The texts must be drawn again in the new language before they are checked.
            game.frame();
            expect_readable(game, fmt::format("{} in {}", screen, frontend.idioma));
        }
    };
    hub.help_mode = 1;
    read("room");
    for (int page = vude_page::body_kit; page <= vude_page::decals; page++) {
        game.open(vude_page::which(page));
        game.frames(40);
        read(fmt::format("page {}", page));
        // Moves on within the page, so that texts which appear only after a choice are read too.
        game.keys({key::right, key::down, 'E'});
        game.frames(40);
        read(fmt::format("page {}, further on", page));
        if (page == vude_page::decals) game.clicks({{100, 280}}), read("imported decals");
        game.keys({key::escape});
    }
}
