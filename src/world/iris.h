// A way to open a room other than by the curtain.
#pragma once
#include "engine/object.h"

namespace tavrelo {

// A while after the room has begun, all is black but for a hole around the player's car, which grows.
struct transicao_inicio : object {
    void step() override;
    void draw() override;

  private:
    double wait_ = 350;             // frames
    double transition_radius_ = 0;  // px
};

}  // namespace tavrelo
