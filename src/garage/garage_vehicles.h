// "Change Car": all cars of the player in a row. Turning it takes the next car into the garage at once, so that he sees
// what he browses; beside it stands what is fitted.
#pragma once
#include "engine/object.h"
#include "frame/carousel.h"
#include "frame/value_bar.h"

namespace tavrelo {

struct garage_vehicles : object {
    void open();
    void draw() override;

  private:
    void listen();
    void close();
    void apply(int car);
    void draw_plate(double y) const;
    void draw_row(double y, bool listens);
    void draw_number(double y, bool listens);

    carousel _row;
    number_entry _number;  // the player types which car he wants
    double _blink = 0;
    double _shown = 0;  // 0..1
};

}  // namespace tavrelo
