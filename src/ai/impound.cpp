/*
 * Charges 5% of the car's price for each day in the lot.
 */
#include "ai/impound.h"

#include "catalogue/car_models.h"
#include "engine/numbers.h"
#include "save/state.h"

namespace tavrelo {

double PatioValor(const CarData& car) {
    constexpr double share_of_price = 0.05;  // a day
    return round_half_up(BuyCars(save.carro) * share_of_price * car.patio);
}

// Free cars stay at 0, since counting them would put them in the lot.
void PatioNovoDia() {
    for (CarData& car : save.car_data)
        if (car.patio) car.patio++;
}

}  // namespace tavrelo
