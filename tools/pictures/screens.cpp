// A new screen gets a line in one of these tables: its room, its name, and how a player gets there.
#include "screens.h"

#include <stdexcept>

#include "../../tests/online/loopback.h"
#include "ai/state.h"
#include "catalogue/classifieds.h"
#include "computer/computer.h"
#include "computer/state.h"
#include "ecu/state.h"
#include "frame/weather.h"
#include "frontend/options.h"
#include "frontend/touch_editor.h"
#include "garage/state.h"
#include "highway/gates.h"
#include "highway/state.h"
#include "online/ranked/replies.h"
#include "online/state.h"
#include "overlays/quick_panels.h"
#include "parts/engine_shop.h"
#include "parts/inventory.h"
#include "parts/item_db.h"
#include "parts/state.h"
#include "places/car_wash/car_wash.h"
#include "places/junkyard/junk_car.h"
#include "places/junkyard/scrap_heap.h"
#include "places/state.h"
#include "save/game_data.h"
#include "story/prologue.h"
#include "story/state.h"
#include "team/business.h"
#include "team/contract.h"
#include "team/team_cars.h"
#include "workshop/state.h"
#include "world/championships.h"
#include "world/city.h"

namespace tavrelo {

// Everything is set up before the last line enters the room, so the room starts with it. By then
// room_ is set too, which enter() reads.
visitor::visitor(const std::string& room, int language, int hour) : street{2, true}, room_{room} {
    frontend.idioma = language, frontend.user = "Marina", frontend.character = woman;
    world.hour = hour * 3600, world.cash = 250000, world.moral = 12400;
    world.patrocinio = 3, world.patro_happy = 640;
    car().carcolor = rgb(230, 170, 30);
    AddNewCar(20);
    InitializeMissingEngines();
    // Every sixth item, from index 0 to 114, so item_db needs at least 115 entries.
    for (int i = 0; i < 20; i++) inventory_add_item(item_db()[i * 6].id);
    AtualizarAnuncios(), RamtorqGenerateEngineStock();
    stay_on_loopback();
    save_now();  // the first rooms load the game
    weather_force(normal_weather);
    enter();
}

void visitor::wait(int frames) {
    for (int i = 0; i < frames; i++) unseen_frame();
}

void visitor::enter(std::string_view room) {
    go_to_room(std::string{room});
    wait(80);  // until the curtain is open
}

// A button is held for one frame, then until_read frames pass before the next one, so that a page
// which one key opens can be there for the following key.
void visitor::keys(std::initializer_list<button> which) {
    for (button each : which) press(each), wait(1), release(each), wait();
}

void visitor::clicks(std::initializer_list<point> where) {
    for (point each : where) move(each.x, each.y), keys({key::left_click});
}

// Labels are given in English whatever language the visitor plays in. The game speaks English for
// one frame so that place_of can find the label, and the click then falls on that place in the
// visitor's language, so it must belong to the same thing in both. Each label is sought after the
// click on the one before, so it may stand on a page that the earlier one opened.
void visitor::choose(std::initializer_list<const char*> english_labels) {
    for (const char* label : english_labels) {
        int spoken = std::exchange(frontend.idioma, tongue::en);
        wait(1);
        auto place = place_of(label);
        // Set back before the throw, so that the visitor keeps his language even when a label is
        // missing.
        frontend.idioma = spoken;
        if (!place) throw std::runtime_error{std::string{"nothing says "} + label};
        clicks({*place});
    }
}

namespace {

using way = std::function<void(visitor&)>;

// A chain such as a + b + c runs from left to right. Both ways are copied into the new one, so it
// can outlive the function that built it.
way operator+(way first, way second) {
    return [=](visitor& game) { first(game), second(game); };
}
template <class... Buttons>
way by_keys(Buttons... which) {
    return [=](visitor& game) { game.keys({button(which)...}); };
}
template <class... Labels>
way by_labels(Labels... labels) {
    return [=](visitor& game) { game.choose({labels...}); };
}
way click(point at) {
    return [=](visitor& game) { game.clicks({at}); };
}
way wait(int frames) {
    return [=](visitor& game) { game.wait(frames); };
}
// The value is written when the way runs, not when the table is built. The way holds a reference
// to the variable, which must therefore outlive the list of screens; the new value is a copy. The
// wait gives the game time to show the change.
template <class Value, class Given>
way set(Value& what, Given to) {
    return [&what, to](visitor& game) { what = to, game.wait(); };
}
// For values that a room reads at its start: it goes after the set that changes them.
const way again = [](visitor& game) { game.enter(); };
const way running = [](visitor& game) { game.start_engine(); };
const way with_pad = [](visitor& game) { game.connect_pad(0); };
// Ends by entering the room again, so in a chain it stands before whatever must happen inside the
// room, such as starting the engine.
const way with_unit = [](visitor& game) { game.car().velkarotech = 1, game.car().carburador = 0, game.enter(); };

std::vector<screen> before_the_game() {
    const way awake = by_keys(key::space) + wait(30), options = awake + [](visitor&) { open_options(); };
    return {
        {"Menu", "awake", awake},
        {"Menu", "play", awake + by_keys(key::enter)},
        {"Menu", "new_game", awake + set(overlays.reset_menu, 1)},
        {"Menu", "exit", awake + set(overlays.temcerteza, 1)},
        {"Menu", "options", options},
        {"Menu", "credits", options + set(overlays.credits_menu, 1)},
        {"Menu", "keys", options + set(overlays.edit_controls, true)},
        {"Menu", "touch", options + [](visitor&) { open_touch_editor(); }},
    };
}

std::vector<screen> at_home() {
    // Puts the car into one fixed state before the item is used, so the picture does not depend on
    // what the visitor's car came with. The table gives 25 for galao_gasolina and 4 for the
    // pistons; elsewhere the value stays at 1.
    auto fit = [](const char* item, double value = 1) -> way {
        return [=](visitor& game) {
            game.car().motor = 5, game.car().carburador = -1;
            inventory_use_item(inventory_add_item(item, value));
        };
    };
    // The panels are opened with carburador at 4, while fit sets -1 and with_unit sets 0. In a
    // chain of them the last one decides.
    auto adjust = [](quick_panel which) -> way {
        return [=](visitor& game) { game.car().carburador = 4, open_quick_panel(which); };
    };
    auto unit = [](int page) -> way { return with_unit + running + set(ecu.menuvk, page); };
    // The list replaces whatever orders there were, and the room is entered again so that it
    // starts with a delivery that has arrived.
    const way parcel = [](visitor& game) {
        parts.orders = {{.order_id = 1,
                         .status = DeliveryOrder::arrived,
                         .items = {{"turbo_50_48", 1}, {"pneu_slick", 1}, {"pistao_forjado", 4}}}};
        game.enter();
    };
    return {
        {"Garage", "character", set(frontend.criou_personagem, 0)},
        {"Garage", "names", set(hub.help_mode, 1)},
        {"Garage", "cars", by_keys(key::enter)},
        {"Garage", "calendar", set(hub.calendar, 1)},
        {"Garage", "time", set(overlays.savemenu, time_menu)},
        {"Garage", "saving", set(overlays.savemenu, save_menu)},
        {"Garage", "career", set(overlays.garage_configs, showing_career)},
        {"Garage", "sponsor", set(overlays.garage_configs, showing_career) + by_keys(key::down)},
        {"Garage", "almanac", set(places.comprou_dica_vk, 1) + fit("comprou_dica_vk") + wait(90)},
        {"Garage", "options", by_keys(key::escape)},
        {"Garage", "bag", by_keys('E') + click({700, 250})},
        {"Garage", "parcel", parcel + click({950, 566}) + wait(440)},
        {"Garage", "adjust_revs", adjust(rev_limit_panel)},
        {"Garage", "adjust_jets", adjust(jets_panel)},
        {"Garage", "adjust_boost", adjust(boost_panel)},
        {"Garage", "adjust_nitro", adjust(nitrous_panel)},
        {"Garage", "fit_turbo", fit("turbo_50_63")},
        {"Garage", "fit_wires", fit("velkarotech")},
        {"Garage", "fit_fuel", fit("galao_gasolina", 25)},
        {"Garage", "fit_crank", fit("vira_forjado")},
        {"Garage", "fit_intake", fit("admissao_itb1")},
        {"Garage", "fit_radiator", fit("radiador_esportivo")},
        {"Garage", "fit_pistons", fit("pistao_forjado", 4)},
        {"Garage", "unit_dash", unit(unit_page::dash)},
        {"Garage", "unit_menu", unit(unit_page::menu)},
        {"Garage", "unit_launch", unit(unit_page::launch)},
        {"Garage", "unit_settings", unit(unit_page::settings)},
        {"Garage", "unit_boost", unit(unit_page::boost)},
        {"Garage", "unit_logger", unit(unit_page::logger)},
        {"Garage", "unit_ignition", unit(unit_page::ignition)},
        {"Garage", "unit_injection", unit(unit_page::injection)},
    };
}

std::vector<screen> on_the_computer() {
    // Opens an app directly, without clicks. It goes through the computer object, so it needs a
    // room that has one.
    auto open = [](app which) -> way { return [=](visitor& game) { first<computer>()->open(which), game.wait(); }; };
    const way shelf = open(app::parts_store) + by_labels("INTERNAL PARTS") + click({455, 293});
    // The visitor comes with patrocinio at 3. This puts it back to 0 and fills in 5 and 8 before
    // the mail is opened.
    const way offers = set(world.patrocinio, 0) + set(world.patro_p1, 5) + set(world.patro_p2, 8);
    return {
        {"Computer", "cars", open(app::classifieds)},
        {"Computer", "cars_buy", open(app::classifieds) + by_labels("BUY") + wait(60)},
        {"Computer", "cars_ad", open(app::classifieds) + by_labels("BUY") + wait(60) + click({455, 320})},
        {"Computer", "cars_sell", open(app::classifieds) + by_labels("SELL")},
        {"Computer", "parts", open(app::parts_store)},
        {"Computer", "parts_shelf", shelf},
        {"Computer", "parts_cart", shelf + click({635, 293}) + by_labels("YES", "4") + wait(100) + click({894, 179})},
        {"Computer", "engines", open(app::engine_shop) + by_labels("INLINE ENGINES")},
        {"Computer", "engine_question", open(app::engine_shop) + by_labels("INLINE ENGINES") + click({455, 293})},
        {"Computer", "league", open(app::championships)},
        {"Computer", "league_career", open(app::championships) + by_labels("CAREER")},
        {"Computer", "league_cups", open(app::championships) + by_labels("CHAMPIONSHIP")},
        {"Computer", "mail", offers + open(app::web_mail) + by_labels("Posto Zidaz")},
        {"Computer", "console", open(app::console)},
        {"Computer", "library", open(app::library)},
        {"Computer", "dashboard", open(app::dashboard)},
    };
}

std::vector<screen> in_town() {
    // Chooses the place by its variable and not by moving over the map, so it does not matter
    // which one was selected before.
    auto ask = [](int place) { return set(world.city_selected, place) + by_keys(key::enter); };
    // Nobody washes here: the dirt objects are removed and the counter is set to 0 by hand. The
    // 120 frames give the room time to react.
    const way washed = [](visitor& game) {
        for (object* each : all<dirty>()) each->remove();
        first<car_wash>()->_dirty = 0;
        game.wait(120);
    };
    // A visit can bring fewer than three junk cars, so the room is entered until it holds at least
    // three. Each try costs the 80 frames of enter.
    const way wrecks = [](visitor& game) {
        while (count<junk_car>() < 3) game.enter();
    };
    // Stops as soon as something is found, and after 20 presses at the latest, found or not. The
    // heap object must exist by then, so the click and 60 frames come before it in the table.
    const way dig = [](visitor& game) {
        for (int i = 0; i < 20 && !first<ferrovelho_lixo>()->fv_encontrou; i++) game.keys({key::enter});
    };
    const way practise = by_keys(key::down, key::right, key::enter);
    return {
        {"Cidade", "speedway", ask(city::speedway)},
        {"Cidade", "cups",
         set(world.*championships[2].registration, camp_entered) + ask(city::speedway) +
             by_keys(key::right, key::enter)},
        {"Cidade", "highway", ask(city::highway)},
        {"Cidade", "jobs", set(world.city_menu, jobs_menu)},
        {"Cidade", "closed", set(overlays.fechado, workshop_closed)},
        {"Cidade", "no_car", set(overlays.ntc, 1)},
        {"Posto", "fuel", by_keys(key::right, key::enter, key::right)},
        {"LavaRapido", "done", washed},
        {"FerroVelho", "find", click({890, 440}) + wait(60) + dig + wait(30)},
        {"FerroVelho", "sell", click({420, 420})},
        {"FerroVelho", "papers", wrecks + click({1194, 450}) + wait(60) + by_keys(key::right, key::enter) + wait(30)},
        {"Bar", "owner", by_keys(key::right, key::enter)},
        {"Bar", "tip", by_keys(key::right, key::enter, key::enter, key::enter) + wait(200)},
        {"Dardos", "game", practise},
        {"Sinuca", "game", practise},
        {"Fliperama", "game", practise + wait(300)},
    };
}

std::vector<screen> at_the_mechanic() {
    // Reaches a page by keys from a known start. The flyer is first set to the opposite one, paint
    // for the parts and parts for the rest, and an arrow key turns from there. Then it goes down
    // once for each page before the wanted one, so body_kit takes no such key. This leans on the
    // order of the values in vude_page: a new page must stand among those of its flyer.
    auto page = [](vude_page::which which) -> way {
        return [=](visitor& game) {
            bool is_part = which <= vude_page::suspension;
            workshop.vude_menu = is_part ? vude_flyer::paint : vude_flyer::parts;
            game.wait(), game.keys({is_part ? key::left : key::right});
            for (int i = is_part ? vude_page::body_kit : vude_page::paint; i < which; i++) game.keys({key::down});
            game.keys({key::enter, key::right});
        };
    };
    const way cabinet = click({1010, 400}), television = click({620, 177});
    // The ways it returns hold copies of cabinet, so the reference is needed only while the table
    // is built. The 2200 frames come after the YES, so the picture shows how things stand that
    // long after the order.
    auto order = [&](const char* service) { return cabinet + by_labels(service, "YES") + wait(2200); };
    const way own_gears = [](visitor& game) {
        game.car().cambio = 3, game.car().cambio_mod = 1, game.car().gears_mod = {9.35, 6.1, 3.6, 2.7, 2.1, 1.7};
    };
    // Drives flat out from first gear until the third is in, so the picture is taken in the middle
    // of the run.
    const way pull = [](visitor& game) {
        game.start_engine(), game.into_first(), game.flat_out([] { return driving.gear == 3; }, 0.8, 20);
    };
    return {
        {"Oficina", "flyers", set(workshop.vude_menu, vude_flyer::paint)},
        {"Oficina", "body_kit", page(vude_page::body_kit)},
        {"Oficina", "exhaust", page(vude_page::exhaust)},
        {"Oficina", "wheels", page(vude_page::wheels)},
        {"Oficina", "suspension", page(vude_page::suspension)},
        {"Oficina", "paint", page(vude_page::paint)},
        {"Oficina", "neon", page(vude_page::neon)},
        {"Oficina", "decals", page(vude_page::decals)},
        {"Dinamometro", "offer", television},
        {"Dinamometro", "run", television + by_labels("YES") + pull},
        {"Dinamometro", "tyres", click({58, 392})},
        {"Dinamometro", "services", cabinet},
        {"Dinamometro", "overhaul", order("ENGINE OVERHAUL")},
        {"Dinamometro", "gearbox", own_gears + order("CUSTOM TRANSMISSION")},
        {"Dinamometro", "limits", order("CHECK LIMITS")},
        {"Dinamometro", "swap", [](visitor&) { inventory_use_item(inventory_add_item("motor_3")); }},
    };
}

std::vector<screen> on_the_road() {
    const way at_the_line = set(race.race_config, 1) + set(race.dist_prev, 1) + again;
    // Ends above 70 km/h with W pressed and, unlike in keys, not let go, so it is still down in
    // the frames that run before the picture.
    const way under_way = [](visitor& game) {
        game.wait_for_green(), game.flat_out([] { return driving.kmh > 70; }), game.press('W');
    };
    const way raced = [](visitor& game) { game.race_to_the_end(), game.wait(until_result_is_read); };
    const way cup = set(world.camp_correndo, 2) + again;
    auto highway_for = [](highway_mode mode) { return set(world.rodovia_mode, mode) + again; };
    // Gets caught on purpose. Each check puts the car in the camera's lane and, until radar_multa
    // is set, at 5 above radar_alvo: 105 when that is 100. Afterwards the speed is left to the
    // game, and the loop goes on until the phone comes.
    const way flashed = [](visitor& game) {
        game.until([] {
            driving.rodovia_pos = highway.radar_faixa;
            if (!ai.radar_multa) driving.kmh = highway.radar_alvo + 5;
            return driving.phone;
        });
    };
    // Waits for the scene itself to reach its first line, so it does not matter how many frames
    // that takes, and then 200 more.
    const way talk = [](visitor& game) {
        game.until([] { return story.cutsene == scene::first_line; }), game.wait(200);
    };
    return {
        {"Rua", "distance", by_keys(key::enter)},
        {"Rua", "line", with_pad + set(desktop.show_fps, 1) + at_the_line},
        {"Rua", "race", at_the_line + under_way},
        {"Rua", "result", at_the_line + raced},
        {"Rua", "pause", at_the_line + by_keys(key::escape)},
        {"Autodromo", "bracket", cup},
        {"Autodromo", "race", with_unit + at_the_line + under_way},
        {"Autodromo", "result", cup + by_keys(key::enter) + wait(60) + raced},
        {"Praia", "race", at_the_line + under_way},
        {"Avenida", "camera", with_unit + with_pad + highway_for(highway_mode::speed_camera)},
        {"Avenida", "unit", with_unit + running + set(ecu.menuvk, unit_page::menu)},
        {"Avenida", "ticket", highway_for(highway_mode::speed_camera) + flashed + wait(until_result_is_read)},
        {"Avenida", "duel", highway_for(highway_mode::duel)},
        {"Avenida", "chase", highway_for(highway_mode::to_the_beach) + set(highway.qtd_fuga, 50) + set(ai.fuga, 1)},
        {"Cutsene_Rua", "talk", talk},
        {"History_Rua", "result", set(story.h_mission, 1) + again + raced},
    };
}

std::vector<screen> with_the_team() {
    // Builds up a team by the game's own calls, in the room that is already open. The cash,
    // emp_patro_happy and the flags are written after those calls, so they start from these values
    // whatever the calls did to them.
    const way inside = [](visitor& game) {
        team.emp_nome = "Scuderia Fumo";
        acquire_warehouse(warehouse_rented);
        qrbn_car_add(1);
        team.emp_func.push_back({.nome = "Tiago", .emp_func_pay = 500, .emp_func_car = 0});
        sign_contract(2);
        team.emp_cash = 90000, team.emp_patro_happy = 600, team.emp_active = team.emp_inside = 1;
        game.wait(60);
    };
    const way people = inside + click({200, 300}), cars = inside + click({600, 300}), first_row = click({640, 250});
    return {
        {"Quorbin", "inside", inside},
        {"Quorbin", "sponsor", inside + click({200, 80})},
        {"Quorbin", "cash", inside + click({600, 80})},
        {"Quorbin", "people", people},
        {"Quorbin", "hire", people + click({400, 250}) + first_row},
        {"Quorbin", "employee", people + click({870, 250}) + first_row},
        {"Quorbin", "cars", cars + click({400, 250})},
        {"Quorbin", "watch", inside + click({223, 658})},
    };
}

// No server answers: what it would say is filled in here.
std::vector<screen> with_others() {
    // Gives each kind of ranking 14 rows, from 4000 in steps of 260 down to 620. The row with i =
    // 3, Rival_3 with 3220, is the one marked true. In the table this follows the click that opens
    // the page.
    const way ranking = [](visitor&) {
        for (const char* kind : rank_tipos)
            for (int i = 0; i < 14; i++)
                online.rank[kind].lista.push_back({"Rival_" + std::to_string(i), 4000 - 260 * i, i == 3});
    };
    return {
        {"Online", "profile", click({200, 60})},          {"Online", "ranking", click({1100, 60}) + ranking},
        {"Online", "settings", click({180, 250})},        {"Online", "search", set(online.buscando, true)},
        {"Online_Lobby", "list", by_labels("Join Room")}, {"Online_Lobby", "room", by_labels("Create Public Room")},
    };
}

}  // namespace

// The tables are functions, built when this is called. By then the ways they share, such as again
// and with_unit, have been made at the start of the program. A new table has to be added to this
// list, whose order is also that of the screens.
std::vector<screen> screens() {
    std::vector<screen> all;
    for (auto table :
         {before_the_game, at_home, on_the_computer, in_town, at_the_mechanic, on_the_road, with_the_team, with_others})
        for (screen& each : table()) all.push_back(std::move(each));
    return all;
}

}  // namespace tavrelo
