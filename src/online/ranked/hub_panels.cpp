// The hub's panels: the profile, the rankings, and the settings of the ranked race.
#include <fmt/format.h>

#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/words.h"
#include "online/dialogs.h"
#include "online/ranked/hub_texts.h"
#include "online/ranked/online_menu.h"
#include "online/ranked/online_net.h"

namespace tavrelo {

namespace {

namespace text = hub_text;

// Sets both the page count and the spacing of the rows: ten rows at 33 apart reach from y 236 to
// 533.
constexpr int rows_a_page = 10;

// Picks the message for a nick request: no reply means the connection failed, "ok" means saved,
// and a known error code gets its own text. A code missing from erros_nick falls through to the
// general failure.
const char* verdict_on_nick(const json* reply) {
    if (!reply) return text::no_connection();
    if (flag_in(*reply, "ok")) return text::nick_saved();
    for (auto& each : text::erros_nick)
        if (each.code == text_in(*reply, "erro")) return each.text();
    return text::not_saved();
}

// The pattern depends on the language and is known only at run time, hence fmt::runtime. The
// compiler cannot check it, so a translation with a wrong placeholder throws when it is drawn.
std::string place_text(int place) { return fmt::format(fmt::runtime(text::place()), place); }

}  // namespace

void online_menu::draw_panel() {
    // Resetting the plate makes the next panel start its opening afresh.
    if (ui == panel_kind::none) return void(plate = {});
    plate.step(true);
    plate.draw(640, 360, ui == panel_kind::rank ? 1.25 : 1, 0, 1.4);
    // The contents, and with them the buttons, wait until the plate is ready.
    if (!plate.ready()) return;
    if (ui == panel_kind::perfil) draw_profile();
    else if (ui == panel_kind::rank) draw_ranking();
    else draw_race_settings();
}

// One of several, of which the chosen one is red.
bool online_menu::choice(const box& area, std::string_view label, bool chosen) {
    // Adding the area and reading its state are one step, so a choice has to be called in every
    // frame in which it should react.
    const button_field::touch state = panel_buttons.add(area);
    draw_card(area, state.selected, chosen ? accent : plum);
    draw_heading(area.middle().x, area.middle().y, label, area.height() / 90, area.width() - 20, cream);
    return state.pressed;
}

// --- The profile.

void online_menu::draw_profile() {
    draw_heading(640, 175, text::profile(), 1, 600);
    draw_avatar(online.avatar, box::around(420, 310, 160, 160));
    draw_heading(530, 258, online.nome, 1, 480, cream, halign::left);
    draw_label(530, 315, fmt::format("({}) - {}", online.pts, online_rank_name(online.pts)), amber, 1.3, 480,
               halign::left);
    std::string record = fmt::format(fmt::runtime(text::own_record()), online.v, online.d);
    // Without races there is no percentage, which also avoids dividing by zero. Two wins and one
    // loss give 66.67, shown as 67%.
    if (const int races = online.v + online.d)
        record += fmt::format("   ({}%)", round_half_up(100.0 * online.v / races));
    draw_label(530, 362, record, cream, 1.3, 480, halign::left);
    draw_label(640, 436, perfil_msg, amber, 1.1, 760);

    if (panel_buttons.button({380, 520}, online.nick_definido == true ? text::change_nick() : text::choose_nick(), 270))
        ask_for_nick(text::new_nick);
    if (choice(box::around(650, 518, 240, 46), text::delete_account(), true)) ask_for_deletion();
    if (panel_buttons.button({900, 520}, close_label(), 230)) ui = panel_kind::none;
}

// The answer may come when the hub is gone.
void online_menu::ask_for_nick(const text8& prompt) {
    ask_text(prompt(), 24, [](const std::string& nick) {
        // The reply looks the hub up again instead of capturing it, because the object that asked
        // may no longer exist.
        net().nick_definir(nick, [](const json* reply) {
            // Reloads the profile even without a hub, since the saved nick belongs to the account.
            if (reply && flag_in(*reply, "ok")) net().perfil_carregar();
            online_menu* hub = first<online_menu>();
            if (!hub) return;
            hub->perfil_msg = verdict_on_nick(reply);
            // Brings the player to the verdict if no panel is open, but does not disturb a search
            // for a match.
            if (hub->ui == panel_kind::none && !online.buscando) hub->open(panel_kind::perfil);
        });
    });
}

void online_menu::ask_for_deletion() {
    ask_text(text::confirm_deletion(), 24, [this](std::string typed) {
        // Makes "apagar" as good as "APAGAR". The cast is needed because std::toupper is undefined
        // for negative values, which char can hold.
        for (char& each : typed) each = char(std::toupper(std::uint8_t(each)));
        // Anything else, an empty text included, leaves the account alone and only shows a
        // message.
        if (typed != "APAGAR") return void(perfil_msg = text::not_confirmed());
        net().conta_apagar();
        ui = panel_kind::none;
        nick_pedido = false;
    });
}

// --- The rankings.

void online_menu::draw_ranking() {
    draw_heading(640, 115, text::rank(), 1, 600);
    for (int turn = 0; turn < 4; turn++) {
        // Gives the order 2, 3, 0, 1, while the x position still follows the tab's own number.
        const int tab = (turn + 2) % 4;  // the one that is open at first is also selected first
        // choice comes before the test for the open tab so that this tab is drawn too. Swapping
        // the two would make it vanish.
        if (!choice(box::around(295 + 230 * tab, 180, 218, 48), text::rank_nomes[tab](), tab == rank_tab) ||
            tab == rank_tab)
            continue;
        // The new list may be shorter, so it starts at its first page.
        rank_tab = tab, rank_pg = 0;
        net().rank_carregar(rank_tipos[tab]);
    }
    auto found = online.rank.find(rank_tipos[rank_tab]);
    // The order matters: the end of the map must be ruled out before found is dereferenced. Past
    // all three cases the list has at least one row, which draw_ranking_rows relies on.
    const char* instead = found == online.rank.end()    ? text::loading()
                          : found->second.em_breve      ? text::soon()
                          : found->second.lista.empty() ? text::nobody_yet()
                                                        : nullptr;
    if (instead) draw_label(640, 390, instead, faded, 1.4, 800);
    else draw_ranking_rows(found->second);
    if (choice(box::around(1110, 115, 56, 56), "X", true)) ui = panel_kind::none;
}

void online_menu::draw_ranking_rows(const RankReply& ranking) {
    // Rounds up: 23 rows make (23 + 9) / 10 = 3 pages, the last with rows 20 to 22.
    const int rows = int(ranking.lista.size()), pages = (rows + rows_a_page - 1) / rows_a_page;
    // A reloaded list may have fewer pages than the one being read. With no rows this would give
    // -1, so the list must not be empty.
    rank_pg = std::min(rank_pg, pages - 1);
    // Tabs 0 and 2 rank by points, 1 and 3 by wins. Only points can be turned into a rank name.
    const bool by_points = rank_tab % 2 == 0;
    for (int row = rank_pg * rows_a_page; row < std::min(rows, (rank_pg + 1) * rows_a_page); row++) {
        const RankReply::row& each = ranking.lista[row];
        const double y = 236 + 33 * (row % rows_a_page);
        // The player's own row, or that of his team, stands out in the accent colour; the others
        // alternate in strength.
        fill_box(box::around(640, y, 908, 31), each.eu ? accent : ink, each.eu ? 0.85 : row % 2 ? 0.2 : 0.45, 8);
        draw_label(270, y, place_text(row + 1), row < 3 ? amber : cream, 1, 76, halign::right);
        draw_label(296, y, each.nome, white, 1, 440, halign::left);
        draw_label(1078, y, number_text(each.valor) + (by_points ? " · " + online_rank_name(each.valor) : ""), cream, 1,
                   320, halign::right);
    }
    // The rows are drawn already, so a new page shows from the next frame on.
    if (choice(box::around(226, 590, 80, 52), "<", false)) rank_pg = std::max(rank_pg - 1, 0);
    draw_heading(322, 590, fmt::format("{}/{}", rank_pg + 1, pages), 0.65, 100, cream);
    if (choice(box::around(418, 590, 80, 52), ">", false)) rank_pg = std::min(rank_pg + 1, pages - 1);
    // A place of 0 means that the player is not in the list; real places count from 1.
    draw_label(1078, 586, ranking.minha_pos ? text::your_place() + place_text(ranking.minha_pos) : text::not_placed(),
               amber, 1.15, 500, halign::right);
}

// --- The race.

void online_menu::draw_race_settings() {
    draw_heading(640, 175, text::ranked_title(), 0.9, 600);
    draw_label(640, 245, text::choose_distance(), cream, 1.3, 760);
    // 0 stands for 402 m and 1 for 804 m. The choice is kept in online.dist, so it outlives the
    // panel.
    for (int dist : {0, 1})
        if (choice(box::around(520 + 240 * dist, 322, 210, 80), dist ? "804m" : "402m", online.dist == dist))
            online.dist = dist;
    draw_label(640, 410, text::map_is_drawn(), cream, 1.05, 760);
    draw_label(640, 448, text::fair_opponent(), cream, 1.05, 760);
    if (panel_buttons.button({640, 525}, close_label(), 230)) ui = panel_kind::none;
}

}  // namespace tavrelo
