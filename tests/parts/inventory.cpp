/*
 * Checks the bag of items: what a slot sells for, how slots fill, empty and close up, how an item
 * is used, and how stored slots are read back. The functions share the global parts.inventory, so
 * tests that depend on its contents reset or load it first. The last test writes a save by hand
 * and sends it through loading and saving twice.
 */
#include "parts/inventory.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include "engine/files.h"
#include "minigames/state.h"
#include "parts/state.h"
#include "save/saved_files.h"
#include "save/state.h"
#include "save/vaulk.h"

using namespace tavrelo;

// Condition scales the price: half the vida of the forged pistons turns 8160 into 4080. For a part
// such as the cylinder head, value itself is the condition, held between 0 and 100, so -1 pays
// nothing and 1e300 pays the full 680. An engine pays 8000 whatever its value, plus the worth of
// the parts inside it. Unknown ids and empty slots pay 0.
TEST(inventory, the_junkyard_pays_by_kind_and_condition) {
    save.n_pistao = 4;
    const struct {
        InventorySlot slot;
        int price;
    } cases[] = {
        {{.item_id = "pistao_forjado", .value = 6, .vida = 100}, 8160},
        {{.item_id = "pistao_forjado", .value = 6, .vida = 50}, 4080},
        {{.item_id = "cabecote_original", .value = 35}, 237},  // not 238: the order of the factors
        {{.item_id = "cabecote_original", .value = -1}, 0},
        {{.item_id = "cabecote_original", .value = 1e300}, 680},
        {{.item_id = "bloco_forjado", .value = 8, .vida = 100}, 12800},
        {{.item_id = "bicos_240", .value = 16}, 4880},
        {{.item_id = "turbo_70_84", .value = 3}, 7200},
        {{.item_id = "carburador_1"}, 480},
        {{.item_id = "carburador_8"}, 7680},
        {{.item_id = "gsd_6m"}, 52000},
        {{.item_id = "transmissao_original"}, 200},
        {{.item_id = "tracao_4x4"}, 120000},
        {{.item_id = "velkarotech"}, 4000},
        {{.item_id = "velkarotech_sem"}, 80},
        {{.item_id = "motor_1", .value = 100}, 8000},
        {{.item_id = "motor_1", .value = 100, .inside = engine_inside{}}, 8000 + 12800},
        {{.item_id = "motor_1", .inside = engine_inside{{{2, 50}, {-1e300, 100}, {}, {}, {}, {0, -1}}}}, 8000 + 8000},
        {{.item_id = "motor_0", .inside = engine_inside{}}, 0},
        {{.item_id = "galao_gasolina", .value = 25}, 0},
        {{.item_id = "from_another_game", .value = 100}, 0},
        {{}, 0},
    };
    for (auto& [slot, price] : cases) EXPECT_EQ(inventory_get_sell_price(slot), price) << slot.item_id << slot.value;
}

// The bag has 32 slots, so index 32 is just past the end: that removal fails and leaves
// minigame_slot_qtd alone, while a successful one sets it to 0.
TEST(inventory, items_take_the_first_free_slot_and_move_together) {
    parts = {};
    for (auto* id : {"galao_alcool", "nitro_grande", "galao_alcool"}) inventory_add_item(id);
    minigames.minigame_slot_qtd = 4;
    EXPECT_FALSE(inventory_remove_item(32));
    EXPECT_EQ(minigames.minigame_slot_qtd, 4);
    EXPECT_TRUE(inventory_remove_item(0));
    EXPECT_EQ(minigames.minigame_slot_qtd, 0);
    // The result is a slot index, not a count: of the two cans, the one in slot 2 is left.
    EXPECT_EQ(inventory_has_item("galao_alcool"), 2);
    // Closing the gap moves the nitro from slot 1 to 0 and the can from slot 2 to 1.
    inventory_organizar();
    EXPECT_EQ(inventory_has_item("galao_alcool"), 1);
    // Ids are matched with their case, so this one is unknown and nothing is added, although there
    // is room.
    EXPECT_EQ(inventory_add_item("Nitro_Grande"), -1);
    while (inventory_free_slots()) inventory_add_pistao_biela("biela_forjada", 4);
    // Here the id is known and -1 means that the bag is full.
    EXPECT_EQ(inventory_add_motor("motor_1", 100), -1);
}

