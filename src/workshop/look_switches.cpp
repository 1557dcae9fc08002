/*
 * Runs the free switches beside the catalogue: a list of rows for the body page or the wheel page,
 * and the tabs that say which axle new wheels are for. Each page builds its rows anew in every
 * call from the player's record, and cuts the list down to what his car has. run_rows() then
 * handles drawing, selection and toggling for both, and writes a toggled field into the record at
 * once.
 */
#include "workshop/look_switches.h"

#include <algorithm>

#include "car/physics.h"
#include "catalogue/codes.h"
#include "frame/colours.h"
#include "frame/text.h"
#include "player/state.h"
#include "workshop/page_controls.h"

namespace tavrelo {

namespace {

constexpr text8 intercooler_look{"Visual do Intercooler",   "Intercooler Visual",      "Visual del Intercooler",
                                 "Visual dell'Intercooler", "Visuel de l'Intercooler", "中冷器外观",
                                 "Визуал интеркулера",      "インタークーラー外観"};
constexpr text8 blower_label{"Visual do Supercharger",  "Supercharger Visual",     "Visual del Supercharger",
                             "Visual del Supercharger", "Visuel du Supercharger",  "机械增压外观",
                             "Визуал компрессора",      "スーパーチャージャー外観"};
constexpr text8 axle_labels[] = {
    // by vude_axles
    {"Rodas\nSincronizadas", "Synchronized\nWheels", "Ruedas\nSincronizadas", "Ruote\nSincronizzate",
     "Roues\nSynchronisées", "同步\n车轮", "Синхронные\nколёса", "同期\nホイール"},
    {"Rodas\nTraseiras", "Rear\nWheels", "Ruedas\nTraseras", "Ruote\nPosteriori", "Roues\nArrière", "后轮",
     "Задние\nколёса", "リア\nホイール"},
    {"Rodas\nDianteiras", "Front\nWheels", "Ruedas\nDelanteras", "Ruote\nAnteriori", "Roues\nAvant", "前轮",
     "Передние\nколёса", "フロント\nホイール"},
};
constexpr text8 driven_only{
    "Apenas no pneu que traciona",  "Only on drive wheels", "Solo en ruedas motrices",   "Solo sulle ruote motrici",
    "Seulement sur roues motrices", "仅在驱动轮上",         "Только на ведущих колесах", "駆動輪のみ"};
constexpr text8 all_wheels{"Em todos os pneus",    "On all wheels", "En todas las ruedas", "Su tutte le ruote",
                           "Sur toutes les roues", "在所有车轮上",  "На всех колесах",     "すべてのホイールに"};
constexpr text8 no_letters{"Pneu sem texto",  "Tire without text", "Neumático sin texto", "Pneumatico senza testo",
                           "Pneu sans texte", "无文字轮胎",        "Шина без текста",     "テキストなしタイヤ"};

}  // namespace

void look_switches::run_for_body(fitting& car) {
    const CarData& own = car.owned();
    const row rows[] = {{&CarData::visual_inter, intercooler_look, own.visual_inter == 1},
                        {&CarData::visual_blower, blower_label, own.visual_blower == 1}};
    // The intercooler row needs an intercooler; the other needs a supercharger and the leave of
    // driving.autorized_blower.
    bool cooler = own.intercooler > 0, blower = is_supercharger(own.turbo) && driving.autorized_blower;
    // The offset skips the first row when there is no intercooler, and the sum is the number of
    // rows left. With only the supercharger that is one row from index 1, with both two from index
    // 0, with neither an empty list.
    run_rows(car, std::span{rows}.subspan(!cooler, cooler + blower), 250);
}

void look_switches::run_for_wheels(fitting& car, vude_pecas& catalogue) {
    const CarData& own = car.owned();
    // Starts from the present choice, moved on by one if TAB was pressed and wrapping after the
    // last. A click on a tab below overrules it.
    int wanted = (workshop.rodas_sync + take_next_tab({934, 250})) % int(std::size(axle_labels));
    for (auto axles : {vude_axles::both, vude_axles::rear, vude_axles::front}) {
        bool active = axles == workshop.rodas_sync;
        box area = box::around(462 + 178 * axles, 250, 172, 54);
        // The tab gets no text of its own, because the label has two lines and is drawn over it
        // with its own spacing.
        if (page_tab(area, "", active)) wanted = axles;
        draw_text_ext_outline(area.middle().x, 250, axle_labels[axles](), ink, active ? ink : cream, active ? 0 : 2,
                              0.85, 0.85, 20, 162);
    }
    if (wanted != workshop.rodas_sync) {
        workshop.rodas_sync = vude_axles::which(wanted);
        // The catalogue jumps to the wheel now shown on the chosen axle. For both axles together
        // the rear one stands in.
        catalogue.selected_option = int(wanted == vude_axles::front ? car.shown.roda_dian : car.shown.roda);
    }
    // Never ticked: this row tells its state by changing its label.
    const row rows[] = {{&CarData::traciona, own.traciona ? driven_only : all_wheels, false},
                        {&CarData::pneu_texto, no_letters, own.pneu_texto == 1}};
    // Drag tyres get both rows, slicks only the first, since the comparison then counts as 1, and
    // other tyres none.
    run_rows(car, std::span{rows}.first(own.pneu == drag_tyres ? 2 : own.pneu == slicks), 305);
}

void look_switches::run_rows(fitting& car, std::span<const row> rows, double first_y) {
    // Also guards the clamp below, which must not be given an upper bound of -1.
    if (rows.empty()) return;
    int last = int(rows.size()) - 1;
    // The selection is shared by both pages, so it is first pulled in to the last row of this one.
    // It stops at the ends and does not wrap.
    menu_sel = std::clamp(std::min(menu_sel, last) + take_down() - take_up(), 0, last);
    for (int i = 0; i <= last; i++) {
        double y = first_y + 50 * i;
        box area = box::around(640, y, 400, 40);
        fill_box(area, night, 0.93, 10);
        draw_box(area, i == menu_sel ? amber : faded, 1, 2, 10);
        if (rows[i].field != &CarData::traciona) draw_box(box::around(area.left + 25, y, 22, 22), faded, 1, 2, 4);
        if (rows[i].ticked)
            draw_sprite("spr_verify", 0, area.left + 27, y - 2, {.xscale = 0.4, .yscale = 0.4, .tint = mint});
        draw_text_outline(area.left + 50, y, rows[i].label(), ink, cream, 2, {.h = halign::left, .width = 335});
        if (i == menu_sel) draw_hint({area.right + 34, y}, "(SHIFT)", "spr_quad");
        // A click works on any row, the key only on the highlighted one. A click does not move the
        // highlight.
        if (!take_click(area) && !(i == menu_sel && take_any({key::shift, pad::x}))) continue;
        // The fields are doubles used as flags: 0 becomes 1, and anything else becomes 0.
        car.shown.*rows[i].field = !(car.shown.*rows[i].field);
        // Only this field is written, so wheels or parts that are merely being tried on stay out
        // of the record. The tick was read from the record earlier and follows in the next frame.
        car.keep({rows[i].field});
    }
}

}  // namespace tavrelo
