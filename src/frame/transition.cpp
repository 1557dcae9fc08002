#include "frame/transition.h"

#include <array>
#include <cmath>
#include <numbers>

#include "engine/room.h"
#include "frame/screens.h"
#include "player/player.h"
#include "story/state.h"

namespace tavrelo {

namespace {

const object_kind<transicao> kind{"transicao"};
const object_kind<transicao_inicio> hole_kind{"transicao_inicio"};
const screen_flag closes{leaving_room, holds::pause_key, {}};

enum { idle, closing, opening, held_closed };

constexpr double beyond_view = 1500;  // px, from the player's car to the farthest corner of the view

}  // namespace

void change_room(std::string_view destiny) {
    frame.transition_destiny = destiny;
    frame.transition_active = closing;
}

bool leaving_room() { return frame.transition_active == closing; }

void transicao::created() {
    frame.transition_destiny.clear();
    frame.transition_active = in_room("Menu") ? held_closed : opening;
    if (in_room("Dinamometro")) frame.transition_active = idle;
    if (in_room("Oficina") && frame.dyna_transicao) frame.transition_active = frame.dyna_transicao = idle;
}

void transicao::step() {
    double move = _speed * frame.dt;
    if (frame.transition_active == closing) {
        width_up += move;
        width_down -= move;
        if (frame.transition_destiny == same_room) {
            if (width_up >= 500) {
                frame.transition_active = opening;
                if (in_room("Cutsene_Rua") && story.cutsene == 1) story.cutsene = 2;
            }
        } else if (width_up >= 380) {
            if (frame.transition_destiny == end_of_game) end_game();
            else if (!frame.transition_destiny.empty()) go_to_room(frame.transition_destiny);
        }
    } else if (frame.transition_active == opening) {
        if (_wait >= 0) {
            _wait -= 0.5 * frame.dt;
        } else {
            width_up -= move;
            width_down += move;
            if (width_up <= -10) frame.transition_active = idle;
        }
    }
    if (in_room("Menu")) _wait = -1;
}

void transicao::draw_screen() {
    if (frame.transition_active == idle) return;
    fill_box({0, 0, 1300, width_up}, black);
    fill_box({0, width_down, 1300, 720}, black);
}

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
            double angle = std::numbers::pi * double(i / 2) / parts * 2, radius = i % 2 ? outside : inside;
            corners[i] = {car->x + std::cos(angle) * radius, car->y + std::sin(angle) * radius, black,
                          i % 2 ? 1 : alpha_inside};
        }
        fill_strip(corners);
    };
    constexpr double soft_edge = 2;
    ring(transition_radius_, transition_radius_ + soft_edge, 0);
    ring(transition_radius_ + soft_edge, beyond_view + soft_edge, 1);
}

}  // namespace tavrelo
