// What the engine needs to know of this game.
#include "engine/game.h"
#include "engine/room.h"
#include "frame/press_guard.h"
#include "frame/screens.h"
#include "frame/text.h"
#include "save/game_data.h"
#include "save/saved_files.h"
#include "startup.h"

namespace tavrelo {

// Hands the engine the first room and the functions it is to call. The setup is built at the first
// call and lives on, so the reference stays good.
const game_setup& the_game() {
    static const game_setup game{.title = "Tavrelo",
                                 .icon = "icon",
                                 .first_room = "Aviso"_room,
                                 .default_font = &Montserrat,
                                 .reset =
                                     [] {
                                         // The order matters: what settle_saved_files() sets is
                                         // not overwritten, because start_values() has already
                                         // run.
                                         start_values();
                                         settle_saved_files();
                                     },
                                 .start_of_frame = drop_blind_presses,
                                 .end_of_frame = save_if_due,
                                 .room_covered = room_covered};
    return game;
}

}  // namespace tavrelo
