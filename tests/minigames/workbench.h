// A garage with a car of four cylinders and fuel injection, and money for every skip.
#pragma once
#include <string>
#include <utility>
#include <vector>

#include "../garage/home.h"
#include "minigames/host.h"
#include "minigames/state.h"
#include "parts/state.h"

namespace tavrelo {

struct workbench : home {
    workbench() : home{1, 2} {
        world.cash = 1e7;
        car().motor = 5, car().carburador = -1;
    }

    static CarData& car() { return save.car_data[0]; }
    static bool playing() { return !minigames.minigame.empty(); }

    // Into the first free slot, and used there.
    void use(std::string_view id, double value = 1) { use(inventory_add_item(id, value)); }
    void use(int slot) {
        inventory_use_item(slot);
        frames(until_read);
    }
    void skip() {
        click(1150, 118);
        wait_for_flash();
    }
    void wait_for_flash() { frames(31, 3); }

    using items = std::vector<std::pair<std::string, double>>;
    static items bag() {
        items found;
        for (auto& slot : parts.inventory)
            if (!slot.item_id.empty()) found.emplace_back(slot.item_id, slot.value);
        return found;
    }
};

}  // namespace tavrelo
