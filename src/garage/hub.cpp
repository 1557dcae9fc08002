#include "garage/hub.h"

#include "frame/sounds.h"
#include "frontend/state.h"
#include "garage/state.h"
#include "minigames/state.h"
#include "overlays/state.h"
#include "places/state.h"
#include "player/state.h"
#include "save/game_data.h"
#include "save/notices.h"
#include "world/state.h"

namespace tavrelo {

bool garage_covered() {
    bool panel = hub.calendar || hub.inventory_ui || hub.anim_box || overlays.savemenu || overlays.ajust ||
                 overlays.garage_configs || overlays.temcerteza || places.natal_ui;
    return panel || frontend.esc || !frontend.criou_personagem || driving.engine || !minigames.minigame.empty() ||
           world.print_mode;
}

void save_progress() {
    SaveGame();
    show_save_notice(alert_save::progress);
    play_audio("snd_computer_buy");
}

}  // namespace tavrelo
