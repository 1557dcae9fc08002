// How the inventory window looks.
#include <fmt/format.h>

#include <algorithm>

#include "engine/input.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frame/words.h"
#include "garage/inventory_window.h"
#include "garage/state.h"
#include "parts/item_picture.h"
#include "parts/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

constexpr text8 title{"INVENTÁRIO", "INVENTORY", "INVENTARIO", "INVENTARIO",
                      "INVENTAIRE", "库存",      "ИНВЕНТАРЬ",  "インベントリ"};
constexpr text8 organize_label{"Organizar", "Organize", "Organizar",    "Organizza",
                               "Organiser", "整理",     "Организовать", "整理する"};
constexpr text8 use_label{"USAR", "USE", "USAR", "USA", "UTILISER", "使用", "ИСПОЛЬЗ.", "使用"};
constexpr text8 delete_label{"EXCLUIR", "DELETE", "ELIMINAR", "ELIMINA", "SUPPRIMER", "删除", "УДАЛИТЬ", "削除"};
constexpr text8 sale_value{"Valor de venda: ",   "Sale value: ", "Valor de venta: ",    "Valore di vendita: ",
                           "Valeur de vente : ", "出售价值: ",   "Стоимость продажи: ", "売却価格: "};

constexpr color C_BG = rgb(18, 12, 16), C_BORDER = rgb(140, 0, 0);
constexpr color C_EMPTY = rgb(30, 20, 20), C_FILLED = rgb(60, 15, 15), C_HOVER = rgb(90, 10, 10),
                C_SEL = rgb(200, 20, 20);
constexpr color C_TEXT = rgb(245, 230, 230), C_DIM = rgb(140, 110, 110);
constexpr color C_BTN_USE = gold, C_BTN_DIS = rgb(180, 30, 30), sale_green = rgb(50, 180, 80);
constexpr color price_amber = rgb(255, 195, 50);

color _cat_color(item_category category) {
    switch (category) {
        case item_category::combustivel:
            return rgb(255, 195, 50);
        case item_category::peca_interna:
            return rgb(75, 175, 255);
        case item_category::peca_externa:
            return rgb(110, 250, 150);
        case item_category::bloco_motor:
            return rgb(255, 115, 70);
        case item_category::motor:
            return rgb(200, 100, 20);
        case item_category::cambio:
            return rgb(140, 60, 200);
        case item_category::tracao:
            return rgb(40, 200, 200);
    }
    return white;
}

// As they are stamped on an engine, for every player; in the order of inner_parts.
constexpr struct {
    const char* label;
    std::array<const char*, 5> levels;
} stamps[] = {
    {"Pistao", {"Original", "Destaxado", "Forjado", "Taxado"}},
    {"Bielas", {"Original", "Reforcada", "Forjada", "Aco Leve", "Titanio"}},
    {"Cabecote", {"Original", "Polido", "Retrab.", "Rebaixado", "Comp."}},
    {"Comando", {"Original", "Baixa", "Media", "Graduado"}},
    {"Vira", {"Original", "Reforcado", "Forjado", "Aliviado", "B.Friccao"}},
    {"Bloco", {"Original", "Forjado", "Reforcado"}},
};

std::string stamp_of(std::size_t part, double level) {
    auto& levels = stamps[part].levels;
    const char* name = level >= 0 && level < double(levels.size()) ? levels[std::size_t(level)] : nullptr;
    return name ? name : number_text(level);
}

const ItemData* item_in(int slot) {
    return inventory_slot_is_empty(slot) ? nullptr : inventory_get_item_data(parts.inventory[slot].item_id);
}

std::string value_line(int slot) {
    return fmt::format("{} {}", number_text(parts.inventory[slot].value), item_in(slot)->value_label);
}

void write(double x, double y, std::string_view text, double scale, color fill, const lettering& how) {
    draw_text_t_color(x, y, text, scale, scale, 0, fill, how);
}

double width_of(std::string_view text, double scale) {
    return text_width(text, {.face = &by_language(Montserrat_Italic), .xscale = scale, .yscale = scale});
}

// Too long a name loses letters and ends with a dot.
std::string shortened(std::string_view name, double scale, double room) {
    if (width_of(name, scale) <= room) return std::string{name};
    double dot = width_of(".", scale);
    auto inside_letter = [](char byte) { return (byte & 0xc0) == 0x80; };
    while (!name.empty() && (name.ends_with(' ') || name.ends_with('.') || width_of(name, scale) > room - dot)) {
        while (name.size() > 1 && inside_letter(name.back())) name.remove_suffix(1);
        name.remove_suffix(1);
    }
    return std::string{name} + ".";
}

