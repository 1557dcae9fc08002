// What the driver is shown on the highway: the lanes from above, what lies ahead, and how duel and chase stand.
#include "player/display.h"

#include <fmt/format.h>

#include <cmath>

#include "ai/state.h"
#include "car/physics.h"
#include "ecu/state.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/colours.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "frontend/state.h"
#include "highway/gates.h"
#include "highway/ia_car_NPC.h"
#include "highway/ia_car_TOUGE.h"
#include "highway/state.h"
#include "player/driven_car.h"
#include "player/highway.h"
#include "player/state.h"
#include "race/state.h"
#include "team/state.h"
#include "world/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

// The blank at the end belongs to the label, as the number is put right behind it.
constexpr text8 lane_label{"Faixa: ", "Lane: ", "Carril: ", "Corsia: ", "Voie : ", "车道: ", "Полоса: ", "レーン: "};
constexpr text8 target_label{
    "Alvo: ", "Target: ", "Objetivo: ", "Obiettivo: ", "Cible : ", "目标: ", "Цель: ", "目標: "};
// The blank at the end decides in way_out whether a lane number follows. Adding or trimming one
// changes the message.
constexpr text8 exit_label{"Pegue a saída na ",     "Take the exit at ",         "Toma la salida en ",
                           "Prendi l'uscita alla ", "Prenez la sortie à ",       "在此处驶出",
                           "Сверните на выезде ",   "ここで出口に進んでください"};
constexpr text8 small_lane{"faixa: ", "lane: ", "carril: ", "corsia: ", "voie : ", "车道: ", "полоса: ", "レーン: "};
constexpr text8 you{"Você", "You", "Tú", "Tu", "Vous", "你", "Ты", "あなた"};

constexpr double strip_left = 390, strip_middle = 640, strip_right = 890;
constexpr double reach = 2000;  // px of the road that the strip shows to either side
constexpr color yellow = rgb(255, 255, 0);

// Chinese and Japanese say "here".
std::string way_out(int lane) {
    const std::string text = exit_label();
    return text.ends_with(' ') ? text + std::to_string(lane) : text;
}

// Rows lie 30 px apart, from 22.5 for lane 1 to 112.5 for lane 4.
double row_of(int lane) { return 30 * lane - 7.5; }
double on_strip(double ahead, double end) {
    // Within reach, distance is scaled: 1000 px ahead gives 640 + 115 = 755. Beyond it the mark is
    // pinned at end px from the middle, on the side where the thing is: -3000 with an end of 220
    // gives 420.
    return strip_middle + (std::abs(ahead) <= reach ? ahead / reach * 230 : std::copysign(end, ahead));
}

// 0: in none that is shown.
int lane_shown(const object& car) {
    // The fourth lane counts only in a duel. A car between rows still belongs to the lane whose
    // far row is within 50 px.
    for (int lane = 1; lane <= (world.rodovia_mode == highway_mode::duel ? 4 : 3); lane++)
        if (std::abs(car.y - npc_lane_y(lane)) <= 50) return lane;
    return 0;
}

bool is_warned_of(double ahead) {
    // Starts where the strip ends, so a car is either on the strip or warned of. The faster the
    // player, the earlier: up to 5000 px at 80 km/h, 6000 at 150 and 8000 at 250.
    return ahead > reach && ahead <= (driving.kmh > 200 ? 8000 : driving.kmh > 100 && driving.kmh < 200 ? 6000 : 5000);
}

void draw_marker(double x, int lane, double size, double fill, color line) {
    const box marker = box::around(x, row_of(lane), size, size);
    fill_box(marker, color(fill), 1, 5);
    draw_box(marker, line, 1, 2, 5);
}

void draw_gate(double ahead) {
    if (std::abs(ahead) > 10000) return;
    // Between 2000 and 10000 px the arrow waits at the edge, 225 px from the middle, and then
    // moves in with the gate.
    const double x = on_strip(ahead, 225), y = row_of(highway.radar_faixa);
    // The dark triangle is slightly larger and is drawn first, which leaves it as a border around
    // the yellow one.
    fill_triangle({x + 2, y - 15, ink}, {x + 2, y + 15, ink}, {x - 22, y, ink});
    fill_triangle({x, y - 12, yellow}, {x, y + 12, yellow}, {x - 18, y, yellow});
}

