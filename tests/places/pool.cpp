/*
 * Plays pool at the bar, first as single shots from prepared positions and at the end as whole
 * games. line_up sets the balls, space strikes, and until lets the balls roll before turn, cash
 * and counts are read. Other tests ask for the rival's shot directly or work the finger and pad
 * controls. In the whole games take_aim plays for the human while the test watches that balls stay
 * on the cloth and that play goes on.
 */
#include "places/pool/pool.h"

#include "at_the_bar.h"
#include "engine/numbers.h"
#include "frame/bearing.h"
#include "places/pool/rival.h"
#include "race/state.h"

using namespace tavrelo;

namespace {

pool_system& table() { return *first<pool_system>(); }
// Looked up at each call because line_up replaces the cue ball; a reference kept across it would
// point to the removed one.
ball_cue& cue() { return *first<ball_cue>(); }

void clear_table() {
    // A ball is an object in the room and a body on the table. Both have to go, or an unseen body
    // would remain in the way.
    for (par_ball* each : all<par_ball>()) table().table.take_off(each->body), each->remove();
}

// Straight above the lower side pocket lie the cue ball and, if any, one to be potted.
enum in_line { nothing, red, blue, eight };
void line_up(in_line ball, bool with_colours = true) {
    clear_table();
    // y grows downwards and 270 points down, from 380 through the ball at 520 to the pocket.
    create<ball_cue>(680, 380).aim = 270;
    if (ball == red) create<ball_color>(680, 520);
    if (ball == blue) create<ball_color2>(680, 520);
    if (ball == eight) create<ball_color3>(680, 520);
    else create<ball_color3>(1000, 300);
    // A ball of each colour out of the way keeps both sides from being cleared for the black.
    if (with_colours) create<ball_color>(900, 250), create<ball_color2>(950, 250);
}

// Aims at the spot from which the easiest ball goes in, with a human hand.
void take_aim() {
    double easiest = INFINITY;
    cue().aim = random_real(0, 360);
    for (par_ball* ball : all<par_ball>()) {
        // While a ball_color is left only those are tried, and after that only the black.
        if (first<ball_color>() ? !is_a<ball_color>(*ball) : !is_a<ball_color3>(*ball)) continue;
        for (hole* pocket : all<hole>()) {
            // Where the cue ball's centre must be at contact: two radii from the target, on the
            // side away from the pocket.
            point spot = moved(*ball, direction_to(*pocket, *ball), 2 * ball_radius);
            // remainder folds the difference into -180 to 180: 350 - 10 = 340 becomes -20, a cut
            // of 20 degrees.
            double cut = std::abs(std::remainder(direction_to(cue(), spot) - direction_to(*ball, *pocket), 360));
            // A degree of cut weighs as much as 8 units of distance: 10 degrees at 200 cost 280,
            // which beats 30 degrees at 100 with 340.
            double effort = 8 * cut + distance_between(*ball, *pocket);
            if (effort < easiest) easiest = effort, cue().aim = direction_to(cue(), spot) + random_real(-1, 1);
        }
    }
    cue()._force = 5 * random_int(40, 100);
}

}  // namespace

TEST(pool, gives_the_turn_by_what_drops) {
    struct {
        const char* what;
        in_line ball;
        double aim;
        bar_side next;
        double earned;
    } cases[] = {
        {"his own ball", red, 270, players_side, 1},
        {"the rival's", blue, 270, rivals_side, 0},
        {"none", red, 180, rivals_side, 0},
        {"the cue ball", nothing, 270, rivals_side, 0},
    };
    for (auto& each : cases) {
        SCOPED_TRACE(each.what);
        at_the_bar game{"Sinuca", 3};
        game.practise();
        line_up(each.ball);
        cue().aim = each.aim;
        game.keys({key::space});
        ASSERT_TRUE(game.until([] { return cue().ready(); }, 8));
        game.wait(60);
        EXPECT_EQ(table().turn, each.next);
        // In practice an own ball pays 1 on top of the 5000 at the start.
        EXPECT_EQ(world.cash, 5000 + each.earned);
        EXPECT_EQ(count<ball_cue>(), 1);
    }
}

