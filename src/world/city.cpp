/*
 * Lets the player pick a place on the map of the town and go there. Pointer movement, the arrow
 * buttons and presses to the left or right change world.city_selected, which counts from 1 and
 * finds its row in the table of places. Confirming or clicking passes that number to go_to, which
 * checks the opening hours and the car and then changes the room, opens a menu through
 * world.city_menu or raises a notice in overlays. The pins and the name plate read the same number
 * back when they are drawn.
 */
#include "world/city.h"

#include <algorithm>

#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/colours.h"
#include "frame/dt.h"
#include "frame/menu_input.h"
#include "frame/panel.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "frame/transition.h"
#include "frame/words.h"
#include "frontend/pause_menu.h"
#include "overlays/state.h"
#include "race/state.h"
#include "save/state.h"
#include "workshop/state.h"
#include "world/clock.h"
#include "world/state.h"

namespace tavrelo {

namespace {

enum class needs { nothing, any_car, usable_car };

struct opening_hours {
    int from = 0, to = 24;  // o'clock; they may pass midnight
    closed_place notice = nothing_closed;

    // Hours that pass midnight need only one of the two conditions. The bar is open from 17 to 3:
    // at 2 o'clock (7200 s) it has not begun, but it is not over either, so it is open; at noon it
    // has not begun and is over, so it is closed. The closing hour itself no longer counts.
    bool include(double seconds) const {
        bool begun = seconds >= from * 3600, over = seconds >= to * 3600;
        return from < to ? begun && !over : begun || !over;
    }
};

struct place {
    text8 name;
    sprite icon;
    int icon_frame = 0;
    needs car = needs::nothing;
    opening_hours open = {};
    const char* room = nullptr;  // without one it has a menu
    int menu = no_city_menu;
    sound entered = "snd_touch";
};

// By world.city_selected.
constexpr place places[] = {
    {.name = {"Autódromo dos Largados", "Outcasts Speedway", "Autódromo de los Parias", "Autodromo dei Reietti",
              "Autodrome des Parias", "浪子赛道", "Автодром изгоев", "はみ出し者サーキット"},
     .icon = "spr_city_icons2",
     .icon_frame = 2,
     .car = needs::usable_car,
     .open = {8, 24, speedway_closed},
     .menu = speedway_menu},
    {.name = {"Galpão (Quorbin)", "Shed (Quorbin)", "Almacén (Quorbin)", "Capannone (Quorbin)", "Hangar (Quorbin)",
              "仓库（Quorbin）", "Ангар (Quorbin)", "倉庫（Quorbin）"},
     .icon = "spr_icon_galpao",
     .car = needs::any_car,
     .room = "Quorbin"_room},
    {.name = {"Rodovia dos Ignorantes", "Ignorants Highway", "Autopista de los Brutos", "Autostrada degli Ignoranti",
              "Autoroute des Bourrins", "莽夫高速公路", "Шоссе безбашенных", "荒くれハイウェイ"},
     .icon = "spr_city_icons2",
     .icon_frame = 1,
     .car = needs::usable_car,
     .menu = highway_menu},
    {.name = {"Posto de Combustível", "Gas Station", "Gasolinera", "Distributore", "Station-service", "加油站",
              "Заправка", "ガソリンスタンド"},
     .icon = "spr_fuel_city",
     .car = needs::usable_car,
     .open = {8, 18, gas_station_closed},
     .room = "Posto"_room},
    {.name = {"Ferro-Velho", "Junkyard", "Desguace", "Sfasciacarrozze", "Casse", "废车场", "Разборка", "解体屋"},
     .icon = "spr_icon_fv",
     .open = {8, 18, junkyard_closed},
     .room = "FerroVelho"_room},
    {.name = {"Oficina do Vadi", "Vadi's Workshop", "Taller de Vude", "Officina di Vude", "Atelier de Vude",
              "乌德的修理厂", "Мастерская Вуде", "ヴーデの整備工場"},
     .icon = "spr_city_icons",
     .car = needs::usable_car,
     .open = {8, 18, workshop_closed},
     .room = "Oficina"_room},
    {.name = {"Bar BOE's", "BOE's Bar", "Bar BOE's", "Bar BOE's", "Bar BOE's", "BOE's酒吧", "Бар BOE's", "BOE'sバー"},
     .icon = "spr_icon_bar",
     .open = {17, 3, bar_closed},
     .room = "Bar"_room},
    {.name = {"Trabalhos", "Jobs", "Trabajos", "Lavori", "Petits Boulots", "打工", "Подработка", "アルバイト"},
     .icon = "spr_city_money",
     .open = {7, 17, car_wash_closed},
     .menu = jobs_menu},
    {.name = {"Garagem (Casa)", "Garage (Home)", "Garaje (Casa)", "Garage (Casa)", "Garage (Maison)", "车库（家）",
              "Гараж (дом)", "ガレージ（自宅）"},
     .icon = "spr_icon_garage",
     .room = "Garage"_room,
     .entered = "snd_door_1"},
    {.name = abandoned_street_label, .icon = "spr_city_icons2", .car = needs::usable_car, .menu = street_menu},
};
// The rows follow the numbers of the enum in city, less one, so a row cannot be moved without
// changing that enum too.
constexpr int place_count = int(std::size(places));

constexpr text8 selected_label{"Selecionado: ", "Selected: ", "Seleccionado: ", "Selezionato: ",
                               "Sélection : ",  "已选择：",   "Выбрано: ",      "選択中："};

// A notice about closed doors is not part of this: pins still follow the pointer under it, while
// takes_presses holds back the presses.
bool listening() { return !frontend.esc && !world.city_menu && !leaving_room(); }

// The early return keeps the sound from playing again while the pointer moves about within one
// place.
void select(int number) {
    if (world.city_selected == number) return;
    world.city_selected = number;
    play_audio("snd_city_ui");
}

// To the left the numbers rise.
int neighbour(int to_the_right) { return (world.city_selected - 1 - to_the_right + place_count) % place_count + 1; }

// With usable_car it is the selected car that counts: none selected, or one with galpao or patio
// set, is as good as no car, however many others the player owns.
bool has_car_for(const place& there) {
    if (there.car == needs::nothing) return true;
    if (there.car == needs::any_car) return !save.vehicles.empty();
    const CarData* car = save.selected_car();
    return car && !car->galpao && !car->patio;
}

void go_to(int number, bool by_pointer) {
    const place& there = places[number - 1];
    bool closed = !there.open.include(world.hour), has_car = has_car_for(there);
    if (closed || !has_car) {
        // Matters when the place is closed and the car is missing too. With the keys, a player who
        // owns cars is told the hours; after a click, without any car, or at the speedway, he gets
        // the notice about the car.
        bool hours_first = !by_pointer && !save.vehicles.empty() && number != city::speedway;
        if (closed && (has_car || hours_first)) overlays.fechado = there.open.notice;
        else overlays.ntc = 1;
        return play_audio("snd_warn");
    }
    play_audio(there.entered);
    // A menu number makes listening() false, so the map stays deaf until the menu sets it back to
    // no_city_menu.
    if (there.room) change_room(there.room);
    else world.city_menu = there.menu;
}

// Dark letters on a light plate, which is at least that wide.
void draw_plate(double x, double y, std::string_view text, double width) {
    constexpr double size = 0.55, margin = 16;
    const font& face = by_language(Montserrat_Italic2);
    // Measured with the same face and scale as the text drawn below, or the plate would not fit
    // it.
    width = std::max(width, text_width(text, {.face = &face, .xscale = size, .yscale = size}));
    box plate{x - margin, y - 22, x + width + margin, y + 22};
    // The shadow lies 4 px lower and has to be drawn first, so that the plate covers the rest of
    // it.
    fill_box({plate.left, plate.top + 4, plate.right, plate.bottom + 4}, ink, 0.35, 12);
    fill_box(plate, cream, 1, 12);
    draw_box(plate, ink, 1, 2.5, 12);
    draw_text_t_color(x, y, text, size, size, 0, ink, {.face = &face, .h = halign::left});
}

// The picture of the town follows the hour, unlike those of other rooms.
struct fundo_city : object {
    // Frame 0 is the day and frame 1 the night.
    void step() override { image = is_night(); }
};

// What lies on the map: the time, the name of the selected place, and the buttons. It also listens for the places.
struct city_options : object {
    void draw() override {
        // The least width of 54 px keeps the plate from changing its size with narrow digits. The
        // name plate passes 0 and fits its text.
        draw_plate(240, 85, ConvertTime(world.hour), 54);
        draw_plate(240, 620, std::string{selected_label()} + places[world.city_selected - 1].name(), 0);
        // From 10 the left arrow leads to (10 - 1 + 1 + 10) % 10 + 1 = 1. The number is set
        // directly, so snd_city_ui is not played here.
        if (button("spr_city_arrow", 860, -1)) world.city_selected = neighbour(-1);
        if (button("spr_city_arrow", 940)) world.city_selected = neighbour(1);
        if (button("spr_city_options", 1020)) open_pause_menu();
        if (takes_presses()) choose();
    }

