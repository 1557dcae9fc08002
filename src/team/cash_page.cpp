// The team's results, and money on its way between the player and the team.
#include <algorithm>

#include "engine/numbers.h"
#include "frame/cash_box.h"
#include "frame/menu_input.h"
#include "frame/sounds.h"
#include "frame/words.h"
#include "team/business.h"
#include "team/qrbn.h"
#include "team/texts.h"

namespace tavrelo {

namespace {

constexpr box qrbn_btn_sacar = rect(320, 484, 300, 60), qrbn_btn_depositar = rect(660, 484, 300, 60);
constexpr box amount_box = rect(390, 250, 500, 80);
// Nine digits go with the ceiling of 999999999 that the steps are clamped to.
constexpr std::size_t most_digits = 9;

// For who has no keys to type on.
constexpr struct {
    const char* label;
    double change;
    button on_pad;
} steps[] = {{"-10000", -10000, pad::left_shoulder},
             {"-1000", -1000, pad::down},
             {"+1000", 1000, pad::up},
             {"+10000", 10000, pad::right_shoulder}};

// Signs, points and letters drop out, so "-12.5" becomes "125". What follows the ninth digit is
// cut off.
std::string qrbn_only_digits(std::string text) {
    std::erase_if(text, [](char letter) { return letter < '0' || letter > '9'; });
    return text.substr(0, most_digits);
}

void draw_results() {
    double y = 176;
    auto line = [&](std::string_view label, std::string_view value, color fill = white) {
        // This call moves y down a row, at first from 176 to 218, and the two below use the new
        // value, so it has to stay first. Six rows end at 465, above the buttons at 484.
        fill_box(rect(330, (y += 42) + 37, 620, 1), faded, 0.25);
        write_line(rect(330, y, 380, 32), label, cream, halign::left);
        write_heading(rect(720, y, 230, 34), value, fill, halign::right);
    };
    line(qrbn_txt::wins(), number_text(team.emp_vitorias));
    line(qrbn_txt::losses(), number_text(team.emp_derrotas));
    line(qrbn_txt::win_rate(), win_rate());
    line(qrbn_txt::company_cash(), "$" + number_text(team.emp_cash), colour_of_cash());
    line(qrbn_txt::company_morale(), number_text(team.emp_moral), amber);
    // Cups numbered from trophies_shown up are left out, as they have no place in the dashboard's
    // strip either.
    auto cups = std::ranges::count_if(team.emp_trophy, [](int cup) { return cup < trophies_shown; });
    line(qrbn_txt::total_trophies(), number_text(double(cups)));
}

struct results_and_cash : team_page {
    enum { no_transfer, withdrawing, depositing } qrbn_input_mode = no_transfer;
    typing keys;
    question entry;

    void draw(qrbn& base) override {
        if (qrbn_input_mode == no_transfer) offer_transfers(base.ui);
        else ask_for_amount(base);
        draw_cash_box();
    }

    // Puts the keys, the question and the typed text away in either state, and tells whether an
    // amount was being entered. ask_for_amount uses it too, after a yes as after a no.
    bool back() override {
        keys.end();
        entry.close();
        set_typed_text("");
        return std::exchange(qrbn_input_mode, no_transfer) != no_transfer;
    }

    void offer_transfers(team_controls& ui) {
        take(key::backspace);  // one too many, after the digits
        draw_page(team.emp_nome);
        draw_results();
        if (ui.button(qrbn_btn_sacar, qrbn_txt::withdraw())) qrbn_input_mode = withdrawing;
        if (ui.button(qrbn_btn_depositar, qrbn_txt::deposit())) qrbn_input_mode = depositing;
        if (qrbn_input_mode == no_transfer) return;
        keys.begin(true);
        set_typed_text("");
        ui.guard();
    }

    void ask_for_amount(qrbn& base) {
        draw_page(qrbn_input_mode == withdrawing ? qrbn_txt::withdrawing() : qrbn_txt::depositing());
        // The typed text is the one store of the amount between frames: it is filtered and read
        // here, changed by the steps and written back below. Empty text counts as 0.
        std::string qrbn_input_str = qrbn_only_digits(typed_text());
        double amount = to_number(qrbn_input_str).value_or(0);
        // Four boxes of 119 with gaps of 8 end at 890, flush with amount_box.
        box area = rect(390, 346, 119, 48);
        for (auto& step : steps) {
            // From 500, the -1000 step gives 0.
            if (base.ui.option(area, step.label, true) || take(step.on_pad))
                qrbn_input_str = number_text(amount = std::clamp(amount + step.change, 0.0, 999999999.0));
            area.left += 127, area.right += 127;
        }
        set_typed_text(qrbn_input_str);

        fill_box(amount_box, ink, 1, 14);
        draw_box(amount_box, amber, 1, 2, 14);
        write_heading(amount_box.grown(-18),
                      labelled(qrbn_txt::amount(), "$" + number_text(amount) + (cursor_is_lit() ? "|" : "")), white,
                      halign::left);
        write_line(rect(330, 500, 620, 32), labelled(qrbn_txt::company_cash(), "$" + number_text(team.emp_cash)),
                   colour_of_cash());

        entry.open(reply::yes);
        const reply said = base.ui.confirm(entry, qrbn_txt::accept(), cancel_label());
        // confirm was left at its default height, so the two constant boxes are where the buttons
        // really stand.
        if (entry.lit(reply::yes))
            draw_pad_hint("spr_pad_a", {qrbn_btn_aceitar.left - 22, qrbn_btn_aceitar.middle().y});
        draw_pad_hint("spr_pad_b", {qrbn_btn_cancelar.right + 22, qrbn_btn_cancelar.middle().y});
        const bool accepted = said == reply::yes || keys.put_away();
        // Before back(), which resets qrbn_input_mode: transfer reads the direction from it.
        if (accepted) transfer(base, amount);
        if (accepted || said == reply::no) back(), base.ui.guard();
    }

    void transfer(qrbn& base, double amount) const {
        const bool out = qrbn_input_mode == withdrawing;
        // The amount may exceed what the giving side has; the called function caps it and returns
        // what moved, so an empty purse gives no clock sound. The second sound comes either way.
        if ((out ? withdraw_from_team(amount) : deposit_in_team(amount)) > 0) play_audio("snd_clock");
        play_audio(out ? sound{"snd_money"} : sound{"snd_computer_confirm"});
        base.qrbn_buy_alpha = out ? 0.8 : 0.45;
    }
};

}  // namespace

std::unique_ptr<team_page> cash_page() { return std::make_unique<results_and_cash>(); }

}  // namespace tavrelo
