#include "frontend/games.h"

#include "engine/files.h"
#include "frame/sounds.h"
#include "frame/transition.h"
#include "frontend/state.h"
#include "parts/inventory.h"
#include "parts/orders.h"
#include "parts/state.h"
#include "save/cars.h"
#include "save/game_data.h"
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
    if (frontend.sandbox) {
        LoadAllCars();
        LoadGame();
        LoadInventory();
        DeliveryLoad();
        frontend.sandbox = 0;
    }
    go_to_garage();
}

void begin_new_game() {
    int language = frontend.idioma, chosen = frontend.vidioma;
    frontend.sandbox = 0;
    ResetGame();
    frontend.idioma = language;
    frontend.vidioma = chosen;
    workshop.comprou_dina = 0;
    go_to_garage();
}

bool has_saved_game() { return file_exists(save_folder() + "gamedata.vaulk"); }

}  // namespace tavrelo
