#include "save/touch_layout.h"

#include <algorithm>

#include "engine/draw.h"
#include "save/saved_files.h"

namespace tavrelo {

namespace {

constexpr const char* layout_file = "controlsmobile.ini";
constexpr const char* section = "controlsmobile";

// What else the file holds stays in it.
std::string layout_text() {
    ini_file file{read_saved_file(layout_file).bytes};
    file.set("meta", "layout_version", 1);
    for (auto& each : controls_mobile) {
        std::string key{each.key};
        file.set(section, key + "_x", each.x);
        file.set(section, key + "_y", each.y);
        file.set(section, key + "_scale", each.scale);
    }
    return file.str();
}

// A spoilt layout is no reason to go back to an older save.
const bool registered = register_saved_file({layout_file, layout_text, [](std::string_view) { return true; }});

}  // namespace

void controls_init() {
    controls_mobile = standard_layout;
    controls_load();
}

void controls_load() {
    ini_file file{read_saved_file(layout_file).bytes};
    for (auto& each : controls_mobile) {
        std::string key{each.key};
        each.x = std::clamp(file.number(section, key + "_x", each.x), 0.0, canvas_width);
        each.y = std::clamp(file.number(section, key + "_y", each.y), 0.0, canvas_height);
        each.scale = std::clamp(file.number(section, key + "_scale", each.scale), 0.5, 1.5);
    }
}

bool controls_save() { return write_saved_file(layout_file, layout_text()); }

}  // namespace tavrelo
