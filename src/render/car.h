// Cars, drawn from the layers of their model. There are several ways to show one, each a function below.
#pragma once
#include <span>

#include "car/car_state.h"
#include "engine/draw.h"
#include "render/car_config.h"

namespace tavrelo {

// Somebody in the car, seen through its windows.
struct occupant {
    sprite picture;
    double frame = 0;
    double x = 20, y = 5;   // px from the seat
    double size = 1 / 2.9;  // against the scale of the car
};

struct shown_car {
    int model = 0;
    const CarData& build;  // its look; the player's is his record, which the workshop changes
    car_state& car;        // how it moves; drawing tells it _scale, _susp and _angle_car
    double x = 0, y = 0;
    std::span<const occupant> inside = {};
};

// Where a car's parts are in the room.
struct placed_part {
    double x = 0, y = 0;
    look how;
};
struct car_stance {
    CarConfig config;
    placed_part body, rear, front;  // rear and front wheel
    placed_part exhaust, smoke;     // mouth of the pipe, and where its smoke is seen first
    placed_part headlight;
};

// Exhausts whose pipe lies over the body.
constexpr bool runs_along_body(double escape) { return escape >= 22; }

// The player's car, with everything that can be fitted to one.
car_stance draw_car(const shown_car& shown);
car_stance own_stance(const shown_car& shown);
void draw_car_picture(const shown_car& shown);  // the same of a car that is not his: on a photo, in a dream

// The customer at the car wash, with dirt and water over his paint.
struct coating {
    color tint;
    double alpha;
};
void draw_car_wash(const shown_car& shown, std::span<const coating> over_paint);

// All others; the caller sets their _scale.
car_stance draw_car_ia(const shown_car& shown);          // small: rivals, far lanes, the junkyard's back row
car_stance draw_car_ia_RODOVIA(const shown_car& shown);  // large: near lanes, the junkyard's front row, the prologue
car_stance draw_car_ia_HISTORY(const shown_car& shown);  // the story's street, where a _scale of -1 turns the car round

// Loads its pictures in the background: the windows and the wing may be another model's. True: it can be drawn without
// a wait. Call it in every frame until it is seen.
bool fetch_car(int model, const CarData& build);

// A place on the body, turned with it: what lies 10 px ahead is 10 px up when the car stands on its tail.
point rotate_offset(const point& place, double angle);

}  // namespace tavrelo
