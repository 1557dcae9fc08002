/*
 * Covers the bar's menu, its owner who sells tips and an almanac, and the paper on which a stake
 * is set. Tests drive the room by keys, pad or taps and then read the globals or the text on
 * screen. Several depend on waiting: a plate ignores presses until it has been up for a while, so
 * the waits before a press are part of what is checked.
 */
#include "../readable.h"
#include "at_the_bar.h"
#include "frame/state.h"
#include "garage/state.h"
#include "overlays/state.h"
#include "parts/inventory.h"
#include "parts/no_room.h"
#include "places/bar/owner.h"

using namespace tavrelo;

// The same place on the menu is the start each time: two steps left lead to town, one to the
// arcade, two right to the darts. The step between, one to the right, is the owner, whom the tests
// below open.
TEST(bar, leads_to_its_games_and_to_town) {
    struct {
        std::initializer_list<button> presses;
        point tapped;
        const char* room;
    } cases[] = {
        {{key::enter}, {340, 540}, "Sinuca"},
        {{pad::left, pad::a}, {120, 300}, "Fliperama"},
        {{'D', 'D', key::space}, {1010, 232}, "Dardos"},
        {{key::left, key::left, key::enter}, {1180, 400}, "Cidade"},
    };
    for (auto& each : cases)
        for (bool by_finger : {false, true}) {
            at_the_bar game{"Bar"};
            game.connect_pad(0);
            if (by_finger) game.tap(each.tapped.x, each.tapped.y);
            else game.keys(each.presses);
            EXPECT_EQ(frame.transition_destiny, each.room) << by_finger;
        }
}

// A tip costs 525 and the almanac 1025. The owner's own driver pays 525 for the almanac, so 1025
// leaves 500, but he is judged by the full price: with 300 he cannot buy a tip.
TEST(bar_owner, sells_to_those_who_can_pay) {
    struct {
        const char* what;
        double cash;
        int sponsor;
        bool almanac, full_bag;
        double left;
    } cases[] = {
        {"a tip", 525, 0, false, false, 0},
        {"a dollar short", 524, 0, false, false, 524},
        {"the almanac", 1025, 0, true, false, 0},
        {"cheaper for his own driver", 1025, 1, true, false, 500},
        {"who must show the full price all the same", 300, 1, false, false, 300},
        {"no room in the bag", 2000, 0, true, true, 2000},
    };
    for (auto& each : cases) {
        SCOPED_TRACE(each.what);
        at_the_bar game{"Bar"};
        world.cash = each.cash, world.patrocinio = each.sponsor;
        // Adds parts until the bag refuses one; for the other cases the condition is false at
        // once.
        while (each.full_bag && inventory_add_item("pistao_forjado") >= 0) {}
        game.keys({key::right, key::enter});
        if (each.almanac) game.keys({key::right});
        game.keys({key::enter});
        // The first press brings up the question, and money moves after the second one is
        // accepted.
        EXPECT_EQ(world.cash, each.cash);
        game.wait(until_read), game.keys({key::enter});
        EXPECT_EQ(world.cash, each.left);
        // Less money means a sale. A tip must then start the owner talking, while the almanac must
        // set its flag and land in the bag.
        bool sold = each.left < each.cash;
        EXPECT_EQ(first<vezirori_object>()->vezirori_dialogo > 0, sold && !each.almanac);
        EXPECT_EQ(places.comprou_dica_vk, sold && each.almanac);
        EXPECT_EQ(inventory_has_item("comprou_dica_vk") >= 0, sold && each.almanac);
        // The notice appears once with a full bag and otherwise not at all.
        EXPECT_EQ(count<ntc_inventario_cheio>(), each.full_bag);
    }
}

TEST(bar_owner, tells_twenty_letters_a_second_and_lets_nobody_miss_the_end) {
    for (double dt : frame_rates) {
        at_the_bar game{"Bar", dt};
        game.keys({key::right, key::enter});
        first<vezirori_object>()->vezirori_dialogo = 2;
        // Just over a second, so twenty letters are out and the twenty-first is not.
        game.wait(61);
        EXPECT_TRUE(game.shows("More boost ain't alw"));
        EXPECT_FALSE(game.shows("More boost ain't alwa"));
        // The first press completes the text; the second comes too soon after it and must not
        // close it.
        game.keys({key::space, key::space});
        EXPECT_TRUE(game.shows("efficiency it loses."));
        game.keys({key::escape});
        // Escape leaves the owner without also opening the pause menu.
        EXPECT_FALSE(places.vezirori || frontend.esc);
        game.keys({key::enter});
        EXPECT_TRUE(game.shows("efficiency it loses.")) << "he still has it in mind";
        game.wait(until_read), game.keys({key::space});
        EXPECT_TRUE(game.shows("Buy Tips"));
    }
}

