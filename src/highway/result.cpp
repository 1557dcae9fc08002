// The end of a run on the highway: the phone with what it has brought, the speed camera's evidence, and the ways on.
#include <fmt/format.h>

#include <utility>

#include "catalogue/labels.h"
#include "engine/room.h"
#include "frame/colours.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "frontend/state.h"
#include "highway/state.h"
#include "player/state.h"
#include "race/phone.h"
#include "race/result_screen.h"
#include "race/state.h"
#include "save/state.h"
#include "team/state.h"
#include "world/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

constexpr text8 seized{"SEU VEÍCULO FOI APREENDIDO",       "YOUR VEHICLE HAS BEEN SEIZED",
                       "TU VEHÍCULO HA SIDO INCAUTADO",    "IL TUO VEICOLO È STATO SEQUESTRATO",
                       "VOTRE VÉHICULE PART EN FOURRIÈRE", "你的车辆已被扣押",
                       "ВАША МАШИНА НА ШТРАФСТОЯНКЕ",      "車両が押収されました"};

constexpr point ways_place{1060, 560};

// A positive slide moves the phone down, while the evidence and the seizure line subtract it and
// move up, so the two sides travel in opposite directions.
void draw_phone(double slide) {
    lock_screen phone{{205, 362 + slide}};
    const double money = highway._phone_money;
    // This matters just for a loss: in the speed camera mode the money goes to the authority,
    // otherwise to the rival.
    const bool fined = world.rodovia_mode == highway_mode::speed_camera;
    if (money > 0) phone.money_received(highway._name_touge, money);
    else if (money < 0) phone.money_sent(fined ? "D.T. Baianópolis" : highway._name_touge, money);
    else phone.no_money();
    // The first flag is also true for a lost run that still brought followers.
    phone.followers(!race.lose || highway._phone_moral > 0, highway._phone_moral, !race.bloom);
}

void draw_evidence(const CarData& record, double slide) {
    const double x = 1000, y = 115 - slide;
    draw_sprite("spr_plate", 0, x, y, {2, 2});
    draw_text_t_color(x + 20, y + 3, record.plate, 0.95, 0.95, 0, black, {.face = &Montserrat_BIG});
    const lettering large{.face = &Montserrat_Italic2, .width = 480};
    draw_text_outline_transformed(x, y + 125, Names(), black, white, 2, 0.8, 0.8, large);
    // int() cuts the fraction off, so 219.9 is shown as 219.
    draw_text_outline_transformed(x, y + 180, fmt::format("{} KM/H", int(highway.radar_kmh)), black, amber, 3, 1.3, 1.3,
                                  large);
}

// Draws from what the run has left in `highway`, and changes nothing there but the `scored` flag.
struct highway_phone : world_part {
    result_screen screen;

    void draw_screen() override {
        const CarData* record = save.selected_car();
        if (!in_room("Avenida") || frontend.esc || team.emp_watch || !record) return;
        // Reading the flag clears it, so one result flashes once. As this comes after the return
        // above, a result scored while the menu is open keeps its flash until the menu closes.
        if (std::exchange(highway.scored, false)) screen.flash();
        // Until the screen has begun to appear, neither the phone nor the buttons are drawn.
        if (!screen.appear()) return;
        draw_phone(screen.slide());
        // A speed of 0 means that no photo was taken, so there is nothing to show.
        if (highway.radar_kmh > 0) draw_evidence(*record, screen.slide());
        // A car with patio set cannot go for another run, so the garage is the one way on.
        if (record->patio) screen.offer({way_to_garage()}, ways_place);
        else screen.offer({way_to_retry(), way_to_garage()}, ways_place);
        if (highway.capturado)
            draw_text_outline(ways_place.x, ways_place.y + 105 - screen.slide(), seized(), black, gold, 2,
                              {.width = 410});
    }
};
const world_part_kind<highway_phone> kind{turn::highway_phone};

}  // namespace

}  // namespace tavrelo
