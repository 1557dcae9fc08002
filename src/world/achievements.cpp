#include "world/achievements.h"

#include <algorithm>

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

constexpr const char* names[] = {"collection",
                                 "police capture",
                                 "top speed",
                                 "speed photo",
                                 "millionaire",
                                 "hundred wins",
                                 "million followers",
                                 "broken with the unit",
                                 "1500 horsepower",
                                 "3000 horsepower without nitrous",
                                 "car bought",
                                 "built turbo",
                                 "car won",
"engine lost", "engine repaired", "national title", "Armageddon title"};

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
    if (frontend.sandbox || !world.granted.insert(int(what)).second) return;
    log_info(">> Achievement: {}", names[int(what)]);
}

}  // namespace tavrelo
