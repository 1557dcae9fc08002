/*
 * Builds the CarConfig of a model from one constant table of marks, in two sizes. in_player_size
 * takes the marks unscaled, and get_car_config and get_car_config_RODOVIA then change single
 * values; get_car_config_HISTORY goes through the latter. get_car_config_ia shrinks the same marks
 * by the ratio of two scales, except for wheels and lift that were placed by hand. Nothing is kept
 * between calls, so they may come in any order.
 */
#include "render/car_config.h"

#include <algorithm>
#include <cmath>

#include "car/car_state.h"
#include "catalogue/codes.h"

namespace tavrelo {

namespace {

// What the drawing of a model says; see car_drawing.h among the tools.
struct car_places {
    int model;
    sprite body, misc, misc2, vidros, susp, aero;
    double scale, lift;
    double rear, front, hub, wheel;
    double tail, sill;
    point seat, headlight, taillight, blower, intercooler;
    double kit_lifts[4];
    double front_beam, rear_beam, beam_alpha;
    bool shows_engine;
};

constexpr car_places places[] = {
#include "car_places.inc"
};

// Null for an id without a row; callers test for it and fall back on a bare record or a scale of
// 1.
const car_places* places_of(int model) {
    auto found = std::ranges::find(places, model, &car_places::model);
    return found == std::end(places) ? nullptr : found;
}

using enum car_layer;
// A config holds a span over one of these lists, not a copy, so they must outlive it; as constants
// of the namespace they do. Only the first two have the plot layer.
constexpr car_layer wrap_under_windows[] = {misc2, susp, exaust, wheels, seat, charac, body, plot, vidros, misc, aero};
constexpr car_layer wrap_over_windows[] = {misc2, susp, exaust, wheels, seat, charac, vidros, body, plot, misc, aero};
constexpr car_layer windows_on_body[] = {misc2, susp, exaust, wheels, seat, charac, body, vidros, misc, aero};
constexpr car_layer windows_under_body[] = {misc2, susp, exaust, wheels, seat, charac, vidros, body, misc, aero};
constexpr car_layer details_under_body[] = {misc2, susp, exaust, wheels, seat, charac, vidros, misc, body, aero};

bool between(int model, int first, int last) { return model >= first && model <= last; }

// The draw order stays empty, yet blower and inter hold a value, so whoever tests them finds a
// place even without a model.
CarConfig without_car() {
    CarConfig config;
    config.blower = {182, -7};
    config.inter = {270, 49};
    config.wheeliebar_x = -285;
    return config;
}

CarConfig with_sprites(const car_places& at) {
    CarConfig config;
    config.misc2_sprite = at.misc2;
    config.susp_sprite = at.susp;
    config.body_sprite = at.body;
    config.vidros_sprite = at.vidros;
    config.misc_sprite = at.misc;
    config.aero_sprite = at.aero;
    return config;
}

// The mouth of the stock exhaust, from the middle of the body: below the bumper.
point pipe_end(const car_places& at, double size) {
    // The 2 px are added after scaling, so they stay 2 at any size. Tail -212, sill 40, no lift
    // and a size of 0.5 give -100, 22.
    return {std::nearbyint((at.tail + 12) * size), std::nearbyint((at.sill + at.lift) * size) + 2};
}

CarConfig in_player_size(const car_places& at) {
    CarConfig config = with_sprites(at);
    config.rear_wheel = {at.rear, at.hub, at.wheel, 0};
    config.front_wheel = {at.front, at.hub, at.wheel, 0};
    config.exaust = pipe_end(at, 1);
    config.seat = at.seat;
    // Otherwise both stay empty, and get_car_config skips the shift for the kit.
    if (at.shows_engine) {
        config.blower = at.blower;
        config.inter = at.intercooler;
    }
    config.auxiliar_y = at.lift;
    config.wheeliebar_x = at.tail - 44;  // one end of the bar sits below the bumper
    config.wheeliebar_y = 15;
    config.front_bright = at.headlight;
    config.rear_bright = at.taillight;
    config.front_light = {at.front_beam, 90, at.beam_alpha};
    config.rear_light = {at.rear_beam, 90, 0.25};
    config.draw_order = wrap_under_windows;
    return config;
}

// Small cars whose parts were placed by hand. The others follow from their drawing.
struct small_places {
    int model;
    double rear, front, wheel;
    double lift, front_beam, rear_beam;
};
constexpr small_places placed_by_hand[] = {
    {1, -110, 143, 0.1, 0, 250, -250},    {2, -137, 123, 0.1, 0, 250, -260},   {3, -139, 157, 0.2, 0, 300, -300},
    {7, -111, 136, 0.1, 0, 250, -250},    {10, -123, 159, 0.1, 5, 250, -250},  {12, -117, 150, 0.1, 0, 250, -250},
    {49, -141, 147, 0.25, 15, 235, -240}, {100, -110, 143, 0.1, 0, 250, -250}, {102, -157, 141, 0.15, 20, 320, -320},
};

constexpr double small_hub = 60;  // y of the wheels

// Lamps are where the body has them, however it is scaled and lifted.
void place_lamps(CarConfig& config, const car_places& at, double size) {
    // Takes out what auxiliar_y already holds, so that field must be set first. With y 10, lift 4,
    // size 0.5 and auxiliar_y 3 the lamp gets 7 - 3 = 4.
    config.front_bright = {at.headlight.x * size, (at.headlight.y + at.lift) * size - config.auxiliar_y};
    config.rear_bright = {at.taillight.x * size, (at.taillight.y + at.lift) * size - config.auxiliar_y};
}

small_places in_small_size(const car_places& at) {
    // The marks are in the player's size, hence a ratio: from a scale of 1 to one of 0.75, a rear
    // wheel at -200 moves to -150.
    double size = car_scale_ia(at.model) / at.scale;
    auto small = [&](double value) { return std::nearbyint(value * size); };
    // The wheel value is a surplus over the car's scale, cut down to hundredths: scale 1, wheel
    // 0.15 and size 0.75 give 0.9075 - 0.75 = 0.1575, so 0.15. The hubs of these cars stand at
    // small_hub, so the lift takes up the difference: a hub that scales to 60 gives usual_ride,
    // one that scales to 64 gives 19.
    small_places places{
        .model = at.model,
        .rear = small(at.rear),
        .front = small(at.front),
        .wheel = std::floor(((at.scale + at.wheel + 0.06) * size - 0.75) * 100) / 100,
        .lift = small(at.hub + at.lift) + usual_ride - small_hub,
        .front_beam = 250,
        .rear_beam = -250,
    };
    if (between(at.model, 40, 59)) places.front_beam = 235;
    if (between(at.model, 35, 36) || between(at.model, 40, 59)) places.rear_beam = -240;
    if (at.model == 60) places.rear_beam = -255;
    return places;
}

}  // namespace

double car_scale(int model) {
    const car_places* at = places_of(model);
    return at ? at->scale : 1;
}

// Needs no row in the table; ids not named here get 0.75. A change also moves the offsets of the
// small cars, which are scaled by this value over the player's.
double car_scale_ia(int model) {
    if (model == 3) return 0.9;
    if (model == 23 || between(model, 51, 53)) return 0.85;
    if (between(model, 54, 55)) return 0.8;
    if (model == 50 || between(model, 56, 59)) return 0.95;
    return 0.75;
}

CarConfig get_car_config(int model, const car_state& car, double kit) {
    const car_places* at = places_of(model);
    if (!at) return without_car();
    CarConfig config = in_player_size(*at);
    if (model == 12) config.aero_sprite = "spr_2ps_aero";
    // Kit 0 and kits past the end of the array leave the place alone. The kit is cut to a whole
    // index, and subtracting moves the place up, as y points down.
    if (config.inter && kit > 0 && kit < std::size(at->kit_lifts)) config.inter->y -= at->kit_lifts[int(kit)];
    // car.angle belongs to the driven axle and angle_frente to the other one, so with any drive
    // but rear_drive the two change places.
    bool rear_driven = car.drive == rear_drive;
    config.rear_wheel.angle = rear_driven ? car.angle : car.angle_frente;
    config.front_wheel.angle = rear_driven ? car.angle_frente : car.angle;
    if (between(model, 6, 7)) config.draw_order = wrap_over_windows;
    return config;
}

CarConfig get_car_config_ia(int model, double angle) {
    const car_places* at = places_of(model);
    if (!at) return {};
    auto by_hand = std::ranges::find(placed_by_hand, model, &small_places::model);
    // A row by hand replaces wheels, lift and beams only. Sprites, seat, exhaust and lamps still
    // come from the table, so such a model needs a row there too.
    small_places small = by_hand == std::end(placed_by_hand) ? in_small_size(*at) : *by_hand;

    double size = car_scale_ia(model) / at->scale;
    bool van = model == 102;
    double beam_y = van ? 90 : 70;
    CarConfig config = with_sprites(*at);
    config.rear_wheel = {small.rear, van ? 65. : small_hub, small.wheel, angle};
    config.front_wheel = {small.front, van ? 65. : small_hub, small.wheel, angle};
    config.exaust = pipe_end(*at, size);
    config.seat = {std::nearbyint(at->seat.x * size), std::nearbyint(at->seat.y * size)};
    config.auxiliar_y = small.lift;
    // Has to follow the line above, since the lamps are reckoned against auxiliar_y.
    place_lamps(config, *at, size);
    config.front_light = {small.front_beam, beam_y, between(model, 3, 5) ? 0.25 : 0.35};
    config.rear_light = {small.rear_beam, beam_y, 0.25};
    config.draw_order = windows_under_body;
    if (between(model, 12, 19)) config.draw_order = details_under_body;
    if (van) config.draw_order = windows_on_body;
    return config;
}

CarConfig get_car_config_RODOVIA(int model, double angle) {
    const car_places* at = places_of(model);
    if (!at) return {};
    CarConfig config = in_player_size(*at);
    auto set_wheels = [&](double rear, double front) { config.rear_wheel.x = rear, config.front_wheel.x = front; };
    switch (model) {  // placed a little otherwise than the player's own
        case 31:
            config.front_light.x = 320, config.rear_light.x = -320;
            break;
        case 50:
            set_wheels(-172, 208);
            break;
        case 52:
            set_wheels(-162, 174);
            config.rear_wheel.scale_mod = config.front_wheel.scale_mod = 0.07;
            break;
        case 53:
            set_wheels(-189, 198);
            break;
        case 56:
            config.auxiliar_y = 2;
            config.rear_wheel.y = config.front_wheel.y = 57;
            break;
    }
    // Repeated after the switch because model 56 changes auxiliar_y: with a lift of 6 and a lamp
    // at y 10, it would now be 10 + 6 - 2 = 14. Where auxiliar_y is still the lift, the lamps come
    // out as they were.
    place_lamps(config, *at, 1);
    config.rear_wheel.angle = config.front_wheel.angle = angle;
    // Later lines win: 12 to 19 also match the range before them and must be set last. Models 41
    // to 60 match none and keep wrap_under_windows from in_player_size.
    if (between(model, 1, 5) || model >= 100) config.draw_order = windows_on_body;
    if (between(model, 6, 40)) config.draw_order = windows_under_body;
    if (between(model, 12, 19)) config.draw_order = details_under_body;
    return config;
}

CarConfig get_car_config_HISTORY(int model, double angle) {
    if (model != 601) return get_car_config_RODOVIA(model, angle);
    // 601 borrows the record of 60 with its axles mirrored: wheels at -150 and 170 become -170 and
    // 150. The rear x is saved first because the next line overwrites it. Lamps, exhaust and beams
    // are not mirrored here.
    CarConfig config = get_car_config_RODOVIA(60, angle);
    double rear = config.rear_wheel.x;
    config.rear_wheel.x = -config.front_wheel.x;
    config.front_wheel.x = -rear;
    return config;
}

}  // namespace tavrelo
