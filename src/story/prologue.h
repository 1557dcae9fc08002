// The prologue, a night in three rooms. In Cutsene_Rua the hero and Cabeludo drive to the meeting and are challenged by
// Diduzuz; in History_Rua three races follow, and then the police; History_Cutsene is the cell.
#pragma once
#include <algorithm>
#include <cmath>

#include "frame/state.h"
#include "story/state.h"

namespace tavrelo {

// The steps of story.cutsene.
namespace scene {
enum step { driving_in, parked, walking, first_line, last_line = first_line + 3, leaving };
}

// story.h_mission counts the races from 1, won or lost.
constexpr int story_races = 3;

inline bool in_prologue() { return story.h_chapter == 0; }
inline bool races_are_run() { return story.h_mission > story_races; }

// How a car comes to its mark: by a share of the way that is left in each frame, within limits in px a frame.
struct pull_up {
    double mark, share, slowest, fastest;

    double speed_at(double x) const { return x == mark ? 0 : std::clamp(std::abs(mark - x) * share, slowest, fastest); }
    void move(double& x, double& wheels, double times = 1) const;  // it lands on the mark exactly
};
double revs_at(double speed);  // of an engine that does so

}  // namespace tavrelo
