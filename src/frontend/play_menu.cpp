/*
 * Runs the list that appears on the lit television screen. The entries come from one of two
 * tables, chosen afresh by has_saved_game() at each use, and selected_option is an index into
 * whichever table applies. step() turns keys, wheel and pointer gestures into move(), choose() or
 * close(), while draw() slides the entries towards their places. The positions that draw() eases
 * are also what tap() tests the pointer against, so a tap hits what is seen at that moment.
 */
#include "frontend/play_menu.h"

#include <span>

#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/dt.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "frame/transition.h"
#include "frame/words.h"
#include "frontend/games.h"
#include "frontend/state.h"
#include "overlays/new_game.h"
#include "overlays/state.h"
#include "save/notices.h"

namespace tavrelo {

namespace {

constexpr text8 continue_saved{"CONTINUAR JOGO", "CONTINUE", "CONTINUAR JUEGO", "CONTINUA GIOCO",
                               "CONTINUER",      "继续游戏", "ПРОДОЛЖИТЬ ИГРУ", "ゲームを続ける"};
constexpr text8 new_game{"NOVO JOGO",   "NEW GAME", "NUEVO JUEGO", "NUOVO GIOCO",
                         "NOUVEAU JEU", "新游戏",   "НОВАЯ ИГРА",  "新しいゲーム"};

// The tables hold addresses of labels, and choose() compares those addresses. An index would not
// do: entry 1 is continue_saved with a saved game, but new_game without one.
constexpr const text8* with_saved_game[] = {&free_mode_label, &continue_saved, &new_game};
constexpr const text8* without[] = {&free_mode_label, &new_game};
std::span<const text8* const> entries() {
    return has_saved_game() ? std::span<const text8* const>{with_saved_game} : std::span<const text8* const>{without};
}

constexpr double middle = 353;             // px, y of the selected entry
constexpr double distance = 50;            // px from entry to entry: three fit whichever is selected
constexpr box screen{140, 220, 398, 484};  // of the television

bool covered() { return frontend.options || overlays.reset_menu; }

// With the third entry selected the first one lies at 353 - 100 = 253 and its area spans 233 to
// 273; with the first selected the third spans 433 to 473. Both stay inside the screen's 220 to
// 484.
box area_of_entry(double y) { return box::around((screen.left + screen.right) / 2, y, 240, 40); }

}  // namespace

void menu_jogar::created() {
    frontend.esc = 0;
    for (int i = 0; i < int(menu_positions.size()); i++) menu_positions[i] = middle + i * distance;
}

void menu_jogar::move(int steps) {
    _has_chosen = true;
    int count = int(entries().size());
    // Adding count keeps the remainder from going negative: from 0 with steps -1 and three
    // entries, (0 - 1 + 3) % 3 = 2. It holds as long as steps is not below -count.
    selected_option = (selected_option + steps + count) % count;
    _delay_cursor = 5;
    play_audio("snd_feedback_ui");
}

void menu_jogar::choose(bool by_click) {
    // The guard is asked until the first move(); after that a press goes straight through.
    if (!_has_chosen && _arriving.holds_back(true)) return;
    const text8* chosen = entries()[selected_option];
    if (chosen == &free_mode_label) {
        begin_free_mode(by_click);
    } else if (chosen == &continue_saved) {
        continue_game();
    } else if (has_saved_game()) {
        // The callback captures nothing, so it does not depend on this menu still existing when
        // the answer comes.
        ask_to_replace_game([] {
            begin_new_game();
            show_save_notice(alert_save::new_game).persistent = true;  // it is read in the garage
        });
    } else {
        begin_new_game();
    }
}

void menu_jogar::close() {
    // While play_ui is set, the hotspots of the title leave the arrow keys alone; clearing it
    // gives them back.
    frontend.play_ui = 0;
    remove();
}

// On another entry it selects that one, beside them all it closes the menu.
void menu_jogar::tap() {
    if (_delay_cursor > 0) return;
    point at = pointer();
    for (int i = 0; i < int(entries().size()); i++) {
        if (!area_of_entry(menu_positions[i]).contains(at)) continue;
        return i == selected_option ? choose(true) : move(i - selected_option);
    }
    close();
}

void menu_jogar::step() {
    // Counted down before the early return, so the wait of 5 / 0.5 = 10 frames also passes while
    // something covers the menu.
    _delay_cursor = approach(_delay_cursor, 0, 0.5 * frame.dt);
    if (covered() || leaving_room()) return;
    _arriving.waits();
    if (take_up() || wheel() > 0) move(-1);
    if (take_down() || wheel() < 0) move(1);
    if (take_confirm()) return choose(false);
    if (take_back()) return close();
    gesture::kind made = _pointer.follow(screen);
    // The list follows the finger: a higher selected_option gives every entry a smaller y.
    if (made == gesture::swipe_up) move(1);
    if (made == gesture::swipe_down) move(-1);
    if (made == gesture::tap) tap();
}

void menu_jogar::draw() {
    if (covered()) return;
    ease(_light, 1, 0.2);
    // The screen is 264 px high with its middle at y 352, so at _light 0.5 the lit part reaches
    // from 286 to 418.
    double half = _light * (screen.bottom - screen.top) / 2, line = (screen.top + screen.bottom) / 2;
    box lit{screen.left, line - half, screen.right, line + half};
    fill_box(lit, rgb(40, 100, 108), 0.9, 8);
    fill_box(lit, rgb(190, 240, 230), 1 - _light, 8);
    for (double y = lit.top + 4; y < lit.bottom; y += 5) fill_box({lit.left, y, lit.right, y + 1}, black, 0.12);
    clip shown{lit};
    auto texts = entries();
    for (int i = 0; i < int(texts.size()); i++) {
        ease(menu_positions[i], middle + (i - selected_option) * distance, 0.1);
        bool selected = i == selected_option;
        const double clear = _has_chosen ? 1 : _arriving.clarity();
        draw_text_outline_ext((screen.left + screen.right) / 2, menu_positions[i], (*texts[i])(), black,
                              selected ? amber : white, 2, {.alpha = selected ? clear : 0.5 * clear, .width = 230});
    }
}

}  // namespace tavrelo
