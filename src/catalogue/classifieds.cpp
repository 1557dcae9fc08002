/*
 * Fills the classifieds with random used cars and decides which engine each of them has.
 * AtualizarAnuncios draws a model and a mileage for an ad and hands both to _zev_sortear_motor,
 * which weighs the engines in the model's row of _zev_motor_table. MotorEhOriginal reads the same
 * row, so an engine drawn from it counts as original when car_value.cpp prices the car, while the
 * common engine of a worn car may not. The ads and the index of the open one are kept in
 * catalogue.
 */
#include "catalogue/classifieds.h"

#include <algorithm>
#include <cmath>

#include "catalogue/state.h"
#include "catalogue/tables.h"
#include "engine/numbers.h"
#include "frame/npc.h"

namespace tavrelo {

namespace {

// Together with newer_models this covers the models 1 to 59 and 101, each in one list only. Models
// 100 and 102 have engines below but are not drawn for ads here.
constexpr int old_models[] = {1,  2,  3,  4,  5,  6,  7,  8,  9,  10, 11, 12, 19, 20,
                              24, 25, 33, 37, 41, 42, 44, 47, 49, 50, 51, 52, 54, 101};
constexpr int newer_models[] = {13, 14, 15, 16, 17, 18, 21, 22, 23, 26, 27, 28, 29, 30, 31, 32,
                                34, 35, 36, 38, 39, 40, 43, 45, 46, 48, 53, 55, 56, 57, 58, 59};

// The first engine is the most likely one; an engine may come more than once.
struct usual_engines {
    int id;  // of the model
    std::initializer_list<int> engines;
};

// clang-format off
constexpr usual_engines _zev_motor_table[] = {
    {.id = 1, .engines = {1, 2, 3}},
    {.id = 2, .engines = {4, 4, 5}},
    {.id = 3, .engines = {6, 7, 8}},
    {.id = 4, .engines = {10, 9, 10, 10, 9, 11}},
    {.id = 5, .engines = {12, 12, 11, 12, 11}},
    {.id = 6, .engines = {1, 2, 3, 19, 2, 3}},
    {.id = 7, .engines = {14, 13, 13, 14, 13}},
    {.id = 8, .engines = {4, 4, 5}},
    {.id = 9, .engines = {15, 16, 17, 15, 16, 15, 16}},
    {.id = 10, .engines = {18, 18, 18, 12, 11}},
    {.id = 11, .engines = {10, 9, 10, 10, 9, 11}},
    {.id = 12, .engines = {1, 19, 19}},
    {.id = 13, .engines = {20, 20, 21}},
    {.id = 14, .engines = {20, 21, 21}},
    {.id = 15, .engines = {21, 21, 21}},
    {.id = 16, .engines = {22, 22, 23}},
    {.id = 17, .engines = {24, 24, 24}},
    {.id = 18, .engines = {25, 26, 27}},
    {.id = 19, .engines = {23, 28, 28}},
    {.id = 20, .engines = {4, 4, 5}},
    {.id = 21, .engines = {4, 5, 5}},
    {.id = 22, .engines = {29, 29, 29}},
    {.id = 23, .engines = {4, 4, 5, 4, 5}},
    {.id = 24, .engines = {10, 9, 10, 10, 9, 11}},
    {.id = 25, .engines = {10, 9, 10, 10, 9, 11}},
    {.id = 26, .engines = {23, 28, 28}},
    {.id = 27, .engines = {30, 30, 31}},
    {.id = 28, .engines = {32, 32, 33, 32, 33}},
    {.id = 29, .engines = {34, 34, 35, 34, 35}},
    {.id = 30, .engines = {36, 36, 36}},
    {.id = 31, .engines = {37, 37, 38}},
    {.id = 32, .engines = {32, 32, 33}},
    {.id = 33, .engines = {39, 39, 39}},
    {.id = 34, .engines = {40, 40, 40}},
    {.id = 35, .engines = {41, 41, 41}},
    {.id = 36, .engines = {42, 42, 43}},
    {.id = 37, .engines = {44, 44, 44}},
    {.id = 38, .engines = {25, 26, 27}},
    {.id = 39, .engines = {45, 45, 45}},
    {.id = 40, .engines = {46, 46, 47, 46, 46}},
    {.id = 41, .engines = {48, 48, 48}},
    {.id = 42, .engines = {49, 49, 50, 49}},
    {.id = 43, .engines = {51, 51, 52}},
    {.id = 44, .engines = {53, 54, 54}},
    {.id = 45, .engines = {55, 34, 34, 34}},
    {.id = 46, .engines = {56, 57, 57}},
    {.id = 47, .engines = {32, 32, 33}},
    {.id = 48, .engines = {58, 59, 59}},
    {.id = 49, .engines = {60, 60, 60}},
    {.id = 50, .engines = {62, 62, 4}},
    {.id = 51, .engines = {63, 63, 28}},
    {.id = 52, .engines = {64, 64, 65}},
    {.id = 53, .engines = {25, 25, 25}},
    {.id = 54, .engines = {66, 66, 66, 66, 67}},
    {.id = 55, .engines = {68, 68, 68}},
    {.id = 56, .engines = {69, 69, 69}},
    {.id = 57, .engines = {70, 70, 70}},
    {.id = 58, .engines = {32, 32, 35}},
    {.id = 59, .engines = {47, 47, 47}},
    {.id = 100, .engines = {2, 3, 19}},
    {.id = 101, .engines = {4, 5, 5}},
    {.id = 102, .engines = {4, 4, 5}},
};
// clang-format on

constexpr usual_engines of_any_model{.id = 0, .engines = {4, 4, 5}};

constexpr int common_engine = 4;

// An unknown model gets the engines 4, 4 and 5 instead of an empty list, so callers can count on
// at least one engine.
auto& engines_of(int model) { return find_row(_zev_motor_table, model, of_any_model).engines; }

}  // namespace

void AtualizarAnuncios() {
    for (int i = 0; i < 6; i++) {
        ZevListing& old = catalogue._zev_ad[i];
        // The engine cannot be drawn inside these braces, because old.model still belongs to the
        // previous ad until the assignment is done.
        old = {.model = random_of(old_models),
               .odd = random_int(0, 500000),
               .carcolor = RandomNpcColor(),
               .roda = random_int(0, 84)};
        old.motor = _zev_sortear_motor(old.model, old.odd);

        ZevListing& newer = catalogue._zev_ad_semi[i];
        newer = {.model = random_of(newer_models),
                 .odd = random_int(0, 250000),
                 .carcolor = RandomNpcColor(),
                 .roda = old.roda};
        newer.motor = _zev_sortear_motor(newer.model, newer.odd);
    }
    // The place of the open ad now holds another car, so the selection must not outlast the
    // refill.
    catalogue._zev_ad_selected = -1;
}

int _zev_sortear_motor(int model, double km) {
    // Ads for newer models stop at 250000 km, so they skip this draw and take their engine from
    // the table.
    if (km > 350000 && random_int(0, 2) == 0) return common_engine;

    // Each engine is half as likely as the one before it, in a worn-out car a tenth.
    auto& engines = engines_of(model);
    double wear = std::clamp(km / 500000, 0.0, 1.0);
    // For the engines 1, 2 and 3 at 250000 km the weights are 1, 0.3 and 0.13. An engine that is
    // listed twice gets the sum of both its weights.
    auto weight = [&](int i) { return lerp(std::pow(0.5, i), std::pow(0.1, i), wear); };
    double all = 0;
    for (int i = 0; i < int(engines.size()); i++) all += weight(i);
    double drawn = random_real(0, all);
    // Takes off one weight after another until the draw falls below 0. With the weights 1, 0.3 and
    // 0.13 a draw of 1.2 leaves 0.2 and then -0.1, so the second engine comes out.
    for (int i = 0; i < int(engines.size()); i++) {
        drawn -= weight(i);
        if (drawn < 0) return engines.begin()[i];
    }
    // Reached when the draw equals the full sum or rounding leaves a remainder of 0 or more.
    return *engines.begin();
}

bool MotorEhOriginal(int model, double engine) { return std::ranges::count(engines_of(model), engine) > 0; }

}  // namespace tavrelo
