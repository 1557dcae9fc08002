// The dyno's rollers, which lie under the driven wheels during a run and turn with them.
#include "catalogue/codes.h"
#include "frame/state.h"
#include "frontend/state.h"
#include "player/player.h"
#include "player/state.h"
#include "workshop/state.h"

namespace tavrelo {

namespace {

// Its y is that of the floor under the wheels.
struct vude_rollers : object {
    double _dina_kmh = 0;  // frame of the picture

    void step() override {
        if (!frontend.esc) _dina_kmh += std::abs(driving.kmh) / 10 * frame.dt;
    }

    void draw() override {
        player* car = first<player>();
        if (workshop.dyna_show != dyno_run_screen || !car || !car->record()) return;
        car_stance at = car->stance();
        double driven = car->record()->tracao;
        if (driven != front_drive) draw_sprite("spr_vude_rolo", _dina_kmh, at.rear.x, y);
        if (driven != rear_drive) draw_sprite("spr_vude_rolo", _dina_kmh, at.front.x, y);
    }
};
const object_kind<vude_rollers> kind{"vude_rollers"};

}  // namespace

}  // namespace tavrelo
