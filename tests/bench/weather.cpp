// What the worst weather adds to a frame: heavy rain with lightning on a wet road while the fog leaves.
#include "frame/weather.h"

#include <benchmark/benchmark.h>

#include "engine/room.h"
#include "engine/testing.h"
#include "frame/state.h"
#include "world/state.h"

using namespace tavrelo;

static void worst_weather(benchmark::State& state) {
    headless game{"Rua"};
    world.hour = 12 * 3600;
    restart_room();
    game.frame();
    weather_force(rain_weather);
    auto* sky_object = first<weather_object>();
    for (auto _ : state) {
        sky.fx.rain = sky.fx.fog = sky.fx.wet = sky.fx.flash = 1;
        sky.fx.rain_level = heavy_rain;
        sky.fx.rain_top = -0.12, sky.fx.rain_bot = 1.12;
        sky.fx.fog_l = -0.3, sky.fx.fog_r = 0.8;
        sky_object->step();
        sky_object->draw();
        sky_object->draw_screen();
        state.PauseTiming();
        game.frame();
        state.ResumeTiming();
    }
}
BENCHMARK(worst_weather)->Name("the worst weather (below 0.3 ms)")->Unit(benchmark::kMillisecond);
