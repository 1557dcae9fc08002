/*
 * Fills the memory with the game that the player asked for and then leads to the garage.
 * Continuing, beginning anew and importing share one pattern: copy frontend, let the save code
 * overwrite it, then put the player's options back with keep_options. Free mode loads nothing and
 * clears the state by hand.
 */
#include "frontend/games.h"

#include "engine/log.h"
#include "frame/sounds.h"
#include "frame/transition.h"
#include "frontend/state.h"
#include "parts/state.h"
#include "save/backup.h"
#include "save/game_data.h"
#include "save/notices.h"
#include "save/saved_files.h"
#include "save/state.h"
#include "team/state.h"
#include "workshop/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

void go_to_garage() {
    change_room("Garage");
    play_audio("snd_door_2");
}

// What the player has chosen on this machine stays, whatever the game that begins was saved with.
void keep_options(const frontend_state& chosen) {
    // Two loops, because the member pointers in a braced list must all have the same type.
    for (auto option : {&frontend_state::audio, &frontend_state::music, &frontend_state::alpha_ctrl})
        frontend.*option = chosen.*option;
    for (auto option : {&frontend_state::idioma, &frontend_state::vidioma, &frontend_state::mph, &frontend_state::shake,
                        &frontend_state::cool_effect, &frontend_state::game_fps})
        frontend.*option = chosen.*option;
}

}  // namespace

void begin_free_mode(bool by_click) {
    frontend.sandbox = 1;
    forget_unsaved();
    save.carro = save.vehicles_array = save.vehicle_s = 0;
    save.vehicles.clear();
    save.car_data.clear();
    world.cash = 99999999;
    parts.orders.clear();
    parts.next_order_id = 1;
    parts.inventory = {};
    workshop.comprou_dina = by_click;
    // The three named totals are carried over; the other members of team return to their defaults.
    team = {.emp_last_salary_day = team.emp_last_salary_day,
            .emp_total_lcash = team.emp_total_lcash,
            .emp_total_lmoral = team.emp_total_lmoral};
    go_to_garage();
}

void continue_game() {
    const frontend_state before = frontend;
    catch_up();
    // Free mode has emptied the garage in memory, so what was saved must be read back.
    if (frontend.sandbox) load_whole_game();
    keep_options(before);
    // Cleared only after the test above, which depends on it.
    frontend.sandbox = 0;
    go_to_garage();
}

void begin_new_game() {
    const frontend_state before = frontend;
    frontend.sandbox = 0;
    ResetGame();
    keep_options(before);
    go_to_garage();
}

void import_game(const std::string& path) {
    const frontend_state before = frontend;
    if (save_backup_import(path)) {
        log_info("Save importado com sucesso!");
        show_save_notice(alert_save::imported);
    }
    // Outside the if, so that the options are put back whether or not the import succeeded.
    keep_options(before);
}

bool has_saved_game() { return saved_game_exists(); }

}  // namespace tavrelo