TEST(pool, the_black_settles_the_stake_once) {
    // cleared says whether the shooter may already take the black; if not, dropping it loses the
    // game for him. A mistake by the rival pays the player the stake but does not count as a
    // victory.
    struct {
        bar_side shooter;
        bool cleared;
        double cash;
        int victories;
    } cases[] = {{players_side, true, 5300, 1},
                 {players_side, false, 4700, 0},
                 {rivals_side, true, 4700, 0},
                 {rivals_side, false, 5300, 0}};
    for (double dt : frame_rates)
        for (auto& each : cases) {
            at_the_bar game{"Sinuca", dt};
            game.bet_300();
            line_up(eight, !each.cleared);
            // The rival takes the black too early only when all of his many balls are hidden.
            if (each.shooter == rivals_side && !each.cleared) {
                for (double y : {190, 220, 250}) create<ball_color2>(680, y);
                create<ball_color>(680, 320), create<ball_color>(815, 315);
            }
            table().turn = each.shooter;
            game.keys({key::space});
            ASSERT_TRUE(game.until([] { return places.dardos_info; }, 6));
            game.wait(10);
            EXPECT_EQ(world.cash, each.cash);
            EXPECT_EQ(places.sinuca_victory, each.victories);
            // The table is set up again after the game: 15 balls and the cue ball.
            EXPECT_EQ(count<par_ball>(), 16);
        }
}

TEST(pool, a_black_that_drops_after_a_foul_counts_for_who_struck_it) {
    at_the_bar game{"Sinuca"};
    game.bet_300();
    line_up(nothing);
    game.keys({key::space, key::escape});  // balls roll on under the pause menu
    ASSERT_TRUE(game.until([] { return table().turn == rivals_side; }, 2));
    EXPECT_EQ(count<ball_cue>(), 1);
    // Put at the pocket after the turn has passed to the rival. The player struck last, so he
    // still loses the stake: 5000 - 300 = 4700.
    create<ball_color3>(680, 570);
    game.wait(2);
    EXPECT_EQ(world.cash, 4700);
}

TEST(pool, the_rival_strikes_hardest_at_middle_distance) {
    at_the_bar game{"Sinuca"};
    // The impulse does not simply grow with the distance: it is 325 at 250, falls to 225 at 500
    // and is 285 at 700.
    for (auto [away, impulse] : {std::pair{100, 301}, {250, 325}, {500, 225}, {700, 285}}) {
        clear_table();
        create<ball_color2>(300 + away, 360);
        EXPECT_NEAR(rivals_shot(create<ball_cue>(300, 360)).impulse, impulse, 1);
    }
}

TEST(pool, is_played_by_finger_and_by_pad) {
    at_the_bar game{"Sinuca"};
    game.connect_pad(0);
    game.practise();
    game.touch(1, 18, 520), game.touch(2, 1206, 230), game.frames(60), game.lift(2);
    EXPECT_NEAR(cue().aim, 0, 0.01);
    EXPECT_EQ(cue()._force, 500);
    // Twenty frames of B take 100 off the force, 5 a frame.
    game.press(pad::b), game.frames(20), game.release(pad::b);
    EXPECT_EQ(cue()._force, 400);
    EXPECT_FALSE(frontend.esc);

    // The other finger stays on the stick, and must not keep the shot asked for.
    game.touch(2, 1206, 540), game.frames(2), game.lift(2);
    EXPECT_GT(cue().pace(), 10);
    game.frames(12);
    EXPECT_FALSE(table().joypool);
    game.tap(1231, 46);
    EXPECT_TRUE(frontend.esc);
}

// Each repetition plays other games: --gtest_repeat=25 makes a hundred.
TEST(pool, games_between_two_programs_end) {
    // Static, so repetitions within one process count on and get new seeds. The trace names the
    // seed of a game that fails.
    static int played = 0;
    for (int i = 0; i < 4; i++) {
        at_the_bar game{"Sinuca", 3};
        seed_random(++played);
        SCOPED_TRACE(played);
        game.practise();
        double unsettled = 0;  // sixtieths since a shot whose successor is still open
        auto play = [&] {
            for (par_ball* each : all<par_ball>()) {
                bool in_jaws = distance_between(*each, *nearest<hole>(each->x, each->y)) < 50;
                // A centre stays a radius away from the cushion, with 1 unit to spare. Near a
                // pocket a ball may leave that area.
                EXPECT_TRUE(in_jaws || cloth.grown(1 - ball_radius).contains({each->x, each->y}))
                    << each->x << " " << each->y;
            }
            unsettled = table().atuou ? 0 : unsettled + game.dt;
            // Counted in sixtieths of a second, so the next shot must come within 8 seconds.
            EXPECT_LT(unsettled, 8 * 60);
            if (cue().ready() && table().turn == players_side) take_aim(), game.keys({key::space});
            // A failure also ends the game, or the same complaint would return in each later
            // frame.
            return race.lose != still_playing || HasFailure();
        };
        EXPECT_TRUE(game.until(play, 1800));
        game.until([] { return places.dardos_info; }, 2);
        // At most seven own balls at 1 each.
        EXPECT_LE(world.cash, 5007);
    }
}
