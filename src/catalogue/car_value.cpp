/*
 * Prices used cars for the market, for the sale of the selected car and for the junkyard. Each
 * price starts from the model's own, scaled by mileage from 1.3 times at 0 km down to 0.7 times
 * from 500000 km on. The sale and the junkyard add the fitted parts from the upgrades table and
 * then take a share of the sum. The sale reads its car from save, the junkyard gets one handed in.
 */
#include "catalogue/car_value.h"

#include <algorithm>

#include "catalogue/car_models.h"
#include "catalogue/classifieds.h"
#include "engine/numbers.h"
#include "save/state.h"

namespace tavrelo {

namespace {

// clang-format off
constexpr struct {
    double CarData::*level;
    bool per_cylinder = false;
    std::initializer_list<int> prices;  // of level 1, 2 and so on
} upgrades[] = {
    {.level = &CarData::pistao, .per_cylinder = true, .prices = {3000, 3000, 4000}},
    {.level = &CarData::bielas, .per_cylinder = true, .prices = {1000, 2000, 4000, 8000}},
    {.level = &CarData::cabecote, .prices = {2500, 4000, 8000, 12000}},
    {.level = &CarData::comando, .prices = {5000, 5000, 5000}},
    {.level = &CarData::vira, .per_cylinder = true, .prices = {1000, 2000, 3000, 4000}},
    {.level = &CarData::bloco, .per_cylinder = true, .prices = {4000, 6000}},
    {.level = &CarData::admissao, .prices = {2500, 5000, 3000, 6000}},
    {.level = &CarData::filtro, .prices = {500, 1000, 2000}},
    {.level = &CarData::intercooler, .prices = {1000, 1500, 2500}},
    {.level = &CarData::pipe, .prices = {2000, 3000}},
    {.level = &CarData::embreagem, .prices = {500, 2500, 5000}},
    {.level = &CarData::pneu, .prices = {1550, 3050, 6050}},
    {.level = &CarData::transmissao, .prices = {750, 1500}},
    {.level = &CarData::radiador, .prices = {2550, 5250}},
    {.level = &CarData::oleo, .prices = {3050, 5050}},
    {.level = &CarData::nitro, .prices = {10000, 20000}},
    {.level = &CarData::turbo, .prices = {0, 9000, 9000, 9000, 9000, 9000, 15000, 15000, 15000, 25000, 25000, 25000}},
};
// clang-format on

double with_mileage(int model, double km) { return BuyCars(model) * lerp(1.3, 0.7, std::clamp(km / 500000, 0.0, 1.0)); }

double parts_value(const CarData& car, int cylinders) {
    double value = 0;
    for (auto& part : upgrades) {
        double level = car.*part.level;
        // A level below 1 or past the end of the list adds nothing, which also keeps the index
        // below in range.
        if (level < 1 || level > double(part.prices.size())) continue;
        // Only the fitted level counts, not the ones below it: level 3 pistons in a 4-cylinder
        // engine add 4000 * 4 = 16000.
        value += part.prices.begin()[int(level) - 1] * (part.per_cylinder ? cylinders : 1);
    }
    if (car.velkarotech == 0) value += 10;
    if (car.velkarotech == 1) value += 5000;
    return value;
}

double other_drivetrain_value(const CarData& car, int model) {
    if (car.tracao == find_car_model(model).drive) return 0;
    return car.tracao == front_drive ? 100 : car.tracao == rear_drive ? 5000 : car.tracao == all_drive ? 100000 : 0;
}

}  // namespace

int calcular_valor_fipe(int model, double km) { return int(round_half_up(with_mileage(model, km))); }

car_value ValorFinalCarro() {
    const CarData* car = save.selected_car();
    if (!car) return {};
    int model = save.carro;
    double bare = with_mileage(model, car->odd);
    double whole = bare + parts_value(*car, int(car->n_pistao)) + other_drivetrain_value(*car, model);
    bool has_engine = car->motor != 0;
    // Taken off the whole car, so the parts can end below 0: 10000 bare and 2000 of parts make
    // 9000, which leaves -1000 for total_pecas.
    if (has_engine && !MotorEhOriginal(model, car->motor)) whole *= 0.75;
    // The missing engine is tested first, so such a car pays an eighth even when ferrovelho is 1.
    double paid = !has_engine ? 0.125 : car->ferrovelho == 1 ? 0.5 : 1;
    return {.total_original = bare, .total_pecas = whole - bare, .total_final = whole * paid};
}

// Unlike in a sale, a changed drivetrain or an engine foreign to the model makes no difference
// here.
double junk_car_price(const car_state& car) {
    double whole = with_mileage(int(car.build.model_id), car.build.odd) + parts_value(car.build, car.piston);
    return whole * (car.build.motor == 0 ? 0.15 : 0.55);
}

}  // namespace tavrelo
