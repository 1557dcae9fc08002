// The customer's car, and what sticks to it.
#include "places/car_wash/car_wash.h"

#include "engine/input.h"
#include "engine/numbers.h"
#include "frame/light.h"
#include "frame/npc.h"
#include "frontend/state.h"
#include "places/state.h"

namespace tavrelo {

namespace {

// Makes up a random customer's car with a film of dirt and spots of mud, and draws what is left of
// both. The tools lower _dirty, raise _molhado and fade the spots, and each draw reads those
// values afresh, so nothing has to report progress to it. When the car is created, its picture,
// height and look must be set before the mud is thrown, because the spots are aimed by its bounds.
const object_kind<car_wash> kind{"car_wash"};

constexpr int customers[] = {1, 2, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 19, 20};
constexpr color mud = rgb(65, 43, 21), soot = rgb(64, 64, 64);

CarData somebodys_car() {
    CarData build;
    build.model_id = random_of(customers);
    int kits = get_car_config_ia(int(build.model_id), 0).body_sprite.frames();
    build.carroceria = random_int(0, kits - 1);
    build.aero = random_int(0, kits - 1);
    build.escape = random_int(1, 20);
    build.roda = random_int(1, 85);
    build.roda_tam = random_real(-0.1, 0.1);
    build.susp = random_real(-10, 10);
    build.susp_angle = random_real(-2, 3);
    build.carcolor = RandomNpcColor();
    build.a_insufilm = random_real(0.35, 1);
    return build;
}

}  // namespace

shown_car car_wash::shown() { return {int(car.build.model_id), car.build, car, xstart, ystart}; }

void car_wash::created() {
    car.build = somebodys_car();
    // At least 9, since car_wash_gui divides by the starting film. Below 35 the sponge leaves the
    // film to the water.
    _dirty = random_int(9, 65);
    _color_body = random_of({mud, soot});

    car_stance at = own_stance(shown());
    picture = at.config.body_sprite;
    image = car.build.carroceria;
    y = at.body.y;
    how = at.body.how;
    splash_with_mud();
}

// Low on its side, where the wheels throw it. A spot that would miss the paint is thrown again.
void car_wash::splash_with_mud() const {
    const box body = bounds();
    for (int spot = 0; spot < quantidade_sujeiras; spot++) {
        point at;
        // The first throw is made unasked, as the point has no place yet. The twentieth stands
        // even if it misses, so there are fifteen spots in any case.
        for (int tries = 0; tries < 20 && (tries == 0 || !holds(at)); tries++)
            at = {body.left + body.width() * random_real(0.15, 0.85),
                  ystart + 15 + body.height() * random_real(-0.245, 0.245)};
        create<dirty>(at.x, at.y, "Dirtys");
    }
}

// Before the pause menu, which would take the pad's B.
void car_wash::begin_step() {
    if (frontend.esc || places.wash_completed) return;
    if (take_any({'1', pad::x})) stage_wash = pressure_gun;
    if (take_any({'2', pad::b})) stage_wash = sponge;
}

void car_wash::draw() {
    // With _dirty at 40 the film lies on at 0.4; a car that has just become wet, at 100, is
    // darkened by a third.
    const coating over_paint[] = {{_color_body, _dirty / 100.0}, {black, _molhado / 300.0}};
    draw_car_wash(shown(), over_paint);
    if (!first<dirty>()) return;
    lit by_day{room_light()};
    mask paintwork{[&] { draw_self(); }};
    for (const dirty* spot : all<dirty>()) spot->draw_self();
}

void dirty::created() {
    picture = "spr_dirty";
    how.alpha = random_real(0.25, 0.85);
    how.angle = random_real(0, 360);
}

void dirty::step() {
    // Water takes off 0.03 to 0.07 at a time and can go past zero, hence no test for equality. The
    // progress counts spots, so it moves when one is removed, not while it fades.
    if (how.alpha <= tolerance) remove();
}

void espuma::created() {
    picture = "spr_espuma";
    image = random_int(0, 2);
}

void espuma::draw() {
    lit by_day{room_light()};
    draw_self();
}

}  // namespace tavrelo
