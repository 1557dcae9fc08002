// What the player sees of a room that he does not drive in.
#pragma once
#include "frame/dt.h"
#include "frame/effects.h"

namespace tavrelo {

// The point that the rooms are composed around, and that the camera rests on.
struct eixo : object {
    void draw() override {}
};

// Eases towards its target, and shakes when asked: see frame/effects.h.
struct camera : shaking_camera {
    ref<> target_;
    double width_ = 0, height_ = 0;  // px of the room at zoom 1
    double value = 15;               // the target stands height_ / value below the focus
    double zoom_target_ = 1;         // below 1 is closer
    double zoom_current_ = 1;

    void created() override;
    void step() override;

  private:
    trail way_;
};

}  // namespace tavrelo
