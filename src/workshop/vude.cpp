// What can be clicked in the workshop: its two doors, the methanol, and the corners for paint and for parts.
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/hotspot.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/text8.h"
#include "frame/transition.h"
#include "frame/words.h"
#include "garage/state.h"
#include "places/state.h"
#include "save/state.h"
#include "workshop/state.h"

namespace tavrelo {

namespace {

// They stand from right to left.
enum { way_out = 1, dyno_door, methanol, paint_shop, parts_shop };

struct label {
    point offset;
    text8 name;
};
// Read at _type - 1, so the rows must keep the order of the enum above, from way_out to
// parts_shop.
constexpr label labels[] = {
    {{0, 0}, {"Saída", "Exit", "Salida", "Uscita", "Sortie", "退出", "Выход", "出口"}},
    {{0, 0},
     {"Dinamômetro\ne Revisão", "Dyno &\nMaintenance", "Dinamómetro\ny Revisión", "Dinamometro\ne Revisione",
      "Dynamomètre\net Révision", "测功机\n与维护", "Динамометр\nи Ревизия", "シャーシダイナモ\n＆メンテナンス"}},
    {{0, -80}, methanol_label},
    {{0, -196},
     {"Pintar o Veículo", "Paint Vehicle", "Pintar el Vehículo", "Vernicia Veicolo", "Peindre le Véhicule", "喷涂车辆",
      "Покраска автомобиля", "車を塗装する"}},
    {{0, -150},
     {"Comprar Peças", "Buy Parts", "Comprar Piezas", "Comprare Parti", "Acheter des Pièces", "购买零件",
      "Купить запчасти", "パーツを購入"}},
};
// Used for a _type outside 1 to 5, for which labels has no row.
constexpr label unknown{{0, 0}, unknown_label};

// One choice shared by all the hotspots of this kind; each compares it with its own _type.
int vude_selected = dyno_door;

// The doors lead to another room, while the methanol and the two corners set a menu in shared
// state. A type outside the enum does nothing.
void act_on(int type) {
    switch (type) {
        case way_out:
            play_audio("snd_door_1");
            return change_room("Cidade");
        case dyno_door:
            play_audio("snd_door_2");
            return go_to_room("Dinamometro");
        case methanol:
            places.posto_menu = methanol_pump;
            play_vude(chance(50) ? sound{"snd_vude_fala_21"} : sound{"snd_vude_fala_22"});
            return play_audio("snd_ui_open");
        case paint_shop:
        case parts_shop:
            // Both corners need a selected car; without one only the error sound plays and the
            // menu stays closed.
            if (!save.selected_car()) return play_audio("snd_error");
            workshop.vude_menu = type == paint_shop ? vude_flyer::paint : vude_flyer::parts;
            return play_audio("snd_calendar");
    }
}

struct vude : hotspot {
    void created() override { vude_selected = dyno_door; }

    void draw() override {
        if (workshop.vude_menu) return;
        // Comes before the check for a covered room, so the canister stays in the picture then,
        // though it neither glows nor can be chosen.
        if (_type == methanol) draw_self();  // the others are painted into the room
        if (room_covered()) return;
        // Asked only while the room is not being left, so a second choice cannot start another
        // action during the transition.
        if (!leaving_room() && chosen(vude_selected, parts_shop)) act_on(_type);
        pulse(0.75);
        // The canister's picture is the thing itself, far brighter than the others' glow.
        double strength = _type == methanol ? 0.3 : 1;
        shine(strength * _alpha);
        // Not scaled by _alpha, unlike the glow above, so the selected one has a steady part: 0.3
        // * 0.8 = 0.24 for the canister, 0.8 for the others.
        if (_type == vude_selected) shine(strength * 0.8);
    }

    // Above the mechanic.
    void draw_end() override {
        bool selected = _type == vude_selected;
        if (room_covered() || !(selected || hub.help_mode)) return;
        const label& mine = _type >= way_out && _type <= parts_shop ? labels[_type - 1] : unknown;
        draw_name(mine.offset.x, mine.offset.y, mine.name(), selected);
    }
};
const object_kind<vude> kind{"vude", {{"_type", &vude::_type}}};

}  // namespace

}  // namespace tavrelo
