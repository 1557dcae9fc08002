// The lift in the floor of the dyno room. It carries the player's car while the mechanic works on it.
#pragma once
#include "engine/object.h"

namespace tavrelo {

// It stands where the car does, on a layer behind it. Whoever wants it to move says so in every frame.
struct vude_lift : object {
    bool raise();  // true at the top
    bool lower();  // true at the bottom, from where the player goes back to the workshop

    void end_step() override;
    void draw() override;
    void room_ended() override;

  private:
    bool move_to(double height);

    bool _moved = false, _hums = false;
    double _mais_y = 0;  // px by which the car's shadow has slid towards the viewer
};

}  // namespace tavrelo
