// What can be clicked in the dyno room: its two doors, the mechanic's cabinet, the dyno's screen, the air pump, the
// bag.
#include "workshop/dyno/room.h"

#include "engine/room.h"
#include "frame/hotspot.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/text8.h"
#include "frame/transition.h"
#include "frame/words.h"
#include "frontend/state.h"
#include "garage/garage.h"
#include "garage/state.h"
#include "overlays/state.h"
#include "save/state.h"
#include "workshop/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

// They stand from right to left.
enum { workshop_door = 1, cabinet, dyno_tv, way_out, air_pump };

// Indexed by type - 1, so the order is that of the enum.
constexpr text8 names[] = {
    {"Oficina", "Workshop", "Taller", "Officina", "Atelier", "车间", "Мастерская", "ワークショップ"},
    {"Revisão", "Service", "Revisión", "Revisione", "Révision", "检修", "Техническое\nобслуживание", "点検"},
    {"Dinamômetro", "Dynamometer", "Dinamómetro", "Dinamometro", "Dynamomètre", "测功机", "Динамометр",
     "ダイナモメーター"},
    way_out_label,
    everywhere("PSI"),
};

// One selection for all the hotspots of the room. It outlives the room, so created() puts it back
// to the cabinet.
int vude_selected = cabinet;

// The doors work without a car; the cabinet, the dyno and the air pump need a selected one and
// otherwise give an error sound.
void act_on(int type) {
    if (type != workshop_door && type != way_out && !save.selected_car()) return play_audio("snd_error");
    switch (type) {
        case workshop_door:
            frame.dyna_transicao = 1;
            go_to_room("Oficina");
            return play_audio("snd_door_2");
        case cabinet:
            workshop.vude_revisao = vude_service::menu;
            return play_audio("snd_gaveta_vude");
        case dyno_tv:
            // Once comprou_dina is set the offer is skipped, and its warning sound with it.
            workshop.dyna_show = workshop.comprou_dina ? dyno_run_screen : dyno_offer;
            if (!workshop.comprou_dina) play_audio("snd_warn");
            return;
        case way_out:
            change_room("Cidade");
            return play_audio("snd_portao_ferro");
        case air_pump:
            workshop.psi_ui = 1;
            return play_audio("snd_victory");
    }
}

// Each clickable thing is one of these, told apart by _type. Its draw() also takes the choice, and
// draw_end() writes the name.
struct vude_dina : hotspot {
    void created() override { vude_selected = cabinet; }

    void draw() override {
        if (room_covered()) return;
        // Not while the room is being left, or a second choice could start on top of the first.
        if (!leaving_room() && chosen(vude_selected, air_pump)) act_on(_type);
        pulse(0.75);
        shine(_alpha);
        if (_type == vude_selected) shine(0.8);
    }

    // Above the car.
    void draw_end() override {
        // A type outside the enum gets the label for unknown things rather than an index outside
        // the names. Help mode names the hotspots that are not selected too.
        bool selected = _type == vude_selected, known = _type >= workshop_door && _type <= air_pump;
        if (room_covered() || !(selected || hub.help_mode)) return;
        draw_name(_type == workshop_door ? -40 : 0, 0, known ? names[_type - 1]() : unknown_label(), selected);
    }
};
const object_kind<vude_dina> hotspot_kind{"vude_dina", {{"_type", &vude_dina::_type}}};

struct dyno_display : object {
    void created() override {
        hub.alpha_box = 1;
        // A room without that layer is left as it is.
        if (room_layer* dusk = find_layer("Night")) dusk->visible = world.night;
    }

    void draw() override {
        if (frontend.criou_personagem && !room_covered()) bag_button(box::around(x, y, 120, 70));
    }
};
const object_kind<dyno_display> display_kind{"dyno_display"};

}  // namespace

void flash_green(double alpha) {
    // A flash that has faded to 0 or below draws nothing, so callers need no test of their own.
    if (alpha > 0) fill_box(whole_canvas, rgb(0, 128, 0), alpha);
}

bool dyno_screens_wait() { return frontend.esc || held_back(holds::pause_menu) || overlays.ajust || leaving_room(); }

}  // namespace tavrelo
