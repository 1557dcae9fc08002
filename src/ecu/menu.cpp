// The unit's main menu, and the way back to the maps that it came with.
#include <fmt/format.h>

#include "car/breakdown.h"
#include "ecu/controls.h"
#include "ecu/pages.h"
#include "ecu/state.h"
#include "frame/colours.h"

namespace tavrelo {

namespace {

// The order counts for the pad: menu_targets hands the zones out in it, and a page's remembered
// focus starts at index 0, so the first visit rests on the dash tile. No two zones overlap, so the
// pointer is in one tile at most.
constexpr struct tile {
    int opens;
    box zone;
    text8 name;
    double label_x = 0;  // right of its middle, beside the picture; 0 below the picture
} tiles[] = {
    {unit_page::dash,
     {-215, -55, -60, 95},
     {"Painel de Instrumentos", "Instrument Panel", "Panel de Instrumentos", "Pannello Strumenti", "Tableau de Bord",
      "仪表盘", "Приборная панель", "計器パネル"}},
    {unit_page::launch, {-215, 110, -60, 165}, everywhere("2-Step"), 24},
    {unit_page::settings, {-45, 110, 70, 165}, everywhere("Config"), 20},
    {unit_page::reset,
     {80, 110, 210, 165},
     {"Resetar", "Reset", "Restablecer", "Ripristina", "Réinitialiser", "重置", "Сброс", "リセット"},
     20},
    {unit_page::boost, {-45, 40, 70, 95}, everywhere("Turbo"), 20},
    {unit_page::logger, {80, 40, 210, 95}, everywhere("Logger"), 20},
    {unit_page::injection,
     {80, -55, 210, 27},
     {"Injeção", "Injection", "Inyección", "Iniezione", "Injection", "喷油", "Впрыск", "燃料噴射"}},
    {unit_page::ignition,
     {-45, -55, 70, 27},
     {"Ignição", "Ignition", "Encendido", "Accensione", "Allumage", "点火", "Зажигание", "点火"}},
};
// A span of boxes needs them side by side in memory, so they are copied out of the tiles at
// compile time. The array is static, so the focus that points into it stays valid between frames.
constexpr auto zones = [] {
    std::array<box, std::size(tiles)> all;
    for (std::size_t each = 0; each < all.size(); each++) all[each] = tiles[each].zone;
    return all;
}();

constexpr text8 selected{"Selecionado: ", "Selected: ", "Seleccionado: ", "Selezionato: ",
                         "Sélection : ",  "已选择：",   "Выбрано: ",      "選択中："},
    nothing{"Nenhum", "None", "Ninguno", "Nessuno", "Aucun", "无", "Нет", "なし"};
constexpr text8 really_reset{"Você deseja resetar todas as configurações\nfeitas no VelkaroTech?",
                             "Do you want to reset all settings\nmade in VelkaroTech?",
                             "¿Quieres restablecer todos los ajustes\nhechos en VelkaroTech?",
                             "Vuoi ripristinare tutte le impostazioni\nfatte in VelkaroTech?",
                             "Voulez-vous réinitialiser tous les réglages\nfaits dans VelkaroTech ?",
                             "要重置在VelkaroTech中\n所做的全部设置吗？",
                             "Сбросить все настройки,\nсделанные в VelkaroTech?",
                             "VelkaroTechで行った設定を\nすべてリセットしますか？"};

// A default-constructed record supplies the factory values. Four fields are copied from it; the
// rest of the car's record keeps what it has.
void reset_maps(CarData& record) {
    const CarData factory;
    record.vignicao = factory.vignicao, record.compensacao_map = factory.compensacao_map;
    record.vinjecao = factory.vinjecao, record.compensacao_rpm = factory.compensacao_rpm;
}

}  // namespace

targets menu_targets() { return zones; }

void menu_page(velkarotech_object& unit) {
    draw_sprite("spr_vk_instruments", 0, 0, 0);
    const text8* pointed = &nothing;
    for (const tile& each : tiles) {
        light_up(unit, each.zone, 0.16);
        point at = each.zone.middle();
        // A label_x moves the name aside at mid-height and takes twice its size off the width. For
        // 2-Step, 155 - 12 - 48 leaves 95 around x = -113.5. The dash tile has 0, so its name goes
        // 15 above the bottom edge, with 143 to fill.
        write_lcd({at.x + each.label_x, each.label_x ? at.y : each.zone.bottom - 15}, each.name(), 0.8, white,
                  {.face = &LM, .width = each.zone.width() - 12 - 2 * each.label_x});
        if (each.zone.contains(unit.pointer.at())) pointed = &each.name;
        // This doesn't wait for _vk_delay, so a tile answers at once. The loop still draws the
        // remaining tiles; the new page shows from the next draw.
        if (unit.pointer.clicks(each.zone)) unit.open(each.opens), beep();
    }
    fmt::memory_buffer line;
    fmt::format_to(fmt::appender{line}, "{}{}", selected(), (*pointed)());
    write_lcd({-212, -71}, {line.data(), line.size()}, 0.62, lcd::dim, {.h = halign::left});
}

// Nothing in the record changes before confirm, and a frame with neither press ends at the second
// test. The pad's B and Start arrive as presses on the same two buttons, by way of press_at.
void reset_page(velkarotech_object& unit) {
    draw_sprite("spr_exclamation", 0, 0, -28, {.xscale = 1.3, .yscale = 1.3});
    write_lcd({0, 56}, really_reset(), 0.85, white, {.width = 410});
    footer_press pressed = footer(unit);
    name_confirming_key();
    if (pressed == footer_press::cancel) unit.open(unit_page::menu);
    if (pressed != footer_press::confirm) return;
    unit.open(unit_page::dash);
    show_breakdown(BreakdownKind::unit_reset);
    reset_maps(unit.record());
}

}  // namespace tavrelo
