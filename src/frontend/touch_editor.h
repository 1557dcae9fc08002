// Where the player puts the buttons of the touch screen, how large and how clear they are.
#pragma once
#include "engine/input.h"
#include "engine/object.h"
#include "frame/value_bar.h"

namespace tavrelo {

void open_touch_editor();

struct control_editor : object {
    int dragging = -1;  // the button that is held, -1 none

    void created() override;
    void draw() override {}
    void draw_screen() override;

  private:
    void pick();
    void move();
    void drop();
    void draw_buttons() const;
    void draw_opacity();
    void draw_choices();

    point _offset{};  // from the middle of the held button to the finger
    point _from{};    // where the finger came down
    bool _moved = false;
    slider _opacity;
};

}  // namespace tavrelo
