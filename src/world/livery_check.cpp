// Sponsors want to see their livery in races. Checked once a room; the race director pays by the verdict.
#include "engine/room.h"
#include "online/state.h"
#include "save/state.h"
#include "world/sponsors.h"
#include "world/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

struct livery_check : world_part {
    void step() override {
        const CarData* car = save.selected_car();
        const bool races = in_any_room({"Rua", "Praia", "Autodromo", "Avenida"}) || online.online_race;
        if (!world.patrocinio || world.patro_verify || !car || !races) return;
        world.patro_verify = accepts_livery(world.patrocinio, car->plot_index) ? 1 : -1;
    }
};
const world_part_kind<livery_check> kind{turn::livery_check};

}  // namespace

}  // namespace tavrelo