void draw_plate(const box& area, double border, double radius, double alpha) {
    fill_box({area.left - border - 5, area.top + 4, area.right, area.bottom + border + 6}, black, 0.3 * alpha, radius);
    fill_box(area.grown(border), C_BORDER, alpha, radius + border);
    fill_box(area, C_BG, alpha, radius);
}

void draw_button(const box& area, std::string_view label, color face, double alpha) {
    bool lit = area.contains(canvas_pointer());
    auto [x, y] = area.middle();
    fill_box(area, lit ? white : face, alpha, 8);
    fill_box({area.left + 4, area.top + 3, area.right - 4, y}, white, 0.16 * alpha, 6);
    draw_text_outline_transformed(
        x, y, label, ink, lit ? face : C_TEXT, lit ? 0 : 1.5, 0.5, 0.5,
        {.face = &by_language(Montserrat_Italic2), .alpha = alpha, .width = area.width() - 14});
}

// Six cells in two columns: what is fitted in an engine, and how worn it is.
void draw_engine_inside(const engine_inside& inside, const box& tip, double alpha) {
    constexpr double bar = 114;
    for (std::size_t k = 0; k < inside.size(); k++) {
        auto [level, health] = inside[k];
        double left = tip.left + 8 + 130 * double(k % 2), top = tip.top + 55 + 36 * double(k / 2);
        write(left, top + 4, stamps[k].label, 0.55, C_DIM, {.h = halign::left, .alpha = alpha});
        write(left, top + 17, stamp_of(k, level), 0.65, C_TEXT, {.h = halign::left, .alpha = alpha, .width = bar});
        if (health >= 100) continue;
        double share = std::max(health, 0.0) / 100;
        fill_box({left, top + 26, left + bar, top + 30}, C_FILLED, alpha);
        fill_box({left, top + 26, left + bar * share, top + 30}, mix(rgb(200, 40, 40), rgb(40, 180, 40), share), alpha);
    }
}

}  // namespace

void inventory_ui_object::draw_screen() {
    if (!hub.inventory_ui) return;
    fill_box(whole_canvas, black, _alpha_bg);
    draw_plate(panel_area(), 5, 12, open_t);
    draw_header();
    for (int slot = 0; slot < slots; slot++) draw_slot(slot);
    if (!is_closing && !asks()) {
        if (has_tooltip()) draw_tooltip();
        else if (tt_alpha <= 0.01) draw_hover_label();
    }
    if (!inventory_slot_is_empty(sell_confirm_slot)) draw_sale_dialog();
    if (_alpha_sell > 0) fill_box(whole_canvas, rgb(0, 128, 0), _alpha_sell / 1.75);
}

void inventory_ui_object::draw_header() const {
    box panel = panel_area();
    double line = panel.top + 38;
    auto shade_of = [&](const box& area) { return !asks() && area.contains(canvas_pointer()) ? C_TEXT : C_DIM; };
    fill_gradient({panel.left, panel.top + 12, panel.right, panel.top + 70}, C_BORDER, C_BORDER, 0, 0.25 * open_t);
    draw_line(panel.left, panel.top + 70, panel.right, panel.top + 70, C_BORDER, open_t, 2);

    draw_sprite("spr_x", 0, panel.left + 34, line, {.xscale = 0.3, .yscale = 0.3, .alpha = 0.8 * open_t});
    write(panel.left + 52, line, close_label(), 1, shade_of(close_area()),
          {.h = halign::left, .alpha = open_t, .width = 114});
    write(panel.middle().x, line, title(), 0.8, C_TEXT,
          {.face = &by_language(Montserrat_Italic2), .alpha = open_t, .width = 230});

    box organize = organize_area();
    draw_box(organize.grown(-5), shade_of(organize), 0.6 * open_t, 1.5, 8);
    write(organize.middle().x, line, organize_label(), 0.75, shade_of(organize), {.alpha = open_t, .width = 118});

    lettering at_the_end{.h = halign::right, .alpha = open_t, .width = 140};
    if (sells()) write(panel.right - 24, line, "$" + FormatarValor(world.cash), 1, gold, at_the_end);
    else
        write(panel.right - 24, line, fmt::format("{}/{}", slots - inventory_free_slots(), slots), 1, C_DIM,
              at_the_end);
}

