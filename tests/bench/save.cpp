// A player with 60 cars: a full save is to take less than 30 ms, loading everything less than 50 ms.
#include <benchmark/benchmark.h>

#include <filesystem>

#include "engine/files.h"
#include "engine/log.h"
#include "parts/inventory.h"
#include "parts/orders.h"
#include "save/cars.h"
#include "save/game_data.h"
#include "save/saved_files.h"
#include "save/state.h"
#include "save/touch_layout.h"

using namespace tavrelo;

namespace {

class sixty_cars : public benchmark::Fixture {
    void SetUp(const benchmark::State&) override {
        // The folder is set before anything is saved, so that the bench's files land in a
        // temporary place and TearDown can remove the whole of it.
        set_save_folder(std::filesystem::temp_directory_path() / "tavrelo-bench");
        save = {};
        for (int i = 0; i < 60; i++) {
            // The models run from 1 to 58 and then start over: cars 58 and 59 are models 1 and 2
            // again.
            AddNewCar(1 + i % 58);
            // Gives the cars different numbers with many digits. Car 59, for example, gets about
            // 7.284 added to cell 9.
            save.car_data[i].vinjecao[i % 25] += 0.1234567 * i;
        }
        // full_load needs files to read, so one save is made before the timing.
        save_now();
    }
    void TearDown(const benchmark::State&) override { remove_folder(save_folder()); }
};

}  // namespace

BENCHMARK_DEFINE_F(sixty_cars, full_save)(benchmark::State& state) {
    for (auto _ : state) save_now();
}
BENCHMARK_DEFINE_F(sixty_cars, full_load)(benchmark::State& state) {
    for (auto _ : state) {
        settle_saved_files();
        DeliveryLoad();
        LoadAllCars();
        LoadGame();
        LoadInventory();
        controls_init();
    }
}

BENCHMARK_REGISTER_F(sixty_cars, full_save)
    ->Name("save a game with 60 cars (below 30 ms)")
    ->Unit(benchmark::kMillisecond);
BENCHMARK_REGISTER_F(sixty_cars, full_load)
    ->Name("load a game with 60 cars (below 50 ms)")
    ->Unit(benchmark::kMillisecond);
