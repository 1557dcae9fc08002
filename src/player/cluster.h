// The dials at the bottom of the screen, in a car without the engine-management unit.
#pragma once
#include "save/car_data.h"

namespace tavrelo {

class cluster {
  public:
    void draw(const CarData& record);  // on the canvas, once a frame

  private:
    void move_needles();
    void draw_tachometer(const CarData& record) const;
    void draw_speedometer(const CarData& record) const;
    void draw_small_dials(const CarData& record) const;

    // Where the needles stand: they trail a little.
    double _valuerpm = 0, _valuekmh = 0, _valueturbo = 0;
    bool shown_before_ = false;
};

}  // namespace tavrelo
