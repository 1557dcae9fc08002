// What the inventory window does, and where its things are. inventory_drawing.cpp has how it looks.
#include "garage/inventory_window.h"

#include <algorithm>

#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/dt.h"
#include "frame/menu_input.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/transition.h"
#include "frontend/state.h"
#include "garage/state.h"
#include "minigames/state.h"
#include "overlays/state.h"
#include "parts/item_db.h"
#include "parts/state.h"
#include "places/state.h"
#include "save/cars.h"
#include "save/state.h"
#include "workshop/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

const object_kind<inventory_ui_object> kind{"inventory_ui_object"};
const screen_flag is_open{hub.inventory_ui, holds::everything};

// Now and then the junkyard's owner says what he thinks of a thing that is worn or cheap.
void remark_on(const InventorySlot& offered) {
    const ItemData* item = inventory_get_item_data(offered.item_id);
    if (!chance(40) || !item) return;
    // Parts by cylinder hold their count in value, so their health is in vida: four pieces with a
    // vida of 30 count as 30, not 4. Worn and cheap ask for different categories, so at most one
    // remark is made.
    double health = item->by_cylinders() ? offered.vida.value_or(100) : offered.value;
    bool worn = item->category == item_category::peca_interna && health < 50;
    bool cheap = item->category == item_category::peca_externa && inventory_get_sell_price(offered) < 1000;
    if (worn) play_roberval.one_of(5, 7);
    if (cheap) play_roberval.one_of(8, 10);
}

bool may_open() {
    // A fitting and a swap count on their item staying in its slot.
    bool item_in_use = !minigames.minigame.empty() || workshop.dinamometro_pendente || workshop.dino_elevador;
    bool car_in_use = workshop.vude_revisao > vude_service::menu || workshop.dyna_show == dyno_run_screen;
    return frontend.criou_personagem && !item_in_use && !car_in_use && !overlays.ntc && !leaving_room();
}

// Its keys have other work too: a press that is not for the bag is left to that.
bool take_toggle() {
    // An open window takes its keys whenever no value or control is being edited; a shut one has
    // to pass may_open() as well.
    if (editing_value() || overlays.edit_controls || !(hub.inventory_ui || may_open())) return false;
    bool reclaims = hub.menu_vehicles && save.selected_car() && save.selected_car()->patio;
    bool buys = !hub.inventory_ui && (reclaims || overlays.ajust == nitrous_panel);
    // With | both sides are worked out, so E and X pressed together are both used up. While X
    // would reclaim a car or buy nitrous, && leaves it untaken.
    return take('E') | (!buys && take(pad::x));
}

}  // namespace

bool open_inventory() {
    if (!may_open()) return false;
    hub.inventory_ui = 1;
    hub.menu_vehicles = 0;
    play_audio("snd_zip_open");
    return true;
}

// --- Where things are.

bool inventory_ui_object::sells() { return in_room("FerroVelho"); }

// The junkyard's owner stands beside it.
box inventory_ui_object::panel_area() { return box::around(sells() ? 490 : 640, 360, 886, 522); }

// Slot 10 is in column 2 of row 1: outside the junkyard the panel starts at 197, 99, so the slot
// does at 433, 289. The 8 by 4 slots end 24 px inside the panel's right and lower edges; another
// size or pitch would upset that.
box inventory_ui_object::slot_area(int slot) {
    constexpr double size = 96, pitch = 106;
    box panel = panel_area();
    double left = panel.left + 24 + slot % columns * pitch, top = panel.top + 84 + slot / columns * pitch;
    return {left, top, left + size, top + size};
}

box inventory_ui_object::close_area() {
    box panel = panel_area();
    return {panel.left - 10, panel.top, panel.left + 150, panel.top + 76};
}

box inventory_ui_object::organize_area() {
    box panel = panel_area();
    return box::around(panel.left + 643, panel.top + 42, 170, 56);
}

bool inventory_ui_object::has_tooltip() const {
    return !inventory_slot_is_empty(selected_slot) && inventory_get_item_data(parts.inventory[selected_slot].item_id);
}

// Above its slot, or below it: never on it, where the second of two quick clicks would answer.
box inventory_ui_object::tooltip_area() const {
    constexpr double width = 320, margin = 8;
    bool engine = inventory_get_item_data(parts.inventory[selected_slot].item_id)->category == item_category::motor;
    double height = (engine ? 262 : 136) + (sells() ? 26 : 0);
    box slot = slot_area(selected_slot);
    const double right = sells() ? panel_area().right : canvas_width;  // the junkyard's owner would cover it
    // In the junkyard the panel ends at 933, so the tooltip's left is at most 605: for slot 7,
    // whose middle is at 861, that moves it from 701 to 605.
    double left = std::clamp(slot.middle().x - width / 2, margin, right - margin - width);
    double top = slot.top - margin - height;
    // An engine's 262 px do not fit above the top row, where a slot starts at 183, so its tooltip
    // goes below and starts at 287.
    if (top < margin) top = slot.bottom + margin;
    return {left, top, left + width, top + height};
}

box inventory_ui_object::use_button() const {
    box tip = tooltip_area();
    return {tip.left + 8, tip.bottom - 62, sells() ? tip.right - 8 : tip.middle().x, tip.bottom - 6};
}

box inventory_ui_object::delete_button() const {
    box tip = tooltip_area();
    return {tip.middle().x, tip.bottom - 62, tip.right - 8, tip.bottom - 6};
}

// --- Opening and closing.

