/*
 * Plays the arcade game from the bet to the payout and checks flight, scoring, dangers and
 * pickups. Each test enters the room through at_the_bar, then bets or practises, which starts the
 * round. Pieces are placed right on the ship or cleared away, so that chance decides nothing. What
 * happened is read from the globals arcade, places, race and world.
 */
#include "at_the_bar.h"
#include "places/arcade/pieces.h"
#include "places/arcade/spaceman.h"
#include "places/arcade/state.h"
#include "race/state.h"

using namespace tavrelo;

namespace {

spaceman& ship() { return *first<spaceman>(); }

// Puts the piece where the ship is, so that they meet without waiting for it to drift there.
template <class Piece>
Piece& on_the_ship() {
    auto& piece = create<Piece>(ship().x, ship().y, "Enemy");
    piece._value = 0;
    return piece;
}

// Returns false so that it can serve as the condition of until(), which then clears space before
// each frame for the whole time given.
bool empty_space() {
    for (space_piece* each : all<space_piece>()) each->remove();
    return false;
}

}  // namespace

// The stake is 300: a win ends at 5300 and a loss at 4700. Reaching the goal exactly is still a
// loss; one point more wins.
TEST(arcade, pays_once_for_more_than_the_goal) {
    for (double dt : frame_rates)
        for (int beyond : {0, 1}) {
            at_the_bar game{"Fliperama", dt};
            game.bet_300();
            EXPECT_TRUE(places.flip_target >= 455 && places.flip_target <= 1555);
            empty_space();
            // Two hits at once must still end the round, and settle the bet, a single time.
            on_the_ship<asteroid>(), on_the_ship<sate>();
            game.wait(110);
            ASSERT_TRUE(race.lose);
            // Holds the score at the wanted number until the result appears, since it could change
            // in the meantime.
            auto over = [&] {
                if (!places.flip_info) arcade.points = places.flip_target + beyond;
                return places.flip_info;
            };
            ASSERT_TRUE(game.until(over, 0.3));
            game.wait(130);
            EXPECT_EQ(world.cash, beyond ? 5300 : 4700);
            // One sum shows that pieces, score, stake, goal and the lost flag are all cleared for
            // the next round.
            EXPECT_EQ(count<enemys>() + arcade.points + places.dardos_value + places.flip_target + race.lose, 0);
        }
}

TEST(arcade, flies_and_scores_alike_at_any_frame_rate) {
    for (double dt : frame_rates) {
        at_the_bar game{"Fliperama", dt};
        game.practise();
        game.press(key::right), game.wait(30), game.release(key::right);
        EXPECT_DOUBLE_EQ(ship().hspd, 3.5);
        game.until(empty_space, 45);
        EXPECT_NEAR(ship().x, 640 + 197, 6);
        EXPECT_EQ(arcade.value, 3);
        // In numbers: 25 + 16 = 41 s bring 150 points, and the remaining 4 s add 48, which makes
        // 198.
        EXPECT_NEAR(arcade.points, 198, 8);  // 25 s to 50, 16 s to 150, then 12 a second
        game.press(key::right);
        // Flying right from about 837 can bring the ship below 400 only by leaving one edge and
        // coming back at the other.
        EXPECT_TRUE(game.until([] { return empty_space() || ship().x < 400; }, 2));
    }
}

TEST(arcade, an_ability_wards_off_all_but_a_black_hole_and_ends_with_the_life) {
    at_the_bar game{"Fliperama"};
    game.practise();
    EXPECT_EQ(count<ability_box>(), 1);
    on_the_ship<ability_box>();
    game.frame();
    // Either of these would threaten the life; the ability taken a frame earlier has to hold
    // against both.
    on_the_ship<missil>(), on_the_ship<ufo>();
    game.frames(5);
    EXPECT_FALSE(race.lose);
    empty_space();
    on_the_ship<blackhole>();
    // The black hole does not kill at once: the life is still there after 45 frames, and the
    // result follows within another 2.2 s.
    game.frames(45);
    EXPECT_FALSE(race.lose);
    ASSERT_TRUE(game.until([] { return places.flip_info; }, 2.2));
    EXPECT_EQ(arcade.hab, no_ability);
    EXPECT_EQ(world.cash, 5000);
}

TEST(arcade, a_coin_pays_a_dollar_and_numbers_are_bounded) {
    at_the_bar game{"Fliperama"};
    game.practise();
    on_the_ship<coin>();
    game.frames(70);
    EXPECT_EQ(world.cash, 5001);
    // No frame runs before the counts, so the limits must take effect on creation.
    for (int i = 0; i < 45; i++) create<asteroid>(), create<missil>(), create<blackhole>();
    EXPECT_EQ(count<asteroid>(), 40);
    EXPECT_EQ(count<missil>(), 3);
    EXPECT_EQ(count<blackhole>(), 1);
}

TEST(arcade, stands_still_until_a_direction_has_been_chosen) {
    at_the_bar game{"Fliperama"};
    game.practise();
    empty_space();
    // Zeroed so that a single point scored during the choice would show.
    arcade.points = 0;
    on_the_ship<seta>();
    game.frames(2);
    // Enter must not pick a direction by default; the game waits for an arrow to be highlighted or
    // tapped.
    game.keys({key::enter});  // no arrow is highlighted
    game.frames(120);
    EXPECT_TRUE(arcade.selecao);
    EXPECT_EQ(arcade.points, 0);
    game.keys({key::down, key::enter});
    EXPECT_EQ(arcade.direcao, flying_down);
    on_the_ship<seta>();
    game.frames(2);
    game.tap(490, 360);
    EXPECT_EQ(arcade.direcao, flying_left);
    EXPECT_FALSE(arcade.selecao);
}
