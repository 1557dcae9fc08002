// Where the parts of each car model sit, and in which order they are drawn.
//
// The places come from the marks in the drawings (art/cars), so that a lamp glows where the art has it. Offsets are
// pixels from the point where the car stands, x to the nose, y down, as they are drawn: no scale applies to them.
// Every model has 63 rows of everything here: 1 to 60, 100, 101 and 102. Another id gives a record that draws nothing.
#pragma once
#include <optional>
#include <span>

#include "engine/geometry.h"
#include "engine/sprite.h"

namespace tavrelo {

struct car_state;

struct wheel_place {
    double x = 0, y = 0;
    double scale_mod = 0;  // added to the scale of the car
    double angle = 0;      // how far the wheel has turned
};

struct beam_place {
    double x = 0, y = 0;
    double alpha = 0;
};

enum class car_layer { misc2, susp, exaust, wheels, seat, charac, body, plot, vidros, misc, aero };

struct CarConfig {
    sprite misc2_sprite;   // floor and dark cabin
    sprite susp_sprite;    // axles and springs
    sprite body_sprite;    // a frame for each body kit; takes the paint
    sprite vidros_sprite;  // windows: frame 0 the film, 1 the glass
    sprite misc_sprite;    // lamps, bumpers, handles; a frame for each body kit
    sprite aero_sprite;    // a frame for each spoiler, 0 none; takes the paint
    wheel_place rear_wheel, front_wheel;
    point exaust;  // mouth of the pipe, until the player moves it
    point seat;
    std::optional<point> blower, inter;  // where they may be seen
    double auxiliar_y = 0;               // by which the body sits higher than its ride height says
    double wheeliebar_x = 0, wheeliebar_y = 0, wheeliebar_angle = 0;
    point front_bright, rear_bright;     // the glow of the lamps
    beam_place front_light, rear_light;  // their light on the road
    std::span<const car_layer> draw_order;
};

// Each call gives a record of its own, which the caller may change.
CarConfig get_car_config(int model, const car_state& car, double kit = 0);  // the player's car; its wheels as car's
CarConfig get_car_config_ia(int model, double angle);       // small cars: the rival, far lanes, parked ones
CarConfig get_car_config_RODOVIA(int model, double angle);  // near lanes, in the player's size
CarConfig get_car_config_HISTORY(int model, double angle);  // the same and 601, the police car that heads left

constexpr double usual_ride = 15;  // px by which the body of a small car sits lower than its place

// The scale at which a model is drawn: by the player's renderer, and as one of the small cars.
double car_scale(int model);
double car_scale_ia(int model);

}  // namespace tavrelo
