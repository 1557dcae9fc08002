// The course of a job at the car wash: its display, the pay, and the menu at its end.
#include <algorithm>
#include <array>

#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/cash_box.h"
#include "frame/colours.h"
#include "frame/dt.h"
#include "frame/panel.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "frame/transition.h"
#include "frame/words.h"
#include "frontend/state.h"
#include "places/car_wash/car_wash.h"
#include "places/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

// Takes a job from its first frame to the choice of where to go next. The display keeps the
// starting dirt, works out the progress from what is left, and at 100 sets places.wash_completed,
// pays and starts a green flash. That flag ends the work with the tools and wakes the menu, which
// slides in only when the flash has faded to 0. As the flag also turns the display's end_step back
// early, the pay comes once.
const object_kind<car_wash_gui> display_kind{"car_wash_gui"};
const object_kind<lavarapido> menu_kind{"lavarapido"};
const screen_flag is_done{places.wash_completed, holds::everything};

constexpr text8 wet_it{"Molhe o veículo",      "Wet the vehicle", "Moja el vehículo", "Bagna il veicolo",
                       "Mouillez le véhicule", "冲湿车辆",        "Намочите машину",  "車を濡らそう"};
constexpr text8 soap_it{"Passe o sabão",      "Apply the soap", "Aplica el jabón", "Passa il sapone",
                        "Appliquez le savon", "涂抹肥皂",       "Нанесите пену",   "洗剤で洗おう"};
constexpr text8 rinse_it{"Enxágue o veículo",  "Rinse the vehicle", "Enjuaga el vehículo", "Risciacqua il veicolo",
                         "Rincez le véhicule", "冲净车辆",          "Ополосните машину",   "車をすすごう"};
constexpr text8 pay_text{"LAVAGEM CONCLUÍDA, VOCÊ RECEBEU $", "WASH COMPLETED, YOU RECEIVED $",
                         "LAVADO COMPLETADO, RECIBISTE $",    "LAVAGGIO COMPLETATO, HAI RICEVUTO $",
                         "LAVAGE TERMINÉ, VOUS AVEZ REÇU $",  "清洗完成，您获得了 $",
                         "МОЙКА ЗАВЕРШЕНА, ВЫ ПОЛУЧИЛИ $",    "洗車完了、受け取りました $"};

struct way_on {
    const char* room;
    sprite icon;
    double scale;
    text8 label;
};
// The way to another job must stay first, because open_ways leaves it out by skipping one entry.
constexpr way_on all_ways[] = {
    {"LavaRapido"_room, "spr_menu_retry", 0.75, restart_label},
    {"Garage"_room, "spr_menu_house", 0.55, garage_label},
    {"Cidade"_room, "spr_menu_exit", 1.1, to_town_label},
};

// Customers come from 07:00 to 17:00.
std::span<const way_on> open_ways() {
    // The hour is counted in seconds: 25200 is still open, 61200 already closed. When closed,
    // index 0 means the garage, so an option must be looked up in this span and not in all_ways.
    bool open = world.hour >= 7 * 3600 && world.hour < 17 * 3600;
    return std::span{all_ways}.subspan(open ? 0 : 1);
}

void offer_tool(wash_tool tool, const box& area, sprite icon, const char* key) {
    // A reference, so a click changes the tool before the plate is drawn and the frame already
    // shows the new choice.
    wash_tool& in_hand = first<car_wash>()->stage_wash;
    if (take_click(area)) in_hand = tool;
    box plate{area.left + 3, area.top, area.right - 3, area.bottom};
    fill_box(plate, night, 0.9, 10);
    draw_box(plate, in_hand == tool ? amber : faded, in_hand == tool ? 1 : 0.5, 3, 10);
    auto [x, y] = area.middle();
    draw_sprite(icon, 0, x, y, {.xscale = 0.2, .yscale = 0.2, .alpha = in_hand == tool ? 1 : 0.6});
    // The little key below the button is for the keyboard. A pad does not get this far, as
    // draw_screen returns before the buttons.
    if (last_device() == played_with::fingers) return;
    fill_box(box::around(x, area.bottom + 8, 26, 24), black, 0.9, 6);
    draw_text_t_color(x, area.bottom + 8, key, 0.8, 0.8, 0, white);
}

void draw_hint() {
    constexpr color suds = rgb(130, 200, 255);
    bool wet = first<car_wash>()->wet(), muddy = first<dirty>();
    // The order matters: a dry car asks for water even with mud on it, and rinsing is asked for
    // once the last spot is gone, whether film or foam is left.
    const text8& hint = !wet ? wet_it : muddy ? soap_it : rinse_it;
    draw_text_outline_transformed(635, 680, hint(), black, !wet ? white : muddy ? suds : amber, 2, 1.3, 1.3);
}

}  // namespace

