#include "car/vehicle.h"

#include <algorithm>
#include <cmath>

#include "car/road.h"
#include "frame/state.h"
#include "story/rooms.h"

namespace tavrelo {

namespace {

const object_kind<colision> kind{"colision", {{"width", &colision::width}, {"height", &colision::height}}};

box turned(const box& area) { return {area.top, area.left, area.bottom, area.right}; }

// How much of a way to the right is free; or of one down, when everything is seen turned.
double free_way(const box& from, double way, bool down) {
    const box car = down ? turned(from) : from;
    for (const colision* each : all<colision>()) {
        const box block = down ? turned(each->area()) : each->area();
        if (block.top >= car.bottom || block.bottom <= car.top) continue;
        if (block.left >= car.right) way = std::min(way, block.left - car.right);
        if (block.right <= car.left) way = std::max(way, block.right - car.left);
    }
    return way;
}

}  // namespace

// Every model is drawn with its wheels on one line; none is longer than this.
box vehicle::solid() const { return {x - 300, y - 100, x + 300, y + 100}; }

void vehicle::roll() {
    car_state& car = state();
    constexpr double hair = 0.001;  // px kept from a block, so that no rounding leads into it
    double wanted = car.hspd * frame.dt, way = free_way(solid().grown(-hair), wanted, false);
    if (way == wanted) {
        x += way;
    } else {
        x += way - std::copysign(hair, wanted);
        car.hspd = car.kmh = 0;
    }
}

void vehicle::fall() {
    constexpr double grv = 0.4;  // px a frame, in each frame
    car_state& car = state();
    car.vspd += grv * frame.dt;
    double wanted = car.vspd * frame.dt, way = free_way(solid(), wanted, true);
    y = way == wanted ? y + way : std::round(y + way);
    if (way != wanted) car.vspd = 0;
}

bool on_strip() { return (on_road() && !in_room("Avenida")) || in_story(); }

}  // namespace tavrelo
