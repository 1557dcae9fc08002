#include "story/looks.h"

namespace tavrelo {

namespace {

// In the order of story_role.
// clang-format off
constexpr struct {
    int model;
    color paint;
    double tint, wheels, kit, height, rake, scale;
} looks[] = {
    // model  paint            tint  wheels  kit  height  rake  scale
    {43,      white,            0.5,     57,   0,      7,    0,  0.75},
    {40,      rgb(64, 64, 64), 0.75,     60,   1,      9,    0,  0.75},
    { 2,      rgb(255, 0, 0),   0.5,      4,   5,      8,   -1,  0.75},
    {56,      rgb(0, 255, 0),   0.5,      8,   5,      8,   -1,  1.25},
};
// clang-format on

}  // namespace

void dress_for(story_role role, ai_car& shown) {
    const auto& look = looks[role - visitors_car];
    CarData& build = shown.car.build;
    build.model_id = shown.carro = look.model;
    build.carcolor = look.paint, build.corinsufilm = black, build.a_insufilm = look.tint;
    build.roda = look.wheels, build.carroceria = look.kit, build.escape = 1, build.aero = 0;
    build.susp = look.height, build.susp_angle = look.rake;
    shown.car._scale = look.scale;
}

}  // namespace tavrelo
