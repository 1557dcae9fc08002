/*
 * Follows orders from the shop to the bag: placing, arriving by the game's clock, collecting, and
 * being read again from orders.ini. Orders live in the global parts.orders and the clock in world,
 * so a test moves time by setting world and then asks for arrivals. A frame is what gets the state
 * saved; a restart without one falls back to the last saved state. Most comparisons go through a
 * one-line summary of the orders.
 */
#include "parts/orders.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include "engine/files.h"
#include "engine/numbers.h"
#include "engine/testing.h"
#include "frontend/state.h"
#include "parts/cart.h"
#include "parts/inventory.h"
#include "parts/state.h"
#include "save/saved_files.h"
#include "world/state.h"

using namespace tavrelo;

namespace {

// The game's clock counts in seconds.
constexpr double hour = 3600, day = 86400;

// Inventory and orders are loaded separately, and a collected order moves from one to the other,
// so both are read again.
void restart(headless& game) {
    game.restart();
    LoadInventory();
    DeliveryLoad();
}

// The number before the x is the item's value: a count for pistons, but 100 for an engine, so
// "100xmotor_5" is a single engine.
std::string summary() {
    std::string text;
    for (auto& order : parts.orders) {
        text += fmt::format("{}:", order.order_id);
        for (auto& item : order.items) text += fmt::format(" {}x{}", item.value, item.item_id);
        text += order.status == DeliveryOrder::arrived ? " here; " : "; ";
    }
    return text;
}

}  // namespace

TEST(orders, a_purchase_survives_a_restart_at_every_step_from_the_shop_to_the_junkyard) {
    headless game;
    RezovevCart cart;
    RezovevCartAdd(cart, 100, 2, 6);  // forged pistons
    RezovevCartAdd(cart, 10, 4, 0);   // a turbo
    world.hour = 9 * hour;
    int bought = DeliveryPlaceOrder(cart._cart_items, false);
    // Express before noon, so it is due at 18:00 the same day; the cart's order above takes days.
    int engine = DeliveryPlaceOrderFromEngine(5, true);
    game.frame();
    restart(game);
    EXPECT_EQ(summary(), "1: 6xpistao_forjado 1xturbo_50_63; 2: 100xmotor_5; ");

    world.hour = 17 * hour;
    EXPECT_EQ(DeliveryCheckArrivals(), 0);
    // An order still on its way is treated like one that does not exist.
    EXPECT_EQ(DeliveryCollect(engine), collection::no_such_order);
    world.hour = 18 * hour;
    EXPECT_EQ(DeliveryCheckArrivals(), 1);
    // No frame has run since the arrival, so it was not saved and must be announced a second time.
    restart(game);  // in the middle of the frame
    world.hour = 18 * hour;
    EXPECT_EQ(DeliveryCheckArrivals(), 1) << "the clock finds it again";
    EXPECT_EQ(DeliveryGetArrived().at(0).order_id, engine);
    world.day += 4;
    // Just the cart's order is counted: the engine had already arrived and is not announced again.
    EXPECT_EQ(DeliveryCheckArrivals(), 1);

    // Leaves one of the 32 slots free: too few for the two items of the first order, enough for
    // the engine.
    for (int i = 0; i < 31; i++) inventory_add_item("galao_gasolina");
    EXPECT_EQ(DeliveryCollect(bought), collection::no_room);
    // Collecting is all or nothing: with one slot free, neither item has left the order.
    EXPECT_EQ(DeliveryCountItems(bought), 2);
    EXPECT_EQ(DeliveryCollect(engine), collection::done);
    // The two gaps are then filled in order, which is why the pistons are looked for in slot 3
    // below.
    for (int slot : {3, 7}) inventory_remove_item(slot);
    EXPECT_EQ(DeliveryCollect(bought), collection::done);
    game.frame();
    restart(game);
    EXPECT_EQ(summary(), "");
    // No orders are left, yet numbering goes on at 3 because the next number is saved too.
    EXPECT_EQ(DeliveryPlaceOrderFromEngine(1, false), 3);

    EXPECT_EQ(parts.inventory[3].value, 6);
    EXPECT_EQ(inventory_get_sell_price(3), 8160);
    EXPECT_EQ(inventory_get_sell_price(inventory_has_item("turbo_50_63")), 7200);
    EXPECT_EQ(inventory_get_sell_price(inventory_has_item("motor_5")), 10000 + 12800);
}

