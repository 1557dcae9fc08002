/*
 * Draws the online hub and acts on it in the same pass: a card or button is drawn, says whether it
 * was pressed, and the caller starts the action at once. begin_step() deals with the back key and
 * the first question for a nick before that. Nick, points, ping and search time are read from the
 * shared online state, while requests go to net(), so an online_net must exist. There are two
 * button fields, and the one of the hub is switched off while a panel or the search covers it.
 */
#include "online/ranked/online_menu.h"

#include <fmt/format.h>

#include <cmath>

#include "catalogue/labels.h"
#include "engine/numbers.h"
#include "frame/menu_input.h"
#include "frame/sounds.h"
#include "frame/transition.h"
#include "frame/words.h"
#include "online/ranked/hub_texts.h"
#include "online/ranked/online_net.h"
#include "save/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

namespace text = hub_text;

const object_kind<online_menu> kind{"online_menu"};

constexpr struct {
    box perfil{20, 16, 440, 112}, equipe{460, 16, 920, 112}, rank{940, 16, 1260, 112};
    box arrancada{20, 132, 340, 420}, carro{360, 530, 920, 610};
    box camp{940, 132, 1260, 400}, privada{940, 420, 1260, 505}, eventos{940, 525, 1260, 610};
    point jogar{180, 555}, sair{1212, 664};
} btn;

// Relies on the order of online_net::link: the values after connected are the failures. A new
// state that is no failure must stand before it.
bool is_cut_off() { return net().status > online_net::link::connected; }

void leave_for_town() {
    change_room("Cidade");
    play_audio("snd_door_1");
}

// The height alone sets the scale, so the proportions stay: a sprite 128 high drawn at size 64 is
// halved both ways.
void draw_icon(sprite icon, double x, double y, double size) {
    draw_sprite(icon, 0, x, y, {.xscale = size / icon.height(), .yscale = size / icon.height()});
}

color colour_of_ping() {
    // A negative ping means no answer. 79 is still mint, 80 is amber, and from 150 on it is
    // accent.
    return online.ping < 0 ? faded : online.ping < 80 ? mint : online.ping < 150 ? amber : accent;
}

}  // namespace

// Before the pause menu, which would take the key.
void online_menu::begin_step() {
    if (!screen_listens()) return;
    if (take_back()) {
        // Back closes the topmost thing first: a panel, then the search, and only then the hub.
        if (ui != panel_kind::none) ui = panel_kind::none;
        else if (online.buscando) net().mm_cancelar();
        else leave_for_town();
    } else if (ui == panel_kind::none && !nick_pedido && online.online_ready && online.nick_definido == false) {
        // Noted before the question is put, so that it comes once in a visit and not again every
        // frame if the player declines.
        nick_pedido = true;
        ask_for_nick(text::first_nick);
    }
}

void online_menu::draw() {
    // Taken once, before any button is read. A press that opens a panel in this frame therefore
    // cannot also hit a button of that panel.
    const bool covered = ui != panel_kind::none || online.buscando;
    buttons.begin(screen_listens() && !covered);
    panel_buttons.begin(screen_listens() && covered);
    draw_sprite("spr_online_logo", 0, 640, 196);
    draw_race_card();
    draw_top_row();
    draw_car_card();
    draw_side_cards();
    draw_bottom_row();
    if (online.buscando) draw_search();
    draw_panel();
    // The notice is drawn last, to lie over everything, and needs no clearing: it ends when the
    // clock passes toast_t.
    if (now_ms() >= toast_t) return;
    draw_card(box::around(640, 360, 380, 90), true);
    draw_heading(640, 360, coming_soon_label(), 0.9, 340);
}

// Call it before drawing the contents, since the card's background would cover them.
bool online_menu::card(const box& area) {
    const button_field::touch state = buttons.add(area);
    draw_card(area, state.selected);
    return state.pressed;
}

void online_menu::open(panel_kind which) {
    ui = which;
    // A selection left from the last panel might point at a button that the new one does not have.
    panel_buttons.forget();
}

void online_menu::say_soon() { toast_t = now_ms() + 1200; }

void online_menu::draw_top_row() {
    // The old message is cleared and the profile is asked for again, so the panel does not open
    // with the remains of the last visit.
    if (card(btn.perfil)) open(panel_kind::perfil), perfil_msg.clear(), net().perfil_carregar();
    draw_avatar(online.avatar, box::around(70, 64, 80, 80));
    draw_heading(124, 46, online.nome, 0.75, 300, cream, halign::left);
    draw_label(124, 86, fmt::format("({}) - {}", online.pts, online_rank_name(online.pts)), amber, 1, 300,
               halign::left);

    if (card(btn.equipe)) say_soon();
    draw_sprite("spr_online_equipe", 0, 512, 64, {.alpha = online.team ? 1 : 0.45});
    if (const auto& team = online.team) {
        draw_heading(562, 46, team->nome, 0.75, 340, cream, halign::left);
        draw_label(562, 86, fmt::format(fmt::runtime(text::team_record()), team->pts, team->v, team->d), amber, 1, 340,
                   halign::left);
    } else {
        draw_heading(562, 64, text::no_team(), 0.7, 340, faded, halign::left);
    }

    // The ranking opens on its first page, but on the tab that was chosen last.
    if (card(btn.rank)) open(panel_kind::rank), rank_pg = 0, net().rank_carregar(rank_tipos[rank_tab]);
    draw_sprite("spr_online_fire", 0, 992, 64);
    draw_heading(1138, 64, text::rank(), 1, 200);
}

