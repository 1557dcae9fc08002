#include "car/exhaust.h"

#include <algorithm>

#include "car/flames.h"
#include "car/smoke.h"
#include "engine/numbers.h"
#include "engine/object.h"
#include "engine/room.h"
#include "frontend/state.h"
#include "player/player.h"
#include "player/state.h"
#include "save/state.h"

namespace tavrelo {

namespace {

// Between lean and rich; below the lower end fuel burns in the exhaust.
struct window {
    double low, high;
};
enum load { idling, boosted, pulling };

// By fuel, gasoline first, and load.
constexpr window lambda_windows[4][3] = {
    {{1.01, 1.09}, {0.79, 0.85}, {0.83, 0.89}},
    {{0.97, 1.03}, {0.77, 0.83}, {0.82, 0.87}},
    {{0.94, 1.01}, {0.73, 0.78}, {0.76, 0.83}},
    {{0.89, 0.96}, {0.65, 0.71}, {0.69, 0.75}},
};
constexpr window afr_windows[4][3] = {
    {{14.99, 15.88}, {11.76, 12.35}, {12.35, 12.94}},
    {{8.82, 9.18}, {7.02, 7.38}, {7.47, 7.74}},
    {{6.08, 6.4}, {4.74, 4.99}, {4.99, 5.25}},
    {{1.53, 1.61}, {1.12, 1.19}, {1.19, 1.26}},
};

load load_now() {
    if (driving.rpm < 1500) return idling;
    return driving.turbo_pressure >= 0.2 ? boosted : pulling;
}

// How much too rich: 0 inside the window, 1 one and a half widths below it.
double exhaust_rich_factor(double value, const window& good) {
    return std::clamp((good.low - value) / (std::max(good.high - good.low, 0.001) * 1.5), 0.0, 1.0);
}

bool happens(double share) { return random_real(0, 1) < share; }

// A puff now and then, more of them with speed.
bool puffs_at(double rpm) {
    constexpr int most = 10;  // of all cars together
    return count<smoke>() < most && happens(0.2 * std::clamp(rpm / 8000, 0.0, 1.0));
}

smoke& blow(const ExhaustPos& pipe, std::string_view layer, double alpha, sprite picture = "spr_smoke",
            double size = 1) {
    smoke& made = create<smoke>(pipe.x, pipe.y, layer);
    made.picture = picture;
    made.how.alpha = alpha, made.how.xscale = made.how.yscale = size;
    return made;
}

// The puff itself becomes a small one at high speed.
void exhaust_flame(const ExhaustPos& pipe, std::string_view layer, smoke& made, double factor) {
    if (driving.kmh > 120) {
        made.picture = "spr_new_explo";
        made.how.xscale = made.how.yscale = 0.3;
        return;
    }
    fogo& flame = create<fogo>(pipe.x, pipe.y, layer);
    double size = (0.25 + driving.litros / 10) * (0.5 + factor);
    if (driving.key_nitrous) {
        size += driving.build.nitro_charge / 5;
        flame.picture = "spr_labareda_azul";
    }
    size = std::clamp(size, 0.0, 1.0);
    flame.how = {-size, size, pipe.angle};
}

// Each pair: at half of the part's health, and when nothing is left of it.
struct soot {
    double chance[2], alpha[2], size[2];
};
void blow_soot(const ExhaustPos& pipe, std::string_view layer, double health, const soot& how) {
    double wear = std::clamp(1 - health / 50, 0.0, 1.0);
    auto between = [&](const double(&ends)[2]) { return lerp(ends[0], ends[1], wear); };
    if (happens(between(how.chance))) blow(pipe, layer, between(how.alpha), "spr_smoke5", between(how.size));
}

// Some puffs burn, and some are the last.
void smoke_by_speed(const ExhaustPos& pipe, std::string_view layer, const CarData& car) {
    if (!puffs_at(driving.rpm)) return;
    bool nitrous = driving.key_nitrous && car.nitro_capacity > 0 && car.nitro;
    smoke& made = blow(pipe, layer, 0.5, nitrous ? sprite{"spr_smoke_nitro"} : sprite{"spr_smoke"});

    double flame = -1;
    bool no_throttle = !driving.key_up || driving.clutch != 0;
    if ((no_throttle && driving.rpm > car.rpm / 1.2) || driving.two_step) flame = 0.5;
    if (car.fuel >= 1 && car.fuel <= 4) {
        auto fuel = std::size_t(car.fuel) - 1;
        const window &lambda = lambda_windows[fuel][load_now()], &afr = afr_windows[fuel][load_now()];
        if (car.velkarotech && driving.rpm >= 1250 && !driving.key_up && driving.lambda < lambda.low)
            flame = std::max(flame, exhaust_rich_factor(driving.lambda, lambda));
        if (car.carburador > 0 && driving.afr > afr.high) {
            made.picture = "spr_smoke5";
            made.how.xscale = made.how.yscale = 0.75;
            if (driving.rpm < 2000 && !driving.key_up && chance(30)) driving.engine = false;
        } else if (car.carburador > 0 && !driving.key_up && driving.afr < afr.low) {
            flame = std::max(flame, exhaust_rich_factor(driving.afr, afr));
        }
    }
    if (flame >= 0) exhaust_flame(pipe, layer, made, flame);
}

}  // namespace

void smoke_behind(const car_state& car, const placed_part& pipe) {
    if (in_any_room({"Quorbin", "Cutsene_Rua"}) || !puffs_at(car.rpm)) return;
    blow({pipe.x, pipe.y, 0}, in_room("Avenida") ? "Efeitos2" : "IA", 0.5,
         car.key_nitrous ? sprite{"spr_smoke_nitro"} : sprite{"spr_smoke"}, 0.5);
}

ExhaustPos get_exhaust_pos() {
    player* driver = first<player>();
    if (!driver) return {};
    placed_part pipe = driver->stance().smoke;
    return {pipe.x, pipe.y, pipe.how.angle};
}

void draw_exhaust_fx(std::string_view layer) {
    const CarData* car = save.selected_car();
    if (!car || !driving.engine || frontend.esc) return;
    ExhaustPos pipe = get_exhaust_pos();
    smoke_by_speed(pipe, layer, *car);
    if (!driving.key_up) return;
    if (driving.key_next && driving.key_clutch) exhaust_flame(pipe, layer, blow(pipe, layer, 0.5), 0.5);
    if (car->vcabecote < 50) blow_soot(pipe, layer, car->vcabecote, {{0.02, 0.25}, {0.3, 0.8}, {0.5, 1.2}});
    if (car->vturbo < 50 && car->turbo) blow_soot(pipe, layer, car->vturbo, {{0.03, 0.35}, {0.4, 1}, {0.6, 1.5}});
}

}  // namespace tavrelo
