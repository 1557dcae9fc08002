// The team's facts, its warehouse, and its sponsor's contract or the offers of others.
#include <fmt/format.h>

#include "engine/numbers.h"
#include "frame/cash_box.h"
#include "frame/sounds.h"
#include "team/business.h"
#include "team/contract.h"
#include "team/qrbn.h"
#include "team/texts.h"

namespace tavrelo {

namespace {

constexpr box qrbn_btn_comprar_galpao = rect(270, 490, 370, 54);
// The contract's two choices and the two offers share these boxes, which is why the page drops the
// focus when the sponsor changes.
constexpr box qrbn_card_p1 = rect(660, 250, 340, 140), qrbn_card_p2 = rect(660, 404, 340, 140);
constexpr box above_cards = rect(660, 208, 340, 34);

void draw_facts() {
    double y = 180;
    // Each call first moves down by 42, so the first line stands at 222.
    auto line = [&](std::string_view text, color fill = cream) {
        write_line(rect(280, y += 42, 360, 32), text, fill, halign::left);
    };
    line(team.emp_owned == warehouse_rented ? qrbn_txt::rented_warehouse() : qrbn_txt::owned_warehouse());
    line(labelled(qrbn_txt::sponsor(), team.emp_patro ? qrbn_sponsor_name(team.emp_patro) : qrbn_txt::none()));
    line(labelled(qrbn_txt::happiness(), number_text(team.emp_patro_happy) + "%"));
    line(labelled(qrbn_txt::total_cars(), out_of_ten(team.emp_cars.size())));
    line(labelled(qrbn_txt::total_employees(), out_of_ten(team.emp_func.size())));
    line(labelled(qrbn_txt::status(), team.emp_active ? qrbn_txt::running() : qrbn_txt::paused()),
         team.emp_active ? mint : coral);
}

void offer_warehouse(team_controls& ui) {
    draw_cash_box();
    const auto label = fmt::format("{} ({})", qrbn_txt::buy_warehouse(), dollars(warehouse_price));
    if (!ui.button(qrbn_btn_comprar_galpao, label, true, control_cost::dear)) return;
    // acquire_warehouse says whether the purchase went through, and the sound passes it on.
    play_audio(acquire_warehouse(warehouse_bought) ? sound{"snd_money"} : sound{"snd_error"});
    ui.guard();
}

// Draws the card and is true only when it has been chosen. The guard and the sound are dealt with
// by then, so the caller has only to act.
bool card(team_controls& ui, const box& area, sprite picture, int frame, double width, std::string_view title,
          std::string_view note, sound heard) {
    fill_box(area, rgb(74, 60, 102), 1, 14);
    draw_icon(picture, frame, {area.middle().x, area.top + 42}, width, ui.clarity(control_cost::dear));
    write_heading(rect(area.left + 12, area.top + 78, area.width() - 24, 32), title, white);
    write_line(rect(area.left + 12, area.top + 109, area.width() - 24, 26), note, amber);
    if (!ui.outlined(area, control_cost::dear)) return false;
    ui.guard();
    play_audio(heard);
    return true;
}

// The focus begins on the card that costs nothing.
void draw_contract(team_controls& ui, question& ending) {
    // Sponsors count from 1, the frames of the picture from 0.
    draw_icon("spr_patrocinios", team.emp_patro - 1, {955, 180}, 84);
    write_heading(above_cards, qrbn_sponsor_name(team.emp_patro), cream);
    const char* asked = team.emp_patro_renov ? qrbn_txt::renewal_requested() : "";
    // Asking again changes nothing: the note stays, and the mark is 1 already.
    if (card(ui, qrbn_card_p2, "spr_menu_retry", 0, 68, qrbn_txt::renew(), asked, "snd_computer_error"))
        team.emp_patro_renov = 1;
    const auto fine = fmt::format("(-${})", number_text(qrbn_break_contract_cost(team.emp_patro)));
    // Ends nothing yet. It opens the question, which takes over the page from the next frame on.
    if (card(ui, qrbn_card_p1, "spr_x", 0, 64, qrbn_txt::terminate(), fine, "snd_error")) ending.open();
}

void draw_offers(team_controls& ui) {
    write_heading(above_cards, qrbn_txt::offers(), cream);
    // Both offers are copied before the first card is drawn, so signing one does not change what
    // the second card shows in this frame.
    for (auto [area, tier] : {std::pair{qrbn_card_p1, team.emp_patrop1}, {qrbn_card_p2, team.emp_patrop2}}) {
        if (!tier) draw_box(area, faded, 0.25, 2, 14);
        else if (card(ui, area, "spr_patrocinios", tier - 1, 112, qrbn_sponsor_name(tier), qrbn_txt::tap_to_accept(),
                      "snd_computer_confirm"))
            sign_contract(tier);
    }
}

struct team_and_sponsor : team_page {
    // The sponsor at the last drawing, kept to notice when one is signed or leaves.
    int sponsor_shown = team.emp_patro;
    question ending;  // the contract

    void draw(qrbn& base) override {
        // exchange() stores the present sponsor and returns the former one, so the focus is
        // dropped once for each change and not in every frame.
        if (std::exchange(sponsor_shown, team.emp_patro) != team.emp_patro) base.ui.drop_focus();
        // Nothing else is drawn or can be chosen while the question is open.
        if (ending.is_open()) return ask_about_ending(base.ui);
        draw_page(team.emp_nome);
        draw_facts();
        if (team.emp_patro) draw_contract(base.ui, ending);
        else draw_offers(base.ui);
        if (team.emp_owned == warehouse_rented) offer_warehouse(base.ui);
    }

    // True means that the step back has been used up on closing the question. On false,
    // qrbn::go_back closes the whole page.
    bool back() override { return ending.is_open() && (ending.close(), true); }

    void ask_about_ending(team_controls& ui) {
        draw_page(qrbn_txt::terminate(), coral);
        write_heading(rect(280, 240, 720, 52), qrbn_txt::are_you_sure(), cream);
        // Worked out afresh in each frame, and by the same function as on the card, so both show
        // the same sum.
        const double fine = qrbn_break_contract_cost(team.emp_patro);
        write_heading(rect(280, 320, 720, 40), labelled(qrbn_sponsor_name(team.emp_patro), "-$" + number_text(fine)),
                      coral);
        if (ui.confirm(ending, yes_label(), no_label()) == reply::yes) break_contract();
    }
};

}  // namespace

std::unique_ptr<team_page> sponsor_page() { return std::make_unique<team_and_sponsor>(); }

}  // namespace tavrelo