// PLAY comes first, to be selected first.
void online_menu::draw_race_card() {
    draw_card({20, 440, 340, 610});
    draw_icon("spr_qrbn_func", 130, 482, 52);
    draw_heading(164, 482, number_text(online.online), 0.7, 160, cream, halign::left);
    // The button stays live while the client is still connecting, but a press does nothing until
    // online_ready; mm_iniciar() checks the socket once more.
    if (buttons.button(btn.jogar, text::play(), 290, !is_cut_off()) && online.online_ready) net().mm_iniciar();

    if (card(btn.arrancada)) open(panel_kind::arrancada);
    // Each half is 450 px wide, which at 0.325 makes 146 on the screen. That is the step between
    // them, so they meet without a gap.
    for (int view : {0, 1})  // the two places, each with half of the picture
        draw_sprite_part("spr_city_preview", view, 450 * view, 0, 450, 260, 34 + 146 * view, 200,
                         {.xscale = 0.325, .yscale = 0.325});
    draw_heading(180, 166, text::ranked_drag(), 0.65, 290);
    draw_label(180, 326, fmt::format(fmt::runtime(text::distance()), online.dist ? 804 : 402), cream, 1.15, 290);
    draw_label(180, 370, text::random_map(), cream, 1.15, 290);
}

void online_menu::draw_car_card() {
    draw_own_car({640, 410}, 0.85);
    // Lights up under the pointer but is not added to the button field, so it cannot be selected
    // or pressed.
    draw_card(btn.carro, btn.carro.contains(pointer()));
    draw_icon("spr_vehicles", 404, 570, 64);
    draw_label(448, 550, text::your_car(), faded, 0.85, 240, halign::left);
    const CarData* car = save.selected_car();
    if (!car) return;
    draw_heading(448, 583, CarNames(save.carro), 0.7, 240, cream, halign::left);
    draw_label(904, 552, "(" + car->plate + ")", amber, 0.95, 200, halign::right);
    // Kinds 2 to 4 become the indices 1 to 3 of text::fuels; any other value falls back to 0, so
    // the index stays within 0 to 3.
    const int fuel = car->fuel >= 2 && car->fuel <= 4 ? int(car->fuel) - 1 : 0;
    draw_label(904, 585, labelled(text::fuels[fuel](), number_text(car->fuel_capacity) + "L"), cream, 0.9, 200,
               halign::right);
}

void online_menu::draw_side_cards() {
    draw_card(btn.camp);
    draw_heading(1100, 166, championships_label(), 0.7, 290);
    // Number 1 is the large one in the middle, at x = 1100, and comes last so that it lies over
    // its neighbours at 1010 and 1190.
    for (int cup : {0, 2, 1})
        draw_sprite("spr_trophys", cup, 1010 + 90 * cup, cup == 1 ? 254 : 264,
                    {cup == 1 ? 0.6 : 0.48, cup == 1 ? 0.6 : 0.48});
    if (buttons.button({1100, 356}, text::enter(), 260)) say_soon();

    auto entry = [&](const box& area, sprite icon, std::string_view label) {
        if (card(area)) say_soon();
        draw_icon(icon, area.left + 46, area.middle().y, 64);
        draw_heading(area.left + 92, area.middle().y, label, 0.65, 212, cream, halign::left);
    };
    entry(btn.privada, "spr_city_flag", text::private_match());
    entry(btn.eventos, "spr_city_trophy", text::events());
}

void online_menu::draw_bottom_row() {
    draw_card({20, 632, 170, 696});
    fill_circle(48, 664, 10, colour_of_ping());
    draw_label(70, 664, online.ping < 0 ? "-- ms" : number_text(online.ping) + " ms", cream, 1, 90, halign::left);

    draw_card({190, 632, 700, 696});
    // The texts are indexed by the state's number, so text::links must follow the order of
    // online_net::link.
    const char* link = text::links[int(net().status)]();
    if (is_cut_off()) {
        draw_label(445, 651, link, coral, 1, 480);
        draw_label(445, 678, text::try_later(), cream, 0.85, 480);
    } else {
        draw_label(445, 664, link, net().status == online_net::link::connected ? mint : cream, 1, 480);
    }

    draw_card({720, 632, 1150, 696});
    draw_heading(935, 664, fmt::format("{}  -  @{}", dollars(world.cash), FormatarValor(world.moral)), 0.65, 400, mint);
    if (buttons.icon("spr_menu_exit", btn.sair, 1.3)) leave_for_town();
}

void online_menu::draw_search() {
    constexpr int lamps = 5;
    fill_box(whole_canvas, black, 0.7);
    draw_card(box::around(640, 360, 560, 330));
    draw_heading(640, 240, text::searching(), 0.85, 500);
    for (int lamp = 0; lamp < lamps; lamp++) {
        // Seven steps of 200 ms: at step 0 no lamp is lit, at step 3 the first three are, and at
        // steps 5 and 6 all five, which makes a short rest before the round begins again.
        const bool lit = int(now_ms() / 200) % (lamps + 2) > lamp;
        fill_circle(540 + 50 * lamp, 304, 18, ink);
        fill_circle(540 + 50 * lamp, 304, 14, lamp == lamps - 1 ? mint : amber, lit ? 1 : 0.15);
    }
    draw_heading(640, 366, number_text(online.mm_t) + "s", 1, 300, cream);
    if (is_cut_off()) draw_label(640, 412, text::links[int(net().status)](), coral, 1, 500);
    // Belongs to panel_buttons because the hub's own field does not listen during a search.
    if (panel_buttons.button({640, 470}, cancel_label(), 260)) net().mm_cancelar();
}

}  // namespace tavrelo
