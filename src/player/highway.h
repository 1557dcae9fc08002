// On the highway the player's car stays where it is: the scenery moves, and he changes lanes.
#pragma once
#include "engine/object.h"

namespace tavrelo {

constexpr int lanes = 4;
constexpr double lane_of_player[lanes] = {390, 480, 590, 675};  // y, the farthest first
constexpr const char* lane_layers[lanes] = {"IA_1", "IA_2", "IA_3", "Player"};

constexpr double highway_look_ahead = 330;  // px; with more, the tail of a long car is under the lane buttons

void scroll_highway(double kmh);  // in this frame; 0 stops it

// By one lane, if the car can now. A finger need not wait until the last change is over.
bool steer(int lanes_down, bool by_touch = false);
void keep_lane(object& car, double pneu);

// Before and after a run, while the car is not the player's to drive. One that cannot go on comes to a stop.
void cruise_on_highway(object& car, bool goes_on);

}  // namespace tavrelo
