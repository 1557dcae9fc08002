// How far the story has come.
#pragma once
namespace tavrelo {

struct story_state {
    int cutsene = 0;     // step of the prologue
    int h_mission = 0;   // mission counter of the story's first chapter
    int h_gogogo = 0;    // the police car of the story's street has stopped,
    double h_delay = 0;  // and waited for so long, 0..30
    int h_chapter = 0;   // story chapter
    int h_multas = 0;    // story counter of speeding tickets
    int h_race = 0;      // story counter of races
    int h_camp = 0;      // story counter of championships
    int h_touge = 0;     // story counter of mountain races
};

inline story_state story;

}  // namespace tavrelo
