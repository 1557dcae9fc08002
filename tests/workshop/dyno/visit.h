// A player who has come into the dyno room with one car.
#pragma once
#include "../visit.h"
#include "parts/inventory.h"
#include "parts/state.h"
#include "player/player.h"
#include "player/state.h"

namespace tavrelo {

struct dyno_visit : workshop_visit {
    static constexpr point door{1186, 334}, cabinet{1010, 400}, tv{620, 177}, gate{214, 336}, pump{58, 392};
    static constexpr int lift_time = 265, work_time = 1800;  // frames

    explicit dyno_visit(int model = 1, bool pixels = false) : workshop_visit{model, pixels} { enter(); }

    void enter() {
        go_to_room("Dinamometro");
        frames(5);
    }

    void click_on(std::string_view label) {
        clicks({place_of(label).value()});
        frames(2);
    }
    void visit(point hotspot) { clicks({hotspot}), frames(2); }

    // Pays the labour, and waits for the page.
    void order(std::string_view service) {
        visit(cabinet);
        click_on(service);
        click_on("YES");
        frames(lift_time + 60);
    }

    // Up to the question.
    void use(int slot) {
        inventory_use_item(slot);
        frames(12);
    }

    // From the run screen, flat out through the first gears.
    void pull() {
        hold('B', 120);
        for (int gear = 1; gear <= 3; gear++) {
            press('Q'), keys({key::shift}), release('Q');
            press('W');
            for (int i = 0; i < 600 && (i < 40 || driving.rpm < owned().rpm - 400); i++) frame();
            release('W');
        }
    }
};

}  // namespace tavrelo
