// How the inventory window looks.
#include <fmt/format.h>

#include <algorithm>

#include "engine/input.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/panel.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frame/words.h"
#include "garage/inventory_window.h"
#include "garage/state.h"
#include "parts/item_picture.h"
#include "parts/part_levels.h"
#include "parts/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

// A text8 holds one text in eight languages, in a fixed order: Portuguese, English, Spanish,
// Italian, French, Chinese, Russian, Japanese. A text out of place would show up in the wrong
// language.
constexpr text8 title{"INVENTÁRIO", "INVENTORY", "INVENTARIO", "INVENTARIO",
                      "INVENTAIRE", "库存",      "ИНВЕНТАРЬ",  "インベントリ"};
constexpr text8 organize_label{"Organizar", "Organize", "Organizar",    "Organizza",
                               "Organiser", "整理",     "Организовать", "整理する"};
constexpr text8 use_label{"USAR", "USE", "USAR", "USA", "UTILISER", "使用", "ИСПОЛЬЗ.", "使用"};
constexpr text8 delete_label{"EXCLUIR", "DELETE", "ELIMINAR", "ELIMINA", "SUPPRIMER", "删除", "УДАЛИТЬ", "削除"};
constexpr text8 sale_value{"Valor de venda: ",   "Sale value: ", "Valor de venta: ",    "Valore di vendita: ",
                           "Valeur de vente : ", "出售价值: ",   "Стоимость продажи: ", "売却価格: "};

constexpr text8 gone_for_good{"Vai para o lixo.",         "It will be thrown away.", "Irá a la basura.",
                              "Finirà nella spazzatura.", "Il ira à la poubelle.",   "它将被丢弃。",
                              "Это будет выброшено.",     "捨てると元に戻せません。"};

constexpr color C_EMPTY = rgb(30, 23, 45), C_FILLED = rgb(78, 64, 108), C_HOVER = rgb(104, 87, 140);
constexpr color C_SEL = teal;
constexpr double name_height = 36;  // px, at the foot of a slot

// The accent of a thing, on its slot and in the tooltip. The switch has no default, so a compiler
// can point out a category that was left out; white is for a value that matches none.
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
            return tangerine;
        case item_category::cambio:
            return rgb(200, 150, 255);
        case item_category::tracao:
            return rgb(40, 200, 200);
    }
    return white;
}

// Null for an empty slot. It is asked about slot -1 too, when the pointer is on no slot, so
// inventory_slot_is_empty() must count that as empty before the array is indexed.
const ItemData* item_in(int slot) {
    return inventory_slot_is_empty(slot) ? nullptr : inventory_get_item_data(parts.inventory[slot].item_id);
}

std::string value_line(int slot) {
    const ItemData& item = *item_in(slot);
    std::string value = number_text(parts.inventory[slot].value);
    // Things that are counted keep their number: four injectors with the label "un" read "4 un",
    // not "4 %".
    if (item.value_label != "un" || item.by_cylinders() || item.campo == "bicos")
        return fmt::format("{} {}", value, item.value_label);
    // It is one, unless it is a turbo or pump that was in a car: that has its health in place of the number.
    const bool used = value != "1" && !item.vcampo.empty() && item.id != "turbo_sem";
    // A turbo with 63 in place of the number reads "63 %"; a thing without a vcampo reads "1 un"
    // whatever its value is.
    return used ? value + " %" : "1 un";
}

void write(double x, double y, std::string_view text, double scale, color fill, const lettering& how) {
    draw_text_t_color(x, y, text, scale, scale, 0, fill, how);
}

// The hover label names no face when it is written, so its box fits only while the default face is
// as wide as this one.
double width_of(std::string_view text, double scale) {
    return text_width(text, {.face = &by_language(Montserrat_Italic), .xscale = scale, .yscale = scale});
}

