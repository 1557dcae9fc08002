/*
 * Draws the panel of found lobbies or players and turns a press into a row number, or into a wish
 * for a new search. Scroll position and row places are left to list_, while the contents come from
 * the caller through row_at. A refresh is handled after the rows, so it outranks a row picked in
 * the same frame.
 */
#include "online/lobby/search_results.h"

#include <utility>

#include "engine/input.h"
#include "frame/colours.h"
#include "frame/panel.h"
#include "frame/text8.h"
#include "online/platform/service.h"

namespace tavrelo {

namespace {

constexpr text8 searching{"Buscando...",  "Searching...", "Buscando...", "Ricerca...",
                          "Recherche...", "搜索中…",      "Поиск...",    "検索中…"};

constexpr button f5 = key::f1 + 4;

}  // namespace

int search_results::draw(button_field& buttons, std::string_view title, std::string_view when_empty, int rows,
                         const std::function<list_row(int)>& row_at) {
    panel{0.5}.draw(640, 360);
    draw_heading(640, 175, title, 0.9, 600);
    const bool busy = platform().searching();
    if (rows == 0) draw_label(640, 365, busy ? searching() : when_empty, faded, 1.25, 700);
    if (std::exchange(was_empty_, rows == 0) && rows > 0) buttons.forget();  // the first row is selected

    int picked = nothing;
    list_.scroll(rows);
    for (int row = 0; row < rows; row++) {
        // Skipped rows never reach buttons.add() or row_at(), so they cannot be selected and their
        // texts are not built. The band runs from 223 to 533; with rows 70 high and a pitch of 80,
        // rows 0 to 3 fill it at the start: 223 + 3 * 80 + 70 = 533.
        if (!list_.shows(row)) continue;
        const box area = list_.row(row);
        const button_field::touch state = buttons.add(area);
        const list_row shown = row_at(row);
        draw_card(area, state.selected, plum);
        draw_avatar(avatar_of(shown.pictured), box::around(area.left + 40, area.middle().y, 52, 52));
        draw_label(area.left + 82, area.top + 22, shown.first, amber, 1, 540, halign::left);
        draw_label(area.left + 82, area.top + 49, shown.second, cream, 0.9, 540, halign::left);
        if (state.pressed) picked = row;
    }
    if (list_.more_above() && buttons.icon("spr_city_arrow", {995, 330}, 0.8, 90)) list_.move_on(-1);
    if (list_.more_below() && buttons.icon("spr_city_arrow", {995, 410}, 0.8, -90)) list_.move_on(1);
    if (buttons.icon("spr_menu_retry", {995, 500}, 0.8)) picked = again;
    if (screen_listens() && take_any({'R', f5})) picked = again;
    return picked;
}

}  // namespace tavrelo
