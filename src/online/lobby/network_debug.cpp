/*
 * Keeps a short log of network events and draws it for developers, with the state of both cars
 * below it. Lines enter through add_debug_line() and get their colour from the words in them when
 * they are drawn. F1 switches show_debug, which stops recording as well as drawing, while
 * world.dev holds back only the drawing.
 */
#include "online/lobby/network_debug.h"

#include <ctime>

#include "ai/ia_car.h"
#include "engine/input.h"
#include "engine/text.h"
#include "online/lobby/link.h"
#include "player/driven_car.h"
#include "world/state.h"

namespace tavrelo {

namespace {

const object_kind<NetworkDebug> kind{"NetworkDebug"};

constexpr color yellow = rgb(255, 255, 0), bad = rgb(255, 0, 0), good = rgb(0, 255, 0), cyan = rgb(0, 255, 255);

// The first match decides, errors before sent before received: a line with both ERRO and ENVIOU is
// red.
color colour_of(std::string_view line) {
    auto has = [&](std::string_view word) { return line.find(word) != line.npos; };
    return has("ERRO") || has("⚠") ? bad : has("ENVIOU") || has("📤") ? good : has("RECEBEU") || has("📥") ? cyan : white;
}

}  // namespace

// The oldest line's memory serves the newest.
void NetworkDebug::add_debug_line(std::string_view text) {
    if (!show_debug) return;
    const std::time_t now = std::time(nullptr);
    std::tm clock;
    localtime_r(&now, &clock);
    // Slot 14 moves to 0 and slots 0 to 13 shift to 1 to 14, so the lines stay ordered by age.
    std::ranges::rotate(debug_lines, debug_lines.end() - 1);
    debug_lines[0].clear();
    fmt::format_to(std::back_inserter(debug_lines[0]), "{}:{}:{} | {}", clock.tm_hour, clock.tm_min, clock.tm_sec,
                   text);
}

void NetworkDebug::step() {
    if (take(key::f1)) show_debug = !show_debug;
}

void NetworkDebug::draw_screen() {
    if (!world.dev || !show_debug) return;
    // Unused slots are empty strings and take no room. With 3 lines the box is 30 + 20 * 3 = 90
    // high.
    const auto lines = double(max_lines - std::ranges::count(debug_lines, ""));
    // write() adds 20 before it draws, so the title lands at 15.
    double y = -5;
    auto write = [&](std::string_view text, color fill) {
        draw_text(15, y += 20, text, {.xscale = 0.65, .yscale = 0.65, .fill = fill});
    };
    auto tell = [&](const char* name, const object* car, color fill) {
        if (car) write(fmt::format("{}: OK | Pos: {},{}", name, std::floor(car->x), std::floor(car->y)), fill);
        else write(fmt::format("{}: NÃO EXISTE!", name), bad);
    };
    fill_box({10, 10, 600, 30 + 20 * lines}, black, 0.7);
    write("=== NETWORK DEBUG ===", yellow);
    for (const std::string& line : debug_lines)
        if (!line.empty()) write(line, colour_of(line));
    y += 10;
    write(first<Server_object>() ? "Você é: HOST" : "Você é: CLIENT", yellow);
    const ia_car* rival = first<ia_car>();
    tell("player", first<driven_car>(), yellow);
    tell("ia_car", rival, good);
    if (rival) write(fmt::format("Carro IA: {} | RPM: {}", rival->carro, rival->car.rpm), good);
}

}  // namespace tavrelo
