/*
 * Drives the bag window through opening, choosing, using, discarding, tidying and selling, and
 * checks how items read and are drawn. The tests share one fixture, which fills three slots of
 * parts.inventory and replaces the effect of using fuel with one that only notes the slot. They
 * act through the window's own areas and buttons and then read back parts.inventory, hub, places
 * or world.cash.
 */
#include <gtest/gtest.h>

#include "../readable.h"
#include "frame/sounds.h"
#include "garage/inventory_window.h"
#include "garage/state.h"
#include "home.h"
#include "minigames/state.h"
#include "parts/item_db.h"
#include "parts/state.h"
#include "places/state.h"
#include "player/state.h"
#include "save/game_data.h"
#include "workshop/state.h"

using namespace tavrelo;

namespace {

using window = inventory_ui_object;

struct bag : testing::Test {
    home game{1};
    // Declared after game, because members are built in order and the window exists only once the
    // room does. It refers to the garage's window, so a test that goes to another room has to look
    // the window up again.
    window& ui = *first<window>();
    std::vector<int> used;
    // The callback below captures nothing and reaches the fixture through this pointer. The
    // constructor sets it before a test can use an item.
    static inline bag* running = nullptr;
    item_use pouring{"item_use_combustivel", [](int slot, const InventorySlot&) {
                         running->used.push_back(slot);
                         return true;
                     }};

    bag() {
        running = this;
        // The value repeats the slot number, so an item can still be recognised after tidying has
        // moved it.
        for (int slot : {3, 9, 20}) parts.inventory[slot] = {"galao_gasolina", double(slot)};
    }
    // Forty frames outlast the fade of about 25 frames during which the bag still counts as open.
    void press(button which) { game.tap(which), game.frames(40); }
    void click(const box& area) { game.click(area.middle().x, area.middle().y), game.frames(40); }
};

}  // namespace

TEST_F(bag, opens_and_closes_with_every_device) {
    game.connect_pad(0);
    box bag_button{905, 625, 1055, 695};
    // These capture the fixture, so they need std::function and cannot be plain function pointers.
    std::function<void()> by_key = [&] { press('E'); }, by_pad = [&] { press(pad::x); };
    std::pair<std::function<void()>, std::function<void()>> ways[] = {
        {by_key, by_key},
        {by_key, [&] { press(key::escape); }},
        {by_pad, [&] { press(pad::b); }},
        {[&] { click(bag_button); }, [&] { click(window::close_area()); }}};
    for (auto& [open, close] : ways) {
        open();
        EXPECT_TRUE(game.shows("3/32"));
        close();
        EXPECT_FALSE(hub.inventory_ui);
        // The escape that closes the bag must not be taken a second time and open the screen
        // behind this flag.
        EXPECT_FALSE(frontend.esc);
    }
}

TEST_F(bag, keeps_the_room_waiting_until_it_has_faded) {
    press('E');
    // press() would run forty frames and miss the moment: the bag is still open after 24 frames
    // and shut one frame later.
    game.tap('E'), game.frames(24);
    EXPECT_TRUE(hub.inventory_ui);
    game.frame();
    EXPECT_FALSE(hub.inventory_ui);
}

TEST_F(bag, stays_shut_without_a_character_and_while_an_item_is_in_use) {
    frontend.criou_personagem = 0;
    EXPECT_FALSE(open_inventory());
    // Each obstacle is taken away before the next is set, so that every refusal has a single
    // cause.
    frontend.criou_personagem = 1;
    minigames.minigame = "bicos";
    EXPECT_FALSE(open_inventory());
    minigames.minigame = "";
    workshop.dino_elevador = swap_lift::rising;
    EXPECT_FALSE(open_inventory());
}

TEST_F(bag, the_pointer_uses_discards_and_tidies_up) {
    press('E');
    click(window::slot_area(20));
    click(ui.use_button());
    EXPECT_EQ(used, std::vector{20});
    click(window::slot_area(3));
    click(ui.delete_button());
    // The used item has left slot 20, while those in 3 and 9 remain: 32 - 2 = 30 free slots. Only
    // the answer yes makes it 31.
    EXPECT_EQ(inventory_free_slots(), 30) << "it asks first";
    click(ui.yes_button);
    EXPECT_EQ(used.size(), 1u);
    click(window::organize_area());
    // The fuel from slot 9, known by its value, is the last item and has moved to the front.
    EXPECT_EQ(parts.inventory[0].value, 9);
    EXPECT_EQ(inventory_free_slots(), 31);
}

