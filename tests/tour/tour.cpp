// Walks through every room that has a map, really drawn and heard, and shows what a frame takes and how high the memory
// climbs. With --brief it says only what is over its limit. A program of its own, so that all the memory is the game's.
#include <epoxy/gl.h>
#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <ctime>
#include <fstream>

#include "../online/loopback.h"
#include "catalogue/original_engines.h"
#include "engine/files.h"
#include "engine/log.h"
#include "engine/room_file.h"
#include "engine/testing.h"
#include "frame/weather.h"
#include "frontend/state.h"
#include "save/cars.h"
#include "save/game_data.h"
#include "world/state.h"

using namespace tavrelo;

namespace {

constexpr double most_mb = 250;  // above the first room
constexpr double most_ms = 16;   // on 8 cores
// What the clock says depends on who else is at work. The processors' own time does not: more than 8 cores have is too
// much for certain.
constexpr double most_processor_ms = 8 * most_ms;

double peak_mb() {
    std::ifstream status{"/proc/self/status"};
    for (std::string word; status >> word;)
        if (double kb; word == "VmHWM:" && status >> kb) return kb / 1024;
    return 0;
}

// Saved, since the first rooms load the game.
void have_a_career() {
    LoadGame();
    frontend.criou_personagem = frontend.vidioma = 1;
    select_car(AddNewCar(1));
    InitializeMissingEngines();
    save_now();
}

struct frame_time {
    double clock = 1e9;  // ms, of the quickest
    double processors = 0;
};

frame_time visit(headless& game, const std::string& room, double hour, weather_kind weather) {
    constexpr int frames = 10;
    auto draw = [&](double dt) {
        game.frame(dt);
        glFinish();
    };
    world.hour = hour * 3600;
    weather_force(weather);
    go_to_room(room);
    for (int i = 0; i < 18; i++) draw(3);  // until the curtain is open

    frame_time time;
    std::clock_t began = std::clock();
    for (int i = 0; i < frames; i++) {
        auto before = std::chrono::steady_clock::now();
        draw(1);
        std::chrono::duration<double, std::milli> took = std::chrono::steady_clock::now() - before;
        time.clock = std::min(time.clock, took.count());
    }
    time.processors = double(std::clock() - began) * 1000 / CLOCKS_PER_SEC / frames;
    return time;
}

}  // namespace

int main(int count, char** arguments) {
    bool brief = count > 1 && arguments[1] == std::string_view{"--brief"}, sound = true;
    auto fail = [&](const std::string& what) {
        fmt::print("{}\n", what);
        sound = false;
    };
    log_aloud = false;
    headless game{"", true};
    end_audio();
    start_audio_in_memory(asset_path("sounds"));
    have_a_career();
    stay_on_loopback();

    if (!brief) fmt::print("{:18}{:>24}{:>24}{:>16}\n", "ms (of all cores)", "by day", "in a rainy night", "peak, MB");
    double first_mb = 0;
    for (const std::string& room : all_rooms()) {
        frame_time day = visit(game, room, 12, normal_weather);
        if (!in_room(room) || !game.running()) fail("The tour cannot stay in " + room);
        if (first_mb == 0) first_mb = peak_mb();
        frame_time night = visit(game, room, 22, rain_weather);
        if (!brief)
            fmt::print("{:18}{:18.1f} ({:3.0f}){:18.1f} ({:3.0f}){:16.0f}\n", room, day.clock, day.processors,
                       night.clock, night.processors, peak_mb());
        if (double most = std::max(day.processors, night.processors); most > most_processor_ms)
            fail(fmt::format("Too slow: a frame of {} keeps the processors busy for {:.0f} ms", room, most));
    }
    double more_mb = peak_mb() - first_mb;
    if (!brief)
        fmt::print("{:.0f} MB above the first room (below {} MB; a frame below {} ms)\n", more_mb, most_mb, most_ms);
    if (more_mb >= most_mb) fail(fmt::format("Too much memory: {:.0f} MB above the first room", more_mb));
    return sound ? 0 : 1;
}
