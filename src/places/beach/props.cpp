// What stands along the beach. Each picture has a frame by day and one by night.
#include <algorithm>
#include <cmath>

#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/dt.h"
#include "frame/effects.h"
#include "frame/weather.h"
#include "places/street.h"
#include "player/driven_car.h"
#include "player/state.h"
#include "world/clock.h"

namespace tavrelo {

namespace {

// Sand, promenade and road. It brings the night to what lies behind it.
struct praia_chao : street_strip {
    void created() override {
        street_strip::created();
        if (room_layer* far = find_layer("PraiaFundo")) far->frame = image;
        if (room_layer* city = find_layer("City"); city && image) city->background = "spr_ferrovelho_city_4";
    }
};
const object_kind<praia_chao> ground_kind{"praia_chao"};

struct praia_grama : street_strip {};
const object_kind<praia_grama> grass_kind{"praia_grama"};

struct beach_prop : object {
    double every = 0;  // px after which it stands there again, all along the road; 0: there is only one

    void created() override { image = is_night(); }

    void draw() override {
        const double reach = std::abs(picture.width() * how.xscale) + 300;
        const double left = view.x - reach, right = view.x + view.width + reach;
        if (every > 0)
            for (x = xstart + std::ceil((left - xstart) / every) * every; x < right; x += every) draw_one();
        else if (x > left && x < right) draw_one();
    }

  protected:
    virtual void draw_one() { DrawSelfWithMotionBlur(*this); }
};
template <class Prop>
struct prop_kind : object_kind<Prop> {
    prop_kind(std::string_view name) : object_kind<Prop>{name, {{"every", &Prop::every}}} {}
};

struct praia_poste : beach_prop {
    void draw_one() override {
        if (image) draw_sprite("spr_rua_luz", 0, x - 85, y + 20);
        beach_prop::draw_one();
    }
};

// Light that is only seen by night.
struct beach_glow : beach_prop {
    void created() override { visible = is_night(); }
};

// The wind bends its top most and its foot not at all. Who drives past does not notice.
struct swaying_prop : beach_prop {
    double tempo = random_real(0, 100), vel_vento = random_real(0.8, 1.2);
    double anim_peso = 1;  // how much it sways, 0..1

    static double wind() { return sky.vento + sky.vento_rajada * sky.vento * 0.8; }

    void step() override {
        anim_peso = lerp(anim_peso, driving.kmh <= 35, dt_lerp_factor(0.05));
        if (anim_peso > 0.01) tempo += std::min(frame.dt * 1000 / 60, 50.0) * 0.003 * vel_vento * (0.7 + 0.3 * wind());
    }

    void draw_one() override {
        if (anim_peso < 0.01) return beach_prop::draw_one();
        constexpr int fatias = 16;
        const double height = picture.height(), fatia_h = std::ceil(height / fatias);
        const double amplitude = 20 * wind() * anim_peso, push = sky.vento_rajada * sky.vento * 10 * anim_peso;
        for (double top = 0; top < height; top += fatia_h) {
            const double up = 1 - top / height;
            const double sway = std::sin(tempo + 2 * up) + 0.25 * std::sin(3.1 * tempo + 5 * up);
            const double aside = (sway * amplitude + push) * std::pow(up, 2.5);
            draw_sprite_part(picture, image, 0, top, picture.width(), std::min(fatia_h + 1, height - top),
                             x + (aside - picture.origin_x()) * how.xscale, y + (top - picture.origin_y()) * how.yscale,
                             how);
        }
    }
};

// It stands before the road, and lets the car be seen through it. The hotel fades with it.
struct praia_hotelreis : beach_prop {};
struct praia_predio : beach_prop {
    void end_step() override {
        const object* car = first<driven_car>();
        auto hides_car = [&](const object* house) {
            const box ahead = car->bounds(), walls = house->bounds();
            return ahead.right + driving.hspd > walls.left && ahead.left + driving.hspd < walls.right;
        };
        bool hidden = false;
        for (const praia_predio* each : all<praia_predio>()) hidden |= car && hides_car(each);
        how.alpha = hidden ? 0.5 : 1;
        for (praia_hotelreis* each : all<praia_hotelreis>()) each->how.alpha = how.alpha;
    }
};

const prop_kind<beach_prop> plain_kinds[] = {{"praia_farol"}, {"praia_shop"}, {"praia_prop"}};
const prop_kind<beach_glow> glow_kinds[] = {
    {"praia_hotelreis_brilho"}, {"praia_hotelreis_central"}, {"praia_prdl_pilar"}};
const prop_kind<swaying_prop> tree_kinds[] = {{"praia_arvore"}, {"praia_palm"}};
const prop_kind<praia_poste> lamp_kind{"praia_poste"};
const prop_kind<praia_predio> house_kind{"praia_predio"};
const prop_kind<praia_hotelreis> hotel_kind{"praia_hotelreis"};

}  // namespace

}  // namespace tavrelo
