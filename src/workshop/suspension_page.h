// Ride height, rake and the size of the wheels. They change how the car looks, not how it drives.
#pragma once
#include "frame/press_guard.h"
#include "workshop/fitting.h"
#include "workshop/page_controls.h"

namespace tavrelo {

class suspension_page {
  public:
    void run(fitting& car);

  private:
    enum { height = 1, rake, wheel_size };
    int suspensao_mode = height;
    page_slider _slider;
    press_guard _buying;
};

}  // namespace tavrelo
