/*
 * Checks how an engine is priced, named and put on offer. The price and name tests pass fixed
 * engine numbers to plain functions and compare the results. The stock test draws a new offer many
 * times into the global parts, so it puts that state back at the end.
 */
#include "parts/engine_shop.h"

#include <gtest/gtest.h>

#include <set>

#include "engine/testing.h"
#include "parts/state.h"

using namespace tavrelo;

// Fours and odd sixes are held between 20000 and 35000 and rounded to 500, ties to the even
// multiple: 21250 / 500 = 42.5 goes to 42, so 21000, while 29750 gives 59.5, so 60 and 30000. The
// V6 at 48800 shows that neither rule binds the larger engines.
TEST(engine_shop, prices_follow_size_layout_and_reputation) {
    const struct {
        int engine, price;
        const char* why;
    } cases[] = {
        {0, 1000, "taking the engine out"},
        {72, 20000, "no such engine"},
        {-1, 20000, "no such engine"},
        {67, 104000, "V8 of 4.2 litres"},
        {11, 120000, "V8 of 5 litres"},
        {56, 160000, "V8 above 5 litres"},
        {60, 40000, "six in line, 2.5 litres"},
        {57, 48800, "V6 of 3.6 litres"},
        {17, 33500, "a six of another layout is priced like a four"},
        {29, 35000, "never above 35000"},
        {49, 20000, "never below 20000"},
        {6, 28000, "27800 goes up to the next 500"},
        {2, 21000, "21250 goes to the even multiple of 500"},
        {26, 23000, "23250 as well"},
        {10, 30000, "and 29750"},
    };
    for (auto& each : cases) EXPECT_EQ(GetEnginePrice(each.engine), each.price) << each.why;
}

TEST(engine_shop, names_tell_the_room_that_is_needed_only_at_the_computer) {
    EXPECT_EQ(GetEngineDisplayName(11), "50V8 - V8 5L");
    EXPECT_EQ(GetEngineDisplayName(17), "KM3RV6 -  6 2.80L");
    EXPECT_EQ(GetEngineDisplayName(0), "No engine");
    EXPECT_EQ(GetEngineDisplayName(-1), " ");
    // Must come after the checks above: the same function adds the room in brackets once this room
    // is open.
    headless game{"Computer"};
    EXPECT_EQ(GetEngineDisplayName(1), "AAR1300 - B4 1.30L [100L]");
}

TEST(engine_shop, subtitles_tell_layout_size_and_room) {
    EXPECT_EQ(GetEngineSubtitle(71), "V6 3.60L [550L]");
    EXPECT_EQ(GetEngineSubtitle(17), "6 2.80L [300L]");
    EXPECT_EQ(GetEngineSubtitle(0), " ");
    EXPECT_EQ(GetEngineSubtitle(72), " ");
}

TEST(engine_shop, each_day_offers_other_engines_once_a_page) {
    std::set<std::size_t> in_line_sizes, vee_sizes;
    std::set<int> offered;
    for (int day = 0; day < 500; day++) {
        // Starts with marks of the wrong length and value, so the later comparison proves that new
        // stock resizes the list and zeroes it.
        parts.ramtorq_engine_sold_inline = {1, 1};
        RamtorqGenerateEngineStock();
        for (auto* page : {&parts.ramtorq_engine_stock_inline, &parts.ramtorq_engine_stock_vboxer}) {
            EXPECT_EQ(page->front(), 0);
            EXPECT_EQ(std::set(page->begin(), page->end()).size(), page->size());
            offered.insert(page->begin(), page->end());
        }
        EXPECT_EQ(parts.ramtorq_engine_sold_inline, std::vector<int>(parts.ramtorq_engine_stock_inline.size()));
        in_line_sizes.insert(parts.ramtorq_engine_stock_inline.size());
        vee_sizes.insert(parts.ramtorq_engine_stock_vboxer.size());
        for (int engine : parts.ramtorq_engine_stock_vboxer) EXPECT_NE(find_engine(engine)->arq, in_line);
    }
    // The sizes include the leading 0, so this page has five to eight real engines.
    EXPECT_EQ(in_line_sizes, (std::set<std::size_t>{6, 7, 8, 9}));
    EXPECT_EQ(vee_sizes, (std::set<std::size_t>{4, 5, 6, 7}));
    // Engines 0 to 71 are 72 numbers; without 17 that leaves 71, the 0 included.
    EXPECT_EQ(offered.size(), 71u) << "all but engine 17 come up sooner or later";
    parts = {};
}
