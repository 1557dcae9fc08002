/*
 * Two text panels fed by two separate queues. debug_log() stamps a message with the seconds since
 * the small panel was created and adds it to a queue of this file's own, which works without any
 * panel. overlay_log() writes to the program's log first and then to the queue inside the first
 * overlay, if there is one. Both drop their oldest entry once over their limit, and the
 * draw_screen() methods lay out their text afresh from the queues and the online state at each
 * call.
 */
#include "frame/debug.h"

#include <fmt/format.h>

#include "engine/input.h"
#include "engine/log.h"
#include "engine/numbers.h"
#include "engine/system.h"
#include "engine/text.h"
#include "online/state.h"

namespace tavrelo {

namespace {

const object_kind<debug> debug_kind{"debug"};
const object_kind<debug_overlay> overlay_kind{"debug_overlay"};

constexpr color green = rgb(0, 255, 0), yellow = rgb(255, 255, 0), grey = rgb(64, 64, 64);

struct log_entry {
    std::string text;
    int type;
};
std::deque<log_entry> debug_logs;  // oldest first
double debug_start = 0;            // ms

constexpr const char* yes_no(bool yes) { return yes ? "SIM" : "NAO"; }

// What a message says decides its colour; the first rule that fits holds.
color colour_of(const std::string& message) {
    // The search is case-sensitive and also finds a word inside a longer one. The order decides
    // between several: a message with both "OK" and "ERRO" turns green.
    struct {
        const char* word;
        color fill;
    } rules[] = {{"OK", green},
                 {"sucesso", green},
                 {"ERRO", rgb(255, 0, 0)},
                 {"ERROR", rgb(255, 0, 0)},
                 {"FALHA", rgb(255, 0, 0)},
                 {"Aviso", yellow},
                 {"=====", rgb(0, 255, 255)}};
    for (auto& rule : rules)
        if (message.find(rule.word) != message.npos) return rule.fill;
    return white;
}

}  // namespace

void debug::created() {
    debug_logs.clear();
    debug_start = now_ms();
}

void debug_log(const std::string& message, int type) {
    debug_logs.push_back({fmt::format("[{}s] {}", number_text((now_ms() - debug_start) / 1000), message), type});
    // One in, at most one out: the queue never keeps more than 12 lines, and the box ends at 26 +
    // 18 * 12 = 242 at most.
    if (debug_logs.size() > 12) debug_logs.pop_front();
}

void debug::draw_screen() {
    constexpr color colours[] = {rgb(0, 255, 136), rgb(255, 204, 0), rgb(255, 80, 80), rgb(136, 204, 255)};
    fill_box({10, 10, 410, 26 + 18.0 * double(debug_logs.size())}, black, 0.8, 8);
    double y = 14;
    // Declared outside the loop: a line whose type is not 0 to 3 keeps the colour of the line
    // above it, or white if it is the first.
    color fill = white;
    for (auto& [text, type] : debug_logs) {
        if (type >= 0 && type <= 3) fill = colours[type];
        draw_text(18, y, text, {.xscale = 0.7, .yscale = 0.7, .fill = fill});
        y += 18;
    }
}

void overlay_log(const std::string& message) {
    log_info("{}", message);
    auto* overlay = first<debug_overlay>();
    if (!overlay) return;
    overlay->debug_messages.push_back(message);
    if (overlay->debug_messages.size() > overlay->max_messages) overlay->debug_messages.pop_front();
}

void debug_overlay::step() {
    if (take(key::f1)) show_visible = !show_visible;
    // The codes of the function keys follow one another, so this is F2. It works while the panel
    // is hidden, too.
    if (take(key::f1 + 1)) debug_messages.clear();
}

void debug_overlay::removed() { log_info("Debug Overlay destruido!"); }

void debug_overlay::draw_screen() {
    auto write = [](double x, double y, const std::string& text, color fill) {
        draw_text(x, y, text, {.xscale = 0.65, .yscale = 0.65, .fill = fill});
    };
    if (!show_visible) {
        fill_box({10, 10, 180, 35}, black, 0.7);
        return write(15, 15, "F1: Mostrar Debug", green);
    }
    fill_box({10, 10, 630, 400}, black, 0.8);
    draw_box({10, 10, 630, 400}, green);
    write(20, 15, "DEBUG MODE - F1: Ocultar | F2: Limpar", yellow);
    double y = 40;
    // Eight lines, 20 px apart, take y from 40 to 200. All that follows is placed from wherever y
    // has come to.
    for (const std::string& line :
         {fmt::format("Steam ID: {}", online.user_id), "Nome: " + online.persona_name,
          fmt::format("No Lobby: {}", yes_no(online.is_in_lobby)), fmt::format("Lobby ID: {}", online.lobby_id),
          fmt::format("É Host: {}", yes_no(online.is_lobby_owner)),
          fmt::format("Jogadores no Lobby: {}", online.lobby_players.size()),
          fmt::format("Lobbies Encontrados: {}", online.lobby_list.size()),
          fmt::format("Buscando: {}", yes_no(online.searching_lobbies))}) {
        write(20, y, line, white);
        y += 20;
    }
    if (online.is_in_lobby && !online.lobby_players.empty()) {
        write(20, y, "JOGADORES NO MEU LOBBY:", yellow);
        y += 20;
        for (auto& player : online.lobby_players) {
            write(25, y, "OK " + player.username, player.steam_id == online.user_id ? green : white);
            y += 15;
        }
    }
    draw_line(15, y, 625, y, grey);
    write(20, y + 10, "ULTIMAS MENSAGENS:", green);
    y += 30;
    for (auto& message : debug_messages) {
        // Without a lobby the messages start at 230, so ten fit, the last at 365. A list of
        // players leaves room for fewer.
        if (y >= 380) break;
        // A longer one is cut to 72 bytes plus three dots, 75 again. Its colour still comes from
        // the full text.
        bool whole = message.size() <= 75;
        write(20, y, whole ? message : message.substr(0, 72) + "...", colour_of(message));
        y += 15;
    }
}

}  // namespace tavrelo
