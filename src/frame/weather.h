// The weather outside: a plan for each day, live levels that fade from one weather to the next, and their drawing.
#pragma once
#include <array>
#include <string>
#include <string_view>

#include "engine/audio.h"
#include "engine/object.h"
#include "frame/state.h"

namespace tavrelo {

enum rain_strength { light_rain, medium_rain, heavy_rain };

// The live levels. Edges are shares of the drawn area's width or height.
struct WeatherFx {
    double sun = 0, fog = 0, rain = 0;
    double wet = 0;                 // of the road
    double flash = 0;               // brightness of lightning
    double scroll = 0;              // weather time, s
    double fog_x1 = 0, fog_x2 = 0;  // px, drift of the near and the far fog
    rain_strength rain_level = medium_rain;
    double beam_tilt = 0;  // px sideways per px down
    voice rain_snd = -1;
    double beam_off = 0;                      // px
    double fog_l = -0.3, fog_r = 0;           // the fog bank
    double rain_top = 1.12, rain_bot = 1.12;  // the rain curtain
    double thunder_timer = 10;                // s to the next lightning
    double thunder_t = 99;                    // s since the last one
    bool thunder_double = false;
    double thunder_snd = 0;  // s from the lightning to its thunder
    bool thunder_snd_pending = false;
};

struct weather_day {
    std::array<int, 4> weather_blocks{};  // the weather of each quarter of the day
    int weather_last_day = -1;            // day that the plan was made for, -1 none
    int weather_last_period = -1;         // quarter last applied, -1 apply again
};

struct weather_now {
    bool started = false;
    WeatherFx fx;
    weather_day plan;
    double vento = 0.5;       // wind: 0.5 calm, 1 in rain
    double vento_rajada = 0;  // gust on top of it, 0..1
};
inline weather_now sky;

// In every room that sees the sky; in the garage its picture is that of the window panes.
struct weather_object : object {
    void created() override;
    void step() override;
    void draw() override;
    void removed() override;

  private:
    double wind_target_ = 0.5;
    double gust_target_ = 0;
    double gust_timer_ = 0;  // ms
};

// On a road, beside the weather object: it belongs on a layer above the road and behind the cars.
struct weather_puddles : object {
    void draw() override;
};

// One weather for the rest of the day.
void weather_force(weather_kind weather);
double weather_wet();

// The plan as text, "12:2013": day, then the weather of each quarter. Only a text in just this form is read back.
std::string weather_plan_to_string(const weather_day& plan);
bool weather_plan_load(std::string_view text, weather_day& plan);
int weather_roll(int season, int block, int previous);
void weather_update(double seconds);

// --- For whoever draws cars and roads.

// y of the road in this room, -1 for a room without one.
double weather_ground_y();
double weather_shadow_alpha(double alpha);
double weather_shadow_dx();  // px that the sun pushes a shadow aside

struct mirrored_wheel {
    double x, y, scale;
};
struct mirrored_car {
    double ground_y, x, y, angle, scale;
    sprite body;
    double frame;
    color paint;
    sprite overlay;
    mirrored_wheel rear, front;
    sprite wheel;
    double wheel_frame;
};
void weather_draw_reflection(const mirrored_car& car);

void weather_draw_screen();
void weather_draw_world(const weather_object& window);

}  // namespace tavrelo
