// A car in a room, and what it stands on and stops at.
#pragma once
#include "engine/object.h"
#include "render/car.h"

namespace tavrelo {

struct vehicle : object {
    virtual car_state& state() = 0;
    virtual car_stance stance() = 0;  // where its parts are now

    void roll();  // by hspd; at a block it stands still
    void fall();  // onto the block below it

  private:
    box solid() const;
};

// The ground of a strip, and its ends. It begins at its x and y, and is not seen.
struct colision : object {
    double width = 0, height = 0;

    box area() const { return {x, y, x + width, y + height}; }
    void draw() override {}
};

bool on_strip();  // in a room where cars move, while on the highway the road does

}  // namespace tavrelo
