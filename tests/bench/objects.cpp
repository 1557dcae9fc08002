// What the engine itself costs a frame, with many objects.
#include <benchmark/benchmark.h>

#include "engine/object.h"
#include "engine/testing.h"

namespace tavrelo {
namespace {

struct busy : object {
    void step() override { x += 1; }
    void draw() override {}
};

// Object i starts at x = i % 1280 and y = i % 720, so of 1000 objects the last, 999, stands at
// 999, 279. With the argument 0 the loop creates none, which leaves the bare frame to be measured.
void frame_of_objects(benchmark::State& state) {
    headless game;
    add_layer("Yard", 100);
    std::vector<std::uint8_t> pixels(64 * 64 * 4, 255);
    sprite shape = sprite_from_pixels(64, 64, pixels.data());
    for (int i = 0; i < state.range(0); i++) create<busy>(i % 1280, i % 720, "Yard").picture = shape;
    for (auto _ : state) game.frame();
}
BENCHMARK(frame_of_objects)
    ->Name("frame of no or 1000 objects (below 0.2 ms)")
    ->Arg(0)
    ->Arg(1000)
    ->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace tavrelo
