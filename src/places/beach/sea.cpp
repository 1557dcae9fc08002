// Waves come one at a time, along the whole shore at once, and quicker in the rain.
#include <cmath>

#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frontend/state.h"
#include "places/beach/state.h"
#include "places/street.h"
#include "player/driven_car.h"
#include "world/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

struct waves : world_part {
    double _delay_onda = 0;

    waves() { beach = {}; }

    void step() override {
        if (!in_room("Praia") || beach.onda || frontend.esc) return;
        _delay_onda = approach(_delay_onda, 0, 0.05 * frame.dt);
        const bool rains = frame.weather == rain_weather;
        if (_delay_onda > 0 || !beach.wave || !chance(rains ? 70 : 30)) return;
        beach.onda = true;
        beach.pace = random_real(rains ? 1 : 0.5, 1.5);
        _delay_onda = 3;
        if (random_int(1, 15) <= 4) play_audio("snd_ondas");
    }
};
const world_part_kind<waves> waves_kind{turn::beach};

// The water's edge: it runs up the sand and back, and its foam comes and goes.
struct praia_areia : street_strip {
    bool _chosen = false;  // this one says when the wave is over
    bool _nowave = false;  // this one lies still
    double rolled = 0;     // share of the wave

    void created() override {
        street_strip::created();
        picture = "spr_praia_mar";
    }

    void step() override {
        constexpr double frames_of_wave = 200;
        if (frontend.esc) return;
        rolled = beach.onda && !_nowave ? rolled + beach.pace * frame.dt / frames_of_wave : 0;
        if (rolled >= 1 && _chosen) beach.onda = false;
        if (rolled >= 1) rolled = 0;
    }

    // It comes quickly and leaves slowly.
    void draw() override {
        const double reach = std::pow(std::sin(std::numbers::pi * std::pow(rolled, 0.7)), 2);
        how.yscale = 1 + 0.55 * reach;
        street_strip::draw();
    }
};
const object_kind<praia_areia> shore_kind{"praia_areia",
                                          {{"_chosen", &praia_areia::_chosen}, {"_nowave", &praia_areia::_nowave}}};

// No new wave comes while the car is on this stretch of the road.
struct praia_wave : object {
    double width = 0;

    void step() override {
        const object* car = first<driven_car>();
        if (car && !frontend.esc) beach.wave = car->bounds().right < x || car->bounds().left > x + width;
    }
};
const object_kind<praia_wave> zone_kind{"praia_wave", {{"width", &praia_wave::width}}};

}  // namespace

}  // namespace tavrelo
