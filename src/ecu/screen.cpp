/*
 * Keeps a unit screen in being while the player drives a car that has the unit, and carries it
 * through each frame. begin_step closes the screen when it has no power, then turns keys and pad
 * into a page change or a pointer press. end_step listens for the opening keys if it is closed,
 * checks the engine, feeds the log and places the screen. draw hands the frame to the page named
 * by ecu.menuvk, and the pages answer the pointer as they draw, so edits happen there and not in
 * the steps.
 */
#include "ecu/screen.h"

#include <algorithm>
#include <utility>

#include "car/physics.h"
#include "car/road.h"
#include "car/unit.h"
#include "ecu/controls.h"
#include "ecu/dash.h"
#include "ecu/pages.h"
#include "ecu/state.h"
#include "ecu/tune_file.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/screens.h"
#include "overlays/state.h"
#include "frame/state.h"
#include "player/display.h"
#include "player/driven_car.h"
#include "player/state.h"
#include "race/state.h"
#include "team/state.h"
#include "world/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

constexpr text8 not_a_map{"Arquivo inválido ou corrompido.\nCertifique-se de usar um arquivo .vkmap gerado pelo jogo.",
                          "Invalid or damaged file.\nMake sure to use a .vkmap file made by the game.",
                          "Archivo no válido o dañado.\nUsa un archivo .vkmap creado por el juego.",
                          "File non valido o danneggiato.\nUsa un file .vkmap creato dal gioco.",
                          "Fichier invalide ou endommagé.\nUtilisez un fichier .vkmap créé par le jeu.",
                          "文件无效或已损坏。\n请使用游戏生成的.vkmap文件。",
                          "Файл повреждён или не подходит.\nНужен файл .vkmap, созданный игрой.",
                          "ファイルが無効か壊れています。\nゲームが作成した.vkmapを使ってください。"};

const screen_flag is_open{[] { return ecu.menuvk && first<velkarotech_object>(); }, holds::pause_key,
                          [] { ecu.menuvk = unit_page::closed; }};

constexpr double usual_scale = 1.4, highway_scale = 1.8;
constexpr box body{-253, -114, 253, 194};
constexpr box with_gauge{body.left, -256, body.right, body.bottom}, laptop{-445, -215, 445, 278};

bool has_unit() { return driven_record() && driven_record()->velkarotech == 1; }

// It only creates. The unit removes itself in its own steps once has_unit turns false.
struct unit_keeper : world_part {
    void step() override {
        bool drives = (on_road() || in_any_room({"Garage", "Dinamometro"})) && !team.emp_watch;
        if (drives && has_unit() && !first<velkarotech_object>()) create<velkarotech_object>(0, 0, "System");
    }
};
const world_part_kind<unit_keeper> kind{turn::driving_display};

// In the garage it has power only while the engine runs.
bool can_show() { return !run_interrupted() && (driving.engine || !in_room("Garage")); }

// By the bag, a fitting game or the jets. It waits below, and neither shows nor hears what is meant for them.
bool is_covered() { return held_back(holds::everything) || overlays.ajust; }

targets vk_get_targets(const velkarotech_object& unit) {
    switch (ecu.menuvk) {
        case unit_page::menu:
            return menu_targets();
        case unit_page::launch:
            return launch_targets();
        case unit_page::settings:
            return settings_targets(unit);
        case unit_page::logger:
            return logger_targets();
        case unit_page::log_viewer:
            return log_viewer_targets();
        case unit_page::ignition:
        case unit_page::injection:
            return {vk_rows, unit._page == page_list ? 3u : 0u};
        // Pages without targets, such as reset and boost, leave the pad no focus; B and Start
        // still reach their buttons through vk_xv_target.
        default:
            return {};
    }
}

point vk_xv_target(bool confirms) {
    return (ecu.menuvk == unit_page::log_viewer ? log_back_button : confirms ? confirm_button : cancel_button).middle();
}

void flip_to(int page) {
    ecu.menuvk = ecu.menuvk == page ? unit_page::closed : page;
    beep();
}

}  // namespace

// Needs a driven car with a record, as neither is tested here. The steps and draw return early
// without has_unit, before anything asks for it.
CarData& velkarotech_object::record() const { return *first<driven_car>()->record(); }

void velkarotech_object::open(int page) {
    ecu.menuvk = page;
    selected_index = 0;
    turn_to(page_list);
}

