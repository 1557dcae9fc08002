// rooms OUT [NAME...]: pictures of every room and of every screen in it, by day and by night, in the languages that
// are hardest to fit. With names, only the pictures whose file name contains one of them.
#include <fmt/format.h>

#include <algorithm>
#include <filesystem>

#include "engine/log.h"
#include "engine/room_file.h"
#include "screens.h"

using namespace tavrelo;

namespace {

constexpr struct {
    const char* name;
    int language, hour;
} takes[] = {{"day-pt", tongue::pt, 12}, {"night-ru", tongue::ru, 22}, {"day-ja", tongue::ja, 16}};

// A room that is new is there by itself.
std::vector<screen> rooms_and_screens() {
    std::vector<screen> all = screens();
    for (const std::string& room : all_rooms()) all.push_back({room, "0", [](visitor&) {}});
    return all;
}

}  // namespace

int main(int count, char** arguments) {
    if (count < 2) return 2;
    log_aloud = false;
    std::string out = arguments[1];
    std::filesystem::create_directories(out);
    std::vector<std::string> wanted(arguments + 2, arguments + count);
    int missed = 0;
    for (const screen& each : rooms_and_screens())
        for (auto& take : takes) {
            std::string file = fmt::format("room-{}-{}-{}.png", each.room, each.name, take.name);
            auto is_in_name = [&](const std::string& part) { return file.find(part) != file.npos; };
            if (!wanted.empty() && std::ranges::none_of(wanted, is_in_name)) continue;
            try {
                visitor game{each.room, take.language, take.hour};
                each.open(game);
                game.frames(40);
                game.screenshot(out + "/" + file);
            } catch (const std::runtime_error& fault) { missed++, fmt::print(stderr, "{}: {}\n", file, fault.what()); }
        }
    return missed ? 1 : 0;
}
