/*
 * Buys fuel by tap, key and pad and checks what leaves the purse and what reaches the tank.
 * at_pump fixes cash, prices and the tank; open and choose then lead to the panel and set the
 * litres, and the test confirms. The price is taken at once while the fuel runs in over later
 * frames, so cash is checked right after the purchase and the tank after a wait.
 */
#include "../readable.h"
#include "frame/sounds.h"
#include "parts/inventory.h"
#include "parts/state.h"
#include "player/state.h"
#include "visit.h"

namespace tavrelo {
namespace {

constexpr point first_pump{400, 420}, second_pump{1040, 420};

struct at_pump : visit {
    CarData& car = *save.selected_car();

    at_pump() : visit{"Posto"} {
        world.cash = 100, world.gasolina = 5.2, world.alcool = 4;
        // fuel is the kind of fuel, and fuel_capacity the litres now in the tank; a full one
        // equals driving.tank.
        car.fuel = 1, car.fuel_capacity = 10;
    }
    void open(point pump) {
        tap(pump.x, pump.y);
        frames(until_read);
    }
    void choose(int litres) {
        for (int i = 0; i < litres; i++) tap(key::right);
    }
};

TEST(gas_station, keys_go_round_and_the_press_that_opens_the_panel_does_no_more) {
    at_pump game;
    game.tap(key::left);
    game.tap(key::enter);
    EXPECT_EQ(places.posto_menu, gasoline_pump);
    game.frames(25);
    EXPECT_TRUE(game.shows(sprite{"spr_frentista_speak"}));
    game.tap(key::escape);
    game.frames(2);
    EXPECT_EQ(places.posto_menu, no_pump);
    EXPECT_FALSE(frontend.esc);
    game.tap(key::right);
    game.tap(key::enter);
    game.frames(60);
    EXPECT_EQ(room_name(), "Cidade");
}

TEST(fuel_panel, the_tank_fills_over_time_and_another_fuel_replaces_the_old) {
    struct {
        point pump;
        double kind, litres, cash;
    } cases[] = {{second_pump, 1, 13, 84.4}, {first_pump, 2, 3, 88}};
    for (auto& each : cases) {
        at_pump game;
        game.open(each.pump);
        EXPECT_EQ(game.shows("will be discarded"), each.kind == 2);
        game.choose(3);
        game.tap_on("REFUEL");
        EXPECT_NEAR(world.cash, each.cash, 1e-9);
        EXPECT_EQ(game.car.fuel, each.kind);
        // Closing the panel must not stop the filling: after 15 frames it is still under way, and
        // after 20 more it is complete and the pump silent.
        game.tap(key::escape);
        game.frames(15);
        EXPECT_LT(game.car.fuel_capacity, each.litres);
        EXPECT_TRUE(is_playing(sound{"snd_bomba"}));
        game.frames(20);
        EXPECT_EQ(game.car.fuel_capacity, each.litres);
        EXPECT_EQ(places.posto_menu, no_pump);
        EXPECT_FALSE(is_playing(sound{"snd_bomba"}));
    }
}

TEST(fuel_panel, sells_only_what_can_be_paid) {
    struct {
        double cash;
        int sponsor;
        bool sold;
        // Two litres cost 10.4, so 10 is too little and 10.4 goes down to 0. With patrocinio at 5
        // the sale succeeds even in debt and leaves cash as it was.
        double left;
    } cases[] = {{10, 0, false, 10}, {10.4, 0, true, 0}, {-50, 5, true, -50}};
    for (auto& each : cases) {
        at_pump game;
        world.cash = each.cash, world.patrocinio = each.sponsor;
        game.open(second_pump);
        game.choose(2);
        game.tap(key::enter);
        EXPECT_EQ(places._abastecendo, each.sold) << each.cash;
        EXPECT_NEAR(world.cash, each.left, 1e-9);
    }
}

TEST(fuel_panel, what_was_paid_for_is_in_the_tank_when_the_room_ends) {
    at_pump game;
    world.cash = 1000;
    game.open(second_pump);
    game.tap(1080, 490);  // near the end of the bar
    game.tap(key::enter);
    // Leaves while the fuel is still running in; the rest has to arrive at once.
    game.enter("Garage");
    EXPECT_EQ(game.car.fuel_capacity, driving.tank);
    EXPECT_FALSE(is_playing(sound{"snd_bomba"}));
}

TEST(fuel_panel, a_can_needs_a_free_slot_and_leaves_the_tank_alone) {
    at_pump game;
    game.connect_pad(0);
    while (inventory_free_slots()) inventory_add_item("filtro_original");
    game.open(first_pump);
    // Asks for more than the can ends up with: 25 litres at 4 each, which is the whole 100.
    game.choose(30);
    game.tap(pad::y);
    game.tap(pad::a);
    EXPECT_EQ(world.cash, 100);
    // Frees exactly one slot, so the can has to land in number 7.
    inventory_remove_item(7);
    game.frames(until_read), game.tap(pad::a);
    game.frames(85);
    EXPECT_EQ(world.cash, 0);
    EXPECT_EQ(parts.inventory[7].item_id, "galao_alcool");
    EXPECT_EQ(parts.inventory[7].value, 25);
    EXPECT_EQ(game.car.fuel, 1);
    EXPECT_EQ(game.car.fuel_capacity, 10);
    EXPECT_EQ(places.posto_menu, no_pump);
}

TEST(fuel_panel, can_be_read_in_the_workshop_in_every_language) {
    visit game{"Oficina"};
    // The panel is not tied to a pump in the room: setting the menu opens it here too.
    places.posto_menu = methanol_pump;
    game.frames(15);
    game.tap(key::right);
    // The loop counts in the game's own language setting, so a frame must be drawn after each
    // change before the texts are read.
    for (frontend.idioma = 0; frontend.idioma < tongue::count; frontend.idioma++) {
        game.frame();
        expect_readable(game, "fuel panel");
    }
}

}  // namespace
}  // namespace tavrelo
