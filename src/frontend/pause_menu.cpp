#include "frontend/pause_menu.h"

#include <cmath>
#include <vector>

#include "ai/state.h"
#include "car/road.h"
#include "ecu/state.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/colours.h"
#include "frame/dt.h"
#include "frame/panel.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "frame/transition.h"
#include "frame/words.h"
#include "frontend/options.h"
#include "frontend/state.h"
#include "online/rooms.h"
#include "online/state.h"
#include "overlays/state.h"
#include "places/bar/games.h"
#include "player/state.h"
#include "race/judge.h"
#include "race/prizes.h"
#include "race/state.h"
#include "save/state.h"
#include "story/rooms.h"
#include "world/state.h"

namespace tavrelo {

namespace {

const object_kind<esc_object> kind{"esc_object"};
const screen_flag is_open{frontend.esc, holds::room};

enum { go_on, once_more, options, home, leave };

struct entry {
    sprite icon;
    double scale;
    text8 label;
};
constexpr entry entries[] = {
    {"spr_menu_play",
     1.1,
     {"Continuar", "Continue", "Continuar", "Continua", "Continuer", "继续", "Продолжить", "続ける"}},
    {"spr_menu_retry", 0.75, restart_label},
    {"spr_menu_options", 1.1, options_label},
    {"spr_menu_house", 0.55, garage_label},
    {"spr_menu_exit", 1.1, leave_game_label},
};
constexpr text8 title{"JOGO PAUSADO", "GAME PAUSED", "JUEGO PAUSADO",       "GIOCO IN PAUSA",
                      "JEU EN PAUSE", "游戏已暂停",  "ИГРА ПРИОСТАНОВЛЕНА", "ゲーム一時停止"};
constexpr text8 not_available{"OPÇÃO NÃO DISPONÍVEL",    "OPTION NOT AVAILABLE",      "OPCIÓN NO DISPONIBLE",
                              "OPZIONE NON DISPONIBILE", "OPTION NON DISPONIBLE",     "选项不可用",
                              "ОПЦИЯ НЕДОСТУПНА",        "オプションは利用できません"};

// By a screen that it has not opened, but that came by itself: a game's end, a door that has risen. That one waits for
// the pause to end, and the pause could neither be seen nor ended.
bool is_pushed_aside() {
    return frontend.esc && held_back(holds::pause_menu) && !frontend.options && !overlays.temcerteza;
}

// The run has ended so that its result offers no second one.
bool is_over_for_good() {
    if (const CarData* car = save.selected_car(); car && car->patio && in_room("Avenida")) return true;
    const judge* director = first<judge>();
    return director && (race.showtime == finished || race.lose) && !director->kind->result(*director).offers_retry();
}

// Whether anybody is at the wheel or not. A car that creeps backwards at the line would roll out of the race.
bool run_goes_on() {
    const bool off = race._show_time != waiting_at_line || (on_road() && driving.kmh <= -0.5);
    return race.showtime == racing || (race.showtime == before_start && off) || in_room("Avenida") ||
           (in_room("Fliperama") && bar_game_runs());
}

// The host may be gone.
bool plays_online() { return online.online_race || online.lobby_id != no_lobby || in_online_race_room(); }

// Elsewhere nothing has to wait.
bool leaving_costs() { return race_is_open() || ai.fuga || plays_online(); }

}  // namespace

bool open_pause_menu() {
    auto* menu = first<esc_object>();
    if (!menu || frontend.esc || held_back(holds::pause_key)) return false;
    if (in_room("Garage")) {
        open_options();
    } else {
        frontend.esc = 1;
        menu->_close = esc_object::opening;
        menu->row.fan_out();
    }
    return true;
}

void esc_object::created() { frontend.esc = 0; }

void esc_object::restart() {
    if (world.camp_correndo != -1 || ai.fuga || plays_online() || is_over_for_good()) {
        _camp_error_restart = 1;
        play_audio("snd_error");
        return;
    }
    abandon_race();
    change_room(room_name());
}

void esc_object::go_home() {
    abandon_race();
    if (CarData* car = save.selected_car(); car && in_room("Avenida") && ai.fuga) car->patio = 1;
    change_room("Garage");
}

// The race is given up by nobody who only wanted to turn the menu.
bool esc_object::may_leave() { return !leaving_costs() || _giving_up.accepts(true); }

void esc_object::act() {
    switch (row.selected_option) {
        case go_on:
            _close = closing;
            break;
        case once_more:
            if (may_leave()) restart();
            break;
        case options:
            open_options();
            break;
        case home:
            if (championship_is_on()) overlays.temcerteza = out_of_championship;
            else if (may_leave()) go_home();
            break;
        case leave:
            overlays.temcerteza = to_title;
            break;
    }
}

void esc_object::step() {
    if (is_pushed_aside()) frontend.esc = 0, _close = still, _scaleui_pause = 0, row.selected_option = go_on;
    // Whoever has turned to another window is not at the wheel. Online nobody waits for him.
    if (in_another_window() && !in_room("Garage") && !in_online_room() && !plays_online()) {
        // Neither may hold back a pause that comes by itself, or the race would go on. With the dash one drives.
        if (run_goes_on()) world.print_mode = 0;
        const bool drives = ecu.menuvk == unit_page::dash && !world.print_mode;
        if (on_road() && (run_goes_on() || drives)) ecu.menuvk = unit_page::closed;
        open_pause_menu();
    }
    if (held_back(holds::pause_key)) return;
    row.count_down();
    // The options go back by themselves; the pad's start button closes everything.
    // At the wheel B belongs to the car. After a run on the highway it must not start the next one.
    bool at_wheel = !frontend.esc && !ai.radar_multa && (on_road() || in_story() || driving.engine);
    bool back = !frontend.options && (take_any({key::escape, key::backspace}) || (!at_wheel && take(pad::b)));
    bool key = take(pad::start) || back;
    if (key && !frontend.esc) {
        open_pause_menu();
    } else if (key) {
        _close = closing;
        frontend.options = 0;
        row.selected_option = go_on;
    } else if (frontend.esc && !frontend.options && _close != closing) {  // then the hands are back at the wheel
        if (_scaleui_pause < 0.4 * open_width) _giving_up.restart();      // the row is still to come
        _giving_up.holds_back(released(key::left_click));                 // also from a click that has missed it
        row.turn_by_keys(int(std::size(entries)));
        if (take_confirm()) act();
    }

    if (_close == still) return;
    if (!slide_band(_scaleui_pause, _close == opening)) return;
    if (_close == closing) frontend.esc = 0;
    _close = still;
}

void esc_object::draw() {
    _camp_error_restart = approach(_camp_error_restart, 0, 0.04 * frame.dt);
    if (!frontend.esc || _scaleui_pause == 0 || held_back(holds::pause_menu)) return;
    auto [x, y] = middle_of_view();
    double share = _scaleui_pause / open_width;
    darken_view(share / 2);
    draw_band(x, y, _scaleui_pause, share);
    draw_text_outline_transformed(x, y - 130, title(), black, white, 2, 0.8, 0.8,
                                  {.face = &by_language(Montserrat_Italic2), .alpha = share, .width = 900});
    if (frontend.options) return;
    std::vector<carousel_item> items;
    for (const entry& each : entries) items.push_back({each.icon, each.scale, each.label()});
    const int before = row.selected_option;
    const bool waits = leaving_costs() && (before == once_more || before == home);
    if (row.draw(x, y + 30, _scaleui_pause, items, _close != closing, waits ? _giving_up.clarity() : 1)) act();
    if (row.selected_option != before) _giving_up.restart(), _giving_up.holds_back(true);  // by this click
    draw_text_outline_transformed(x, y + 130, not_available(), black, coral, 2, 1.5, 1.5,
                                  {.alpha = _camp_error_restart, .width = 900});
}

}  // namespace tavrelo
