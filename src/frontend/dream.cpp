#include "frontend/dream.h"

#include <cmath>
#include <numbers>

#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/npc.h"
#include "frame/state.h"
#include "frame/text.h"
#include "render/car.h"

namespace tavrelo {

dream::dream() : _model{random_int(1, 60)} { _car.build.carcolor = RandomNpcColor(); }

// Three letters that rise one after the other, and grow and fade on their way.
void dream::draw_snoring(double alpha) const {
    for (int i = 0; i < 3; i++) {
        double way = std::fmod(_frames / 180 + i / 3.0, 1);
        draw_text(840 + 90 * way + 10 * std::sin(way * 9), 250 - 130 * way, "Z",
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

void dream::draw(double alpha) {
    constexpr double dash = 120, speed = 14;  // px, px a frame
    _frames += frame.dt;
    _car.angle -= speed * 1.6 * frame.dt;
    _car.angle_frente = _car.angle;
    _picture.draw_on([&] {
        _picture.clear();
        draw_sprite("spr_menun_sonho", 0, 0, 0);
        for (double x = -std::fmod(_frames * speed, 2 * dash); x < canvas_width; x += 2 * dash) {
            double nearness = 1 - std::abs(x + dash / 2 - canvas_width / 2) / 480;
            if (nearness > 0) fill_box({x, 672, x + dash, 677}, amber, 0.5 * nearness, 2);
        }
        drawn_at road{canvas_width / 2, 572 + std::sin(_frames / 7), 0.65};
        draw_car_picture({.model = _model, .build = _car.build, .car = _car});
    });
    _picture.draw(0, 0, {.alpha = alpha});
    draw_snoring(alpha);
}

}  // namespace tavrelo
