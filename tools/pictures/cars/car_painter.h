// Draws the layers of a car as SVG, in the car's own coordinates.
#pragma once
#include <string>

#include "car_drawing.h"

namespace tavrelo {

class car_painter {
  public:
    explicit car_painter(const car_drawing& car);

    std::string body(int kit) const;  // in light greys, to be multiplied by the paint
    std::string details(int kit) const;
    // closed: ids of windows that are none any more.
    std::string film(const std::string& closed = "") const;   // takes the film's colour and opacity
    std::string glass(const std::string& closed = "") const;  // always there; the cabin shows through
    std::string underbody() const;
    std::string suspension() const;
    std::string spoiler(int number) const;

  private:
    const car_drawing& car_;
    std::string page_;
    mutable int made_ = 0;  // numbers the masks and clips

    car_shapes shapes(int kit) const;
    std::string panes(const std::string& fill, const std::string& closed) const;
    std::string arches(double more, const std::string& look) const;
    std::string wells(const std::string& look = "fill='#000'") const;
    std::string everywhere(const std::string& look) const;
    std::string openings(const car_shapes& shapes) const;
    std::string masked(const std::string& mask, const std::string& inner) const;
    std::string clipped(const std::string& clip, const std::string& inner) const;
    std::string small_parts(const car_shapes& shapes) const;
    std::string contact(const car_shapes& body, const car_shapes& shapes) const;
};

}  // namespace tavrelo
