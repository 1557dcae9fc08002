// Whatever is simply bolted on: a needle circles the part, and must be stopped in the green a few times in a row.
#include <fmt/format.h>

#include <array>
#include <cmath>

#include "engine/input.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/panel.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/text.h"
#include "minigames/game.h"
#include "minigames/state.h"
#include "parts/item_db.h"

namespace tavrelo {

namespace {

// Runs a needle around a ring and judges each press by where the needle is at that moment. step()
// moves the needle, then compares its angle with the green zone; a hit turns the needle round,
// speeds it up and draws a new zone, and the first miss loses. draw_zone() builds its shape from
// the same start and width that the test uses, so what is painted is what counts.
constexpr text8 instruction{"Clique na zona verde para instalar!",         "Click the green zone to install!",
                            "¡Haz clic en la zona verde para instalar!",   "Clicca sulla zona verde per installare!",
                            "Cliquez dans la zone verte pour installer !", "在绿色区域点击即可安装！",
                            "Нажмите в зелёной зоне, чтобы установить!",   "緑のゾーンでクリックして取り付け！"};
constexpr text8 failed{"Instalação falhou!",     "Installation failed!", "¡La instalación falló!",
                       "Installazione fallita!", "Installation ratée !", "安装失败！",
                       "Установка не удалась!",  "取り付け失敗！"};

constexpr point centre = whole_canvas.middle();
constexpr double outer = 160, inner = 140;  // px, the ring's radii
constexpr double zone_size = 40;            // degrees

// Angles run counterclockwise from the right. The sine is subtracted because y grows downwards: 90
// degrees at radius 150 lies 150 px above the centre.
point on_ring(double angle, double radius) {
    return {centre.x + radius * std::cos(radians(angle)), centre.y - radius * std::sin(radians(angle))};
}

struct circular : fitting_game {
    const ItemData& item = *inventory_get_item_data(minigames.minigame_slot_struct.item_id);
    sprite part = sprite::named(item.sprite_name);
    double angle = 0;    // of the needle, degrees
    double speed = 1.8;  // degrees a frame
    int direction = 1;
    double zone = random_real(0, 360);  // where it begins
    int total = random_int(2, 5), hits = 0;
    double flash = 0;  // frames that the zone stays white after a hit

    bool one_miss_loses() const override { return true; }

    void step() override {
        // fmod keeps the sign of its first operand, so 360 is added before wrapping: a needle at 1
        // going back by 1.8 comes to 359.2, not -0.8.
        angle = std::fmod(angle + speed * direction * frame.dt + 360, 360);
        flash = approach(flash, 0, frame.dt);
        if (!take_any({key::left_click, key::space, pad::a, pad::x})) return;
        // Measured counterclockwise from the zone's start, so a zone across 0 works too. With the
        // zone at 350, a needle at 10 gives 20 and hits, while one at 345 gives 355 and misses.
        if (std::fmod(angle - zone + 360, 360) > zone_size) return lose(failed);
        play_audio("snd_off_brake");
        flash = 20;
        direction = -direction;
        if (++hits == total) return win(installed_successfully);
        zone = random_real(0, 360);
        // Reached only if more hits are needed, so the last of five is played at 1.8 + 4 * 0.3 = 3
        // degrees a frame.
        speed += 0.3;
    }

    void draw() const override {
        draw_sprite("spr_mg_ring", 0, centre.x, centre.y);
        draw_zone();
        for (double radius : {inner, outer}) draw_circle(centre.x, centre.y, radius, track_edge, 0.8, 2);
        draw_sprite(part, item.image_index, centre.x, centre.y, {.xscale = 0.75, .yscale = 0.75});
        auto [x, y] = on_ring(angle, (inner + outer) / 2);
        draw_sprite("spr_mg_cursor", 0, x, y, {.angle = angle + 90, .tint = mg_state == fail ? MG_C_FAIL : in_hand});
        draw_text_outline(centre.x, centre.y + 222, fmt::format("{}/{}", hits, total), ink, white, 2,
                          {.face = &Montserrat_Italic2});
        draw_pad_hint("spr_pad_a", {centre.x + 64, centre.y + 222});
    }

    void draw_zone() const {
        constexpr int segments = 13;
        // 13 segments have 14 edges of two corners each. i / 2 is a whole-number division that
        // gives both corners of an edge the same angle; the last pair, 26 and 27, falls on zone +
        // 40.
        std::array<vertex, 2 * (segments + 1)> corners;
        for (int i = 0; i < int(corners.size()); i++) {
            auto [x, y] = on_ring(zone + zone_size * (i / 2) / segments, i % 2 ? inner : outer);
            corners[i] = {x, y, flash > 0 ? white : MG_C_SUCCESS, 0.85};
        }
        fill_strip(corners);
    }
};
const game_kind kind{"circular", instruction, make_game<circular>};

}  // namespace

}  // namespace tavrelo