TEST(inventory, using_an_item_costs_it_only_when_it_is_used_up) {
    // Both are static because the handler below captures nothing and could not reach ordinary
    // locals.
    static bool used_up;
    static std::string asked;
    parts = {};
    inventory_add_item("galao_nitro", 12);
    {
        // The handler's result decides whether the item is spent. It is told the slot and the item
        // as they are before anything is removed.
        item_use refuel{"item_use_combustivel", [](int slot, const InventorySlot& item) {
                            asked = fmt::format("{} {} {}", slot, item.item_id, item.value);
                            return used_up;
                        }};
        // True means that the use was handled, not that the item is gone: the handler answers
        // false here, so the slot stays filled.
        EXPECT_TRUE(inventory_use_item(0));
        EXPECT_EQ(asked, "0 galao_nitro 12");
        EXPECT_FALSE(inventory_slot_is_empty(0));
        used_up = true;
        EXPECT_TRUE(inventory_use_item(0));
        // The previous use emptied the slot, so there is nothing left to use.
        EXPECT_FALSE(inventory_use_item(0));
    }
    // Written straight into the slot, past the check that inventory_add_item makes. An unknown
    // item cannot be used, but it is not thrown away either.
    parts.inventory[1].item_id = "from_another_game";
    EXPECT_FALSE(inventory_use_item(1));
    EXPECT_FALSE(inventory_slot_is_empty(1));
}

// The expected text is id, value, vida or a dash, unknown keys, then level/health for each part of
// an engine. A field of the wrong type falls back to its default, while the good fields beside it
// stay: "many" becomes 0 and [] becomes 100. Without a usable id the whole slot is empty.
TEST(inventory, a_damaged_slot_costs_nothing_but_itself) {
    const struct {
        const char *stored, *left;
    } cases[] = {
        {R"({"item_id": "pistao_taxado", "value": 8, "vida": 40})", "pistao_taxado 8 40 {}"},
        {R"({"item_id": "pistao_taxado", "value": "many", "vida": []})", "pistao_taxado 0 100 {}"},
        {R"({"item_id": "galao_gasolina", "cor": ["red"]})", R"(galao_gasolina 0 - {"cor":["red"]})"},
        {R"({"item_id": 7, "value": 8})", " 0 - {}"},
        {R"(12)", " 0 - {}"},
        {R"({"item_id": "motor_5", "value": 90, "pistao": 3, "vcampo_bloco": 12, "bielas": null})",
         "motor_5 90 - {} 3/100 0/100 0/100 0/100 0/100 0/12"},
    };
    std::string slots;
    // Forty entries are more than the bag holds, so the surplus must be ignored. Slot i holds case
    // i % 6, which puts damaged entries between good ones.
    for (int i = 0; i < 40; i++) slots += (i ? "," : "[") + std::string{cases[i % std::size(cases)].stored};
    Vaulk store{"inventory", Vaulk::plain};
    store.add_value("inventory_data", Vaulk::text, slots + "]");
    write_file(save_folder() + "inventory.vaulk", store.file_bytes());
    // The second pass reads what the first one wrote, so repaired values and unknown keys must
    // survive saving as well.
    for (int restart = 0; restart < 2; restart++) {
        LoadInventory();
        for (std::size_t i = 0; i < parts.inventory.size(); i++) {
            auto& slot = parts.inventory[i];
            std::string left = fmt::format("{} {} {} {}", slot.item_id, slot.value,
                                           slot.vida ? fmt::format("{}", *slot.vida) : "-", slot.more);
            if (slot.inside)
                for (auto [level, health] : *slot.inside) left += fmt::format(" {}/{}", level, health);
            EXPECT_EQ(left, cases[i % std::size(cases)].left);
        }
        EXPECT_TRUE(write_saved_files());
    }
}
