/*
 * Follows a parcel from its arrival to the items in the bag. deliver() adds an arrived order and
 * has the room look for it, open() clicks on it, and a show runs while hub.anim_box is set. The
 * items are stored when the parcel is opened, not when the show ends.
 */
#include <gtest/gtest.h>

#include "garage/encomenda.h"
#include "garage/state.h"
#include "home.h"
#include "parts/no_room.h"
#include "parts/state.h"
#include "save/game_data.h"

using namespace tavrelo;

namespace {

struct parcel : testing::Test {
    home game{1};

    void deliver(int items) {
        parts.orders.push_back({.order_id = parts.next_order_id++,
                                .status = DeliveryOrder::arrived,
                                .items = std::vector<OrderItem>(items, {"pneu_slick", 1})});
        hub._refresh_encomendas = true;
        game.frames(2);
    }
    void open() { game.click(950, 566); }
    int tires_shown() const {
        return int(std::ranges::count_if(game.sprites(), [](auto& each) {
            // Growing by -25 shrinks the canvas by 25 px on each side, so tires at or beyond its
            // edge are not counted.
            return each.picture == sprite{"spr_venture_externa"} && whole_canvas.grown(-25).contains({each.x, each.y});
        }));
    }
};

}  // namespace

TEST_F(parcel, waits_until_the_bag_has_room_for_all_of_it) {
    while (inventory_free_slots() > 2) inventory_add_item("galao_gasolina");
    deliver(3);
    open();
    // A second click on the full bag must not add a second notice.
    open();
    EXPECT_EQ(count<ntc_inventario_cheio>(), 1);
    EXPECT_EQ(inventory_free_slots(), 2);
    game.frames(90, 2);
    EXPECT_FALSE(game.shows("NOT ENOUGH INVENTORY SPACE"));
    // This makes the third free slot, just enough for the three items, which then leave none.
    inventory_remove_item(0);
    open();
    EXPECT_EQ(inventory_free_slots(), 0);
    EXPECT_TRUE(parts.orders.empty());
}

TEST_F(parcel, one_press_hurries_the_show_and_the_next_ends_it) {
    deliver(24);
    deliver(1);
    open();
    game.frames(240);
    EXPECT_EQ(tires_shown(), 1);
    game.tap('K');
    EXPECT_EQ(tires_shown(), 24) << "all of them on the screen";
    EXPECT_TRUE(hub.anim_box);
    game.connect_pad(0);
    game.frames(until_read), game.tap(pad::a);
    EXPECT_FALSE(hub.anim_box);
    EXPECT_FALSE(hub.menu_vehicles) << "the press was the parcel's";
    game.frames(170);
    EXPECT_FALSE(first<encomenda>());
    game.frames(12);
    EXPECT_TRUE(game.shows("1x"));
}

TEST_F(parcel, the_show_stands_still_under_the_bag) {
    deliver(1);
    open();
    game.tap('E');
    game.frames(300);
    EXPECT_EQ(first<encomenda>()->_anim_state, encomenda::flying);
}

TEST_F(parcel, a_game_that_dies_during_the_show_has_the_items_once) {
    deliver(2);
    ASSERT_TRUE(save_now());
    open();
    // Forgetting everything in memory stands for the crash. The save must hold the two items (32 -
    // 2 = 30) and no longer the order, or they could be had twice.
    parts = {};
    LoadInventory();
    DeliveryLoad();
    EXPECT_EQ(inventory_free_slots(), 30);
    EXPECT_TRUE(parts.orders.empty());
}
