/*
 * Plays races and championships in a headless game by tapping keys, pad buttons and labels, then
 * reads the outcome from the shared globals world, race and frontend and from the texts on screen.
 * A championship runs along one path: come() enters the player and opens the room, confirm()
 * leaves the bracket for the race, decide() ends the race, and a further confirm() leaves the
 * result for the next bracket or the garage. The order matters, since a key press acts on whatever
 * screen is open at that moment. One test works on the bracket alone, without a room.
 */
#include <gtest/gtest.h>

#include <set>

#include "../readable.h"
#include "ai/ia_opponent.h"
#include "ai/state.h"
#include "frame/transition.h"
#include "race/bracket_screen.h"
#include "race/prizes.h"
#include "save/game_data.h"
#include "startup.h"
#include "street.h"
#include "world/achievements.h"
#include "world/championships.h"

using namespace tavrelo;

namespace {

struct speedway : street {
    // Three ticks a frame make the races quicker to simulate. The base class has already set up
    // the garage by now, so this dt counts only for the driving that follows.
    speedway() { dt = 3, frontend.user = "Marina"; }

    void come(int id = -1) {
        // Each championship row points to its own fields in world, so an id reaches them without a
        // switch. An id of -1 means a free race and must not be used as an index.
        if (id >= 0) world.*championships[id].registration = camp_entered;
        world.camp_correndo = id;
        go_to_room("Autodromo");
        // At 3 ticks a frame a third of the frames covers the same time; the 2 extra ones are
        // slack.
        frames(until_curtain_is_open / 3 + 2, 3);
    }
    void confirm() { tap(key::enter), frames(40, 3); }
    void run_stage(bool won) { confirm(), decide(*this, won); }
    void press_on(std::string_view label) {
        auto place = place_of(label);
        // A fatal failure leaves only this helper, not the test that called it. It keeps the
        // missing place from being dereferenced.
        ASSERT_TRUE(place) << label;
        tap(place->x, place->y);
        frames(30, 3);
    }
};

}  // namespace

TEST(speedway, a_free_race_is_driven_from_the_pits_to_the_phone_and_the_crowd_stays_behind) {
    speedway game;
    game.come();
    game.frames(100, 3);
    // Kept from before the race, to show later that the parked car has not moved while the racers
    // drove off.
    const double parked = parked_rival(2)->x;
    game.confirm(), game.confirm();
    EXPECT_TRUE(judge::wheels_level());
    EXPECT_GT(gain_of(sound{"snd_torcida"}), 0.3);
    ASSERT_TRUE(game.race_to_the_end());
    const judge& director = *first<judge>();
    EXPECT_TRUE(0 < director.own._60pes && director.own._60pes < director.own._330pes);
    EXPECT_GT(director.rival._330pes, 0);
    EXPECT_EQ(director.own._100a200, 0);
    // 35500 is the cash of a new game, so the phone money is the only thing that this race may
    // have changed.
    EXPECT_EQ(world.cash, 35500 + director._phone_money);
    EXPECT_EQ(parked_rival(2)->x, parked);
    EXPECT_EQ(gain_of(sound{"snd_torcida"}), 0);

    game.come(), game.confirm(), game.confirm();
    // Raised before the finish, so that it is in force when the money is worked out: 307 * 1.1 =
    // 337.7, and 338 is expected.
    world.moral = 500;
    decide(game, true);
    EXPECT_EQ(first<judge>()->_phone_money, 338) << "a tenth more than the street's 307";
    game.press_on("GARAGE"), game.frames(30, 3);
    EXPECT_FALSE(is_playing(sound{"snd_torcida"}));
}

