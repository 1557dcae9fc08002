// What every driver on the highway knows about its lanes. They count from 1, the farthest, to 4, where the player
// starts. Distances are px, from the middle of a car; speeds km/h.
#pragma once
#include "engine/object.h"

namespace tavrelo {

struct highway_car;

double npc_lane_y(int lane);
int npc_lane(const object& car);                      // the nearest
bool same_band(double y, double other_y);             // near enough to be in each other's way
double npc_kmh_seguro(double gap, double kmh_ahead);  // the most from which one can still brake

bool npc_lane_livre(const object& self, int lane, double back, double front = 700);
highway_car* npc_carro_frente(const object& self, double range);  // the nearest one, and never the player
bool npc_carro_tras(const object& self, double range);            // of the traffic
// The other one is ahead in the same lane, and so near for these speeds that it is time to pull out.
bool closing_in(const object& self, double kmh, const object& other, double other_kmh);

// Somebody who changes lanes. His car finds its way to the new row by itself.
struct lane_driver {
    object& car;
    int& _rodovia_pos;
    double& _lane_cd;  // frames until he may change again

    void npc_ir_faixa(int lane) const;
    bool npc_desviar(double back) const;  // to a free lane beside his, but never to the fourth; false: there is none
};

// The ends of the highway. What gets there is gone.
bool beyond_the_ends(const object& what);

}  // namespace tavrelo
