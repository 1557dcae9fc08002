// Sponsors want to see their livery in races. Checked once a room; the race director pays by the verdict.
#include "catalogue/wraps.h"
#include "engine/room.h"
#include "save/state.h"
#include "world/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

struct livery_check : world_part {
    void step() override {
        const CarData* car = save.selected_car();
        if (!world.patrocinio || world.patro_verify || !car || !in_any_room({"Rua", "Autodromo", "Avenida"})) return;
        constexpr int any_sponsor = 10, before_first = 13;
        bool accepted = car->plot_index == before_first + world.patrocinio || car->plot_index == any_sponsor ||
                        car->plot_index == own_picture;
        world.patro_verify = accepted ? 1 : -1;
    }
};
const world_part_kind<livery_check> kind{turn::livery_check};

}  // namespace

}  // namespace tavrelo
