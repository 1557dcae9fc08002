/*
 * Hands out achievements, either when other code calls grant() or when a watch, run step by step,
 * finds a condition met in the save, world, race or driving state. Both ways end in grant(), where
 * world.granted lets each achievement through once, so the watch may report the same one again and
 * again.
 */
#include "world/achievements.h"

#include <algorithm>

#include "engine/game_services.h"
#include "engine/log.h"
#include "engine/room.h"
#include "frontend/state.h"
#include "player/state.h"
#include "race/state.h"
#include "save/state.h"
#include "world/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

// As the account knows them, in the order of `achievement`.
constexpr const char* ids[] = {
    "collection",        "police_capture",   "top_speed",       "speed_photo",    "millionaire",      "hundred_wins",
    "million_followers", "broken_with_unit", "hp_1500",         "hp_3000_pure",   "car_bought",       "built_turbo",
    "car_won",           "engine_lost",      "engine_repaired", "national_title", "armageddon_title",
};
// armageddon_title is 16, so 17 names are needed. Only the count is checked: two swapped names
// would still compile.
static_assert(std::size(ids) == int(achievement::armageddon_title) + 1);

// All four models must be in save.vehicles at the same time; two of one do not make up for
// another.
bool owns_collection() {
    return std::ranges::all_of(std::array{4, 11, 24, 25},
                               [](int model) { return std::ranges::count(save.vehicles, model); });
}

struct achievement_watch : world_part {
    void step() override {
        if (in_any_room({"Start", "Menu"})) return;
        auto watch = [](achievement what, bool reached) {
            if (reached) grant(what);
        };
        watch(achievement::collection, owns_collection());
        watch(achievement::millionaire, world.cash >= 1e6);
        watch(achievement::million_followers, world.moral >= 1e6);
        watch(achievement::hundred_wins, race.vitorias >= 100);

        // The checks above need no car; those below read the selected one.
        const CarData* car = save.selected_car();
        if (!car) return;
        bool on_the_road = in_any_room({"Rua", "Avenida", "Autodromo"});
        watch(achievement::top_speed, on_the_road && driving.kmh >= 399);
        watch(achievement::broken_with_unit, on_the_road && driving.quebrado && car->velkarotech == 1);
        bool measured = in_room("Dinamometro");
        watch(achievement::hp_1500, measured && driving.hp >= 1500);
        watch(achievement::hp_3000_pure, measured && driving.hp >= 3000 && driving.piston == 8 && !car->nitro);
    }
};
const world_part_kind<achievement_watch> kind{turn::achievements};

}  // namespace

void grant(achievement what) {
    // Free mode is tested first, so that it leaves no mark in world.granted. The mark is made
    // before the unlock, whose result decides only whether a line is logged.
    if (frontend.sandbox || !world.granted.insert(int(what)).second) return;
    if (unlock_achievement(ids[int(what)])) log_info(">> Achievement: {}", ids[int(what)]);
}

}  // namespace tavrelo
