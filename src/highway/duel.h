// The duel on the highway. There is no finish line: whoever leads gains on the other's bar, the more the farther ahead
// he is, and a full bar wins. In the carnival's challenge the rival is a van, and the player has to ram it instead.
#pragma once
#include <functional>

namespace tavrelo {

constexpr double strength_of_van = 500;

void score_duel();  // one frame

// A duel that the player only watches pays him nothing. Whoever lets him watch says here what comes of it.
struct watched_duel {
    std::function<void(bool won)> decided;
    std::function<void()> leave;  // in every frame, once he has seen enough of its end
};
inline watched_duel duel_watcher;

}  // namespace tavrelo
