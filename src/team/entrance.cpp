// In front of the warehouse: founding a team, going in, deleting it.
#include <fmt/format.h>

#include "frame/cash_box.h"
#include "frame/colours.h"
#include "frame/sounds.h"
#include "frame/words.h"
#include "team/business.h"
#include "team/qrbn.h"
#include "team/texts.h"

namespace tavrelo {

namespace {

constexpr box qrbn_name_box = rect(420, 440, 440, 60);
constexpr box qrbn_btn_comprar = rect(330, 584, 300, 96), qrbn_btn_alugar = rect(650, 584, 300, 96);

// For a player who has typed none: he may have nothing to type with.
std::string offered_name() {
    constexpr text8 team_of{"Equipe {}", "Team {}", "Equipo {}",  "Scuderia {}",
                            "Écurie {}", "{}车队",  "Команда {}", "チーム{}"};
    // The pattern is picked while the game runs, so fmt cannot check it at compile time; each
    // translation needs its one {} for the user's name.
    std::string name = fmt::format(fmt::runtime(team_of()), frontend.user);
    keep_letters(name, longest_team_name);
    return name;
}

// On the gable, and on a board under it.
void greet(std::string_view headline, std::string_view second, std::string_view third) {
    draw_text_outline_transformed(638, 150, "Quorbin", ink, tomato, 3, 0.88, 0.88, {.face = &Vapor});
    draw_card(rect(330, 216, 620, 136));
    write_heading(rect(350, 221, 580, 40), headline);
    draw_text_in(rect(350, 260, 580, 56), second, cream, 0.92);
    write_line(rect(350, 316, 580, 28), third, mint);
}

}  // namespace

void qrbn::offer_founding() {
    text_entry& name = qrbn_digitando_nome;
    // Taken before read() and end(), since either may finish the entry. Compared with active()
    // afterwards, it tells that typing stopped in this very call.
    const bool typing = name.active();
    name.read(team.emp_nome);
    if (pressed(key::left_click) && !qrbn_name_box.contains(pointer())) name.end();
    const bool named = !team.emp_nome.empty();
    // Leaving the field empty brings in the offered name. `named` was settled just above, so the
    // two buttons below open to that name on the next call.
    if (typing && !name.active() && !named) team.emp_nome = offered_name();
    greet(qrbn_txt::no_team_yet(), qrbn_txt::needs_warehouse(), qrbn_txt::rent_or_buy());
    draw_cash_box();

    fill_box(qrbn_name_box, name.active() ? ink : night, 1, 14);
    draw_box(qrbn_name_box, name.active() ? amber : cream, 1, 2, 14);
    std::string shown = named || name.active() ? team.emp_nome : qrbn_txt::team_name();
    // The cursor goes on the copy, so it never becomes part of team.emp_nome.
    if (name.active()) shown += name.cursor_shows(qrbn_name_box) ? '|' : ' ';
    write_heading(qrbn_name_box.grown(-12), shown, named ? white : faded);
    if (ui.outlined(qrbn_name_box) && !name.active()) name.begin(team.emp_nome);

    const auto to_buy = fmt::format("{}\n{}", qrbn_txt::buy_warehouse(), dollars(warehouse_price));
    const auto to_rent =
        fmt::format("{}\n{}{}", qrbn_txt::rent_warehouse(), dollars(warehouse_rent), qrbn_txt::a_day());
    if (ui.button(qrbn_btn_comprar, to_buy, named, control_cost::dear)) found(warehouse_bought);
    if (ui.button(qrbn_btn_alugar, to_rent, named, control_cost::dear)) found(warehouse_rented);
}

void qrbn::found(warehouse how) {
    // A refusal leaves here, before any of the state below is touched.
    if (!acquire_warehouse(how)) return play_audio("snd_error");
    play_audio("snd_money");
    qrbn_buy_alpha = 0.8;
    ui.guard();
    // A buyer is put inside at once; a tenant goes by way of qrbn_portao, as welcome() does for a
    // team that returns.
    if (how == warehouse_bought) team.emp_inside = 1;
    else qrbn_portao = true;
}

void qrbn::welcome() {
    greet(qrbn_txt::welcome_back(), qrbn_txt::team_waits(), qrbn_txt::what_now());
    // These are the boxes of the founding screen: entering sits where renting was, and deleting
    // where buying was.
    if (ui.button(qrbn_btn_alugar, qrbn_txt::enter())) {
        qrbn_portao = true;
        play_audio("snd_portao_ferro");
    }
    // This only opens the question. The team goes when ask_about_deleting() gets its yes.
    if (ui.button(qrbn_btn_comprar, qrbn_txt::delete_team())) {
        emp_menu_del.open();
        play_audio("snd_warn");
    }
}

void qrbn::ask_about_deleting() {
    draw_page(qrbn_txt::delete_team());
    write_heading(rect(280, 255, 720, 52), qrbn_txt::are_you_sure(), cream);
    write_heading(rect(280, 325, 720, 40), qrbn_txt::irreversible(), coral);
    // Must be called while the question stands; any reply but yes leaves the team as it is.
    if (ui.confirm(emp_menu_del, qrbn_txt::accept(), cancel_label()) == reply::yes) delete_for_good();
}

void qrbn::delete_for_good() {
    // Reached only through the confirmation, and asks nothing itself.
    delete_team();
    qrbn_buy_alpha = 0.75;
    play_audio("snd_money");
}

}  // namespace tavrelo
