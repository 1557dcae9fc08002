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
    int _thisis = 0;  // 0 the city lies to the right, 1 to the left

    void created() override;
    void draw() override;
};

}  // namespace tavrelo
