/*
 * Runs one car of the highway's traffic from its random build to its removal. After creation,
 * enter() gives it a model, parts and a running engine. Then step() lets the cruising code set a
 * speed, lowers it for whatever is ahead and for the row, looks for lane changes, and leaves the
 * police logic for last so that a chase can override the speed. Contact is settled in end_step(),
 * where a crash with a police car may start a chase that later steps act on. The player's speed is
 * read and changed through the shared `driving` state.
 */
#include "highway/ia_car_NPC.h"

#include <algorithm>
#include <cmath>

#include "ai/builder.h"
#include "ai/cruising.h"
#include "ai/state.h"
#include "car/breakdown.h"
#include "car/physics.h"
#include "car/smoke.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frontend/state.h"
#include "player/driven_car.h"
#include "player/state.h"
#include "race/state.h"
#include "team/state.h"
#include "world/achievements.h"
#include "world/state.h"

namespace tavrelo {

namespace {

// Member pointers let one loop fit, wear or clear these parts, so a row added here reaches
// give_parts(), damage() and lose_engine() together.
constexpr struct {
    double CarData::*level, CarData::*health;
    int most;  // level that is found in traffic
} engine_parts[] = {
    {&CarData::pistao, &CarData::vpistao, 3},     {&CarData::bielas, &CarData::vbielas, 4},
    {&CarData::cabecote, &CarData::vcabecote, 4}, {&CarData::comando, &CarData::vcomando, 3},
    {&CarData::vira, &CarData::vvira, 4},         {&CarData::bloco, &CarData::vbloco, 2},
};

// They add no power: only drag and the camshaft's curve tell of them.
void give_parts(CarData& build) {
    // 40 % of the cars are wholly stock. Of the other 60 %, 40 % keep a stock engine, so 0.6 × 0.6
    // = 36 % get random engine parts.
    const bool stock = chance(40), stock_engine = stock || chance(40);
    if (!stock_engine)
        for (auto& part : engine_parts) build.*part.level = random_int(0, part.most);
    // A car whose engine alone is stock gets past this line and still draws the parts below.
    if (stock) return;
    build.filtro = random_int(0, 3), build.embreagem = random_int(0, 3);
    build.pneu = random_int(0, 3), build.radiador = random_int(0, 2);
}

// Part levels go to 0 but their health is left as it is. The zeroed `motor` also keeps damage()
// from losing the same engine twice.
void lose_engine(CarData& record) {
    grant(achievement::engine_lost);
    record.motor = 0;
    for (auto& part : engine_parts) record.*part.level = 0;
    driving.engine = false;
    for (sound each : {sound{"snd_engine_broke"}, sound{"snd_engine_broke2"}, sound{"snd_engine_broke3"}})
        play_audio(each);
    show_breakdown(BreakdownKind::engine_lost);
}

// The player has run into somebody at this speed, and was faster by `closing`.
void damage(CarData& record, double kmh, double closing) {
    // A closing speed up to 18 km/h gives the floor of 15 %, 60 gives 50 %, and 120 or more is
    // certain. The number of hits is 1 + closing / 100, cut down, so 250 makes three draws; a draw
    // that lands on a part already at 0 is spent for nothing.
    if (happens(bounded(closing / 120, 0.15, 1)))
        for (int hits = 1 + int(closing / 100); hits > 0; hits--)
            if (double& health = record.*random_of(engine_parts).health; health > 0) health = std::max(0.0, health - 1);
    // The risk is 15 % at 250 km/h and rises to nearly 35 % just below 300, then jumps to 80 %.
    if (record.motor != 0 && kmh >= 250 && happens(kmh >= 300 ? 0.8 : 0.15 + (kmh - 250) / 50 * 0.2))
        lose_engine(record);
}

// The speed camera's photo stands still, too.
bool all_stands_still() { return frontend.esc || (world.rodovia_mode == highway_mode::speed_camera && ai.radar_multa); }

}  // namespace

// The van comes 5 times in 31. Otherwise numbers are drawn again until one is not in the list,
// which leaves the remaining 53 of 61 equally likely.
int traffic_model() {
    constexpr int never[] = {3, 23, 30, 31, 36, 37, 46, 56};
    if (happens(5. / 31)) return carnival_van;
    int model;
    do model = random_int(1, 61);
    while (std::ranges::count(never, model));
    return model < 60 ? model : model + 40;  // 100 and 101
}

void ia_car_NPC::enter(int model, double kmh) {
    become(model);
    dress(*this);
    give_parts(car.build);
    if (model == police_model) dress_as_police(*this);
    // With emp_watch set the car is merely dressed as police: it drives as ordinary traffic and
    // cannot chase.
    _police = model == police_model && !team.emp_watch;
    car.engine = car.farol = true;
    car.gear = 1, car.kmh = kmh, car.rpm = npc_lane(*this) == 2 ? 3000 : 5000;
    take_row(true);
}

void ia_car_NPC::smoke() {
    bool spins = car.rpm > car.max_rpm / 1.2 && car.kmh > 10 && car.kmh < 65 && car.clutch <= 0;
    // The list of offsets has four entries, for carro 0 to 3, hence the guard.
    if (carro <= 3 && spins && (car.gear == 1 || car.gear == 2))
        create<smoke4>(x + by_level({0., -130., 140., -160.}, carro), y + 60 + random_int(-10, 10), "Efeitos2");
    highway_car::smoke();
}

void ia_car_NPC::step() {
    const object* own = first<driven_car>();
    if (!own || all_stands_still()) return;
    // Read before police() runs, so a chase that begins there lifts the row's cap from the next
    // step on.
    const bool on_duty = chases() || npc_captura();

    cruise(car, chases());
    keep_distance(*own);
    move(kmh_for_a_pixel);
    if (!on_duty) {
        car.kmh = std::min(car.kmh, limit_of_row(200, 130, 80));
        get_out_of_the_way(*own);
    }
    leave_fourth_lane();
    _lane_cd = approach(_lane_cd, 0, frame.dt);
    _hit_cd = approach(_hit_cd, 0, frame.dt);
    if (!on_duty) find_a_way_past(!_police);
    if (_police) police(*own);
    // Reversing is held to 20 km/h here, although match_speed() may aim as low as -40.
    car.kmh = bounded(car.kmh, -20, 300);
}

void ia_car_NPC::keep_distance(const object& own) {
    constexpr double sight = 1500;
    auto follow = [&](const object& leader, double kmh) {
        kmh = std::max(kmh, 0.0);
        // This can lower the speed but not raise it. While _recuo runs, the car stays 25 km/h
        // below its leader so that the gap opens.
        car.kmh = std::min(car.kmh, _recuo > 0 ? std::max(0.0, kmh - 25) : npc_kmh_seguro(leader.x - x, kmh));
    };
    // The player is tested separately because npc_carro_frente() looks through highway_car
    // objects. When both tests apply, the lower cap wins.
    if (own.x > x && own.x - x < sight && same_band(y, own.y)) follow(own, driving.kmh);
    if (const highway_car* ahead = npc_carro_frente(*this, sight)) follow(*ahead, ahead->car.kmh);
    _recuo = approach(_recuo, 0, frame.dt);
}

void ia_car_NPC::get_out_of_the_way(const object& own) {
    bool stuck = car.kmh <= 10 && std::abs(own.x - x) < 200 && std::abs(own.y - y) <= 30;
    // The order matters: the horn sounds after a lane change has succeeded, and a police car still
    // changes lanes but does not honk.
    if (stuck && _lane_cd <= 0 && driver().npc_desviar(400) && carro != police_model) sound_horn(_buzina);
}

// On a free drive that one is the player's.
void ia_car_NPC::leave_fourth_lane() {
    if (world.rodovia_mode != highway_mode::free_drive || npc_lane(*this) != 4) return;
    // More than 300 px outside the view the car may leave without a free gap or an elapsed
    // cooldown. In view it needs both.
    bool unseen = x < view.x - 300 || x > view.x + view.width + 300;
    if ((unseen && !(chases() && driving.rodovia_pos == 3)) || (_lane_cd <= 0 && npc_lane_livre(*this, 3, 200, 250)))
        driver().npc_ir_faixa(3);
}

void ia_car_NPC::end_step() {
    if (!_police && beyond_the_ends(*this)) return remove();  // the police must fall far behind to lose the player
    if (driven_car* own = first<driven_car>(); own && !all_stands_still()) {
        for (ia_car_NPC* other : all<ia_car_NPC>()) run_into(*other, 30, 5);
        // damage() needs the player's record, so without one there is no crash.
        if (own->record() && in_contact(*this, *own, 45)) crash_with(*own);
    }
    highway_car::end_step();
}

void ia_car_NPC::crash_with(vehicle& own) {
    const bool from_behind = own.x > x;
    const double before = driving.kmh, closing = from_behind ? car.kmh - before : before - car.kmh;
    if (ai.radar_multa || race.lose || driving.rodovia_delay > 0 || _hit_cd > 0 || closing < 15) return;
    _hit_cd = 60;
    sound_crash();
    if (from_behind) {
        car.kmh = std::max(0.0, car.kmh - closing * random_real(0.6, 1));
    } else {
        // If the player at 200 km/h hits a car doing 120, closing is 80: he drops to between 120
        // and 160, and the other car is pushed to 144.
        driving.kmh = bounded(before - closing * random_real(0.5, 1), 0, top_speed);
        car.kmh = bounded(car.kmh + closing * 0.3, 0, top_speed);
        // The speed from before the impact is passed, since driving.kmh has just been lowered.
        damage(*first<driven_car>()->record(), before, closing);
    }
    if (_police) start_chase();
}

void ia_car_NPC::draw() {
    highway_car::draw();
    if (chases() || npc_captura()) flash_lights();
}

}  // namespace tavrelo
