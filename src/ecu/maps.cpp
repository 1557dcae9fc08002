// The unit's graphs: ignition and injection by engine speed and by boost, boost and nitrous by gear. One point is
// selected and can be changed, and a light column shows where the engine is.
#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "car/physics.h"
#include "ecu/pages.h"
#include "ecu/state.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "player/state.h"

namespace tavrelo {

namespace {

// Turns the index of a point into what it stands for, and tells where the engine is on the same
// scale. On by_revs, index 4 is 800 + 4 * 400 = 2400 RPM.
struct graph_axis {
    double first, step;
    const char* measure;
    // A plain function, so that a constant table can hold it and still read the driving state anew
    // at each call.
    double (*live)();

    // Steps of 0.2 are not exact in binary; rounding to one decimal makes index 3 of by_boost -0.2
    // and not a long fraction.
    double at(int index) const { return std::round((first + step * index) * 10) / 10; }
};
constexpr graph_axis by_revs{800, 400, " RPM", [] { return driving.rpm; }};
constexpr graph_axis by_boost{-0.8, 0.2, " bar", [] { return driving.turbo_pressure; }};
constexpr graph_axis by_gears{1, 1, " GEAR", [] { return double(driving.gear); }};

struct graph {
    // Kept as a reference because draw_grid tells the gears from the other axes by address; a copy
    // of by_gears would lose its labels.
    const graph_axis& axis;
    stepping values;
    const char* measure;
    double margin;    // that the scale leaves above and below the first point
    double span = 0;  // of the scale; 0 as the values need it
};

constexpr box outline{-210, -41, 210, 60}, plot{-193, -37, 193, 43};
constexpr box minus_button{-98, 83, -48, 120}, plus_button{48, 83, 97, 120};
// The first box of each pair is an arrow in the title bar, the second lies beside the value.
// Either one moves the selection.
constexpr box previous_zones[] = {{-215, -80, -159, -44}, {-218, 72, -197, 124}};
constexpr box next_zones[] = {{157, -80, 210, -44}, {195, 72, 218, 124}};

// Whatever it was before, it has one decimal afterwards.
void edit(velkarotech_object& unit, double& value, const stepping& how, const box& minus, const box& plus) {
    // The pad's up and down work beside the two buttons. Rounding happens just while something is
    // held: 12.34 stays so until plus is pressed, then becomes 12.44 and is stored as 12.4.
    bool raises = unit.pointer.holds(plus), lowers = !raises && unit.pointer.holds(minus);
    if (step_value(value, how, unit.timers[0], lowers || unit.pointer.vk_down_held(),
                   raises || unit.pointer.vk_up_held()))
        value = round_half_up(value * 10) / 10;
}

// Lives for one frame and works on the map itself through the span, so an edit is in the car's
// record at once. What must last, the selection and the timers, is kept in the unit. The map may
// not be empty.
class graph_page {
  public:
    graph_page(velkarotech_object& shown_on, const graph& kind, std::span<double> map)
        : unit{shown_on}, how{kind}, values{map}, count{int(map.size())} {}

    // The order matters. The edit comes first so that the scale fits the new value, and the scale
    // comes before select, whose tests of where the pointer is depend on it.
    void show(std::string_view title, color accent) {
        // The selection is carried from one graph to the next, which may be shorter: index 12 on a
        // map of 5 points becomes 4.
        unit.selected_index = std::min(unit.selected_index, count - 1);
        edit(unit, values[unit.selected_index], how.values, minus_button, plus_button);
        fit_scale();
        select();
        draw_title(title, accent);
        // The negative scale mirrors the sprite, so one picture serves for both arrows.
        for (double side : {-1, 1})
            draw_sprite("spr_arrow_vk", 0, side * 190, -63, {.xscale = side * 0.5, .yscale = 0.5});
        draw_grid();
        draw_curve(accent);
        draw_value();
    }

  private:
    velkarotech_object& unit;
    const graph& how;
    std::span<double> values;
    const int count;
    // Set by fit_scale; until then place_of gives heights that do not belong to this map.
    double lowest = 0, span = 1;