// Held buttons must not carry over to the new page, so the hold timers and the pointer's hold are
// cleared along with the restart of the delay.
void velkarotech_object::turn_to(int page, int page_nitrous) {
    _page = page, _page_nitrous = page_nitrous;
    _vk_delay = 1;
    timers = {};
    pointer.let_go();
}

void velkarotech_object::created() { ecu.ft_picker_veh = -1; }

void velkarotech_object::removed() {
    ecu.ft_picker_veh = -1;
    ecu.menuvk = unit_page::closed;
}

void velkarotech_object::answered(const answer& picked) {
    if (!ft_saf_async(picked)) refuses_file = true;
}

// --- Input.

void velkarotech_object::begin_step() {
    if (!has_unit()) return remove();
    // This works with the screen closed too, but not while a value is being typed, when R may
    // belong to the text.
    if (ecu.rec && can_show() && !editing_value() && take('R')) ecu.rec = false;
    if (!can_show()) ecu.menuvk = unit_page::closed;
    if (!ecu.menuvk) refuses_file = false;
    if (!ecu.menuvk || refuses_file || is_covered()) return pointer.rest();
    open_by_keys();
    // The comparisons here rely on the order of the page numbers: closed is 0, then dash, then
    // menu, then the pages with sub-pages or buttons of their own.
    if (ecu.menuvk <= unit_page::menu) _page = _page_nitrous = page_list;
    // Each sub-page has its own slot in the focus memory: 5 values of _page times 3 of
    // _page_nitrous make 15 to a page. Nitrous by gear, 4 and 2, is slot 14 of its fifteen. Page
    // 11 is the highest that fits in the 180 slots, and a sub-page outside these ranges would
    // share the slot of another.
    if (ecu.menuvk > unit_page::dash)
        pointer.follow_pad((ecu.menuvk * 5 + _page) * 3 + _page_nitrous, vk_get_targets(*this));
    else pointer.rest();
    // After follow_pad, which would clear the button that this presses.
    leave_by_keys();
}

void velkarotech_object::open_by_keys() {
    if (take(pad::right_stick)) flip_to(unit_page::dash);
    if (take(pad::select)) flip_to(unit_page::menu), pointer.wake();
    if (take_any({key::right_click, key::middle_click})) flip_to(unit_page::menu);
}

void velkarotech_object::leave_by_keys() {
    // The dash is driven with, so the pad's B stays the nitrous there.
    if (ecu.menuvk == unit_page::dash && take_any({key::escape, pad::start})) ecu.menuvk = unit_page::closed;
    if (ecu.menuvk <= unit_page::dash) return;
    bool cancels = take_any({pad::b, key::escape}), confirms = take(pad::start);
    // The menu closes directly. A deeper page gets a press on its own button instead, so the page
    // itself decides what leaving or confirming does. If both keys come in one frame, confirm
    // wins; in the log viewer both lead to the back button.
    if (cancels && ecu.menuvk == unit_page::menu) ecu.menuvk = unit_page::closed;
    else if ((cancels || confirms) && ecu.menuvk > unit_page::menu) pointer.press_at(vk_xv_target(confirms));
}

// A closed screen listens last: the pad's button for it also starts a race and clears the dyno's curves.
void velkarotech_object::end_step() {
    // Tested again because check_engine and place need the car and its record.
    if (!has_unit()) return remove();
    if (!ecu.menuvk && can_show()) open_by_keys();
    check_engine();
    if (driving.engine && !driven_car::is_held()) record_log();
    place();
}

void velkarotech_object::check_engine() {
    if (!driving.engine) aviso_engine = false;
    // The order of the tests matters. While race.drag_ui is on, the exchange isn't reached and the
    // flag stays false, so the check is put off, not lost. Otherwise it is set here and the check
    // runs once until the engine stops.
    if (!driving.engine || race.drag_ui || std::exchange(aviso_engine, true)) return;
    const CarData& car = record();
    if (std::min({car.vpistao, car.vbielas, car.vcomando, car.vcabecote, car.vvira, car.vbloco}) < 30)
        raise_unit_warning(driving, service_warning(), 120);
}

// --- Drawing.

