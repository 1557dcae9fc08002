// The cars of those who come to the meeting.
#pragma once
#include "ai/ai_car.h"

namespace tavrelo {

enum story_role { visitors_car = 1, grey_car, red_car, leaving_car };

void dress_for(story_role role, ai_car& shown);  // how it drives stays as it is

}  // namespace tavrelo
