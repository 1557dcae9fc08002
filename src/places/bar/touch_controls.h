// What fingers and the mouse play pool and the arcade game with. All of it is as large as the player has made his
// accelerator, and is there only while a game runs.
#pragma once
#include "engine/object.h"

namespace tavrelo {

double touch_scale();

// A stick that follows a finger anywhere near it.
struct joystick : object {
    bool fazer = false;  // it is held
    point pull;          // where to: up to 1 long, y down

    void begin_step() override;
    void draw_screen() override;
};

// A round button of the bar's games.
struct round_button : object {
    void draw() override {}
    void draw_screen() override;

  protected:
    bool under(int touch) const;
};

}  // namespace tavrelo
