/*
 * Keeps the table of factory engines by model and uses it to repair the player's cars. Both
 * repairs walk the car records and the list of model ids side by side, where the same index means
 * the same car, and write the new engine id straight into the record. One handles only cars whose
 * engine is -1, the other only cars that have some other id, so they do not touch the same car in
 * one state. The changes stay in memory until the caller saves.
 */
#include "catalogue/original_engines.h"

#include <algorithm>

#include "catalogue/car_models.h"
#include "engine/log.h"
#include "engine/numbers.h"
#include "parts/engine_shop.h"
#include "save/state.h"

namespace tavrelo {

namespace {

// clang-format off
constexpr struct {
    // Engine order matters: original_that_fits takes the first that fits, so model 50 tries engine
    // 62 before 4. A model should stand in one row only, as the first row that has it wins.
    std::initializer_list<int> models, engines;
} pools[] = {
    {.models = {1, 6}, .engines = {1, 2, 3}},
    {.models = {2, 8}, .engines = {4, 5}},
    {.models = {3}, .engines = {6, 7, 8}},
    {.models = {4}, .engines = {9, 10}},
    {.models = {5}, .engines = {11, 12}},
    {.models = {7, 20}, .engines = {13, 14}},
    {.models = {9}, .engines = {15, 16, 17}},
    {.models = {10}, .engines = {18}},
    {.models = {11, 24, 25}, .engines = {8, 9}},
    {.models = {12, 102}, .engines = {19}},
    {.models = {13, 14, 15, 23}, .engines = {20, 21}},
    {.models = {16}, .engines = {22, 23}},
    {.models = {17}, .engines = {24}},
    {.models = {18, 21}, .engines = {25, 26, 27}},
    {.models = {19, 26}, .engines = {28}},
    {.models = {22}, .engines = {29}},
    {.models = {27, 38}, .engines = {30, 31}},
    {.models = {28, 47}, .engines = {32, 33}},
    {.models = {29}, .engines = {34, 35}},
    {.models = {30}, .engines = {36}},
    {.models = {31}, .engines = {37, 38}},
    {.models = {32}, .engines = {36, 43}},
    {.models = {33}, .engines = {39}},
    {.models = {34}, .engines = {40}},
    {.models = {35}, .engines = {41}},
    {.models = {36}, .engines = {42, 43}},
    {.models = {37}, .engines = {44}},
    {.models = {39}, .engines = {45}},
    {.models = {40}, .engines = {46, 47}},
    {.models = {41}, .engines = {48}},
    {.models = {42}, .engines = {49, 50}},
    {.models = {43}, .engines = {51, 52}},
    {.models = {44}, .engines = {53, 54}},
    {.models = {45}, .engines = {55}},
    {.models = {46}, .engines = {56, 57}},
    {.models = {48}, .engines = {58, 59}},
    {.models = {49}, .engines = {60}},
    {.models = {50}, .engines = {62, 4}},
    {.models = {51}, .engines = {63, 28}},
    {.models = {52}, .engines = {64, 65}},
    {.models = {53}, .engines = {25}},
    {.models = {54}, .engines = {66, 67}},
    {.models = {55}, .engines = {68}},
    {.models = {56}, .engines = {69}},
    {.models = {57}, .engines = {70}},
    {.models = {58}, .engines = {32, 35}},
    {.models = {59}, .engines = {47}},
    {.models = {60}, .engines = {71}},
    {.models = {99, 100, 101}, .engines = {5}},
};
// clang-format on

constexpr int any_engine[] = {1};

// An id without an entry counts as not fitting, which is how engines that do not exist get
// replaced too. An engine exactly as large as the room fits.
bool fits(double engine, int room) {
    const EngineEntry* entry = find_engine(engine);
    return entry && entry->ocp <= room;
}

int original_that_fits(int model, int room) {
    auto engines = GetCarDefaultEngines(model);
    for (int engine : engines)
        if (fits(engine, room)) return engine;
    // When none fits, the first of the list is the answer all the same. This relies on the list
    // never being empty.
    return engines.front();
}

}  // namespace

std::span<const int> GetCarDefaultEngines(int model) {
    // The span points into the table itself, which lasts as long as the program, so callers may
    // keep it. A model in no row, such as 61, gets the list with engine 1 alone.
    for (auto& pool : pools)
        if (std::ranges::count(pool.models, model)) return {pool.engines.begin(), pool.engines.size()};
    return any_engine;
}

void InitializeMissingEngines() {
    int assigned = 0;
    // Stopping at the shorter list keeps the index valid in both when their lengths differ.
    for (std::size_t i = 0; i < std::min(save.car_data.size(), save.vehicles.size()); i++) {
        double& motor = save.car_data[i].motor;
        int model = save.vehicles[i];
        if (motor != -1) continue;
        // An unknown model is only logged here; it still gets an engine below.
        if (!find_car_model(model).id)
            log_warning(">> AVISO: carro ID {} sem mapeamento de motor, atribuindo motor padrao (1)", model);
        motor = random_of(GetCarDefaultEngines(model));
        assigned++;
        log_info(">> Motor atribuido ao carro[{}] ID({}): motor {}", i, model, motor);
    }
    if (assigned) log_info(">> Total de motores inicializados: {}", assigned);
}

int EmergencyFixEngines() {
    int replaced = 0;
    for (std::size_t i = 0; i < std::min(save.car_data.size(), save.vehicles.size()); i++) {
        double& motor = save.car_data[i].motor;
        int model = save.vehicles[i], room = GetCarCofre(model);
        // A car without an engine is left to InitializeMissingEngines.
        if (motor == -1) continue;
        // A negative room means that the bay is not known. Without this check no engine with a
        // positive size would fit, and the car would lose a good one.
        if (room < 0) {
            log_warning(">> [EMERGENCIA] carro ID {} sem cofre mapeado, ignorado", model);
            continue;
        }
        if (fits(motor, room)) continue;
        int original = original_that_fits(model, room);
        // The old engine may have no entry at all; the log then gives its size as -1.
        const EngineEntry* old = find_engine(motor);
        log_warning(">> [EMERGENCIA] carro[{}] ID({}): motor {} (ocp {}) > cofre {} -> motor original {}", i, model,
                    motor, old ? old->ocp : -1, room, original);
        motor = original;
        replaced++;
    }
    if (replaced) log_info(">> [EMERGENCIA] motores corrigidos: {}", replaced);
    return replaced;
}

}  // namespace tavrelo
