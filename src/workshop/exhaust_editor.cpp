/*
 * Draws the page on which the exhaust tip and the smoke are moved, and applies the input to the
 * fitting's copy of the car in the same call. One mode decides which of the two the movement goes
 * to. The player's record is written only by the apply button, or by place_tip(), which gives a
 * tip that was never moved its starting place.
 */
#include "workshop/exhaust_editor.h"

#include "engine/input.h"
#include "frame/colours.h"
#include "frame/state.h"
#include "garage/garage.h"
#include "player/state.h"
#include "render/car_config.h"
#include "save/notices.h"
#include "workshop/page_controls.h"
#include "workshop/state.h"

namespace tavrelo {

namespace {

constexpr text8 title{"AJUSTE ESCAPAMENTO",    "EXHAUST TUNING", "AJUSTE DE ESCAPE",  "REGOLAZIONE SCARICO",
                      "RÉGLAGE D'ÉCHAPPEMENT", "排气调校",       "НАСТРОЙКА ВЫХЛОПА", "マフラー調整"};
constexpr text8 tip_label{"ESCAPAMENTO", "EXHAUST", "ESCAPE", "SCARICO", "ÉCHAPPEMENT", "排气管", "ВЫХЛОП", "マフラー"};
constexpr text8 smoke_label{"FUMAÇA", "SMOKE", "HUMO", "FUMO", "FUMÉE", "烟雾", "ДЫМ", "スモーク"};

// Per frame at dt 1; at 60 such frames a second that is 45 pixels and 240 degrees.
constexpr double pixels_a_frame = 0.75, degrees_a_frame = 4;
// What apply and cancel treat as one: tip and smoke go together, whichever tab is open.
const std::initializer_list<look_field> placement{&CarData::escape_x, &CarData::escape_y, &CarData::escape_angle,
                                                  &CarData::smoke_x, &CarData::smoke_y};

}  // namespace

void exhaust_editor::place_tip() {
    CarData& car = fitting::owned();
    // Only x carries the mark for never placed, so y and angle are not looked at before this has
    // run.
    if (car.escape_x != never_placed) return;
    point usual = get_car_config(save.carro, driving).exaust;
    // Goes straight into the record. A fitting copied from it earlier would still hold the mark.
    car.escape_x = usual.x, car.escape_y = usual.y, car.escape_angle = 0;
}

void exhaust_editor::run(fitting& car) {
    CarData& shown = car.shown;
    draw_garage_box({960, 156, 1270, 508});
    draw_page_label({1115, 174}, title(), amber, 0.9, 280);
    if (page_tab(box::around(1040, 205, 140, 32), tip_label(), escape_edit_mode == tip)) escape_edit_mode = tip;
    if (page_tab(box::around(1190, 205, 140, 32), smoke_label(), escape_edit_mode == smoke)) escape_edit_mode = smoke;
    // Comes after the tabs and flips whatever they have left.
    if (take_next_tab({1000, 246})) escape_edit_mode = escape_edit_mode == tip ? smoke : tip;
    workshop.ajust_smoke = escape_edit_mode == smoke;

    bool on_tip = escape_edit_mode == tip;
    const move_button buttons[] = {{move_button::up, {1115, 275}},
                                   {move_button::down, {1115, 375}},
                                   {move_button::left, {1050, 320}},
                                   {move_button::right, {1180, 320}},
                                   {move_button::clockwise, {1065, 423}, on_tip},
                                   {move_button::anticlockwise, {1165, 423}, on_tip}};
    moves made = run_move_buttons(buttons);
    // The smoke comes out of the tip, wherever that goes, until it is moved itself.
    if (shown.smoke_x == never_placed && !on_tip && (made.x || made.y))
        shown.smoke_x = shown.escape_x, shown.smoke_y = shown.escape_y;
    (on_tip ? shown.escape_x : shown.smoke_x) += made.x * pixels_a_frame * frame.dt;
    (on_tip ? shown.escape_y : shown.smoke_y) += made.y * pixels_a_frame * frame.dt;
    // Needs no test for the mode: in smoke mode the two turning buttons are disabled, and
    // run_move_buttons() adds nothing for those.
    shown.escape_angle += made.angle * degrees_a_frame * frame.dt;
    draw_hint({1115, 322}, "(W/A/S/D)", "spr_stick_left");
    draw_hint({1115, 423}, "(Q/E)", {pad::left_shoulder, pad::right_shoulder}, on_tip);
    draw_hint({988, 480}, "(SHIFT)", "spr_quad");

    // The single bar has both sides evaluated, so a key pressed together with the click is used up
    // too.
    if (page_button(box::around(1060, 480, 100, 35), apply_label()) | take_any({key::shift, pad::x})) {
        car.keep(placement);
        create<alert_escape_save>(0, 0, "System");
    }
    // Takes back the smoke as well: if the record still has it as never placed, it follows the tip
    // again.
    if (page_button(box::around(1170, 480, 100, 35), cancel_label())) car.undo(placement);
}

}  // namespace tavrelo
