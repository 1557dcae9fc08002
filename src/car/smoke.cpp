#include "car/smoke.h"

#include "car/flames.h"
#include "car/road.h"
#include "catalogue/codes.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/light.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frontend/state.h"
#include "player/state.h"
#include "save/state.h"

namespace tavrelo {

namespace {

void screech() { play_one_of("snd_borrachao_", 4); }

// The highway moves past the player's car.
double road_speed() { return in_room("Avenida") && !frontend.esc ? driving.kmh / 3.5 : 0; }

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
    if (how.alpha > 0) x += dx, y += dy, how.angle += turn;
}

void smoke::created() {
    picture = "spr_smoke";
    how.alpha = 0.75;
    spd_x = random_real(-4, -1), spd_y = random_real(-4, -2);
}

void smoke::step() {
    puff::step();
    const CarData* car = save.selected_car();
    if (image >= picture.frames() - 1 || (car && car->cut_off == 1)) return remove();
    if (on_road() || in_room("Cutsene_Rua")) {
        drift(spd_x * frame.dt, spd_y * frame.dt, -5 * frame.dt);
        how.xscale += 0.02 * frame.dt, how.yscale += 0.02 * frame.dt;
        how.alpha -= frame.dt / 60;
        spd_x *= 0.98, spd_y *= 0.98;
    }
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

void smoke_lixar::created() {
    puff::created();
    picture = "spr_smoke4";
    screech();
    if (driving._acceleration <= 3) return;
    if (driving.build.tracao == front_drive) _menos = 2 + driving.torque / 500;
    if (driving.build.tracao == rear_drive) _menos = 2.5 + driving.torque / 500;
}
void smoke_lixar::step() {
    puff::step();
    drift((-0.4 - road_speed()) * frame.dt, -0.5 * frame.dt, 0.5 * frame.dt);
}

double grip_lost_to_spin() {
    double lost = 0;
    for (smoke_lixar* each : all<smoke_lixar>()) lost += each->_menos;
    return lost;
}

}  // namespace tavrelo
