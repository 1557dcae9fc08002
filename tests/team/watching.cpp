// Races that an employee really drives.
#include "ai/ia_car.h"
#include "ai/ia_opponent.h"
#include "boss.h"
#include "player/player.h"
#include "player/state.h"
#include "race/distances.h"
#include "team/watch.h"

using namespace tavrelo;

namespace {

// Puts employee 0 behind the wheel of car 0 at the given place, while the player has car 1
// selected. The constructor sends him off and then runs frames until the room Quorbin is left, so
// a test starts with the watched race coming up.
struct spectator : boss {
    explicit spectator(workplace where) : boss{{3, 1}} {
        found_team(1);
        select_car(1);
        team.emp_func[0].emp_run = where;
        team.emp_func[0].emp_func_analise = team.emp_func[0].emp_func_conducao = 80;
        // In metres. The analyst test finds the same 402 again in distance_now(), whatever
        // distance the player had chosen.
        team.emp_func[0].emp_func_dist = 402;
        team.emp_cash = 5000;
        save.car_data[0].fuel_capacity = 60;
        go_inside();
        qrbn_watch_start(0);
        until([] { return !in_room("Quorbin"); });
    }
    // Runs frames until the condition holds or the time is up, at 60 frames a second, so the
    // default allows 10800. The condition is asked before each frame, so one that already holds
    // costs none, and once more at the end, so that one met by the very last frame still counts.
    template <class Reached>
    bool until(Reached reached, int seconds = 180) {
        for (int left = seconds * 60; left > 0 && !reached(); left--) frame();
        return reached();
    }
};

}  // namespace

TEST(team, a_watched_race_counts_once_and_only_for_the_team) {
    for (workplace where : {on_the_street, on_the_track, on_the_highway}) {
        SCOPED_TRACE(where);
        spectator game{where};
        // Noted once the watch has started and compared at the end: the result may change the
        // team's figures but not the player's own.
        const double own_money = world.cash, own_fame = world.moral;
        ASSERT_TRUE(game.until([] { return team.emp_watch_done; }));
        EXPECT_GT(driving.kmh, 60);
        EXPECT_EQ(team.emp_derrotas, race.lose);
        game.tap(pad::start);
        EXPECT_FALSE(frontend.esc);

        // The highway moves on sooner: its result is looked at after 320 frames, and the next race
        // must then begin within one second, where the other places have 180.
        game.frames(where == on_the_highway ? 320 : 600);
        EXPECT_TRUE(game.shows("Racer 0")) << "the result";

        // Turns false once the first race's player object is gone, which is how the test sees that
        // a new race has replaced it.
        ref<> first_car = first<player>();
        ASSERT_TRUE(game.until([&] { return !first_car; }, where == on_the_highway ? 1 : 180))
            << "the next race begins by itself";
        game.frames(60);
        qrbn_watch_finish(true);
        game.tap(key::escape);
        game.frames(60);
        EXPECT_TRUE(game.shows("Next run in 49s") || game.shows("Next run in 50s"));
        // A second race had begun before the watch was ended, yet just the finished one counts.
        EXPECT_EQ(game.races_run(), 1);
        EXPECT_EQ(save.carro, 1);
        EXPECT_EQ(world.cash, own_money);
        EXPECT_EQ(world.moral, own_fame);
        EXPECT_EQ(race.vitorias + race.derrotas, 0);
    }
}

TEST(team, a_good_analyst_picks_the_smallest_engine_whatever_the_player_last_chose) {
    spectator game{on_the_street};
    // Choices left over from the player's own races. They must affect neither the rival nor the
    // distance of the employee's race.
    race.race_burnout = race.race_config = 1, race.dist_prev = 4;
    game.enter("Rua");
    EXPECT_TRUE(game.shows("Racer 0 is choosing the rival"));
    // The rivals are measured while the choice is still open, and the car met in the race is
    // compared with the smallest of them.
    double smallest = 100;
    for (auto* rival : all<ia_opponent>()) smallest = std::min(smallest, rival->car.litros);
    ASSERT_TRUE(game.until([] { return race.showtime == racing; }, 12));
    EXPECT_EQ(first<ia_car>()->car.litros, smallest);
    EXPECT_EQ(distance_now().metres, 402);
}

