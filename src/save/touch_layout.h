// Where the player has put the buttons of the touch screen.
#pragma once
#include <array>
#include <string>
#include <string_view>

#include "engine/sprite.h"

namespace tavrelo {

struct TouchButton {
    std::string_view key;  // its name in the file
    sprite picture;
    double x, y;  // centre, on the canvas
    double scale = 1;

    double radius() const { return (picture.width() + picture.height()) * scale / 4; }
};

// Their places in the list.
enum touch_button {
    touch_accelerator,
    touch_brake,
    touch_clutch,
    touch_gear_up,
    touch_gear_down,
    touch_engine,
    touch_pause,
    touch_unit,
    touch_nitro,
    touch_lane_up,
    touch_lane_down,
};
constexpr std::array<TouchButton, 11> standard_layout{{
    {"acelerador", "spr_btn_acelerador", 1209, 602},
    {"freio", "spr_btn_freio", 1014, 602},
    {"embreagem", "spr_btn_embreagem", 81, 602},
    {"subir_marcha", "spr_gear_up", 1223, 218},
    {"descer_marcha", "spr_gear_down", 1223, 351},
    {"motor", "spr_button_engine", 1093, 46, 0.81},
    {"pause", "spr_button_esc", 1231, 46, 0.81},
    {"velkarotech", "spr_button_velkarotech", 954, 46, 0.81},
    {"nitro", "spr_button_nitrous", 260, 650},
    {"subir_rua", "spr_button_gear_up", 73, 237},
    {"descer_rua", "spr_button_gear_down", 73, 370},
}};
inline std::array<TouchButton, 11> controls_mobile = standard_layout;

void controls_init();  // the standard places, then controls_load()
void controls_load();  // what the file says; the rest stays
bool controls_save();  // the layout alone; SaveGame() saves it too

// The file as a whole.
constexpr const char* layout_file = "controlsmobile.ini";
std::string stored_layout();
bool store_layout(std::string_view text);
bool is_layout(std::string_view text);

}  // namespace tavrelo
