// What the workshop's pages are made of. Each control draws itself and says whether it was clicked.
#pragma once
#include <array>
#include <span>
#include <string_view>

#include "engine/draw.h"
#include "frame/menu_input.h"
#include "frame/value_bar.h"
#include "frame/words.h"

namespace tavrelo {

void draw_page_plate(const box& area);
void draw_page_label(point at, std::string_view text, color fill, double scale, double width,  // shrinks to the width
                     double alpha = 1);
void draw_page_button(const box& area, std::string_view label, bool enabled = true, double alpha = 1);
bool page_button(const box& area, std::string_view label, bool enabled = true, double alpha = 1);
void draw_page_tab(const box& area, std::string_view label, bool active);
bool page_tab(const box& area, std::string_view label, bool active);
bool page_exit_button();

bool take_next_tab(point hint);  // on pages where Q, E and the shoulder buttons may have other work

constexpr value_range in_twenty_steps(double least, double most) { return {least, most, (most - least) / 20}; }

// A standing bar, its least value at the top.
class page_slider {
  public:
    void run(const box& bar, const value_range& range, double& value, int steps_down);

  private:
    slider _drag;
};
// For a slider beside something else that the usual keys move: the arrow keys and the right stick, which steps it in
// every frame.
int take_side_slider_steps();

// The right stick along one of its axes, as long as it is pushed further that way than the other.
int right_stick_step(button along);

// Moving something about on the car. Each button has a key, which acts while it is held, and a pad's button, which
// acts once a press. Left and right of a pad may browse the catalogue, so its right stick moves sideways too.
struct move_button {
    enum { left, right, up, down, clockwise, anticlockwise, smaller, larger } what;
    point at;
    bool enabled = true;
};
struct moves {
    double x = 0, y = 0, angle = 0, size = 0;  // steps of this frame
};
moves run_move_buttons(std::span<const move_button> buttons);
// What to press beside them, on the device in use; a finger needs no telling.
void draw_hint(point at, std::string_view keys, sprite on_pad);
void draw_hint(point at, std::string_view keys, std::array<button, 2> on_pad, bool enabled = true);

}  // namespace tavrelo
