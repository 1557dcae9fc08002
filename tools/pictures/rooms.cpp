// rooms OUT [ROOM...]: a picture of every room by day and by night, as a player who has a character sees it.
#include <fmt/format.h>

#include <algorithm>
#include <filesystem>

#include "engine/room_file.h"
#include "engine/testing.h"
#include "frontend/state.h"
#include "world/state.h"

using namespace tavrelo;

int main(int count, char** arguments) {
    if (count < 2) return 2;
    std::string out = arguments[1];
    std::filesystem::create_directories(out);
    std::vector<std::string> wanted(arguments + 2, arguments + count);
    constexpr int for_the_curtain = 120;  // frames until it has opened
    for (const std::string& room : all_rooms()) {
        if (!wanted.empty() && std::ranges::find(wanted, room) == wanted.end()) continue;
        for (auto [time, hour] : {std::pair{"day", 12}, {"night", 22}}) {
            headless game{"", true};
            world.hour = hour * 3600;
            frontend.criou_personagem = 1;
            go_to_room(room);
            game.frames(for_the_curtain);
            game.screenshot(fmt::format("{}/room-{}-{}.png", out, room, time));
        }
    }
}
