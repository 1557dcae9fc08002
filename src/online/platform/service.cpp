/*
 * Keeps a lobby platform in a persistent object that platform() creates on demand. Entering
 * Online_Lobby opens it, each step polls it and hands its events to the listeners, and a step
 * outside that room closes it once it is no longer busy.
 */
#include "online/platform/service.h"

#include "engine/room.h"
#include "frontend/state.h"

namespace tavrelo {

namespace {

struct platform_service : object {
    std::optional<lobby_platform> lobbies;

    void created() override {
        persistent = true;
        room_started();
    }

    // The name may be that of another character by now.
    void room_started() override {
        // An open platform is kept across rooms. A closed one is rebuilt only on entering
        // Online_Lobby, which takes up the current user.
        if (lobbies && (lobbies->is_open() || !in_room("Online_Lobby"))) return;
        lobbies.emplace(frontend.user);
        online.user_id = lobbies->self().steam_id, online.persona_name = lobbies->self().username;
        if (in_room("Online_Lobby")) lobbies->open(load_network_settings().lobby);
    }

    void begin_step() override {
        if (!in_room("Online_Lobby") && !lobbies->busy()) return lobbies->close();
        lobbies->poll([](const lobby_event& event) {
            for (platform_listener* each : all<platform_listener>()) each->hear(event);
        });
    }

    void draw() override {}
};

}  // namespace

lobby_platform& platform() {
    auto* service = first<platform_service>();
    // The dereference relies on created() having filled lobbies through room_started.
    return *(service ? service : &create<platform_service>())->lobbies;
}

}  // namespace tavrelo
