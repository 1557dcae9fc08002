// The arcade machine's game: a spaceman flies on and on, and must not be hit. Points grow with time.
#pragma once
#include "engine/geometry.h"
#include "frontend/state.h"
#include "places/state.h"

namespace tavrelo {

enum flight_direction { no_direction, flying_right, flying_left, flying_down, flying_up };

// With any of them nothing but a black hole can harm him. Three do no more than that.
enum ability { no_ability, extinguisher, shield, magnet, ghost, jetpack, second_shield, third_shield };

// Made anew with every visit.
struct arcade_state {
    int points = 0;
    int value = 1;  // the level, 1..7
    int zone = 1;   // 1..8: what the asteroids look like
    flight_direction direcao = flying_right;
    ability hab = no_ability;
    bool selecao = false;                    // a new direction is being chosen
    flight_direction sarrow = no_direction;  // the one that is highlighted
};

inline arcade_state arcade;

constexpr box arcade_screen{320, 100, 960, 620};

inline bool space_stands_still() { return frontend.esc || arcade.selecao || places.flip_info; }

// One pixel in that direction.
constexpr point ahead(flight_direction way) {
    constexpr point steps[] = {{0, 0}, {1, 0}, {-1, 0}, {0, 1}, {0, -1}};
    return steps[way];
}

}  // namespace tavrelo
