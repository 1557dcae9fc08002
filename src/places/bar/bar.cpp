// Vezirori's bar: the arcade machine, the pool table, the owner, the dartboard and the door.
#include "computer/state.h"
#include "engine/input.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/dt.h"
#include "frame/hotspot.h"
#include "frame/menu_input.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/transition.h"
#include "frame/words.h"
#include "garage/state.h"
#include "places/bar/games.h"
#include "places/bar/owner.h"
#include "places/roadside.h"
#include "places/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

enum entry { arcade_machine = 1, pool_table, owner, dartboard, door };

struct label {
    text8 name;
    point offset;
};
constexpr label labels[] = {
    {arcade_name, {20, 0}},
    {pool_name},
    {{"Falar com\nVezirori", "Talk to\nVezirori", "Hablar con\nVezirori", "Parla con\nVezirori", "Parler à\nVezirori",
      "找Vezirori\n聊聊", "Поговорить\nс Vezirori", "Veziroriと\n話す"},
     {-25, 45}},
    {darts_name},
    {way_out_label},
};

// He hums twice as often as he says anything else.
constexpr sound chatter[] = {"snd_vezirori_fala_20", "snd_vezirori_fala_21", "snd_vezirori_fala_22",
                             "snd_vezirori_fala_23", "snd_vezirori_fala_22", "snd_vezirori_fala_25"};

// Which of the five is selected, and what the player does with it.
struct bar_menu : object {
    int bar_selected = pool_table;

    void step() override;

  private:
    void chat();
    void start();

    ticker _second{60};
    int _waited = 0;  // seconds that the owner has been looked at since he last spoke
};

struct bar : hotspot {
    void pointer_entered() override {
        if (!frontend.esc && !places.vezirori) select_stop(first<bar_menu>()->bar_selected, _type);
    }

    void draw() override {
        if (_type == owner) return draw_owner();
        if (room_covered()) return;
        pulse(0.75);
        shine(_alpha);
        if (selected()) shine(0.8);
    }

    void draw_end() override {
        auto& [name, offset] = labels[_type - 1];
        if (!room_covered() && (selected() || hub.help_mode)) draw_name(offset.x, offset.y, name(), selected());
    }

  private:
    bool selected() const { return first<bar_menu>()->bar_selected == _type; }

    // Behind his counter, unless he has come over to talk.
    void draw_owner() const {
        auto* himself = first<vezirori_object>();
        if (!places.vezirori) draw_sprite(himself->picture, himself->image, x, y, how);
    }
};

void bar_menu::step() {
    if (_second.ticks()) chat();
    if (!painted_stop::listening()) return;
    if (int steps = take_right() - take_left()) select_stop(bar_selected, (bar_selected - 1 + steps + door) % door + 1);
    if (take_confirm()) return start();
    // A finger does not hover: what it taps is selected and started at once.
    for (bar* each : all<bar>())
        if (each->holds(pointer()) && take(key::left_click)) {
            if (frame.pointer_moved) bar_selected = each->_type;
            if (bar_selected == each->_type || (bar_selected == owner && each->_type != arcade_machine)) start();
        }
}

void bar_menu::chat() {
    if (frontend.esc || places.vezirori || bar_selected != owner || ++_waited < 15) return;
    _waited = 0;
    play_vezirori(random_of(chatter));
}

void bar_menu::start() {
    constexpr const char* rooms[] = {"Fliperama"_room, "Sinuca"_room, "", "Dardos"_room, "Cidade"_room};
    if (bar_selected == owner) return first<vezirori_object>()->open();
    change_room(rooms[bar_selected - 1]);
    play_audio(bar_selected == door ? sound{"snd_door_1"} : sound{"snd_bar_coin"});
    if (bar_selected == arcade_machine) play_vezirori(random_of<sound>({"snd_vezirori_fala_5", "snd_vezirori_fala_4"}));
}

// The evening goes on: guests come and go, the television shows something else.
struct bar_cenario : object {
    ticker _change{1024};

    void step() override {
        if (_change.ticks()) image = random_int(0, 2);
    }

    void draw() override {
        if (!world.night) draw_sprite("spr_bar_day", 0, x, y);
        draw_self();
    }
};

// A ghost, for those who have found the computer's prank.
struct zerev : object {
    void created() override {
        how.alpha = 0.5;
        if (!desktop.prank_mode) remove();
    }
};

const object_kind<zerev> ghost_kind{"zerev"};
const object_kind<bar_menu> menu_kind{"bar_menu"};
const object_kind<bar> kind{"bar", {{"_type", &bar::_type, arcade_machine, door}}};
const object_kind<bar_cenario> scenery_kind{"bar_cenario"};

}  // namespace

}  // namespace tavrelo
