// What Diduzuz and Cabeludo say to each other before the races: one line for each step of story.cutsene.
#pragma once
#include <string_view>

#include "engine/draw.h"

namespace tavrelo {

enum story_speaker { diduzuz, cabeludo };  // also the frames of their portraits

// Of the present step. Where nothing is said: no text, white, frame 0.
std::string_view dialogues_cutsene();
std::string_view names_history();
color colors_history();
int sprites_history();

bool is_talking(story_speaker who);  // his voice is heard
void next_line();                    // after the last one, the races

}  // namespace tavrelo
