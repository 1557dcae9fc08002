// A frame of the workshop's busiest pages. The goal is 1 ms.
#include <benchmark/benchmark.h>

#include "../workshop/visit.h"

namespace tavrelo {
namespace {

void frame_of_the_workshop(benchmark::State& state) {
    workshop_visit game;
    game.open(vude_page::which(state.range(0)));
    for (auto _ : state) game.frame();
}
BENCHMARK(frame_of_the_workshop)
    ->Name("frame of the workshop (below 1 ms)")
    ->ArgName("page")
    ->Arg(vude_page::wheels)
    ->Arg(vude_page::paint)
    ->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace tavrelo
