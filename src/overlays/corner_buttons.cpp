// The buttons in the upper left corner: in the garage the helmet, which opens the career; in the dyno room the
// carburettor and the almanac.
#include "engine/room.h"
#include "frame/colours.h"
#include "frame/input_lock.h"
#include "frame/panel.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "frame/transition.h"
#include "frontend/state.h"
#include "garage/state.h"
#include "overlays/quick_panels.h"
#include "parts/item_db.h"
#include "places/state.h"
#include "player/display.h"
#include "save/state.h"
#include "world/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

// Draws the corner buttons of the garage and the dyno room and opens what belongs to them. Each
// frame draw first decides whether the corner is free, then offers the buttons of the room. A
// click, a key or a shoulder of the pad counts alike; the career and the almanac then open through
// overlays.garage_configs, the jets as a quick panel.
constexpr point upper{62, 40}, lower{62, 108};

bool corner_button(sprite icon, int frame, double width, point at) {
    bool clicked = icon_button("spr_tile", at.x, at.y, {.xscale = 0.9, .yscale = 0.9});
    // One scale for both directions keeps the icon's shape: an icon 92 wide asked for at 46 is
    // drawn at half size. The click belongs to the tile, not to the icon.
    double scale = width / icon.width();
    draw_sprite(icon, frame, at.x, at.y, {.xscale = scale, .yscale = scale});
    return clicked;
}

point beside(point button) { return {button.x + 54, button.y}; }

void open(garage_sheet screen, sound heard) {
    overlays.garage_configs = screen;
    // The lock keeps the press that opened the sheet from also working a button on it.
    lock_input();
    play_audio(heard);
}

// Jets are best set while the car runs on the rollers. The run has buttons of its own in the corner, and the pad's
// shoulders shift gears there.
bool dyno_button(sprite icon, int image, double width, point at, char key, button shoulder, sprite hint) {
    // Moved before anything is drawn, so tile, hint and click area go down together: the upper
    // button from 40 to 124, the lower from 108 to 192.
    if (on_rollers()) at.y += 84;
    if (last_device() != played_with::fingers) {
        auto [x, y] = beside(at);
        fill_box(box::around(x, y, 35, 32), black, 1, 8);
        if (last_device() == played_with::gamepad && !on_rollers()) draw_pad_hint(hint, {x, y});
        else draw_text_outline(x, y, {&key, 1}, black, white, 0);
    }
    // On the rollers take(shoulder) is not reached, which leaves the press for the gears.
    return corner_button(icon, image, width, at) || take(key) || (!on_rollers() && take(shoulder));
}

struct corner_buttons : world_part {
    void draw() override {
        // During a run only the pause menu, print mode or a held pause key hide the buttons;
        // elsewhere anything that covers the room does.
        bool covered = on_rollers() ? frontend.esc || world.print_mode || held_back(holds::pause_key) : room_covered();
        if (frontend.sandbox || covered || hub.menu_vehicles || overlays.ntc || leaving_room()) return;
        if (in_room("Garage")) offer_career();
        if (in_room("Dinamometro")) offer_jets(), offer_almanac();
    }

    static void offer_career() {
        bool asked = corner_button("spr_capacete", 0, 46, upper) || take('1');
        draw_pad_hint("spr_l1", beside(upper));
        if ((asked && save.selected_car()) || take(pad::left_shoulder)) open(showing_career, "snd_ui_open");
    }

    static void offer_jets() {
        const CarData* car = save.selected_car();
        // The null test must come first. A car whose carburador is 0 or less has no jets to set.
        if (!car || car->carburador <= 0) return;
        const ItemData& item = *inventory_get_item_data("carburador_1");
        if (dyno_button(sprite::named(item.sprite_name), item.image_index, 52, upper, '1', pad::left_shoulder,
                        "spr_l1"))
            open_quick_panel(jets_panel);
    }

    static void offer_almanac() {
        if (!places.comprou_dica_vk) return;
        if (dyno_button("spr_almanaque_256", 0, 48, lower, '2', pad::right_shoulder, "spr_r1"))
            open(showing_almanac, "snd_paper_alt");
    }
};
const world_part_kind<corner_buttons> kind{turn::corner_buttons};

}  // namespace

}  // namespace tavrelo
