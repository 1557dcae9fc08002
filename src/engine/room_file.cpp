/*
 * Turns a map file of Tiled into a room_plan. read_room() gets the bytes and parses them, then a
 * room_reader takes the size, the tilesets, the layers and, within each layer, its objects. The
 * tilesets come before the layers because an object names its picture by a number that only they
 * explain. Faults are caught at three levels, so a bad object costs that object, a bad layer costs
 * that layer, and only a fault in the map itself costs the room.
 */
#include "engine/room_file.h"

#include <cmath>
#include <filesystem>
#include <map>
#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/game.h"
#include "engine/log.h"

namespace tavrelo {

namespace {

using json = nlohmann::json;

// Without the library's own number of the fault.
std::string reason(const json::exception& problem) {
    // "[json.exception.out_of_range.403] key 'x' not found" becomes "key 'x' not found".
    std::string text = problem.what();
    return text.substr(text.find("] ") + 2);
}

const std::vector<named_field<room_layer>> layer_fields{
    {"depth", &room_layer::depth},   {"frame", &room_layer::frame},   {"hspeed", &room_layer::hspeed},
    {"vspeed", &room_layer::vspeed}, {"shader", &room_layer::shader}, {"filter", &room_layer::filter}};

// The editor shows the drawing in art/, the game the picture that was made of it.
sprite picture_of(const std::string& drawing) { return sprite::named(std::filesystem::path{drawing}.stem().string()); }

// Whole numbers become double as well. A value that is no truth value, number or text makes get()
// throw, and the object or layer that owns it is then left out with a message.
room_value value_of(const json& from) {
    if (from.is_boolean()) return from.get<bool>();
    if (from.is_number()) return from.get<double>();
    return from.get<std::string>();
}

// Tiled writes properties as a list of {"name": ..., "type": ..., "value": ...}.
std::vector<std::pair<std::string, room_value>> properties_of(const json& owner) {
    std::vector<std::pair<std::string, room_value>> properties;
    for (auto& each : owner.value("properties", json::array()))
        properties.push_back({each.at("name"), value_of(each.at("value"))});
    return properties;
}

class room_reader {
  public:
    explicit room_reader(std::string path) : path_{std::move(path)} {}

    room_plan read(const json& map) {
        plan_.width = map.at("width").get<double>() * map.at("tilewidth").get<double>();
        plan_.height = map.at("height").get<double>() * map.at("tileheight").get<double>();
        for (auto& each : map.value("tilesets", json::array())) read_tiles(each);
        read_layers(map);
        // Without a depth of their own the layers lie a hundred apart, the first one at the back.
        for (std::size_t i = 0; i < plan_.layers.size(); i++)
            if (plan_.layers[i].depth == no_depth) plan_.layers[i].depth = 100.0 * double(plan_.layers.size() - 1 - i);
        return std::move(plan_);
    }

  private:
    // Marks a layer without a depth until all are read, since the depths depend on how many there
    // are. Layers with a depth of their own count, too: of three layers whose second has one, the
    // first gets 200 and the last 0.
    static constexpr double no_depth = -1e9;

    // A picture that the editor shows for an object.
    struct tile {
        sprite picture;
        double width, height;  // of the whole drawing
    };

    // Tiles are kept under the number that objects use: firstgid 5 and id 2 give 7. Each tile
    // needs an image of its own; without one at() throws, and as no layer is being read yet, the
    // whole room is given up. A tileset in another file is only reported and passed over.
    void read_tiles(const json& set) {
        if (set.contains("source")) return log_error("{}: embed the tileset {}", path_, set["source"].dump());
        for (auto& each : set.value("tiles", json::array()))
            tiles_[set.at("firstgid").get<unsigned>() + each.at("id").get<unsigned>()] = {
                picture_of(each.at("image")), each.at("imagewidth"), each.at("imageheight")};
    }

    // The editor holds a tile by its lower left corner, the game holds a picture by its origin.
    void show_tile(placed_object& placed, const json& from, double clockwise) {
        // Tiled keeps the flips in the top bits of the number, and the mask takes off the upper
        // four. 2147483653 is 2^31 + 5: tile 5, mirrored.
        constexpr unsigned mirrored = 1U << 31, upside_down = 1U << 30, number = (1U << 28) - 1;
        auto gid = from.at("gid").get<unsigned>();
        auto shown = tiles_.find(gid & number);
        if (shown == tiles_.end()) return log_error("{}: its picture is in no tileset", placed.place);
        auto& [picture, width, height] = shown->second;
        double xscale = from.at("width").get<double>() / width, yscale = from.at("height").get<double>() / height;
        // The way from the lower left corner to the origin. A flip measures it from the opposite
        // edge: with a width of 100 and the origin at 30, a mirrored picture has it 70 from the
        // left, and at a scale of 2 that is 140.
        double right = picture.origin_x(), up = picture.height() - picture.origin_y();
        if (gid & mirrored) right = picture.width() - right;
        if (gid & upside_down) up = picture.height() - up;
        right *= xscale, up *= yscale;
        double angle = radians(clockwise);
        // The corner is the pivot, and y grows downwards. Without a turn the origin lies `right`
        // beside and `up` above the corner; at 90 degrees clockwise x grows by `up` and y by
        // `right`.
        placed.x += std::cos(angle) * right + std::sin(angle) * up;
        placed.y += std::sin(angle) * right - std::cos(angle) * up;
        placed.values = {{"picture", picture.name()},
                         {"xscale", gid & mirrored ? -xscale : xscale},
                         {"yscale", gid & upside_down ? -yscale : yscale}};
    }

