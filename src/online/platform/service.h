// The game's own lobby platform. It is there from the first use on, and listens only while the player is in the lobby
// room or in a lobby.
#pragma once
#include "engine/object.h"
#include "online/platform/lobby_platform.h"

namespace tavrelo {

lobby_platform& platform();

// Gets every event of the platform, before the frame's steps.
struct platform_listener : object {
    virtual void hear(const lobby_event&) {}
    void draw() override {}
};

}  // namespace tavrelo
