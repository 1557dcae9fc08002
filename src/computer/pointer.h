// The gamepad's own pointer on the computer.
#pragma once
#include "engine/input.h"
#include "engine/object.h"

namespace tavrelo {

// The left stick or the cross moves it, A clicks, the right stick turns the wheel. Whatever reads the mouse follows it,
// until the player takes the mouse again.
struct pc_cursor : object {
    bool pc_use_pad = false;

    void created() override;
    void begin_step() override;
    void draw() override {}
    void draw_screen() override;
    void removed() override;

  private:
    point _at{};           // of the pointer in the last frame
    bool _clicks = false;  // A holds what the mouse's button would
    double _wheel_t = 0;   // frames to the next notch
    void use_pad(bool use);
    int turn_wheel();
};

}  // namespace tavrelo