void inventory_ui_object::draw_slot(int slot) const {
    constexpr double round = 6, name_size = 0.56;
    box area = slot_area(slot);
    auto [middle, level] = area.middle();
    bool selected = slot == selected_slot, empty = inventory_slot_is_empty(slot);
    bool hovered = (slot == hovered_slot && !asks()) || (slot == gp_focus_slot && frame.gamepad_id >= 0);
    fill_box(area, selected ? C_SEL : hovered ? C_HOVER : empty ? C_EMPTY : C_FILLED, open_t, round);
    if (slot == prev_selected_slot && !selected && !empty) fill_box(area, C_SEL, desel_alpha / 2 * open_t, round);

    if (const ItemData* item = item_in(slot)) {
        color accent = _cat_color(item->category);
        fill_box({area.left + 2, area.top, area.right - 2, area.top + 5}, accent, 0.65 * open_t, 2.5);
        fill_ellipse(middle, level - 11, 40, 29, C_TEXT, 0.09 * open_t);  // or dark parts would sink in
        draw_item(*item, middle, level - 11, 70, open_t);
        write(middle, area.bottom - 23.5, shortened(inventory_get_item_name(item->id), name_size, 88), name_size,
              C_TEXT, {.alpha = open_t});
        write(middle, area.bottom - 9, value_line(slot), name_size, selected ? C_TEXT : mix(accent, white, 0.2),
              {.alpha = open_t, .width = 88});
    }
    if (empty) write(middle, level, std::to_string(slot + 1), 1, C_DIM, {.alpha = 0.2 * open_t});
    draw_box(area, selected || hovered ? C_SEL : C_BORDER, (selected || hovered ? 0.9 : 0.3) * open_t, 2, round);
}

void inventory_ui_object::draw_hover_label() const {
    constexpr double size = 0.7, height = 28;
    const ItemData* item = item_in(hovered_slot);
    if (!item) return;
    const InventorySlot& held = parts.inventory[hovered_slot];
    bool counted = item->campo == "pistao" || item->campo == "bielas" || item->campo == "bloco";
    std::string amount = counted
                             ? fmt::format("{}x | {}%", number_text(held.value), number_text(held.vida.value_or(100)))
                             : value_line(hovered_slot);
    std::string text = fmt::format("{}  {}", inventory_get_item_name(item->id), amount);

    box slot = slot_area(hovered_slot);
    point at = _by_keys ? point{slot.left, slot.top + 4} : canvas_pointer();
    double width = std::max(200.0, width_of(text, size) + 16);
    double left = std::min(at.x + 14, canvas_width - 2 - width), top = at.y - 36;
    box label{left, top, left + width, top + height};
    fill_box(label, C_BG, 0.9 * open_t, 4);
    draw_box(label, C_BORDER, open_t, 1, 4);
    write(left + 8, top + height / 2, text, size, C_TEXT, {.h = halign::left, .alpha = open_t});
}

void inventory_ui_object::draw_tooltip() const {
    const ItemData& item = *item_in(selected_slot);
    const auto& inside = parts.inventory[selected_slot].inside;
    box tip = tooltip_area();
    double middle = tip.middle().x;
    lettering how{.alpha = tt_alpha, .width = tip.width() - 16};
    draw_plate(tip, 3, 8, tt_alpha);
    draw_box(tip, C_SEL, tt_alpha, 2, 8);
    write(middle, tip.top + 20, inventory_get_item_name(item.id), 0.9, C_TEXT, how);
    write(middle, tip.top + 42, value_line(selected_slot), 0.75, _cat_color(item.category), how);
    if (item.category == item_category::motor && inside) draw_engine_inside(*inside, tip, tt_alpha);

    if (sells()) {
        write(middle, use_button().top - 18, fmt::format("${}", inventory_get_sell_price(selected_slot)), 1,
              price_amber, how);
        draw_button(use_button(), sell_label(), sale_green, tt_alpha);
    } else {
        draw_button(use_button(), use_label(), C_BTN_USE, tt_alpha);
        draw_button(delete_button(), delete_label(), C_BTN_DIS, tt_alpha);
    }
}

void inventory_ui_object::draw_sale_dialog() const {
    double alpha = sell_confirm_alpha * open_t, middle = sale_dialog.middle().x, top = sale_dialog.top;
    lettering how{.alpha = alpha, .width = sale_dialog.width() - 30};
    fill_box(whole_canvas, black, 0.6 * alpha);
    draw_plate(sale_dialog, 4, 12, alpha);
    write(middle, top + 40, are_you_sure_label(), 0.75, white,
          {.face = &by_language(Montserrat_Italic2), .alpha = alpha, .width = how.width});
    write(middle, top + 80, inventory_get_item_name(parts.inventory[sell_confirm_slot].item_id), 1, rgb(200, 200, 200),
          how);
    write(middle, top + 115, fmt::format("{}${}", sale_value(), inventory_get_sell_price(sell_confirm_slot)), 1,
          price_amber, how);
    draw_button(yes_button, yes_label(), sale_green, alpha);
    draw_button(no_button, no_label(), C_BTN_DIS, alpha);
}

}  // namespace tavrelo
