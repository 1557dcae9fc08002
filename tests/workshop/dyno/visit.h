// A player who has come into the dyno room with one car.
#pragma once
#include "../visit.h"
#include "parts/inventory.h"
#include "parts/state.h"
#include "player/player.h"
#include "player/state.h"

namespace tavrelo {

// From the run screen, flat out through the first gears.
inline void pull_on_the_dyno(headless& game) {
    game.press('B'), game.frames(120), game.release('B'), game.frame();
    for (int gear = 1; gear <= 3; gear++) {
        game.press('Q'), game.tap(key::shift), game.frames(5), game.release('Q');
        game.press('W');
        for (int i = 0; i < 600 && (i < 40 || driving.rpm < save.selected_car()->rpm - 400); i++) game.frame();
        game.release('W');
    }
}

struct dyno_visit : workshop_visit {
    static constexpr point door{1186, 334}, cabinet{1010, 400}, tv{620, 177}, gate{214, 336}, pump{58, 392};
    static constexpr int lift_time = 265, work_time = 1800;  // frames

    explicit dyno_visit(int model = 1, bool pixels = false) : workshop_visit{model, pixels} { enter(); }

    void enter() {
        go_to_room("Dinamometro");
        frames(5);
    }

    void click_on(std::string_view label) {
        frames(until_read);
        clicks({place_of(label).value()});
        frames(2);
    }
    void visit(point hotspot) { clicks({hotspot}), frames(2); }

    // Pays the labour, and waits for the page.
    void order(std::string_view service) {
        visit(cabinet);
        click_on(service);
        click_on("YES");
        frames(lift_time + 60 + until_read);
    }

    // Up to the question.
    void use(int slot) {
        inventory_use_item(slot);
        frames(12);
    }

    void pull() { pull_on_the_dyno(*this); }
};

}  // namespace tavrelo
