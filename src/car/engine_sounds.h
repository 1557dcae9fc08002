// Which sounds an engine makes. Engines are numbered as in a car's record.
#pragma once
#include "engine/audio.h"

namespace tavrelo {

struct EngineSoundSet {
    sound acell;  // from slow to fast
    sound idle;
    sound decell;  // from fast to slow; the computer's cars do without
};
EngineSoundSet GetRonco(double motor);
EngineSoundSet GetRoncoIA(int model);

sound GetStarting(double motor);  // the starter turns
sound GetStart(double motor);     // it catches
sound GetShutdown(double motor);

}  // namespace tavrelo
