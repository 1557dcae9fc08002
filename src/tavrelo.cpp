// What the engine needs to know of this game.
#include "ai/state.h"
#include "catalogue/state.h"
#include "computer/state.h"
#include "ecu/state.h"
#include "engine/game.h"
#include "frame/state.h"
#include "frontend/state.h"
#include "garage/state.h"
#include "minigames/state.h"
#include "online/state.h"
#include "overlays/state.h"
#include "parts/state.h"
#include "places/state.h"
#include "player/state.h"
#include "race/state.h"
#include "render/state.h"
#include "save/game_data.h"
#include "save/saved_files.h"
#include "save/state.h"
#include "story/state.h"
#include "team/state.h"
#include "workshop/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

void reset() {
    ai = {};
    catalogue = {};
    desktop = {};
    ecu = {};
    frame = {};
    frontend = {};
    hub = {};
    minigames = {};
    online = {};
    overlays = {};
    parts = {};
    places = {};
    driving = {};
    race = {};
    render = {};
    save = {};
    story = {};
    team = {};
    workshop = {};
    world = {};
    settle_saved_files();
}

}  // namespace

const game_setup& the_game() {
    static const game_setup game{
        .title = "Tavrelo", .first_room = "Start", .reset = reset, .end_of_frame = save_if_due};
    return game;
}

}  // namespace tavrelo
