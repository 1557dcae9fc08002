#include "car/flames.h"

#include "car/exhaust.h"
#include "car/road.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frontend/state.h"
#include "player/state.h"
#include "save/state.h"

namespace tavrelo {

void pop() { play_one_of("snd_pipoco_", 11); }

void fogo::created() {
    picture = "spr_labareda";
    how.xscale = -1;
}

void fogo::step() {
    image_speed = 0.4 * frame.dt;
    const CarData* car = save.selected_car();
    bool silent = car && car->cut_off && !driving.two_step;
    if (!pipoco && !silent) pipoco = true, pop();
}

void fogo::draw_begin() {
    if (!on_road()) return;
    ExhaustPos pipe = get_exhaust_pos();
    x = pipe.x, y = pipe.y, how.angle = pipe.angle;
}

// The highway moves past the player's car; elsewhere marks stay until he leaves.
void borrachao::step() {
    constexpr double out_of_sight = -1100;
    if (in_room("Avenida") && !frontend.esc) x -= driving.kmh / 3.5 * frame.dt;
    if (x < out_of_sight && in_room("Avenida")) remove();
}

void explosion::created() {
    picture = "spr_explosion";
    how.xscale = how.yscale = 0.36;
    image_speed = 0.4;
}

}  // namespace tavrelo
