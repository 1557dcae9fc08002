/*
 * Makes the smoke, soot and flames at a tailpipe out of revs, mixture, nitrous and wear. One entry
 * point gives a plain small puff; the other also reads the record and adds flames and the soot of
 * worn parts. Ordinary puffs are drawn by chance, and most flames grow out of such a puff, so they
 * share its odds. The fuller path does more than draw: a carburettor set too lean can stop the
 * engine from here.
 */
#include "car/exhaust.h"

#include <algorithm>

#include "car/flames.h"
#include "car/mixture.h"
#include "car/smoke.h"
#include "car/stages.h"
#include "engine/numbers.h"
#include "engine/object.h"
#include "engine/room.h"
#include "frontend/state.h"

namespace tavrelo {

namespace {

engine_load load_of(const car_state& car) {
    // Low revs count as idling even under boost.
    if (car.rpm < 1500) return engine_load::idling;
    return car.turbo_pressure >= 0.2 ? engine_load::boosted : engine_load::pulling;
}

// How much too rich: 0 inside the window, 1 one and a half widths below it.
double exhaust_rich_factor(double value, const mixture_window& good) {
    // With a window from 0.8 to 0.9, a value of 0.725 gives 0.5. The least width of 0.001 avoids a
    // division by zero when both ends are equal.
    return std::clamp((good.low - value) / (std::max(good.high - good.low, 0.001) * 1.5), 0.0, 1.0);
}

// A puff now and then, more of them with speed.
bool puffs_at(double rpm) {
    constexpr int most = 10;  // of all cars together
    // The odds grow in step with the revs: 0.1 at 4000, and no more than 0.2 from 8000 on.
    return count<smoke>() < most && happens(0.2 * std::clamp(rpm / 8000, 0.0, 1.0));
}

// Hands the puff back so that the caller can still change its picture and size.
smoke& blow(const placed_part& pipe, std::string_view layer, double alpha, sprite picture = "spr_smoke",
            double size = 1) {
    smoke& made = create<smoke>(pipe.x, pipe.y, layer);
    made.picture = picture;
    made.how.alpha = alpha, made.how.xscale = made.how.yscale = size;
    return made;
}

// Each pair: at half of the part's health, and when nothing is left of it.
struct soot {
    double chance[2], alpha[2], size[2];
};

struct exhaust {
    vehicle& body;
    const CarData& record;
    const placed_part& pipe;
    std::string_view layer;
    // Set from body, which therefore has to be declared above it.
    car_state& car = body.state();

    // The puff itself becomes a small one at high speed.
    void exhaust_flame(smoke& made, double factor) const {
        if (car.kmh > 120) {
            made.picture = "spr_new_explo";
            made.how.xscale = made.how.yscale = 0.3;
            return;
        }
        fogo& flame = create<fogo>(pipe.x, pipe.y, layer);
        flame.car = &body;
        flame.muted = record.cut_off;
        // Two litres at a factor of 0.5 give 0.45. A factor of 0 still leaves half of the base
        // size.
        double size = (0.25 + car.litros / 10) * (0.5 + factor);
        if (car.key_nitrous) {
            size += car.build.nitro_charge / 5;
            flame.picture = "spr_labareda_azul";
        }
        flame.how = {-share(size), share(size), pipe.how.angle};
    }

    void blow_soot(double health, const soot& how) const {
        // Health 50 gives the first value of a pair and 0 the second; at 25, a chance from 0.02 to
        // 0.25 comes to 0.135.
        auto between = [&](const double(&ends)[2]) { return lerp(ends[0], ends[1], share(1 - health / 50)); };
        if (health < 50 && happens(between(how.chance)))
            blow(pipe, layer, between(how.alpha), "spr_smoke5", between(how.size));
    }

    // Some puffs burn, and some are the last.
    void smoke_by_speed() const {
        if (!puffs_at(car.rpm)) return;
        bool nitrous = car.key_nitrous && record.nitro_capacity > 0 && record.nitro;
        smoke& made = blow(pipe, layer, 0.5, nitrous ? sprite{"spr_smoke_nitro"} : sprite{"spr_smoke"});

        // Below zero means no flame, since 0 is already a small one.
        double flame = -1;
        bool no_throttle = !car.key_up || car.clutch != 0;
        // Off the throttle or on the clutch, a rev limit of 6000 burns above 5000.
        if ((no_throttle && car.rpm > record.rpm / 1.2) || car.two_step) flame = 0.5;
        const mixture_window &lambda = lambda_window(record.fuel, load_of(car)),
                             &afr = afr_window(record.fuel, load_of(car));
        if (record.velkarotech && car.rpm >= 1250 && !car.key_up && car.lambda < lambda.low)
            flame = std::max(flame, exhaust_rich_factor(car.lambda, lambda));
        if (record.carburador > 0 && car.afr > afr.high) {
            made.picture = "spr_smoke5";
            made.how.xscale = made.how.yscale = 0.75;
            // Only a lean engine at low revs with the throttle closed can die here.
            if (car.rpm < 2000 && !car.key_up && chance(30)) stop_engine(car, record);
        } else if (record.carburador > 0 && !car.key_up && car.afr < afr.low) {
            flame = std::max(flame, exhaust_rich_factor(car.afr, afr));
        }
        if (flame >= 0) exhaust_flame(made, flame);
    }
};

}  // namespace

void smoke_behind(const car_state& car, const placed_part& pipe) {
    // No test of the engine is needed, as zero revs give zero odds.
    if (in_any_room({"Quorbin", "Cutsene_Rua"}) || !puffs_at(car.rpm)) return;
    blow(pipe, in_room("Avenida") ? "Efeitos2" : "IA", 0.5,
         car.key_nitrous ? sprite{"spr_smoke_nitro"} : sprite{"spr_smoke"}, 0.5);
}

void draw_exhaust_fx(vehicle& body, const CarData& record, const placed_part& pipe, std::string_view layer) {
    const exhaust out{body, record, pipe, layer};
    if (!out.car.engine || frontend.esc) return;
    out.smoke_by_speed();
    // The engine may have been stopped just above, but only with the throttle closed, so this
    // return covers that case too.
    if (!out.car.key_up) return;
    // Shifting with the throttle open burns on each call, without the odds and without the limit
    // on puffs.
    if (out.car.key_next && out.car.key_clutch) out.exhaust_flame(blow(pipe, layer, 0.5), 0.5);
    out.blow_soot(record.vcabecote, {{0.02, 0.25}, {0.3, 0.8}, {0.5, 1.2}});
    // A worn turbo smokes more often, thicker and larger than a worn head, and both can add soot
    // in one call.
    if (record.turbo) out.blow_soot(record.vturbo, {{0.03, 0.35}, {0.4, 1}, {0.6, 1.5}});
}

}  // namespace tavrelo
