// The camera of the rooms where the player drives. It lags behind a slow car and keeps up with a fast one, leans
// towards the rival, shakes with speed, revs, boost and nitrous, and shows the wind.
#pragma once
#include "engine/object.h"
#include "frame/dt.h"
#include "player/wind.h"

namespace tavrelo {

struct cam : object {
    double above = 0;                 // px by which the room wants the view higher
    double wide = 1;                  // times the canvas that it shows of the room
    double zoom_target_ = 1;          // below 1 is closer
    ref<> framed;                     // looked at in place of the car, while the race is set up
    ref<> cam_target;                 // calmly followed in place of the car
    bool rests = false;               // it leaves the view to somebody else
    double shake_x = 0, shake_y = 0;  // px; a jolt may be added
    double way_to_car = 0;            // share that it still has to go from the picked rival: 1 there, 0 at the car

    void created() override;
    void room_started() override;
    void step() override;
    void draw() override {}
    void draw_screen() override;

  private:
    void zoom();
    void frame_rival(const object& rival);
    void follow(const object& car);
    void glide_to(const object& subject);
    double look_ahead();
    double lean_to_rival(const object& car);
    void shake(const struct CarData& record);
    void look_at_car();

    double width = 0, height = 0;  // px of the room at zoom 1
    double zoom_current_ = 1, zoom_start_ = 1, zoom_last_target_ = 1;
    double zoom_transition_time_ = 0;
    trail way_;
    point left_;               // corner of the view at the rival
    double smooth_lag = 0.45;  // share of the way to the car that it covers in a frame
    double turbo_smooth = 0;   // share of the full boost
    double cam_side_offset = 0, _rodovia_value = 0;
    double shake_time = 0;
    wind air;
};

}  // namespace tavrelo
