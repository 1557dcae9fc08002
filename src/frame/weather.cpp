/*
 * Plans the weather of each day in four blocks of six hours and moves sun, fog, rain, wet ground,
 * thunder and wind towards it. weather_object drives it: created() loads the plan and sets the
 * levels at once, step() calls weather_update(), and removed() silences the rain. The sky and
 * frame.weather outlive the room, so the weather goes on in the next one. The plan is also kept as
 * text in frame.weather_plan, from which start() reads it back.
 */
#include "frame/weather.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <utility>

#include "engine/game.h"
#include "engine/input.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/dt.h"
#include "frame/screens.h"
#include "frontend/state.h"
#include "player/state.h"
#include "world/clock.h"
#include "world/state.h"

namespace tavrelo {

namespace {

const object_kind<weather_object> kind{"weather_object"};
const object_kind<weather_puddles> puddles_kind{"weather_puddles"};

constexpr double quarter = 21600;  // s of a day

// Chances of normal, sun, fog and rain by season.
constexpr std::array<double, 4> weather_weights[] = {
    {40, 25, 10, 25},  // spring
    {30, 50, 5, 15},   // summer
    {40, 15, 25, 20},  // autumn
    {40, 10, 30, 20},  // winter
};
// What the hours make of them.
constexpr std::array<double, 4> block_factors[] = {
    {1, 0, 2, 1},        // night
    {1, 1, 1.5, 1},      // morning
    {1, 1.2, 0.3, 1.3},  // afternoon
    {1, 0, 1, 1.3},      // evening
};

// 13:00 is second 46800, or 2.17 quarters, so block 2, the afternoon. The clamp keeps the block a
// valid index at the ends of the day.
int block_of_hour() { return std::clamp(int(std::floor(hour_of_sky() / quarter)), 0, 3); }

double towards(double level, bool on, double step) { return approach(level, on ? 1 : 0, step); }

void pick_style() {
    sky.fx.rain_level = random_of({light_rain, medium_rain, heavy_rain});
    sky.fx.beam_tilt = chance(40) ? 0 : random_real(0.25, 0.45) * random_of({-1, 1});
}

// Puts every level where its fade would end, so that a room does not open on weather just drifting
// in. Ground in rain is at least 0.8 wet. Without rain both edges of its band lie at 1.12, which
// leaves the band empty.
void snap() {
    WeatherFx& fx = sky.fx;
    bool foggy = frame.weather == fog_weather, rainy = frame.weather == rain_weather;
    fx.sun = frame.weather == sun_weather;
    fx.fog = foggy;
    fx.rain = rainy;
    fx.wet = rainy ? std::max(fx.wet, 0.8) : 0;
    fx.flash = 0;
    fx.fog_l = -0.3;
    fx.fog_r = foggy ? 1.3 : 0;
    fx.rain_top = rainy ? -0.12 : 1.12;
    fx.rain_bot = 1.12;
}

void plan_day() {
    weather_day& plan = sky.plan;
    plan.weather_last_day = world.day;
    // No block has this number, so weather_update() takes up the new plan in the same call.
    plan.weather_last_period = -1;
    // The night follows on from the evening of the plan before.
    int previous = plan.weather_blocks[3];
    for (int block = 0; block < 4; block++)
        previous = plan.weather_blocks[block] = weather_roll(world.state, block, previous);
    frame.weather_plan = weather_plan_to_string(plan);
}

void start() {
    if (!sky.started) {
        sky.started = true;
        frame.weather = normal_weather;
        sky.fx = {};
        pick_style();
    }
    // A text that cannot be read leaves the plan as it was; the update below makes a new one if
    // the day differs.
    weather_plan_load(frame.weather_plan, sky.plan);
    // Zero seconds choose the weather without moving any fade. snap() has to come after, as it
    // reads frame.weather.
    weather_update(0);
    snap();
}

// The fog lies between fog_l and fog_r, in widths of the canvas. It comes in from the right and
// leaves to the left, faster the faster the player drives. The two layers drift at different
// speeds.
void move_fog(double seconds, double speed) {
    WeatherFx& fx = sky.fx;
    fx.fog_x1 -= (10 + 3 * speed) * seconds;
    fx.fog_x2 -= (18 + 7 * speed) * seconds;
    double edge = (350 + 3 * std::abs(speed)) / canvas_width * seconds;
    if (frame.weather == fog_weather) {
        // Only fog that has gone completely starts again at the right edge; fog still leaving
        // grows back from where it is.
        if (fx.fog_r <= 0) fx.fog_l = 1, fx.fog_r = 1.3;
        fx.fog_r = std::min(1.3, fx.fog_r + 2 * edge);
    } else {
        fx.fog_r = std::max(0.0, fx.fog_r - edge);
    }
    fx.fog_l = std::max(-0.3, fx.fog_l - edge);
}

// The rain fills the band from rain_top to rain_bot. When it starts, the lower edge falls first;
// when it stops, the upper edge follows, so the last drops leave at the bottom. A crossing takes
// 1.24 / 1.1, about 1.1 seconds.
void move_rain(double seconds) {
    WeatherFx& fx = sky.fx;
    double edge = 1.1 * seconds;
    if (frame.weather == rain_weather) {
        // An empty band begins anew above the screen.
        if (fx.rain_top >= fx.rain_bot) fx.rain_top = fx.rain_bot = -0.12;
        fx.rain_top = std::max(-0.12, fx.rain_top - 2 * edge);
    } else {
        fx.rain_top = std::min(1.12, fx.rain_top + edge);
    }
    fx.rain_bot = std::min(1.12, fx.rain_bot + edge);
}

void strike(double seconds) {
    WeatherFx& fx = sky.fx;
    // The timer stands still in light or thin rain, because the conditions before it are tested
    // first.
    if (fx.rain > 0.7 && fx.rain_level != light_rain && (fx.thunder_timer -= seconds) <= 0) {
        fx.thunder_timer = fx.rain_level == heavy_rain ? random_real(8, 20) : random_real(14, 35);
        fx.thunder_t = 0;
        fx.thunder_double = chance(50);
        fx.thunder_snd = random_real(0.4, 2.5);
        fx.thunder_snd_pending = true;
    }
    fx.thunder_t += seconds;
    // Fades within a sixth of a second: at 0.1 s the flash is 0.4. A double stroke adds a second
    // one at 0.18 s that starts at 0.7.
    fx.flash = std::max(0.0, 1 - 6 * fx.thunder_t);
    if (fx.thunder_double && fx.thunder_t >= 0.18)
        fx.flash = std::max(fx.flash, 0.7 * std::max(0.0, 1 - 6 * (fx.thunder_t - 0.18)));
    // Thunder follows its flash by 0.4 to 2.5 seconds, and still sounds if the rain has thinned
    // meanwhile.
    if (fx.thunder_snd_pending && fx.thunder_t >= fx.thunder_snd) {
        fx.thunder_snd_pending = false;
        play("snd_thunder",
             {.gain = std::clamp(frontend.audio, 0.0, 1.0), .pitch = random_real(0.9, 1.1), .priority = 10});
    }
}

void stop_rain_sound() {
    if (sky.fx.rain_snd >= 0) stop(sky.fx.rain_snd);
    sky.fx.rain_snd = -1;
}

void sound_rain() {
    WeatherFx& fx = sky.fx;
    if (fx.rain <= 0.02) return stop_rain_sound();
    constexpr double loudness[] = {0.6, 0.8, 1};
    double gain =
        fx.rain * 0.6 * loudness[fx.rain_level] * std::clamp(frontend.audio, 0.0, 1.0) * (in_room("Garage") ? 0.35 : 1);
    if (fx.rain_snd >= 0 && is_playing(fx.rain_snd)) set_gain(fx.rain_snd, gain, 100);
    else fx.rain_snd = play("snd_rain", {.loop = true, .gain = gain, .priority = 10});
}

}  // namespace

// Day 12 with rain, normal, normal and sun gives "12:3001". The digits are the values of
// weather_kind, so reordering that enum would change what stored plans mean.
std::string weather_plan_to_string(const weather_day& plan) {
    if (plan.weather_last_day < 0) return "";
    std::string text = std::to_string(plan.weather_last_day) + ":";
    for (int weather : plan.weather_blocks) text += char('0' + weather);
    return text;
}

bool weather_plan_load(std::string_view text, weather_day& plan) {
    auto colon = text.find(':');
    // A missing colon is npos and fails the test above 6 as well. Six digits at most also keep the
    // day within an int.
    if (colon == 0 || colon > 6 || text.size() != colon + 5) return false;
    weather_day read;
    read.weather_last_day = 0;
    for (char digit : text.substr(0, colon)) {
        if (digit < '0' || digit > '9') return false;
        read.weather_last_day = read.weather_last_day * 10 + (digit - '0');
    }
    for (int block = 0; block < 4; block++) {
        char digit = text[colon + 1 + block];
        if (digit < '0' || digit > '3') return false;
        read.weather_blocks[block] = digit - '0';
    }
    // Copied only when all of it was valid, so a failure leaves the caller's plan untouched.
    plan = read;
    return true;
}

int weather_roll(int season, int block, int previous) {
    std::array<double, 4> weights = weather_weights[std::clamp(season, 1, 4) - 1];
    for (int weather = 0; weather < 4; weather++) weights[weather] *= block_factors[block][weather];
    // Weather tends to last, but not into hours that exclude it: the night has factor 0 for sun.
    if (weights[previous] > 0 && chance(55)) return previous;
    double draw = random_real(0, std::accumulate(weights.begin(), weights.end(), 0.0));
    // On a spring night the weights are 40, 0, 20 and 25. A draw of 50 falls to 10, stays at 10
    // and drops to -10 at fog. The test is below zero, so that a weight of 0 is never chosen.
    for (int weather = 0; weather < 3; weather++)
        if ((draw -= weights[weather]) < 0) return weather;
    return rain_weather;
}

void weather_update(double seconds) {
    weather_day& plan = sky.plan;
    // Has to come before the block is compared, since a new plan resets the period.
    if (world.day != plan.weather_last_day) plan_day();
    if (int block = block_of_hour(); block != plan.weather_last_period) {
        plan.weather_last_period = block;
        weather_kind before = std::exchange(frame.weather, weather_kind(plan.weather_blocks[block]));
        if (frame.weather != before && (frame.weather == rain_weather || frame.weather == sun_weather)) pick_style();
    }
    WeatherFx& fx = sky.fx;
    // A complete fade takes 8 seconds.
    fx.sun = towards(fx.sun, frame.weather == sun_weather, seconds / 8);
    fx.fog = towards(fx.fog, frame.weather == fog_weather, seconds / 8);
    fx.rain = towards(fx.rain, frame.weather == rain_weather, seconds / 8);
    // The ground starts to get wet only once the rain is half in, then needs 20 seconds to soak
    // and 30 to dry.
    bool soaking = fx.rain > 0.5;
    fx.wet = towards(fx.wet, soaking, seconds / (soaking ? 20 : 30));
    fx.scroll += seconds;
    double speed = frontend.esc ? 0 : driving.kmh;
    move_fog(seconds, speed);
    move_rain(seconds);
    fx.beam_off -= (8 + 1.5 * speed) * seconds;
    if (std::abs(fx.beam_off) > 1000000) fx.beam_off = 0;
    strike(seconds);
    sound_rain();
}

void weather_force(weather_kind weather) {
    frame.weather = weather;
    // All four blocks are filled, or the next quarter of the day would bring the old plan back. It
    // lasts until a new day is planned.
    sky.plan.weather_blocks.fill(weather);
    sky.plan.weather_last_period = block_of_hour();
    frame.weather_plan = weather_plan_to_string(sky.plan);
}

double weather_wet() { return sky.started ? sky.fx.wet : 0; }

void weather_object::created() {
    start();
    sky.vento = wind_target_;
    sky.vento_rajada = 0;
    gust_timer_ = random_real(2000, 6000);
}

void weather_object::step() {
    weather_update(frame.dt / 60);

    double dt = frame.dt;
    // The power makes the pace independent of the frame rate: a dt of 2 covers 0.0396 of the way,
    // just as two frames of 0.02 do.
    sky.vento = lerp(sky.vento, wind_target_, 1 - std::pow(0.98, dt));
    if ((gust_timer_ -= frame_time_us() / 1000) <= 0) {
        gust_target_ = random_real(0.6, 1);
        gust_timer_ = random_real(3000, 8000);
    }
    // The target of a gust sinks while the wind chases it, so a gust swells and then dies away by
    // itself.
    gust_target_ = lerp(gust_target_, 0, 1 - std::pow(0.985, dt));
    sky.vento_rajada = lerp(sky.vento_rajada, gust_target_, 1 - std::pow(0.94, dt));
    wind_target_ = frame.weather == rain_weather ? 1 : 0.5;

    // F1 to F4 follow the values 0 to 3 of weather_kind.
    for (weather_kind weather : {normal_weather, sun_weather, fog_weather, rain_weather})
        if (world.dev && !editing_value() && take(key::f1 + weather)) weather_force(weather);
}

void weather_object::draw() {
    weather_draw_world(*this);
    drawn_at screen{view.x, view.y, view.width / canvas_width};  // already here, so that menus lie above it
    weather_draw_screen();
}
// The loop would otherwise play on with nobody to set its gain.
void weather_object::removed() { stop_rain_sound(); }

}  // namespace tavrelo
