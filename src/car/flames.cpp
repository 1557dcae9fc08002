/*
 * Short-lived things on the screen, stepped by frame time so that they last as long at any frame
 * rate. Flames on a pipe take their place from the car's stance, so they move with it; tyre marks
 * drift with the road instead.
 */
#include "car/flames.h"

#include "car/road.h"
#include "engine/numbers.h"
#include "frame/sounds.h"
#include "frame/state.h"

namespace tavrelo {

namespace {

const object_kind<pipoco_object> pop_kind{"pipoco_object"};
const object_kind<fire> fire_kind{"fire"};

constexpr double flicker = 0.4;  // frames of a flame's picture a frame

void sit_on_pipe(object& flame, vehicle* car) {
    if (!car) return;
    placed_part pipe = car->stance().smoke;
    flame.x = pipe.x, flame.y = pipe.y, flame.how.angle = pipe.how.angle;
}

}  // namespace

void pop() { play_one_of("snd_pipoco_", 11); }

void fogo::created() {
    picture = "spr_labareda";
    how.xscale = -1;
}

void fogo::step() {
    image_speed = flicker * frame.dt;
    // The bang waits and is not dropped: a muted flame whose car goes onto the two-step while it
    // still burns bangs then, and once.
    bool silent = muted && !(car && car->state().two_step);
    if (!pipoco && !silent) pipoco = true, pop();
}

void fogo::draw_begin() {
    if (on_road()) sit_on_pipe(*this, car.get());
}

void pipoco_object::begin_step() {
    image_speed = flicker * frame.dt;
    sit_on_pipe(*this, first<vehicle>());
}

void fire::created() {
    picture = "spr_labareda";
    how.xscale = -1;
}

void fire::step() {
    image_speed = flicker * frame.dt;
    // From full opacity, 0.02 a frame takes 50 frames at a dt of 1.
    how.alpha = approach(how.alpha, 0, 0.02 * frame.dt);
    x -= 0.05 * frame.dt;
    if (how.alpha == 0) remove();
}

// Marks stay until the room ends, but the highway carries them to a block at its end.
void borrachao::step() {
    if (!in_room("Avenida")) return;
    x -= road_speed() * frame.dt;
    for (const colision* each : all<colision>())
        if (each->area().contains({x, y})) return remove();
}

void explosion::created() {
    picture = "spr_explosion";
    how.xscale = how.yscale = 0.36;
    image_speed = flicker;
}

}  // namespace tavrelo
