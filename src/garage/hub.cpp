/*
 * Saves the game for the garage's screens, telling the player by notice and sound, and defines a
 * flag for an engine running in the garage.
 */
#include "garage/hub.h"

#include "engine/room.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "garage/state.h"
#include "player/state.h"
#include "save/game_data.h"
#include "save/notices.h"

namespace tavrelo {

namespace {

const screen_flag engine_runs{[] { return in_room("Garage") && driving.engine; }, holds::room, {}};

}  // namespace

void save_progress() {
    SaveGame();
    show_save_notice(alert_save::progress);
    play_audio("snd_computer_buy");
}

}  // namespace tavrelo
