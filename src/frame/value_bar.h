// Numbers that the player sets: with a handle on a bar, by steps, or by typing.
#pragma once
#include <optional>
#include <string>

#include "engine/draw.h"
#include "frame/screens.h"

namespace tavrelo {

struct value_range {
    double least = 0, most = 1;
    double step = 0.05;  // of a press to the left or right

    double share_of(double value) const;
};

// A bar that lies, or stands where it is higher than wide: its top is the least value then. It is dragged from anywhere
// on it, and on beyond its ends.
class slider {
  public:
    bool drag(const box& bar, const value_range& range, double& value);  // true while it is held
    bool is_held() const { return _held; }

  private:
    bool _held = false;
};
bool step_by_keys(const value_range& range, double& value);  // left and right; true when it changed
void draw_bar(const box& bar, double share, color fill, bool handle = true);

// Typing a number, with the keyboard on the screen where a device has one.
class number_entry {
  public:
    bool active() const { return bool(_active); }
    const std::string& text() const { return _text; }  // so far
    void begin(bool whole = false);                    // without a point
    void cancel();
    // Once a frame. Enter or Space ends it and gives the number, if there is one; Escape ends it without.
    std::optional<double> read(const value_range& range);

  private:
    typing _active;
    bool _whole = false;
    std::string _text;
};

// A line that is clicked to type the value, and a bar under it.
struct value_row {
    struct caption {
        std::string_view label, unit;
        int decimals;
        color fill;
    };
    slider handle;
    number_entry entry;

    // The place is the bar's. True when the line was clicked.
    bool show(const caption& what, const value_range& range, double& value, point at, bool marked = false);
    void read_typing(const value_range& range, double& value);
};

}  // namespace tavrelo