// The plate of every panel, with this much room inside its rim.
void draw_plate(const box& inside, double alpha) {
    // Only this part of the picture is fitted to the box; the rim falls outside it. For the
    // window's 886 by 522 the scales are 0.51 and 0.56, and the picture goes down by 5.6 px to
    // bring the room's middle onto the box's.
    constexpr double width = 1722, height = 928, above_origin = 10;  // of that room in the picture
    double yscale = inside.height() / height;
    draw_sprite("spr_ui_base", 0, inside.middle().x, inside.middle().y + above_origin * yscale,
                {.xscale = inside.width() / width, .yscale = yscale, .alpha = alpha});
}

// What lies above the slots.
void draw_rimmed(const box& area, double rim, double alpha) {
    constexpr double radius = 10;
    // From back to front: a shadow that sticks out to the left and below, the ink rim, the fill,
    // the amber line. The rim's radius grows with it, which keeps its corners parallel to the
    // fill's.
    fill_box({area.left - 6, area.top + 6, area.right - 2, area.bottom + 8}, ink, 0.5 * alpha, radius);
    fill_box(area.grown(rim), ink, alpha, radius + rim);
    fill_box(area, night, alpha, radius);
    draw_box(area, amber, alpha, rim, radius);
}

// Six cells in two columns: what is fitted in an engine, and how worn it is.
void draw_engine_inside(const engine_inside& inside, const box& tip, double alpha) {
    // inside[k] belongs to inner_parts[k], so both must keep one order. Cell 3 is in the right
    // column of the second row, 168 px in and 114 down. The last row's bars end 191 px down, just
    // above the buttons, which start at 200 where the tooltip is 262 high.
    constexpr double bar = 134;
    for (std::size_t k = 0; k < inside.size(); k++) {
        auto [level, health] = inside[k];
        double left = tip.left + 18 + 150 * double(k % 2), top = tip.top + 72 + 42 * double(k / 2);
        draw_text_in({left, top - 4, left + bar, top + 29}, part_name(part_categoria(inner_parts[k]), int(level)),
                     cream, 0.76, {.h = halign::left, .alpha = alpha});
        if (health >= 100) continue;
        // Health can be below zero, and a bar of negative length must not come of it. At 40 the
        // bar is 53.6 of 134 px long, and its colour is 0.4 of the way from coral to mint.
        double share = std::max(health, 0.0) / 100;
        fill_box({left, top + 31, left + bar, top + 35}, plum, alpha);
        fill_box({left, top + 31, left + bar * share, top + 35}, mix(coral, mint, share), alpha);
    }
}

bool pointed_at(const box& area) { return area.contains(canvas_pointer()); }

}  // namespace

void inventory_ui_object::draw_screen() {
    if (!hub.inventory_ui) return;
    fill_box(whole_canvas, black, _alpha_bg);
    // From here on things are drawn back to front: slots over the plate, the tooltip over the
    // slots beside its own, the question over both, the flash over all.
    draw_plate(panel_area(), open_t);
    draw_header();
    for (int slot = 0; slot < slots; slot++) draw_slot(slot);
    if (!is_closing && !asks()) {
        // After a deselection the tooltip is gone at once, but the hover label waits until
        // tt_alpha has run down, so that it does not jump into its place.
        if (has_tooltip()) draw_tooltip();
        else if (tt_alpha <= 0.01) draw_hover_label();
    }
    if (asks() && !inventory_slot_is_empty(sell_confirm_slot)) draw_sale_dialog();
    // A sale sets _alpha_sell to 1, so the green starts at 0.57 and the window stays visible
    // through it.
    if (_alpha_sell > 0) fill_box(whole_canvas, rgb(0, 128, 0), _alpha_sell / 1.75);
}

