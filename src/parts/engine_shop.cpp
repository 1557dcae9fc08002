/*
 * Holds the table of engines and derives from it what the shop shows: prices, names and the stock
 * of two shelves. Ids link them: the shelves keep only ids, and the price and name functions look
 * the entry up through find_engine, with a fallback for an id that is not in the table. Id 0
 * stands for no engine and is treated apart in each of them. RamtorqGenerateEngineStock writes the
 * shelves into the shared parts state and replaces what was there.
 */
#include "parts/engine_shop.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/words.h"
#include "parts/state.h"

namespace tavrelo {

namespace {

// clang-format off
constexpr EngineEntry engines[] = {
    {.id = 0, .nome = "", .arq = other_layout, .cil = 4, .litros = 1, .ocp = 0},
    {.id = 1, .nome = "AAR1300", .arq = boxer, .cil = 4, .litros = 1.3, .ocp = 100, .premium = -3000},
    {.id = 2, .nome = "AAR1500", .arq = boxer, .cil = 4, .litros = 1.5, .ocp = 110, .premium = -2000},
    {.id = 3, .nome = "AAR1600", .arq = boxer, .cil = 4, .litros = 1.6, .ocp = 110, .premium = -2000},
    {.id = 4, .nome = "OP16", .arq = in_line, .cil = 4, .litros = 1.6, .ocp = 180},
    {.id = 5, .nome = "OP18", .arq = in_line, .cil = 4, .litros = 1.8, .ocp = 210},
    {.id = 6, .nome = "PODER22", .arq = in_line, .cil = 4, .litros = 2.2, .ocp = 220},
    {.id = 7, .nome = "PODER30", .arq = in_line, .cil = 6, .litros = 3, .ocp = 500},
    {.id = 8, .nome = "PODER41", .arq = in_line, .cil = 6, .litros = 4.1, .ocp = 520},
    {.id = 9, .nome = "S052", .arq = in_line, .cil = 6, .litros = 4.1, .ocp = 500},
    {.id = 10, .nome = "S115", .arq = in_line, .cil = 4, .litros = 2.5, .ocp = 230},
    {.id = 11, .nome = "50V8", .arq = vee, .cil = 8, .litros = 5, .ocp = 550},
    {.id = 12, .nome = "23I4", .arq = in_line, .cil = 4, .litros = 2.3, .ocp = 230},
    {.id = 13, .nome = "OLDMG16", .arq = in_line, .cil = 4, .litros = 1.6, .ocp = 160},
    {.id = 14, .nome = "OLDMG14", .arq = in_line, .cil = 4, .litros = 1.4, .ocp = 190},
    {.id = 15, .nome = "KM3OP18", .arq = in_line, .cil = 4, .litros = 1.8, .ocp = 210},
    {.id = 16, .nome = "KM3OP20", .arq = in_line, .cil = 4, .litros = 2, .ocp = 220, .premium = 2000},
    {.id = 17, .nome = "KM3RV6", .arq = other_layout, .cil = 6, .litros = 2.8, .ocp = 300, .premium = 2000},
    {.id = 18, .nome = "V8203F", .arq = vee, .cil = 8, .litros = 5, .ocp = 550},
    {.id = 19, .nome = "AAR1700", .arq = boxer, .cil = 4, .litros = 1.7, .ocp = 120},
    {.id = 20, .nome = "AE10", .arq = in_line, .cil = 4, .litros = 1, .ocp = 170},
    {.id = 21, .nome = "OP16B", .arq = in_line, .cil = 4, .litros = 1.6, .ocp = 180},
    {.id = 22, .nome = "MG10", .arq = in_line, .cil = 4, .litros = 1, .ocp = 160},
    {.id = 23, .nome = "MG16", .arq = in_line, .cil = 4, .litros = 1.6, .ocp = 190},
    {.id = 24, .nome = "CHV10", .arq = in_line, .cil = 4, .litros = 1, .ocp = 160},
    {.id = 25, .nome = "ERIF10", .arq = in_line, .cil = 4, .litros = 1, .ocp = 160},
    {.id = 26, .nome = "ERIF15", .arq = in_line, .cil = 4, .litros = 1.5, .ocp = 210},
    {.id = 27, .nome = "ERIF14", .arq = in_line, .cil = 4, .litros = 1.4, .ocp = 200},
    {.id = 28, .nome = "MG20", .arq = in_line, .cil = 4, .litros = 2, .ocp = 220},
    {.id = 29, .nome = "BOMBAT24", .arq = in_line, .cil = 5, .litros = 2.4, .ocp = 350, .premium = 5000},
    {.id = 30, .nome = "FIE10", .arq = in_line, .cil = 4, .litros = 1, .ocp = 160},
    {.id = 31, .nome = "FIE16", .arq = in_line, .cil = 4, .litros = 1.6, .ocp = 210},
    {.id = 32, .nome = "AE16B4", .arq = in_line, .cil = 4, .litros = 1.6, .ocp = 180},
    {.id = 33, .nome = "OP18T", .arq = in_line, .cil = 4, .litros = 1.8, .ocp = 210, .premium = 5000},
    {.id = 34, .nome = "AE112", .arq = in_line, .cil = 4, .litros = 1.4, .ocp = 240, .premium = 3000},
    {.id = 35, .nome = "AE888", .arq = in_line, .cil = 4, .litros = 2, .ocp = 260, .premium = 8000},
    {.id = 36, .nome = "YH20", .arq = in_line, .cil = 4, .litros = 2, .ocp = 260, .premium = 2000},
    {.id = 37, .nome = "PO10", .arq = in_line, .cil = 3, .litros = 1, .ocp = 180},
    {.id = 38, .nome = "PO10T", .arq = in_line, .cil = 3, .litros = 1, .ocp = 180},
    {.id = 39, .nome = "NOH16", .arq = in_line, .cil = 4, .litros = 1.6, .ocp = 180, .premium = 2000},
    {.id = 40, .nome = "JT14", .arq = in_line, .cil = 4, .litros = 1.4, .ocp = 180, .premium = 3000},
    {.id = 41, .nome = "ZA33V6", .arq = vee, .cil = 6, .litros = 3.3, .ocp = 400},
    {.id = 42, .nome = "PAN16", .arq = in_line, .cil = 4, .litros = 1.6, .ocp = 180},
    {.id = 43, .nome = "PRS20", .arq = in_line, .cil = 4, .litros = 2, .ocp = 230, .premium = 3000},
    {.id = 44, .nome = "BOMBA16", .arq = in_line, .cil = 4, .litros = 1.6, .ocp = 200},
    {.id = 45, .nome = "20OVE", .arq = in_line, .cil = 4, .litros = 2, .ocp = 280, .premium = 8000},
    {.id = 46, .nome = "20K", .arq = in_line, .cil = 4, .litros = 2, .ocp = 260, .premium = 8000},
    {.id = 47, .nome = "24K", .arq = in_line, .cil = 4, .litros = 2.4, .ocp = 280, .premium = 5000},
    {.id = 48, .nome = "12H20S", .arq = in_line, .cil = 4, .litros = 2, .ocp = 220},
    {.id = 49, .nome = "EHT10", .arq = in_line, .cil = 4, .litros = 1, .ocp = 180, .premium = -3000},
    {.id = 50, .nome = "OP18SK", .arq = in_line, .cil = 4, .litros = 1.8, .ocp = 210},
    {.id = 51, .nome = "VEC20", .arq = in_line, .cil = 4, .litros = 2, .ocp = 210},
    {.id = 52, .nome = "VEC22", .arq = in_line, .cil = 4, .litros = 2.2, .ocp = 230, .premium = 3000},
    {.id = 53, .nome = "16B", .arq = in_line, .cil = 4, .litros = 1.6, .ocp = 180, .premium = 5000},
    {.id = 54, .nome = "16D", .arq = in_line, .cil = 4, .litros = 1.6, .ocp = 180},
    {.id = 55, .nome = "ILG20", .arq = in_line, .cil = 4, .litros = 2, .ocp = 240, .premium = 8000},
    {.id = 56, .nome = "SL3", .arq = vee, .cil = 8, .litros = 6.2, .ocp = 600},
    {.id = 57, .nome = "LL3", .arq = vee, .cil = 6, .litros = 3.6, .ocp = 400},
    {.id = 58, .nome = "OIL16", .arq = in_line, .cil = 4, .litros = 1.6, .ocp = 200},
    {.id = 59, .nome = "OIL10", .arq = in_line, .cil = 4, .litros = 1, .ocp = 170},
    {.id = 60, .nome = "BGD25", .arq = in_line, .cil = 6, .litros = 2.5, .ocp = 450},
    {.id = 61, .nome = "BGD30", .arq = in_line, .cil = 6, .litros = 3, .ocp = 500},
    {.id = 62, .nome = "EHT16", .arq = in_line, .cil = 4, .litros = 1.6, .ocp = 200},
    {.id = 63, .nome = "MGSR18", .arq = in_line, .cil = 4, .litros = 1.8, .ocp = 200},
    {.id = 64, .nome = "FIA10", .arq = in_line, .cil = 4, .litros = 1, .ocp = 160},
    {.id = 65, .nome = "FIA13", .arq = in_line, .cil = 4, .litros = 1.3, .ocp = 180},
    {.id = 66, .nome = "200I6", .arq = in_line, .cil = 6, .litros = 3.2, .ocp = 370},
    {.id = 67, .nome = "289V8", .arq = vee, .cil = 8, .litros = 4.2, .ocp = 500},
    {.id = 68, .nome = "20N", .arq = in_line, .cil = 4, .litros = 2, .ocp = 260, .premium = 5000},
    {.id = 69, .nome = "63G4", .arq = in_line, .cil = 4, .litros = 2, .ocp = 250, .premium = 8000},
    {.id = 70, .nome = "PHT16", .arq = in_line, .cil = 4, .litros = 1.6, .ocp = 210, .premium = 3000},
    {.id = 71, .nome = "XFLV6", .arq = vee, .cil = 6, .litros = 3.6, .ocp = 550},
};
// clang-format on

// "V6 3.60L"; engines of another layout have no letter.
std::string cylinders_and_size(const EngineEntry& engine, const char* no_letter) {
    // arq - 1 is the index, so the layouts must count from 1 in the order boxer, in-line, vee,
    // other. An entry with arq 0 would read before the array.
    const char* letters[] = {"B", "I", "V", no_letter};
    return fmt::format("{}{} {}L", letters[engine.arq - 1], engine.cil, number_text(engine.litros));
}

// The shelf and its sold flags. Its first place is always for taking an engine out.
void fill_shelf(std::vector<int> pool, int least, std::vector<int>& stock, std::vector<int>& sold) {
    // Shuffles from the end, swapping each place with one at or before it, so that cutting the
    // pool afterwards leaves a random choice without repeats.
    for (int i = int(pool.size()) - 1; i > 0; i--) std::swap(pool[i], pool[random_int(0, i)]);
    // The pool must have at least least + 3 entries: resize would fill up a shorter one with
    // zeros, and id 0 is the place for taking an engine out.
    pool.resize(least + random_int(0, 3));
    stock = {0};
    stock.insert(stock.end(), pool.begin(), pool.end());
    // sold runs parallel to stock, index by index, so the two must be made anew together.
    sold.assign(stock.size(), false);
}

}  // namespace

std::span<const EngineEntry> GetAllEngines() { return engines; }

// The id is a double compared with whole numbers, so 4.5 or -1 finds nothing and gives nullptr,
// which callers must check for. Otherwise the pointer stays valid for the whole run, as the table
// is constant.
const EngineEntry* find_engine(double id) {
    for (auto& engine : engines)
        if (engine.id == id) return &engine;
    return nullptr;
}

// The cases go from special to general, and the first that fits decides. An id missing from the
// table costs 20000. The V8 and six-cylinder cases return before premium and the final limits
// apply.
int GetEnginePrice(double id) {
    const EngineEntry* engine = find_engine(id);
    if (!engine) return 20000;
    if (id == 0) return 1000;
    double litres = engine->litros;
    // Two straight lines with a jump just past 5 litres: 4.2 gives 104000, 5 gives 120000 and 6.2
    // gives 160000.
    if (engine->arq == vee && engine->cil == 8)
        return int(std::lround(litres <= 5 ? 100000 + (litres - 4) * 20000 : 130000 + (litres - 5) * 25000));
    // 2.5 litres give 40000 and 4.1 give 52800. KM3RV6 has six cylinders but another layout, so it
    // falls through to the formula below.
    if (engine->cil == 6 && engine->arq != other_layout) return int(std::lround(40000 + (litres - 2.5) * 8000));

    // For KM3RV6 with its 2.8 litres this is 20000 + 11700 + 2000 = 33700, which the last line
    // rounds to 33500. Five cylinders add 5000 on top of the entry's own premium.
    double price = 20000 + (litres - 1) * 6500 + engine->premium + (engine->cil == 5 ? 5000 : 0);
    double step = 500;  // halves go to the even multiple, which nearbyint does
    // AAR1500 comes to 21250, or 42.5 steps, and becomes 42 steps or 21000, where std::round would
    // lead to 21500. The limits come after the rounding: AAR1300 reaches 19000 and is raised to
    // 20000, BOMBAT24 reaches 39000 and is lowered to 35000.
    return int(std::clamp(std::nearbyint(price / step) * step, 20000.0, 35000.0));
}

// An unknown id gives a single space, not an empty string. PODER22 reads "PODER22 - I4 2.20L",
// followed by "[220L]" in the room Computer only.
std::string GetEngineDisplayName(double id) {
    const EngineEntry* engine = find_engine(id);
    if (!engine) return " ";
    if (id == 0) return no_engine_label();
    std::string name = fmt::format("{} - {}", engine->nome, cylinders_and_size(*engine, " "));
    return in_room("Computer") ? fmt::format("{} [{}L]", name, engine->ocp) : name;
}

// Unlike the display name, this has no text for id 0, shows ocp in any room, and puts no space in
// place of the missing letter: KM3RV6 gives "6 2.80L [300L]".
std::string GetEngineSubtitle(double id) {
    const EngineEntry* engine = find_engine(id);
    if (!engine || id == 0) return " ";
    return fmt::format("{} [{}L]", cylinders_and_size(*engine, ""), engine->ocp);
}

// Boxers share a shelf with the vees. Engines of another layout, which are id 0 and KM3RV6, go
// into neither pool; id 0 gets onto both shelves only as their fixed first place.
void RamtorqGenerateEngineStock() {
    std::vector<int> in_lines, vees_and_boxers;
    for (auto& engine : engines) {
        if (engine.arq == in_line) in_lines.push_back(engine.id);
        if (engine.arq == vee || engine.arq == boxer) vees_and_boxers.push_back(engine.id);
    }
    // The table has far more in-line engines than the 8 this can ask for, and eleven vees and
    // boxers for the 6 of the other shelf. fill_shelf relies on that, so keep it in mind when
    // removing engines.
    fill_shelf(std::move(in_lines), 5, parts.ramtorq_engine_stock_inline, parts.ramtorq_engine_sold_inline);
    fill_shelf(std::move(vees_and_boxers), 3, parts.ramtorq_engine_stock_vboxer, parts.ramtorq_engine_sold_vboxer);
}

}  // namespace tavrelo
