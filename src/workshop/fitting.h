// Trying things on. The workshop's pages change a copy of the player's car, and only what he buys or applies is written
// into his record. So no save ever holds a preview, and no way out has anything to undo.
#pragma once
#include "engine/numbers.h"
#include "save/state.h"

namespace tavrelo {

using look_field = double CarData::*;

struct fitting {
    CarData shown;          // the car on the page
    double vude_delay = 0;  // nothing is opened or bought while it is above 0: 1 lasts 10 frames

    static CarData& owned() { return *save.selected_car(); }
    bool ready() const { return vude_delay == 0; }

    bool changed(look_field field) const { return !near(shown.*field, owned().*field); }
    void keep(std::initializer_list<look_field> fields) const {
        for (look_field each : fields) owned().*each = shown.*each;
    }
    void undo(std::initializer_list<look_field> fields) {
        for (look_field each : fields) shown.*each = owned().*each;
    }
};

constexpr double never_placed = -999;  // as the x of an exhaust, its smoke or a decal

}  // namespace tavrelo
