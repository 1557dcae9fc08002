// Every game is played as a player would: by what is on the screen.
#include <gtest/gtest.h>

#include <cmath>

#include "../readable.h"
#include "engine/numbers.h"
#include "minigames/fitting.h"
#include "workbench.h"

using namespace tavrelo;

namespace {

// The order matters: the fixture connects a pad from mouse_beside_idle_pad onwards, so the last
// two devices have one.
enum device { mouse_alone, finger, mouse_beside_idle_pad, gamepad };

// Hides the input device from the tests. They speak of down, up, press and bring, and these choose
// pad, finger or mouse from the parameter. With the idle pad connected by_pad stays false, so the
// mouse has to keep working beside it.
struct games : testing::TestWithParam<device> {
    workbench game;
    CarData& car = game.car();
    bool by_pad = GetParam() == gamepad;

    games() {
        if (GetParam() >= mouse_beside_idle_pad) game.connect_pad(0);
    }

    // The pad ignores the point, as its button acts on whatever the game has selected. The frame
    // at the end lets the game see the press before anything is released.
    void down(point at) {
        if (by_pad) game.press(pad::a);
        else if (GetParam() == finger) game.touch(0, at.x, at.y);
        else game.move(at.x, at.y), game.press(key::left_click);
        game.frame();
    }
    void up() {
        game.release(by_pad ? pad::a : key::left_click);
        game.frame();
    }
    void press() { down({100, 400}), up(); }

    // The stick is the left or the right one's x axis. A timing bar that this starts has its zone far to the left.
    void bring(point from, point to, button stick = pad::left_x) {
        if (by_pad) {
            // Treats a full stick as 5 pixels a frame and spreads the way evenly. From y 129 to
            // 230 is 101 pixels, so 21 frames at a tilt of about 0.96. The added 1 keeps the tilt
            // within range and avoids dividing by zero when the points coincide.
            int frames = int(std::hypot(to.x - from.x, to.y - from.y) / 5) + 1;
            game.tilt(stick, (to.x - from.x) / 5 / frames), game.tilt(stick + 1, (to.y - from.y) / 5 / frames);
            game.frames(frames);
            game.tilt(stick, 0), game.tilt(stick + 1, 0);
        } else {
            down(from);
            game.move(to.x, to.y), game.frames(2);
        }
        // Queued before the release, because letting go is what can start a timing bar, and the
        // bar then draws its zone.
        queue_random({0});
        up();
    }
    void time_it(bool well) {
        ASSERT_TRUE(game.shows("in the green"));
        // After 10 frames the marker is inside the zone that bring has placed, and after 40 it is
        // outside.
        game.frames(well ? 10 : 40);
        press();
        EXPECT_EQ(game.shows("Try again!"), !well);
    }

