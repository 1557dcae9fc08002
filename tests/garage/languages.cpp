/*
 * Brings up each of the garage's screens in every language and checks that its text can be read.
 * The table pairs a name with a function that opens the screen, by a key, by setting shared state
 * or by creating the object itself. Every pairing gets a garage of its own and thirty frames
 * before expect_readable looks at the picture.
 */
#include <fmt/format.h>

#include "../readable.h"
#include "engine/numbers.h"
#include "garage/state.h"
#include "home.h"
#include "overlays/state.h"
#include "world/banners.h"

using namespace tavrelo;

TEST(garage, can_be_read_in_every_language) {
    struct {
        const char* name;
        void (*open)(home& game);
    } screens[] = {
        {"names", [](home&) { hub.help_mode = 1; }},
        {"selector", [](home& game) { game.tap(key::enter); }},
        {"calendar", [](home& game) { hub.calendar = 1, world.day = 9, game.frames(20), game.tap(key::right); }},
        {"time", [](home&) { overlays.savemenu = time_menu; }},
        {"saving", [](home&) { overlays.savemenu = save_menu; }},
        {"no car", [](home&) { overlays.ntc = 1; }},
        {"rent", [](home&) { create<alert_aluguel>(0, 0, "System")._aluguel_value = 5000; }},
        {"lost sponsor", [](home&) { show_sponsor_banner(alert_patro::revoked); }},
        {"no race", [](home&) { create<alert_camp>(0, 0, "System")._error = alert_camp::not_today; }},
        {"wrong car", [](home&) { create<alert_camp>(0, 0, "System")._error = alert_camp::wrong_car; }},
        {"closed 1", [](home&) { overlays.fechado = workshop_closed; }},
        {"closed 4", [](home&) { overlays.fechado = car_wash_closed; }},
        {"closed 5", [](home&) { overlays.fechado = gas_station_closed; }},
    };
    for (auto& screen : screens)
        for (int language = 0; language < tongue::count; language++) {
            home game{1, 12, 40};
            // Set after the home is built, but before the screen opens, so that text made on
            // opening is already in this language.
            frontend.idioma = language;
            overlays.aluguel = 1;
            screen.open(game);
            game.frames(30);
            expect_readable(game, fmt::format("{} in {}", screen.name, language));
        }
}