// The arrows rise and sink with the view, so that each stays on its lane.
void draw_warnings(int lane) {
    constexpr double rows[lanes] = {310, 375, 450, 545}, view_in_fourth_lane = 43;
    // The rows are canvas heights for a view.y of 43. A view 10 px lower lifts the arrow by 10 px
    // times the ratio of canvas to view height.
    const double y = rows[lane - 1] + (view_in_fourth_lane - view.y) * canvas_height / view.height;
    draw_sprite("spr_warn_big", 1, 950 - view.x + (driving.kmh > 15 ? highway_look_ahead : 0), y,
                {0.65, 0.65, 0, white, 0.9});
    draw_sprite("spr_warn", 0, strip_left + 465, row_of(lane), {0.7, 0.7});
}

// Everything is placed by its distance from the player's car, whose own marker stays in the middle
// and is drawn last to lie on top.
void draw_strip(const object& own) {
    for (int lane = 1; lane <= lanes; lane++) {
        const box bar = box::around(strip_middle, row_of(lane), 480, 25);
        fill_box(bar, night, 0.88, 8);
        draw_box(bar, ink, 1, 2, 8);
        draw_text_t_color(strip_left + 17, row_of(lane), std::to_string(lane), 0.85, 0.85, 0, white,
                          {.face = &Montserrat_Italic, .h = halign::left, .alpha = 0.5});
    }
    if (const gate* next = first<gate>()) draw_gate(next->x - own.x);
    // Slot 0 collects cars that lane_shown finds in no lane; the loop that draws starts at 1 and
    // passes over it. Several cars in one lane share one warning.
    bool warned[lanes + 1] = {};
    for (const ia_car_NPC* each : all<ia_car_NPC>()) {
        const double ahead = each->x - own.x;
        const int lane = lane_shown(*each);
        warned[lane] |= is_warned_of(ahead);
        if (lane && std::abs(ahead) <= reach)
            draw_marker(on_strip(ahead, 0), lane, 16, each->car.build.carcolor, faded);
    }
    for (int lane = 1; lane <= lanes; lane++)
        if (warned[lane]) draw_warnings(lane);
    // Unlike traffic, the rival stays visible at any distance, pinned to the edge once he is out
    // of reach.
    if (const ia_car_TOUGE* rival = first<ia_car_TOUGE>(); rival && lane_shown(*rival))
        draw_marker(on_strip(rival->x - own.x, 220), lane_shown(*rival), 17, rival->car.build.carcolor, yellow);
    draw_marker(strip_middle, driving.rodovia_pos, 20, driven_record()->carcolor, white);
}

void draw_task(std::string_view first_line, std::string_view second_line) {
    constexpr box plate{100, 10, 380, 80};
    fill_box(plate, night, 0.88, 12);
    draw_box(plate, ink, 1, 2, 12);
    draw_text_outline(plate.middle().x, 30, first_line, black, white, 2, {.width = plate.width() - 20});
    draw_text_outline(plate.middle().x, 60, second_line, black, amber, 2, {.width = plate.width() - 20});
}

// side: 1 on the left, -1 mirrored on the right. The top row is the buttons'.
void draw_duellist(double x, double side, double bar, std::string_view name) {
    constexpr sprite fill = "spr_ui_touge_bar_2";
    constexpr double scale = 0.44, y = 156;
    fill_box(box::around(x, y - 13, 166, 78), night, 0.88, 12);
    // Only the left part of the fill is cut out, half its width at 50. A part is placed by its
    // corner, not by the sprite's origin, so the origin is subtracted by hand. With side at -1
    // both offset and scale flip, and the bar grows leftwards from the right end.
    draw_sprite("spr_ui_touge_bar", 0, x, y, {side * scale, scale});
    draw_sprite_part(fill, 0, 0, 0, std::floor(bar / 100 * fill.width()), fill.height(),
                     x - side * scale * fill.origin_x(), y - scale * fill.origin_y(), {side * scale, scale});
    draw_text_outline(x, y - 33, name, black, white, 2, {.width = 150});
}

