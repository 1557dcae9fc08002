// The mechanic's screens, and the engine swap that waits for the dyno room.
#pragma once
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

constexpr int dyno_run_screen = 2;

struct workshop_state {
    // The workshop.
    vude_flyer::which vude_menu = vude_flyer::none;  // stays while one of its pages is open
    vude_page::which vude_peca = vude_page::none;
    vude_axles::which rodas_sync = vude_axles::both;  // which wheels the wheel page changes
    int ajust_smoke = 0;                              // the exhaust page moves: 0 the pipe, 1 where its smoke begins
    int namecanica = 0;                               // the mechanic's welcome line has played
    int pcolor = 0;                                   // the colour wheel is switched on

    // The dyno room.
    int dyna_show = 0;                      // dyno screen: 0 hidden, 1 purchase offer, 2 run screen
    int comprou_dina = 0;                   // the dyno has been paid for today
    int psi_ui = 0;                         // the tyre-pressure panel is open
    int dino_elevador = 0;                  // lift state of the engine-swap job, 0 none
    double dino_timer = 0;                  // frames since the swap job began
    double dino_verde = 0;                  // opacity of the green flash at the start of the swap job
    int dinamometro_pendente = 0;           // a swap request waits for confirmation
    int dinamometro_slot_index = -1;        // inventory slot of that request
    InventorySlot dinamometro_slot_struct;  // what lay in it
    double dinamometro_custo = 0;           // labour cost of that request
    std::string dinamometro_categoria;      // item category of that request
};

inline workshop_state workshop;

}  // namespace tavrelo