    // Values from 10 to 30 that start with 10, with a margin of 5, give a scale from 5 to 30. The
    // margin also keeps a flat map from a span of zero: when it is 0 throughout, the scale runs
    // from -5 to 5 and the line lies in the middle.
    void fit_scale() {
        auto [least, most] = std::ranges::minmax(values);
        lowest = std::min(least, values[0] - how.margin);
        span = how.span > 0 ? how.span : std::max(most, values[0] + how.margin) - lowest;
    }
    point place_of(int index) const {
        // A map of one point would divide by zero; with at least 1 below the line it stands at the
        // left edge.
        return {lerp(plot.left, plot.right, double(index) / std::max(count - 1, 1)),
                lerp(plot.bottom, plot.top, share((values[index] - lowest) / span))};
    }
    box column_of(int index) const {
        // Half the distance between two points at most, so that neighbouring columns meet but do
        // not overlap. With 5 points that would be 48 px, and the limit of 10 applies; with 30 it
        // is about 6.7.
        double x = place_of(index).x, half = std::min(10.0, plot.width() / std::max(count - 1, 1) / 2);
        return {x - half, plot.top, x + half, plot.bottom};
    }
    bool pointed_at(int index) const {
        return std::hypot(unit.pointer.at().x - place_of(index).x, unit.pointer.at().y - place_of(index).y) <= 8;
    }
    // Between two, the lower one.
    int live_point() const {
        // Gives the nearest point: 1100 rpm is place 0.75 and goes to index 1, while 1000 is 0.5,
        // exactly between, and goes to 0. Beyond the ends of the axis the first or last point is
        // taken.
        double place = (how.axis.live() - how.axis.first) / how.axis.step;
        return int(bounded(std::ceil(place - 0.5 - tolerance), 0, count - 1));
    }

    void select() {
        // The selection goes round at both ends. Adding count first is needed because the
        // remainder of a negative number is negative: -1 with 5 points becomes 4.
        auto choose = [&](int index) { unit.selected_index = (index + count) % count, beep(); };
        auto clicked = [&](const box& zone) { return unit.pointer.clicks(zone); };
        if (std::ranges::any_of(previous_zones, clicked) || unit.pointer.vk_left_pressed())
            choose(unit.selected_index - 1);
        if (std::ranges::any_of(next_zones, clicked) || unit.pointer.vk_right_pressed())
            choose(unit.selected_index + 1);
        // A point can be hit in its column or within 8 px of its dot. The outline is widened by
        // the same 8, and its click is asked about only for a dot under the pointer.
        for (int each = 0; each < count; each++)
            if (unit.clicks_after_delay(column_of(each)) || (pointed_at(each) && clicked(outline.grown(8))))
                choose(each);
    }

    void draw_grid() const {
        fill_box(outline, lcd::panel, 1, 4);
        for (double level : {0.0, 0.25, 0.5, 0.75, 1.0})
            draw_line(plot.left, lerp(plot.top, plot.bottom, level), plot.right, lerp(plot.top, plot.bottom, level),
                      white, 0.08);
        for (int each = 0; each < count; each++) {
            double x = place_of(each).x;
            // Gears are few and get a label each; on the other axes every fourth point has one,
            // beginning with the first.
            bool named = each % 4 == 0 || &how.axis == &by_gears;
            draw_line(x, plot.top, x, 47, white, named ? 0.3 : 0.1);
            // Adding 0.0 keeps a rounded negative zero from showing as -0.
            if (named) write_lcd({x, 54}, fmt::format("{}", how.axis.at(each) + 0.0), 0.42, lcd::dim);
        }
        draw_line(plot.left, 47, plot.right, 47, white, 0.6, 1.5);
        fill_box(column_of(live_point()), white, 0.22, 3);
        // Drawn after the light column of the engine, so the selection stays visible when both are
        // on one point.
        fill_box(column_of(unit.selected_index), lcd::orange, 0.4, 3);
    }

    void draw_curve(color accent) const {
        for (int each = 1; each < count; each++) {
            point from = place_of(each - 1), to = place_of(each);
            // The four corners go upper, lower, upper, lower, as a strip needs them, and the
            // colour fades towards the axis line at y 47.
            const vertex below[] = {{from.x, from.y, accent, 0.3},
                                    {from.x, 47, accent, 0.03},
                                    {to.x, to.y, accent, 0.3},
                                    {to.x, 47, accent, 0.03}};
            fill_strip(below);
            draw_line(from.x, from.y, to.x, to.y, lcd::green, 1, 2);
        }
        // A second pass, so that the dots cover the ends of the lines on both sides.
        for (int each = 0; each < count; each++) {
            auto [x, y] = place_of(each);
            bool selected = each == unit.selected_index;
            double radius = selected ? 6 : 4;
            fill_circle(x, y, radius, lcd::green);
            // The smaller circle leaves a green rim of 1.2 px. Selected outranks pointed at.
            fill_circle(x, y, radius - 1.2, selected ? lcd::yellow : pointed_at(each) ? lcd::red : white);
        }
    }

