// What all screens share of the input devices: the pad in use, menu steps by its stick, and the touch points.
#pragma once
#include "engine/input.h"
#include "engine/object.h"
#include "frame/state.h"

namespace tavrelo {

// Finds the pad and turns its left stick into one-shot directions, frame.joy_x and frame.joy_y. One in every room.
struct control : object {
    void created() override;
    void begin_step() override;
    void step() override;
    void draw() override {}

    bool gamepad_connect();  // frame.gamepad_id becomes the lowest slot with a pad

  private:
    point _pointer{};
};

// Hides the system's pointer where a room draws its own.
struct mouse : object {
    void created() override;
    void removed() override;
    void draw() override {}
};

bool gamepad_any_pressed();
int stick_step(button which);  // -1 or 1 as long as this axis is pushed far enough, else 0

// Lists the fingers on the glass for the touch buttons, so that several can be held at once.
struct touch_manager : object {
    void begin_step() override;
    void draw() override {}
};
const std::vector<int>& toque_mult();   // touch points that hold
const std::vector<int>& toque_press();  // that went down in this frame
bool old_mult();                        // any of the first four holds

}  // namespace tavrelo
