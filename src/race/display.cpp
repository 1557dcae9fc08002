// What the judge shows before and during a race: the start button, the countdown, the clock, where the cars are, and
// how warm the tyres.
#include <fmt/format.h>

#include "ai/ia_car.h"
#include "ai/state.h"
#include "car/physics.h"
#include "car/road.h"
#include "car/tyres.h"
#include "ecu/state.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/colours.h"
#include "frame/panel.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "places/state.h"
#include "player/driven_car.h"
#include "player/state.h"
#include "race/distances.h"
#include "race/judge.h"
#include "save/bindings.h"
#include "team/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

// Each translation needs its {} for the key's name, since how_to_start formats whichever one the
// language picks.
constexpr text8 press_to_start{"APERTE {} PARA INICIAR", "PRESS {} TO START", "PULSA {} PARA EMPEZAR",
                               "PREMI {} PER PARTIRE",   "{} POUR DÉMARRER",  "按{}开始",
                               "НАЖМИТЕ {} ДЛЯ СТАРТА",  "{}でスタート"};
constexpr text8 enter{"ENTER", "ENTER", "ENTER", "INVIO", "ENTRÉE", "回车键", "ENTER", "ENTER"};
constexpr text8 tap_start{"TOQUE EM INICIAR", "TAP START",  "TOCA EMPEZAR",  "TOCCA PARTI",
                          "TOUCHEZ DÉPART",   "点击“开始”", "НАЖМИТЕ СТАРТ", "スタートをタップ"};
constexpr text8 start{"INICIAR", "START", "EMPEZAR", "PARTI", "DÉPART", "开始", "СТАРТ", "スタート"};
constexpr text8 get_ready{"PREPARE-SE PARA CORRER", "GET READY TO RACE", "PREPÁRATE PARA CORRER", "PREPARATI A CORRERE",
                          "PRÉPAREZ-VOUS",          "准备起跑",          "ПРИГОТОВЬТЕСЬ К ГОНКЕ", "スタート準備"};
constexpr text8 align{"ALINHE O VEÍCULO",    "ALIGN THE VEHICLE", "ALINEA EL VEHÍCULO", "ALLINEA IL VEICOLO",
                      "ALIGNEZ LE VÉHICULE", "对齐车辆",          "ВЫРОВНЯЙТЕ МАШИНУ",  "車の位置を合わせよう"};
constexpr text8 tyre_heat{"Temp. Pneus", "Tire Temp.", "Temp. Neumáticos", "Temp. Gomme",
                          "Temp. Pneus", "轮胎温度",   "Темп. шин",        "タイヤ温度"};

// Shared by the alignment warning, the prompts and the race clock, of which judge::draw_display
// shows one at a time.
constexpr box corner{16, 16, 376, 64};

void write_in_corner(std::string_view text, color fill) {
    fill_box(corner, night, 0.8, 12);
    draw_text_in(corner.grown(-8), text, fill, 0.55, {.face = &by_language(Montserrat_Italic2)});
}

std::string how_to_start() {
    if (last_device() == played_with::fingers) return tap_start();
    const std::string key = last_device() == played_with::gamepad ? gamepad_button_name(pad::select) : enter();
    // The text is known only at run time, so fmt cannot check it while compiling, and a malformed
    // placeholder would throw here.
    return fmt::format(fmt::runtime(press_to_start()), key);
}

// The cases go from the strongest down: a countdown that has begun, then something still awaited,
// and only then the hint and the button. A null awaited means that nothing stands in the way of
// the start.
void draw_prompt(const char* awaited) {
    if (race._show_time != waiting_at_line) return write_in_corner(get_ready(), amber);
    if (awaited) return write_in_corner(awaited, cream);
    write_in_corner(how_to_start(), cream);
    std::string label = start();
    if (last_device() == played_with::gamepad) label += " (" + gamepad_button_name(pad::select) + ")";
    // The button is drawn and read in one call, so the countdown can start from within drawing.
    if (panel_button(corner.middle().x, 105, label, button_look::selected, 240)) judge::start_countdown();
}

void draw_countdown(double alpha_of_go) {
    bool go = race._show_time == 0;
    // Nothing is shown before the countdown, nor after GO! has faded out. In between the number is
    // drawn at full strength, and only GO! uses the alpha passed in.
    if (race._show_time == waiting_at_line || (go && alpha_of_go == 0)) return;
    draw_text(640, 200, go ? "GO!" : number_text(race._show_time),
              {.face = &Montserrat_BIG,
               .xscale = 1.6,
               .yscale = 1.6,
               .fill = go ? mint : white,
               .alpha = go ? alpha_of_go : 1,
               .outline = ink,
               .outline_width = 5,
               .h = halign::center,
               .v = valign::middle,
               .wave = frontend.cool_effect ? 6. : 0.});
}

