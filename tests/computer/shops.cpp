/*
 * Shops for parts and engines on the computer in the game and checks the money, the orders and the
 * words on the screen. The fixture starts in the computer's room with a car and a million, and its
 * helpers let frames pass after each action, so that the next lookup meets the page that follows.
 * A purchase runs from a tile through the question, and for parts through the cart as well, until
 * it stands in parts.orders. Tests also set cash, stock and the open page directly in the state
 * they share with the game.
 */
#include <gtest/gtest.h>

#include "../patience.h"
#include "../readable.h"
#include "computer/computer.h"
#include "computer/state.h"
#include "frontend/state.h"
#include "parts/engine_shop.h"
#include "parts/item_db.h"
#include "parts/part_levels.h"
#include "parts/state.h"
#include "save/cars.h"
#include "save/game_data.h"
#include "save/state.h"
#include "world/state.h"

using namespace tavrelo;

namespace {

struct shops : testing::Test {
    headless game{"Computer"};

    shops() {
        frontend.criou_personagem = 1;
        world.hour = 36000;
        world.cash = 1e6;
        select_car(AddNewCar(1));
        RamtorqGenerateEngineStock();
        game.frames(30, 3);
    }

    // The frames run in steps of 3, so a third of the count is enough; the one added makes up for
    // rounding down.
    void rest() { game.frames(until_read / 3 + 1, 3); }
    void open(app site) { first<computer>()->open(site), rest(); }
    void click(point at) { game.click(at.x, at.y), rest(); }
    void press(std::string_view label) {
        auto place = game.place_of(label);
        ASSERT_TRUE(place) << label;
        click(*place);
    }
    void back() { click({360, 184}); }
    void cart() { click({894, 179}); }
    void scroll(int notches) { game.turn_wheel(notches), game.frames(14, 3); }
    void dismiss_notice() { game.frames(32, 3); }

    // Scrolls it into view and points at it.
    point tile(int place, int tiles) {
        // Tiles stand three to a row, 163 apart, while two notches move the page by 160, up to its
        // end. Tile 5 of 18 is in row 1, the page moves by min(160, 652) = 160, and the point is
        // (815, 296). Tile 17 would need 800 but gets 652, which puts it at y = 456. With two rows
        // the limit is 163 + 260 - 423 = 0, so nothing scrolls.
        int row = place / 3, last_row = (tiles - 1) / 3;
        if (last_row > 1) scroll(50), scroll(-2 * row);
        double moved = std::min(160 * row, std::max(0, 163 * last_row + 260 - 423));
        point at{455.0 + 180 * (place % 3), 293 + 163 * row - moved};
        // The pointer is left on the tile for a frame, because the name of a part shows only while
        // it is pointed at.
        game.move(at.x, at.y);
        game.frame();
        return at;
    }
};

}  // namespace

TEST_F(shops, every_part_on_the_shelves_can_be_ordered_at_its_price) {
    open(app::parts_store);
    for (bool inner : {true, false}) {
        press(inner ? "INTERNAL PARTS" : "EXTERNAL PARTS");
        int categories = inner ? 6 : 18;
        for (int category = 0; category < categories; category++) {
            // Internal parts are numbered from 100, external ones from 0: the sixth internal
            // category is 105.
            int categoria = category + 100 * inner;
            int levels = int((inner ? GetPartLevelsArray(category) : GetPartLevelsArray2(category)).size());
            click(tile(category, categories));
            for (int nivel = 0; nivel < levels; nivel++) {
                SCOPED_TRACE(part_name(categoria, nivel));
                point at = tile(nivel, levels);
                game.click(at.x, at.y);
                // The sound is looked for before rest() lets time pass, while it can still be
                // heard.
                if (categoria == 14 && nivel) {
                    EXPECT_TRUE(std::ranges::count(game.playing(), "snd_espirro_" + std::to_string(nivel)));
                }
                rest();
                press("YES");
                bool counted = game.shows("Select quantity");
                EXPECT_EQ(counted, categoria == 100 || categoria == 101 || categoria == 105 || categoria == 13);
                if (counted) press("6");
                scroll(50);
                cart();
                // With exactly the price in hand, a balance of 0 afterwards proves the sum that
                // was charged, for six pieces where a count was asked.
                world.cash = counted ? part_price(categoria, nivel, 6) : part_price(categoria, nivel);
                press("PURCHASE");
                dismiss_notice();
                ASSERT_EQ(world.cash, 0);
                const ItemData* item = inventory_get_item_data(parts.orders.at(0).items.at(0).item_id);
                ASSERT_EQ(std::pair(item->categoria, item->nivel), std::pair(categoria, nivel));
                parts.orders.clear();
            }
            back();
        }
        back();
    }
}

TEST_F(shops, a_level_that_is_no_item_yet_is_not_for_sale) {
    auto& drag_tire = const_cast<ItemData&>(*inventory_get_item_data("pneu_arrancada"));
    // Level 99 matches none of the four tiles. The old level has to be put back at the end, since
    // the item table outlives this test.
    const int nivel = std::exchange(drag_tire.nivel, 99);
    open(app::parts_store);
    press("EXTERNAL PARTS");
    click(tile(5, 18));
    for (int place : {2, 3}) {
        tile(place, 4);
        EXPECT_EQ(game.shows("Slick Tire"), place == 2);
        EXPECT_FALSE(game.shows("Drag Tire"));
    }
    drag_tire.nivel = nivel;
}

