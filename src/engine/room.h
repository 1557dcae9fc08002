// Rooms: a file in rooms/ each, made with the map editor Tiled. README.md tells how.
//
// The layers of a room lie a hundred apart, the first one at the back, where they have no "depth" of their own. Objects
// are points; the type names the kind of object, the properties set its fields.
#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw.h"

namespace tavrelo {

// A layer: its background, if any, lies behind its objects.
struct room_layer {
    std::string name;
    double depth = 0;  // the greatest is drawn first
    bool visible = true;
    double x = 0, y = 0;
    double hspeed = 0, vspeed = 0;  // px a frame, not scaled by the frame time
    sprite background;
    double frame = 0;
    double alpha = 1;
    bool tiled_x = false, tiled_y = false;  // the background repeats
    std::string shader;                     // for all that is drawn on the layer
    std::string filter;                     // a shader for all that lies behind the layer
    std::vector<uniform> uniforms;
};

// The build looks for every room that is named in a call of these functions. Elsewhere, as in a table, write
// "Garage"_room, and it looks for that one, too.
constexpr const char* operator""_room(const char* name, std::size_t) { return name; }

const std::string& room_name();
bool in_room(std::string_view name);
bool in_any_room(std::initializer_list<std::string_view> names);
double room_width();
double room_height();

// At the end of this frame.
void go_to_room(std::string_view name);
void restart_room();
void end_game();

room_layer* find_layer(std::string_view name);  // nullptr: this room has none
room_layer& add_layer(std::string_view name, double depth);

// What of the room is seen. It fills the canvas.
struct room_view {
    double x = 0, y = 0;
    double width = canvas_width, height = canvas_height;
    double angle = 0;
};
inline room_view view;

}  // namespace tavrelo
