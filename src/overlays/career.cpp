// The player's career in the garage: who he is and what he has won, and the contract with his sponsor.
#include <algorithm>

#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/colours.h"
#include "frame/input_lock.h"
#include "frame/menu_input.h"
#include "frame/panel.h"
#include "frame/question.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "overlays/state.h"
#include "race/state.h"
#include "save/bindings.h"
#include "world/career_texts.h"
#include "world/championships.h"
#include "world/sponsors.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

// Shows a plate with two tabs, the player's record and his sponsor's contract, while
// overlays.garage_configs is showing_career. step slides the plate and clears garage_configs once
// a closed plate has faded out. draw shows the chosen tab first and then takes input for the tabs
// and the close button, so a change of tab appears on the next frame. The sponsor tab shows either
// the terms with two buttons or the question that comes before breaking the contract. Tabs,
// buttons and closing all wait while the input lock is on.
constexpr int winter = 4;
constexpr point middle{620, 310};  // of the plate; tabs stand to its right

constexpr const CareerTexts& txt = career_txt;

// Lines one below the other, each a label and its value at the two ends.
class fact_list {
  public:
    fact_list(double left, double right, double top, double pitch)
        : left_{left}, right_{right}, y_{top}, pitch_{pitch} {}

    void heading(std::string_view text) {
        // y_ is the middle of the current line, not its top; both kinds of line move it down by
        // one pitch.
        draw_text_in({left_, y_ - 18, right_, y_ + 18}, text, coral, 0.6, {.face = &by_language(Montserrat_Italic2)});
        y_ += pitch_;
    }

    void add(std::string_view label, std::string_view value, color fill = cream) {
        constexpr double size = 0.9, margin = 10;
        // The stripe is flipped before it is tested, so the first fact is shaded and then every
        // other one. Headings don't count.
        if (stripe_ = !stripe_; stripe_) fill_box({left_, y_ - pitch_ / 2, right_, y_ + pitch_ / 2}, white, 0.06, 6);
        // Three margins are kept free: one at each end and one between the label and its value.
        double room = right_ - left_ - 3 * margin;
        double wanted = text_width(value, {.face = &by_language(Montserrat), .xscale = size, .yscale = size});
        // The value gets the width that it wants, up to 65% of the room, and the label the rest.
        // On the profile the room is 290 - 30 = 260: a value 60 wide leaves 200 for the label, and
        // a very long name stops at 169 and leaves 91.
        double taken = std::min(wanted, 0.65 * room);
        draw_text_t_color(left_ + margin, y_, label, size, size, 0, cream, {.h = halign::left, .width = room - taken});
        draw_text_t_color(right_ - margin, y_, value, size, size, 0, fill, {.h = halign::right, .width = taken});
        y_ += pitch_;
    }

  private:
    double left_, right_, y_, pitch_;
    bool stripe_ = false;
};

void draw_profile() {
    bool woman = frontend.character != 0, anonymous = frontend.anony == 1;
    // Frames 0 and 1 are the woman, 2 and 3 the man, the odd ones anonymous.
    draw_sprite("spr_driver_meio", (woman ? 0 : 2) + anonymous, middle.x - 318, middle.y + 30,
                {.xscale = 0.9, .yscale = 0.9});
    int races = race.vitorias + race.derrotas;
    // Before the first race the rate is 0, which avoids dividing by zero. The 100.0 makes it a
    // division of doubles: 3 wins and 1 defeat give 75.
    double rate = races ? 100.0 * race.vitorias / races : 0;
    fact_list facts{middle.x - 205, middle.x + 85, middle.y - 114, 36};
    facts.add(txt.nome(), frontend.user);
    facts.add(txt.genero(), (woman ? txt.mulher : txt.homem)());
    facts.add(txt.anonimo(), (anonymous ? txt.sim : txt.nao)());
    facts.add(txt.dinheiro(), FormatarValor(world.cash), mint);
    facts.add(txt.moral(), FormatarValor(world.moral), amber);
    // Days since the start, at four seasons of 28 to a year: year 2, season 3, day 5 is 112 + 56 +
    // 5 = 173.
    facts.add(txt.dias(), number_text((world.year - 1) * 112 + (world.state - 1) * 28 + world.day));
    facts.add(txt.vitorias(), number_text(race.vitorias), amber);
    facts.add(txt.derrotas(), number_text(race.derrotas), coral);
    // The colour goes by the exact rate, the text by the rounded one: 9 wins in 26 races are 34.6,
    // shown as 35% but still coral.
    facts.add(std::string{"% "} + txt.vitorias(), number_text(round_half_up(rate)) + "%",
              rate < 35   ? coral
              : rate < 70 ? cream
                          : mint);
}

