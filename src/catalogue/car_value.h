// What a whole car is worth.
#pragma once
#include "car/car_state.h"

namespace tavrelo {

int calcular_valor_fipe(int model, double km);  // what used cars of the model cost on the market

struct car_value {
    double total_original = 0;  // of the bare model with its mileage
    double total_pecas = 0;     // what the fitted parts add; below 0 when they spoil the car
    double total_final = 0;     // what is paid
};

// The selected car, sold through the classifieds.
car_value ValorFinalCarro();

double junk_car_price(const car_state& car);  // what the junkyard asks for it

}  // namespace tavrelo
