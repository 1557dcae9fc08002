/*
 * Holds the shop's tables against each other: levels on offer, the item database, the fields of a
 * car and the names in each language. The first two tests walk through whole tables, so a new part
 * missing from one of them fails here. The last two check chosen names and the sums of a cart.
 * Language, sponsor and car are globals that the tests set before asking.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "catalogue/car_value.h"
#include "frontend/state.h"
#include "parts/cart.h"
#include "parts/item_db.h"
#include "parts/orders.h"
#include "parts/part_levels.h"
#include "save/state.h"
#include "world/state.h"

using namespace tavrelo;

// Goes the full circle for each level on offer: category and level give an item id, the id gives
// its data, and the data's campo must lead back to the same category. Parts inside the engine have
// categories from 100 up, the others from 0.
TEST(store, delivers_all_that_it_offers_and_names_it_in_every_language) {
    for (int kind = 0; kind < kinds_inside + kinds_outside; kind++) {
        bool inside = kind < kinds_inside;
        int categoria = inside ? 100 + kind : kind - kinds_inside;
        auto levels = inside ? GetPartLevelsArray(kind) : GetPartLevelsArray2(categoria);
        ASSERT_FALSE(levels.empty());
        for (int nivel = 0; nivel < int(levels.size()); nivel++) {
            const ItemData* item = inventory_get_item_data(DeliveryGetItemId(categoria, nivel));
            ASSERT_TRUE(item) << categoria << " " << nivel;
            EXPECT_EQ(part_categoria(item->campo), categoria);
            // The global language is itself the loop variable, since the name functions read it.
            // More than three bytes are asked for, so an empty or blank name fails.
            for (frontend.idioma = 0; frontend.idioma < tongue::count; frontend.idioma++)
                for (auto name : {std::string_view{levels[nivel].name()}, inventory_get_item_name(item->id)})
                    EXPECT_GT(name.size(), 3u) << item->id << frontend.idioma;
        }
    }
    // The loops leave the language one past the last, which is no language at all.
    frontend.idioma = 1;
}

TEST(store, has_a_price_and_a_car_has_room_for_every_part) {
    for (auto& item : item_db()) {
        if (item.campo.empty() || item.campo == "motor") continue;  // fuel, and what the engine shop sells
        EXPECT_GE(part_price(item.categoria, item.nivel), 0) << item.id;
        // A part can be fitted only if the car has a field of that name whose range takes the
        // item's level.
        auto field = std::ranges::find(car_fields(), item.campo, &car_field::name);
        ASSERT_NE(field, car_fields().end()) << item.campo << " is not saved";
        EXPECT_TRUE(item.campo_val >= field->least && item.campo_val <= field->most) << item.id;
    }
    // Counts from 1, so this means car_data[0].
    save.carro = 1;
    for (auto part : tuned_parts) {
        // A fresh car for each part, so that the gain measured below comes from that part alone.
        save.car_data = {CarData{.motor = 1, .n_pistao = 4}};
        double stock = ValorFinalCarro().total_pecas;
        *car_number(save.car_data[0], part) = 2;
        EXPECT_GT(ValorFinalCarro().total_pecas, stock) << part;
    }
    save = {};
}

// The shop and the bag share a short name, while the car uses a longer one: "Reinforced SC"
// against "Reinforced Supercharger". Language 1 is English and 2 is Spanish.
TEST(store, inventory_and_car_each_have_their_own_word_for_a_part) {
    CarData car;
    car.turbo = 8, car.cambio = 7, car.tracao = 3, car.bicos = -1, car.carburador = 1;
    frontend.idioma = 1;
    EXPECT_STREQ(GetNamePartsVenture2(10, 8), "Reinforced SC");
    EXPECT_STREQ(GetNameParts("turbo", car), "Reinforced Supercharger");
    EXPECT_EQ(inventory_get_item_name("super_reforcado"), "Reinforced SC");
    EXPECT_STREQ(GetNameParts("cambio", car), "6-speed GSD");
    EXPECT_EQ(inventory_get_item_name("gsd_6m"), "GSD 6-Speed");
    EXPECT_STREQ(GetNameParts("tracao", car), "4x4 Drive");
    EXPECT_STREQ(GetNameParts("carburador", car), "Single Body 2E");
    EXPECT_STREQ(GetNameParts("bicos", car), "Invalid Part");
    // With at set, the -1 in tracao reads as "Automatic", whereas the -1 in bicos above is an
    // invalid part.
    car.cambio = car.tracao = -1, car.at = 1;
    EXPECT_STREQ(GetNameParts("tracao", car), "Automatic");

    frontend.idioma = 2;
    EXPECT_STREQ(GetNamePartsVenture2(14, 13), "Válvula 11");
    EXPECT_EQ(inventory_get_item_name("comando_graduado"), "Árbol de Levas Graduado");
    EXPECT_STREQ(GetNameParts("embreagem", car), "Embrague Original");
    EXPECT_EQ(GetPartAttributes(12, 1), "Radiador 2\n-- Temp\n++ Peso");
    EXPECT_EQ(GetPartAttributes(12, 2), "");
    frontend.idioma = 1;
}

TEST(store, a_cart_has_one_line_for_a_part_and_counts_cylinders) {
    save.n_pistao = 4;
    world.patrocinio = 0;
    RezovevCart cart;
    RezovevCartAdd(cart, 100, 2, 4);
    RezovevCartAdd(cart, 103, 1, 0);
    RezovevCartAdd(cart, 13, 0, 8);
    // Same category as the first line, so it replaces level and count there: three lines remain,
    // and the four pistons are no longer charged.
    RezovevCartAdd(cart, 100, 3, 6);
    ASSERT_EQ(cart._cart_items.size(), 3u);
    EXPECT_EQ(cart._cart_items[0].preco, 6 * 4000);
    // Priced per cylinder, 8 * 302 = 2416; the part added with 0 cylinders is charged once, at
    // 5000.
    EXPECT_EQ(cart._cart_items[2].preco, 8 * 302);
    EXPECT_EQ(RezovevCartTotalWithDelivery(cart), 24000 + 5000 + 2416);
    cart._cart_entrega = 1;
    EXPECT_EQ(RezovevCartTotalWithDelivery(cart), 24000 + 5000 + 2416 + 750);
    world.patrocinio = 7;
    // Delivery is still chosen, but this sponsor waives the 750.
    EXPECT_EQ(RezovevCartTotalWithDelivery(cart), RezovevCartTotal(cart));
    // The cylinder count shows as "x6" for pistons and "8C" for a block, and is left out when it
    // is 0.
    EXPECT_EQ(RezovevCartItemName(100, 3, 6), "High-Compression Pistons x6");
    EXPECT_EQ(RezovevCartItemName(105, 1, 8), "Forged Block 8C");
    EXPECT_EQ(RezovevCartItemName(4, 1, 0), "Reinforced Clutch");
    RezovevCartClear(cart);
    EXPECT_EQ(RezovevCartTotalWithDelivery(cart), 0);
    EXPECT_EQ(cart._cart_entrega, 0);
}