// --- While the player works.

void car_wash_gui::room_started() {
    // Read here and not in created, because _dirty is 0 until the car's own created has run, and
    // this is a divisor later.
    dirty_inicial = first<car_wash>()->_dirty;
    carwash_gain = random_int(150, 500);
}

// Half of the job is the spots, half the film of dirt. Foam that is left keeps it from being done.
void car_wash_gui::end_step() {
    // Some twenty steps from 1 to 0. It has to come before the return below, or the flash would
    // stay and the menu would wait for ever.
    _wash_completed = approach(_wash_completed, 0, 0.05);
    if (frontend.esc || places.wash_completed) return;
    double spots = double(count<dirty>()) / car_wash::quantidade_sujeiras;
    double film = double(first<car_wash>()->_dirty) / dirty_inicial;
    // With 6 of 15 spots and 20 of 40 percent film left, this is 100 - 50 * (0.4 + 0.5) = 55.
    progresso = std::clamp(100 - 50 * (spots + film), 0.0, first<espuma>() ? 99.0 : 100.0);
    if (progresso < 100) return;
    places.wash_completed = 1;
    interrupt_presses();
    world.cash += carwash_gain;
    play_audio("snd_money");
    _wash_completed = 1;
}

void car_wash_gui::draw_screen() {
    // Drawn before the return, since the flash begins only when wash_completed is set.
    if (_wash_completed > 0) fill_box(whole_canvas, rgb(0, 128, 0), _wash_completed);
    if (frontend.esc || places.wash_completed) return;
    draw_progress();
    if (last_device() == played_with::gamepad) return;
    offer_tool(pressure_gun, gun_button, "spr_gun_water2", "1");
    offer_tool(sponge, sponge_button, "spr_bucha", "2");
    draw_hint();
}

void car_wash_gui::draw_progress() const {
    constexpr box bar{440, 50, 840, 80};
    fill_box(bar.grown(2), black, 1, 9);
    fill_box(bar, rgb(64, 64, 64), 1, 7);
    {
        // The whole bar is drawn and cut off, which keeps its rounded left end at any width. At 50
        // percent the cut is at x 640.
        clip done{{bar.left, bar.top, lerp(bar.left, bar.right, progresso / 100), bar.bottom}};
        fill_box(bar, amber, 1, 7);
    }
    // The fraction is dropped, not rounded, so 99.9 shows as 99% and the bar does not claim to be
    // full too soon.
    draw_text_outline(bar.middle().x, bar.middle().y, std::to_string(int(progresso)) + "%", black, white, 2);
}

// --- When it is done.

void lavarapido::act() const {
    auto ways = open_ways();
    // The list is made anew at each call and may have shrunk from three ways to two since the
    // option was picked; option 2 would then lie past its end.
    if (row.selected_option < int(ways.size())) change_room(ways[row.selected_option].room);
}

void lavarapido::step() {
    if (!places.wash_completed) return;
    row.count_down();
    if (first<car_wash_gui>()->_wash_completed == 0) slide_band(_scaleui_pause, true);
    if (leaving_room()) return;
    // Not while the hands still scrub.
    if (_scaleui_pause < 0.2 * open_width) _reading.restart();
    _reading.outlasts_presses();
    row.turn_by_keys(int(open_ways().size()));
    if (take_confirm()) act();
    else if (take_back()) change_room("Cidade");
}

void lavarapido::draw() {
    if (_scaleui_pause == 0) return;
    auto [x, y] = middle_of_view();
    double share = _scaleui_pause / open_width;
    darken_view(share / 2);
    draw_band(x, y, _scaleui_pause, share);

    auto ways = open_ways();
    // There is room for all the ways, but after hours only the first two places are filled, and
    // the span given to the row ends there.
    std::array<carousel_item, std::size(all_ways)> items;
    std::ranges::transform(ways, items.begin(), [](auto& way) {
        return carousel_item{way.icon, way.scale, way.label()};
    });
    if (row.draw(x, y + 30, _scaleui_pause, {items.data(), ways.size()}, !leaving_room(), _reading.clarity())) act();

    if (share < 0.8) return;
    draw_text_outline_transformed(x, y - 130, pay_text() + std::to_string(first<car_wash_gui>()->carwash_gain), black,
                                  mint, 2, 0.7, 0.7, {.face = &by_language(Montserrat_Italic2), .width = 980});
    if (last_device() == played_with::keys)
        draw_sprite("spr_menu_controls", 0, x + 410, y + 130, {.xscale = 0.5, .yscale = 0.5});
    if (!leaving_room() && !frontend.sandbox) draw_cash_box();
}

}  // namespace tavrelo
