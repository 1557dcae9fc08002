/*
 * Turns the number of an engine or a car model into the sounds it plays. Each lookup walks one
 * table of families, takes the name of the first row that lists the number, and turns it into a
 * sound. The running tables hold only a stem, from which three names are built, while the tables
 * for starting and stopping hold whole names. The tables group engines independently, so one
 * engine may share its running sound with one family and its starter with another.
 */
#include "car/engine_sounds.h"

#include <fmt/format.h>

#include <algorithm>
#include <span>

namespace tavrelo {

namespace {

// Who shares a sound. The first row of a table is also for all that no row names.
struct family {
    // A stem in the two running tables, a whole sound name in the others.
    const char* name;
    // Slots left over are filled with 0, which is why real numbers start at 1. A row with more
    // than 20 entries does not compile.
    int members[20];
};

// clang-format off
constexpr family running[] = {
    {"2ps", {1, 2, 3, 19}},
    {"bol", {4, 5, 50, 62}},
    {"paloso4cc", {6, 10, 12}},
    {"hommer", {7, 8}},
    {"paloso", {9, 66}},
    {"maveco", {11}},
    {"chevas", {13, 14, 49}},
    {"bolfkm4", {15, 16, 32, 33, 43}},
    {"blazao", {17, 71}},
    {"100f", {18}},
    {"bolb3b4", {20, 21}},
    {"rorsa", {22, 23, 24, 48, 64}},
    {"une", {25, 26, 27, 65}},
    {"aztro", {28, 63}},
    {"bombatech", {29}},
    {"fisto", {30, 31, 44, 59}},
    {"bolfkm7", {34, 35, 55}},
    {"k30", {36}},
    {"pote", {37, 38}},
    {"liric", {39, 53, 54}},
    {"jett", {40}},
    {"ozero", {41, 57}},
    {"pandeiro", {42, 51, 52, 58}},
    {"mancox", {45}},
    {"liricis", {46}},
    {"liric24k", {47}},
    {"bigorna", {56}},
    {"bigode", {60, 61}},
    {"back", {67}},
    {"bigode320", {68}},
    {"clipe", {69}},
    {"2sd", {70}},
};
// Keyed by car model and not by engine, so the same number can mean another sound: 6 gives
// paloso4cc as an engine and 2ps as a model.
constexpr family running_by_model[] = {
    {"2ps", {1, 6, 12, 102}},
    {"bol", {2, 8, 50, 101}},
    {"hommer", {3}},
    {"paloso", {4, 11, 24, 25}},
    {"maveco", {5}},
    {"chevas", {7, 20, 42}},
    {"bolfkm4", {9, 28, 32, 47, 58}},
    {"100f", {10}},
    {"bolb2", {13}},
    {"bolb3b4", {14, 15, 23}},
    {"rorsa", {16, 17, 41, 52}},
    {"une", {18, 53}},
    {"aztro", {19, 26, 43, 51}},
    {"pareo", {21, 38}},
    {"bombatech", {22}},
    {"fisto", {27, 37, 48}},
    {"bolfkm7", {29, 45}},
    {"k30", {30}},
    {"pote", {31}},
    {"liric", {33, 44}},
    {"jett", {34}},
    {"ozero", {35}},
    {"pandeiro", {36}},
    {"mancox", {39}},
    {"liricis", {40}},
    {"bigorna", {46}},
    {"bigode", {49}},
    {"back", {54}},
    {"bigode320", {55}},
    {"clipe", {56}},
    {"2sd", {57}},
    {"liric24k", {59}},
    {"blazao", {60}},
    {"bolfkm3", {100}},
};
// Fewer engines are named here than in the running table. Engine 59 runs as fisto, has no row
// here, and so catches with rnc_2ps_start.
constexpr family catching[] = {
    {"rnc_2ps_start", {1, 2, 3, 19}},
    {"rnc_bol_start", {4, 5, 50, 62}},
    {"rnc_hommer_start", {6, 7, 8}},
    {"rnc_paloso_start", {9, 10, 61, 66}},
    {"rnc_maveco_start", {11, 12}},
    {"rnc_chevas_start", {13, 14, 22, 23, 24, 32, 33, 34, 35, 43, 48, 49}},
    {"rnc_bolfkm3_start", {15, 16, 17}},
    {"rnc_100f_start", {18}},
    {"rnc_bolb3b4_start", {20, 21}},
    {"rnc_une_start", {25, 26, 27, 40, 64, 65}},
    {"rnc_aztro_start", {28, 51, 52, 63}},
    {"rnc_bombatech_start", {29}},
    {"rnc_fisto_start", {30, 31, 44}},
    {"rnc_k30_start", {36, 42, 55, 69}},
    {"rnc_pote_start", {37}},
    {"rnc_liric_start", {39, 46, 47, 53, 54}},
    {"rnc_ozero_start", {41, 56, 57, 71}},
    {"rnc_mancox_start", {45}},
    {"rnc_back_start", {67}},
};
// Engine 59 is back with fisto here, so a new engine has to be entered in each table by itself.
constexpr family dying[] = {
    {"rnc_2ps_shutdown", {1, 2, 3, 19}},
    {"rnc_bol_shutdown", {4, 5, 50, 62}},
    {"rnc_hommer_shutdown", {6, 7, 8}},
    {"rnc_paloso_shutdown", {9, 10, 18, 60, 66}},
    {"rnc_maveco_shutdown", {11, 12}},
    {"rnc_chevas_shutdown", {13, 14, 15, 16, 17, 22, 23, 24, 32, 33, 34, 35, 38, 43, 48, 49, 69, 70}},
    {"rnc_bolb3b4_shutdown", {20, 21}},
    {"rnc_une_shutdown", {25, 26, 27, 40, 64, 65}},
    {"rnc_aztro_shutdown", {28, 51, 52, 63}},
    {"rnc_bombatech_shutdown", {29}},
    {"rnc_fisto_shutdown", {30, 31, 44, 59}},
    {"rnc_k30_shutdown", {36, 42, 55, 58}},
    {"rnc_pote_shutdown", {37}},
    {"rnc_liric_shutdown", {39, 46, 47, 53, 54}},
    {"rnc_ozero_shutdown", {41, 56, 57, 71}},
    {"rnc_mancox_shutdown", {45}},
    {"rnc_back_shutdown", {67}},
    {"rnc_bigode320_shutdown", {68}},
};
// The first row differs from the other tables, so an engine without a row cranks with
// rnc_start_rorsa.
constexpr family cranking[] = {
    {"rnc_start_rorsa", {1, 2, 3, 19, 22, 23, 24}},
    {"rnc_start_k30", {4, 5, 20, 21, 36, 62}},
    {"rnc_start_cavaco", {6, 7, 8, 9, 10, 66}},
    {"rnc_start_v8", {11, 12, 18}},
    {"rnc_start_car", {13, 14, 25, 26, 27, 40, 42, 44, 64, 65}},
    {"rnc_start_liric", {15, 16, 17, 32, 33, 38, 43, 69, 70}},
    {"rnc_start_aztro", {28, 63}},
    {"rnc_start_bombatech", {29}},
    {"rnc_start_fisto", {30, 31}},
    {"rnc_start_bolf_km7", {34, 35}},
    {"rnc_start_pote", {37}},
    {"rnc_start_bolf_km3", {39, 46, 47}},
    {"rnc_start_ozero", {41, 71}},
    {"rnc_start_mancox", {45}},
    {"rnc_start_back", {67}},
    {"rnc_start_bigode320", {68}},
};
// clang-format on

const char* name_in(std::span<const family> families, double member) {
    // The number is compared as it is, without rounding, so 4.5 finds no row. Should a number
    // stand in two rows, the upper one wins. The test for above 0 keeps the filler slots from
    // counting as members.
    for (const family& each : families)
        if (member > 0 && std::ranges::count(each.members, member)) return each.name;
    // Zero, negative and unlisted numbers end here, so the order of the first two rows matters
    // while that of the rest does not, as long as no number repeats.
    return families[0].name;
}

// The stem bol gives rnc_bol_acell, rnc_bol_idle and rnc_bol_decell. They are returned by position
// and must keep the order of the fields in EngineSoundSet.
EngineSoundSet set_of(std::string_view stem) {
    auto named = [&](const char* what) { return sound::named(fmt::format("rnc_{}_{}", stem, what)); };
    return {named("acell"), named("idle"), named("decell")};
}

}  // namespace

EngineSoundSet GetRonco(double motor) { return set_of(name_in(running, motor)); }
// The third sound is named for these cars too, from the same pattern.
EngineSoundSet GetRoncoIA(int model) { return set_of(name_in(running_by_model, model)); }
sound GetStart(double motor) { return sound::named(name_in(catching, motor)); }
sound GetShutdown(double motor) { return sound::named(name_in(dying, motor)); }
sound GetStarting(double motor) { return sound::named(name_in(cranking, motor)); }

}  // namespace tavrelo
