// A window on the in-game computer: its frame, and the program in it.
#pragma once
#include <memory>

#include "computer/application.h"

namespace tavrelo {

struct pc_window {
    pc_window(app type, std::unique_ptr<application> program);

    const app _type;
    const std::unique_ptr<application> program;
    bool shown = false;   // else only its button on the taskbar is seen
    int raised = 0;       // the one with the greatest number lies on top
    bool closed = false;  // it goes at the end of the step
    bool _full = false;
    double win_x = 400, win_y = 150, win_w = 300, win_h = 200;  // on the screen, px
    bool has_pointer = false;                                   // it is the uppermost one there

    bool hides_desktop() const { return shown && _full && _size == 1; }
    void show(int turn);  // its number in raised
    void hide();
    bool reached_by(double x, double y) const;  // its buttons reach a little beyond the frame, for fingers
    void step();                                // while it is shown
    void draw() const;

  private:
    enum title_button { close_button, full_button, hide_button };  // from the right

    // Areas begin at the upper left corner of the frame.
    box button_area(title_button which) const;
    bool pressed_on(const box& area) const;
    void fill_screen(bool full);
    void move();
    void resize();
    void draw_title_bar() const;

    double _size = 1;  // it grows when it opens
    bool dragging = false, resizing = false;
    double drag_off_x = 0, drag_off_y = 0;  // from the corner of the frame to the pointer
};

}  // namespace tavrelo
