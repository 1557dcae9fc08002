// Random input must find no crash, no logged error, no NaN and no screen without a way out.
//
//     monkey                    a short outing from every room with every device
//     monkey SECONDS SEED       long ones for so many seconds, from this seed on
//     monkey 0 SEED [PICTURE]   that outing alone, with its log, and a PNG of how it ends
//
// A seed decides everything about an outing. Each is a process of its own, so that it owes nothing to those before it,
// and a crash ends only itself.
#include <fmt/format.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <cstring>

#include "../online/loopback.h"
#include "engine/log.h"
#include "engine/numbers.h"
#include "engine/room_file.h"
#include "monkey.h"
#include "save/game_data.h"
#include "save/state.h"
#include "startup.h"

using namespace tavrelo;

namespace {

constexpr const char* device_names[] = {"keys", "pointer", "pad", "touch"};
constexpr int devices = std::size(device_names);
constexpr int first_long_seed = 1000, short_frames = 400, long_frames = 6000;
constexpr int most_seconds = 300;  // an outing that takes longer hangs

struct outing {
    int seed;
    std::string picture = "";

    int device() const { return seed % devices; }
    std::string room() const { return all_rooms()[seed / devices % all_rooms().size()]; }
    std::string name() const { return fmt::format("seed {} ({}, {})", seed, room(), device_names[device()]); }
};

void load_what_was_saved(headless& game) {
    if (!save_now()) throw fault{"the game cannot be saved"};
    game.restart();
    start_up();
    check_frame(game), check_career();
    if (save.told_of_damage) throw fault{"the saved game is damaged"};
}

bool goes_well(const outing& plan) {
    headless game{"", !plan.picture.empty()};
    monkey ape{game, input_device(plan.device()), std::uint64_t(plan.seed)};
    try {
        stay_on_loopback();
        seed_random(plan.seed);
        have_a_rich_career();
        come_to(game, plan.room());
        ape.play(plan.seed < first_long_seed ? short_frames : long_frames);
        if (!ape.find_way_out()) throw fault{"no way out"};
        load_what_was_saved(game);
        return true;
    } catch (const fault& found) {
        fmt::print("In {}, frame {}: {}\n", room_name(), ape.frames_played, found.what);
        if (!plan.picture.empty()) game.frame(), game.screenshot(plan.picture);
        return false;
    }
}

bool goes_well_apart(const outing& plan) {
    std::fflush(stdout);
    const pid_t child = fork();
    if (child == 0) {
        alarm(most_seconds);
        std::exit(goes_well(plan) ? 0 : 1);
    }
    int status = 0;
    if (child > 0 && waitpid(child, &status, 0) == child && status == 0) return true;
    fmt::print("Failed: {}{}{}\n", plan.name(), WIFSIGNALED(status) ? ", " : "",
               WIFSIGNALED(status) ? strsignal(WTERMSIG(status)) : "");
    return false;
}

}  // namespace

int main(int count, char** arguments) {
    const int seconds = count > 1 ? std::atoi(arguments[1]) : 0;
    const int from = count > 2 ? std::abs(std::atoi(arguments[2])) : count > 1 ? first_long_seed : 0;
    if (count > 1 && seconds == 0) return !goes_well({from, count > 3 ? arguments[3] : ""});

    log_aloud = false;
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds{seconds};
    const int round = devices * int(all_rooms().size());
    int seed = from, failed = 0;
    while (seconds ? std::chrono::steady_clock::now() < end : seed < round) failed += !goes_well_apart({seed++});
    fmt::print("Random input: seeds {} to {}, {} failed\n", from, seed - 1, failed);
    if (failed) fmt::print("To see one again: {} 0 SEED [PICTURE]\n", arguments[0]);
    return failed > 0;
}
