/*
 * Drives the player's car down a simulated road and checks lane choice, honking, crashes, pausing
 * and duels. Each highway test builds its own on_highway, places cars relative to the player, lets
 * frames run with cruise or cruise_until and then reads the shared globals driving and ai or the
 * cars themselves. Because those globals carry the state, speed and lane are set again just before
 * the step that depends on them. One test needs no road and waits for pictures to be loaded
 * instead.
 */
#include <gtest/gtest.h>

#include <thread>

#include "ai/ia_opponent.h"
#include "engine/sprite_fetch.h"
#include "frame/sounds.h"
#include "on_highway.h"
#include "save/touch_layout.h"

namespace tavrelo {
namespace {

using enum highway_mode;

TEST(lanes, are_free_but_for_a_window_around_the_car) {
    on_highway game{free_drive};
    game.cruise(0, 1);
    ia_car_NPC &self = game.add_car(3000, 1, 0), &other = game.add_car(0, 2, 0);
    // With a reach of 350 the blocked window runs from 349 behind to 699 ahead. The ends
    // themselves, -350 and 700, are already free, so it extends twice as far forward as back.
    for (auto [ahead, free] : {std::pair{-350, true}, {-349, false}, {0, false}, {699, false}, {700, true}}) {
        other.x = self.x + ahead;
        EXPECT_EQ(npc_lane_livre(self, 2, 350), free) << ahead;
    }
    game.put_in_lane(3);
    self._police = true;
    EXPECT_TRUE(npc_lane_livre(self, 3, 350));
    // Nothing but this flag changes between the two checks, so the car's position cannot explain
    // the different answer.
    ai.fuga = 1;
    EXPECT_FALSE(npc_lane_livre(self, 3, 350)) << "the police never cut in";
}

TEST(traffic, honks_and_pulls_out_or_keeps_its_distance) {
    on_highway game{free_drive};
    game.put_in_lane(1);
    ref<ia_car_NPC> faster = &game.add_car(-1150, 1, 150);
    game.cruise(60, 2);
    EXPECT_TRUE(is_playing(numbered_sound("snd_buzina_", faster->_buzina)));
    EXPECT_EQ(faster->_rodovia_pos, 2);
    EXPECT_EQ(faster->layer, "IA_2");
    faster->remove();

    ref<ia_car_NPC> boxed_in = &game.add_car(-1150, 1, 150), beside = &game.add_car(-1150, 2, 150);
    bool touched = game.cruise_until(
        60,
        [&] {
            // Holding the neighbour level at 60 on every pass keeps lane 2 blocked, so the faster
            // car has to brake behind the player rather than pull out.
            beside->x = boxed_in->x, beside->car.kmh = 60;
            return in_contact(*boxed_in.get(), game.own(), 45);
        },
        8);
    EXPECT_FALSE(touched);
    EXPECT_EQ(npc_lane(*boxed_in.get()), 1);
}

TEST(traffic, beside_the_player_stays_on_its_row) {
    on_highway game{free_drive};
    game.put_in_lane(2);
    ref<ia_car_NPC> other = &game.add_car(0, 1, 100);
    other->_rodovia_pos = 1;
    for (int each = 0; each < 4; each++) {
        game.cruise(100, 1);
        EXPECT_EQ(other->y, 430);
    }
}

TEST(traffic, is_thinner_by_night_and_never_takes_the_fourth_lane) {
    for (auto [hour, most] : {std::pair{12, 6}, {23, 3}}) {
        on_highway game{free_drive, double(hour)};
        int seen = 0;
        game.until(
            [&] {
                // The speed is set on each pass so that the road keeps moving for the whole run.
                // The condition returns false throughout, which makes the time limit end the loop.
                driving.kmh = 90;
                seen = std::max(seen, count<ia_car_NPC>());
                for (ia_car_NPC* each : all<ia_car_NPC>()) {
                    EXPECT_LT(npc_lane(*each), 4);
                    each->_rodovia_pos = npc_lane(*each);  // off the row on which it came, as after a dodge
                }
                return false;
            },
            60);
        // The peak has to be reached exactly: 6 cars at noon and 3 at 23 hours. Too few fail as
        // surely as too many.
        EXPECT_EQ(seen, most);
    }
}

TEST(traffic, gets_its_pictures_over_many_frames) {
    headless game{"", true};
    const sprite body = get_car_config_ia(1, 0).body_sprite;
    int calls = 1;
    // Polls until the group has arrived. The cap on calls keeps a fetch that never finishes from
    // hanging the run, and the checks below then fail instead.
    for (; calls < 20000 && !fetch_group_of(body); calls++) std::this_thread::sleep_for(std::chrono::milliseconds{1});
    EXPECT_GT(calls, 5);
    EXPECT_TRUE(group_loaded("busca"));
    EXPECT_GT(loaded_texture_bytes(), 1 << 20);
}

TEST(crash, costs_speed_and_health_and_at_last_the_engine) {
    for (auto [kmh, keeps_engine] : {std::pair{240, true}, {320, false}}) {
        on_highway game{free_drive};
        auto health = [&, &car = game.car()] {
            return car.vpistao + car.vbielas + car.vcabecote + car.vcomando + car.vvira + car.vbloco;
        };
        const double before = health();
        int crashes = 0;
        // Stops after five crashes or with the one that takes the engine, which is still counted.
        // Five crashes at 240 must therefore cost 15 points of health in total.
        for (; crashes < 5 && game.car().motor; crashes++) {
            game.put_in_lane(1);
            game.cruise(kmh, 1);
            ia_car_NPC& slow = game.add_car(300, 1, 10);
            game.frame();
            EXPECT_LT(driving.kmh, kmh * 0.6);
            slow.remove();
        }
        EXPECT_EQ(game.car().motor != 0, keeps_engine);
        EXPECT_EQ(before - health(), crashes * (keeps_engine ? 3 : 4));
    }
}

TEST(highway, lanes_are_changed_by_keys_pad_and_finger) {
    on_highway game{free_drive};
    game.connect_pad(0);
    // Each press moves one lane from where the last one ended, so the order of the rows matters:
    // 3, 2, 1 and back to 2.
    for (auto [which, lane] : {std::pair<button, int>{key::up, 3}, {'A', 2}, {pad::up, 1}, {pad::down, 2}}) {
        game.cruise(100, 40);
        game.tap(which);
        EXPECT_EQ(driving.rodovia_pos, lane);
    }
    game.disconnect_pad(0);
    game.cruise(100, 40);
    game.tap(73, 370);
    game.cruise(100, 120);
    // The finger's tap starts from lane 2 and must settle on 590, the row on which a later test
    // places its IA_3 rival.
    EXPECT_EQ(game.own().y, 590);
    EXPECT_EQ(game.own().x, 640);
}

TEST(highway, stands_still_in_the_pause) {
    on_highway game{duel};
    game.tap(key::escape);
    game.frames(5);
    const double road = find_layer("Rua")->x;
    const int count = ai.touge_countage;
    game.frames(200);
    EXPECT_EQ(find_layer("Rua")->x, road);
    EXPECT_EQ(ai.touge_countage, count);
}

TEST(highway, nobody_changes_lanes_before_a_duel) {
    on_highway game{duel};
    // The countdown must still be running, or the unchanged lane below would prove nothing.
    ASSERT_GT(ai.touge_countage, 0);
    const int lane = driving.rodovia_pos;
    const TouchButton& down = controls_mobile[touch_lane_down];
    driving.kmh = 130, game.tap('D'), game.frame();
    driving.kmh = 130, game.tap('A'), game.frame();
    driving.kmh = 130, game.tap(down.x, down.y), game.frame();
    EXPECT_EQ(driving.rodovia_pos, lane);
}

TEST(highway, a_watched_employee_pulls_out) {
    on_highway game{duel};
    game.own().rules.employee = true;
    game.cruise_until(130, [] { return ai.touge_countage == -1; });
    // Moves the rival far back so that the slow car placed in lane 4 is the reason for changing to
    // lane 3.
    first<ia_car_TOUGE>()->x = -3000;
    game.add_car(850, 4, 70);
    game.cruise(130, 2);
    EXPECT_EQ(driving.rodovia_pos, 3);
}

TEST(highway, a_waiting_rival_would_honk_and_make_way) {
    on_highway game{free_drive};
    game.put_in_lane(3);
    game.cruise(50, 1);
    auto& rival = create<ia_opponent>(game.own().x - 500, 590, "IA_3");
    game.cruise(50, 1);
    EXPECT_TRUE(rival._tocou_buzina);
    EXPECT_EQ(rival.layer, "IA_2");
}

}  // namespace
}  // namespace tavrelo
