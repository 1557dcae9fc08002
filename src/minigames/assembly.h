// What the games share in which parts are put together: parts that a hand drags or a stick steers, and the timing bar.
//
// Hand and pad never meet: a part is let go by the one that moved it, so a pad that lies idle changes nothing.
#pragma once
#include <iterator>

#include "engine/input.h"
#include "minigames/game.h"

namespace tavrelo {

struct stick {
    button x, y;
    sprite hint;

    point push() const;  // px in this frame; nothing while it is at rest
};
constexpr stick left_stick{pad::left_x, pad::left_y, "spr_stick_left"};
constexpr stick right_stick{pad::right_x, pad::right_y, "spr_stick_right"};
constexpr double dead_zone = 0.15;

int take_shoulders();  // -1 the left one, 1 the right one

// The first after `from` that is wanted, going round; `from` when there is none.
template <class Wanted>
int next_of(int count, int from, Wanted wanted) {
    for (int i = 1; i <= count; i++)
        if (wanted((from + i) % count)) return (from + i) % count;
    return from;
}

struct loose_part {
    sprite picture;
    point home;  // where it lies at first, and after a wrong move
    double scale = 1;
    point at = home;
    bool seated = false;
    bool dragged = false, steered = false;

    box bounds() const;  // as drawn, and large enough for a finger
    bool within(double reach, point target) const;
    bool steer(const stick& by);  // true when the stick has moved it and now comes to rest
    void seat(point place);
    void go_home();

    void draw(double alpha = 1, color tint = white, int frame = 0) const;
    void draw_hint(const stick& by) const;  // that this stick moves it now
};

// The mouse or a finger.
class hand {
  public:
    bool pick(loose_part& part);  // if it is pressed now
    // One that is not seated; the last lies on top.
    template <class Parts>
    void pick_loose(Parts& parts) {
        for (auto part = std::rbegin(parts); part != std::rend(parts); ++part)
            if (!part->seated) pick(*part);
    }
    loose_part* carry();  // once a frame; gives the part when it is let go
    void put_back();
    const loose_part* part() const { return part_; }

  private:
    loose_part* part_ = nullptr;
    point offset_;
};

// A cursor runs to and fro; one press, which must come while it is in the green.
class timing_bar {
  public:
    enum result { none, hit, miss };

    bool active() const { return active_; }
    void start();
    result run(double step);  // once a frame while it is active, by this share of its length
    void forget_miss() { last_ = none; }
    void draw() const;

  private:
    bool active_ = false;
    double cursor_ = 0, zone_ = 0;  // shares of the length; the zone's left end
    int direction_ = 1;
    result last_ = none;
};

}  // namespace tavrelo
