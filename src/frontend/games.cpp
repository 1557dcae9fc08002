#include "frontend/games.h"

#include "frame/sounds.h"
#include "frame/transition.h"
#include "frontend/state.h"
#include "parts/state.h"
#include "save/game_data.h"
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

void keep_options(const frontend_state& chosen) {
    for (auto option : {&frontend_state::audio, &frontend_state::music, &frontend_state::alpha_ctrl})
        frontend.*option = chosen.*option;
    for (auto option :
         {&frontend_state::mph, &frontend_state::shake, &frontend_state::cool_effect, &frontend_state::game_fps})
        frontend.*option = chosen.*option;
}

}  // namespace

void begin_free_mode(bool by_click) {
    frontend.sandbox = 1;
    save.carro = save.vehicles_array = save.vehicle_s = 0;
    save.vehicles.clear();
    save.car_data.clear();
    world.cash = 99999999;
    parts.orders.clear();
    parts.next_order_id = 1;
    parts.inventory = {};
    workshop.comprou_dina = by_click;
    team = {.emp_last_salary_day = team.emp_last_salary_day,
            .emp_total_lcash = team.emp_total_lcash,
            .emp_total_lmoral = team.emp_total_lmoral};
    go_to_garage();
}

void continue_game() {
    catch_up();
    if (frontend.sandbox) {
        load_whole_game();
        workshop = {};  // no file holds the day on the dyno, or its curves
    }
    frontend.sandbox = 0;
    go_to_garage();
}

void begin_new_game() {
    const frontend_state before = frontend;
    bool is_first = !has_saved_game();
    frontend.sandbox = 0;
    ResetGame();
    frontend.idioma = before.idioma;
    frontend.vidioma = before.vidioma;
    if (is_first) keep_options(before);
    workshop = {};
    go_to_garage();
}

bool has_saved_game() { return saved_game_exists(); }

}  // namespace tavrelo
