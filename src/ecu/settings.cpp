// The unit's pages of switches and limits: launch control, and everything under Config.
#include "car/unit.h"
#include "ecu/controls.h"
#include "ecu/pages.h"
#include "ecu/state.h"
#include "ecu/tune_file.h"
#include "frame/colours.h"
#include "player/state.h"
#include "save/state.h"

namespace tavrelo {

namespace {

// Texts here give their languages in one order: Portuguese, English, Spanish, Italian, French,
// Chinese, Russian, Japanese. The two titles differ in the Portuguese alone.
constexpr text8 list_title{"Configuração", "Settings", "Configuración", "Impostazioni",
                           "Paramètres",   "设置",     "Настройки",     "設定"},
    switches_title{"Configurações", "Settings", "Configuración", "Impostazioni",
                   "Paramètres",    "设置",     "Настройки",     "設定"};
// The number of the chosen row goes straight to turn_to() as the page, so the order of these rows
// and the values of settings_page have to agree. 0 means that no row was chosen.
constexpr text8 settings_rows[] = {
    {"ShiftLight, Avisos, Importar/Exportar Mapa", "ShiftLight, Warn, Import/Export Map",
     "Shift Light, Avisos, Importar/Exportar Mapa", "Shift Light, Avvisi, Importa/Esporta Mappa",
     "Shift Light, Alertes, Importer/Exporter Carto", "换挡灯、警告、导入/导出MAP图",
     "Shift Light, предупреждения, импорт/экспорт", "シフトライト、警告、マップの読込/書出"},
    everywhere("RPM"),
    everywhere("Cut-off"),
    {"Nitro", "Nitrous", "Nitro", "Nitro", "Nitro", "氮气", "Нитро", "ニトロ"}};
constexpr text8 nitrous_rows[] = {{"Ativação do Nitro", "Nitro activation", "Activación del Nitro", "Attivazione Nitro",
                                   "Activation du Nitro", "氮气启用条件", "Включение нитро", "ニトロの作動"},
                                  {"Marchas", "Gears", "Marchas", "Marce", "Vitesses", "档位", "Передачи", "ギア"}};
constexpr text8 warnings{"Avisos", "Warnings", "Avisos", "Avvisi", "Alertes", "警告", "Предупреждения", "警告"};
constexpr text8 import_map{"Importar Mapa",     "Import Map", "Importar Mapa", "Importa Mappa",
                           "Importer la Carto", "导入MAP图",  "Импорт карты",  "マップを読込"},
    export_map{"Exportar Mapa",     "Export Map", "Exportar Mapa", "Esporta Mappa",
               "Exporter la Carto", "导出MAP图",  "Экспорт карты", "マップを書出"};

constexpr box shift_light_switch{25, -30, 145, -4}, warnings_switch{25, 12, 145, 38};
constexpr box import_button{-95, 56, 95, 78}, export_button{-95, 98, 95, 120};
constexpr box switches_zones[] = {shift_light_switch, warnings_switch, import_button, export_button};
// The switch must stay first and the four column buttons behind it: settings_targets() cuts this
// array by place.
constexpr box switch_and_columns[] = {switch_bar, plus_box(left_column), minus_box(left_column), plus_box(right_column),
                                      minus_box(right_column)};

bool wide_button(velkarotech_object& unit, const box& zone, const char* label, color fill) {
    fill_box(zone, fill, 1, 6);
    light_up(unit, zone);
    write_lcd(zone.middle(), label, 0.7, ink, {.face = &LM});
    if (!unit.clicks_after_delay(zone)) return false;
    beep();
    return true;
}

void switches_page(velkarotech_object& unit) {
    draw_sheet(switches_title(), lcd::red);
    write_lcd({-185, -17}, "Shift Light", 0.75, white, {.h = halign::left});
    toggle(unit, shift_light_switch, unit.record().shiftlight);
    write_lcd({-185, 25}, warnings(), 0.75, white, {.h = halign::left});
    toggle(unit, warnings_switch, unit.record().avisos);
    for (double y : {4, 47, 88}) draw_line(-185, y, 185, y, white, 0.15);
    // The import ends later, when a file has been picked, so the unit goes along as the one to be
    // answered. The export is finished when its call returns.
    if (wide_button(unit, import_button, import_map(), lcd::blue)) ft_import_map(save.vehicles_array, unit);
    if (wide_button(unit, export_button, export_map(), lcd::yellow)) ft_export_map(save.vehicles_array);
}

// Shared by the rev limits and the nitrous window. The two values come by reference because they
// are the car's own fields; the steppings come from the caller since the two pages allow different
// ranges.
void rpm_columns(velkarotech_object& unit, double& highest, const stepping& high, double& lowest, const stepping& low) {
    write_lcd({left_column, 40}, "MAX RPM", 0.7, lcd::dim, {.face = &LM});
    step_column(unit, left_column, highest, "RPM", high);
    write_lcd({right_column, 40}, "MIN RPM", 0.7, lcd::dim, {.face = &LM});
    step_column(unit, right_column, lowest, "RPM", low);
}

// From idle to the limit, and beyond what the engine bears in red.
void draw_rev_range(const CarData& record) {
    // Maps 0 to highest_rev_limit onto x from -160 to 160, so half the limit lies at 0. Values
    // outside are held at the ends, and a band that does not end beyond its start is left out.
    auto band = [](double from, double to, color fill) {
        auto x = [](double rpm) { return -160 + 320 * std::clamp(rpm / highest_rev_limit, 0.0, 1.0); };
        if (to > from) fill_box({x(from), -22, x(to), -6}, fill);
    };
    band(0, highest_rev_limit, lcd::slate);
    band(record.minrpm, record.rpm, lcd::green);
    // Painted last, over the green: with max_rpm at 8000 and the limit set to 9000, the part from
    // 8000 to 9000 turns red. With a limit of 7000 nothing is drawn here.
    band(driving.max_rpm, record.rpm, lcd::red);
    // Twelve marks at elevenths of the bar, about 29 apart. They read as thousands of RPM as long
    // as highest_rev_limit is 11000.
    for (int mark = 0; mark <= 11; mark++) {
        double x = -160 + 320 * mark / 11.0;
        draw_line(x, -22, x, -6, lcd::panel, 1, 2);
        write_lcd({x, 4}, std::to_string(mark), 0.5, lcd::dim);
    }
}

void revs_page(velkarotech_object& unit) {
    CarData& record = unit.record();
    double most = driving.max_rpm * 1.5 > highest_rev_limit ? highest_rev_limit : driving.max_rpm * 1.25;
    draw_sheet("RPM", lcd::red);
    draw_rev_range(record);
    rpm_columns(unit, record.rpm, by_rpm(2000, most), record.minrpm, by_rpm(300, 3000));
}

void nitrous_pages(velkarotech_object& unit) {
    CarData& record = unit.record();
    if (unit._page_nitrous == nitrous_page::gears) {
        nitrous_gears_page(unit);
    } else if (unit._page_nitrous == nitrous_page::window) {
        draw_sheet(nitrous_title(), lcd::blue);
        main_switch(unit, record.nitrovk);
        // Both upper ends follow the car's rev limit: at 7000 the window's top can be set up to
        // 7000 and its bottom up to 6500.
        rpm_columns(unit, record.nitrovk_rpmmax, by_rpm(2000, record.rpm), record.nitrovk_rpmmin,
                    by_rpm(1000, record.rpm - 500));
    } else if (int row = list(unit, "Nitro", lcd::blue, nitrous_rows)) {
        unit.turn_to(settings_page::nitrous, row);
    }
}

}  // namespace

targets launch_targets() { return switch_and_columns; }

void launch_page(velkarotech_object& unit) {
    CarData& record = unit.record();
    draw_sheet("2-Step", lcd::red);
    main_switch(unit, record.shutdown);
    step_column(unit, left_column, record.twostep_rpm, "RPM", by_rpm(2000, 9000));
    step_column(unit, right_column, record.twostep_ign, "°", {-20, 50});
    if (footer_pressed(unit)) unit.open(unit_page::menu);
}

// Has to tell the pages apart as settings_pages() does, or the targets would not match what is
// drawn.
targets settings_targets(const velkarotech_object& unit) {
    switch (unit._page) {
        case settings_page::switches:
            return switches_zones;
        case settings_page::revs:
            // revs_page() draws no main switch, so the first target is dropped and the four
            // buttons remain. The cut-off page below is the reverse and keeps the switch alone.
            return targets{switch_and_columns}.subspan(1);
        case settings_page::cut_off:
            return targets{switch_and_columns}.first(1);
        case settings_page::nitrous:
            if (unit._page_nitrous == nitrous_page::window) return switch_and_columns;
            return {vk_rows, unit._page_nitrous == page_list ? std::size(nitrous_rows) : 0};
        default:
            return vk_rows;
    }
}

void settings_pages(velkarotech_object& unit) {
    switch (unit._page) {
        case settings_page::switches:
            switches_page(unit);
            break;
        case settings_page::revs:
            revs_page(unit);
            break;
        case settings_page::cut_off:
            draw_sheet("Cut-off", lcd::red);
            main_switch(unit, unit.record().cut_off);
            draw_sprite("spr_vk_cut_off", unit.record().cut_off == 1, 0, 70);
            break;
        case settings_page::nitrous:
            nitrous_pages(unit);
            break;
        default:
            if (int row = list(unit, list_title(), lcd::red, settings_rows)) unit.turn_to(row);
            if (unit._page >= settings_page::cut_off) beep();
    }
    if (!footer_pressed(unit)) return;
    // One step back at a time: from a nitrous page to the nitrous list, from there to the list of
    // settings, and from there to the menu. Pages without a second level depend on _page_nitrous
    // being page_list while they are shown; otherwise the footer would turn to the same page
    // again.
    if (unit._page == page_list) unit.open(unit_page::menu);
    else unit.turn_to(unit._page_nitrous == page_list ? page_list : unit._page);
}

}  // namespace tavrelo
