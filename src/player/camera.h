// What the player sees of a room that he does not drive in.
#pragma once
#include "engine/object.h"

namespace tavrelo {

// The point that the rooms are composed around, and that the camera rests on.
struct eixo : object {
    void draw() override {}
};

// Eases towards its target, and shakes when asked: see frame/effects.h.
struct camera : object {
    ref<> target_;
    double width_ = 0, height_ = 0;  // px of the room at zoom 1
    double value = 15;               // the target stands height_ / value below the focus
    double zoom_target_ = 1;         // below 1 is closer
    double zoom_current_ = 1;
    double shake_length = 0;  // px a frame at most, 0 no shake
    double shake_time = 0;    // frames

    void created() override;
    void alarm(int) override { shake_length = 0; }
    void step() override;
    void draw() override {}

    void shake(double length, double time);
};

}  // namespace tavrelo
