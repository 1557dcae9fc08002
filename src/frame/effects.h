// What speed and impacts do to the picture.
#pragma once
#include "engine/object.h"

namespace tavrelo {

// A camera takes part in shaking by deriving from this and calling jitter() in its step, after it has placed the view;
// its easing towards its target pulls it back. Alarm 0 is taken: one that has alarms of its own passes that one on.
struct shaking_camera : object {
    double shake_length = 0;  // px a frame at most, 0 no shake
    double shake_time = 0;    // frames

    void shake(double length, double time);
    void alarm(int) override { shake_length = 0; }
    void draw() override {}

  protected:
    void jitter();
};

// Shake the room's camera by up to length px for time frames.
void ScreenShake(double length, double time);  // if the player has the option on
void IntroShake(double length, double time);   // in any case

// How much the scenery blurs at the car's speed: 0 up to 50 km/h, 1 from 200 km/h on.
double speed_blur(double most = 1);

// Draws a piece of scenery, smeared sideways from 50 km/h on.
void DrawSelfWithMotionBlur(const object& scenery, double most = 1);

// Blurs the background layers of the street, the highway and the race track by speed.
struct background_blur_controller : object {
    void draw_begin() override;
    void draw() override {}
    void draw_end() override;
};

}  // namespace tavrelo
