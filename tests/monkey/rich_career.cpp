// The game that the monkey is handed.
#include "../team/boss.h"
#include "catalogue/original_engines.h"
#include "engine/numbers.h"
#include "frame/weather.h"
#include "minigames/fitting.h"
#include "monkey.h"
#include "parts/item_db.h"
#include "parts/state.h"
#include "race/state.h"
#include "save/game_data.h"
#include "startup.h"
#include "world/championships.h"

namespace tavrelo {

namespace {

const ItemData& some_item() { return random_of(item_db()); }

void add_a_car() {
    select_car(AddNewCar(random_int(1, 59)));
    InitializeMissingEngines();
    CarData& car = *save.selected_car();
    for (int left = random_of({0, 10, 40}); left > 0; left--) {
        const ItemData& item = some_item();
        // The round is spent all the same, so fewer items than left may be fitted.
        if (item.category == item_category::motor && chance(80)) continue;  // they are half of all items
        // An item whose campo names no number of the car gives null and changes nothing.
        if (double* level = car_number(car, item.campo)) *level = item.campo_val;
    }
    car.velkarotech = chance(50);
    car.turbo_max = car.turbo ? random_real(0, 2) : 0;
    car.fuel = car.bombas + 1;
    car.fuel_capacity = chance(10) ? 0.1 : 30;
    // Each of the six has its own chance to be replaced by -1, 1 or 40.
    for (double* health : {&car.vpistao, &car.vbielas, &car.vcabecote, &car.vvira, &car.vturbo, &car.vcambio})
        if (chance(8)) *health = random_of({-1, 1, 40});
}

void fill_bag_and_order_more() {
    for (int left = random_of({8, 24, 32}); left > 0; left--) inventory_add_item(some_item().id);
    for (int left = random_int(0, 2); left > 0; left--) {
        const ItemData& item = some_item();
        parts.orders.push_back({.order_id = parts.next_order_id++, .items = {{item.id, item.value_default}}});
    }
}

}  // namespace

void have_a_rich_career() {
    start_up();
    frontend.criou_personagem = frontend.vidioma = 1;
    frontend.character = random_int(man, woman), frontend.anony = chance(20), frontend.mph = chance(20);
    frontend.idioma = chance(40) ? tongue::en : random_int(tongue::pt, tongue::ja);
    // The two bounds are drawn apart: 8 with 18 gives the middle of the day, 0 with 24 any hour,
    // and a mixed pair stretches the day on one side. The factor turns hours into seconds.
    world.hour = random_real(chance(70) ? 8 : 0, chance(70) ? 18 : 24) * 3600;
    world.day = random_int(1, 28), world.state = random_int(1, 4);
    world.moral = random_of({0, 500, 200000});
    world.patrocinio = random_int(0, 8), world.patro_happy = 500, world.patro_p1 = random_int(0, 8);
    for (const championship& each : championships) world.*each.registration = random_int(0, 2);
    places.comprou_dica_vk = chance(50);

    for (int i = 0; i < 5; i++) add_a_car();
    // The index needs at least four cars, which the loop above provides.
    save.car_data[3].patio = chance(30);
    // Plenty while the team is founded; the final sum is drawn afterwards, so what founding costs
    // leaves no trace in it.
    world.cash = 1e6;
    if (chance(75)) boss::found_team(random_int(0, 3), random_of({warehouse_bought, warehouse_rented}));
    team.emp_cash = team.emp_owned ? 50000 : 0;
    world.cash = random_of({300., 50000., 5e6, 5e6});
    fill_bag_and_order_more();
    save_now();

    // Starts again on the career just saved, so play begins from loaded values; the weather is set
    // last, after this start.
    start_up();
    weather_force(random_of({normal_weather, sun_weather, fog_weather, rain_weather}));
}

void come_to(headless& game, const std::string& room) {
    go_to_room("Garage"), game.frames(until_curtain_is_open);  // there a car gets what it lacks
    world.rodovia_mode = highway_mode(random_int(0, int(highway_mode::to_the_beach)));
    if (chance(50)) race.race_config = 1, race.dist_prev = random_int(1, 4);
    // One drawn championship becomes the current one and is marked as entered, so both agree when
    // the room opens.
    if (room == "Autodromo"_room && chance(50)) {
        world.camp_correndo = random_int(0, int(championships.size()) - 1);
        world.*championships[world.camp_correndo].registration = camp_entered;
    }
    // Assigned for every room, so it turns false outside this one and without a team.
    team.emp_inside = room == "Quorbin"_room && team.emp_owned && chance(70);
    go_to_room(room);
}

}  // namespace tavrelo