TEST(team, who_breaks_the_car_in_a_watched_race_loses_it_but_no_money) {
    for (auto [part, why] : {std::pair{&CarData::vcambio, "gearbox"}, {&CarData::vpistao, "engine"}}) {
        spectator game{on_the_street};
        // The part is broken only after the start, so the breakdown happens during the race and
        // not before it.
        game.until([] { return race.showtime == racing; });
        const double before = team.emp_cash;
        save.car_data[0].*part = -1;
        ASSERT_TRUE(game.until([] { return team.emp_watch_done; }));
        EXPECT_NE(game.last_line().find(why), std::string::npos);
        EXPECT_EQ(team.emp_func[0].emp_func_car, no_car);
        EXPECT_EQ(team.emp_derrotas, 1);
        EXPECT_EQ(team.emp_cash, before);
    }
}

TEST(team, a_turbo_with_a_short_first_gear_is_launched_in_second) {
    // With a turbo, a first gear that ends at 38 km/h is short enough to skip and one that ends at
    // 42 is not. Without a turbo even 38 is launched in first.
    const struct {
        double turbo, first_gear_kmh;
        int gear;
    } cases[] = {{1, 38, 2}, {1, 42, 1}, {0, 38, 1}};
    for (auto& each : cases) {
        spectator game{on_the_street};
        CarData& car = save.car_data[0];
        // The ratio follows from the wished top speed: at 6000 rpm, 360 / 38 gives 9.47 and 360 /
        // 42 gives 8.57, so the higher ratio is the shorter gear.
        car.turbo = each.turbo, car.cambio_mod = 1, car.gears_mod = {car.rpm * 0.06 / each.first_gear_kmh, 5, 3, 2};
        game.enter("Rua");
        // The gear is read just after the car gets moving, before a later gear change can hide
        // which one it was launched in.
        ASSERT_TRUE(game.until([] { return race.showtime == racing && driving.kmh > 5; }, 20));
        EXPECT_EQ(driving.gear, each.gear) << &each - cases;
        EXPECT_TRUE(game.until([] { return driving.kmh > 60; }, 20));
    }
}

TEST(team, a_turbo_too_weak_for_second_gear_does_not_stall_in_it) {
    for (int model : {1, 6, 42, 50}) {
        spectator game{on_the_street};
        const int place = AddNewCar(model);
        // Has to come before the copy below, so that slot 0, the car the employee drives, receives
        // the new car with its engine.
        InitializeMissingEngines();
        save.vehicles[0] = model, save.car_data[0] = save.car_data[place];
        save.car_data[0].turbo = save.car_data[0].galpao = 1;
        select_car(0);
        game.enter("Rua");
        EXPECT_TRUE(game.until([] { return driving.kmh > 40; }, 30)) << model;
    }
}

TEST(team, watching_gives_no_more_races_than_waiting) {
    for (bool to_the_end : {false, true}) {
        spectator game{on_the_street};
        for (int round = 0; round < 5; round++) {
            if (to_the_end) qrbn_watch_finish(true);
            game.frames(until_curtain_is_open), game.tap(key::escape), game.frames(30);
            ASSERT_TRUE(in_room("Quorbin"));
            // The fifth round ends here without a new watch, so that the waiting below starts in
            // Quorbin.
            if (round == 4) break;
            qrbn_watch_start(0);
            game.until([] { return !in_room("Quorbin"); });
        }
        // The bool counts as 0 or 1: five watches broken off give no race, and five ended with
        // qrbn_watch_finish give one in all.
        EXPECT_EQ(game.races_run(), to_the_end) << "his next one, a little early";
        game.frames(60 * 60);
        EXPECT_EQ(game.races_run(), 1) << "waiting gives one at 30 s, and the next at 80";
        // The 60 s already waited and up to 21 more reach 81, just past the second race at 80.
        EXPECT_TRUE(game.until([&] { return game.races_run() == 2; }, 21));
    }
}
