/*
 * Draws the gamepad's buttons with their meanings in the player's language, and lets the panel
 * slide out of view and back. Whether it is hidden, and how far it has slid, is kept in driving.
 * The drawing and pad_help_covers share is_shown, so the touch buttons give way to the list just
 * where it can appear.
 */
#include "player/pad_help.h"

#include <fmt/format.h>

#include "car/road.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/input_lock.h"
#include "frame/menu_input.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "frame/words.h"
#include "player/display.h"
#include "player/state.h"
#include "save/bindings.h"
#include "team/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

// Their order here is that on the screen. The button is looked up at each drawing, so a changed
// binding shows at once.
constexpr struct {
    action::name what;
    text8 says;
} lines[] = {
    {action::accelerator,
     {"Acelerar", "Accelerate", "Acelerar", "Accelerare", "Accélérer", "加速", "Ускорение", "加速"}},
    {action::brake, {"Frear", "Brake", "Frenar", "Frenare", "Freiner", "刹车", "Тормоз", "ブレーキ"}},
    {action::handbrake,
     {"Freio de Mão", "Handbrake", "Freno de Mano", "Freno a Mano", "Frein à Main", "手刹", "Ручной Тормоз",
      "ハンドブレーキ"}},
    {action::clutch, clutch_label},
    {action::nitro, nitro_label},
    {action::shift_up,
     {"+ Marcha", "Shift Up", "+ Marcha", "+ Marcia", "+ Vitesse", "升档", "+ Передача", "シフトアップ"}},
    {action::shift_down,
     {"- Marcha", "Shift Down", "- Marcha", "- Marcia", "- Vitesse", "降档", "- Передача", "シフトダウン"}},
    {action::engine_toggle, {"Ligar", "Turn on", "Encender", "Accendere", "Allumer", "打开", "включить", "つける"}},
};
constexpr text8 start_race{"INICIAR A CORRIDA",  "START RACE", "INICIAR LA CARRERA", "INIZIA LA GARA",
                           "DÉMARRER LA COURSE", "开始比赛",   "НАЧАТЬ ГОНКУ",       "レースを開始"};
constexpr text8 open_unit{"Abrir o VelkaroTech", "Open VelkaroTech", "Abrir VelkaroTech",   "Apri VelkaroTech",
                          "Ouvrir VelkaroTech",  "打开 VelkaroTech", "Открыть VelkaroTech", "ヴェルカロテックを開く"};

// The area for a tap stays here when the panel slides out, so that the same tap brings it back.
constexpr box corner{0, 560, 320, 720};
constexpr double line_height = 15;

bool is_shown() {
    return frame.gamepad_id != -4 && (on_road() || in_room("Dinamometro")) && !display_hidden() && !driving.quebrado &&
           !team.emp_watch;
}

struct pad_help : world_part {
    void draw_screen() override {
        if (!is_shown()) return;
        // Tab works even while input is locked; a click is not even asked for then.
        if (pressed(key::tab) || (!input_locked() && take_click(corner)))
            driving.controls_hidden = !driving.controls_hidden;
        // Covers 15% of the remaining way at each drawing: from 0 towards -330 it goes to -49.5,
        // then to about -91.6.
        driving.controls_x_offset = lerp(driving.controls_x_offset, driving.controls_hidden ? -330 : 0, 0.15);

        bool has_unit = driven_record()->velkarotech != 0;
        // The unit's line needs 15 px more, so the list starts higher. With SELECT, ten lines from
        // 560 or nine from 575 both put the last one at 695.
        double x = 17 + driving.controls_x_offset, y = has_unit ? 560 : 575;
        fill_box({x - 9, y - 4, x + 215, 714}, night, 0.7, 8);
        // Each call moves y down, so the order of the calls is the order of the lines. The buffer
        // has no closing zero, hence the explicit size.
        auto write = [&](std::string_view button, std::string_view says) {
            fmt::memory_buffer line;
            fmt::format_to(fmt::appender{line}, "{} = {}", button, says);
            draw_text_outline_transformed(
                x, y, {line.data(), line.size()}, black, white, 1, 0.6, 0.6,
                {.face = &by_language(Montserrat), .h = halign::left, .v = valign::top, .width = 206});
            y += line_height;
        };
        if (!in_any_room({"Dinamometro", "Avenida"})) write("SELECT", start_race());
        for (auto& each : lines) write(gamepad_button_name(gamepad_controls[each.what]), each.says());
        if (has_unit) write("R3, MOUSE 3/2", open_unit());
    }
};
const world_part_kind<pad_help> kind{turn::notices};

}  // namespace

// Follows the flag, not the slide: what lies beneath is free again as soon as the list starts to
// leave.
bool pad_help_covers(point on_canvas) { return !driving.controls_hidden && corner.contains(on_canvas) && is_shown(); }

}  // namespace tavrelo
