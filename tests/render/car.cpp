/*
 * Draws cars in a headless game and checks which sprites came out, where and in what order. Each
 * test sets the fixture's build and car, calls draw() with a model and one of the drawing
 * functions, and then reads the recorded sprites or the stance that the function returned.
 * Settings stay between draws within a test, so a later draw builds on the earlier ones. A later
 * place in the recorded order means that a sprite lies on top.
 */
#include "render/car.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <functional>

#include "computer/state.h"
#include "engine/testing.h"
#include "world/state.h"

using namespace tavrelo;

namespace {

// Lends its draw event to whatever function the test puts in, so that the car is drawn at the
// point of a frame where objects draw.
struct stand : object {
    std::function<void()> show;
    void draw() override {
        if (show) show();
    }
};

struct shown_cars : testing::Test {
    headless game;
    // Members are built in this order, so the game exists before the stand is created in it.
    stand& here = create<stand>();
    CarData build;
    car_state car;
    car_stance at;

    // Draws it once; what was seen is then in order.
    void draw(int model, car_stance (*how)(const shown_car&) = draw_car) {
        // Model and function are copied, while build and car are read through this when the frame
        // draws. Assigning anew replaces the earlier car, so one car is drawn per frame.
        here.show = [=, this] { at = how({model, build, car, 640, 400}); };
        game.frame();
    }
    // Where in the order the picture was drawn, -1 if it was not.
    int turn(sprite picture) const {
        auto found = std::ranges::find(game.sprites(), picture, &drawn_sprite::picture);
        return found == game.sprites().end() ? -1 : int(found - game.sprites().begin());
    }
    // A missing picture gives -1, which becomes a huge index; at() then throws instead of reading
    // past the end.
    const drawn_sprite& seen(sprite picture) const { return game.sprites().at(std::size_t(turn(picture))); }
};

}  // namespace

TEST_F(shown_cars, the_body_moves_over_wheels_that_stay_on_the_road) {
    draw(1);
    double body = seen("spr_busca").y, rear = at.rear.y, front = at.front.y;
    // The suspension moves the body down by 10 and its tilt adds to the car's own: 2 + 1 = 3
    // degrees. The wheels must not follow.
    build.susp = 10, build.susp_angle = 2, car._angle = 1;
    draw(1);
    EXPECT_EQ(seen("spr_busca").y, body + 10);
    EXPECT_EQ(seen("spr_busca").how.angle, 3);
    EXPECT_EQ(at.rear.y, rear);

    // The wheelie comes on top, 3 + 10 = 13 degrees. The front wheel rises 42.5 and the rear one
    // 15; y grows downwards, so rising means a smaller value.
    car.wheelie_angle = 10;
    draw(1);
    EXPECT_EQ(seen("spr_busca").how.angle, 13);
    EXPECT_EQ(at.rear.y, rear - 15);
    EXPECT_EQ(at.front.y, front - 42.5) << "the front leaves the road";
    EXPECT_LT(at.headlight.y, 400) << "the nose points up";
}

TEST_F(shown_cars, special_tyres_go_on_the_driven_wheels_or_on_all) {
    struct {
        int pneu, traciona, tracao;
        std::ptrdiff_t slicks, drag_tyres;
    } cases[] = {{0, 1, 2, 0, 0}, {2, 0, 1, 2, 0}, {2, 1, 1, 1, 0}, {3, 1, 2, 0, 1}, {3, 1, 3, 0, 2}};
    for (auto& each : cases) {
        build.pneu = each.pneu, build.traciona = each.traciona, build.tracao = each.tracao;
        draw(2);
        auto drawn = [&](sprite tyre) { return std::ranges::count(game.sprites(), tyre, &drawn_sprite::picture); };
        EXPECT_EQ(drawn("spr_pneus_slick"), each.slicks) << each.pneu << each.traciona << each.tracao;
        EXPECT_EQ(drawn("spr_pneu_drag"), each.drag_tyres) << each.pneu << each.traciona << each.tracao;
    }
}

TEST_F(shown_cars, an_exhaust_ends_at_the_tail_until_the_player_moves_it) {
    draw(10);
    EXPECT_LT(at.exhaust.x, at.rear.x);
    EXPECT_LT(turn("spr_escape"), turn("spr_100f")) << "under the body";
    build.escape = 22;
    // Counted from the car's place: 640 + 50 = 690 for the smoke.
    build.escape_x = 50, build.escape_y = -20;
    draw(10);
    EXPECT_EQ(at.smoke.x, 690);
    EXPECT_GT(turn("spr_escape"), turn("spr_100f")) << "along the body";
}

TEST_F(shown_cars, lamps_shine_over_a_car_that_is_dark) {
    world.night = 1;
    draw(1);
    EXPECT_EQ(turn("spr_front_bright"), -1);
    car.farol = true;
    for (auto how : {draw_car, draw_car_ia, draw_car_ia_RODOVIA}) {
        draw(1, how);
        EXPECT_GT(turn("spr_front_bright"), turn("spr_busca_misc"));
    }
}

TEST_F(shown_cars, a_police_car_that_heads_left_is_mirrored_and_stands_on_its_wheels) {
    // The sign turns the picture sideways only. Height and wheels keep a positive scale, or the
    // car would stand on its head.
    car._scale = -1;
    draw(601, draw_car_ia_HISTORY);
    EXPECT_EQ(seen("spr_blazao").how.xscale, -1);
    EXPECT_EQ(seen("spr_blazao").how.yscale, 1);
    EXPECT_EQ(at.rear.x, 640 - 207);
    EXPECT_NEAR(at.rear.how.xscale, 1.43, 1e-9);
    EXPECT_EQ(at.rear.how.xscale, at.rear.how.yscale);
}

TEST_F(shown_cars, of_an_unknown_model_only_the_shadow_is_seen) {
    for (auto how : {draw_car, draw_car_ia}) {
        // Switched on to show that even lamps are left out when the model has no picture.
        car.farol = true;
        draw(99, how);
        EXPECT_EQ(game.sprites().size(), 1u);
        EXPECT_EQ(turn("spr_shadow_car"), 0);
    }
}

TEST_F(shown_cars, lamps_stay_on_the_body_however_it_is_lifted) {
    car.farol = true;
    for (int model = 1; model <= 60; model++) {
        std::optional<double> usual;  // px below the middle of the body, at scale 1
        for (auto how : {draw_car, draw_car_ia, draw_car_ia_RODOVIA}) {
            // Set before drawing, because draw_car_ia has a size of its own for each model.
            // Dividing by it below makes the three heights comparable.
            car._scale = how == draw_car_ia ? car_scale_ia(model) : car_scale(model);
            draw(model, how);
            double below = (seen("spr_front_bright").y - at.body.y) / car._scale;
            // The first function is compared with itself, each later one with the one before it.
            EXPECT_NEAR(below, usual.value_or(below), 0.01) << model;
            usual = below;
        }
    }
}

TEST_F(shown_cars, other_cars_have_their_slicks_where_their_model_drives_and_know_no_magic_words) {
    // The driven axle comes from car.drive here, not from the build, so the slick must sit at the
    // front wheel.
    build.pneu = 2, car.drive = front_drive;
    draw(2, draw_car_ia);
    EXPECT_EQ(seen("spr_pneus_slick").x, at.front.x);

    desktop.invisible = 1;
    // It captures nothing and so converts to the plain function pointer that draw() takes. The
    // empty stance only satisfies the return type.
    draw(1, [](const shown_car& shown) { return draw_car_picture(shown), car_stance{}; });
    EXPECT_NE(turn("spr_busca"), -1);
}
