/*
 * Draws a car that seems to drive through the evening: the car stays in the middle of the canvas
 * while the dashes of the road run to the left below it. draw advances _frames and the wheels
 * itself, so a second call in a frame would double the speed. draw_scene and draw_snoring work out
 * their motion from _frames alone.
 */
#include "frontend/dream.h"

#include <cmath>
#include <iterator>
#include <numbers>

#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/state.h"
#include "frame/text.h"
#include "render/car.h"

namespace tavrelo {

dream::dream() : _model{random_int(1, 60)} {
    constexpr color bright[] = {tomato, tangerine, amber, turquoise, azure};
    _car.build.carcolor = bright[random_int(0, int(std::size(bright)) - 1)];
}

// Three letters that rise one after the other, and grow and fade on their way.
void dream::draw_snoring(double alpha) const {
    for (int i = 0; i < 3; i++) {
        // The letters are a third of the way apart: at frame 90 they are at 0.5, 0.83 and 0.17.
        // Their alpha is 0 at both ends, which hides the jump back to the start.
        double way = std::fmod(_frames / 180 + i / 3.0, 1);
        draw_text(1140 + 70 * way + 10 * std::sin(way * 9), 470 - 230 * way, "Z",
                  {.face = &Montserrat_Italic2,
                   .xscale = 0.5 + way,
                   .yscale = 0.5 + way,
                   .angle = -15,
                   .fill = cream,
                   .alpha = alpha * std::sin(way * std::numbers::pi),
                   .h = halign::center,
                   .v = valign::middle});
    }
}

void dream::draw_scene() {
    constexpr double dash = 60, speed = 9;  // px, px a frame
    draw_sprite("spr_menun_sonho", 0, 0, 0);
    // The start wraps after one dash and one gap, 120 px, so the pattern goes on without a jump.
    // At frame 10 the first dash begins at -90.
    for (double x = -std::fmod(_frames * speed, 2 * dash); x < canvas_width; x += 2 * dash)
        fill_box({x, 614, x + dash, 619}, amber, 0.8, 2);
    {
        drawn_at road{canvas_width / 2, 537 + std::sin(_frames / 7), 0.65};
        draw_car_picture({.model = _model, .build = _car.build, .car = _car});
    }
    // The stretch stays between 1 and 1.016.
    double breath = 0.008 * std::sin(_frames / 40);
    draw_sprite("spr_menun_travesseiro", 0, canvas_width / 2, canvas_height, {.yscale = 1.008 + breath});
}

void dream::draw(double alpha) {
    _frames += frame.dt;
    _car.angle -= 14 * frame.dt;
    _car.angle_frente = _car.angle;
    if (alpha == 1) {
        draw_scene();
    } else {  // as a whole, or the road would shine through the car
        _picture.draw_on([&] { draw_scene(); });
        _picture.draw(0, 0, {.alpha = alpha});
    }
    draw_snoring(alpha);
}

}  // namespace tavrelo
