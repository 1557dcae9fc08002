// The mechanic in his workshop. He greets whoever comes from town, and talks to himself when nothing happens.
#include <utility>

#include "engine/draw.h"
#include "engine/numbers.h"
#include "frame/dt.h"
#include "frame/speaker.h"
#include "places/state.h"
#include "workshop/state.h"

namespace tavrelo {

namespace {

struct vude_charac : speaker {
    vude_charac() : speaker{play_vude, "spr_vude_idle", "spr_vude_speak"} {}

    ticker _countage_vude{6 * 60 * 60};  // six minutes
    int _fala_vude = random_int(1, 2);   // which of his two remarks comes next

    void created() override {
        int _bem_vindo = random_int(1, 5);
        if (!std::exchange(workshop.namecanica, 1))
            play_vude(sound::named("snd_vude_fala_" + std::to_string(_bem_vindo)));
    }

    void step() override {
        if (_countage_vude.ticks()) {
            play_vude(_fala_vude == 1 ? sound{"snd_vude_fala_17"} : sound{"snd_vude_fala_18"});
            _fala_vude = 3 - _fala_vude;
        }
        ease(x, places.posto_menu ? xstart - 240 : xstart, 0.2);  // out from behind the fuel panel
        speaker::step();
    }

    void draw() override {
        if (workshop.vude_menu) return;
        draw_sprite("spr_vude_shadow", 0, x, y);
        draw_self();
    }
};
const object_kind<vude_charac> kind{"vude_charac"};

}  // namespace

}  // namespace tavrelo
