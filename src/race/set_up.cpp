/*
 * Leads the player from the choice of a rival, past a possible bet, to the distance, and then lets
 * the race begin. The stage is kept in race.rua_selecionou and the open question in
 * _aposta_verify; draw_screen runs exactly one of the three screens a frame, and the question goes
 * before the stage. Input is read while drawing, so each screen draws its buttons first and acts
 * at its end. _delay_seletor is set when a stage changes and runs down in step, holding back
 * choices until it is 0. The way out is confirm, which hands the rival's car over, sets the judge
 * going and removes this object.
 */
#include "race/set_up.h"

#include "ai/ia_car.h"
#include "ai/ia_opponent.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/colours.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "frame/transition.h"
#include "frame/words.h"
#include "places/state.h"
#include "player/cam.h"
#include "player/player.h"
#include "race/distances.h"
#include "race/judge.h"
#include "save/bindings.h"
#include "world/state.h"

namespace tavrelo {

namespace {

const screen_flag holds_the_cars{race.drag_ui, holds::room | holds::pause_key};

constexpr text8 pick_rival{"SELECIONE O RIVAL",      "SELECT YOUR RIVAL", "ELIGE A TU RIVAL",   "SCEGLI IL RIVALE",
                           "CHOISISSEZ VOTRE RIVAL", "选择对手",          "ВЫБЕРИТЕ СОПЕРНИКА", "ライバルを選択"};
constexpr text8 pick_distance{"SELECIONE A DISTÂNCIA",  "SELECT THE DISTANCE",
                              "ELIGE LA DISTANCIA",     "SCEGLI LA DISTANZA",
                              "CHOISISSEZ LA DISTANCE", "选择距离",
                              "ВЫБЕРИТЕ ДИСТАНЦИЮ",     "距離を選択"};
constexpr text8 select_label{"SELECIONAR", "SELECT", "ELEGIR", "SCEGLI", "CHOISIR", "选择", "ВЫБРАТЬ", "決定"};
constexpr text8 bet_label{"APOSTAR\nCARRO",     "BET\nCAR",   "APOSTAR\nCOCHE",    "SCOMMETTI\nL'AUTO",
                          "PARIER\nLA VOITURE", "押上\n赛车", "ПОСТАВИТЬ\nМАШИНУ", "車を\n賭ける"};
constexpr text8 bet_made{"APOSTADO\nCARRO", "CAR\nBETTED", "COCHE\nAPOSTADO", "AUTO\nIN PALIO",
                         "VOITURE\nEN JEU", "已押\n赛车",  "МАШИНА\nНА КОНУ", "車を\n賭けた"};
constexpr text8 warning{"Essa ação é irreversível!\n(você poderá perder o carro)",
                        "This action is irreversible!\n(you may lose the car)",
                        "¡Esta acción es irreversible!\n(puedes perder el coche)",
                        "Questa azione è irreversibile!\n(potresti perdere l'auto)",
                        "Cette action est irréversible !\n(vous pouvez perdre la voiture)",
                        "此操作无法撤销！\n（你可能会输掉这辆车）",
                        "Это действие необратимо!\n(вы можете потерять машину)",
                        "取り消しはできません！\n（車を失うかもしれません）"};

constexpr int places_of_rivals = 3;
constexpr double buttons_y = 650, distances_y = 360;

// Light is left where the rival stands: he is all that there is to go by.
void darken_edges(double alpha) {
    fill_gradient({0, 0, canvas_width, 200}, ink, ink, alpha, 0);
    fill_gradient({0, 500, canvas_width, canvas_height}, ink, ink, 0, alpha);
}
constexpr double dark_edges = 0.75, dark_all_over = 0.5;

// It grows light again while the camera leaves the rival.
struct rising_light : object {
    // Begins at 1, where the two darknesses below equal those of the distance screen, so there is
    // no jump when this takes over. At 0.05 a frame it is gone after about 20 frames.
    double dark = 1;

