// The nine chapters of the story: 0 the prologue, then I to VIII. Only the prologue can be played, and no screen shows
// these texts yet. A saved game may hold any number as its chapter.
#pragma once
#include <string>
#include <string_view>

namespace tavrelo {

// Empty for a chapter that there is not.
std::string_view get_chapter_title(int chapter);
std::string_view get_story_text(int chapter);

// One that there is not asks for as little as the prologue.
std::string get_chapter_requirements(int chapter);  // a heading and a list, with the counters as they stand
bool check_chapter_requirements(int chapter);

}  // namespace tavrelo