TEST_F(shops, the_cart_is_paid_as_a_whole_and_saved_with_its_order) {
    open(app::parts_store);
    press("EXTERNAL PARTS");
    for (int category : {0, 1, 4}) {
        click(tile(category, 18));
        click(tile(1, 4));
        press("YES");
        back();
    }
    cart();
    press("X");
    press("Express (1 day) - $500");
    // Three parts went into the cart and X took out the first, so categories 1 and 4 remain, plus
    // the delivery.
    double total = part_price(1, 1) + part_price(4, 1) + 500;
    world.cash = total - 1;
    press("PURCHASE");
    EXPECT_TRUE(game.shows("INSUFFICIENT FUNDS"));
    EXPECT_TRUE(parts.orders.empty());
    dismiss_notice();
    world.cash = total + 7;
    press("PURCHASE");
    // Memory is emptied first, so the 7 and the order can only come from what the purchase saved.
    world.cash = 0, parts = {};
    LoadGame();
    DeliveryLoad();
    EXPECT_EQ(world.cash, 7);
    ASSERT_EQ(parts.orders.size(), 1u);
    EXPECT_TRUE(parts.orders[0].express);
    EXPECT_EQ(parts.orders[0].items.size(), 2u);
}

TEST_F(shops, the_count_picker_keeps_its_part_when_another_window_opens) {
    open(app::parts_store);
    press("EXTERNAL PARTS");
    click(tile(13, 18));
    click(tile(2, 6));
    press("YES");
    // The page behind the picker changes while it is open; the cart must still get the injectors
    // chosen before.
    desktop.venture_pecas = -1;
    game.frame();
    press("16");
    cart();
    EXPECT_TRUE(game.shows("120lb/h Injectors x16"));
}

TEST_F(shops, a_double_click_goes_one_page_deep_and_a_finger_scrolls_from_beside_the_monitor) {
    open(app::parts_store);
    auto door = *game.place_of("EXTERNAL PARTS");
    game.click(door.x, door.y), game.frames(5), game.click(door.x, door.y);
    EXPECT_EQ(desktop.venture_pecas, -1);
    // The finger moves at x = 1140, to the right of the monitor. Afterwards the place of the first
    // tile holds category 3, the first of the second row.
    game.touch(0, 1140, 600), game.frame();
    game.touch(0, 1140, 274), game.frame();
    game.lift(0), game.frames(40);
    game.tap(455, 293);
    EXPECT_EQ(desktop.venture_pecas, 3);
}

TEST_F(shops, the_upper_levels_of_a_part_are_reached_by_keys) {
    open(app::parts_store);
    press("EXTERNAL PARTS");
    desktop.venture_pecas = 10;  // turbos
    game.frames(60);
    const double before = game.find("section: Turbo")->y;
    for (int i = 0; i < 4; i++) game.tap(key::down), game.frames(20);
    EXPECT_LT(game.find("section: Turbo")->y, before - 150);
}

TEST_F(shops, an_engine_is_sold_once_and_only_to_who_can_pay) {
    open(app::engine_shop);
    press("V / BOXER ENGINES");
    int engine = parts.ramtorq_engine_stock_vboxer[2];
    world.patrocinio = 6;
    // One coin short first, then the exact price: the same clicks must fail and then succeed.
    for (int lacking : {1, 0}) {
        world.cash = GetEnginePrice(engine) - lacking;
        click(tile(2, 3));
        press("YES");
        dismiss_notice();
        EXPECT_EQ(game.shows("SOLD"), !lacking);
    }
    EXPECT_EQ(world.cash, 0);
    ASSERT_EQ(parts.orders.size(), 1u);
    EXPECT_TRUE(parts.orders[0].express);
    EXPECT_EQ(inventory_get_item_data(parts.orders[0].items.at(0).item_id)->campo_val, engine);
    click(tile(2, 3));
    EXPECT_FALSE(game.shows("YES"));
}

TEST_F(shops, a_new_stock_during_the_question_sells_the_engine_that_was_named) {
    parts.ramtorq_engine_stock_inline = {0, 4, 5};
    open(app::engine_shop);
    press("INLINE ENGINES");
    click(tile(2, 3));
    // The question was asked about engine 5, and now engine 6 stands in its place. The order must
    // name 5, and the newcomer must not be marked as sold.
    parts.ramtorq_engine_stock_inline = {0, 4, 6};
    press("YES");
    EXPECT_EQ(parts.orders.at(0).items.at(0).item_id, "motor_5");
    EXPECT_FALSE(parts.ramtorq_engine_sold_inline[2]);
}

TEST_F(shops, the_parts_store_is_readable_in_every_language) {
    auto look = [&](const char* page) {
        // The loop counts in the game's own language setting, so each pass draws the page in the
        // next language. Afterwards it returns to 1, whose labels the presses here rely on.
        for (frontend.idioma = 0; frontend.idioma < tongue::count; frontend.idioma++) {
            game.frame();
            std::vector<drawn_text> on_page;
            for (auto& text : game.texts())
                if (monitor_screen.contains({text.x + text.width / 2, text.y}) && text.y > 160 && text.y < 535)
                    on_page.push_back(text);
            for (auto& text : on_page) {
                EXPECT_TRUE(text.x >= 332 && text.x + text.width <= 939) << page << ": " << text.text;
                // The texts lie in one vector, so comparing addresses takes each pair once and no
                // text with itself.
                for (auto& other : on_page)
                    EXPECT_TRUE(&other >= &text || !overlap(text, other)) << text.text << " and " << other.text;
            }
        }
        frontend.idioma = 1;
        game.frame();
    };
    open(app::parts_store);
    look("home");
    press("INTERNAL PARTS");
    click(tile(0, 6));
    // Pointing at the tile now keeps its description on the shelf while the languages change; the
    // click follows later.
    point forged = tile(3, 4);
    look("shelf");
    click(forged);
    look("question");
    press("YES");
    look("counts");
    press("8");
    cart();
    look("cart");
}
