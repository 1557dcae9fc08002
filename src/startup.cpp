/*
 * Brings the shared state to its start values and then fills it from what was saved. The loads
 * must come after start_values(), whose assignments would wipe what they had read.
 */
#include "startup.h"

#include "ai/state.h"
#include "catalogue/classifieds.h"
#include "catalogue/state.h"
#include "computer/state.h"
#include "ecu/state.h"
#include "engine/game_services.h"
#include "engine/log.h"
#include "engine/system.h"
#include "frame/state.h"
#include "frame/weather.h"
#include "frontend/state.h"
#include "garage/state.h"
#include "minigames/state.h"
#include "online/state.h"
#include "overlays/state.h"
#include "parts/engine_shop.h"
#include "parts/state.h"
#include "places/state.h"
#include "player/state.h"
#include "race/state.h"
#include "render/state.h"
#include "save/bindings.h"
#include "save/cars.h"
#include "save/game_data.h"
#include "save/state.h"
#include "save/touch_layout.h"
#include "story/state.h"
#include "team/state.h"
#include "workshop/state.h"
#include "world/clock.h"

namespace tavrelo {

// Assigning {} also discards anything set since the last load. The touch layout is not among
// these; controls_init() resets it.
void start_values() {
    ai = {};
    catalogue = {};
    desktop = {};
    driving = {};
    ecu = {};
    frame = {};
    frontend = {};
    hub = {};
    minigames = {};
    online = {};
    overlays = {};
    parts = {};
    places = {};
    race = {};
    render = {};
    save = {};
    sky = {};
    story = {};
    team = {};
    workshop = {};
    world = {};
    draw_fuel_prices(180, 250);
}

void start_up() {
    sign_in();
    // It has to be copied before the reset, because frame = {} would put it back to its default.
    const curtain_state curtain = frame.transition_active;  // it belongs to the room, which is there already
    start_values();
    frame.transition_active = curtain;
    log_info("RAM detectada: {}", device_get_total_ram_mb());
    log_info("Hertz monitor: {}", device_get_screen_hz());

    DeliveryLoad();
    RamtorqGenerateEngineStock();
    AtualizarAnuncios();
    load_controls();
    LoadAllCars();
    LoadGame();
    LoadInventory();
    // This sets the standard places itself before it reads the file, so it does not depend on
    // start_values().
    controls_init();
}

}  // namespace tavrelo
