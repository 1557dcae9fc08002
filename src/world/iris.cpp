/*
 * Opens a room with a growing hole in a black cover. Nothing is drawn for the first 350 frames;
 * then the radius grows by 15 px a frame, and after about 100 more the object removes itself.
 */
#include "world/iris.h"

#include <array>
#include <cmath>
#include <numbers>

#include "frame/state.h"
#include "player/player.h"

namespace tavrelo {

namespace {

const object_kind<transicao_inicio> kind{"transicao_inicio"};

constexpr double beyond_view = 1500;  // px, from the player's car to the farthest corner of the view

}  // namespace

void transicao_inicio::step() {
    wait_ -= frame.dt;
    if (wait_ <= 0) transition_radius_ += 15 * frame.dt;
    if (transition_radius_ > beyond_view) remove();
}

void transicao_inicio::draw() {
    const player* car = first<player>();
    if (!car || wait_ > 0) return;
    auto ring = [&](double inside, double outside, double alpha_inside) {
        constexpr int parts = 128;
        std::array<vertex, 2 * parts + 2> corners;
        for (std::size_t i = 0; i < corners.size(); i++) {
            // Corners come in pairs, inner then outer, at the same angle. The last pair, 256 and
            // 257, lies at a full turn and closes the ring.
            double angle = std::numbers::pi * double(i / 2) / parts * 2, radius = i % 2 ? outside : inside;
            corners[i] = {car->x + std::cos(angle) * radius, car->y + std::sin(angle) * radius, black,
                          i % 2 ? 1 : alpha_inside};
        }
        fill_strip(corners);
    };
    constexpr double soft_edge = 2;
    // A band of 2 px fades from clear to black and smooths the edge; the second ring is solid from
    // there outwards.
    ring(transition_radius_, transition_radius_ + soft_edge, 0);
    ring(transition_radius_ + soft_edge, beyond_view + soft_edge, 1);
}

}  // namespace tavrelo
