/*
 * Keeps the places and sizes of the touch buttons in controls_mobile in step with an ini file in
 * the save folder. Loading lays the stored numbers over what the list already holds, so
 * controls_init() has to put the standard places there first.
 */
#include "save/touch_layout.h"

#include <algorithm>

#include "engine/draw.h"
#include "engine/files.h"

namespace tavrelo {

namespace {

constexpr const char* section = "controlsmobile";

// What else the file holds stays in it.
std::string layout_text() {
    ini_file file{stored_layout()};
    file.set("meta", "layout_version", 1);
    for (auto& each : controls_mobile) {
        std::string key{each.key};
        file.set(section, key + "_x", each.x);
        file.set(section, key + "_y", each.y);
        file.set(section, key + "_scale", each.scale);
    }
    return file.str();
}

}  // namespace

void controls_init() {
    controls_mobile = standard_layout;
    controls_load();
}

void controls_load() {
    ini_file file{stored_layout()};
    for (auto& each : controls_mobile) {
        std::string key{each.key};
        // The present value serves where the file has no entry. Clamping keeps the button's centre
        // on the canvas: a stored x of -40 becomes 0.
        each.x = std::clamp(file.number(section, key + "_x", each.x), 0.0, canvas_width);
        each.y = std::clamp(file.number(section, key + "_y", each.y), 0.0, canvas_height);
        each.scale = std::clamp(file.number(section, key + "_scale", each.scale), 0.5, 1.5);
    }
}

bool controls_save() { return store_layout(layout_text()); }

std::string stored_layout() { return read_file(save_folder() + layout_file, 1 << 20).bytes; }
bool store_layout(std::string_view text) {
    // Text equal to what is stored counts as a success without a write.
    return text == stored_layout() || write_file(save_folder() + layout_file, text);
}
bool is_layout(std::string_view text) { return ini_file{text}.has(section); }

}  // namespace tavrelo
