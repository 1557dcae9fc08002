/*
 * Moves and fades puffs of smoke, and lets those of spinning wheels act on the car. Each kind sets
 * its picture when created, then on each step sets the animation's pace and drifts. A spin_smoke
 * also needs take_grip_of() from its maker: until then it belongs to no car, and wheels_spin() and
 * grip_lost_to_spin() pass it over. The grip comes back as the puffs are removed, with nothing to
 * undo.
 */
#include "car/smoke.h"

#include "car/flames.h"
#include "car/road.h"
#include "catalogue/codes.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/light.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "save/state.h"

namespace tavrelo {

namespace {

void screech() { play_one_of("snd_borrachao_", 4); }

}  // namespace

void puff::created() { how.xscale = how.yscale = 2.5; }

void puff::step() {
    constexpr double pace = 0.3;  // of the animation: it lasts about 40 frames
    image_speed = pace * frame.dt;
}

void puff::draw() {
    lit by_day{room_light()};
    draw_self();
}

void puff::drift(double dx, double dy, double turn) {
    // A puff that has faded out stays where it is until it is removed.
    if (how.alpha > 0) x += dx, y += dy, how.angle += turn;
}

// Leaves out puff::created(), so this smoke is not enlarged to 2.5.
void smoke::created() {
    picture = "spr_smoke";
    how.alpha = 0.75;
    spd_x = random_real(-4, -1), spd_y = random_real(-4, -2);
}

void smoke::step() {
    puff::step();
    const CarData* car = save.selected_car();
    // Goes as its last image comes up, or at once when the selected car's cut_off is 1.
    if (image >= picture.frames() - 1 || (car && car->cut_off == 1)) return remove();
    if (on_road() || on_strip()) {
        drift(spd_x * frame.dt, spd_y * frame.dt, -5 * frame.dt);
        how.xscale += 0.02 * frame.dt, how.yscale += 0.02 * frame.dt;
        // From 0.75 this takes 45 frames to reach 0; away from road and strip the smoke neither
        // drifts nor fades.
        how.alpha -= frame.dt / 60;
        spd_x *= 0.98, spd_y *= 0.98;
    }
    // Asked here and not in created(), because the maker sets the picture afterwards. The flag
    // keeps it to one bang.
    if (picture == sprite{"spr_new_explo"} && !pipoco) pipoco = true, pop();
}

void smoke3::created() {
    puff::created();
    picture = "spr_smoke3";
}
void smoke3::step() {
    puff::step();
    drift(-0.05 * frame.dt, -0.2 * frame.dt);
    how.alpha -= 0.025 * frame.dt;
}

void smoke4::created() {
    puff::created();
    picture = "spr_smoke4";
    screech();
}
void smoke4::step() {
    puff::step();
    drift(-0.1 - road_speed(), -0.5, 0.5);
}

void smoke_b::created() {
    puff::created();
    picture = "spr_smoke4";
    screech();
}
void smoke_b::step() {
    puff::step();
    drift((-0.1 - road_speed()) * frame.dt, -0.5 * frame.dt, 0.5 * frame.dt);
}

void spin_smoke::created() {
    puff::created();
    picture = "spr_smoke4";
}
void spin_smoke::take_grip_of(const car_state& car) {
    // Set before the return, so the wheels count as spinning even when too little acceleration
    // costs no grip.
    of = &car;
    if (car._acceleration <= 3) return;
    // A torque of 250 costs 2.5 with front drive and 3 with rear drive; all-wheel drive keeps 0.
    if (car.build.tracao == front_drive) _menos = 2 + car.torque / 500;
    if (car.build.tracao == rear_drive) _menos = 2.5 + car.torque / 500;
}

void smoke_lixar::created() {
    spin_smoke::created();
    screech();
}
void smoke_lixar::step() {
    puff::step();
    drift((-0.4 - road_speed()) * frame.dt, -0.5 * frame.dt, 0.5 * frame.dt);
}

void smoke_lixar_ia::step() {
    puff::step();
    drift(-0.25 * frame.dt, -0.5 * frame.dt, 0.5 * frame.dt);
}

bool wheels_spin(const car_state& car) {
    for (spin_smoke* each : all<spin_smoke>())
        if (each->of == &car) return true;
    return false;
}

double grip_lost_to_spin(const car_state& car) {
    double lost = 0;
    // Puffs add up: three that take 2.5 each cost 7.5, which grip() subtracts.
    for (spin_smoke* each : all<spin_smoke>())
        if (each->of == &car) lost += each->_menos;
    return lost;
}

void let_off_steam(const object& car, int model) {
    constexpr struct {
        int model;
        point at;
    } engines[] = {{1, {-185, 15}}, {12, {-185, 15}}, {100, {-185, 15}}, {6, {-180, 15}},
                   {4, {185, 15}},  {3, {215, -30}},  {10, {215, -30}}};
    if (model > 40 && model != 100 && model != 101) return;  // their bonnets are tight
    // For models that the table does not list, 101 among them.
    point at{210, -30};
    for (auto& each : engines)
        if (each.model == model) at = each.at;
    create<smoke3>(car.x + at.x, car.y + at.y, "Efeitos2");
}

}  // namespace tavrelo
