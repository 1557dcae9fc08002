// The computer's own pointer, for players without a mouse.
#pragma once
#include "engine/input.h"
#include "engine/object.h"

namespace tavrelo {

// The left stick, the cross or the arrow keys move it, A or Enter clicks, the right stick turns the wheel. Whatever
// reads the mouse follows it, until the player takes the mouse again. While a question is open it steps aside.
struct pc_cursor : object {
    bool pc_use_pad = false;

    void created() override;
    void begin_step() override;
    void draw() override {}
    void draw_screen() override;
    void removed() override;
    void jump_to(point place);  // but not from under a hand

  private:
    bool _by_mouse = false;  // it was moved last
    point _at{};             // of the pointer in the last frame
    double _haste = 0;       // of the arrow keys, 0..1: a short press is a small step
    bool _clicks = false;    // A or Enter holds what the mouse's button would
    double _wheel_t = 0;     // frames to the next notch
    void use_pad(bool use);
    double lean(button stick, button less, button more, button less_key, button more_key) const;
    int turn_wheel();
};

}  // namespace tavrelo
