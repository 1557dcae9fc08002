/*
 * Holds the facts about each program of the in-game computer and creates the programs on demand. A
 * program registers a function that makes it, under its app value, and make_application later
 * calls that function for a new object. The helpers at the end let a program's page read the
 * pointer and fit its layout to the window; they need the window pointer to be set.
 */
#include "computer/application.h"

#include <algorithm>
#include <map>

#include "computer/computer.h"
#include "engine/input.h"

namespace tavrelo {

namespace {

constexpr color slate = rgb(64, 64, 64);

constexpr text8 zev = everywhere("ZEV"), rezovev = everywhere("REZOVEV"), cmd = everywhere("CMD"),
                ramtorq = everywhere("Ramtorq"), di_dozi = everywhere("Di Dozi");
constexpr text8 library{"Biblioteca",   "Library", "Biblioteca", "Raccolta",
                        "Bibliothèque", "图库",    "Библиотека", "ライブラリ"};
constexpr text8 dashboard{"Painel",          "Dashboard", "Panel",  "Pannello",
                          "Tableau de bord", "仪表盘",    "Панель", "ダッシュボード"};
constexpr text8 trash{"Lixeira", "Trash", "Papelera", "Cestino", "Corbeille", "回收站", "Корзина", "ゴミ箱"};
constexpr text8 autodrome{"Autódromo\ndos Largados", "Dragstrip\nAutodrome",  "Autódromo\nde los Parias",
                          "Autodromo\ndei Reietti",  "Autodrome\ndes Parias", "浪子\n赛道",
                          "Автодром\nизгоев",        "はみ出し者\nサーキット"};
constexpr text8 dragstrip_center{"Central dos Largados", "Dragstrip Center",    "Central de los Parias",
                                 "Centrale dei Reietti", "Centrale des Parias", "浪子中心",
                                 "Центр изгоев",         "はみ出し者センター"};

// In the order of app.
constexpr app_facts programs[] = {
    {.label = zev, .caption = zev, .site = true},
    {.label = rezovev, .caption = rezovev, .site = true, .needs_car = true},
    {.label = cmd, .caption = cmd, .page = black},
    {.label = library, .caption = library, .page = slate},
    {.label = dashboard, .caption = dashboard, .page = slate},
    {.label = trash, .caption = trash, .page = slate},
    {.label = autodrome, .caption = dragstrip_center, .site = true},
    {.label = ramtorq, .caption = ramtorq, .site = true},
    {.label = di_dozi, .caption = di_dozi, .site = true},
};

auto& makers() {
    // Programs register from constructors of global objects, whose order across source files is
    // not fixed. A static inside the function is built at the first call, so the map exists
    // whichever comes first.
    static std::map<app, std::function<std::unique_ptr<application>()>> made;
    return made;
}

}  // namespace

// The value is a plain index, so a new app needs its row at the same position.
const app_facts& facts_of(app which) { return programs[int(which)]; }

void register_application(app which, std::function<std::unique_ptr<application>()> make) {
    makers()[which] = std::move(make);
}

std::unique_ptr<application> make_application(app which) {
    // Looking up with find adds nothing, whereas [] would insert an empty function, and calling
    // that throws.
    auto found = makers().find(which);
    return found == makers().end() ? nullptr : found->second();
}

bool application::hovers(const box& area) const {
    point at = drawn_pointer();
    return computer_listens() && window->has_pointer && in_clip(at) && area.contains(at);
}

// The click is asked for only when the pointer is over the area, so one elsewhere is left for
// others.
bool application::clicked(const box& area) const { return hovers(area) && take(key::left_click); }

// The smaller ratio keeps the whole page inside: a window of 960 x 720 gives 0.75 and 1, so 0.75.
double application::scale() const { return std::min(window->win_w / canvas_width, window->win_h / canvas_height); }

}  // namespace tavrelo
