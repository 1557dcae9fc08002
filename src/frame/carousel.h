// Big icons in a ring that turns until the selected one stands in the middle. The pause menu and the options are such
// rings.
#pragma once
#include <span>
#include <string>

#include "frame/menu_input.h"

namespace tavrelo {

struct carousel_item {
    sprite icon;  // frame 0 idle, 1 selected or pointed at
    double scale = 1;
    std::string label;
    int frame = -1;  // of an icon that always shows the same one
};

// The dark band that such a row stands on.
void draw_band(double x, double y, double half_width, double alpha = 1);
constexpr double open_width = 500;  // half the width of an open one
// Opens or closes it by a frame's share. True at its end.
bool slide_band(double& half_width, bool open);

class carousel {
  public:
    int selected_option = 0;
    double _delay_cursor = 0;  // no click counts while it is above 0: 5 lasts 10 frames

    void fan_out() { _spread = 0; }  // for opening: the icons come out of the middle
    void count_down();
    bool turn_by_keys(int items);  // true when the row turned
    void turn(int steps, int items);

    // Draws what lies within half_width px of (x, y), where the icons stand with their labels below, and follows the
    // pointer: a tap on another icon or a drag turns the row, with a sound. True for a tap on the selected one, which
    // is paler while it does not listen yet.
    bool draw(double x, double y, double half_width, std::span<const carousel_item> items, bool listens = true,
              double clarity = 1);
    double place(int item) const;  // px right of the middle

  private:
    static constexpr double spacing = 200;

    bool follow_pointer(double x, double y, double half_width, std::span<const carousel_item> items);

    double steps_to(int item) const;  // from the middle, the shorter way round

    int _items = 1;
    double _turned = 0;  // the item that stands in the middle, on its way to the selected one
    double _spread = 0;  // grows to 1
    gesture _pointer;
};

}  // namespace tavrelo