    static bool takes_presses() { return listening() && !overlays.fechado; }

    // While presses are not taken the icon is still drawn, so that it does not vanish behind a
    // notice or a menu.
    static bool button(sprite icon, double x, double xscale = 1) {
        constexpr double y = 620;
        if (takes_presses()) return icon_button(icon, x, y, {.xscale = xscale});
        draw_sprite(icon, 0, x, y, {.xscale = xscale});
        return false;
    }

    static void choose() {
        // Left and right in the same frame cancel out. One step to the right from 1 gives (1 - 1 -
        // 1 + 10) % 10 + 1 = 10.
        if (int steps = take_right() - take_left()) select(neighbour(steps));
        // Under this notice the selection may still move, but nothing can be entered.
        if (overlays.ntc) return;
        if (take_confirm()) return go_to(world.city_selected, false);
        if (!pressed(key::left_click)) return;
        const city* clicked = city::pointed_at();
        if (!clicked) return;
        // The click is used up only once it has hit a place; one that misses is left for others.
        take(key::left_click);
        select(clicked->_city);
        go_to(clicked->_city, true);
    }
};

// _city less one is the index into places, so an object needs a number from 1 to place_count.
const object_kind<city> kind{
    "city", {{"_city", &city::_city, 1, place_count}, {"pin_x", &city::pin_x}, {"pin_y", &city::pin_y}}};
const object_kind<fundo_city> picture_kind{"fundo_city"};
const object_kind<city_options> options_kind{"city_options"};
const object_kind<eixo_city> middle_kind{"eixo_city"};

}  // namespace

void city::created() {
    // The namespace has to be named, because inside city the plain word workshop is the
    // enumerator.
    tavrelo::workshop.namecanica = 0;
    race.camp_jogadores_gerados = false;
}

// A pin may stand in front of another place.
const city* city::pointed_at() {
    point at = pointer();
    for (const city* each : all<city>())
        if (box::around(each->x + each->pin_x, each->y + each->pin_y - 30, 52, 60).contains(at)) return each;
    for (const city* each : all<city>())
        if (each->holds(at)) return each;
    return nullptr;
}

void city::step() {
    // Without the check for movement, a pointer at rest on a place would take the selection back
    // from the keys in the next frame.
    if (listening() && frame.pointer_moved && pointed_at() == this) select(_city);
    pulse(0.5);
    ease(_raised, world.city_selected == _city, 0.25);
}

void city::draw() {
    bool selected = world.city_selected == _city;
    shine(_alpha / 1.25);
    if (selected && !frontend.esc && !overlays.fechado && !world.city_menu) shine(0.8);

    const place& here = places[_city - 1];
    // Both sprites below are placed relative to this, so it has to live until the end of draw. A
    // fully raised pin with _alpha at 1 stands 12 px higher at 1.2 times its size, one at rest at
    // 0.9.
    drawn_at pin{x + pin_x, y + pin_y - 12 * _raised * _alpha, lerp(0.9, 1.2, _raised)};
    draw_sprite("spr_city_pin", selected, 0, 0);
    draw_sprite(here.icon, here.icon_frame, 0, -33, {.xscale = 0.95, .yscale = 0.95});
}

}  // namespace tavrelo
