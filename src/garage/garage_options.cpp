// The garage's menu in another form: a ring of big icons along the upper edge. It works in any room that places it.
#include <vector>

#include "engine/object.h"
#include "engine/room.h"
#include "frame/carousel.h"
#include "frame/dt.h"
#include "frame/panel.h"
#include "frame/sounds.h"
#include "frame/transition.h"
#include "frame/words.h"
#include "frontend/options.h"
#include "garage/garage.h"
#include "garage/garage_vehicles.h"
#include "garage/state.h"
#include "save/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

// The order must match entries below: the row is filled from that table, and act() compares the
// chosen position with these values.
enum { city, visuals, engine, vehicle, options, main_menu };

constexpr struct {
    sprite icon;
    double scale;
    text8 label;
} entries[] = {
    {"spr_gui_correr", 1.2, to_town_label},
    {"spr_gui_estetica",
     0.75,
     {"Estética", "Visuals", "Estética", "Estetica", "Esthétique", "外观", "Внешний вид", "外観"}},
    {"spr_gui_motor", 0.7, {"Motor", "Engine", "Motor", "Motore", "Moteur", "发动机", "Двигатель", "エンジン"}},
    {"spr_gui_vehicle", 1.2, {"Veículo", "Vehicle", "Vehículo", "Veicolo", "Véhicule", "车辆", "Машина", "車両"}},
    {"spr_gui_options", 1.1, options_label},
    {"spr_menu_exit",
     1.1,
     {"Menu Inicial", "Main Menu", "Menú Principal", "Menu Principale", "Menu Principal", "主菜单", "Главное меню",
      "タイトルへ"}},
};

// Keys are read in step(), clicks and swipes in draw(), and both end in act(). Both stop at
// listens(), so the ring disappears as well as falling silent while another screen has the
// player's attention.
struct garage_options : object {
    void created() override {
        // A pause flag left set would keep listens() false and the menu hidden.
        frontend.esc = 0;
        // The labels are looked up once, in the language in force when the object is created.
        for (auto& each : entries) _items.push_back({each.icon, each.scale, each.label()});
    }

    void step() override {
        if (!listens()) return;
        _row.count_down();
        _row.turn_by_keys(int(_items.size()));
        if (take_any({key::enter, key::space})) act();
    }

    void draw() override {
        if (!listens()) return;
        constexpr box top_box{365, 15, 905, 185};
        auto [middle, level] = top_box.middle();
        draw_garage_box(top_box);
        if (last_device() == played_with::keys)
            draw_sprite("spr_menu_controls", 0, 110, 30, {.xscale = 0.5, .yscale = 0.5});
        // The factor side mirrors the left arrow and also gives the direction of the turn. With
        // the middle at 635 the arrows stand at 290 and 980, outside the box.
        for (int side : {-1, 1})
            if (icon_button("spr_garagem_arrow", middle + 345 * side, level, {.xscale = 0.55 * side, .yscale = 0.55}))
                _row.turn(side, int(_items.size()));
        if (icon_button("spr_hour", 1250, 40, {.xscale = 0.7, .yscale = 0.7})) {
            // The hour is kept in seconds, so this is one hour forward.
            world.hour += 3600;
            play_audio("snd_clock");
        }
        // A true result means that an icon was chosen, which has the same effect as Enter in
        // step().
        if (_row.draw(middle, 130, top_box.width() / 2, _items)) act();
    }

  private:
    carousel _row;
    std::vector<carousel_item> _items;

    static bool listens() {
        return !hub.menu_vehicles && !frontend.esc && !frontend.options && !frame.transition_active;
    }

    void act() const {
        // A room may hold this menu without a garage_vehicles object, so the pointer can be null.
        // The choice then does nothing, as it does without a selected car.
        auto* selector = first<garage_vehicles>();
        switch (_row.selected_option) {
            case city:
                return change_room("Cidade");
            case vehicle:
                if (selector && save.selected_car()) selector->open();
                return;
            case options:
                return open_options();
            case main_menu:
                return change_room("Menu");
        }
    }
};
const object_kind<garage_options> kind{"garage_options"};

}  // namespace

}  // namespace tavrelo
