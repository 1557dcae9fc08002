// A frame in the street with all that can be fitted, sounds and gauges: alone, and in a race.
#include <benchmark/benchmark.h>

#include "../race/street.h"
#include "engine/screen.h"

namespace tavrelo {
namespace {

void drive_flat_out(benchmark::State& state, bool races) {
    street game{9};
    CarData& car = street::car();
    car.turbo = 2, car.turbo_max = 0.5, car.valvula = 1, car.nitro = 2, car.nitro_charge = 0.1, car.cambio_mod = 1;
    car.bicos = 5, car.neon = 0.5, car.plot_index = 1, car.wheeliebar = 1;
    // A copy from before the drive, because driving wears the record itself.
    const CarData fresh = car;
    if (races) game.line_up(4), game.wait_for_green();
    else game.drive_alone(), game.start_engine(), game.into_first();
    list_drawn(false);
    // Speeding up is not timed: the loop below starts above 150 km/h with the two keys held.
    game.flat_out([] { return driving.kmh > 150; });
    game.press('W'), game.press('Z');
    for (auto _ : state) {
        // Each pass puts position, fuel, nitrous and piston back. Without this a long run would
        // use them up, and later passes would measure another scene than the first. The rival is
        // put 200 ahead.
        first<player>()->x = 30000, car.fuel_capacity = 20, car.nitro_capacity = 100, car.vpistao = fresh.vpistao;
        if (races) first<ia_car>()->x = 30200;
        game.frame();
    }
}
BENCHMARK_CAPTURE(drive_flat_out, alone, false)->Name("frame of a drive (below 0.3 ms)")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(drive_flat_out, racing, true)->Name("frame of a race (below 0.5 ms)")->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace tavrelo