// At the height of the car, but never beyond the edge of what is seen, and steady however fast it goes.
void velkarotech_object::place() {
    const object& car = *first<driven_car>();
    const box& all = ecu.menuvk == unit_page::log_viewer ? laptop : with_gauge;
    // The scale gives way when the view is too low. With the gauge the screen is 450 high, so on
    // the Avenida 1.8 would need 810; a view of 720 brings it down to 1.6.
    double scale = std::min(in_room("Avenida") ? highway_scale : usual_scale, view.height / all.height());
    how.xscale = how.yscale = scale;
    x = middle_of_view().x;
    // The limits put the top edge at the top of the view and the bottom edge at its bottom. In a
    // view of 720 at scale 1.4 that leaves y from 358.4 to 448.4 below view.y; when the height
    // sets the scale, both limits meet and the car's height no longer counts.
    y = bounded(car.y - 50, view.y - all.top * scale, view.y + view.height - all.bottom * scale);
}

void velkarotech_object::draw() {
    if (!ecu.menuvk || !has_unit() || !can_show() || is_covered()) return;
    drawn_at on_screen{x, y, how.xscale};
    // With frame.dt at 1 the delay runs out in about 20 draws. A refused file holds it at 1, so
    // the controls that wait for it stay dead under the notice.
    _vk_delay = refuses_file ? 1 : approach(_vk_delay, 0, 0.05 * frame.dt);
    if (ecu.menuvk != unit_page::log_viewer) {
        draw_wideband({0, -183}, 0.56, record());
        draw_unit_body();
    }
    draw_page();
    // It comes after the page, whose controls must have the first claim on the press. During a
    // refusal the press is left for the notice's OK button.
    if (!refuses_file) pointer.clicks(body);  // nothing behind it is hit
    draw_alert();
    // A graph's target has no width, so it gets no frame.
    if (const box* focus = pointer.focus(); focus && focus->width() > 0) draw_box(focus->grown(1), lcd::red, 1, 2.5, 5);
    if (world.dev) draw_for_developers();
}

void velkarotech_object::draw_page() {
    switch (ecu.menuvk) {
        case unit_page::dash:
            return draw_dash_page(record(), rpm_lerpiado);
        case unit_page::menu:
            return menu_page(*this);
        case unit_page::launch:
            return launch_page(*this);
        case unit_page::settings:
            return settings_pages(*this);
        case unit_page::reset:
            return reset_page(*this);
        case unit_page::boost:
            return boost_page(*this);
        case unit_page::logger:
            return logger_page(*this);
        case unit_page::log_viewer:
            return log_viewer_page(*this);
        case unit_page::ignition:
            return ignition_pages(*this);
        case unit_page::injection:
            return injection_pages(*this);
    }
}

void velkarotech_object::draw_alert() const {
    if (record().avisos != 1 || fuel_is_cut(record()) || driving.vk_warn <= 0) return;
    if (ecu.menuvk == unit_page::dash) draw_dash_alert();
    // The dash has its own alert; the menu and the log viewer show none.
    if (ecu.menuvk <= unit_page::menu || ecu.menuvk == unit_page::log_viewer) return;
    fill_box({-86, 135, 86, 166}, lcd::red, 1, 4);
    write_lcd({0, 143}, alert_label(), 0.55, lcd::yellow, {.face = &LM});
    write_lcd({0, 157}, driving.vk_name, 0.6, white, {.face = &LM, .width = 164});
}

void velkarotech_object::draw_for_developers() const {
    point at = pointer.at();
    // The offset from the pointer back to the screen's origin, in unscaled units: a pointer at x =
    // 100 under scale 1.4 reads -140.
    const std::pair<const char*, double> lines[] = {{"_x: ", -at.x * how.xscale},
                                                    {"_y: ", -at.y * how.xscale},
                                                    {"selected_rpm_index: ", selected_index},
                                                    {"_vk_delay: ", _vk_delay}};
    for (auto [label, value] : lines) {
        draw_text(at.x + 40, at.y - 20, label + number_text(value), {.xscale = 0.6, .yscale = 0.6});
        at.y += 20;
    }
}

void velkarotech_object::draw_screen() {
    // Stepped even when nothing is refused, so that the notice can fade out after OK. Text and
    // button wait until the panel is ready.
    refusal.step(refuses_file);
    if (refusal.fade == 0) return;
    auto [middle_x, middle_y] = whole_canvas.middle();
    fill_box(whole_canvas, black, refusal.fade);
    refusal.draw(middle_x, middle_y, 1, 0, 0);
    if (!refusal.ready()) return;
    draw_text_in(panel::part(middle_x, middle_y, -170, 70), not_a_map(), cream, 1.3);
    if (notice_button(middle_x, middle_y + 150, "OK")) refuses_file = false;
}

}  // namespace tavrelo
