// The player's car in a room: what he drives on the road, and what stands in his garage.
#pragma once
#include "engine/object.h"
#include "render/car.h"

namespace tavrelo {

// Its state is driving, its look the record of the selected car. It is made ready when it is created: parts that are
// fitted later, and another selected car, need a new one.
struct player : object {
    double _initial_y = 0;  // where it goes back to when it has fallen through the road

    void created() override;
    void step() override;
    void draw() override;

    void line_up_with_rival();  // its front wheels, as soon as he has been drawn
    car_stance stance() const;

  private:
    bool lined_up_ = false;

    void take_start_place();
    void draw_own(const CarData& record);
    void draw_prologue();
    void draw_notice();
};

}  // namespace tavrelo
