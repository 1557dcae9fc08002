// The mechanic's screens, and the engine swap that waits for the dyno room.
#pragma once
#include <string>

namespace tavrelo {

struct workshop_state {
    int dyna_show = 0;                  // dyno screen: 0 hidden, 1 purchase offer, 2 run screen
    int comprou_dina = 0;               // the dyno has been paid for today
    int vude_menu = 0;                  // workshop flyer open: 0 none, 1 paint, 2 parts
    int vude_peca = -1;                 // workshop page open, -1 none
    int vude_escape_sel = 0;            // exhaust selected on the exhaust page
    int vude_escape_og = 0;             // exhaust the car had when that page opened
    int ajust_smoke = 0;                // the exhaust page moves: 0 the pipe, 1 where its smoke begins
    int plot_type = 0;                  // decal page tab: 0 built-in, 1 imported
    int rodas_sync = 0;                 // wheel page axle choice: 0 both, 1 rear, 2 front
    int namecanica = 0;                 // the mechanic's welcome line has played
    int psi_ui = 0;                     // the tyre-pressure panel is open
    int dino_elevador = 0;              // lift state of the engine-swap job, 0 none
    double dino_timer = 0;              // frames since the swap job began
    double dino_verde = 0;              // opacity of the green flash at the start of the swap job
    int dinamometro_pendente = 0;       // a swap request waits for confirmation
    int dinamometro_slot_index = -1;    // inventory slot of that request
    double dinamometro_custo = 0;       // labour cost of that request
    std::string dinamometro_categoria;  // item category of that request
};

inline workshop_state workshop;

}  // namespace tavrelo
