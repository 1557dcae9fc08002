/*
 * Shows the player's cars as a row with the plate and the spec card, and puts the car under the
 * cursor into use while he browses. open() and close() only set the hub's flags and the cursor;
 * all the rest happens in draw(), which fades the view, draws it and then calls listen() for the
 * keys. Arrows, swipes, keys and a typed number all end in apply(), which keeps the cursor and
 * save.vehicles_array in agreement.
 */
#include "garage/garage_vehicles.h"

#include <fmt/format.h>

#include <cmath>
#include <vector>

#include "catalogue/labels.h"
#include "engine/input.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/dt.h"
#include "frame/menu_input.h"
#include "frame/panel.h"
#include "frame/screens.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frontend/state.h"
#include "garage/garage.h"
#include "garage/spec_card.h"
#include "garage/state.h"
#include "save/cars.h"
#include "save/state.h"

namespace tavrelo {

namespace {

const object_kind<garage_vehicles> kind{"garage_vehicles"};
const screen_flag is_open{hub.menu_vehicles, holds::pause_key};

}  // namespace

void garage_vehicles::open() {
    hub.menu_vehicles = 1;
    _row.selected_option = save.vehicles_array;
    // listen() ignores keys until this has run down, so the press that opened the list does not
    // close it again.
    _row._delay_cursor = 5;
    _row.fan_out();
}

void garage_vehicles::close() {
    _number.cancel();
    hub.menu_vehicles = 0;
    // choose_stop() counts this down by 0.05 a frame and starts nothing before 0, so for about 20
    // frames the closing press cannot open the list again.
    hub.menu_vehicles_delay = 1;
}

// The index must lie within save.vehicles; it is not checked here. The save's fields are set
// before ApplyLoadedCarData() is called.
void garage_vehicles::apply(int car) {
    _row.selected_option = car;
    save.vehicles_array = car;
    save.vehicle_s = save.vehicles[car];
    ApplyLoadedCarData(car);
}

void garage_vehicles::draw() {
    bool listens = hub.menu_vehicles && !frontend.esc && !frame.transition_active;
    // A click while a number is being typed is used up here, before the number's box is drawn, so
    // a click on that box ends the typing and does not start it anew.
    if (!listens || (_number.active() && take(key::left_click))) _number.cancel();
    _shown = approach(_shown, listens, 0.08 * frame.dt);
    if (_shown == 0 || !save.selected_car()) return;
    // All of it slides in from the upper and the right edge.
    double away = std::pow(1 - _shown, 2);
    draw_sprite("spr_vinheta", 0, 640, 360, {.alpha = _shown});
    // The distance is squared, so the parts slow down as they arrive: at _shown 0.5 away is 0.25,
    // the row is still 60 px too high and the card 82.5 px too far right.
    draw_spec_card(1225 + 330 * away, 195, _shown);
    draw_plate(-240 * away);
    draw_row(-240 * away, listens && !_number.active());
    if (listens) listen();
}

void garage_vehicles::draw_plate(double y) const {
    draw_sprite("spr_plate", 0, 1120, 140 + y, {.xscale = 0.8, .yscale = 0.8});
    draw_text(1128, 141 + y, save.selected_car()->plate,
              {.face = &Montserrat_BIG,
               .xscale = 0.38,
               .yscale = 0.38,
               .fill = black,
               .h = halign::center,
               .v = valign::middle});
}

void garage_vehicles::draw_row(double y, bool listens) {
    constexpr double middle = 635, half_width = 270;
    std::vector<carousel_item> cars;
    // Built from save.vehicles in every frame, so a position in the row is also the index that
    // apply() expects.
    for (int model : save.vehicles) cars.push_back({"spr_vehicles", 1.25, NamesList(model)});

    draw_garage_box({middle - half_width, 15 + y, middle + half_width, 185 + y}, _shown);
    draw_number(208 + y, listens);  // first: the row listens for swipes somewhat beyond its box
    int before = _row.selected_option;
    {
        clip inside{{middle - half_width + 5, 20 + y, middle + half_width - 5, 180 + y}};
        // The car in the middle is already in use, so choosing it only has to close the list.
        if (_row.draw(middle, 120 + y, half_width + 40, cars, listens)) close();
    }
    int count = int(cars.size());
    auto clicked = [&](sprite icon, double x, double y, const look& how) {
        // The button is called first because it also draws the icon; while the list does not
        // listen, only its result is discarded.
        return icon_button(icon, x, y, how) && listens;
    };
    sprite arrow = "spr_garagem_arrow";
    if (clicked(arrow, middle - 330, 100 + y, {.xscale = -0.55, .yscale = 0.55})) _row.turn(-1, count);
    if (clicked(arrow, middle + 330, 100 + y, {.xscale = 0.55, .yscale = 0.55})) _row.turn(1, count);
    // Catches swipes and arrows alike, and loads a car only when the cursor has really moved.
    if (_row.selected_option != before) apply(_row.selected_option);
    if (clicked("spr_house", 1230, 40 + y, {.xscale = 0.5, .yscale = 0.5})) close();
}

// "3/12"; a click on it lets the player type another number.
void garage_vehicles::draw_number(double y, bool listens) {
    _blink += 0.1 * frame.dt;
    std::string text = fmt::format("{}/{}", _row.selected_option + 1, save.vehicles.size());
    // The underscore blinks with a period of 10 frames at dt 1, shown for the first half.
    if (_number.active()) text = _number.text() + (std::fmod(_blink, 1) < 0.5 ? "_" : " ");
    box area = box::around(850, y, 90, 36);
    draw_garage_box(area, _shown);
    draw_text_outline(850, y, text, black, _number.active() ? amber : white, 2);
    if (listens && take_click(area)) _number.begin(true);
}

void garage_vehicles::listen() {
    int count = int(save.vehicles.size());
    if (_number.active()) {
        auto wanted = _number.read({0, 999});
        // Numbers on screen start at 1, indices at 0: with 12 cars, 3 picks index 2, while 0 and
        // 13 change nothing.
        if (wanted && *wanted >= 1 && *wanted <= count) apply(int(*wanted) - 1);
        return;
    }
    _row.count_down();
    if (_row._delay_cursor > 0) return;
    if (_row.turn_by_keys(count)) return apply(_row.selected_option);
    if (take_any({key::enter, key::space, pad::a, key::backspace, key::escape, pad::b})) close();
}

}  // namespace tavrelo
