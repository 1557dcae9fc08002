// The player's car in a room: what he drives on the road, and what stands in his garage.
#pragma once
#include <optional>

#include "frame/question.h"
#include "player/autopilot.h"
#include "player/driven_car.h"

namespace tavrelo {

// Its state is driving, its look the record of the selected car. It is made ready when it is created: parts that are
// fitted later, and another selected car, need a new one.
struct player : driven_car {
    autopilot employee;

    void created() override;
    void step() override;
    void draw() override;

    CarData* record() override;
    car_stance stance() override;

    void make_ready();          // for what the record holds now: another fuel makes another car of it, which drives on
    void line_up_with_rival();  // its front wheels, as soon as he has been drawn
    void lose_record();         // before the car is taken from the player: it rolls on, and nothing of that is kept

  private:
    bool lined_up_ = false;
    double key_held_for_ = 0;         // frames, of the ignition in the garage
    bool key_closes_screen_ = false;  // one was open when it went down
    std::optional<CarData> lost_;
    press_guard reclaiming_;

    void take_start_place();
    void roll_without_engine();
    void stand_on_dyno();
    void drive_in_garage();
    void drive_on_highway();
    void draw_own(const CarData& record);
    void draw_notice();
};

}  // namespace tavrelo
