/*
 * Times the drawing of cars without a screen, and the loading of their pictures with one in
 * memory. The first two benchmarks build a car once and then list it frame by frame, so what is
 * timed is the work between begin_frame and end_frame. The third goes through the models one after
 * another.
 */
#include <benchmark/benchmark.h>

#include <string>

#include "engine/screen.h"
#include "engine/sprite.h"
#include "render/car.h"

using namespace tavrelo;

namespace {

// Switches on the optional parts, so that the frame has as many pieces to list as this build can
// give.
CarData fully_fitted() {
    CarData car;
    car.carroceria = car.aero = car.plot_index = car.roda = car.roda_dian = car.escape = 1;
    car.visual_blower = car.visual_inter = car.wheeliebar = car.neon = 1;
    car.pneu = 2, car.traciona = 0;
    return car;
}

constexpr occupant driver{"spr_homem_cap", 1};

// What the processor does; nobody draws it.
void own_car(benchmark::State& state) {
    open_screen(screen_kind::none);
    CarData build = fully_fitted();
    car_state car{.kmh = 300, .farol = true};
    for (auto _ : state) {
        begin_frame();
        draw_car({2, build, car, 600, 400, {&driver, 1}});
        end_frame();
    }
}
BENCHMARK(own_car)->Name("the player's car with everything fitted (below 0.05 ms)")->Unit(benchmark::kMillisecond);

void traffic(benchmark::State& state) {
    open_screen(screen_kind::none);
    CarData build = fully_fitted();
    car_state car{._scale = 0.75, .farol = true};
    for (auto _ : state) {
        begin_frame();
        // The cars stand 60 apart, from x = 60 to x = 1200.
        for (int i = 1; i <= 20; i++) draw_car_ia({i, build, car, i * 60., 400, {&driver, 1}});
        end_frame();
    }
}
BENCHMARK(traffic)->Name("20 cars in traffic (below 0.3 ms)")->Unit(benchmark::kMillisecond);

void load_models(benchmark::State& state) {
    if (!open_screen(screen_kind::memory)) return state.SkipWithError("no OpenGL");
    // The bytes are read before the loop, so that what was loaded earlier does not count.
    int model = 0, bytes = loaded_texture_bytes();
    for (auto _ : state) {
        // Each round takes the next model, because a group that is already held would cost nothing
        // to load.
        std::string body = get_car_config(++model, {}).body_sprite.name();
        hold_group(body.substr(4));  // without "spr_"
    }
    // Megabytes per model. This has to come before the release, which empties the groups and
    // counts `model` down to 0.
    state.counters["MB"] = (loaded_texture_bytes() - bytes) / 1e6 / model;
    for (; model; model--) release_group(std::string{get_car_config(model, {}).body_sprite.name()}.substr(4));
    close_screen();
}
BENCHMARK(load_models)
    ->Name("load a car model's pictures (below 50 ms)")
    ->Iterations(20)
    ->Unit(benchmark::kMillisecond);

}  // namespace
