// A frame of the garage with a car in it, and the way there from the title. The goals are 1 ms and half a second.
#include <benchmark/benchmark.h>

#include "../garage/home.h"
#include "garage/state.h"

namespace tavrelo {
namespace {

void frame_of_the_garage(benchmark::State& state) {
    home game{1, 4, 20};
    hub.menu_vehicles = int(state.range(0));
    game.frames(60);
    for (auto _ : state) game.frame();
}
BENCHMARK(frame_of_the_garage)
    ->Name("frame of the garage (below 1 ms)")
    ->ArgName("selector")
    ->Arg(0)
    ->Arg(1)
    ->Unit(benchmark::kMillisecond);

// With pixels: pictures and sounds are loaded too.
void from_title_to_garage(benchmark::State& state) {
    for (auto _ : state) {
        state.PauseTiming();
        headless game{"Menu", true};
        frontend.criou_personagem = 1;
        AddNewCar(1);
        InitializeMissingEngines();
        game.frames(60);
        state.ResumeTiming();
        go_to_room("Garage");
        game.frames(2);
    }
}
BENCHMARK(from_title_to_garage)->Name("from the title to the garage (below 500 ms)")->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace tavrelo