    void step() override {
        dark = approach(dark, 0, 0.05 * frame.dt);
        if (dark == 0) remove();
    }
    void draw() override {}
    void draw_screen() override {
        fill_box(whole_canvas, ink, dark_all_over * dark);
        darken_edges(dark_edges * dark);
    }
};

// The money and two lines, on a plate.
void draw_stake(const box& area, std::string_view text, bool lit) {
    fill_box(area, lit ? teal : night, 0.92, 14);
    draw_box(area, amber, 1, 2, 14);
    draw_sprite("spr_calendar_money", 0, area.left + 42, area.middle().y, {.xscale = 1.8, .yscale = 1.8});
    draw_text_in({area.left + 75, area.top + 4, area.right - 12, area.bottom - 4}, text, cream, 0.55,
                 {.face = &by_language(Montserrat_Italic2)});
}

}  // namespace

void race_set_up::created() { race.rua_selecionou = choosing_rival; }

void race_set_up::step() {
    // Set to 1 by a change of stage, this reaches 0 after about ten frames at a dt of 1.
    _delay_seletor = approach(_delay_seletor, 0, 0.1 * frame.dt);
    _plate.step(_aposta_verify.is_open());
    // Given anew each step, because turning changes which parked rival the camera has to frame.
    if (auto* camera = first<cam>()) camera->zoom_target_ = 0.65, camera->framed = parked_rival(rival_selected);
}

void race_set_up::draw_screen() {
    if (_aposta_verify.is_open()) ask_about_bet();
    else if (race.rua_selecionou == choosing_rival) choose_rival();
    else choose_distance();
}

void race_set_up::draw_title(std::string_view title) const {
    darken_edges(dark_edges);
    draw_text_outline_transformed(40, 55, title, black, amber, 2, 1, 1,
                                  {.face = &by_language(Montserrat_Italic2), .h = halign::left, .width = 900});
}

void race_set_up::choose_rival() {
    draw_title(pick_rival());
    // A dot stands at the fixed x of its place, so an empty place leaves a gap instead of moving
    // the others.
    for (int place = 1; place <= places_of_rivals; place++)
        if (parked_rival(place))
            fill_circle(1120 + 34 * place, 55, place == rival_selected ? 11 : 7,
                        place == rival_selected ? amber : faded);

    bool left = icon_button("spr_arrow2", 100, 360, {.xscale = -1.2, .yscale = 1.2});
    bool right = icon_button("spr_arrow2", 1180, 360, {.xscale = 1.2, .yscale = 1.2});
    if (left || take_left()) turn(-1);
    if (right || take_right()) turn(1);
    offer_bet();

    bool chosen = panel_button(510, buttons_y, select_label(), button_look::selected, 240);
    bool cancelled = panel_button(770, buttons_y, cancel_label(), button_look::idle, 240);
    gesture::kind swipe = _swipe.follow(whole_canvas);  // last: it takes what the buttons have left
    // The rivals move with the finger: a swipe to the left brings the next one, as the right arrow
    // does.
    if (swipe == gesture::swipe_left || swipe == gesture::swipe_right) turn(swipe == gesture::swipe_left ? 1 : -1);
    // Turning is allowed during the delay; only going on and leaving wait. The second test is for
    // a bet opened by offer_bet in this same frame, whose press must not also count as a choice.
    if (_delay_seletor > 0 || _aposta_verify.is_open()) return;
    if (chosen || take_confirm()) {
        go_on(false);
        play_audio("snd_ui_open");
    } else if (cancelled || take_back()) {
        change_room("Cidade");
        play_audio("snd_lapis_2");
    }
}

// Goes on in the same direction until a place is taken. Three tries at most bring it back to where
// it began, so with one rival, or none, the selection stays.
void race_set_up::turn(int steps) {
    for (int tries = 0; tries < places_of_rivals; tries++) {
        // Places count from 1, the remainder from 0. Adding places_of_rivals keeps the left side
        // from going negative: from 1 one step back gives (0 - 1 + 3) % 3 + 1 = 3.
        rival_selected = (rival_selected - 1 + steps + places_of_rivals) % places_of_rivals + 1;
        if (parked_rival(rival_selected)) break;
    }
    play_audio("snd_bar_ui");
}

void race_set_up::offer_bet() {
    const ia_opponent* rival = parked_rival(rival_selected);
    // No bet without a rival who is ready for one, nor while dia_aposta lies more than a day
    // ahead: on day 5 a value of 7 hides the offer and 6 does not.
    if (!rival || !rival->_apostado || race.dia_aposta > world.day + 1) return;
    constexpr box area = box::around(640, 565, 240, 65);
    draw_stake(area, bet_label(), area.contains(canvas_pointer()));
    if (last_device() == played_with::gamepad)
        draw_text_outline(area.right + 14, 565, gamepad_button_name(pad::x), black, amber, 2, {.h = halign::left});
    if (!take_click(area) && !take(pad::x)) return;
    _aposta_verify.open();
    play_audio("snd_warn");
}

void race_set_up::ask_about_bet() {
    _plate.draw(640, 360, 0.65, 1, 0);
    if (_plate.ready()) {
        draw_text_in({400, 225, 880, 295}, are_you_sure_label(), amber, 0.9,
                     {.face = &by_language(Montserrat_Italic2)});
        draw_text_in({380, 305, 900, 405}, warning(), coral, 0.6, {.face = &by_language(Montserrat_Italic2)});
    }
    // The question is told whether the plate has opened, the same test that holds back the text
    // above.
    const reply said = _aposta_verify.ask({530, 460}, {750, 460}, {.shown = _plate.ready()});
    if (said == reply::yes) go_on(true);
    if (said == reply::no) _delay_seletor = 1;
}

void race_set_up::go_on(bool with_bet) {
    race.apostou_carro = with_bet;
    race.rua_selecionou = choosing_distance;
    _delay_seletor = 1;
}

void race_set_up::choose_distance() {
    fill_box(whole_canvas, ink, dark_all_over);
    draw_title(pick_distance());
    // Pointer, buttons and keys can all move the option below; comparing with the value from
    // before gives one sound for whichever did it.
    const int before = race.drag_option;
    bool chosen = false;
    const double clear = race.apostou_carro ? _staking.clarity() : 1;
    for (int option = 1; option <= int(std::size(distances)); option++) {
        // 2.5 is the middle of options 1 to 4, which puts them at 302.5, 527.5, 752.5 and 977.5.
        // It does not follow the size of distances: another number of them needs another middle.
        double at = 640 + (option - 2.5) * 225;
        if (points_at(button_area(at, distances_y))) race.drag_option = option;
        std::string label = number_text(distances[option - 1].metres) + "m";
        if (panel_button(at, distances_y, label, lit_if(option == race.drag_option), 200, clear))
            race.drag_option = option, chosen = true;
    }
    race.drag_option = std::clamp(race.drag_option + take_right() - take_left(), 1, int(std::size(distances)));
    if (race.drag_option != before) play_audio("snd_bar_ui");
    if (race.apostou_carro) draw_stake(box::around(640, buttons_y - 100, 240, 65), bet_made(), true);

    bool back = panel_button(640, buttons_y, cancel_label(), button_look::idle, 240);
    chosen |= take_confirm();
    // Asked on every frame of a bet, with false as well as true, and its answer replaces chosen.
    // Without a bet the choice passes as it is.
    if (race.apostou_carro) chosen = _staking.accepts(chosen);
    if (_delay_seletor > 0) return;
    if (chosen) {
        // The day of the bet is written here and not at the yes, so a player who goes back from
        // the distance has not used it.
        if (race.apostou_carro) race.dia_aposta = world.day;
        race.dist_prev = race.drag_option;
        confirm(race.drag_option);
    } else if (back || take_back()) {
        // Going back withdraws the bet; it has to be offered and accepted again with the next
        // rival.
        race.apostou_carro = 0;
        race.rua_selecionou = choosing_rival;
        play_audio("snd_bar_ui");
    }
}

// The race needs an ia_car and a judge in the room already: both are used without a test. If no
// rival stands at the selected place, the ia_car keeps the car it has.
void race_set_up::confirm(int option) {
    if (ia_opponent* chosen = parked_rival(rival_selected)) {
        // The car is copied from the parked rival before he is removed, and the player lines up
        // after that, when the opponent's car is the one he will race.
        first<ia_car>()->take_car_of(*chosen);
        chosen->remove();
        if (auto* own = first<player>()) own->line_up_with_rival();
    }
    judge& director = *first<judge>();
    // The distance is set before the cars are let go, so that the race does not start with the old
    // one.
    director.set_distance(option);
    director.release_cars();
    create<rising_light>(0, 0, "System");
    play_audio("snd_buzina_car");
    remove();
}

}  // namespace tavrelo
