// The mechanic's screens, and the engine swap that waits for the dyno room.
#pragma once
#include <array>
#include <optional>
#include <string>

#include "parts/inventory.h"

namespace tavrelo {

namespace vude_flyer {
enum which { none, paint, parts };
}
namespace vude_page {
enum which { none = -1, body_kit, exhaust, wheels, spoiler, suspension, paint, tint, headlights, neon, rims, decals };
}
namespace vude_axles {
enum which { both, rear, front };
}

namespace vude_service {
enum which { none, menu, review, gearbox, limits };  // from `review` on the car is on the lift
}
namespace swap_lift {
enum stage { none, rising, working, lowering };
}
enum tyre_tab { front_tyres, rear_tyres };
enum dyno_screen { no_dyno_screen, dyno_offer, dyno_run_screen };

// The highest value in each band of 1000 rev/min, from 1000 on.
using dyno_curve = std::array<std::optional<double>, 8>;

struct workshop_state {
    // The workshop.
    vude_flyer::which vude_menu = vude_flyer::none;  // stays while one of its pages is open
    vude_page::which vude_peca = vude_page::none;
    vude_axles::which rodas_sync = vude_axles::both;  // which wheels the wheel page changes
    bool ajust_smoke = false;                         // the exhaust page moves where the smoke begins, not the pipe
    int namecanica = 0;                               // the mechanic's welcome line has played
    int pcolor = 0;                                   // the colour wheel is switched on

    // The dyno room.
    dyno_screen dyna_show = no_dyno_screen;
    int comprou_dina = 0;  // the dyno has been paid for today
    dyno_curve dyna_hp_arr, dyna_torque_arr;
    int psi_ui = 0;  // the tyre-pressure panel is open
    tyre_tab psi_aba = front_tyres;
    vude_service::which vude_revisao = vude_service::none;  // the mechanic's drawer
    swap_lift::stage dino_elevador = swap_lift::none;
    int dinamometro_pendente = 0;           // a swap request waits for confirmation
    int dinamometro_slot_index = -1;        // inventory slot of that request
    InventorySlot dinamometro_slot_struct;  // what lay in it
    double dinamometro_custo = 0;           // labour cost of that request
    std::string dinamometro_categoria;      // item category of that request
};

inline workshop_state workshop;

}  // namespace tavrelo