// Shows each screen in each language and checks that it can be read. The state is set directly,
// because buying six tips by hand would take long.
TEST(bar_owner, can_be_read_in_every_language) {
    at_the_bar game{"Bar", 3};
    game.keys({key::right, key::enter});
    auto& owner = *first<vezirori_object>();
    auto look = [&](const char* screen) {
        for (frontend.idioma = 0; frontend.idioma < tongue::count; frontend.idioma++)
            game.frame(), expect_readable(game, screen);
    };
    world.cash = 0;
    look("menu");
    owner.vezirori_verify.open(), owner.vezirori_option = owner.almanac;
    look("question");
    // Puts the letter count far ahead, so the tip is not caught while it is still being told.
    owner.vezirori_verify.close(), owner.vezirori_text_index = 500;
    for (owner.vezirori_dialogo = 1; owner.vezirori_dialogo <= 6; owner.vezirori_dialogo++) look("tip");
    owner.vezirori_dialogo = 0, owner.almanaque_bar = true;
    game.wait(60);
    look("almanac");
}

// The almanac opens from the bag in the garage, and only once it has been bought.
TEST(almanac, opens_from_the_bag_and_never_locks_the_garage) {
    struct {
        const char* room;
        bool bought, shown;
    } cases[] = {{"Garage", true, true}, {"Garage", false, false}, {"Bar", true, false}};
    for (auto& each : cases) {
        at_the_bar game{each.room, 2};
        places.comprou_dica_vk = each.bought;
        int slot = inventory_add_item("comprou_dica_vk", 1);
        inventory_use_item(slot);
        if (each.shown) game.keys({key::enter});  // too early to close it
        game.wait(60);
        EXPECT_EQ(game.shows("Lambda at Idle: 0.90–0.95  (AFR: 1.53–1.61)"), each.shown);
        if (each.shown) game.keys({key::escape});
        game.wait(60);
        // Either flag left set would keep the garage from hearing its own keys.
        EXPECT_FALSE(overlays.garage_configs || frontend.esc);
        // Reading does not use it up: it stays in its slot.
        EXPECT_EQ(inventory_has_item("comprou_dica_vk"), slot);
    }
}

TEST(bet_paper, keeps_the_stake_between_nothing_and_2000) {
    at_the_bar game{"Dardos"};
    constexpr point minus{510, 495}, plus{575, 495}, back{700, 495}, start{770, 495}, bet{640, 303}, practice{640, 358};
    auto tap = [&](point at) { game.tap(at.x, at.y), game.frame(); };
    // Nothing can be taken from a stake of 0, and a bet of 0 does not start, so the paper stays
    // open.
    tap(minus), tap(start);
    EXPECT_EQ(places.dardos_value, 0);
    EXPECT_TRUE(places.dardos_info);
    // Twenty steps of 100 reach the limit and two more change nothing, so one step back gives 1900
    // and not 2100.
    for (int i = 0; i < 22; i++) tap(plus);
    tap(minus);
    EXPECT_EQ(places.dardos_value, 1900);
    // Practice fixes the value at 10 and plus no longer moves it; going back to a bet starts again
    // from 0.
    tap(practice), tap(plus);
    EXPECT_EQ(places.dardos_value, 10);
    tap(bet);
    EXPECT_EQ(places.dardos_value, 0);
    tap(back);
    EXPECT_EQ(frame.transition_destiny, "Bar");
    EXPECT_EQ(places.dardos_matches, 0);
}

// The paper is one Enter away from starting a practice round when the pause menu opens. If it
// heard Up it would return to the bet and its 0, and Enter could close it.
TEST(bet_paper, does_not_hear_what_is_meant_for_the_pause_menu) {
    at_the_bar game{"Fliperama"};
    game.keys({key::down, key::right, key::escape});
    ASSERT_TRUE(frontend.esc);
    game.keys({key::up, key::enter});
    EXPECT_TRUE(places.flip_info);
    EXPECT_EQ(places.dardos_value, 10);
}
