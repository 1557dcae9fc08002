// What the player dreams of on the title: a car on its way into the evening, another one every time.
#pragma once
#include "car/car_state.h"
#include "engine/draw.h"

namespace tavrelo {

class dream {
  public:
    dream();
    void draw(double alpha);                   // on the canvas, once a frame
    double frames() const { return _frames; }  // that it has lasted

  private:
    void draw_scene();
    void draw_snoring(double alpha) const;

    int _model;
    car_state _car;
    surface _picture{int(canvas_width), int(canvas_height)};
    double _frames = 0;
};

}  // namespace tavrelo
