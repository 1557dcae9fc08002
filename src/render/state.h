// What the car drawn last left for the smoke, the wheelie bar and the shadow.
#pragma once
namespace tavrelo {

struct render_state {
    double exaust_x = -1;  // exhaust x offset of the first car drawn (set only while -1)
    double exaust_y = -1;  // its y offset
    double sprite_body = -1;  // width of the body sprite of the car drawn last, px
    double sprite_body_ia = -1;  // the same for the AI car drawn last
    double wheeliebar_x = 0;  // wheelie-bar x offset of the model drawn last
    double wheeliebar_y = 0;  // its y offset
};

inline render_state render;

}  // namespace tavrelo