TEST(championship, every_stage_halves_the_field_and_the_player_meets_his_neighbour) {
    headless game;
    for (int run = 0; run < 40; run++) {
        // The remainder is taken before the shift, so the sizes are 2, 4, 8 and 16, each tried ten
        // times.
        const int drivers = 2 << run % 4;
        // The player borrows a name from the game's own supply, which makes a clash with a drawn
        // opponent possible. The set below shrinks if two drivers share one.
        bracket field{drivers, bracket{2, ""}.opponent().name};  // a name that others might have, too
        std::set<std::string> names;
        for (auto& each : field.jogadores) names.insert(each.name);
        EXPECT_EQ(int(names.size()), drivers);
        for (int stage = 0; stage < field.stages(); stage++) {
            const bracket::driver& other = field.opponent();
            // opponent() has to return a reference into jogadores, not a copy, for this
            // subtraction to give a slot.
            const int slot = int(&other - field.jogadores.data());
            // Shifting by stage + 1 gives the block whose winner this stage decides. At stage 1 a
            // player in slot 5 has 5 >> 2 = 1, so his opponent is the one left from slots 6 and 7.
            EXPECT_TRUE(!other.eliminado && slot != field.own && slot >> (stage + 1) == field.own >> (stage + 1));
            field.player_wins();
            EXPECT_TRUE(other.eliminado && !field.jogadores[field.own].eliminado);
            // Counts those still in: 8 drivers become 4, 2 and then 1.
            EXPECT_EQ(std::ranges::count(field.jogadores, false, &bracket::driver::eliminado), drivers >> (stage + 1));
        }
    }
}

TEST(championship, three_wins_bring_prize_and_cup_which_outlast_a_restart) {
    // Indexed by championship id. The prize is what the winner gets on top of his cash, and turbo
    // tells whether the opponents' cars have one.
    constexpr struct {
        const char* distance;
        double prize;
        bool turbo;
    } rules[] = {{"402m", 20500, 1}, {"402m", 12500, 0}, {"402m", 100000, 1}, {"201m", 35000, 1}, {"201m", 25000, 0},
                 {"804m", 35000, 1}, {"804m", 25000, 0}, {"804m", 50000, 1},  {"804m", 40000, 0}};
    for (int id = 0; id < 9; id++) {
        SCOPED_TRACE(id);
        // A new game for each id, so that cash starts at 35500 and no earlier cup is counted.
        speedway game;
        // Leftovers that a championship must ignore: below, the distance comes from the rules and
        // drag_option is 1.
        race.race_config = 1, race.dist_prev = 4;  // which is for free races
        world.patrocinio = 3, world.patro_happy = 500, game.car().plot_index = -1;
        game.come(id);
        for (int stage = 0; stage < 3; stage++) {
            // Copied as text, because the result is checked after the bracket screen has given way
            // to the race.
            const std::string opponent = first<bracket_screen>()->field.opponent().name;
            EXPECT_EQ(first<ia_car>()->car.build.turbo > 0, rules[id].turbo);
            // Holds before every stage, so nothing is paid for winning the first two.
            EXPECT_EQ(world.cash, 35500);
            game.confirm();
            EXPECT_TRUE(game.shows(rules[id].distance) && race.drag_option == 1);
            decide(game, true);
            EXPECT_TRUE(game.shows("Performance of " + opponent));
            EXPECT_EQ(game.shows("CONTINUE"), stage < 2);
            EXPECT_EQ(game.shows("RAD Oze") && game.shows("Zerev") && game.shows("YOU WON"), stage == 2);
            game.confirm();
        }
        EXPECT_TRUE(in_room("Garage") && game.shows(sprite{"spr_garage_trophys"}));
        EXPECT_EQ(world.granted.contains(int(achievement::national_title)), id == 2);
        EXPECT_EQ(world.granted.contains(int(achievement::armageddon_title)), id == 7);
        ASSERT_TRUE(save_now());
        game.restart();
        start_up();
        // The fields set before the first stage bring 3000 more and lift patro_happy from 500 to
        // 540. For id 0 the cash is 35500 + 20500 + 3000 = 59000.
        EXPECT_EQ(std::tuple(world.cash, world.patro_happy, race.vitorias),
                  std::tuple(35500 + rules[id].prize + 3000, 540, 3));
        for (int each = 0; each < 9; each++) EXPECT_EQ(world.*championships[each].wins, each == id);
        EXPECT_EQ(world.*championships[id].registration, camp_raced);
    }
}

