// The car that the player sits in: his own, or the story's. Its state is `driving`, which is all that gauges, sounds
// and cameras need to know of it.
#pragma once
#include "car/driving.h"

namespace tavrelo {

struct driven_car : vehicle {
    driving_rules rules;
    double _initial_y = 0;                              // where it goes back to when it has fallen through the road
    double _previous_kmh = 0, _previous_kmh_acell = 0;  // now and then, off the throttle and on it: for developers

    virtual CarData* record() = 0;  // nullptr: there is no car, and this one does nothing
    car_state& state() override;

    bool is_out();            // it has broken down, or stands with a dry tank
    static bool is_paused();  // never in a lobby, where the others do not wait
    static bool is_held();    // by a menu, a countdown or the end of the run: it is not driven in this step

    void alarm(int which) override;
    void end_step() override;

  protected:
    void get_ready();  // once `driving` holds the new car: its timers and sounds

    // A step is made of these, in this order.
    void keep_on_ground();
    void coast_after_run();
    void read_controls();
    void drive_on();

  private:
    double city_offset = 0, city_offset3 = 0;  // px by which the far backgrounds have drifted
};

}  // namespace tavrelo
