/*
 * Checks darts from two sides: the score function against radii and numbers read out of the
 * board's SVG drawing, and whole games against cash and win counts. The games run through
 * at_the_bar, where throw_at replaces the aiming. places.dardos_info marks a settled game, so the
 * tests wait for it before they look at the money.
 */
#include "places/darts/darts.h"

#include <fstream>
#include <regex>

#include "at_the_bar.h"
#include "engine/files.h"
#include "frame/bearing.h"
#include "places/darts/board.h"
#include "race/prizes.h"
#include "save/game_data.h"

using namespace tavrelo;

namespace {

void throw_at(at_the_bar& game, point at) {
    auto& darts = *first<dardos_cfg>();
    // One press fixes the height and the next throws. Writing the aim and the second phase
    // directly makes a single space enough, whatever phase the game was in.
    darts._x = at.x, darts._y = at.y, darts._play = darts.finding_width;
    game.keys({key::space});
}

}  // namespace

TEST(darts, every_field_scores_what_is_painted_on_it) {
    std::ifstream file{asset_path("rooms/../art/darts/spr_dardos_board.svg")};
    std::string drawing{std::istreambuf_iterator<char>{file}, {}};
    struct band {
        double from, to;
    };
    // A circle with a stroke is a ring around its radius: r 100 and stroke-width 10 give 95 to
    // 105. Without a stroke-width it is a disc from 0 to r. The attributes must follow each other
    // as id, r, stroke-width. If nothing matches, the expectation does not stop the test, and stod
    // throws on the empty text.
    auto painted = [&](const std::string& id) {
        std::smatch found;
        EXPECT_TRUE(std::regex_search(drawing, found,
                                      std::regex{"id=\"" + id + R"re(" r="([\d.]+)"(?: stroke-width="(\d+)")?)re"}));
        double radius = std::stod(found[1]), half = found[2].matched ? std::stod(found[2]) / 2 : 0;
        return half ? band{radius - half, radius + half} : band{0, radius};
    };
    band bull = painted("bull"), outer = painted("outer-bull"), treble = painted("treble"), twice = painted("double");
    std::regex number{R"re(<text x="(-?\d+)" y="(-?\d+)">(\d+)<)re"};
    int sectors = 0;
    for (std::sregex_iterator each{drawing.begin(), drawing.end(), number}, end; each != end; ++each, sectors++) {
        constexpr double baseline = 9;
        // SVG places text by its baseline, below the middle of the digits, so y is raised by 9 to
        // get the direction of the sector. The drawing's origin counts as the centre of the board.
        double direction = direction_to(point{}, point{std::stod((*each)[1]), std::stod((*each)[2]) - baseline});
        int value = std::stoi((*each)[3]);
        // From the centre outwards the bands join without a gap: single fields are what lies
        // between the painted rings, and beyond the double a dart scores nothing.
        std::pair<band, int> fields[] = {
            {bull, 50},          {{bull.to, outer.to}, 25},        {{outer.to, treble.from}, value},
            {treble, 3 * value}, {{treble.to, twice.from}, value}, {twice, 2 * value},
            {{twice.to, 500}, 0}};
        // A sector spans 360 / 18 = 20 degrees, so 9.5 to either side is half a degree inside its
        // edges. With both edges of the band, that makes four throws per field.
        for (auto [field, worth] : fields)
            for (double aside : {-9.5, 9.5})
                for (double radius : {field.from + 0.5, field.to - 0.5})
                    EXPECT_EQ(dart_value(moved(board_middle, direction + aside, radius)), worth)
                        << value << " " << radius;
    }
    // Without this count, a pattern that matches nothing would let the test pass with no sector
    // compared.
    EXPECT_EQ(sectors, 18);
}

TEST(darts, is_won_on_exactly_nothing_and_pays_once) {
    for (double dt : frame_rates) {
        at_the_bar game{"Dardos", dt};
        game.bet_300();
        game.wait(20);
        auto& darts = *first<dardos_cfg>();
        EXPECT_EQ(darts._play, darts.finding_height);  // the press that started it has not aimed
        // The first throw must leave the 50 untouched; the second, in the bull, takes exactly 50
        // and ends at zero.
        darts.dardos_player = 50;
        throw_at(game, moved(board_middle, 90, 135));
        EXPECT_EQ(darts.dardos_player, 50);
        throw_at(game, board_middle);
        game.wait(10);
        EXPECT_TRUE(game.shows("YOU WON! $300"));
        ASSERT_TRUE(game.until([] { return places.dardos_info; }, 2));
        game.wait(20);
        EXPECT_EQ(world.cash, 5300);
        EXPECT_EQ(places.dardos_victory, 1);
        EXPECT_EQ(places.dardos_matches, 1);
        EXPECT_EQ(darts.dardos_player, 301);
    }
}

TEST(darts, the_rival_plays_for_himself_and_takes_the_stake_once) {
    for (double dt : frame_rates) {
        at_the_bar game{"Dardos", dt};
        game.bet_300();
        auto& darts = *first<dardos_cfg>();
        // Serves until as its condition but also plays: on the player's turn it throws where
        // nothing is scored, and it reports true once the rival is down to 0.
        auto plays_badly = [&] {
            if (darts.dardos_play == players_side) throw_at(game, {180, 100});
            return darts.dardos_ia == 0;
        };
        ASSERT_TRUE(game.until(plays_badly, 1800));
        EXPECT_EQ(darts.dardos_player, 301);
        ASSERT_TRUE(game.until([] { return places.dardos_info; }, 2));
        EXPECT_EQ(world.cash, 4700);
        EXPECT_EQ(places.dardos_victory, 0);
    }
}

TEST(darts, the_pause_button_throws_no_dart) {
    at_the_bar game{"Dardos"};
    game.practise();
    game.wait(20);
    auto& darts = *first<dardos_cfg>();
    game.tap(640, 360), game.frame();
    ASSERT_EQ(darts._play, darts.finding_width);
    // Tried in the phase where a tap would throw.
    game.tap(1231, 46), game.frame();
    EXPECT_TRUE(frontend.esc);
    EXPECT_EQ(darts._play, darts.finding_width);
    EXPECT_EQ(darts._n_dardos, 3);
}

TEST(darts, a_debt_outlasts_a_restart_and_a_lost_race) {
    at_the_bar game{"Dardos"};
    // The bet is accepted with too little cash, and the rival's win makes it 100 - 300 = -200.
    world.cash = 100;
    game.bet_300();
    first<dardos_cfg>()->dardos_ia = 0;
    game.frame();
    ASSERT_TRUE(save_now());
    game.restart("Garage");
    LoadGame();
    EXPECT_EQ(world.cash, -200);
    // With cash already below zero, a further loss takes nothing.
    lose_money(1000);
    EXPECT_EQ(world.cash, -200);
}