    void draw_value() const {
        draw_sprite("spr_vk_parameter", 0, 0, 98);
        for (auto& zone :
             {minus_button, plus_button, previous_zones[0], previous_zones[1], next_zones[0], next_zones[1]})
            light_up(unit, zone);
        write_lcd({0, 73}, number_text(how.axis.at(unit.selected_index)) + how.axis.measure, 0.62);
        write_lcd({0, 101}, fmt::format("{:.1f}{}", values[unit.selected_index], how.measure), 1.05, lcd::yellow,
                  {.face = &LM, .width = 84});
    }
};

// Ignition and injection have the same pages.
struct map_set {
    text8 title;
    color accent;
    text8 rows[3];  // also the titles of the two graphs
    // In the order of the first two rows, and of the maps that are handed to map_pages; the third
    // row is the quick adjustment and has no graph.
    graph graphs[2];
    text8 quick_title, quick_about;
    const char* measure;
};
constexpr map_set ignition{
    .title{"Ajuste dos Mapas de Ignição", "Ignition Map Adjustment", "Ajuste de Mapas de Encendido",
           "Regolazione Mappe Accensione", "Réglage des Cartos d'Allumage", "点火MAP图调节", "Настройка карт зажигания",
           "点火マップの調整"},
    .accent = lcd::yellow,
    .rows = {{"Mapa principal de ignição", "Main Ignition Map", "Mapa principal de encendido",
              "Mappa principale accensione", "Carto principale d'allumage", "主点火MAP图", "Основная карта зажигания",
              "メイン点火マップ"},
             {"Compensação por MAP", "MAP Compensation", "Compensación por MAP", "Compensazione per MAP",
              "Compensation par MAP", "进气压力补偿", "Коррекция по MAP", "MAP補正"},
             {"Ajuste rápido de ignição", "Quick Ignition Adjustment", "Ajuste rápido de encendido",
              "Regolazione rapida accensione", "Réglage rapide de l'allumage", "快速点火调节",
              "Быстрая настройка зажигания", "点火のクイック調整"}},
    .graphs = {{by_revs, {-60, 60}, " °", 5}, {by_boost, {-60, 60}, " °", 10, 120}},
    .quick_title{"Ajuste rápido de Ignição", "Quick Ignition Adjustment", "Ajuste rápido de encendido",
                 "Regolazione rapida accensione", "Réglage rapide de l'allumage", "快速点火调节",
                 "Быстрая настройка зажигания", "点火のクイック調整"},
    .quick_about{"Avançar ou atrasar\ntodo o mapa", "Advance or retard\nthe entire map",
                 "Adelantar o retrasar\ntodo el mapa", "Anticipa o ritarda\ntutta la mappa",
                 "Avancer ou retarder\ntoute la carto", "整体提前\n或推迟", "Сдвинуть раньше или позже\nвсю карту",
                 "マップ全体を\n進角・遅角"},
    .measure = "°",
};
// Here boost is the main axis and engine speed the compensation, the reverse of ignition. The maps
// in injection_pages follow this order, and swapping one without the other would show values on
// the wrong axis.
constexpr map_set injection{
    .title{"Ajuste dos Mapas de Injeção", "Injection Map Adjustment", "Ajuste de Mapas de Inyección",
           "Regolazione Mappe Iniezione", "Réglage des Cartos d'Injection", "喷油MAP图调节", "Настройка карт впрыска",
           "噴射マップの調整"},
    .accent = lcd::blue,
    .rows = {{"Mapa principal de injeção", "Main Injection Map", "Mapa principal de inyección",
              "Mappa principale iniezione", "Carto principale d'injection", "主喷油MAP图", "Основная карта впрыска",
              "メイン噴射マップ"},
             {"Compensação por rotação", "RPM Compensation", "Compensación por RPM", "Compensazione per giri",
              "Compensation par régime", "转速补偿", "Коррекция по оборотам", "回転数補正"},
             {"Ajuste rápido do mapa principal", "Quick Main Map Adjustment", "Ajuste rápido del mapa principal",
              "Regolazione rapida mappa principale", "Réglage rapide de la carto principale", "快速调节主MAP图",
              "Быстрая настройка основной карты", "メインマップのクイック調整"}},
    .graphs = {{by_boost, {0, 110}, " %", 10}, {by_revs, {-100, 100}, " %", 5}},
    .quick_title{"Ajuste rápido do mapa principal", "Quick Main Map Adjustment", "Ajuste rápido del mapa principal",
                 "Regolazione rapida mappa principale", "Réglage rapide de la carto principale", "快速调节主MAP图",
                 "Быстрая настройка основной карты", "メインマップのクイック調整"},
    .quick_about{"Mapa principal de injeção\ntodo mapa A:", "Main Injection Map\nentire Map A:",
                 "Mapa principal de inyección\ntodo el mapa A:", "Mappa principale iniezione\ntutta la mappa A:",
                 "Carto principale d'injection\ntoute la carto A :", "主喷油MAP图\n整张图A：",
                 "Основная карта впрыска\nвся карта A:", "メイン噴射マップ\nマップA全体："},
    .measure = "%",
};

// Shows either the list of rows, one of two graphs or the quick adjustment, and then the footer,
// which they share. The number of a chosen row becomes the page, and less one it is the index of
// the graph and its map, so rows, pages and maps must keep one order.
void map_pages(velkarotech_object& unit, const map_set& set, std::array<std::span<double>, 2> maps,
               double& adjustment) {
    // Read once: when a row is chosen below, the footer of this frame still acts for the page that
    // was drawn.
    const int page = unit._page;
    const bool on_graph = page == map_page::main_map || page == map_page::compensation;
    if (on_graph) {
        graph_page{unit, set.graphs[page - 1], maps[page - 1]}.show(set.rows[page - 1](), set.accent);
    } else if (page == map_page::quick_adjustment) {
        edit(unit, adjustment, {-100, 100}, minus_box(0), plus_box(0));
        draw_sheet(set.quick_title(), set.accent);
        write_lcd({0, 5}, set.quick_about(), 0.75);
        draw_column(unit, 0, adjustment, set.measure);
    } else if (int row = list(unit, set.title(), set.accent, set.rows)) {
        // Edits go straight into the record, so cancelling needs a copy from before the first of
        // them. The quick adjustment is left out because maps has no third entry.
        if (row != map_page::quick_adjustment) std::ranges::copy(maps[row - 1], unit.backup.begin());
        unit.turn_to(row), beep();
    }

    footer_press pressed = footer(unit);
    if (on_graph) name_confirming_key();
    // Puts back the map as it was when its row was chosen; confirming has nothing to write, as the
    // values are already there.
    if (pressed == footer_press::cancel && on_graph)
        std::copy_n(unit.backup.begin(), maps[page - 1].size(), maps[page - 1].begin());
    // The list leads back to the menu; from the other pages the one named by ecu.menuvk is opened
    // again.
    if (pressed != footer_press::none) unit.open(page == page_list ? unit_page::menu : ecu.menuvk);
}

// One point for each gear, within the size of the table: 5 gears take the first 5 entries. With no
// gears one is left, since graph_page cannot work on an empty map.
std::span<double> of_the_gears(std::span<double> table) {
    return table.first(std::clamp<std::size_t>(driving.gear_ratios.size(), 1, table.size()));
}

}  // namespace

void ignition_pages(velkarotech_object& unit) {
    CarData& record = unit.record();
    // Stepping bounds a value just while a button is held; this brings a stored one into range as
    // soon as its page shows.
    if (unit._page == map_page::quick_adjustment) record.ajuste_ignicao = bounded(record.ajuste_ignicao, -100, 100);
    map_pages(unit, ignition, {record.vignicao, record.compensacao_map}, record.ajuste_ignicao);
}

void injection_pages(velkarotech_object& unit) {
    CarData& record = unit.record();
    map_pages(unit, injection, {record.vinjecao, record.compensacao_rpm}, record.ajuste_injecao);
}

// No copy is taken here: changes stay in the record, and either footer button simply leads back to
// the menu.
void boost_page(velkarotech_object& unit) {
    static constexpr graph caps{by_gears, {0, 5}, " bar", 5};
    constexpr text8 title{"Ajuste de Turbo",  "Turbo Adjust", "Ajuste de Turbo",   "Regolazione Turbo",
                          "Réglage du Turbo", "涡轮调节",     "Настройка наддува", "ブースト調整"};
    graph_page{unit, caps, of_the_gears(unit.record().turbo_vk)}.show(title(), lcd::blue);
    if (footer_pressed(unit)) unit.open(unit_page::menu);
}

void nitrous_gears_page(velkarotech_object& unit) {
    static constexpr graph shots{by_gears, {0, 2}, " psi", 5};
    // Uses the same graph as the boost, one shot per gear from 0 to 2 in steps of 0.1, and draws
    // no footer of its own.
    graph_page{unit, shots, of_the_gears(unit.record().nitrovk_gear)}.show(nitrous_title(), lcd::blue);
}

}  // namespace tavrelo