// CLOSE stands on the plate's red flag.
void inventory_ui_object::draw_header() const {
    box panel = panel_area();
    double line = organize_area().middle().y;
    const font* face = &by_language(Montserrat_Italic2);
    bool on_close = !asks() && pointed_at(close_area());
    draw_sprite("spr_x", on_close, panel.left + 46, line - 15, {.xscale = 0.36, .yscale = 0.36, .alpha = open_t});
    draw_text_outline_transformed(panel.left + 44, line + 18, close_label(), ink, on_close ? amber : cream, 2, 0.42,
                                  0.42, {.face = face, .alpha = open_t, .width = 84});
    draw_text_outline_transformed(panel.left + 180, line, title(), ink, amber, 2, 1, 1,
                                  {.face = face, .h = halign::left, .alpha = open_t, .width = 350});
    draw_button(organize_area(), organize_label(), lit_if(!asks() && pointed_at(organize_area())), open_t);

    int used = slots - inventory_free_slots();
    std::string account = sells() ? dollars(world.cash) : fmt::format("{}/{}", used, slots);
    write(panel.right - 24, line, account, 0.65,
          sells()         ? mint
          : used == slots ? coral
                          : cream,
          {.face = &Montserrat_Italic2, .h = halign::right, .alpha = open_t, .width = 130});
}

void inventory_ui_object::draw_slot(int slot) const {
    constexpr double round = 8;
    box area = slot_area(slot);
    auto [middle, level] = area.middle();
    bool selected = slot == selected_slot, empty = inventory_slot_is_empty(slot);
    // The pad's slot stays lit while a pad is there, even under a question; the slot under the
    // pointer does not.
    bool hovered = (slot == hovered_slot && !asks()) || (slot == gp_focus_slot && frame.gamepad_id >= 0);
    // Selected goes before empty, and empty before hovered: an empty slot under the pointer keeps
    // its dark fill and shows it by the amber edge alone.
    fill_box(area, selected ? C_SEL : empty ? C_EMPTY : hovered ? C_HOVER : C_FILLED, open_t, round);
    // The slot that was deselected last glows on: desel_alpha starts at the tooltip's opacity, so
    // the glow begins at half strength at most and falls to 0.
    if (slot == prev_selected_slot && !selected && !empty) fill_box(area, C_SEL, desel_alpha / 2 * open_t, round);

    if (const ItemData* item = item_in(slot)) {
        color accent = _cat_color(item->category);
        box label{area.left, area.bottom - name_height, area.right, area.bottom};
        fill_box(label, night, 0.75 * open_t, round);
        fill_ellipse(middle, area.top + 33, 38, 26, cream, 0.12 * open_t);  // or dark parts would sink in
        draw_item(*item, middle, area.top + 33, 70, open_t);
        draw_item_name(
            {label.left + 4, label.top, label.right - 4, label.bottom - 6}, inventory_get_item_name(item->id),
            {.face = &by_language(Montserrat_Italic2), .xscale = 0.36, .yscale = 0.36, .fill = cream, .alpha = open_t});
        fill_box({area.left + 5, area.top, area.right - 5, area.top + 4}, accent, open_t, 2);
        draw_text_outline_transformed(area.right - 4, area.top + 14, value_line(slot), ink, accent, 2, 0.32, 0.32,
                                      {.face = &Montserrat_Italic2, .h = halign::right, .alpha = open_t, .width = 88});
    }
    if (empty) write(middle, level, std::to_string(slot + 1), 1, faded, {.alpha = 0.2 * open_t});
    if (selected || hovered) draw_box(area, amber, open_t, 3, round);
    else draw_box(area, empty ? plum : ink, open_t, 1.5, round);
}