void draw_championship_wins() {
    constexpr double left = middle.x + 138, top = middle.y - 150, pitch = 36;
    fact_list list{left, middle.x + 420, top, pitch};
    list.heading(txt.camp_titulo());
    for (int place = 0; place < int(shelf_order.size()); place++) {
        // shelf_order turns a place on the shelf into an index in championships. Names and trophy
        // pictures go by the place itself, so their order must follow shelf_order.
        int wins = world.*championships[shelf_order[place]].wins;
        list.add(txt.camp[place](), number_text(wins), wins ? amber : faded);
        // The heading has used up the first line, so the trophy of place 0 belongs one pitch below
        // the top. A second heading would need another pitch here.
        draw_sprite("spr_garage_trophys", place, left - 18, top + (place + 1) * pitch,
                    {.xscale = 0.7, .yscale = 0.7, .alpha = wins ? 1 : 0.25});
    }
}

// Needs a running contract: world.patrocinio counts sponsors from 1, and the 0 of a broken
// contract would give an index of -1 for the picture and the benefit. draw_sponsor calls this only
// when it has found terms.
void draw_terms(const sponsor_terms& terms) {
    draw_sprite("spr_patrocinios", world.patrocinio - 1, middle.x - 300, middle.y - 45, {.xscale = 1.3, .yscale = 1.3});
    // The clamp keeps the blend below within 0 and 1; 250 is a quarter of the way from coral to
    // amber.
    double happy = std::clamp(world.patro_happy, 0.0, 1000.0);
    fact_list facts{middle.x - 170, middle.x + 410, middle.y - 150, 32};
    facts.heading(txt.patro_header());
    facts.add(txt.patro_empresa(), terms.nome);
    facts.add(txt.patro_satisfacao(), number_text(happy), mix(coral, amber, happy / 1000));
    // These labels end with the sign of their amount.
    auto add_bonus = [&](std::string_view label, int amount) {
        // The label is cut at its last '$': what comes before stays on the left, and the sign
        // moves to the right, in front of the amount. An amount of 0 leaves the bare sign. A
        // translation without a '$' would make substr throw.
        const std::size_t sign = label.rfind('$');
        facts.add(label.substr(0, sign), std::string{label.substr(sign)} + (amount ? number_text(amount) : ""), mint);
    };
    add_bonus(txt.bonus_corrida(), terms.bonus);
    add_bonus(txt.bonus_camp(), terms.bonus_camp);
    add_bonus(txt.bonus_multa(), terms.bonus_multa);
    facts.add(txt.beneficio(), txt.benef[world.patrocinio - 1]());
    draw_text_in(panel::part(middle.x, middle.y, 62, 94), txt.obrig(), coral, 0.9);
}

struct career_panel : world_part {
    enum tab { main_tab, sponsor_tab };
    enum { break_button, renew_button };

    panel plate;
    bool _fechar_capacete = false;  // it is closing
    tab _aba_carreira = main_tab;
    question _patro_confirmar_rompimento;  // before the contract is broken
    int _pad_sel = break_button;

    void step() override {
        // Outside the garage, or while a picture is being taken, the plate stays as it is, neither
        // opening nor closing.
        if (!in_room("Garage") || world.print_mode) return;
        bool open = overlays.garage_configs == showing_career && !_fechar_capacete;
        plate.step(open);
        if (open) count_down_lock();
        // garage_configs keeps its value through the whole slide, so is_open still counts the
        // sheet as open until nothing of it is left.
        if (_fechar_capacete && plate.fade == 0) _fechar_capacete = false, overlays.garage_configs = no_sheet;
    }

    void draw() override {
        if (world.print_mode) return;
        plate.draw(middle.x, middle.y);
        if (!plate.ready()) return;
        draw_text_in(panel::part(middle.x, middle.y, -230, -175), txt.titulo(), amber, 0.85,
                     {.face = &by_language(Montserrat_Italic2)});
        if (_aba_carreira == main_tab) draw_profile(), draw_championship_wins();
        else draw_sponsor();
        draw_tabs();
        draw_close_button();
    }

