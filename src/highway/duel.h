// The duel on the highway. There is no finish line: whoever leads gains on the other's bar, the more the farther ahead
// he is, and a full bar wins. In the carnival's challenge the rival is a van, and the player has to ram it instead.
#pragma once

namespace tavrelo {

constexpr double strength_of_van = 500;

void score_duel();  // one frame

}  // namespace tavrelo
