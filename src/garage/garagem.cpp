/*
 * Lets the player choose among the places of the garage by keys, pad or pointer. Each place is an
 * object with its own _type, but the choice is shared in hub.garage_selected. The object of type
 * door does the common work in its draw(): corner icons, shortcuts and choosing run there, so that
 * they happen once a frame and not once for each place. A choice ends in act_on(), which opens a
 * screen, changes the room or marks the parcel for opening.
 */
#include "garage/garagem.h"

#include <algorithm>
#include <vector>

#include "engine/input.h"
#include "engine/numbers.h"
#include "frame/menu_input.h"
#include "frame/panel.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/text8.h"
#include "frame/transition.h"
#include "frame/words.h"
#include "garage/encomenda.h"
#include "garage/garage_vehicles.h"
#include "garage/hub.h"
#include "garage/state.h"
#include "overlays/state.h"
#include "places/christmas.h"
#include "player/player.h"
#include "player/state.h"
#include "save/notices.h"
#include "save/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

const object_kind<garagem> kind{"garagem", {{"_type", &garagem::_type, garagem::door, garagem::city}}};

// Read with _type - 1, so the order must follow the values from door to city. Parcel and present
// have no entry and must not be used as an index.
constexpr text8 names[] = {
    {"Menu", "Menu", "Menú", "Menu", "Menu", "菜单", "Меню", "メニュー"},
    {"Calendário", "Calendar", "Calendario", "Calendario", "Calendrier", "日历", "Календарь", "カレンダー"},
    {"Trocar o Carro", "Change Car", "Cambiar Coche", "Cambia Auto", "Changer de Voiture", "更换车辆", "Сменить машину",
     "車を変更"},
    {"Computador", "Computer", "Computadora", "Computer", "Ordinateur", "电脑", "Компьютер", "コンピュータ"},
    to_town_label,
};

bool listening() { return !room_covered() && !hub.menu_vehicles && !overlays.ntc && !leaving_room(); }

// Null also when a parcel exists but is already being opened, so that it drops out of the
// selection at once.
encomenda* waiting_parcel() {
    auto* box = first<encomenda>();
    return box && box->waits() ? box : nullptr;
}

void select(int stop) {
    // Without this the sound would play again for a place that is already selected.
    if (hub.garage_selected == stop) return;
    hub.garage_selected = stop;
    play_audio("snd_feedback_ui");
}

// The parcel and the present join the round only while they are there. Without them the order has
// 5 places: right from city gives (4 + 1 + 5) % 5 = 0, the door, and left from the door gives 4,
// the city. Adding count keeps the sum from going negative.
void step_selection(int direction) {
    std::vector<int> order{garagem::door, garagem::calendar, garagem::car, garagem::computer};
    if (waiting_parcel()) order.push_back(garagem::parcel);
    if (present_waits()) order.push_back(garagem::present);
    order.push_back(garagem::city);
    auto at = std::ranges::find(order, hub.garage_selected);
    // With nothing in the list selected, the round starts from the computer, so left leads to the
    // car.
    if (at == order.end()) at = std::ranges::find(order, garagem::computer);
    int count = int(order.size());
    select(order[(at - order.begin() + direction + count) % count]);
}

void change_car() {
    // The list must not open without cars: garage_vehicles::draw() returns before it listens when
    // no car is selected, so nothing there could close it.
    if (save.vehicles.empty()) {
        overlays.ntc = 1;
        play_audio("snd_warn");
    } else if (auto* selector = first<garage_vehicles>()) {
        selector->open();
        play_audio("snd_buzina_car");
    }
}

void act_on(int stop) {
    switch (stop) {
        case garagem::door:
            overlays.temcerteza = to_title;
            return play_audio_old("snd_c_door");
        case garagem::calendar:
            hub.calendar = 1;
            return play_audio("snd_calendar");
        case garagem::car:
            return change_car();
        case garagem::computer:
            play_audio("snd_start_pc");
            return change_room("Computer");
        case garagem::city:
            play_audio("snd_portao_ferro");
            return change_room("Cidade");
        case garagem::parcel:
            // Only leaves a mark; the parcel takes it up in its own wait(), the same way as a
            // click on it.
            if (auto* box = waiting_parcel()) box->_pad_open = true;
            break;
        case garagem::present:
            open_present();
    }
}

