// An order that has arrived: a parcel on the garage floor.
#pragma once
#include "engine/object.h"

namespace tavrelo {

struct encomenda : object {
    int order_id = -1;
    bool _pad_open = false;  // the player has chosen it

    void created() override;
    void step() override;

    bool waits() const { return order_id != -1; }
};

}  // namespace tavrelo
