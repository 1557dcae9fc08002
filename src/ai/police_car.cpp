/*
 * Gives a car the fixed police look and draws its flashing roof light.
 */
#include "ai/police_car.h"

#include <cmath>

#include "engine/draw.h"
#include "engine/numbers.h"

namespace tavrelo {

void dress_as_police(ai_car& car) {
    CarData& looks = car.car.build;
    looks.carroceria = looks.escape = 1;
    looks.carcolor = white;
    looks.roda = 40;
    looks.corinsufilm = black, looks.a_insufilm = 1;
    looks.susp = 8, looks.susp_angle = 0;
}

void draw_roof_light(point roof, double size, double frames, double strength) {
    // One cycle lasts 24 frames: red from 0 to below 12, then blue.
    const bool is_red = std::fmod(frames, 24) < 12;
    // Only the height takes the absolute size, so a negative one mirrors the light without turning
    // it over. Brightness swings between 0.6 and 1 of strength and peaks in mid-flash, at frames 6
    // and 18.
    const look light{size, std::abs(size), 0, is_red ? rgb(255, 60, 50) : rgb(60, 110, 255),
                     strength * (0.6 + 0.4 * std::abs(std::sin(radians(frames * 15))))};
    blend adds{blend_mode::add};
    draw_sprite("spr_giroflex", 0, roof.x + (is_red ? -35 : -5) * size, roof.y, light);
}

}  // namespace tavrelo
