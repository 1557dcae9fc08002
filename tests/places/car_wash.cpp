/*
 * Plays the car wash from the first stroke to the pay, with simulated finger, mouse, keys and pad.
 * Each test enters "LavaRapido" through a visit and judges the work by the objects left, the car's
 * _dirty value and what the last frame shows. Tests that need a finished job call hose_down, which
 * stops once places.wash_completed is set, and then let some frames pass before they look at the
 * pay or leave.
 */
#include "places/car_wash/car_wash.h"

#include "visit.h"

namespace tavrelo {
namespace {

// Holds a finger on whatever is left to clean.
void hose_down(visit& game, double dt) {
    // The cap ends the loop when the job never completes, so the caller's expectations fail
    // instead of the program hanging.
    for (int frames = 0; frames < 6000 && !places.wash_completed; frames++) {
        // Looked up anew in each frame, since the last target may be gone. The car_wash is the
        // last resort and is dereferenced unchecked, so the room must still hold one.
        const object* left = first<dirty>();
        if (!left) left = first<espuma>();
        if (!left) left = first<car_wash>();
        game.touch(0, left->x, left->y);
        game.frame(dt);
    }
    game.lift(0);
}

TEST(car_wash, sponge_and_gun_finish_the_job_which_pays_once) {
    for (double dt : {1, 3}) {
        visit game{"LavaRapido", {}};
        // From zero, cash can be compared with the pay itself: a second payment would show as
        // twice the amount.
        world.cash = 0;
        game.tap(160, 50);
        for (int stroke = 0; stroke < 15 && first<dirty>(); stroke++) {
            game.touch(0, first<dirty>()->x, first<dirty>()->y);
            game.frames(30);
        }
        game.lift(0);
        game.frames(2);
        EXPECT_EQ(count<dirty>(), 0);
        // With no spots and _dirty at zero, leftover espuma still has to hold the display at 99%.
        first<car_wash>()->_dirty = 0;
        create<espuma>(640, 350, "Player");  // on the roof, farthest from both corners
        game.frame();
        EXPECT_TRUE(game.shows("99%"));

        game.tap(70, 50);
        hose_down(game, dt);
        game.frames(80);
        const int pay = first<car_wash_gui>()->carwash_gain;
        EXPECT_TRUE(pay >= 150 && pay <= 500);
        EXPECT_EQ(world.cash, pay);
        game.tap_on("Restart");
        game.frames(60);
        EXPECT_FALSE(places.wash_completed);
        EXPECT_EQ(count<dirty>(), 15);
    }
}

TEST(car_wash, water_cleans_only_a_wet_car_and_the_sponge_only_thick_dirt) {
    visit game{"LavaRapido"};
    car_wash& car = *first<car_wash>();
    for (dirty* spot : all<dirty>()) spot->remove();
    car._dirty = 40;
    game.move(640, 480);
    game.press(key::left_click);
    while (car._molhado < 90) game.frame();
    game.release(key::left_click);
    for (object* jet : all<object>())
        if (jet->layer == "Bolhas") jet->remove();
    EXPECT_EQ(car._dirty, 40);
    game.tap('2');
    game.press(key::left_click);
    game.frames(200);
    // The sponge takes more than 5 and at most 8 off the 40 in 200 frames.
    EXPECT_TRUE(car._dirty >= 32 && car._dirty < 35) << car._dirty;
}

TEST(car_wash, the_gun_changes_sides_without_a_jump_and_escape_leaves_the_finished_job) {
    visit game{"LavaRapido"};
    auto gun = [&] { return std::ranges::find(game.sprites(), sprite{"spr_gun_water"}, &drawn_sprite::picture)->x; };
    for (int x = 500; x < 1100; x += 5) {
        const double before = gun();
        game.touch(0, x, 200), game.frame();
        // The finger moves 5 units a frame. Left of 700 the gun may follow by 10 at most; from
        // there on 200 is allowed for the change of sides.
        EXPECT_NEAR(gun(), before, x < 700 ? 10 : 200) << x;
    }
    EXPECT_NEAR(gun(), 1120, 10);
    hose_down(game, 3);
    game.frames(80);
    game.tap(key::escape), game.frames(60);
    EXPECT_EQ(room_name(), "Cidade");
}

TEST(car_wash, a_finger_can_give_the_job_up) {
    visit game{"LavaRapido"};
    EXPECT_FALSE(game.shows(sprite{"spr_btn_acelerador"}));
    game.tap(1231, 46);
    game.frames(60);
    EXPECT_TRUE(frontend.esc && game.shows("Garage"));
}

TEST(car_wash, a_pad_can_do_it_all_and_after_hours_there_is_no_next_customer) {
    visit game{"LavaRapido"};
    game.connect_pad(0);
    // The hour is kept in seconds: 17 * 3600 = 61200.
    world.hour = 17 * 3600;
    first<car_wash>()->_dirty = 65;
    game.tap(pad::b);
    EXPECT_FALSE(frontend.esc);
    // A stays held across the tap of X: 600 frames clear the spots, and 30 + 1970 = 2000 more
    // finish the car.
    game.press(pad::a);
    game.frames(600);
    EXPECT_EQ(count<dirty>(), 0);
    game.tap(pad::x);
    game.frames(30);
    EXPECT_FALSE(is_playing("snd_lavadora")) << "each shot has its own sound";
    game.frames(1970);
    game.release(pad::a);
    game.frame();
    ASSERT_TRUE(places.wash_completed);
    EXPECT_FALSE(game.shows("Restart"));
    game.tap(pad::a);
    game.frames(60);
    EXPECT_EQ(room_name(), "Garage");
}

}  // namespace
}  // namespace tavrelo
