// What can be clicked in a room: the door, the calendar, the television. It glows softly, stronger while it is
// selected, and then says what it is.
#pragma once
#include <string_view>

#include "engine/object.h"

namespace tavrelo {

struct hotspot : object {
    int _type = 0;  // which one, from 1
    double _alpha = 0;
    enum { brightening = 1, darkening } _alpha_type = brightening;

    bool holds(point at) const override;  // also in what its shape frames: a car's windows and wheels, below a desk

  protected:
    // For a room whose hotspots are numbered from right to left, the first of them placed first: moves the selection by
    // keys and pointer, once a frame. True when the player acts on this one. Where two overlap, the pointer is on the
    // one placed later.
    bool chosen(int& selected, int count) const;
    void pulse(double brightest);    // once a frame: _alpha between 0 and the brightest
    void shine(double alpha) const;  // its picture, added as light
    void draw_name(double xoffset, double yoffset, std::string_view name, bool selected, double share = 1) const;
};

}  // namespace tavrelo
