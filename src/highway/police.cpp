// The police car among the traffic. Whether it catches the player is the director's to say.
#include <algorithm>
#include <cmath>

#include "ai/state.h"
#include "car/physics.h"
#include "engine/numbers.h"
#include "frame/state.h"
#include "frontend/state.h"
#include "highway/ia_car_NPC.h"
#include "highway/state.h"
#include "player/state.h"
#include "race/state.h"

namespace tavrelo {

namespace {

constexpr double speed_limits[] = {200, 130, 80, 80}, tolerated = 20;  // km/h, the first lane first
constexpr double behind = 250;                                         // px from the player, where it wants to be

}  // namespace

ia_car_NPC* police_car() {
    for (ia_car_NPC* each : all<ia_car_NPC>())
        if (each->_police) return each;
    return nullptr;
}

void start_chase() {
    // Without this return, another crash or speeding sight during a chase would set qtd_fuga back
    // to 50 and wipe out its progress.
    if (ai.fuga || ai.radar_multa) return;
    ai.fuga = 1;
    highway.qtd_fuga = 50;
}

bool ia_car_NPC::chases() const { return _police && ai.fuga; }
bool ia_car_NPC::npc_captura() const { return _police && race.lose && highway.qtd_fuga >= 100; }

void ia_car_NPC::police(const object& own) {
    watch_for_speeders(own);
    if (ai.fuga) {
        // Smoothing starts from the car's present speed, not from the target left by an earlier
        // chase.
        if (!_fuga_ant) _alvo_s = car.kmh;
        come_alongside();
        match_speed(own);
    }
    _fuga_ant = ai.fuga;
    if (npc_captura()) pull_up_behind(own);
    // Beyond 20000 px either way the chase ends and the car goes, whether or not it was chasing.
    if (std::abs(own.x - x) < 20000) return;
    ai.fuga = 0;
    remove();
}

void ia_car_NPC::watch_for_speeders(const object& own) {
    bool sees = std::abs(own.y - y) <= 125 && own.x - x >= -600 && own.x - x <= 800;
    // In the first lane this means above 220 km/h, in the second above 150, in the third and
    // fourth above 100.
    if (sees && driving.kmh > speed_limits[driving.rodovia_pos - 1] + tolerated) start_chase();
}

// Into the lane beside the player's.
void ia_car_NPC::come_alongside() {
    if (_lane_cd > 0) return;
    // One lane is crossed at a time: from lane 1 with the player in 4, apart is 3 and next is 2.
    // Exactly one lane apart with a clear road is the goal, so neither branch below moves the car.
    const int lane = npc_lane(*this), apart = driving.rodovia_pos - lane, next = lane + (apart > 0 ? 1 : -1);
    if (apart == 0 || npc_carro_frente(*this, 500)) driver().npc_desviar(350);
    else if (std::abs(apart) > 1 && npc_lane_livre(*this, next, 350)) driver().npc_ir_faixa(next);
}

void ia_car_NPC::match_speed(const object& own) {
    // In reverse gear the speed counts as negative, whatever sign driving.kmh has.
    const double fleeing = driving.gear == -1 ? -std::abs(driving.kmh) : driving.kmh;
    // With the player at 180 km/h and 1250 px ahead, the gap adds (1250 - 250) × 0.08 = 80, but
    // the cap of 180 + 10 holds the target at 190. The cap is no lower than 150, so a slow player
    // is still caught up with.
    double target = bounded(fleeing + (own.x - behind - x) * 0.08, -40, bounded(driving.kmh + 10, 150, 300));
    // It backs up only while the player is at 5 km/h or less and no traffic is within 300 px
    // behind.
    if (target < 0 && (fleeing > 5 || npc_carro_tras(*this, 300))) target = 0;
    glide(_alvo_s, target, 0.02);
    car.kmh = approach(car.kmh, _alvo_s, (_alvo_s < car.kmh ? 1.8 : 1.2 + std::max(0.0, driving.kmh) / 150) * frame.dt);
    if (car.kmh < 0) car.gear = -1;
    else if (car.gear == -1) car.gear = 1;
}

void ia_car_NPC::pull_up_behind(const object& own) {
    if (int lane = std::min(driving.rodovia_pos, 3); lane != _rodovia_pos) driver().npc_ir_faixa(lane);
    // The share is capped at 1, so a long frame cannot carry the car past its place.
    x = lerp(x, own.x - behind, std::min(1.0, 0.2 * frame.dt));
    car.kmh = std::max(0.0, driving.kmh);
}

// Red and blue in turn, on its roof and on the road.
void ia_car_NPC::flash_lights() {
    if (!frontend.esc) beacon_ += frame.dt;
    const placed_part body = stance().body;
    if (body.x != x) return;  // out of view
    draw_roof_light({x, body.y + (bounds().top - y) * car._scale}, car._scale, beacon_);
}

}  // namespace tavrelo
