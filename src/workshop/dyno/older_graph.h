// The dyno's older graph, which follows power and torque live while W is held and leaves dots behind. No room has it
// at present; one that wants it also needs a player_dina.
#pragma once
#include <optional>

#include "engine/object.h"

namespace tavrelo {

struct player_dina : object {
    double max_rpm = 7000;  // where the graph ends
};

struct dyna_object : object {
    bool dyna = false;  // the redline has been reached, and nothing more is recorded
    std::optional<point> previous_hp, previous_torque;

    void created() override { alarms[0] = 10; }
    void alarm(int) override;
    void draw() override;
};

// A dot. The highest of each curve shows its value.
struct dyna_register : object {
    enum curve { power = 1, torque };
    curve _type = power;
    double _value = 0;

    void draw() override;
};

}  // namespace tavrelo
