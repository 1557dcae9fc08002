// The player's computer: a monitor on his desk, and on it "ORVowns", with windows, a taskbar and a start menu.
//
// Its programs are in files of their own; computer/application.h tells how to add one. Everything reads the ordinary
// pointer: where the player has a gamepad, pc_cursor moves it.
#pragma once
#include <memory>
#include <vector>

#include "computer/window.h"
#include "engine/object.h"

namespace tavrelo {

// Pixels of the canvas, and of the room.
constexpr box monitor_screen{332, 99, 949, 587};
constexpr box desktop_box{382, 134, 889, 457};  // icons and windows lie in it

// Nothing else has the player's attention: a notice, the curtain.
bool computer_listens();

// The windows, and what lies over them.
struct computer : object {
    std::vector<std::unique_ptr<pc_window>> open_windows;  // in the order of opening, and of the taskbar

    void created() override;
    void step() override;
    void draw() override;

    pc_window* window_of(app which) const;       // nullptr: it is not open
    bool pc_focus() const;                       // some window is shown
    bool covers(const pc_window& window) const;  // with the start menu, or one that fills the screen
    void open(app which);                        // its window, unless there is one, shown or not

  private:
    bool _open_started = false;  // the start menu
    int _raised = 0;             // how often a window came to the top

    std::vector<pc_window*> stack() const;  // the shown ones, the uppermost last
    void go_back();
    void use_start_menu();
    void use_taskbar();
    void use_windows();
    void stop();

    void draw_taskbar() const;
    void draw_start_menu() const;
};

// A program on the desktop.
struct pc_icon : object {
    int _type = 0;  // an app

    void step() override;
    void draw() override;

  private:
    box area() const;
};

struct pc_bg : object {  // the wallpaper
    void draw() override;
};

// What the player has, beside the monitor.
struct computer_money : object {
    void draw() override;
};

}  // namespace tavrelo
