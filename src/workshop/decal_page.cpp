/*
 * Places a decal on the car and lets the player wear a picture of his own. One tab is for built-in
 * decals, the other adds the folder of imported pictures. Moving, turning and choosing change only
 * car.shown, until apply() carries them over to the owned car. The list of files is shared with
 * the grid and can change during a frame, so run() checks afterwards that the picture tried on
 * still exists.
 */
#include "workshop/decal_page.h"

#include <algorithm>
#include <utility>

#include "catalogue/wraps.h"
#include "frame/colours.h"
#include "frame/control.h"
#include "frame/sounds.h"
#include "garage/garage.h"
#include "save/game_data.h"
#include "save/notices.h"

namespace tavrelo {

namespace {

constexpr text8 title{"AJUSTE PLOTAGEM",          "DECALS TUNING", "AJUSTE DE VINILOS", "REGOLAZIONE DECALCOMANIE",
                      "RÉGLAGE DES AUTOCOLLANTS", "贴花调校",      "НАСТРОЙКА ВИНИЛОВ", "バイナル調整"};

// What cancel puts back and apply keeps. The picture itself is not among them.
const std::initializer_list<look_field> placement{&CarData::plot_x, &CarData::plot_y, &CarData::plot_angle,
                                                  &CarData::plot_scale, &CarData::plot_alpha};

constexpr move_button buttons[] = {
    {move_button::up, {1135, 250}},        {move_button::down, {1135, 340}},
    {move_button::left, {1070, 295}},      {move_button::right, {1200, 295}},
    {move_button::clockwise, {1060, 360}}, {move_button::anticlockwise, {1060, 430}},
    {move_button::smaller, {1210, 360}},   {move_button::larger, {1210, 430}},
};

// Why a picture is no good.
struct picture_notice : drifting_words {
    // Set by refused() right after creation and read unchecked when drawn. The text must outlive
    // the notice, as only its address is held.
    const text8* why = nullptr;
    void draw_screen() override { draw_words((*why)()); }
};

// Null means that the picture is fine. Otherwise the reason is shown and true is returned.
bool refused(const text8* why) {
    if (!why) return false;
    create<picture_notice>(0, 0, "System").why = why;
    play_audio("snd_error");
    return true;
}

// Any other decal that is only being tried on comes off: a built-in one has not been paid for.
void apply(fitting& car, bool among_own_pictures) {
    bool takes_picture = among_own_pictures && car.shown.plot_index == own_picture;
    // Checked before anything is kept, so a faulty picture leaves the owned placement alone too.
    if (takes_picture && refused(plot_fault(car.shown.plot_filename))) return;
    CarData& own = car.owned();
    // Placement and picture must reach the owned car before car.shown is overwritten with it, or
    // they would be lost.
    car.keep(placement);
    if (takes_picture) own.plot_index = own_picture, own.plot_filename = car.shown.plot_filename;
    car.shown = own;
    create<alert_plot_save>(0, 0, "System");
    // Without a decal on the owned car nothing is saved, nor while an alert_save is already there.
    if (own.plot_index != no_decal && !first<alert_save>()) SaveGame();
}

}  // namespace

void decal_page::open() {
    plot_type = built_in;
    // The folder is read at the first opening only; after that the refresh button reads it again.
    if (!std::exchange(plot_scanned, true)) scan_plot_imports();
}

void decal_page::take_in(const answer& picked) {
    if (picked.type == "no filepicker") show_save_notice(alert_save::no_picker);
    else refused(plot_picked(picked.result));
}

void decal_page::run(fitting& car, bool owns_selected, object& asker) {
    if (owns_selected || shows_imported()) run_editor(car);
    // This can read the folder again, so the check for a missing file has to follow it. Its binary
    // search needs plot_imported() to be sorted.
    if (shows_imported()) run_folder(car, asker);
    // Whenever the folder is read, the file that is tried on may be gone.
    if (car.shown.plot_index == own_picture && !std::ranges::binary_search(plot_imported(), car.shown.plot_filename))
        car.shown.plot_index = no_decal;
    if (take_next_tab({165, 332})) plot_type = shows_imported() ? built_in : imported;
    if (page_tab({65, 200, 265, 250}, plot_text::plotagens(), plot_type == built_in)) plot_type = built_in;
    // A new grid starts at the top of the list.
    if (page_tab({65, 260, 265, 310}, plot_text::importar(), plot_type == imported)) plot_type = imported, _grid = {};
}

// Who keeps moving it gets faster.
double decal_page::hold_factor() {
    constexpr button keys[] = {'A', 'D', 'W', 'S', 'Q', 'E', key::control, key::shift, key::left_click};
    bool moving = std::ranges::any_of(keys, held) || gamepad_any_pressed() || right_stick_step(pad::right_x);
    hold_timer = moving ? hold_timer + frame.dt : 0;
    // The factor stays 1 until the timer passes 25, is 4 at 50 and stops at 6, shortly before 67.
    // Letting go of everything starts again from 0.
    return std::clamp(1 + (hold_timer - 25) * 0.12, 1.0, 6.0);
}

void decal_page::run_editor(fitting& car) {
    CarData& shown = car.shown;
    // plot_x alone marks a decal that has not been placed. The mark must be gone before the
    // movement below is added to it.
    if (shown.plot_x == never_placed) shown.plot_x = shown.plot_y = 0;

    draw_garage_box({972, 176, 1270, 524});
    draw_page_label({1121, 202}, title(), amber, 0.9, 280);
    _opacity.run({985, 260, 1005, 460}, in_twenty_steps(0.25, 1), shown.plot_alpha, take_side_slider_steps());
    // Multiplied by the frame's time, so that the speed does not depend on the frame rate. With dt
    // 1 and a factor of 4, a sideways step is 1.6.
    double pace = hold_factor() * frame.dt;
    moves made = run_move_buttons(buttons);
    shown.plot_x += 0.4 * made.x * pace;
    shown.plot_y += 0.4 * made.y * pace;
    shown.plot_angle += 1.2 * made.angle * pace;
    shown.plot_scale = std::clamp(shown.plot_scale + 0.004 * made.size * pace, -1.0, 1.0);
    draw_hint({1135, 295}, "(W/A/S/D)", "spr_stick_left");
    draw_hint({1060, 395}, "(Q/E)", {pad::left_shoulder, pad::right_shoulder});
    draw_hint({1210, 395}, "(CTRL/SHIFT)", {pad::left_trigger, pad::right_trigger});
    draw_hint({1003, 495}, "(ENTER)", "spr_pad_a");

    if (page_button(box::around(1080, 495, 100, 35), apply_label()) | take_any({key::enter, pad::a}))
        apply(car, shows_imported());
    // Only the placement goes back; a picture that is being tried on stays on the car.
    if (page_button(box::around(1190, 495, 100, 35), cancel_label())) car.undo(placement);
}

void decal_page::run_folder(fitting& car, object& asker) {
    CarData& shown = car.shown;
    bool wears_one = shown.plot_index == own_picture;
    draw_page_plate({356, 40, 970, decal_grid::area.bottom + 14});
    if (const std::string* chosen = _grid.run(wears_one ? shown.plot_filename : std::string_view{})) {
        // The name is copied here, before the buttons below can read the folder again and change
        // the list that chosen points into.
        shown.plot_index = own_picture, shown.plot_filename = *chosen;
        // A faulty picture is still tried on, with a notice, so that it can be deleted. It is
        // apply() that turns it down.
        refused(plot_fault(*chosen));
    }
    if (page_button({510, 60, 690, 92}, plot_text::importar_btn())) plot_import_png(asker);
    if (page_button({706, 60, 826, 92}, plot_text::atualizar())) scan_plot_imports(), _grid = {};
    // Also a file that cannot be shown: there is no other way to be rid of it.
    if (_deleting.accepts(page_button({842, 60, 962, 92}, plot_text::excluir(), wears_one, _deleting.clarity())))
        plot_delete_png(shown.plot_filename);
}

}  // namespace tavrelo
