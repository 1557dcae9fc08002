/*
 * Carries the values listed in saved_numbers and saved_texts, and the team's lists, between the
 * game's state and a named store. SaveGame() and SaveAllCars() just raise save.due, and
 * save_if_due() turns that into one write. When loading, GameDataSave() supplies the standards,
 * the file replaces what it has, and take() brings the numbers into range on their way into the
 * state.
 */
#include "save/game_data.h"

#include <algorithm>
#include <utility>

#include "catalogue/classifieds.h"
#include "ecu/state.h"
#include "engine/log.h"
#include "engine/system.h"
#include "frame/text8.h"
#include "parts/inventory.h"
#include "parts/orders.h"
#include "parts/state.h"
#include "save/cars.h"
#include "save/game_values.h"
#include "save/notices.h"
#include "save/saved_files.h"
#include "save/touch_layout.h"
#include "save/vaulk.h"
#include "team/saved_team.h"
#include "workshop/state.h"

namespace tavrelo {

namespace {

Vaulk GameDataSave() {
    Vaulk store{"gamedata", Vaulk::scrambled};
    for (auto& each : saved_numbers) store.add_value(each.name, Vaulk::number, each.standard);
    for (auto& each : saved_texts) store.add_value(each.name, Vaulk::text, each.standard);
    add_team_lists(store);
    return store;
}

Vaulk store_of_now() {
    Vaulk store = GameDataSave();
    for (auto& each : saved_numbers) std::visit([&](auto* value) { store.set(each.name, *value); }, each.value);
    for (auto& each : saved_texts) store.set(each.name, *each.value);
    store_team_lists(store);

    // While the player watches a race of his team, another car is in focus than his own.
    int own = team.emp_watch_prev.arr;
    // Has to come after the loop, whose values it replaces. With own = 2 and vehicles {5, 9, 14},
    // the store gets place 2 and, twice, model 14; a place outside the list leaves the car in
    // focus.
    if (team.emp_watch && own >= 0 && own < int(save.vehicles.size())) {
        store.set("vehicles_array", own);
        store.set("vehicle_s", save.vehicles[own]);
        store.set("carro", save.vehicles[own]);
    }
    return store;
}

void take(const Vaulk& store) {
    for (auto& each : saved_numbers) {
        double number = std::clamp(store.get(each.name).get<double>(), each.least, each.most);
        // An int cannot hold the default limit of 1e15, and converting a double beyond its range
        // is undefined, hence the second clamp.
        if (auto* whole = std::get_if<int*>(&each.value)) **whole = int(std::clamp(number, -1e9, 1e9));
        else *std::get<double*>(each.value) = number;
    }
    for (auto& each : saved_texts) *each.value = store.get(each.name).get<std::string>();
    take_team_lists(store);
}

void begin_anew() {
    take(GameDataSave());
    frontend.vidioma = 0;
    frontend.user = "user";
}

// The check reads into a throwaway store, so trying bytes leaves the running game alone.
const bool registered = register_saved_file({"gamedata.vaulk", [] { return store_of_now().file_bytes(); },
                                             [](std::string_view bytes) { return GameDataSave().read(bytes); }});

}  // namespace

void SaveGame() {
    // save_wish has to rank with_icon above quiet, so that a later SaveAllCars() cannot take the
    // icon away.
    if (!frontend.sandbox) save.due = std::max(save.due, save_wish::with_icon);
}

void SaveAllCars() {
    if (!frontend.sandbox) save.due = std::max(save.due, save_wish::quiet);
}

bool save_now() {
    // Cleared before writing, so a failed save is not tried again in every frame.
    save_wish wish = std::exchange(save.due, save_wish::none);
    if (frontend.sandbox) return true;
    if (!write_saved_files()) {
        // Goes before the new notice, which also starts out not shown and would be removed with
        // these.
        for (auto* notice : all<save_notice>())
            if (!notice->shown) notice->remove();
        show_save_notice(saved_elsewhere() ? alert_save::saved_elsewhere : alert_save::not_saved);
        return false;
    }
    controls_save();
    log_info(">> SaveAllCars concluído (Vaulk protegido). vehicles.len={}", save.vehicles.size());
    log_info(">> SaveGame: Jogo salvo com sucesso!");
    if (wish == save_wish::with_icon) create<jogo_salvo>(0, 0, "System");
    return true;
}

void save_if_due() {
    if (save.due != save_wish::none) save_now();
    if (save.told_of_damage || !saved_game_is_damaged()) return;
    save.told_of_damage = true;
    show_save_notice(alert_save::unreadable);
}

void LoadGame() {
    Vaulk store = GameDataSave();
    if (!store.load()) {
        log_info(">> LoadGame: nenhum save encontrado. Inicializando valores padrão.");
        begin_anew();
        frontend.idioma = language_of_system();
        if (device_get_total_ram_mb() < 2048) frontend.music = 0;
        return;
    }
    log_info(">> LoadGame: Vaulk encontrado, carregando...");
    take(store);
    // The place from the file may hold no car. The list of cars must be loaded by now.
    select_existing_car();
    log_info(">> LoadGame: carregado! cash={}, day={}", world.cash, world.day);
}

void forget_unsaved() {
    // Taken before the states are emptied, while team.emp_watch still tells which car is the
    // player's own.
    const Vaulk saved = store_of_now();
    desktop = {}, ecu = {}, race = {}, team = {}, workshop = {};
    world.dev = world.everify = 0;
    take(saved);
}

void load_whole_game() {
    forget_unsaved();
    LoadAllCars();
    LoadGame();
    LoadInventory();
    DeliveryLoad();  // after the clock
}

void catch_up() {
    if (!saved_elsewhere()) return;
    settle_saved_files();
    load_whole_game();
}

void ResetGame() {
    // Otherwise write_saved_files() would refuse the new game, as the other save's number lies
    // above held.number.
    if (saved_elsewhere()) settle_saved_files();  // that one is to go, too
    forget_unsaved();
    begin_anew();
    frontend.idioma = tongue::en;
    save.vehicles.clear();
    save.car_data.clear();
    save.carro = save.vehicles_array = save.vehicle_s = 0;
    parts.inventory = {};
    parts.orders.clear();
    parts.next_order_id = 1;
    world._zev_ad_timer = 0;
    AtualizarAnuncios();
    save.due = save_wish::quiet;
    log_info(">> ResetGame: Jogo resetado!");
}

}  // namespace tavrelo
