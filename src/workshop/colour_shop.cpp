/*
 * Sells one colour of the car at a time, either from a palette or typed as RGB, and on two of its
 * pages also runs a slider for opacity or intensity. What is chosen goes into car.shown at once,
 * to be looked at; buying keeps it on the owned car and takes the money, and cancel() puts the
 * owned values back. Which field, palette and message are meant follows from workshop.vude_peca
 * through page(), so that must name one of the five colour pages before open() or run() is called.
 * In each frame the slider goes first, then the tabs, then the palette or the typed fields.
 */
#include "workshop/colour_shop.h"

#include <fmt/format.h>

#include <algorithm>

#include "frame/colours.h"
#include "frame/menu_input.h"
#include "frame/panel.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "frame/words.h"
#include "player/state.h"
#include "workshop/palettes.h"
#include "workshop/purchase_flash.h"
#include "world/state.h"

namespace tavrelo {

namespace {

// Entry 0 is the colour that the car has, so the palette's own colours are moved up by one: entry
// 3 is palette[2], and entries() is one more than the palette's size.
struct colour_page {
    look_field field;
    std::span<const unsigned> palette;
    dinheiro_insu::message success;

    int entries() const { return int(palette.size()) + 1; }
    color owned() const { return color(fitting::owned().*field); }
    color entry(int which) const { return which == 0 ? owned() : from_hex(palette[which - 1]); }
};
// The order must be that of vude_page from paint on, because page() takes the distance from paint
// as its index. The headlights leave out the first of the plain colours.
constexpr colour_page pages[] = {
    // from vude_page::paint on
    {&CarData::carcolor, body_paints, dinheiro_insu::bought_paint},
    {&CarData::corinsufilm, plain_colours, dinheiro_insu::bought_tint},
    {&CarData::corfarol, std::span{plain_colours}.subspan(1), dinheiro_insu::bought_headlights},
    {&CarData::corneon, plain_colours, dinheiro_insu::bought},
    {&CarData::corrodas, rim_colours, dinheiro_insu::bought},
};
const colour_page& page() { return pages[workshop.vude_peca - vude_page::paint]; }
bool on(vude_page::which which) { return workshop.vude_peca == which; }

constexpr text8 standards_label{"PADRÕES", "STANDARDS", "ESTÁNDARES", "STANDARD",
                                "NORMES",  "标准",      "СТАНДАРТЫ",  "標準"};
constexpr text8 palette_price_label{"$575 por alteração", "$575 per change",       "$575 por cambio",
                                    "$575 per modifica",  "$575 par modification", "每次修改$575",
                                    "$575 за изменение",  "$575 変更ごとに"};
constexpr text8 rgb_price_label{"$1.075 por alteração", "$1,075 per change",       "$1.075 por cambio",
                                "$1.075 per modifica",  "$1.075 par modification", "每次修改$1,075",
                                "$1,075 за изменение",  "$1,075 変更ごとに"};
constexpr text8 tint_opacity{"Opacidade", "Opacity", "Opacidad", "Opacità", "Opacité", "不透明度", "Плотность", "濃さ"};

constexpr int palette_price = 575, rgb_price = 1075, opacity_price = 575;
// Three rows of six fill a page. Five pages cover entries 0 to 89, and the fifth tab selects entry
// 72 unchecked, so body_paints needs at least 72 colours.
constexpr int columns = 6, at_once = 18, paint_pages = 5;
constexpr value_range tint_range = in_twenty_steps(0.25, 1), neon_range = in_twenty_steps(0, 0.8);

constexpr box palette_buy{480, 325, 620, 370}, palette_cancel{640, 325, 780, 370};
constexpr box slider_bar{200, 200, 240, 400}, slider_apply{500, 300, 655, 340};

// The palette's buttons reach into that of the opacity. All are drawn smaller than they are, so that none is hidden.
constexpr box upper_strip(const box& area) { return {area.left, 304, area.right, 329}; }
// Clicks go by the full boxes, which overlap between y 325 and 340; the drawn strips end at 329
// and begin at 334.
constexpr box lower_strip(const box& area) { return {area.left, 334, area.right, 372}; }

// The neon's intensity has no price of its own: it comes with a colour, be that the same again.
bool for_sale(const fitting& car, color wanted) { return wanted != page().owned() || car.changed(&CarData::neon); }

}  // namespace

// cancel() does all that opening needs: it fills the selection and the typed fields with the owned
// colour. The chosen tab is left as it was.
void colour_shop::open(fitting& car) { cancel(car); }

// The opacity slider has to run before the palette and the typed fields: it only looks at the
// press that pays, while they take it.
void colour_shop::run(fitting& car) {
    bool has_pages = on(vude_page::paint) && color_type == standards;
    bool has_slider = on(vude_page::tint) || on(vude_page::neon);
    // The tint page needs the tall plate under either tab, as its opacity button lies at y 304,
    // below the short plate's end at 300.
    bool tall = on(vude_page::tint) || color_type == standards;
    draw_page_plate({380, 8, color_type == typed ? 990.0 : 880, tall ? 382.0 : 300});
    if (has_pages) draw_page_plate({888, 143, 1202, 207});
    draw_page_plate({76, 8, 364, 174});
    if (has_slider) draw_page_plate(slider_bar.grown(16));
    if (has_slider) draw_pad_hint("spr_stick_right", {slider_bar.left - 40, slider_bar.middle().y});
    draw_sprite("spr_vude_pecas", workshop.vude_peca, 220, 70, {.xscale = 0.42, .yscale = 0.42});
    draw_page_label({220, 148}, color_type == standards ? palette_price_label() : rgb_price_label(), white, 1, 260);

    // The counter draws the car before it runs this page, so the change is seen from the next
    // frame on. Nothing here sets it back.
    if (on(vude_page::headlights)) driving.farol = true;
    if (on(vude_page::tint)) run_tint_opacity(car);
    if (on(vude_page::neon)) run_neon_intensity(car);
    run_tabs(car);
    if (color_type == standards) run_palette(car);
    else run_rgb(car);
}

void colour_shop::close() { _fields.end(); }

// Does nothing while the car is not ready or the colour is not for sale. Cash must exceed the
// price: exactly 575 does not buy a colour for 575. The colour is put into car.shown first,
// because keep() takes the fields from there. The neon's intensity is kept along with it at no
// further cost. Afterwards the colour is the owned one, so a second press buys nothing.
void colour_shop::buy(fitting& car, color wanted, int price) {
    if (!car.ready() || !for_sale(car, wanted)) return;
    if (world.cash <= price) return refuse_with_flash();
    car.shown.*page().field = color_padrao_selecionada = wanted;
    car.keep({page().field, &CarData::neon});
    charge_with_flash(price, page().success);
}

// Opacity and neon intensity go back too, whichever page is open. The selection becomes the owned
// colour, which for_sale() turns down until something else is chosen.
void colour_shop::cancel(fitting& car) {
    car.undo({page().field, &CarData::a_insufilm, &CarData::neon});
    cor_selecionada_index = 0;
    color_padrao_selecionada = page().owned();
    _fields.end();
    _fields.show(page().owned());
}

void colour_shop::run_tabs(const fitting& car) {
    // With | instead of || the key is taken even when the tab was clicked in the same frame, so
    // the press is not left over for others.
    if (page_tab({460, 20, 620, 60}, standards_label(), color_type == standards) | take('Q')) {
        color_type = standards;
        _fields.end();
    }
    if (page_tab({630, 20, 790, 60}, "RGB", color_type == typed) | take('E')) {
        color_type = typed;
        _fields.end();
        // The typed fields start from the colour that is being tried on, so one picked from the
        // palette can be refined here.
        _fields.show(color(car.shown.*page().field));
    }
}

// --- Ready-mixed colours.

int colour_shop::first_shown() const { return on(vude_page::paint) ? (pagina_atual - 1) * at_once : 0; }

// Splits an entry into page and place: with 18 to a page, entry 40 of the paints is page 3, place
// 4, and first_shown() + 4 gives 40 again. The other palettes are shown from entry 0 without
// pages, so they must not have more than 18 entries, the owned colour included.
void colour_shop::select(fitting& car, int entry) {
    if (on(vude_page::paint)) pagina_atual = entry / at_once + 1;
    cor_selecionada_index = entry % at_once;
    car.shown.*page().field = color_padrao_selecionada = page().entry(entry);
}

// The pages of a palette lie below each other.
void colour_shop::walk_palette(fitting& car) {
    // The last page may be partly filled, so the position is held to the last entry.
    int at = std::min(first_shown() + cor_selecionada_index, page().entries() - 1);
    // A step down adds a row of six. From entry 17 it leads to 23, which is place 5 of page 2 and
    // the same column, because 18 is a multiple of 6. A step beyond either end is dropped, not
    // shortened.
    int to = at + columns * (take_down() - take_up()) + take_right() - take_left();
    if (to != at && to >= 0 && to < page().entries()) select(car, to);
}

void colour_shop::run_palette(fitting& car) {
    walk_palette(car);
    for (int number = 1; number <= paint_pages && on(vude_page::paint); number++) {
        box area = box::around(865 + 60 * number, 175, 50, 40);
        // Turning to a page also tries on its first colour, since select() sets page and colour
        // together.
        if (page_tab(area, std::to_string(number), number == pagina_atual) | take('0' + number))
            select(car, (number - 1) * at_once);
    }
    for (int first = first_shown(), i = 0; i < at_once && first + i < page().entries(); i++) {
        // Place 7 is column 1, row 1, so its swatch is centred at 510, 190.
        box swatch = box::around(430 + 80 * (i % columns), 110 + 80 * (i / columns), 60, 60);
        color its = page().entry(first + i);
        fill_box(swatch, its, 1, 10);
        // Compared by colour and not by place: if the palette holds the owned colour too, both
        // swatches are marked when they are on the same page.
        if (its == color_padrao_selecionada) draw_box(swatch.grown(3), white, 1, 3, 13);
        else draw_box(swatch, faded, 0.6, 1.5, 10);
        if (take_click(swatch)) select(car, first + i);
    }

    draw_page_button(lower_strip(palette_buy), buy_label(), for_sale(car, color_padrao_selecionada), _buying.clarity());
    draw_page_button(lower_strip(palette_cancel), cancel_label());
    if (_buying.accepts(take_click(palette_buy) | take_page_confirm()))
        buy(car, color_padrao_selecionada, palette_price);
    if (take_click(palette_cancel)) cancel(car);
}

// --- Typed colours.

void colour_shop::run_rgb(fitting& car) {
    _fields.run();
    // Typing is tried on only while a field is active. Otherwise the fields would overwrite
    // car.shown in each frame.
    if (_fields.active()) car.shown.*page().field = _fields.colour();
    constexpr box sample{430, 210, 770, 280};
    fill_box(sample, _fields.colour(), 1, 10);
    draw_box(sample, faded, 0.6, 1.5, 10);

    bool clicked = page_button({832, 140, 972, 185}, buy_label(), for_sale(car, _fields.colour()), _buying.clarity());
    if (_buying.accepts(clicked | take_any({key::enter, key::space}))) {
        _fields.end();
        buy(car, _fields.colour(), rgb_price);
    }
    bool cancelled = page_button({832, 210, 972, 255}, cancel_label());
    // On the wheels' page going back gives up what is being typed, and no more.
    cancelled |= on(vude_page::rims) && _fields.active() && take_any({key::escape, pad::b});
    // The wheels' escape or B is taken above, before the counter asks for its own way back, so the
    // page stays open.
    if (cancelled) cancel(car);
}

// --- The sliders.

// The press that pays for it is left for the shop: it buys a chosen colour too.
void colour_shop::run_tint_opacity(fitting& car) {
    _slider.run(slider_bar, tint_range, car.shown.a_insufilm, take_side_slider_steps());
    bool changed = car.changed(&CarData::a_insufilm), affordable = world.cash > opacity_price;
    draw_page_button(upper_strip(slider_apply), fmt::format("{} {}", tint_opacity(), dollars(opacity_price)),
                     changed && affordable, _buying.clarity());

    // The cancel button shares x 640 to 655, y 325 to 340 with the apply button. A click there
    // must not pay for the opacity, as run_palette() will treat it as cancel later in the frame.
    bool cancels_colour = color_type == standards && palette_cancel.contains(pointer());
    bool clicked = pressed(key::left_click) && slider_apply.contains(pointer()) && !cancels_colour;
    bool wanted = clicked || pressed(key::enter) || pressed(key::space) || pressed(pad::a);
    // Paid here and not through buy(), so too little cash gives no flash, only a button that does
    // nothing. One press can pay for opacity and colour, in that order. With 1000 in cash the
    // opacity leaves 425, and buy() then refuses a palette colour.
    if (wanted && !_buying.waits() && changed && affordable && car.ready()) {
        car.keep({&CarData::a_insufilm});
        world.cash -= opacity_price;
        play_audio("snd_money");
    }
}

// Moving the slider only changes car.shown.neon. It is kept when buy() keeps a colour, and a
// changed intensity is enough to put the owned colour on sale again.
void colour_shop::run_neon_intensity(fitting& car) {
    _slider.run(slider_bar, neon_range, car.shown.neon, take_side_slider_steps());
    if (take(pad::y)) cancel(car);
    if (!world.dev) return;
    draw_text(25, 25, fmt::format("neon_atual: {0} neon_original: {0}", number_text(car.owned().neon)), {});
}

}  // namespace tavrelo
