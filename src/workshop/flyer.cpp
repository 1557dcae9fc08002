/*
 * Shows one of the two flyers as a set of cards, lets keys or pointer pick one, and reports the
 * page of the chosen card to the caller. The table for the open flyer feeds drawing, hit test and
 * choice alike, so a service is added by adding an entry. Turning the page, or closing it with a
 * click, starts the fitting's delay, during which no card can be chosen.
 */
#include "workshop/flyer.h"

#include <span>

#include "frame/colours.h"
#include "frame/menu_input.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "workshop/page_controls.h"

namespace tavrelo {

namespace {

struct service {
    vude_page::which page;  // also its frame of the picture
    point at;
    // A negative xscale mirrors the picture; the card around it keeps its size.
    double xscale, yscale;
    text8 name;
};
// The order is that in which up and down walk through the cards.
constexpr service parts_services[] = {
    {vude_page::body_kit,
     {420, 130},
     0.5,
     0.5,
     {"Carroceria", "Body Kit", "Carrocería", "Carrozzeria", "Carrosserie", "车身套件", "Кузовной комплект",
      "ボディキット"}},
    {vude_page::exhaust,
     {420, 285},
     -0.5,
     0.5,
     {"Escape", "Exhaust", "Escape", "Scarico", "Échappement", "排气管", "Выхлоп", "排気"}},
    {vude_page::wheels,
     {420, 445},
     -0.5,
     0.5,
     {"Rodas", "Wheels", "Ruedas", "Ruote", "Roues", "车轮", "Колёса", "ホイール"}},
    {vude_page::spoiler,
     {420, 600},
     -0.5,
     0.5,
     {"Aerofólio", "Spoiler", "Alerón", "Spoiler", "Aileron", "扰流板", "Спойлер", "スポイラー"}},
    {vude_page::suspension,
     {840, 130},
     0.37,
     0.37,
     {"Suspensão", "Suspension", "Suspensión", "Sospensione", "Suspension", "悬挂", "Подвеска", "サスペンション"}},
};
constexpr service paint_services[] = {
    {vude_page::paint,
     {420, 130},
     -0.4,
     0.4,
     {"Pintura do Carro", "Car Paint", "Pintura del Coche", "Vernice dell'Auto", "Peinture de la Voiture", "车漆",
      "Покраска автомобиля", "車の塗装"}},
    {vude_page::tint,
     {420, 305},
     -0.4,
     0.4,
     {"Cor do Insufilm", "Window Tint Color", "Color del Tinte de Ventana", "Colore della Pellicola Finestra",
      "Couleur du Film de Fenêtre", "车窗膜颜色", "Цвет тонировки", "ウィンドウティントの色"}},
    {vude_page::headlights,
     {420, 465},
     -0.5,
     0.5,
     {"Cor do Farol", "Headlight Color", "Color del Faro", "Colore del Faro", "Couleur du Phare", "车灯颜色",
      "Цвет фар", "ヘッドライトの色"}},
    {vude_page::neon,
     {420, 600},
     -0.4,
     0.4,
     {"Cor do Neon", "Neon Color", "Color del Neón", "Colore del Neon", "Couleur du Néon", "霓虹灯颜色", "Цвет неона",
      "ネオンの色"}},
    {vude_page::rims,
     {840, 130},
     -0.5,
     0.5,
     {"Cor das Rodas", "Wheel Color", "Color de las Ruedas", "Colore delle Ruote", "Couleur des Roues", "车轮颜色",
      "Цвет колес", "ホイールの色"}},
    {vude_page::decals,
     {840, 305},
     -0.5,
     0.5,
     {"Plotagens", "Decals", "Vinilos", "Decalcomanie", "Autocollants", "贴花", "Винилы", "バイナル"}},
};

// Used for both the drawing and the clicks, which keeps them on the same area.
box card_of(const service& one) { return box::around(one.at.x, one.at.y, 236, 122); }

void draw_service(const service& one, bool highlighted) {
    box card = card_of(one);
    fill_box(card, highlighted ? rgb(255, 226, 122) : rgb(228, 208, 168), 1, 14);
    draw_box(card, highlighted ? red : rgb(156, 98, 56), 0.8, highlighted ? 5 : 1.5, 14);
    draw_sprite("spr_vude_pecas", one.page, one.at.x, one.at.y,
                {.xscale = one.xscale, .yscale = one.yscale, .alpha = highlighted ? 1 : 0.5});
}

void draw_title(std::string_view name) {
    double width = text_width(name, {.face = &by_language(Montserrat_Italic)});
    // The plate is as wide as the name in this language, with 24 px to spare on each side.
    fill_box(box::around(640, 44, width + 48, 34), red, 1, 10);
    draw_text_outline(640, 44, name, red, white, 0);
}

}  // namespace

vude_page::which flyers::run(fitting& car) {
    fill_box(whole_canvas, rgb(148, 95, 20));
    draw_sprite("spr_panfleto", 0, 640, 360);
    vude_page::which wanted = run_services(car.ready());
    run_arrow(car);
    // The button stands first so that it is drawn during the delay as well; a click on it then has
    // no effect.
    bool clicked = page_exit_button() && car.ready();
    // A chosen page wins over closing in the same frame. Going back by key or pad does not wait
    // for the delay.
    if (wanted != vude_page::none || !(clicked || take_page_back())) return wanted;
    if (clicked) car.vude_delay = 1;
    workshop.vude_menu = vude_flyer::none;
    play_audio("snd_calendar");
    return vude_page::none;
}

vude_page::which flyers::run_services(bool ready) {
    // The paint services unless the flyer for parts is open, so any other value of vude_menu would
    // show paint.
    std::span<const service> services = paint_services;
    if (workshop.vude_menu == vude_flyer::parts) services = parts_services;
    int count = int(services.size());
    if (int steps = take_down() - take_up()) {
        // The count is added because the remainder of a negative number is negative: from card 0
        // of 5, one up gives (0 - 1 + 5) % 5 = 4. It also brings an index left over from the
        // longer flyer back into range.
        peca_selecionada = (peca_selecionada + steps + count) % count;
        play_audio("snd_lapis_1");
    }
    bool chosen = take_page_confirm();
    for (int i = 0; i < count; i++) {
        bool clicked = take_click(card_of(services[i]));
        // Pointing is enough to select, so a pointer resting on a card overrules the keys in each
        // frame.
        if (clicked || points_at(card_of(services[i]))) peca_selecionada = i;
        chosen |= clicked;
    }
    // A loop of its own, after all input, so that exactly the final selection is drawn lit.
    for (int i = 0; i < count; i++) draw_service(services[i], i == peca_selecionada);
    // An index beyond this flyer's end highlights nothing and must not reach the table; a step by
    // key or pointing at a card mends it.
    if (peca_selecionada >= count) return vude_page::none;
    draw_title(services[peca_selecionada].name());
    // A choice made during the delay is lost, not kept for later.
    return chosen && ready ? services[peca_selecionada].page : vude_page::none;
}

// To the other flyer: that for paint lies to the right.
void flyers::run_arrow(fitting& car) {
    constexpr sprite arrow = "spr_arrow";
    bool onward = workshop.vude_menu == vude_flyer::parts;
    double x = onward ? 1025 : 250, y = 630, xscale = onward ? 0.9 : -0.9;
    // Built from the positive 0.9, since the mirrored arrow's scale would give a negative width.
    box area = box::around(x, y, 0.9 * arrow.width(), arrow.height());
    draw_sprite(arrow, 0, x, y, {.xscale = xscale, .tint = amber});
    if (area.contains(pointer())) draw_sprite(arrow, 4, x, y, {.xscale = xscale, .tint = red, .alpha = 0.5});
    // Only the direction in which the arrow points turns the page. The input is taken before the
    // delay is tested, so a press during it is used up.
    if (!(take_click(area) || (onward ? take_right() : take_left())) || !car.ready()) return;
    workshop.vude_menu = onward ? vude_flyer::paint : vude_flyer::parts;
    // Without this, the last of the six paint cards would lie beyond the five for parts.
    peca_selecionada = 0;
    car.vude_delay = 1;
    play_audio("snd_paper_alt");
}

}  // namespace tavrelo