    // Playing by hand must cost nothing, hence the check that the cash is still 1e7 once the game
    // has closed.
    void expect_end(const char* message) {
        EXPECT_TRUE(game.shows(message)) << message;
        game.wait_for_flash();
        EXPECT_FALSE(game.playing());
        EXPECT_EQ(world.cash, 1e7);
    }
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(by, games, testing::Values(mouse_alone, finger, mouse_beside_idle_pad, gamepad));

TEST_P(games, the_circle_forgives_no_miss) {
    inventory_add_item("pneu_slick");
    for (bool well : {false, true}) {
        queue_random({0, 0.2, 0});  // price; a zone from 72 degrees; two hits
        game.use(0);
        // Sets the second zone, from 350 degrees, before the first hit asks for it. It runs past
        // 0, so an immediate second press misses, while waiting 30 frames reaches it. The lost
        // first round leaves the tyres in the bag, and the second round uses the same ones.
        queue_random({350. / 360});
        press();
        EXPECT_TRUE(game.shows("1/2"));
        if (well) game.frames(30);  // back into the part of the zone that lies beyond 0
        press();
        expect_end(well ? "Installed successfully!" : "Installation failed!");
        EXPECT_EQ(car.pneu, well ? 2 : 0);
    }
}

TEST(a_fitting_game, lets_a_double_click_lose_nothing_and_an_early_hand_hold_what_it_grabs) {
    workbench game;
    queue_random({0, 0.7, 0});  // price; a zone far from where the needle starts
    inventory_use_item(inventory_add_item("pneu_slick"));
    // The presses fall 10 and 40 frames after the start, each held for 7. With the zone far from
    // the needle, either one would lose the game if it counted.
    for (int rest : {10, 23}) {
        game.frames(rest), game.move(100, 400), game.press(key::left_click);
        game.frames(7), game.release(key::left_click);
    }
    game.frames(10);
    EXPECT_FALSE(game.shows("Installation failed!"));
    game.tap(key::escape), game.frames(2);

    inventory_use_item(inventory_add_item("galao_gasolina", 5));
    game.frames(5), game.move(384, 380), game.press(key::left_click), game.frame();
    game.move(500, 380), game.frames(3);
    auto can = std::ranges::find(game.sprites(), sprite{"spr_galao"}, &drawn_sprite::picture);
    ASSERT_NE(can, game.sprites().end());
    // The can was gripped at 384 and the hand moved on to 500, so the picture must have followed
    // by the same 116.
    EXPECT_EQ(can->x, 384 + 116);
}

TEST_P(games, plugs_go_into_the_sockets_of_their_colour_and_out_again) {
    auto plug = [&](point from, point to) { by_pad ? press() : bring(from, to); };
    inventory_add_item("velkarotech");
    // A pad press does not choose a socket, so crossing the plugs is tried with mouse and finger
    // alone. The first two plugs end up swapped and the third in its own socket, which must fail
    // as a whole.
    if (!by_pad) {
        game.use(0);
        plug({520, 606}, {638, 458}), plug({640, 606}, {638, 458});  // taken: it goes home
        plug({640, 606}, {539, 458}), plug({760, 606}, {738, 458});
        expect_end("Incorrect connection!");
    }
    game.use(0);
    for (int i = 0; i < 3; i++) plug({520. + 120 * i, 606}, {539. + 99 * i, 470});
    expect_end("Installed successfully!");
    EXPECT_EQ(car.velkarotech, 1);
    // The item for removing the unit came back into slot 1, and the game of pulling the plugs is
    // started from there.
    game.use(1);
    for (int i = 0; i < 3; i++) plug({539. + 99 * i, 470}, {300, 500});
    expect_end("Device removed!");
    EXPECT_EQ(game.bag(), (workbench::items{{"velkarotech", 1}}));
}

TEST_P(games, fuel_that_misses_the_funnel_is_lost) {
    auto pour = [&](point can, int frames) {
        if (by_pad) game.press(pad::right_shoulder);
        else down({can.x, can.y - 50}), game.move(can.x + 200, can.y - 50);
        game.frames(frames);
        if (by_pad) game.release(pad::right_shoulder);
        else up();
    };
    car.fuel_capacity = 10;
    game.use("galao_alcool", 5);
    // Poured where the can stands, away from the funnel: the can is used up, yet the car keeps its
    // old fuel. Below, 5 units poured over the funnel bring the 10 in the tank to 15.
    pour({384, 324}, 215);
    expect_end("Fuel wasted!");
    EXPECT_TRUE(game.bag().empty());
    EXPECT_EQ(car.fuel, 1);

    game.use("galao_gasolina", 5);
    bring({384, 380}, {835, 226});
    pour({835, 170}, 90);
    expect_end("Fueled up!");
    EXPECT_EQ(car.fuel_capacity, 15);
}

TEST_P(games, each_piston_needs_a_rod_and_a_pin) {
    game.use("biela_forjada", 4);
    for (double x : {370, 550, 730, 910}) bring({x, 129}, {x, 230});
    if (by_pad) game.tap(pad::right_shoulder);
    bring({370, 648}, {370, 235}, pad::right_x);
    // A missed pin throws the rod out again, which is why the loop below starts once more with the
    // first one.
    time_it(false);
    for (double x : {370, 550, 730, 910}) {
        bring({x, 648}, {x, 235}, pad::right_x);
        time_it(true);
    }
    expect_end("Part installed!");
    EXPECT_EQ(car.bielas, 2);
}

TEST_P(games, caps_hold_a_shaft_that_lies_in_its_bed) {
    struct row {
        const char *item, *message;
        double shaft_y, caps_y, caps_apart;
    };
    for (auto [item, message, shaft_y, caps_y, apart] :
         {row{"vira_forjado", "Part installed!", 489, 633, 120},
          {"comando_media", "Cylinder head assembled!", 468, 612, 130}}) {
        auto bring_cap = [&, y = caps_y, apart = apart](int i) {
            bring({640 + (i - 1) * apart, y}, {540. + 100 * i, 290}, pad::right_x);
        };
        game.use(item, 100);
        // A cap without the shaft beneath it must not start the timing bar. Once the shaft lies
        // there the same cap does, and after its miss it has to be brought again, here as the last
        // of the three.
        bring_cap(0);
        EXPECT_FALSE(game.shows("in the green"));
        bring({640, shaft_y}, {640, 270});
        bring_cap(0), time_it(false);
        for (int i : {1, 2, 0}) bring_cap(i), time_it(true);
        expect_end(message);
    }
    EXPECT_EQ(car.vira + car.comando, 4);
}

TEST_P(games, bolts_turn_only_while_they_are_held) {
    for (auto [item, bolt] : {std::pair{"admissao_itb1", sprite{"spr_mg_admissao_paraf"}},
                              {"escape_downpipe", sprite{"spr_mg_escape_paraf"}}}) {
        game.use(item);
        std::vector<point> bolts;
        for (auto& each : game.sprites())
            if (each.picture == bolt) bolts.push_back({each.x, each.y});
        ASSERT_EQ(bolts.size(), 7u);
        // Neither 15 nor 13 frames is enough alone, but together they tighten a bolt. The pause
        // after each first go would finish bolts early if they turned without being held.
        for (int frames : {15, 13})  // in two goes, the last bolt first
            for (auto at = bolts.rbegin(); at != bolts.rend(); ++at) {
                EXPECT_FALSE(game.shows("Part installed!"));
                down(*at), game.frames(frames, 3), up();
                if (frames == 15) game.frames(20, 3);
            }
        expect_end("Part installed!");
    }
    EXPECT_EQ(car.admissao + car.pipe, 4);
}

TEST_P(games, each_hose_has_its_own_port) {
    game.use("intercooler_grande");
    bring({520, 617}, {811, 516});
    // A hose refused by the wrong port goes home under mouse and finger and is gripped there
    // again. The pad still holds it, so its way continues from that port.
    bring(by_pad ? point{811, 516} : point{520, 617}, {480, 280});
    EXPECT_FALSE(game.shows("Part installed!"));
    bring({760, 617}, {820, 530});
    expect_end("Part installed!");
    EXPECT_EQ(car.intercooler, 2);
}

TEST(fuelling, a_can_that_runs_dry_leaves_the_share_that_was_caught_and_a_cancelled_one_stays_whole) {
    workbench game;
    auto drag = [&](point from, point to, int frames) {
        game.touch(0, from.x, from.y), game.frame();
        game.move(to.x, to.y), game.frames(frames);
        game.lift(0), game.frame();
    };
    inventory_add_item("galao_metanol", 25);
    // The same can serves both rounds, so cancelling first also shows that it stayed whole. In the
    // second round 60% of its 25 was caught, and those 15 replace the 10 in the tank.
    for (bool cancels : {true, false}) {
        game.use(0);
        EXPECT_TRUE(game.shows("Current fuel will be discarded"));
        drag({384, 380}, {835, 226}, 1);
        drag({835, 120}, {1035, 120}, 88);
        drag({835, 226}, {200, 226}, 1);
        game.frames(40);
        ASSERT_TRUE(game.shows("60%"));
        if (cancels) game.tap(key::escape);
        game.frames(600);
        EXPECT_EQ(game.bag().size(), cancels);
        EXPECT_EQ(game.car().fuel_capacity, cancels ? 10 : 15);
    }
}

TEST(pistons, grabbing_the_last_of_eight_buys_no_skip) {
    workbench game;
    while (car_to_fit().piston != 8) game.car().motor++;
    game.use("pistao_forjado", 8);
    // This point lies close to where other tests click to skip, so grabbing the piston here must
    // leave the cash untouched.
    game.click(1165, 120), game.frames(10);
    EXPECT_EQ(world.cash, 1e7);
    for (frontend.idioma = 0; frontend.idioma < tongue::count; frontend.idioma++)
        game.frame(), expect_readable(game, "pistons");
}
