// What darts, pool and the arcade game have in common: the stake, the result, the camera.
#pragma once
#include "frame/effects.h"
#include "frame/text8.h"

namespace tavrelo {

constexpr text8 darts_name{"Dardos", "Darts", "Dardos", "Freccette", "Fléchettes", "飞镖", "Дартс", "ダーツ"};
constexpr text8 pool_name{"Sinuca", "Pool", "Billar", "Biliardo", "Billard", "台球", "Бильярд", "ビリヤード"};
constexpr text8 arcade_name{"Fliperama", "Arcade", "Arcade", "Arcade", "Arcade", "街机", "Аркада", "アーケード"};

// Also the frame of every picture that shows whose something is.
enum bar_side { players_side, rivals_side };
constexpr bar_side other_side(bar_side side) { return side == players_side ? rivals_side : players_side; }

// What race.lose means in the bar.
enum bar_outcome { still_playing, ship_lost, pool_lost, pool_won };

constexpr int least_stake = 100;  // below it no money moves

bool bar_game_runs();  // no bet paper, no pause, no result yet

// Pays or takes places.dardos_value, and says so. A lost bet may leave the player in debt.
void settle_stake(bool won);

// Rests on the middle of the room, but for a jolt when something hits.
struct camera_dardos : shaking_camera {
    void step() override;
};
void DardosShake(double length, double time);

}  // namespace tavrelo