void inventory_ui_object::step() {
    if (take_toggle()) {
        if (hub.inventory_ui) close();
        else open_inventory();
    }
    if (!hub.inventory_ui) return vanish();

    _alpha_bg = approach(_alpha_bg, is_closing ? 0 : 0.5, 0.05 * frame.dt);
    _alpha_sell = approach(_alpha_sell, 0, 0.05 * frame.dt);
    if (is_closing) {
        fade_out();
    } else if (!leaving_room()) {
        ease(open_t, 1, 0.14);
        // Has to come before the answers to input: click() and follow_keys() go by the slots it
        // sets.
        follow_pointer();
        if (asks()) read_answer();
        else if (take(key::left_click)) click(canvas_pointer());
        else follow_keys();
        ease(tt_alpha, selected_slot != none, 0.2);
        ease(desel_alpha, 0, 0.1);
    }
    // Whatever press is still left is used up, so that nothing under the window answers it, even
    // while it fades.
    take_the_rest();
}

// Only starts the closing: the flag stays 1 until fade_out() has brought open_t under 0.02.
void inventory_ui_object::close() {
    is_closing = true;
    sell_confirm_open.close();
    play_audio("snd_zip_close");
}

void inventory_ui_object::fade_out() {
    ease(open_t, 0, 0.14);
    if (open_t >= 0.02) return;
    hub.inventory_ui = 0;
    if (sells()) places.ferrovelho_menu = junkyard_menu;
    vanish();
}

// gp_focus_slot is left out, so pad and keys find their place again.
void inventory_ui_object::vanish() {
    is_closing = false;
    selected_slot = none;
    open_t = _alpha_bg = tt_alpha = desel_alpha = _alpha_sell = 0;
}

// --- Choosing.

// A pointer that rests leaves the focus to pad and keys.
void inventory_ui_object::follow_pointer() {
    if (frame.pointer_moved || pressed(key::left_click)) _by_keys = false;
    hovered_slot = _by_keys ? gp_focus_slot : none;
    if (_by_keys) return;
    // Slots have 10 px between them: there nothing is hovered, but the focus stays on the last
    // slot.
    for (int slot = 0; slot < slots; slot++)
        if (slot_area(slot).contains(canvas_pointer())) hovered_slot = gp_focus_slot = slot;
}

void inventory_ui_object::click(point at) {
    // The tooltip lies over slots and header, so it is asked first. A click on its bare part is
    // swallowed; one outside it drops the selection and goes on, so it can select another slot at
    // once.
    if (tooltip_listens()) {
        if (use_button().contains(at)) return use_selected();
        if (!sells() && delete_button().contains(at)) return ask_about_selected();
        if (hovered_slot == selected_slot) return deselect();
        if (tooltip_area().contains(at)) return;
        deselect();
    }
    if (close_area().contains(at)) return close();
    bool another = hovered_slot != selected_slot && !inventory_slot_is_empty(hovered_slot);
    selected_slot = another ? hovered_slot : none;
    // The button ends 14 px above the slots, so the selection is none by now and no tooltip can
    // end up on another thing once the slots are rearranged.
    if (!organize_area().contains(at)) return;
    inventory_organizar();
    play_audio("snd_ui_close");
}

void inventory_ui_object::follow_keys() {
    auto move = [&](int by) {
        // Stops at the ends of the list, not of the rows: right from slot 7 leads to 8, up from 3
        // to 0, down from 28 to 31.
        hovered_slot = gp_focus_slot = std::clamp(gp_focus_slot + by, 0, slots - 1);
        _by_keys = true;
        if (frame.joystick_cd > 0) frame.joystick_cd = 12;  // a stick that is held goes on slowly
    };
    if (take_left()) move(-1);
    else if (take_right()) move(1);
    if (take_up()) move(-columns);
    else if (take_down()) move(columns);

    if (take_confirm()) {
        if (tooltip_listens()) use_selected();
        else if (gp_focus_slot == selected_slot) deselect();
        else if (!inventory_slot_is_empty(gp_focus_slot)) selected_slot = gp_focus_slot;
    } else if (take_back()) {
        if (selected_slot == none) close();
        else deselect();
    }
}

// The opacity is handed over, so a slot dropped while its tooltip was half faded in starts to fade
// from there.
void inventory_ui_object::deselect() {
    prev_selected_slot = selected_slot;
    desel_alpha = tt_alpha;
    selected_slot = none;
}

void inventory_ui_object::use_selected() {
    if (sells()) {
        remark_on(parts.inventory[selected_slot]);
        return ask_about_selected();
    }
    inventory_use_item(selected_slot);
    deselect();
}

// --- Selling and throwing away.

void inventory_ui_object::ask_about_selected() {
    sell_confirm_open.open();
    sell_confirm_slot = selected_slot;
    sell_confirm_alpha = 0;
}

void inventory_ui_object::read_answer() {
    ease(sell_confirm_alpha, 1, 0.33);
    if (inventory_slot_is_empty(sell_confirm_slot)) return sell_confirm_open.close();
    // Looked at without being taken, so listen() can still have the press.
    if (pressed(pad::b)) deselect();
    drawn_at on_canvas{view.x, view.y, view.width / canvas_width};
    if (sell_confirm_open.listen(yes_button, no_button) != reply::yes) return;
    if (sells()) sell();
    else throw_away();
}

void inventory_ui_object::throw_away() {
    inventory_remove_item(sell_confirm_slot);
    sell_confirm_slot = selected_slot = none;
    play_audio("snd_ui_close");
}

void inventory_ui_object::sell() {
    // The price is read while the thing is still in its slot, and the save comes after both
    // changes, so that it does not fall between them.
    world.cash += inventory_get_sell_price(sell_confirm_slot);
    inventory_remove_item(sell_confirm_slot);
    SaveAllCars();
    sell_confirm_slot = selected_slot = none;
    _alpha_sell = 1;
    play_audio("snd_money");
}

}  // namespace tavrelo