void draw_duel() {
    draw_duellist(309, 1, highway.touge_player, team.watched() ? team.watched()->nome.c_str() : you());
    draw_duellist(971, -1, highway.touge_ia, highway._name_touge);
    // -1 means that the countdown is over and 0 shows GO!. The clock below appears from 0 on.
    const int left = ai.touge_countage;
    if (left != -1)
        draw_text(640, 260, left ? std::to_string(left) : "GO!",
                  {.face = left ? &Montserrat_BIG : &Montserrat_Italic2,
                   .xscale = left ? 1.5 : 2.5,
                   .yscale = left ? 1.5 : 2.5,
                   .outline_width = 4,
                   .h = halign::center,
                   .v = valign::middle,
                   .wave = 5});
    if (left > 0) return;
    fill_box(box::around(309, 68, 166, 52), night, 0.88, 12);
    draw_text_outline_transformed(309, 68, Timer(highway._timer_touge), black, white, 2, 0.7, 0.7,
                                  {.face = &Montserrat_Italic2, .width = 150});
}

struct highway_display : world_part {
    // Grows by 0.05 a frame at a dt of 1, so the colour changes about every 20 frames.
    double _fuga_hud = 0;  // 0..1, then the meter changes its colour
    // The XOR in draw_chase swaps red and blue: (0, 0, 255) becomes (255, 0, 0) and back again.
    color _fuga_color = rgb(0, 0, 255);

    void draw_screen() override {
        if (!in_room("Avenida") || frontend.esc) return;
        // Comes before the test for a hidden display, so the camera's flash is seen regardless.
        // From 1 it fades in 20 drawn frames, starting at an opacity of 0.475.
        if (driving.radar_feedback > 0) {
            driving.radar_feedback = approach(driving.radar_feedback, 0, 0.05);
            fill_box(whole_canvas, white, driving.radar_feedback / 2);
        }
        if (team.emp_watch && highway.finish_touge) return draw_duel();  // no phone will tell who has won
        if (display_hidden() || race.lose) return;
        if (!ecu.menuvk) draw_strip(*first<driven_car>());  // the unit's gauge stands there
        // Rolled by gate::created, so the task names the lane of the gate that is coming.
        const int lane = highway.radar_faixa;
        if (world.rodovia_mode == highway_mode::speed_camera)
            draw_task(fmt::format("{}{}", lane_label(), lane),
                      fmt::format("{}{} km/h", target_label(), number_text(highway.radar_alvo)));
        if (world.rodovia_mode == highway_mode::to_the_beach)
            draw_task(way_out(lane), fmt::format("{}{}", small_lane(), lane));
        if (world.rodovia_mode == highway_mode::duel) draw_duel();
        if (ai.fuga && !ecu.menuvk) draw_chase();
    }

    void draw_chase() {
        // The tolerance is there because twenty sums of 0.05 can end a hair below 1.
        if ((_fuga_hud += 0.05 * frame.dt) >= 1 - tolerance) _fuga_hud = 0, _fuga_color ^= rgb(255, 0, 255);
        constexpr box bar{strip_left + 10, 136, strip_right - 10, 150};
        fill_box(bar, night, 0.88, 6);
        // The bar is 480 px wide, so a meter at 50 fills 240. A width of 0 draws no fill at all.
        if (double width = std::floor(bar.width() * highway.qtd_fuga / 100); width > 0)
            fill_box({bar.left, bar.top, bar.left + width, bar.bottom}, _fuga_color, 1, 6);
        draw_box(bar, ink, 1, 2, 6);
    }
};
const world_part_kind<highway_display> kind{turn::highway_display};

}  // namespace

}  // namespace tavrelo
