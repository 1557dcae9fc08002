#include "engine/room_file.h"

#include <filesystem>
#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/log.h"

namespace tavrelo {

namespace {

using json = nlohmann::json;

// Without the library's own number of the fault.
std::string reason(const json::exception& problem) {
    std::string text = problem.what();
    return text.substr(text.find("] ") + 2);
}

// Tiled writes properties as a list of {"name": ..., "type": ..., "value": ...}.
template <class Use>
void each_property(const json& owner, Use use) {
    for (auto& each : owner.value("properties", json::array()))
        use(each.at("name").get<std::string>(), each.at("value"));
}

class room_reader {
  public:
    explicit room_reader(std::string path) : path_{std::move(path)} {}

    room_plan read(const json& map) {
        plan_.width = map.at("width").get<double>() * map.at("tilewidth").get<double>();
        plan_.height = map.at("height").get<double>() * map.at("tileheight").get<double>();
        read_layers(map);
        // Without a depth of their own the layers lie a hundred apart, the first one at the back.
        for (std::size_t i = 0; i < plan_.layers.size(); i++)
            if (!has_depth_[i]) plan_.layers[i].depth = 100.0 * double(plan_.layers.size() - 1 - i);
        return std::move(plan_);
    }

  private:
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
                         .visible = from.value("visible", true),
                         .x = from.value("offsetx", 0.0),
                         .y = from.value("offsety", 0.0),
                         .alpha = from.value("opacity", 1.0),
                         .tiled_x = from.value("repeatx", false),
                         .tiled_y = from.value("repeaty", false)};
        if (std::string image = from.value("image", ""); !image.empty())
            layer.background = sprite::named(std::filesystem::path{image}.stem().string());
        bool has_depth = false;
        each_property(from, [&](const std::string& field, const json& value) {
            if (field == "depth") {
                layer.depth = value;
                has_depth = true;
            } else if (field == "hspeed") {
                layer.hspeed = value;
            } else if (field == "vspeed") {
                layer.vspeed = value;
            } else if (field == "background") {
                layer.background = sprite::named(value.get<std::string>());
            } else if (field == "frame") {
                layer.frame = value;
            } else if (field == "shader") {
                layer.shader = value;
            } else {
                log_error("{}, layer {}: a layer has no {}", path_, name, field);
            }
        });
        if (layer.background && !layer.background.exists())
            log_error("{}, layer {}: there is no picture {}", path_, name, layer.background.name());
        plan_.layers.push_back(std::move(layer));
        has_depth_.push_back(has_depth);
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
            if (double angle = from.value("rotation", 0.0); angle != 0) placed.values.push_back({"angle", -angle});
            each_property(from, [&](const std::string& field, const json& value) {
                if (value.is_boolean()) placed.values.push_back({field, value.get<bool>()});
                else if (value.is_number()) placed.values.push_back({field, value.get<double>()});
                else placed.values.push_back({field, value.get<std::string>()});
            });
            plan_.objects.push_back(std::move(placed));
        } catch (const json::exception& problem) { log_error("{}: {}", place, reason(problem)); }
    }

    std::string path_;
    room_plan plan_;
    std::vector<bool> has_depth_;
};

}  // namespace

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
