// What a driver works, on any device.
#pragma once
#include "save/bindings.h"
#include "save/touch_layout.h"

namespace tavrelo {

struct pedal {
    action::name what;
    touch_button place;
    int finger;
};

namespace pedals {
constexpr pedal gas{action::accelerator, touch_accelerator, 1}, clutch{action::clutch, touch_clutch, 2},
    up{action::shift_up, touch_gear_up, 3}, down{action::shift_down, touch_gear_down, 3},
    starter{action::engine_toggle, touch_engine, 4};
}

}  // namespace tavrelo