TEST_F(bag, the_pad_uses_the_selected_item_wherever_its_focus_or_a_resting_pointer_is) {
    game.connect_pad(0);
    press(pad::x);
    // The pointer rests on slot 5 and must not pull the pad's focus there.
    game.move(window::slot_area(5).middle().x, window::slot_area(5).middle().y);
    game.frame();
    // There are eight slots to a row: down from 0 leads to 8, left from there to 7 at the end of
    // the row above, and right goes on to 8 and 9.
    for (auto [way, slot] : {std::pair{pad::up, 0}, {pad::down, 8}, {pad::left, 7}, {pad::right, 8}, {pad::right, 9}}) {
        press(way);
        EXPECT_EQ(ui.gp_focus_slot, slot);
    }
    press(pad::a);
    // The first A has selected slot 9. The focus now moves off it, and the second A must still use
    // the selected item.
    press(pad::down);
    press(pad::a);
    EXPECT_EQ(used, std::vector{9});
}

TEST_F(bag, a_double_click_throws_nothing_away) {
    press('E');
    for (int slot : {1, 9}) {
        parts.inventory[slot] = {"motor_3", 100};
        // Both clicks hit the same spot, 10 px in from the slot's top right corner. The first
        // selects the item, and the second must not fall on a delete button that this has brought
        // up.
        box place = window::slot_area(slot), corner = box::around(place.right - 10, place.top + 10, 2, 2);
        click(corner), click(corner);
        EXPECT_FALSE(inventory_slot_is_empty(slot));
    }
}

TEST_F(bag, its_plate_stays_on_the_screen_and_offers_nothing_where_yes_will_lie) {
    parts.inventory = {};
    for (const char* room : {"Garage", "FerroVelho"}) {
        go_to_room(room), game.frames(90);
        window& here = *first<window>();
        for (const char* item : {"pneu_slick", "motor_3"})
            for (int slot = 0; slot < window::slots; slot++) {
                parts.inventory[slot] = {item, 100};
                // Setting the selection directly is enough, since the areas are asked for without
                // a frame in between.
                here.selected_slot = slot;
                const box plate = here.tooltip_area();
                EXPECT_TRUE(plate.left >= 0 && plate.top >= 0 && plate.right <= 1280 && plate.bottom <= 720)
                    << room << item << slot;
                for (const box& button : {here.use_button(), here.delete_button()}) {
                    // Boxes that do not overlap give a common part without positive width or
                    // height; touching edges are allowed. An overlap would let a second quick
                    // click answer the question that the first has raised.
                    const box both = common_part(button, window::yes_button);
                    EXPECT_TRUE(both.width() <= 0 || both.height() <= 0) << room << item << slot;
                }
            }
    }
}

TEST_F(bag, the_button_that_closes_it_does_not_start_the_engine_until_it_is_pressed_anew) {
    game.connect_pad(0);
    press(pad::x);
    for (bool starts : {false, true}) {
        // In the first round Y closes the bag and stays held for 300 frames without starting the
        // engine. In the second round the bag is already shut, so the same button starts it.
        game.press(pad::y), game.frames(300), game.release(pad::y), game.frame();
        EXPECT_FALSE(hub.inventory_ui);
        EXPECT_EQ(driving.engine, starts);
    }
}

TEST_F(bag, an_unknown_item_has_no_hidden_buttons) {
    parts.inventory[12] = {"from_a_later_version", 1};
    press('E');
    click(window::slot_area(12));
    box slot = window::slot_area(12);
    click(box::around(slot.middle().x + 60, slot.top - 40, 2, 2));
    EXPECT_FALSE(inventory_slot_is_empty(12));
}

TEST_F(bag, a_new_part_reads_as_one_and_a_used_one_as_its_health) {
    const struct {
        // For the turbo, 1 and 100 both read as one new part and 63 as its health, but for
        // cabecote_polido a 1 is health. The third number, as in {4, 70}, does not appear in the
        // text.
        InventorySlot held;
        const char* reads;
    } rows[] = {{{"turbo_50_48", 1}, "1 un"},   {{"turbo_50_48", 63}, "63 %"},      {{"turbo_sem", 100}, "1 un"},
                {{"bomba_alcool", 1}, "1 un"},  {{"bomba_gasolina", 40}, "40 %"},   {{"nitro_grande", 100}, "1 un"},
                {{"bicos_120", 8}, "8 un"},     {{"biela_forjada", 4, 70}, "4 un"}, {{"cabecote_polido", 1}, "1 %"},
                {{"galao_alcool", 25}, "25 L"}, {{"bloco_forjado", 6, 100}, "6 C"}};
    press('E');
    for (auto& [held, reads] : rows) {
        parts.inventory = {held};
        game.frame();
        EXPECT_TRUE(game.place_of(reads)) << held.item_id << held.value;
    }
}

