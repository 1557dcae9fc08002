// The sea at the beach.
#pragma once

namespace tavrelo {

struct beach_state {
    bool onda = false;  // a wave rolls in
    bool wave = true;   // the next one may
    double pace = 1;    // of this one
};

inline beach_state beach;

}  // namespace tavrelo
