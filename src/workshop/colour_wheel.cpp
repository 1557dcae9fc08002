// A wheel of colours beside the car, on which a marker picks its paint. It is there while workshop.pcolor is 1, and
// nothing in the game switches it on: paint is sold by the colour shop.
#include <cmath>

#include "engine/input.h"
#include "frame/colours.h"
#include "frame/screens.h"
#include "player/player.h"
#include "workshop/counter.h"

namespace tavrelo {

namespace {

const screen_flag is_on{workshop.pcolor, holds::nothing};

constexpr double radius = 90;

struct marker : object {
    void draw() override {
        if (!workshop.pcolor) return;
        draw_circle(x, y, 8, ink, 1, 5);
        draw_circle(x, y, 8, white, 1, 2);
    }
};

struct colour_wheel : object {
    // White in the middle, the pure hues on the rim.
    color colour_at(point at) const {
        double turns = std::atan2(y - at.y, at.x - x) / radians(360);
        return hsv(255 * (turns - std::floor(turns)), 255 * std::min(std::hypot(at.x - x, at.y - y) / radius, 1.0),
                   255);
    }

    void follow_car() {
        if (const player* car = first<player>()) x = car->x + 550, y = car->y - 100;
    }

    void room_started() override {
        follow_car();
        if (marker* pick = first<marker>()) pick->x = x, pick->y = y;
    }

    // The colour is taken a little beside the marker, and is only tried on.
    void begin_step() override {
        const marker* pick = first<marker>();
        vude_counter* counter = first<vude_counter>();
        if (!workshop.pcolor || !held(key::left_click) || !pick || !counter) return;
        double aside = pick->x < x ? -50 : pick->x >= x + 30 ? 30 : 10;
        counter->car.shown.carcolor = colour_at({pick->x + aside, pick->y});
    }

    void step() override {
        if (workshop.pcolor) follow_car();
    }

    void draw() override {
        if (!workshop.pcolor) return;
        auto on_rim = [&](int degrees) {
            point at{x + radius * std::cos(radians(degrees)), y - radius * std::sin(radians(degrees))};
            return vertex{at.x, at.y, colour_at(at)};
        };
        for (int degrees = 0; degrees < 360; degrees += 6) fill_triangle({x, y}, on_rim(degrees), on_rim(degrees + 6));
        draw_circle(x, y, radius, ink, 1, 3);
    }
};

// Follows the pointer unseen, and drags the marker.
struct wheel_cursor : object {
    void step() override {
        x = pointer().x, y = pointer().y;
        const colour_wheel* disc = first<colour_wheel>();
        marker* pick = first<marker>();
        if (disc && pick && held(key::left_click) && std::hypot(x - disc->x, y - disc->y) <= radius)
            pick->x = x, pick->y = y;
    }
};

const object_kind<colour_wheel> wheel_kind{"rgb"};
const object_kind<marker> marker_kind{"pick"};
const object_kind<wheel_cursor> cursor_kind{"cursor"};

}  // namespace

}  // namespace tavrelo