// Standard delivery takes the drawn number of days and keeps the hour: placed at 23:00 with two
// days drawn, it comes 2 * 86400 + 82800 = 255600 s after the start of that day. Express placed
// from noon on waits until 18:00 the next day.
TEST(orders, arrive_as_fast_as_the_shop_promises) {
    struct {
        double placed_at;
        bool engine, express;
        double arrives;  // from the start of the day
    } cases[] = {
        {12 * hour - 1, false, true, 25000},        // the hour is drawn
        {12 * hour, false, true, day + 18 * hour},  // too late for today
        {11 * hour, true, true, 18 * hour},         //
        {13 * hour, true, true, day + 18 * hour},   //
        {23 * hour, false, false, 2 * day + 23 * hour},
        {23 * hour, true, false, 2 * day + 23 * hour},
    };
    for (auto& [placed_at, engine, express, arrives] : cases) {
        // The last day of a year, so deliveries on later days also cross into the next one.
        world = {.hour = placed_at, .day = 28, .state = 4, .year = 2}, parts = {};
        queue_random({0.5, 0.5});  // 25000 s, 2 days
        if (engine) DeliveryPlaceOrderFromEngine(1, express);
        else DeliveryPlaceOrder({}, express);
        seed_random(1);
        // The current time less the hour of placing is the start of the day, from which the table
        // counts.
        EXPECT_EQ(parts.orders[0].arrival_time - (DeliveryCurrentTime() - placed_at), arrives) << placed_at;
    }
    // Day 28 of state 4 and day 1 of state 1 in the next year must lie exactly one day apart, or
    // orders would jump at the turn of the year.
    double last_evening = DeliveryCurrentTime();
    world.day = world.state = 1, world.year = 3;
    EXPECT_EQ(DeliveryCurrentTime(), last_evening + day);
}

// Each case changes one place in a good file. Wrong counts lose nothing, because entries are found
// without relying on them. A bad item costs that item, and a bad section name or a status out of
// range costs that order.
TEST(orders, a_file_edited_by_hand_loses_the_damaged_entry_alone) {
    const std::string whole =
        "[meta]\nnext_order_id=9\norder_count=2\n"
        "[order_0]\norder_id=4\narrival_time=9000000000\nstatus=0\nitem_count=2\n"
        "item_0=\"pistao_forjado|6|6\"\nitem_1=\"turbo_50_63|1|0\"\n"
        "[order_1]\norder_id=7\nday_ordered=3\narrival_time=5\nexpress=1\nstatus=1\nitem_count=1\n"
        "item_0=motor_5|100|0\n";
    const std::string both = "4: 6xpistao_forjado 1xturbo_50_63; 7: 100xmotor_5 here; ";
    const struct {
        std::string from, to, left;
    } edits[] = {
        {"", "", both},
        {"order_count=2", "order_count=1e300", both},
        {"order_count=2", "order_count=two", both},
        {"item_count=2", "item_count=-1", both},
        {"item_count=2", "item_count=2000000000", both},
        {"day_ordered=3", "day_ordered=nan", both},
        {"next_order_id=9", "next_order_id=\"\"", both},
        {"status=1", "status=yes", both},
        {"pistao_forjado|6|6", "pistao_forjado|6", "4: 1xturbo_50_63; 7: 100xmotor_5 here; "},
        {"pistao_forjado|6|6", "pistao_forjado|six|6", "4: 1xturbo_50_63; 7: 100xmotor_5 here; "},
        {"item_0=\"pistao_forjado|6|6\"\n", "", "4: 1xturbo_50_63; 7: 100xmotor_5 here; "},
        {"[order_0]", "[order_x]", "7: 100xmotor_5 here; "},
        {"status=1", "status=2", "4: 6xpistao_forjado 1xturbo_50_63; "},
    };
    world = {};
    for (auto& [from, to, left] : edits) {
        std::string text = whole;
        // Replaces the first match, so "item_count=2" hits order_0. The empty pair matches at
        // position 0 and leaves the file whole.
        text.replace(text.find(from), from.size(), to);
        write_file(save_folder() + "orders.ini", text);
        settle_saved_files();
        DeliveryLoad();
        EXPECT_EQ(summary(), left) << to;
        // The highest id in the file is 7, so new orders must start at 8 or above even when the
        // stored number is unreadable.
        EXPECT_GE(parts.next_order_id, 8) << to;
    }
}

TEST(orders, of_free_mode_never_reach_the_career) {
    headless game;
    DeliveryPlaceOrderFromEngine(5, false);
    // Saves the career's order before free mode begins.
    game.frame();
    frontend.sandbox = 1;
    parts = {};
    for (int engine : {1, 2}) DeliveryPlaceOrderFromEngine(engine, false);
    world.day = 9;
    EXPECT_EQ(DeliveryCheckArrivals(), 2);
    game.frame();
    restart(game);
    EXPECT_EQ(summary(), "1: 100xmotor_5; ");
    // An order in memory with no file behind it: loading must clear the list, not keep what was
    // there.
    parts.orders.push_back({});
    remove_folder(save_folder());
    settle_saved_files();
    DeliveryLoad();
    EXPECT_EQ(summary(), "");
}
