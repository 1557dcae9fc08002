// What one drawing of a car leaves for the next.
#pragma once
namespace tavrelo {

struct render_state {
    double sprite_body_ia = -1;  // width of the body drawn last that is not the player's, px; -1 none yet
};

inline render_state render;

}  // namespace tavrelo
