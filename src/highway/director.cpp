// Runs the highway around the player: the countdown of a duel, the traffic, what he has come for, and the chase.
#include <algorithm>
#include <cmath>
#include <utility>

#include "ai/state.h"
#include "car/physics.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/dt.h"
#include "frame/npc.h"
#include "frame/sounds.h"
#include "frame/transition.h"
#include "frontend/state.h"
#include "highway/duel.h"
#include "highway/gates.h"
#include "highway/ia_car_NPC.h"
#include "highway/state.h"
#include "places/state.h"
#include "player/driven_car.h"
#include "player/highway.h"
#include "player/state.h"
#include "race/prizes.h"
#include "race/state.h"
#include "render/car.h"
#include "team/state.h"
#include "world/achievements.h"
#include "world/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

constexpr double kmh_in_lanes[lanes] = {200, 150, 130, 70};  // of a car that comes

bool is_mode(highway_mode mode) { return world.rodovia_mode == mode; }

// Compared with the count of ia_car_NPC in step: no new car comes while that many are on the road.
int most_traffic() { return places.noite || is_mode(highway_mode::to_the_beach) ? 3 : 6; }

// Taken by a car that came on that row, wherever it is now; or by any that is just there.
bool can_enter(int lane, double x) {
    // Exact comparison works because rows are set from near_row itself: 410, 500, 590 and 680 for
    // lanes 1 to 4.
    for (const ia_car_NPC* each : all<ia_car_NPC>())
        if (each->y == near_row(lane)) return false;
    for (const highway_car* each : all<highway_car>())
        if (same_band(each->y, near_row(lane)) && std::abs(each->x - x) < 600) return false;
    return true;
}

template <class Gate>
void put_up() {
    // Called in every frame, yet adds a gate only while there is none of its kind, 17500 to 22500
    // px along. One that was missed and removed is thereby replaced.
    if (!first<Gate>()) create<Gate>(15000 + random_int(2500, 7500), 640, "Placas");
}

void aim_speed_camera(const CarData& record) {
    const double fastest = speed_in(driving, driving.max_gears(), record.rpm);
    // A target the car can't reach is rolled again below its top speed. With a fastest of 200.4,
    // anything above 180.4 becomes 201 minus 30 to 60, so 141 to 171, which passes this test in
    // the next frame. The check has to run on, since each new camera rolls its own target.
    if (highway.radar_alvo > fastest - 20) highway.radar_alvo = std::ceil(fastest) - random_int(30, 60);
    put_up<colision_RADAR>();
}

void get_caught(CarData& record) {
    ai.radar_multa = highway.capturado = true;
    race.lose = 1, ai.fuga = 0;
    highway._phone_moral += add_followers(-random_int(250, 1500));  // a duel may have been decided before
    record.patio = 1;
    grant(achievement::police_capture);
}

// The police gain on the player only from his lane or the next.
void measure_chase(const object& own, CarData& record) {
    constexpr double close = 800, far = 5000;  // px
    const ia_car_NPC* police = police_car();
    const bool beside = police && std::abs(npc_lane(*police) - driving.rodovia_pos) <= 1;
    const double gap = beside ? std::abs(police->x - own.x) : far;
    // Per unit of frame.dt: +0.1 at no gap, +0.05 at 400 px, 0 at 800, -0.025 at 2900 and -0.05 at
    // 5000. Police in a farther lane, or none at all, count as 5000 px away.
    const double gain = gap < close ? 0.1 * (1 - gap / close) : -0.05 * share((gap - close) / (far - close));
    highway.qtd_fuga = bounded(highway.qtd_fuga + gain * frame.dt, 0, 100);
    if (highway.qtd_fuga >= 100) return get_caught(record);
    if (highway.qtd_fuga > 0) return;
    // Clearing the flag ends the calls from step, so the followers are added once for each escape.
    ai.fuga = 0;
    add_followers(random_int(250, 1500));
}

struct highway_director : world_part {
    const bool here = in_room("Avenida");
    ticker _contagem_timer{64};
    double _delay_finish = 17;  // a watched duel is left when this has run out
    int next_model = 0;         // is fetched before its car comes

    highway_director() {
        // Shared state is reset in any room, before the early return; the rolls and the van's
        // strength must follow it.
        highway = {};
        if (!here) return;
        highway.radar_alvo = random_int(125, 350), highway.radar_faixa = random_int(1, 3);
        highway._name_touge = RandomNpcName();
        highway.life_challenge = strength_of_van;
        if (is_mode(highway_mode::duel)) ai.touge_countage = 3;
    }

    void step() override {
        if (here) loop_while(ai.fuga && police_car() && !ai.radar_multa && !frontend.esc, "snd_sirene");
        driven_car* own = here && !frontend.esc ? first<driven_car>() : nullptr;
        if (!own || !own->record()) return;
        // From 3 the count goes to 2, 1 and 0 with a horn each, then silently to -1, which lets
        // the duel begin.
        if (_contagem_timer.ticks() && ai.touge_countage > -1 && --ai.touge_countage >= 0) play_audio("snd_buzina_car");
        if (ai.radar_multa) end_watching();
        // Stands before the duel's early return, so that the first car can load during the
        // countdown.
        const bool car_waits = fetch_next_car();
        if (is_mode(highway_mode::duel) && ai.touge_countage != -1) return;
        if (count<ia_car_NPC>() < most_traffic()) {
            if (chance(30)) return;  // bars and meter wait, too: their rates are made for that
            if (car_waits) let_car_in();
        }
        // Traffic above still arrives after the run has ended; only the scoring stops.
        if (ai.radar_multa) return;
        if (is_mode(highway_mode::speed_camera)) aim_speed_camera(*own->record());
        if (is_mode(highway_mode::to_the_beach)) put_up<colision_PRAIA>();
        if (is_mode(highway_mode::duel)) score_duel();
        // Asks for radar_multa again because score_duel may have set it just now.
        if (ai.fuga && !ai.radar_multa) measure_chase(*own, *own->record());
    }

    bool fetch_next_car() {
        // The choice is kept until let_car_in takes it, and 0 means that none is made. Police are
        // considered only while no police car is on the road.
        if (!next_model) next_model = happens(4. / 31) && !police_car() ? police_model : traffic_model();
        return fetch_car(next_model, {});
    }

    void let_car_in() {
        // Just behind or well ahead of the view. With no free lane the fetched model stays for
        // another try.
        const double x = random_of({-1100, 3000});
        int free[lanes], found = 0;
        for (int lane = 1; lane <= (is_mode(highway_mode::duel) ? 4 : 3); lane++)
            if (can_enter(lane, x)) free[found++] = lane;
        if (!found) return;
        const int lane = free[random_int(0, found - 1)];
        create<ia_car_NPC>(x, near_row(lane), lane_layers[lane - 1])
            .enter(std::exchange(next_model, 0), kmh_in_lanes[lane - 1]);
    }

    void end_watching() {
        // 17 at 0.05 a frame lasts 340 frames at a dt of 1; a capture cuts the wait to nothing.
        _delay_finish = highway.capturado ? 0 : approach(_delay_finish, 0, 0.05 * frame.dt);
        if (team.emp_watch && _delay_finish == 0 && !leaving_room()) change_room(team.emp_watch_next);
    }
};
const world_part_kind<highway_director> kind{turn::highway};

}  // namespace

}  // namespace tavrelo
