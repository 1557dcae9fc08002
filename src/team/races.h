// The team's races. Wherever the player is, every employee with a car runs one now and then; chance settles it at once.
// While he does not play, nobody races.
#pragma once
#include <string_view>

#include "team/state.h"

namespace tavrelo {

void qrbn_sim_step();  // once a frame
double seconds_between_races(const TeamEmployee& racer);

// One race, with all that it brings and costs. Of one that was really driven only the result is wanted.
enum class race_outcome { by_chance, won, lost };
void qrbn_sim_resolve_race(TeamEmployee& racer, race_outcome outcome = race_outcome::by_chance);

// A defeat that costs no money, but he is without a car until he is given one again.
void drop_out(TeamEmployee& racer, std::string_view why);

}  // namespace tavrelo
