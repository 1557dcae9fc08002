// The gas station's attendant. He comes to stand beside the fuel panel, and goes off to the pump while it runs.
#include "engine/numbers.h"
#include "frame/dt.h"
#include "frame/speaker.h"
#include "places/state.h"

namespace tavrelo {

namespace {

// His picture lies beside his place, away from the panel: at both ends he is out of sight.
constexpr double left_end = 120, middle = 640, right_end = 1150;

struct frentista : speaker {
    frentista() : speaker{play_frentista, "spr_frentista_idle", "spr_frentista_speak"} {}

    void created() override {
        visible = false;
        play_frentista.one_of(5, 8);
    }

    void step() override {
        bool comes = places.posto_menu && !visible;
        visible = places.posto_menu;
        if (places.posto_menu) how.xscale = places.posto_menu == ethanol_pump ? -1 : 1;
        double his_end = how.xscale < 0 ? right_end : left_end;
        if (comes) x = his_end;
        if (visible && !places._abastecendo) x = lerp(x, middle, dt_lerp_factor(0.5));
        else x = lerp(x, his_end, dt_lerp_factor(0.1));
        speaker::step();
    }
};
const object_kind<frentista> kind{"frentista"};

}  // namespace

}  // namespace tavrelo
