// What changes the look of the garage and the streets with the time of day.
#pragma once
#include "engine/object.h"

namespace tavrelo {

// Laid over the garage: sunlight and the view through the window by day, lamplight and darkness by night.
struct garage_day : object {
    void step() override;
};
struct garage_night : object {
    void step() override;
};
// Sunbeams, or the moon and stars at the window; rain and fog put them out.
struct garage_clear : object {
    void step() override;
};

// A road sign to the city.
struct plate_object : object {
    enum { to_the_right, to_the_left };
    int _thisis = to_the_right;  // where the city lies

    void created() override;
    void draw() override;
};

// Says in a corner that a car has been sold, and fades at once.
struct delcar_popup : object {
    double _alpha_delcar = 1;

    void step() override;
    void draw_screen() override;
};

}  // namespace tavrelo
