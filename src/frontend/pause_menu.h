// The menu that stops a drive: go on, once more, options, home, leave. The world holds still while frontend.esc is 1.
#pragma once
#include "engine/object.h"
#include "frame/carousel.h"
#include "frame/question.h"

namespace tavrelo {

// False, and nothing happens, while something else has the player's attention. In the garage the options open.
bool open_pause_menu();

// One in every room that can be paused, before the options.
struct esc_object : object {
    carousel row;
    enum { still, closing, opening } _close = still;
    double _scaleui_pause = 0;       // px, half the width of the band: 0 closed, 500 open
    double _camp_error_restart = 0;  // opacity of the notice that there is no restart here

    void created() override;
    void step() override;
    void draw() override;

  private:
    void act();
    void restart();
    void go_home();
    bool may_leave();

    press_guard _giving_up;  // starts when the menu comes, and when a click turns it
};

}  // namespace tavrelo