TEST(championship, is_over_for_the_week_and_costs_no_money_when_lost_or_left) {
    speedway game;
    for (int id = 0; id < 9; id++) {
        game.come(id);
        // Odd ids win a stage first, so that defeat is tried both in the opening stage and in the
        // second.
        if (id % 2) game.run_stage(true), game.confirm();
        const std::string opponent = first<bracket_screen>()->field.opponent().name;
        game.run_stage(false);
        EXPECT_TRUE(game.shows("Performance of " + opponent) && game.shows("You lost")) << id;
        EXPECT_FALSE(game.shows("Pix") || game.shows("CONTINUE"));
        EXPECT_EQ(world.*championships[id].registration, camp_raced);

        // Enters the same championship anew, now to abandon it in the race instead of losing it.
        game.come(id);
        EXPECT_EQ(race.fase_campeonato, 0);
        game.confirm();
        abandon_race();
        EXPECT_EQ(world.*championships[id].registration, camp_raced);
        // The game is shared by all ids, so losses add up. Each round adds one, though it holds
        // both a lost race and an abandoned one.
        EXPECT_EQ(std::tuple(world.cash, world.*championships[id].wins, race.derrotas), std::tuple(35500, 0, id + 1));
    }
}

TEST(championship, is_given_up_by_nobody_unasked_even_after_midnight) {
    for (int steps : {3, 4}) {  // to the garage, to the title
        speedway game;
        game.come(4);
        game.run_stage(true), game.confirm();
        world.camp_mensal_mancos = camp_not_entered;  // its day is over
        game.confirm(), game.wait_for_green();
        game.tap(key::escape), game.frames(30, 3);
        // Walks along the pause menu: three steps right reach one way out, four the other. Both
        // must ask before they leave.
        for (int i = 0; i < steps; i++) game.tap(key::right), game.frames(10, 3);
        game.tap(key::enter), game.frames(20, 3);
        EXPECT_TRUE(game.shows("You will be out of the championship."));
        EXPECT_FALSE(leaving_room());
    }
}

TEST(championship, goes_on_for_whoever_is_ahead_when_both_cars_break) {
    speedway game;
    game.come(0), game.confirm(), game.wait_for_green();
    // Being 100 further on must be enough to win the stage. The phase goes to 1 and the cash
    // stays, as this is not the final.
    first<player>()->x = first<ia_car>()->x + 100;
    driving.quebrado = ai.ia_quebrou = true;
    game.frames(3);
    EXPECT_EQ(std::tuple(race.fase_campeonato, world.cash), std::tuple(1, 35500));
}

TEST(championship, who_gives_up_on_any_device_may_begin_again) {
    speedway game;
    game.connect_pad(0);
    auto by_buttons = [&](std::initializer_list<button> all) {
        for (button each : all) game.tap(each), game.frames(30, 3);
    };
    // Every way asks to quit, declines, asks again and then agrees, so a refused question must
    // leave the bracket usable.
    const std::function<void()> ways[] = {
        [&] {
            by_buttons({key::right, key::enter, key::escape, key::enter, key::left, key::enter});
        },
        [&] {
            by_buttons({pad::right, pad::a, pad::right, pad::a, pad::a, pad::left, pad::a});
        },
        [&] { game.press_on("QUIT"), game.press_on("NO"), game.press_on("QUIT"), game.press_on("YES"); },
    };
    for (auto& give_up : ways) {
        game.come(4);
        EXPECT_EQ(race.fase_campeonato, 0);
        game.press_on("RACE");
        decide(game, true);
        game.press_on("CONTINUE");
        EXPECT_EQ(race.fase_campeonato, 1);
        give_up();
        EXPECT_TRUE(in_room("Cidade") && !frontend.esc);
        // Quitting at the bracket keeps the entry, while abandon_race() in the test above turns it
        // into camp_raced.
        EXPECT_EQ(world.camp_mensal_mancos, camp_entered);
    }
}

TEST(championship, can_be_read_in_every_language) {
    speedway game;
    auto read = [&](const char* screen) {
        for (frontend.idioma = 0; frontend.idioma < tongue::count; frontend.idioma++)
            game.frame(), expect_readable(game, screen);
        // The loop counts in the setting itself and leaves it one past the last language. It must
        // return to 1 before the next labels are drawn.
        frontend.idioma = 1;
    };
    game.come(2);
    for (int stage = 0; stage < 3; stage++) {
        read("bracket");
        game.run_stage(true);
        read("result");
        game.confirm();
    }
}
