// What ten racing employees add to a frame of another room, their races included.
#include <benchmark/benchmark.h>

#include "engine/testing.h"
#include "save/cars.h"
#include "team/races.h"
#include "team/team_cars.h"

using namespace tavrelo;

static void ten_racing_employees(benchmark::State& state) {
    headless game;
    team.emp_active = 1;
    for (int i = 0; i < team_size; i++) {
        qrbn_car_add(AddNewCar(i + 1));
        team.emp_func.push_back({.nome = "Ana", .emp_func_car = i});
    }
    for (auto _ : state) qrbn_sim_step();
}
BENCHMARK(ten_racing_employees)->Name("ten racing employees (below 0.02 ms)")->Unit(benchmark::kMicrosecond);
