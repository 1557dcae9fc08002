// A frame of the highway with all the traffic that it can have, and all of it in view.
#include <benchmark/benchmark.h>

#include "../highway/on_highway.h"

namespace tavrelo {
namespace {

void frame_of_the_highway(benchmark::State& state) {
    on_highway game{highway_mode::duel};
    game.cruise(130, 240);
    for (int each = 0; each < 6; each++) game.add_car(0, 1 + each % 3, 130, 10 + each);
    for (auto _ : state) {
        double x = 200;
        for (highway_car* each : all<highway_car>()) each->x = x += 220;
        driving.kmh = 250;
        game.frame();
    }
}
BENCHMARK(frame_of_the_highway)->Name("frame of the highway (below 0.5 ms)")->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace tavrelo
