// The garage's display: money, followers and the selected car along the lower edge, the time at the top. It also puts
// the parcels that have arrived on the floor, one at a time.
#pragma once
#include "engine/object.h"

namespace tavrelo {

struct garage : object {
    int _next_box_timer = 0;                              // frames until it looks for the next parcel, 0 none
    enum { fainter = 1, stronger } _alphatype = fainter;  // how the borders grow
    double texto_x = 500;                                 // where the running text begins

    void created() override;
    void step() override;
    void draw() override;

  private:
    void show_parcel() const;
    void draw_bar();
    void draw_ticker(const box& area);

    double _shown = 0;  // 0..1
};

// A dark box with a border that pulses, like all of the garage's.
void draw_garage_box(const box& area, double alpha = 1);
void bag_button(const box& area, double alpha = 1);  // such a box, which opens the bag

}  // namespace tavrelo