    // Clicks and keys only name the tab that is wanted; the change itself is made once, at the
    // end. The tab stays as it is when the plate is closed, so the next visit begins there.
    void draw_tabs() {
        tab wanted = _aba_carreira;
        for (tab each : {main_tab, sponsor_tab}) {
            const text8& label = each == main_tab ? txt.principal : txt.patrocinio;
            const box area = box::around(middle.x + 555, middle.y - 170 + 90 * int(each), 176, 64);
            draw_card(area, area.contains(pointer()), each == _aba_carreira ? red : plum);
            draw_heading(area.middle().x, area.middle().y, label(), 0.5, area.width() - 16, cream);
            if (take_click(area)) wanted = each;
        }
        // While the question is open, up and down are left unread here. A click on the other tab
        // still works, and drops the question.
        const bool asks = _patro_confirmar_rompimento.is_open();
        if (!asks && take_up()) wanted = main_tab;
        if (!asks && take_down()) wanted = sponsor_tab;
        if (wanted == _aba_carreira || input_locked()) return;
        _aba_carreira = wanted;
        leave_question();
        play_audio("snd_bar_ui");
    }

    void draw_close_button() {
        std::string label = txt.fechar();
        if (last_device() == played_with::gamepad) label += " (" + gamepad_button_name(pad::b) + ")";
        constexpr point at{middle.x, 610};
        auto how = lit_if(button_area(at.x, at.y).contains(pointer()));
        bool clicked = panel_button(at.x, at.y, label, how);
        // With the lock on, take_back isn't even called, so a press is not used up for nothing.
        if (input_locked() || !(clicked || take_back())) return;
        _fechar_capacete = true;
        leave_question();
        lock_input();
        play_audio("snd_ui_close");
    }

    void draw_sponsor() {
        const sponsor_terms* terms = terms_of(world.patrocinio);
        if (!terms) return draw_text_in(panel::part(middle.x, middle.y, -100, 120), txt.sem_patro(), cream, 1.4);
        // Breaking the contract costs nothing in winter; in the other seasons it costs the fine in
        // the terms.
        if (_patro_confirmar_rompimento.is_open()) return ask_before_breaking(world.state == winter ? 0 : terms->multa);
        draw_terms(*terms);
        if (world.patro_renovar)
            draw_text_in(panel::part(middle.x, middle.y, 163, 207), in_one_line(txt.msg_renovar()), amber, 0.85);
        if (!button_chosen()) return;
        play_audio("snd_ui_close");
        if (_pad_sel == renew_button) world.patro_renovar = 1;
        else _patro_confirmar_rompimento.open();
    }

    // Keys, pointer and click all end in _pad_sel, which the caller reads to learn which button
    // was meant. True only says that one was pressed.
    bool button_chosen() {
        if (take_left()) _pad_sel = break_button;
        if (take_right()) _pad_sel = renew_button;
        bool clicked = false;
        for (int each : {break_button, renew_button}) {
            constexpr double y = middle.y + 130, width = 340;
            double x = middle.x + (each == break_button ? -180 : 180);
            if (points_at(button_area(x, y, width))) _pad_sel = each;
            auto how = lit_if(each == _pad_sel);
            std::string label = in_one_line((each == break_button ? txt.romper : txt.renovar)());
            if (panel_button(x, y, label, how, width)) _pad_sel = each, clicked = true;
        }
        return !input_locked() && (clicked || take_confirm());
    }

    void ask_before_breaking(int fine) {
        bool affordable = world.cash >= fine;
        auto [x, y] = middle;
        draw_text_in(panel::part(x, y, -150, -50), txt.confirm_titulo(), coral, 1.4);
        draw_text_in(panel::part(x, y, -35, 10), txt.confirm_multa() + number_text(fine), affordable ? mint : coral,
                     1.3);
        draw_text_in(panel::part(x, y, 20, 60), txt.temp_renov(), cian, 1);
        // Below the button that has led here.
        reply said = _patro_confirmar_rompimento.ask({x - 110, y + 186}, {x + 110, y + 186});
        if (said == reply::none) return;
        // Without enough cash a yes changes nothing and the question opens again: with 800 in hand
        // and a fine of 1000 the contract stays.
        if (said == reply::yes && !affordable) return _patro_confirmar_rompimento.open(reply::yes);
        if (said == reply::yes) {
            world.cash -= fine;
            world.patrocinio = 0;
            world.patro_happy = 0;
        }
        leave_question();
        play_audio("snd_ui_close");
    }

    // Puts the sponsor tab back to its first state, with break selected. Called after an answer,
    // on a change of tab and on closing, so an old question never waits there.
    void leave_question() {
        _patro_confirmar_rompimento.close();
        _pad_sel = break_button;
    }
};
const world_part_kind<career_panel> kind{turn::career};
const screen_flag is_open{overlays.garage_configs, holds::everything};

}  // namespace

}  // namespace tavrelo