void draw_progress(const judge& director) {
    constexpr box bar{440, 49, 840, 54};
    // The backing reaches 24 px past the bar on both sides, which leaves room for markers at the
    // very ends.
    fill_box({bar.left - 24, 8, bar.right + 24, 76}, night, 0.8, 12);
    draw_text_outline_transformed(640, 22, number_text(metres_to(director.x)) + "m", black, amber, 1, 0.9, 0.9);
    fill_box(bar, ink);
    draw_box(bar, cream);
    for (double end : {bar.left, bar.right}) fill_box(box::around(end, bar.middle().y, 3, 15), cream);
    auto mark = [&](double x, double below, double paint) {
        // With the start at 1000 and the finish at 5000, a car at 2000 has done 0.25 and is marked
        // at 440 + 0.25 * 400 = 540. Start and finish must differ, as their distance is the
        // divisor.
        double done = share((x - director.race_start_x) / (director.x - director.race_start_x));
        box marker = box::around(lerp(bar.left, bar.right, done), bar.middle().y + below, 13, 13);
        fill_box(marker, color(paint), 1, 4);
        draw_box(marker, cream, 1, 1.5, 4);
    };
    // Either car may be missing, and then has no marker. The rival's goes 10 px above the bar's
    // middle and the player's 10 px below, so that they stay apart when the cars are level.
    if (const ia_car* rival = first<ia_car>()) mark(rival->x, -10, rival->car.build.carcolor);
    if (const object* own = first<driven_car>()) mark(own->x, 10, driving.build.carcolor);
}

}  // namespace

void judge::draw_display() {
    // Any of these hides the whole display, the start button with it.
    if (race.showtime == finished || driving.phone || world.print_mode || places.posto_menu || race.drag_ui) return;
    if (ecu.menuvk == unit_page::log_viewer) return;  // it needs the whole screen
    // The corner holds one thing, and the order decides which. The alignment warning comes before
    // the clock and the prompt, so while it shows there is no start button either.
    if (driving.dev_switch) {
        // The developer's pages lie in that corner.
    } else if (race.x_alert) {
        // The arrow points from the player's wheel to the rival's: with wheel_x at 510 against 500
        // it is '<'.
        write_in_corner(fmt::format("{} {}", align(), driving.wheel_x > ai.ia_wheel_x ? '<' : '>'), coral);
    } else if (race.showtime == racing) {
        // The clock needs less room than the prompts, so its backing ends at 176 instead of the
        // corner's full width.
        fill_box({corner.left, corner.top, 176, corner.bottom}, night, 0.8, 12);
        draw_text_outline_transformed(36, 40, Timer(_timer), black, cream, 1, 0.7, 0.7,
                                      {.face = &Montserrat_Italic2, .h = halign::left, .width = 130});
    } else if (!team.emp_watch) {
        draw_prompt(kind->awaited());
    }
    if (!at_speedway()) draw_countdown(_alpha_show);  // there the lights do
    if (!ecu.menuvk) draw_progress(*this);            // the unit's gauge stands there
}

// During a burnout, and while hot tyres roll slowly.
void judge::draw_tyre_heat() {
    // The bar hangs on the player's car, so without one there is nothing to place it by.
    const object* car = first<driven_car>();
    if (!car || race.showtime == finished || race.drag_ui || in_room("History_Rua")) return;
    const double heat = driving.heat_tire;
    // Before the start a burnout is enough at any heat. Otherwise the tyres must be above 70 and
    // the car at 30 km/h or less.
    bool wanted = (race.showtime == before_start && driving._borrachao) || (heat > 70 && driving.kmh <= 30);
    // The alpha is kept between frames and moves towards 1 or 0, so the bar fades instead of
    // blinking when the speed wavers around the limit.
    glide(tire_temp_alpha, wanted, 0.1);
    const double alpha = tire_temp_alpha;
    if (alpha <= 0.01) return;

    const double left = car->x + (at_speedway() ? -450 : 290), top = car->y - 100;
    // The scale runs from 20 degrees at the left end to 120 at the right, so 70 degrees lies at
    // left + 100.
    auto at = [&](double degrees) { return left + 200 * share((degrees - 20) / 100); };
    const box bar{left, top, left + 200, top + 20};
    const tyre_kind& tyre = tyre_of(driving.build.pneu);
    // Both bounds count as the right heat: exactly coolest or hottest is still mint.
    color fill = heat < tyre.coolest ? azure : heat <= tyre.hottest ? mint : tomato;
    fill_box(bar, ink, 0.7 * alpha, 4);
    fill_box({left, top, at(heat), bar.bottom}, fill, 0.9 * alpha, 4);
    draw_box(bar.grown(2), cream, 0.8 * alpha, 2, 6);
    // The two ticks use the same scale as the fill, so the fill changes colour just as it passes
    // one of them.
    for (double end : {tyre.coolest, tyre.hottest}) fill_box(box::around(at(end), top + 10, 3, 30), white, alpha);
    draw_text_outline(left, top - 22, tyre_heat(), black, white, 2, {.h = halign::left, .alpha = alpha});
}

}  // namespace tavrelo
