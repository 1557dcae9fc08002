// What a police car looks like, on the highway and in the story.
#pragma once
#include "ai/ai_car.h"

namespace tavrelo {

constexpr int police_model = 60;

void dress_as_police(ai_car& car);

// Red and blue by turns. roof: above the car's middle; size: below 0 for a car that heads left; frames: since it is on.
void draw_roof_light(point roof, double size, double frames, double strength = 1);

}  // namespace tavrelo
