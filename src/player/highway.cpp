/*
 * Keeps the player's car in place while the road and the far layers scroll past it. A lane change
 * has two halves: steer notes the wanted lane, and keep_lane, called step after step, brings the
 * car there. Before and after a run cruise_on_highway sets speed, lane and wheels instead.
 */
#include "player/highway.h"

#include <algorithm>
#include <cmath>

#include "ai/state.h"
#include "car/physics.h"
#include "car/road.h"
#include "car/tyres.h"
#include "ecu/state.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/dt.h"
#include "frontend/state.h"
#include "player/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

// Mureta at 1.1 nearly keeps up with the car's speed; Campos at 30 hardly moves.
constexpr struct {
    const char* layer;
    double slower;  // than the car
} scenery[] = {{"Rua", 1.5},    {"Ceu", 2},        {"Ceu2", 2},    {"Arvores", 3},
               {"ArvoresF", 2}, {"ArvoresF_1", 2}, {"Campos", 30}, {"Mureta", 1.1}};

void roll_along(double wheel_turn) {
    turn_wheels(driving, wheel_turn);
    scroll_highway(std::abs(driving.kmh) <= 2 ? 0 : driving.kmh);
}

void pull_over(object& car) {
    driving.rodovia_pos = lanes, car.layer = lane_layers[lanes - 1];
    glide(car.y, lane_of_player[lanes - 1], 0.1);
}

}  // namespace

void scroll_highway(double kmh) {
    move_road(kmh);
    for (auto& each : scenery)
        if (room_layer* layer = find_layer(each.layer)) layer->hspeed = -kmh / kmh_for_a_pixel / each.slower * frame.dt;
}

bool steer(int lanes_down, bool by_touch) {
    if (ai.touge_countage > 0) return false;  // before a duel nobody does
    int wanted = driving.rodovia_pos + lanes_down;
    // A finger may steer from exactly 15 km/h; a key needs more than that, a delay that has run
    // out and a closed menuvk.
    bool can = by_touch ? driving.kmh >= 15 : driving.kmh > 15 && driving.rodovia_delay <= 0 && !ecu.menuvk;
    if (!can || wanted < 1 || wanted > lanes) return false;
    driving.rodovia_pos = wanted;
    driving.rodovia_delay = 1;
    return true;
}

// Sleek cars change lanes sooner.
void keep_lane(object& car, double pneu) {
    double blunt = pneu == drag_tyres ? driving.cx > 0.5 : share((driving.cx - 0.25) / 0.25);
    // Counted before the return below, or a car that has reached its row would stay locked. On
    // other than drag tyres, cx 0.375 makes blunt 0.5 and the rate 0.06: a delay of 1 lasts about
    // 17 frames at dt 1.
    driving.rodovia_delay = approach(driving.rodovia_delay, 0, lerp(0.085, 0.035, blunt) * frame.dt);
    double row = lane_of_player[driving.rodovia_pos - 1];
    if (car.y == row) return;
    car.layer = lane_layers[driving.rodovia_pos - 1];
    ease(car.y, row, 0.1);
}

void cruise_on_highway(object& car, bool goes_on) {
    const highway_mode mode = world.rodovia_mode;
    if (frontend.esc) return scroll_highway(0);
    if (mode == highway_mode::speed_camera) {  // its photo stands still, in black and white
        if (ai.radar_multa) driving.kmh = driving.hspd = 0, scroll_highway(0);
        if (room_layer* photo = find_layer("BlackeWhite")) photo->visible = ai.radar_multa;
    }
    if (ai.radar_multa && mode != highway_mode::speed_camera) {
        // A slower car is lifted to 50 as well. A faster one moves to the bottom lane, and nothing
        // here slows it.
        if (goes_on && driving.kmh <= 50) {
            driving.kmh = 50, driving.rpm = 3000, driving.gear = std::min(4, driving.max_gears());
            driving.phone = 1;
        } else if (driving.kmh > 0) {
            pull_over(car);
        }
        roll_along(4);
    }
    // The duel starts at 100 km/h, and while this draws the car towards 130, steer refuses.
    if (mode == highway_mode::duel && ai.touge_countage > 0 && !ai.radar_multa) {
        glide(driving.kmh, 130, 0.1);
        glide(driving.rpm, 3500, 0.1);
        roll_along(2.5);
    }
}

}  // namespace tavrelo
