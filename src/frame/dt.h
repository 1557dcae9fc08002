// Time as the game counts it: every amount is written for a frame of 1/60 s and multiplied by frame.dt.
#pragma once
#include "engine/object.h"
#include "frame/state.h"

namespace tavrelo {

// Measures frame.dt before anyone else moves and counts the alarms down. Every room lists one, first.
struct dt_object : object {
    void created() override;
    void begin_step() override;
    void draw() override {}
};

// Runs the owner's alarm(index) after so many sixtieths of a second, whatever the frame rate. Each call adds an alarm
// of its own; none replaces another, and none can be called back.
void set_alarm(object& owner, int index, double frames);

// Something that happens again and again.
class ticker {
  public:
    explicit ticker(double length) : length_{length} {}  // sixtieths of a second
    bool ticks();                                        // once a frame

  private:
    double length_, passed_ = 0;
};

// The share by which to ease towards a goal in this frame, for a share f of a 60-fps frame.
double dt_lerp_factor(double f);
// Moves the value that far, and onto the goal once it is within 0.01.
void ease(double& value, double goal, double f);

// Eases an object towards a goal that moves with another one. At any frame length it trails equally far behind; with
// ease() it would fall back whenever a frame comes late.
class trail {
  public:
    void follow(object& follower, const object& leader, point goal, double f);

  private:
    std::uint64_t leader_ = 0;
    point goal_;  // a frame ago
};

}  // namespace tavrelo
