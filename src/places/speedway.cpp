// The speedway: its strip, pits, stands and crowd. Like the street, it is drawn where the view is and has no end.
#include <algorithm>
#include <cmath>

#include "car/physics.h"
#include "engine/audio.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/effects.h"
#include "frame/light.h"
#include "frame/state.h"
#include "frontend/state.h"
#include "places/street.h"
#include "player/driven_car.h"
#include "race/state.h"
#include "world/clock.h"

namespace tavrelo {

namespace {

bool near_the_view(const object& prop) { return std::abs(prop.x - view.x) < 2 * view.width; }

// Wall and strip. It also puts the sky and the grass in front into the light of the hour.
struct autodromo_1 : street_strip {
    void created() override {
        picture = is_night() ? sprite{"spr_autodromo_chao3_bckp"} : sprite{"spr_autodromo_chao2_bckp"};
        for (const char* name : {"AutodromoFundo", "Grama_Frente"})
            if (room_layer* painted = find_layer(name)) painted->frame = is_night();
    }
};
const object_kind<autodromo_1> ground_kind{"autodromo_1"};

// The wood, which is far enough away to pass at half the speed.
struct autodromo2 : street_strip {
    void draw() override {
        xstart = view.x / 2;
        street_strip::draw();
    }
};
const object_kind<autodromo2> wood_kind{"autodromo2"};

// What stands behind the wall: floodlights from end to end, and tents, boards and banks from the object's x on.
struct autodromo_beira : street_strip {
    void draw() override {
        constexpr double between_masts = 1280, first = 320, glow = 130;
        picture = "spr_autodromo_mastro";
        for (x = first + std::floor((view.x - first) / between_masts) * between_masts; x < view.x + view.width + glow;
             x += between_masts)
            DrawSelfWithMotionBlur(*this);

        static constexpr street_piece things[] = {
            {"spr_autodromo_barranco", 520}, {"spr_autodromo_placa_1", 340}, {"spr_autodromo_lanche", 330},
            {"spr_autodromo_fiscal", 200},   {"spr_autodromo_placa_2", 340}, {"spr_autodromo_tenda", 380},
        };
        draw_row(things, 40, 220, xstart);
    }
};
const object_kind<autodromo_beira> trackside_kind{"autodromo_beira"};

// A building that the room places.
struct autodromo : street_strip {
    void draw() override {
        if (near_the_view(*this)) DrawSelfWithMotionBlur(*this);
    }
};
const object_kind<autodromo> building_kind{"autodromo"};

// A grandstand stays sharp at any speed.
struct autodromo_arq : object {
    void created() override { picture = is_night() ? sprite{"spr_autodromo_arq2"} : sprite{"autodromo_arq"}; }
    void draw() override {
        if (near_the_view(*this)) draw_self();
    }
};
const object_kind<autodromo_arq> stand_kind{"autodromo_arq"};

// The crowd at the start. It is heard from 1000 px away, and those at the wall jump once the lights are running.
class torcida : public object {
  public:
    void step() override {
        if (!frontend.esc) {
            glide(excitement, race._show_time != waiting_at_line, 0.05);
            beat += frame.dt * lerp(0.06, 0.16, excitement);
        }
        const object* car = first<driven_car>();
        if (!car) return;
        constexpr sound cheering = "snd_torcida";
        if (!is_playing(cheering)) {
            set_gain(cheering, 0);
            play(cheering, {.loop = true});
        }
        double nearness = frontend.esc ? 0 : share(1 - std::hypot(car->x - x, car->y - y) / 1000);
        set_gain(cheering, std::min(frontend.audio * nearness * 1.5, 1.0), 300);
    }

    void draw() override {
        if (!near_the_view(*this)) return;
        constexpr int fans = 17, looks = 6;
        lit floodlit{room_light()};
        for (int fan = 0; fan < fans; fan++) {
            double own = hashed_share(fan + 0.5), swing = std::sin(beat * lerp(0.8, 1.2, own) + 40 * own);
            bool cheers = swing > lerp(0.85, -0.3, excitement);
            draw_sprite("spr_torcida", 2 * (fan * 5 % looks) + cheers, x - 780 + 58 * fan + 30 * own,
                        y - lerp(2, 14, excitement) * std::max(0.0, swing));
        }
    }

  private:
    double excitement = 0;  // 0..1
    double beat = 0;        // radians
};
const object_kind<torcida> crowd_kind{"torcida"};

}  // namespace

}  // namespace tavrelo
