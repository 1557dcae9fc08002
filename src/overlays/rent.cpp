// Whoever lives under his own name pays rent: once a week, by day, wherever he is.
#include <algorithm>

#include "frame/sounds.h"
#include "frontend/state.h"
#include "overlays/state.h"
#include "world/banners.h"
#include "world/championships.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

constexpr int open_again = 1, due = 2;  // weekdays

struct rent : world_part {
    void step() override {
        bool by_day = world.hour >= 28800 && world.hour < 64800;
        if (!frontend.criou_personagem || !by_day) return;
        if (weekday(world.day) == open_again) overlays.aluguel = 0;
        if (weekday(world.day) != due || overlays.aluguel || frontend.anony) return;
        overlays.aluguel = 1;
        double amount = std::clamp(world.cash * 0.05, 0.0, 5000.0);
        if (amount == 0) return;
        world.cash -= amount;
        play_audio("snd_money");
        create<alert_aluguel>(0, 0, "System")._aluguel_value = amount;
    }
};
const world_part_kind<rent> kind{turn::rent};

}  // namespace

}  // namespace tavrelo