// To let time pass, to save, and to show all names.
void draw_corner_icons(double alpha) {
    auto clicked = [&](sprite icon, double scale, point place) {
        // The icon is drawn by the same call, so it comes first and only its result depends on
        // listening().
        return icon_button(icon, place.x, place.y, {.xscale = scale, .yscale = scale, .alpha = alpha}) && listening();
    };
    if (clicked("spr_hour", 0.8, {1218, 36}) || (listening() && take_any({'T', pad::y}))) {
        overlays.savemenu = time_menu;
        play_audio("snd_ui_open");
    }
    draw_pad_hint("spr_r1", {1100, 36}, alpha);
    if (!frontend.sandbox && clicked("spr_save", 0.75, {1218, 97}) && !first<alert_save>())
        overlays.savemenu = save_menu;
    // The question mark moves to the lower edge once there are cars, further right in the sandbox.
    point help = save.vehicles.empty() ? point{1218, 158} : frontend.sandbox ? point{440, 660} : point{247, 660};
    if (clicked("spr_question", 1.1, help) || (listening() && take_any({key::f1, pad::left_stick}))) {
        hub.help_mode = !hub.help_mode;
        play_audio("snd_apply_menu");
    }
}

void listen_for_shortcuts() {
    if (take_any({'H', pad::right_shoulder})) {
        world.hour += 3600;
        play_audio("snd_clock");
    }
    if (frontend.sandbox || first<alert_save>()) return;
    // S is not taken: it also leads down the list beside the car.
    if (pressed('S') || take(pad::select)) save_progress();
}

void choose_stop() {
    // The parcel or present may have gone since it was selected; the choice then falls back to the
    // car.
    if (hub.garage_selected == garagem::parcel && !waiting_parcel()) hub.garage_selected = garagem::car;
    if (hub.garage_selected == garagem::present && !present_waits()) hub.garage_selected = garagem::car;
    // Both are taken, and left and right together cancel out.
    if (int direction = take_right() - take_left()) step_selection(direction);
    hub.menu_vehicles_delay = approach(hub.menu_vehicles_delay, 0, 0.05 * frame.dt);
    // The delay holds back choosing only; moving the selection above works all the while.
    if (hub.menu_vehicles_delay > 0) return;
    bool has_focus = hub.garage_selected != garagem::none;  // else the list of adjustments has it
    if (has_focus && take_any({key::enter, key::space, pad::a})) return act_on(hub.garage_selected);
    point at = pointer();
    // The place is tested before the click is taken, so a click beside all places remains for
    // others. The loop ends with the first hit.
    for (garagem* each : all<garagem>())
        if (each->holds(at) && take(key::left_click)) {
            hub.garage_selected = each->_type;
            return act_on(each->_type);
        }
}

}  // namespace

void garagem::created() { hub.garage_selected = car; }

void garagem::draw() {
    // Comes before the early return, so the car's shadow stays while a screen has faded out the
    // rest.
    if (_type == car) follow_car();
    _shown = approach(_shown, listening(), 0.1 * frame.dt);
    if (_shown == 0) return;
    if (_type == door) {
        draw_corner_icons(_shown);
        if (listening()) listen_for_shortcuts();
        // Asked again, because a shortcut may just have opened something.
        if (listening()) choose_stop();
    }
    pulse(0.5);
    bool selected = hub.garage_selected == _type;
    if (_type != car) {
        shine(_shown);
        shine(_shown * _alpha / 1.25);
        if (selected) shine(0.8 * _shown);
    }
}

// Above the car.
void garagem::draw_end() {
    bool selected = hub.garage_selected == _type;
    // The names wait until the fade is complete, and in help mode they all appear.
    if (_shown == 1 && !overlays.ntc && (selected || hub.help_mode))
        draw_name(_type == door ? 28 : 0, _type == door ? -30 : 0, names[_type - 1](), selected);
}

// Its shape is that of the car which stands there.
void garagem::follow_car() {
    auto* parked = first<player>();
    if (!parked) return;
    x = parked->x;
    y = parked->y + driving._susp;
    picture = parked->picture;
    how = parked->how;
    // The shape has been copied by now; only the shadow is left out.
    if (const CarData* record = save.selected_car(); !record || record->patio || record->galpao) return;  // it is away
    // The lamps hang right above it: close under the car the floor is darkest.
    draw_sprite("spr_shadow_car", 0, x, 576, {.xscale = picture.width() / 800, .yscale = 0.9, .alpha = 0.7});
}

void garagem::pointer_entered() {
    // The choice follows the pointer only as it enters, so a pointer at rest does not undo a
    // choice made by keys.
    if (listening()) select(_type);
}

}  // namespace tavrelo