TEST_F(bag, every_item_has_a_picture_and_a_name_that_stays_in_its_slot) {
    for (auto& item : item_db()) {
        sprite picture = sprite::named(item.sprite_name);
        EXPECT_TRUE(picture.exists() && item.image_index < picture.frames()) << item.id;
    }
    press('E');
    for (frontend.idioma = 0; frontend.idioma < tongue::count; frontend.idioma++)
        for (std::size_t from = 0; from < item_db().size(); from += window::slots) {
            // The last page is filled up from the start of the list so that no slot stays empty:
            // with 40 items, the page from 32 would hold 32 to 39 and then 0 to 23.
            for (std::size_t i = 0; i < window::slots; i++)
                parts.inventory[i] = {item_db()[(from + i) % item_db().size()].id, 100};
            game.frame();
            expect_readable(game, "bag");
            for (auto& text : game.texts())
                EXPECT_TRUE(text.y < window::slot_area(0).top || (text.width <= 90 && text.height < 40)) << text.text;
            EXPECT_TRUE(game.shows(inventory_get_item_name(parts.inventory[0].item_id)));
        }
}

TEST_F(bag, the_junkyard_pays_once_for_what_the_player_agrees_to_sell) {
    parts.inventory[20] = {"pneu_slick", 1};  // YES lies over this slot
    // The price is asked for now, as the sale will empty the slot.
    double before = world.cash, price = inventory_get_sell_price(20);
    go_to_room("FerroVelho");
    game.frames(90);
    window& counter = *first<window>();
    places.ferrovelho_menu = selling_parts;
    ASSERT_TRUE(open_inventory());
    click(window::slot_area(20));
    click(counter.use_button());
    click(window::no_button);
    // Refusing keeps the selection, so the next offer needs no new click on the slot.
    EXPECT_EQ(counter.selected_slot, 20);
    click(counter.use_button());
    press(key::escape);
    EXPECT_EQ(world.cash, before);
    click(counter.use_button());
    // The click lands where the yes button covers the slot, and the button has to win.
    click(common_part(window::yes_button, window::slot_area(20)));

    // Cash and parts are wiped in memory, so what is checked next can only come from the save.
    // Three items less the one sold leave 30 free slots.
    world.cash = 0, parts = {};
    LoadGame();
    LoadInventory();
    EXPECT_EQ(world.cash, before + price);
    EXPECT_EQ(inventory_free_slots(), 30);
    EXPECT_TRUE(used.empty());
    press(key::escape);
    EXPECT_FALSE(places.ferrovelho_menu);
}

TEST_F(bag, the_junkyards_owner_remarks_on_what_is_worn_or_cheap) {
    struct row {
        InventorySlot offered;
        std::vector<int> lines;
    };
    const row rows[] = {{{"pistao_forjado", 4, 49}, {5, 6, 7}}, {{"pistao_forjado", 4, 50}, {}},
                        {{"comando_media", 49}, {5, 6, 7}},     {{"bloco_forjado", 4, 10}, {}},
                        {{"filtro_original", 1}, {8, 9, 10}},   {{"twin_50_63", 100}, {}}};
    go_to_room("FerroVelho");
    game.frames(90);
    open_inventory();
    click(window::slot_area(3));
    for (auto& [offered, lines] : rows) {
        parts.inventory[3] = offered;
        std::vector<int> heard;
        // Which line is heard can vary, hence the many offers. If each played one of three lines
        // with equal chance, sixty would miss one less than once in a billion times.
        for (int offer = 0; offer < 60; offer++) {
            // Silencing the lines before each offer means that whatever plays afterwards belongs
            // to this offer.
            for (int line = 1; line <= 26; line++) stop(numbered_sound("snd_roberval_", line));
            game.tap(key::enter), game.frame();
            for (int line = 5; line <= 10; line++)
                if (is_playing(numbered_sound("snd_roberval_", line)) && !std::ranges::count(heard, line))
                    heard.push_back(line);
            // Escape withdraws the offer, so the item stays in slot 3 and enter can offer it
            // again.
            game.tap(key::escape), game.frame();
        }
        std::ranges::sort(heard);
        EXPECT_EQ(heard, lines) << offered.item_id;
    }
}