    // Groups are flattened: their layers join the list in the order of the file, and nothing but
    // the layers is taken from the group.
    void read_layers(const json& owner) {
        for (auto& each : owner.at("layers")) {
            std::string name = each.value("name", "");
            try {
                if (each.at("type") == "group") read_layers(each);
                else read_layer(name, each);
            } catch (const json::exception& problem) { log_error("{}, layer {}: {}", path_, name, reason(problem)); }
        }
    }

    void read_layer(const std::string& name, const json& from) {
        std::string type = from.at("type");
        if (type != "objectgroup" && type != "imagelayer")
            return log_error("{}, layer {}: a room has object layers and image layers, no {}", path_, name, type);
        room_layer layer{.name = name,
                         .depth = no_depth,
                         .visible = from.value("visible", true),
                         .x = from.value("offsetx", 0.0),
                         .y = from.value("offsety", 0.0),
                         .alpha = from.value("opacity", 1.0),
                         .tiled_x = from.value("repeatx", false),
                         .tiled_y = from.value("repeaty", false)};
        if (std::string image = from.value("image", ""); !image.empty()) {
            layer.background = picture_of(image);
            if (!layer.background.exists())
                log_error("{}, layer {}: there is no picture {}", path_, name, layer.background.name());
        }
        for (auto& [field, value] : properties_of(from))
            if (!set_field(layer, layer_fields, field, value))
                log_error("{}, layer {}: cannot set {} to {}", path_, name, field, value_text(value));
        // Added only once its properties are read, so a layer that throws before this leaves no
        // trace and none of its objects. Faults in the objects are caught one by one in
        // read_object().
        plan_.layers.push_back(std::move(layer));
        for (auto& each : from.value("objects", json::array())) read_object(name, each);
    }

    void read_object(const std::string& layer, const json& from) {
        std::string place = fmt::format("{}, layer {}, object {}", path_, layer, from.value("id", 0));
        try {
            std::string kind = from.value("type", from.value("class", ""));
            place += fmt::format(" ({})", kind);
            placed_object placed{
                .kind = find_kind(kind), .place = place, .layer = layer, .x = from.at("x"), .y = from.at("y")};
            if (!placed.kind) return log_error("{}: there is no such kind of object", place);
            double clockwise = from.value("rotation", 0.0);
            if (from.contains("gid")) show_tile(placed, from, clockwise);
            // Tiled counts clockwise, the field the other way: a rotation of 90 becomes an angle
            // of -90.
            if (clockwise != 0) placed.values.push_back({"angle", -clockwise});
            // These come last because the values are set in order: a property "xscale" overrides
            // the scale that show_tile() worked out.
            for (auto& each : properties_of(from)) placed.values.push_back(std::move(each));
            plan_.objects.push_back(std::move(placed));
        } catch (const json::exception& problem) { log_error("{}: {}", place, reason(problem)); }
    }

    std::string path_;
    std::map<unsigned, tile> tiles_;
    room_plan plan_;
};

}  // namespace

std::string value_text(const room_value& value) {
    return std::visit([](auto& each) { return fmt::format("{}", each); }, value);
}

// The first room is put in without a look at the folder and passed over when its file turns up
// there, so it is listed once.
std::vector<std::string> all_rooms() {
    std::vector<std::string> rooms{the_game().first_room};
    for (const std::string& file : list_files(asset_path("rooms"), ".tmj"))
        if (std::string room = file.substr(0, file.rfind('.')); room != rooms[0]) rooms.push_back(room);
    return rooms;
}

std::optional<room_plan> read_room(const std::string& name) {
    std::string path = name.ends_with(".tmj") ? name : asset_path("rooms/" + name + ".tmj");
    file_content file = read_file(path);
    if (file.state != file_state::read) {
        log_error("room {}: {} cannot be read", name, path);
        return {};
    }
    try {
        return room_reader{path}.read(json::parse(file.bytes));
    } catch (const json::exception& problem) {
        log_error("{}: {}", path, reason(problem));
        return {};
    }
}

}  // namespace tavrelo
