/*
 * Carries one arrived parcel from the garage floor to its contents laid out, as a chain of stages
 * in _anim_state that step() advances and draw() reads. A click or the pad flag seen by wait()
 * leads to collect(), which settles the order before the first frame of the show, so a show that
 * is cut short loses no items. From then on hub.anim_box marks the show as running until the
 * object is removed. After a last key press the game is saved, and leave() tells the garage how
 * long to wait before it looks for the next parcel.
 */
#include "garage/encomenda.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/input.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/dt.h"
#include "frame/panel.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "frame/transition.h"
#include "garage/garage.h"
#include "garage/garagem.h"
#include "garage/state.h"
#include "minigames/state.h"
#include "overlays/state.h"
#include "parts/item_picture.h"
#include "parts/no_room.h"
#include "parts/state.h"
#include "save/game_data.h"

namespace tavrelo {

namespace {

const screen_flag show_runs{hub.anim_box, holds::room};

constexpr text8 any_key{"Aperte qualquer tecla para continuar",
                        "Press any key to continue",
                        "Presiona cualquier tecla para continuar",
                        "Premi qualsiasi tasto per continuare",
                        "Appuyez sur n'importe quelle touche",
                        "按任意键继续",
                        "Нажмите любую клавишу",
                        "任意のキーを押してください"};

bool take_key_or_click() { return take(key::left_click) || take(pressed_key()); }

}  // namespace

void encomenda::created() {
    picture = "spr_encomenda";
    how.xscale = how.yscale = 0.7;
}

void encomenda::removed() { hub.anim_box = 0; }

// The show covers the room itself, and few screens open over it.
bool encomenda::interrupted() const {
    if (leaving_room()) return true;
    // Once the show runs, room_covered() is of no use here: the show's own flag covers the room,
    // and it would stop itself.
    if (_anim_state != waiting) return frontend.esc || held_back(holds::pause_menu);
    return room_covered() || hub.menu_vehicles || overlays.ntc;
}

void encomenda::step() {
    if (interrupted()) return;
    _age += frame.dt / 60;
    if (_anim_state == done) _looking.waits();
    // The press is taken before the guard is asked, so one that comes too early is used up and
    // does not close the show later.
    if (_anim_state == done && (take_key_or_click() || take(pressed_pad())) && !_looking.waits()) {
        SaveGame();
        return leave(180);
    }
    // These are separate ifs, so a stage that begins on one line is already served by the next in
    // the same frame: a collected parcel starts to fly at once.
    if (_anim_state == waiting) wait();
    if (_anim_state == flying) fly();
    if (ends(holding, 75)) {
        image = 1;
        play_audio("snd_box_of_good_good");
    }
    if (ends(bulging, 20)) _flash_white = 1;
    // At dt 1 the flash fades from 1 to 0 in 20 frames, just the length of the flashing stage, so
    // the open box appears as the white is gone.
    _flash_white = approach(_flash_white, 0, 0.05 * frame.dt);
    if (ends(flashing, 20)) {
        picture = "spr_box_open";
        image = 0;
        play_audio("snd_victory");
    }
    // A next length of 0 lets fan_out() bring the first item out in this same frame.
    ends(opened, 0);
    if (_anim_state == fanning_out) fan_out();
}

void encomenda::wait() {
    how.xscale = how.yscale = 0.7 + 0.03 * std::sin(3 * _age);
    box area = box::around(x, y, picture.width() * how.xscale, picture.height() * how.yscale);
    // The flag is cleared as it is read, so a choice counts once. The click is taken only inside
    // the parcel's pulsing outline and stays available to others elsewhere.
    bool chosen = std::exchange(_pad_open, false) || (area.contains(pointer()) && take(key::left_click));
    if (chosen && waits()) collect();
}

// The items are listed before DeliveryCollect() settles the order, so the show does not depend on
// the order still being in parts.orders. Items without data are left out of the show. If there is
// no room the stage stays at waiting, and the player can try again; the list is then built afresh.
void encomenda::collect() {
    _items_data.clear();
    auto order = std::ranges::find(parts.orders, order_id, &DeliveryOrder::order_id);
    if (order != parts.orders.end())
        for (auto& ordered : order->items)
            if (auto* item = inventory_get_item_data(ordered.item_id)) _items_data.push_back({item});

    collection result = DeliveryCollect(order_id);
    if (result == collection::no_room) return warn_of_full_inventory();
    if (result == collection::no_such_order) return leave(30);
    play_audio("snd_interruptor");
    hub.anim_box = 1;
    layer = "Display";  // above the room, below the menus that may interrupt
    _anim_state = flying;
}

void encomenda::fly() {
    // At dt 1 the flight takes 23 frames, since 1 / 0.045 is about 22.2. The darkening reaches 0.6
    // after 20.
    _anim_lerp = approach(_anim_lerp, 1, 0.045 * frame.dt);
    x = lerp(xstart, room_width() / 2, _anim_lerp);
    y = lerp(ystart, room_height() / 2, _anim_lerp);
    _screen_dark = approach(_screen_dark, 0.6, 0.03 * frame.dt);
    ease(how.xscale, 1.25, 0.1);
    how.yscale = how.xscale;
    if (_anim_lerp < 1) return;
    _anim_state = holding;
    _anim_timer = 90;
}

// Counts that stage down while it runs. True in the frame in which the next one begins.
bool encomenda::ends(stage which, double next_length) {
    // The timer is touched only when the stage matches, so the calls in step() can stand side by
    // side and share it. At 90 and dt 1 the 90th call returns true. The order of the enum is the
    // order of the show, as the next stage is found by adding one.
    if (_anim_state != which || (_anim_timer -= frame.dt) > 0) return false;
    _anim_state = stage(which + 1);
    _anim_timer = next_length;
    return true;
}

void encomenda::fan_out() {
    int count = int(_items_data.size());
    // A press brings out all items and puts them in place in one frame, and ends the stage.
    bool hurry = take_key_or_click();
    if (hurry) _item_current = count;
    for (int i = 0; i < _item_current; i++)
        _items_data[i].lerp_t = approach(_items_data[i].lerp_t, 1, hurry ? 1 : 0.08 * frame.dt);
    // Items come 35 frames apart and need 13 to arrive, so each is in place before the next one
    // starts.
    if ((_anim_timer -= frame.dt) <= 0 && _item_current < count) {
        _item_current++;
        _anim_timer = 35;
        play_audio("snd_drop");
    }
    // The last item starts last, so its arrival stands for all. The test for an empty list must
    // come first, because back() needs an element.
    if (count == 0 || _items_data.back().lerp_t == 1) _anim_state = done;
}

void encomenda::leave(int frames_to_the_next) {
    // The delay is in steps of the garage, so 180 is about three seconds at 60 frames a second.
    if (auto* spawner = first<garage>()) spawner->_next_box_timer = frames_to_the_next;
    remove();
}

void encomenda::draw() {
    // The order makes the layers: darkness behind the parcel, the flash over it, the items over
    // both.
    if (_screen_dark > 0) darken_view(_screen_dark);
    draw_self();
    if (_flash_white > 0) fill_box({0, 0, room_width(), room_height()}, white, _flash_white / 1.5);
    if (waits()) {
        bool selected = hub.garage_selected == garagem::parcel || holds(pointer());
        if (selected && !interrupted()) {
            blend light{blend_mode::add};
            draw_sprite(picture, image, x, y, {.xscale = how.xscale, .yscale = how.yscale, .alpha = 0.45});
        }
        if (int count = DeliveryCountItems(order_id))
            draw_text_outline_transformed(x, y - 52, fmt::format("{}x", count), ink, white, 2, 2 * how.xscale,
                                          2 * how.yscale, {.face = &Montserrat});
    }
    draw_items();
    if (_anim_state == done)
        draw_text_outline_transformed(
            x, room_height() - 40, any_key(), ink, white, 2, 1.4, 1.4,
            {.face = &by_language(Montserrat), .alpha = _looking.clarity() * (0.5 + 0.5 * std::sin(4 * _age))});
}

// In an arc below the parcel. Many items make it flatter and are smaller, so that all of them can be seen.
void encomenda::draw_items() const {
    constexpr double first_angle = -160, arc = 140;
    int count = int(_items_data.size());
    double radius = 130 + 15 * count;
    double across = std::min(1.3 * radius, 620.0), down = std::min(radius, 250.0);
    // With 8 items the radius is 250, across 325 and down 250; they stand 20 degrees apart and are
    // about 115 wide. The max() avoids dividing by zero for a single item.
    double apart = arc / std::max(count - 1, 1);
    double width = std::min(165.0, radians(apart) * (across + down) / 2 * 1.15);
    for (int i = 0; i < _item_current; i++) {
        auto [item, share] = _items_data[i];
        // The angles are negative and y grows downwards, so the minus sign puts the items below
        // the parcel. A share of 0 is the parcel's own position.
        double angle = radians(first_angle + i * apart);
        draw_item(*item, x + across * std::cos(angle) * share, y - down * std::sin(angle) * share,
                  width * lerp(0.36, 1, share));
    }
}

}  // namespace tavrelo
