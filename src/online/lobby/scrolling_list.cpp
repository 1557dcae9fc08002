/*
 * Draws the results panel for one frame and reports what the player did on it, as a row number or
 * a negative code. Between frames it keeps only the scroll position and whether the list was
 * empty; the rows stay with the caller, who describes the visible ones through row_at.
 */
#include "online/lobby/scrolling_list.h"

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

constexpr int rows_seen = 4;
constexpr button f5 = key::f1 + 4;

}  // namespace

int scrolling_list::draw(button_field& buttons, std::string_view title, std::string_view when_empty, int rows,
                         const std::function<list_row(int)>& row_at) {
    panel{0.5}.draw(640, 360);
    draw_heading(640, 175, title, 0.9, 600);
    const bool busy = platform().searching();
    if (rows == 0) draw_label(640, 365, busy ? searching() : when_empty, faded, 1.25, 700);
    // exchange() stands left of && so that the flag is renewed on every frame, also when there are
    // no rows.
    if (std::exchange(was_empty_, rows == 0) && rows > 0) buttons.forget();  // the first row is selected

    int picked = nothing;
    // A shorter result pulls the position back: 6 rows allow 0 to 2. With 3 rows, max(-1, 0) keeps
    // the upper bound from falling below the lower one, which clamp() does not allow.
    top_ = std::clamp(top_ - wheel(), 0, std::max(rows - rows_seen, 0));
    for (int row = top_; row < std::min(rows, top_ + rows_seen); row++) {
        const box area = box::around(620, 258 + 80 * (row - top_), 640, 70);
        const button_field::touch state = buttons.add(area);
        const list_row shown = row_at(row);
        draw_card(area, state.selected, plum);
        draw_avatar(avatar_of(shown.pictured), box::around(area.left + 40, area.middle().y, 52, 52));
        draw_label(area.left + 82, area.top + 22, shown.first, amber, 1, 540, halign::left);
        draw_label(area.left + 82, area.top + 49, shown.second, cream, 0.9, 540, halign::left);
        if (state.pressed) picked = row;
    }
    // The rows are already drawn, so a press on an arrow shows from the next frame.
    if (top_ > 0 && buttons.icon("spr_city_arrow", {995, 330}, 0.8, 90)) top_--;
    if (top_ + rows_seen < rows && buttons.icon("spr_city_arrow", {995, 410}, 0.8, -90)) top_++;
    if (buttons.icon("spr_menu_retry", {995, 500}, 0.8)) picked = again;
    if (screen_listens() && take_any({'R', f5})) picked = again;
    return picked;
}

}  // namespace tavrelo
