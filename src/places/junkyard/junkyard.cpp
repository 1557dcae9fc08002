// The junkyard's menu and its owner.
#include "places/junkyard/junkyard.h"

#include "catalogue/car_models.h"
#include "frame/dt.h"
#include "frame/input_lock.h"
#include "frame/menu_input.h"
#include "frame/screens.h"
#include "frame/speaker.h"
#include "frame/words.h"
#include "garage/inventory_window.h"
#include "garage/state.h"
#include "places/junkyard/junk_car.h"
#include "places/junkyard/scrap_heap.h"
#include "places/roadside.h"
#include "places/state.h"
#include "player/camera.h"
#include "save/cars.h"
#include "save/state.h"

namespace tavrelo {

namespace {

using namespace junk_entry;

struct label {
    double xoffset;
    text8 name;
};
constexpr label labels[] = {
    {10, city_label},
    {0,
     {"Vender Peças", "Sell Parts", "Vender Piezas", "Vendi Pezzi", "Vendre Pièces", "出售零件", "Продать запчасти",
      "パーツを売る"}},
    {0,
     {"Procurar Peças", "Search Parts", "Buscar Piezas", "Cerca Pezzi", "Chercher Pièces", "搜索零件",
      "Искать запчасти", "パーツを探す"}},
    {-25, {"Carros", "Cars", "Coches", "Auto", "Voitures", "汽车", "Машины", "車"}},
    {5, back_label},
};

// What the car lot is composed around.
struct eixo_ferrovelho : object {};

void look_at(object* target, double zoom) {
    camera& eye = *first<camera>();
    eye.target_ = target;
    eye.zoom_target_ = zoom;
}

// The sign that leads back is selected on arrival: what was selected before is out of sight.
void turn_to(bool lot) {
    junkyard.in_lot = lot;
    junkyard.ferrovelho_selected = lot ? back : cars;
    back_to_junkyard_menu();
    play_audio("snd_turn");
}

// In a ring: the four entries of the main view, or the sign and the cars of the lot.
void step_selection(int direction) {
    const int from = junkyard.in_lot ? back : city, entries = 4;
    int& selected = junkyard.ferrovelho_selected;
    auto exists = [](int entry) { return entry < first_car || junk_car::with_entry(entry); };
    if (selected < from || selected >= from + entries || !exists(selected)) selected = from;
    do selected = from + (selected - from + direction + entries) % entries;
    while (!exists(selected));
    play_audio("snd_bar_ui");
}

struct ferrovelho_object : painted_stop {
    ferrovelho_object() : painted_stop{junkyard.ferrovelho_selected} {}

    void created() override {
        junkyard = {};
        lock_input(0);
        if (save.n_pistao <= 0) GetPiston();  // parts are priced by cylinders
    }

    void step() override {
        if (_type != city) return;
        junkyard.inspecao_delay = approach(junkyard.inspecao_delay, 0, 0.25 * frame.dt);
        // The inventory has a key of its own, which works whatever the player is doing.
        if (hub.inventory_ui && places.ferrovelho_menu != selling_parts) {
            back_to_junkyard_menu();
            places.ferrovelho_menu = selling_parts;
        }
        if (!listening()) return;
        if (int direction = take_right() - take_left()) step_selection(direction);
    }

    // Those of the other view glide by under the pointer.
    bool in_view() const { return junkyard.in_lot == (_type == back); }

    void pointer_entered() override {
        if (in_view()) painted_stop::pointer_entered();
    }

    void draw() override {
        if (in_view() && chosen()) act();
        if (room_covered()) return;
        pulse(0.75);
        shine(0.6 * _alpha);
        if (selected()) shine(0.7);
    }

    void draw_end() override {
        if (junkyard.ferrovelho_selected < first_car) draw_label(labels[_type - 1].xoffset, labels[_type - 1].name);
    }

  private:
    void act() const {
        switch (_type) {
            case city:
                return drive_to_city();
            case sell_parts:
                if (open_inventory()) places.ferrovelho_menu = selling_parts;
                return;
            case search_parts:
                places.ferrovelho_menu = searching_scrap;
                frame.last_click = {};  // whoever goes on clicking digs
                look_closely_at(*first<ferrovelho_lixo>());
                play_audio("snd_ui_open");
                if (chance(25)) play_roberval.one_of(3, 4);
                return;
            default:
                return turn_to(_type == cars);
        }
    }
};

// He stands beside the inventory while it is open, and leaves with it. His place is on the canvas.
struct roberval : speaker {
    static constexpr point beside_window{712, 352};
    static constexpr double out_of_sight = 1450;

    roberval() : speaker{play_roberval, "spr_roberval_idle", "spr_roberval_speak"} {}

    void created() override {
        visible = false;
        if (chance(100.0 / 3)) play_roberval(random_of<sound>({"snd_roberval_1", "snd_roberval_2", "snd_roberval_11"}));
    }

    void step() override {
        visible = places.ferrovelho_menu == selling_parts;
        bool stays = visible && !first<inventory_ui_object>()->is_closing;
        ease(x, stays ? beside_window.x : out_of_sight, 0.1);
        ease(y, beside_window.y, 0.1);
        speaker::step();
    }

    void draw() override {}
    void draw_screen() override { draw_self(); }
};

const object_kind<ferrovelho_object> kind{"ferrovelho_object", {{"_type", &ferrovelho_object::_type, city, back}}};
const object_kind<eixo_ferrovelho> lot_kind{"eixo_ferrovelho"};
const object_kind<roberval> owner_kind{"roberval"};
const screen_flag is_busy{places.ferrovelho_menu, holds::everything};

}  // namespace

void look_closely_at(object& thing) {
    look_at(&thing, 0.6);
    junkyard.inspecao_delay = 1;
}

void back_to_junkyard_menu() {
    places.ferrovelho_menu = junkyard_menu;
    junkyard.ferrovelho_npc = 0;
    junkyard.inspecao_delay = 1;
    if (junkyard.in_lot) look_at(first<eixo_ferrovelho>(), 1);
    else look_at(first<eixo>(), 1);
}

}  // namespace tavrelo