void inventory_ui_object::draw_hover_label() const {
    constexpr double size = 0.85, height = 34, margin = 12;
    const ItemData* item = item_in(hovered_slot);
    if (!item) return;
    const InventorySlot& held = parts.inventory[hovered_slot];
    // For parts that come by cylinder, value is how many there are and vida how worn they are, so
    // both are told: "4x | 85%". Without a vida they count as whole, 100.
    std::string amount = item->by_cylinders()
                             ? fmt::format("{}x | {}%", number_text(held.value), number_text(held.vida.value_or(100)))
                             : value_line(hovered_slot);
    std::string text = fmt::format("{}  {}", inventory_get_item_name(item->id), amount);

    box slot = slot_area(hovered_slot);
    point at = _by_keys ? point{slot.right - 8, slot.top} : canvas_pointer();
    double width = width_of(text, size) + 2 * margin;
    double left = std::min(at.x + 14, canvas_width - 4 - width);
    // A slot is 96 px high, less 36 for the name and 34 for the label: the label's top can lie 0
    // to 26 px below the slot's. Were the two to outgrow the slot, std::clamp would get its bounds
    // in the wrong order, which it does not allow.
    double top = std::clamp(at.y - height - 8, slot.top, slot.bottom - name_height - height);  // on nobody's name
    draw_rimmed({left, top, left + width, top + height}, 1.5, open_t);
    write(left + margin, top + height / 2, text, size, cream, {.h = halign::left, .alpha = open_t});
}

// To be called only when has_tooltip() holds: item and slot are used unchecked.
void inventory_ui_object::draw_tooltip() const {
    const ItemData& item = *item_in(selected_slot);
    const auto& inside = parts.inventory[selected_slot].inside;
    box tip = tooltip_area();
    double middle = tip.middle().x;
    lettering how{.face = &by_language(Montserrat_Italic2), .alpha = tt_alpha, .width = tip.width() - 24};
    draw_rimmed(tip, 3, tt_alpha);
    write(middle, tip.top + 24, inventory_get_item_name(item.id), 0.58, cream, how);
    write(middle, tip.top + 52, value_line(selected_slot), 0.45, _cat_color(item.category), how);
    if (item.category == item_category::motor && inside) draw_engine_inside(*inside, tip, tt_alpha);

    if (!sells()) {
        // Confirming always uses the thing: only a click throws it away.
        draw_button(use_button(), use_label(), button_look::selected, tt_alpha);
        draw_button(delete_button(), delete_label(), button_look::idle, tt_alpha);
        // The delete button is never drawn as selected, so this edge is what answers the pointer.
        if (pointed_at(delete_button())) draw_box(delete_button(), coral, tt_alpha, 2, 12);
        return;
    }
    write(middle, use_button().top - 16, fmt::format("${}", inventory_get_sell_price(selected_slot)), 0.62, mint, how);
    draw_button(use_button(), sell_label(), button_look::selected, tt_alpha);
}

void inventory_ui_object::draw_sale_dialog() const {
    constexpr box plate = sale_dialog;
    double alpha = sell_confirm_alpha * open_t;
    lettering how{.h = halign::left, .alpha = alpha, .width = 340};
    fill_box(whole_canvas, black, 0.6 * alpha);
    draw_plate(plate, alpha);
    write(plate.middle().x, plate.top + 34, are_you_sure_label(), 0.8, amber,
          {.face = &by_language(Montserrat_Italic2), .alpha = alpha, .width = 350});
    if (const ItemData* item = item_in(sell_confirm_slot))
        draw_item(*item, plate.left + 110, plate.top + 128, 130, alpha);
    write(plate.left + 200, plate.top + 108, inventory_get_item_name(parts.inventory[sell_confirm_slot].item_id), 1.1,
          cream, how);
    if (sells())
        write(plate.left + 200, plate.top + 146,
              fmt::format("{}${}", sale_value(), inventory_get_sell_price(sell_confirm_slot)), 1.1, mint, how);
    else write(plate.left + 200, plate.top + 146, gone_for_good(), 1, coral, how);
    // Only the buttons take the question's clarity as well, so they can be fainter than the plate.
    const double clear = alpha * sell_confirm_open.clarity();
    draw_button(yes_button, yes_label(), lit_if(sell_confirm_open.lit(reply::yes)), clear);
    draw_button(no_button, no_label(), lit_if(sell_confirm_open.lit(reply::no)), clear);
}

}  // namespace tavrelo
