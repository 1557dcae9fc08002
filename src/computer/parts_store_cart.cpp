// How a part gets into the parts store's cart, and the cart to the till.
#include <fmt/format.h>

#include <algorithm>

#include "computer/computer.h"
#include "computer/parts_store.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/dt.h"
#include "frame/sounds.h"
#include "frame/words.h"
#include "parts/item_picture.h"
#include "parts/orders.h"
#include "parts/part_levels.h"
#include "world/state.h"

namespace tavrelo {

namespace {

// The first placeholder takes the part's name, the second the price. No space separates them,
// since the price text brings its own line break, or is empty for a counted part. The string is
// formatted at run time, so a mistake in a translation's placeholders is not caught when
// compiling.
constexpr text8 add_question{"Adicionar ao carrinho\n{}{}?", "Add to cart\n{}{}?",
                             "¿Añadir al carrito\n{}{}?",    "Aggiungere al carrello\n{}{}?",
                             "Ajouter au panier\n{}{} ?",    "要加入购物车吗？\n{}{}",
                             "Добавить в корзину\n{}{}?",    "カートに追加しますか？\n{}{}"};
constexpr text8 how_many{"Selecione a quantidade", "Select quantity", "Elige la cantidad",   "Scegli la quantità",
                         "Choisissez la quantité", "选择数量",        "Выберите количество", "数量を選択"};
constexpr text8 cart_label{"CARRINHO", "CART", "CARRITO", "CARRELLO", "PANIER", "购物车", "КОРЗИНА", "カート"};
constexpr text8 added{"Adicionado!", "Added!",   "¡Añadido!",  "Aggiunto!",
                      "Ajouté !",    "已加入！", "Добавлено!", "追加しました！"};
constexpr text8 cart_is_empty{"Seu carrinho está vazio.", "Your cart is empty.",    "Tu carrito está vacío.",
                              "Il tuo carrello è vuoto.", "Votre panier est vide.", "你的购物车是空的。",
                              "Ваша корзина пуста.",      "カートは空です。"};
constexpr text8 delivery{
    "ENTREGA:", "DELIVERY:", "ENTREGA:", "CONSEGNA:", "LIVRAISON :", "配送：", "ДОСТАВКА:", "配送："};
constexpr text8 standard{"Padrão (1-3 dias) - Grátis",     "Standard (1-3 days) - Free",
                         "Estándar (1-3 días) - Gratis",   "Standard (1-3 giorni) - Gratis",
                         "Standard (1-3 jours) - Gratuit", "标准（1-3天）- 免费",
                         "Обычная (1-3 дня) - бесплатно",  "通常（1～3日）- 無料"};
// The dollar sign ends the text because draw_delivery appends the bare amount.
constexpr text8 express{"Expressa (1 dia) - $",    "Express (1 day) - $",  "Exprés (1 día) - $",
                        "Espressa (1 giorno) - $", "Express (1 jour) - $", "加急（1天）- $",
                        "Экспресс (1 день) - $",   "速達（1日）- $"};
constexpr text8 cart_total{"TOTAL", "TOTAL", "TOTAL", "TOTALE", "TOTAL", "合计", "ИТОГО", "合計"};
constexpr text8 purchase_label{"COMPRAR", "PURCHASE", "COMPRAR", "ACQUISTA", "ACHETER", "购买", "КУПИТЬ", "購入"};
constexpr text8 clear_label{"LIMPAR CARRINHO", "CLEAR CART", "VACIAR CARRITO",   "SVUOTA CARRELLO",
                            "VIDER LE PANIER", "清空购物车", "ОЧИСТИТЬ КОРЗИНУ", "カートを空にする"};
constexpr text8 order_placed{"PEDIDO REALIZADO COM SUCESSO!\nAS PEÇAS ESTÃO A CAMINHO!",
                             "ORDER PLACED SUCCESSFULLY!\nPARTS ARE ON THEIR WAY!",
                             "¡PEDIDO REALIZADO CON ÉXITO!\n¡LAS PIEZAS VAN EN CAMINO!",
                             "ORDINE EFFETTUATO CON SUCCESSO!\nI PEZZI SONO IN ARRIVO!",
                             "COMMANDE PASSÉE AVEC SUCCÈS !\nLES PIÈCES SONT EN ROUTE !",
                             "下单成功！\n零件已在路上！",
                             "ЗАКАЗ ОФОРМЛЕН!\nДЕТАЛИ УЖЕ В ПУТИ!",
                             "注文が完了しました！\nパーツを配送中です！"};

constexpr int injectors = 13;

// The item must exist, as its data is dereferenced unchecked. Choices and cart lines meet this:
// they start from a shelf tile, and tiles without an item id are never drawn.
const ItemData& item_of(int categoria, int nivel) {
    return *inventory_get_item_data(DeliveryGetItemId(categoria, nivel));
}

// The hints count all parts in one row, and leave out the transmission.
std::string effects_of(int categoria, int nivel) {
    // Internal parts fill groups 0 to 5 and external ones follow, closing up where the
    // transmission is left out: categoria 103 gives 3, categoria 5 gives 11, and categoria 7 gives
    // 6 + 7 - 1 = 12. The transmission itself must return early, since it would also come to 12.
    // The stock level has no hint, so nivel 1 reads entry 0.
    constexpr int inside = 100, inner_kinds = 6, transmission = 6;
    if (nivel == 0 || categoria == transmission) return "";
    int group = categoria >= inside ? categoria - inside : inner_kinds + categoria - (categoria > transmission);
    return GetPartAttributes(group, nivel - 1);
}

}  // namespace

// --- Into the cart.

bool parts_store::counted(int categoria) {
    // Tells whether the player must say how many he wants. This decides if the price shows on the
    // shelf and in the question, and if YES leads to the count picker or straight to the cart.
    return categoria >= inside ? RezovevPistonDependent(categoria - inside) : categoria == injectors;
}

void parts_store::draw_confirmation() {
    auto [categoria, nivel] = *_venture_buy;
    double alpha = _venture_buy_alpha;
    std::string price = counted(categoria) ? "" : for_price(part_price(categoria, nivel));
    // Asked before the rest is drawn, because ask() fills the whole page and would cover the
    // picture and the effects. The answer is kept and acted on only after them.
    reply said =
        ask(fmt::format(fmt::runtime(add_question()), part_name(categoria, nivel), price), alpha, orange, orange);

    std::string effects = effects_of(categoria, nivel);
    // With effects to list, the part stands on the left, its panel ending at 286 and the text
    // starting at 314. Without them it is centred.
    draw_exhibit(item_of(categoria, nivel), effects.empty() ? width / 2 : 200, alpha);
    if (!effects.empty())
        draw_text_in({314, 184, width - 40, 334}, effects, white, 0.8, {.h = halign::left, .alpha = alpha});

    // NO also comes back when the question is closed or out of view, so the choice is dropped then
    // too.
    if (said == reply::no) drop_choice();
    if (said != reply::yes) return;
    // A part that is not counted goes into the cart at once with a count of 0. For the others
    // _venture_buy stays set, because the picker still needs it.
    if (!counted(categoria)) return add_to_cart(0);
    _piston_select_open = true;
    wait(0.5);
}

void parts_store::draw_count_picker() {
    constexpr int counts[] = {3, 4, 5, 6, 8, 10, 12, 16};
    // This is a copy, and has to be: add_to_cart resets _venture_buy in the middle of the loop,
    // while the remaining tiles still need the part.
    auto [categoria, nivel] = *_venture_buy;
    // Injectors offer all eight counts in two rows of four. Other counted parts offer only the
    // first five, 3 to 8, in one row.
    int offered = categoria == injectors ? 8 : 5, in_a_row = categoria == injectors ? 4 : 5;
    fill_box(whole_page, ink);
    write_on_page(width / 2, 80, how_many(), 0.7, white, {.face = &by_language(Montserrat_Italic2), .width = 440});
    write_on_page(width / 2, 118, part_name(categoria, nivel), 0.85, faded, {.width = 440});
    for (int i = 0; i < offered; i++) {
        // Centres each row on the page. Five tiles lie at -220, -110, 0, 110 and 220 from the
        // middle, four at -165, -55, 55 and 165.
        double x = width / 2 + 110 * (i % in_a_row - (in_a_row - 1) / 2.0);
        double y = offered == in_a_row ? 235 : 190 + 94 * (i / in_a_row);
        box area = box::around(x, y, 100, 84);
        draw_tile(area, hovers(area));
        write_on_page(x, y - 13, std::to_string(counts[i]), 1, orange, {.face = &Montserrat_Italic2});
        write_on_page(x, y + 26, dollars(RezovevCartItemPrice(categoria, nivel, counts[i])), 0.75, price_green,
                      {.width = 90});
        // The tiles are 100 by 84 and stand 110 and 94 apart, so a click can hit only one. That
        // matters, because a second add_to_cart in the same frame would read a choice that is
        // already gone.
        if (chosen(area)) add_to_cart(counts[i]);
    }
    // Where NO was: not under the second click on YES.
    if (button(no_area, cancel_label(), red) || clicked(no_area)) drop_choice();  // it never waits
}

bool parts_store::go_back() {
    // Only the count picker is stepped back from here, and that gives up the part altogether
    // instead of returning to the question.
    if (!_piston_select_open) return false;
    drop_choice();
    return true;
}

void parts_store::add_to_cart(int count) {
    // Needs a pending choice, and must read it before drop_choice() clears it.
    RezovevCartAdd(_cart, _venture_buy->categoria, _venture_buy->nivel, count);
    play_audio("snd_computer_confirm");
    drop_choice();
}

void parts_store::drop_choice() {
    // Both go together: draw() tests _piston_select_open first, and the picker dereferences
    // _venture_buy without checking it.
    _venture_buy.reset();
    _piston_select_open = false;
    wait(0.5);
}

void parts_store::draw_cart_button() {
    constexpr double x = 562;
    // The page's offset is added by hand, so the button scrolls along with the shelves.
    double y = 70 + _y;
    box area = box::around(x, y, 72, 72);
    if (hovers(area)) fill_circle(x, y, 21, cream, 0.3);
    draw_sprite("spr_rezovev_money", _cart_open, x, y, {.xscale = 0.26, .yscale = 0.26});
    write_on_page(x, y + 22, cart_label(), 0.5, _cart_open ? white : mix(orange, white, 0.2), {.width = 72});
    // The badge counts cart lines, not pieces: a set of eight injectors adds one.
    if (!_cart._cart_items.empty()) {
        fill_circle(x + 22, y - 9, 9, orange);
        draw_circle(x + 22, y - 9, 9, white, 1, 1.5);
        write_on_page(x + 22, y - 9, std::to_string(_cart._cart_items.size()), 0.55, white, {.face = &Montserrat});
    }
    // The cart cannot be opened while a part is being asked about, since draw() would show it in
    // place of the question.
    if (!_venture_buy && clicked(area)) _cart_open = !_cart_open;

    double& notice = _cart._cart_ui_added;
    // The notice hardly fades above 0.95 and then goes quickly: from 1 it stays for about 50
    // frames and is gone some 32 later. It runs down behind an open cart too, where it is not
    // drawn.
    notice = approach(notice, 0, (notice > 0.95 ? 0.001 : 0.03) * frame.dt);
    if (notice == 0 || _cart_open) return;
    constexpr box label{494, 108, 598, 136};
    fill_box(label, black, 0.85 * notice, 8);
    write_on_page(label.middle().x, label.middle().y, added(), 0.75, mint, {.alpha = notice, .width = 94});
}

// --- The cart.

void parts_store::draw_cart() {
    fill_box(whole_page, ink);
    draw_text_outline_transformed(30, 62, _brand.name, ink, orange, 2, 0.4, 0.4, {.face = &Vapor, .h = halign::left});
    // An empty cart ends the page here, without delivery, total or buttons.
    if (_cart._cart_items.empty()) {
        draw_sprite("spr_rezovev_money", 0, width / 2, 200, {.xscale = 0.8, .yscale = 0.8, .alpha = 0.5});
        return write_on_page(width / 2, 290, cart_is_empty(), 1, white, {.width = width - 60});
    }
    draw_cart_lines();
    draw_delivery();
    // Worked out after the lines and the delivery have handled their clicks, so a removed line or
    // a new way of delivery already counts in this frame.
    write_on_page(width - 30, 316, labelled(cart_total(), dollars(RezovevCartTotalWithDelivery(_cart))), 0.62, mint,
                  {.face = &Montserrat_Italic2, .h = halign::right, .width = 220});
    if (paying_button(_emptying, {30, 366, 250, 414}, clear_label(), red)) RezovevCartClear(_cart);
    if (paying_button(_emptying, {width - 250, 366, width - 30, 414}, purchase_label(), orange)) purchase();
}

void parts_store::draw_cart_lines() {
    constexpr double row = 36;
    constexpr box band{20, 102, width - 20, 265};
    auto& lines = _cart._cart_items;
    // The offset is 0 at the top and negative further down. Four lines need 144 of the 153
    // available and do not scroll; five need 180, so lowest is -27. As the target is clamped anew
    // in each frame, the list slides back when lines are removed.
    double lowest = std::min(0.0, band.height() - 10 - row * double(lines.size()));
    double& target = _cart._cart_scroll_y_target;
    double dragged = computer_listens() ? 40 * wheel() + drag() : 0;
    target = std::clamp(target + dragged, lowest, 0.0);
    ease(_cart._cart_scroll_y, target, 0.18);
    draw_scroll_bar({band.right + 2, band.top, band.right + 10, band.bottom}, _cart._cart_scroll_y, lowest,
                    band.height());

    clip seen{band};
    // Only remembered during the loop and erased after it, since erasing inside would upset the
    // iterators still in use.
    auto removed = lines.end();
    double y = band.top + row / 2 + _cart._cart_scroll_y;
    for (auto line = lines.begin(); line != lines.end(); ++line, y += row) {
        // A row outside the band is neither drawn nor tested for clicks. Unscrolled, the fifth row
        // lies at 264 and still shows its upper part, while the sixth at 300 is skipped. The loop
        // header moves y on, so skipped rows still take up their height.
        if (y + row / 2 < band.top || y - row / 2 > band.bottom - 15) continue;
        box remove = box::around(band.right - 24, y, 44, row - 2);
        fill_box(box::around(width / 2, y, band.width() - 8, row - 4), plum, 1, 5);
        if (hovers(remove)) fill_box(remove.grown(-2), red, 1, 5);
        draw_item(item_of(line->categoria, line->nivel), band.left + 28, y, 36);
        write_on_page(band.left + 54, y, RezovevCartItemName(line->categoria, line->nivel, line->quant_pistao), 0.78,
                      white, {.h = halign::left, .width = 340});
        write_on_page(remove.left - 10, y, dollars(line->preco), 0.78, mint, {.h = halign::right, .width = 105});
        write_on_page(remove.middle().x, y, "X", 0.9, hovers(remove) ? white : orange, {.face = &Montserrat});
        if (clicked(remove)) removed = line;
    }
    if (removed != lines.end()) lines.erase(removed);
}

void parts_store::draw_delivery() {
    draw_line(24, 268, width - 24, 268, orange, 1, 2);
    write_on_page(30, 284, delivery(), 0.7, orange, {.h = halign::left});
    // Express is charged for each cart line, whatever the count within it. The position in this
    // array is the value kept in _cart_entrega: 0 for standard, 1 for express.
    const std::string ways[] = {standard(), express() + FormatarValor(express_fee * double(_cart._cart_items.size()))};
    for (int way : {0, 1}) {
        double y = 310 + 32 * way;
        // Each area is 31 high in steps of 32, so the two never overlap and a click picks one.
        box area{24, y - 16, 344, y + 15};
        if (hovers(area)) fill_box(area, white, 0.1, 5);
        if (way == _cart._cart_entrega) fill_circle(40, y, 8, orange);
        else draw_circle(40, y, 7, faded, 1, 2);
        write_on_page(58, y, ways[way], 0.75, white, {.h = halign::left, .width = 280});
        if (clicked(area)) _cart._cart_entrega = way;
    }
}

// Money and order are saved together, at the end of the frame.
void parts_store::purchase() {
    int total = RezovevCartTotalWithDelivery(_cart);
    // Too little cash leaves the cart as it was; having exactly the total is enough.
    if (world.cash < total) return refuse();
    world.cash -= total;
    // The order must be placed before the cart is cleared, as it is made from the cart's lines and
    // its chosen delivery.
    DeliveryPlaceOrder(_cart._cart_items, _cart._cart_entrega == 1);
    RezovevCartClear(_cart);
    _cart_open = false;
    confirm(order_placed());
}

}  // namespace tavrelo
