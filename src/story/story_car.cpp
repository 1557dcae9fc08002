/*
 * Builds the hero's car from fixed values and lets the player drive it in the story's races. The
 * values live twice: a record with its parts and settings, and the running state in driving, which
 * starts from the catalogue and is then overwritten. Drawing takes the looks from the record and
 * the movement from driving. created() must come first, since the other methods rely on both.
 */
#include "story/story_car.h"

#include "ai/ia_car.h"
#include "catalogue/car_models.h"
#include "catalogue/engines.h"
#include "ecu/state.h"
#include "frame/colours.h"
#include "player/state.h"
#include "race/state.h"
#include "save/state.h"
#include "story/prologue.h"

namespace tavrelo {

namespace {

const object_kind<player_history> kind{"player_history"};

constexpr int busca = 1;

void paint(CarData& car) {
    car.carcolor = yellow_java;
    car.roda = 0;
    car.carroceria = car.escape = 1;
    car.corinsufilm = white, car.a_insufilm = 0.25;
    car.corfarol = rgb(0, 0, 255);
    car.susp = 11, car.susp_angle = 0.8;
}

void tune_unit(CarData& car) {
    car.velkarotech = car.shiftlight = 1;
    car.bicos = 3;
    car.turbo_vk.fill(2.4);
    car.shutdown = 1, car.twostep_rpm = 5000, car.twostep_ign = 22;
    car.nitrovk = 1, car.nitrovk_rpmmin = 5200.9, car.nitrovk_rpmmax = 8100;
    car.nitrovk_gear = {0, 2, 2, 2, 2};
    car.vignicao = {25.8, 27.3, 29.3, 30.5, 29.6, 29.9, 30.2, 31.2, 32.3, 33.5, 34.4, 35, 35, 35, 35, 34.7, 35, 35, 36};
    car.compensacao_rpm = {0, 0, 0, 1.2, 2, 2.8, 3.4, 3.7, 4.3, 4.9, 5.6, 6.1, 5, 3.4, 1.5, 0.7};
    car.vinjecao = {8,  7.6, 9.5,  12.8, 20.5, 21.8, 26,  30.3, 34,  38.5, 42.7, 47, 50.5,
                    55, 60,  68.5, 73.6, 77.5, 100,  100, 100,  100, 100,  100,  100};
    car.compensacao_map = {0, 0, 0, 0, 0, 2, 0, -2.9, -3.3, -3, -2, -5.4, -6.9, -7.3, -5.6, -5.6, -5.6};
}

CarData heros_record() {
    CarData car;
    car.model_id = busca, car.motor = 16, car.tracao = all_drive;
    car.odd = 52386;
    car.rpm = 8100, car.minrpm = 800;
    car.fuel = 2, car.bombas = 1, car.fuel_capacity = 64;
    car.turbo = 3, car.valvula = 7, car.nitro = 2;
    car.pneu = 3;
    paint(car);
    tune_unit(car);
    return car;
}

// Its other parts have no levels: they count only through what they have made of it.
void tune_up(car_state& car) {
    // These replace what the catalogue gave, so this must run after GetCar and GetEngine.
    car.drive = all_drive;
    car.maxhp = 197.48, car.maxtorque = 294.69;
    car.max_rpm = 8100, car.min_rpm = 800;
    car.weight = 2.116, car.cx = 0.3;
    car.gear_ratios = {9.35, 6, 3.6, 2.7, 2.1, 1.7};
    car.value_clutch = 0.3, car.brake_power = 160, car._others_aderencia = 4;
    car.turbo_max_perm = 2, car.turbo_efficiency = 0.396, car._consumo_nitro = 0.25;
    car.ef = 42.5, car.cooling_efficiency = 1.68;
    car._tempmenor90 = 0.0075, car._tempmaior90 = 0.45, car._tempmaior100 = 0.55, car._tempmaior115 = 0.65;
    // Only the copy in the running state changes; the record keeps its 3.
    car.build.pneu = 0;  // a burnout warms them like street tyres
}

}  // namespace

void story_car::created() {
    car_state fresh;
    // The new state replaces the old one whole, so the tyre heat has to be carried over by hand.
    fresh.heat_tire = driving.heat_tire;
    GetCar(fresh, busca);
    record_ = heros_record();
    GetEngine(fresh, record_.motor);
    fresh.build = record_;
    tune_up(fresh);
    fresh.engine = fresh.farol = true;
    // Assigns only the car_state part of driving; whatever else driving holds stays as it was.
    static_cast<car_state&>(driving) = fresh;
    picture = driving.picture;
    ecu.menuvk = 0;
    rules = {.wears = false, .whims = false, .burnout_with_all_wheels = true};
    get_ready();
}

car_stance story_car::stance() {
    car_stance at{.config = get_car_config_RODOVIA(busca, driving.angle)};
    at.rear = {x + at.config.rear_wheel.x, y + at.config.rear_wheel.y};
    at.front = {x + at.config.front_wheel.x, y + at.config.front_wheel.y};
    return at;
}

void story_car::draw_with(std::span<const occupant> inside) {
    // Only these three follow the car. Anything else that should be seen to change must be copied
    // here too.
    pose_.angle = driving.angle, pose_._angle = driving._angle, pose_.farol = driving.farol;
    draw_car_ia_RODOVIA({busca, record_, pose_, x, y, inside});
}

// Who wants a burnout first starts farther back.
void player_history::room_started() {
    const ia_car* rival = first<ia_car>();
    // Brings the front wheels level: with the rival's hub at 500 and its own at 420, x grows by
    // 80. Once the races are run, it lines up even if a burnout is wanted.
    if (rival && (!race.race_burnout || races_are_run())) x += rival->front_hub() - stance().front.x;
    driving.rpm = driving.min_rpm;
}

// Its wheels smoke as the player's own would on street tyres. For good, that would make it slower.
void player_history::alarm(int which) {
    CarData& own = *record();
    // The whole record is put back at the end, so anything the call below writes into it is lost
    // as well.
    const CarData kept = own;
    if (const CarData* owned = save.selected_car()) {
        own.tracao = owned->tracao, own.traciona = owned->traciona, own.embreagem = owned->embreagem;
        own.psi = owned->psi, own.psi_frente = owned->psi_frente;
        own.pneu = 0;
    }
    story_car::alarm(which);
    own = kept;
}

// A held car is still kept on the ground and coasts after a run, but it takes no controls and does
// not drive on.
void player_history::step() {
    keep_on_ground();
    coast_after_run();
    if (is_held()) return;
    read_controls();
    drive_on();
}

void player_history::draw() {
    const occupant hero{"spr_player_c"};
    draw_with({&hero, 1});
    // Taken while drawing, so it is as fresh as the last drawn frame.
    driving.wheel_x = stance().front.x;
}

}  // namespace tavrelo
