// What a room's file says. Only the engine's own files include this.
#pragma once
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/object.h"
#include "engine/room.h"

namespace tavrelo {

struct placed_object {
    const kind_entry* kind;
    std::string place;  // for messages: "rooms/Garage.tmj, layer Hotspots, object 12 (garagem)"
    std::string layer;
    double x, y;
    std::vector<std::pair<std::string, room_value>> values;
};

struct room_plan {
    double width = canvas_width, height = canvas_height;
    std::vector<room_layer> layers;
    std::vector<placed_object> objects;
};

std::string value_text(const room_value& value);  // for messages

std::vector<std::string> all_rooms();  // of the game, those that have a map; its first room first

// A name that ends with ".tmj" is a path, others are rooms of the game. Nothing when the file cannot be used at all;
// what is wrong with it, and single things in it that cannot be used, are named in the log.
std::optional<room_plan> read_room(const std::string& name);

}  // namespace tavrelo
