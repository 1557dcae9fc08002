/*
 * Answers questions about who is where on the highway and carries out lane changes. Lanes are
 * found by comparing a car's y with fixed rows, while the player's lane comes from
 * driving.rodovia_pos. lane_driver holds references into its car, so npc_desviar() asks
 * npc_lane_livre() on both sides and npc_ir_faixa() writes the choice straight back.
 */
#include "highway/lanes.h"

#include <algorithm>
#include <cmath>

#include "ai/state.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "highway/ia_car_NPC.h"
#include "player/driven_car.h"
#include "player/highway.h"
#include "player/state.h"

namespace tavrelo {

namespace {

struct colision_NPC : colision {};
const object_kind<colision_NPC> end_kind{"colision_NPC",
                                         {{"width", &colision_NPC::width}, {"height", &colision_NPC::height}}};

bool is_chasing(const object& car) { return ai.fuga && &car == police_car(); }

}  // namespace

// Any number other than 1 to 3 gives the fourth row.
double npc_lane_y(int lane) { return lane == 1 ? 430 : lane == 2 ? 520 : lane == 3 ? 610 : 715; }

// A tie stays with the lower lane: y = 475 is 45 px from both 430 and 520 and counts as lane 1.
int npc_lane(const object& car) {
    int best = 1;
    for (int lane = 2; lane <= lanes; lane++)
        if (std::abs(car.y - npc_lane_y(lane)) < std::abs(car.y - npc_lane_y(best))) best = lane;
    return best;
}

// Rows are at least 90 px apart, so a car halfway between two of them is in both bands and blocks
// both lanes.
bool same_band(double y, double other_y) { return std::abs(y - other_y) < 50; }

// At a gap of 180 px or less this is the leader's own speed. At 580 px behind 100 km/h it is 100 +
// 2.7 × √400 = 154.
double npc_kmh_seguro(double gap, double kmh_ahead) { return kmh_ahead + 2.7 * std::sqrt(std::max(0.0, gap - 180)); }

// The police never cut in on the player.
bool npc_lane_livre(const object& self, int lane, double back, double front) {
    auto blocks = [&](const object& other) {
        // The reach ahead is at least the reach behind: with back 800 and the default front of
        // 700, it is 800 both ways.
        return &other != &self && other.x - self.x > -back && other.x - self.x < std::max(back, front);
    };
    const object* own = first<driven_car>();
    if (own && lane == driving.rodovia_pos && (is_chasing(self) || blocks(*own))) return false;
    for (const highway_car* each : all<highway_car>())
        if (same_band(each->y, npc_lane_y(lane)) && blocks(*each)) return false;
    return true;
}

highway_car* npc_carro_frente(const object& self, double range) {
    highway_car* found = nullptr;
    // `range` shrinks to the gap of each car found, so the last one kept is the nearest.
    for (highway_car* each : all<highway_car>())
        if (double gap = each->x - self.x; gap > 0 && gap < range && same_band(each->y, self.y))
            found = each, range = gap;
    return found;
}

bool npc_carro_tras(const object& self, double range) {
    for (const ia_car_NPC* each : all<ia_car_NPC>())
        if (double gap = self.x - each->x; gap > 0 && gap < range && same_band(each->y, self.y)) return true;
    return false;
}

bool closing_in(const object& self, double kmh, const object& other, double other_kmh) {
    double gap = other.x - self.x;
    // Up to 34 km/h of difference the 900 px hold; at 50 it is 1300.
    return gap > 0 && same_band(self.y, other.y) && gap <= std::max(900.0, (kmh - other_kmh) * 26);
}

void lane_driver::npc_ir_faixa(int lane) const {
    // lane must be at least 1, as lane_layers is indexed from lane - 1.
    _rodovia_pos = lane;
    _lane_cd = 45;
    if (find_layer(lane_layers[lane - 1])) car.layer = lane_layers[lane - 1];
}

bool lane_driver::npc_desviar(double back) const {
    const int lane = npc_lane(car);
    // From the fourth lane the only way is up to the third. If both sides are free, a toss
    // decides.
    bool up = lane > 1 && npc_lane_livre(car, lane - 1, back), down = lane < 3 && npc_lane_livre(car, lane + 1, back);
    if (up || down) npc_ir_faixa(up && (!down || chance(50)) ? lane - 1 : lane + 1);
    return up || down;
}

bool beyond_the_ends(const object& what) {
    for (const colision_NPC* each : all<colision_NPC>())
        if (each->area().contains({what.x, what.y})) return true;
    return false;
}

}  // namespace tavrelo
