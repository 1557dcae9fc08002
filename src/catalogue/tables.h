// Reading the tables of cars and engines.
#pragma once
#include "car/car_state.h"

namespace tavrelo {

// The row with that id, or the one that stands for all other ids.
template <class Row, std::size_t size>
const Row& find_row(const Row (&table)[size], double id, const Row& any_other) {
    for (auto& row : table)
        if (row.id == id) return row;
    return any_other;
}

// What the tables of engines and of rivals both say of an engine.
template <class Row>
void set_engine_figures(car_state& car, const Row& row) {
    car.piston = row.piston;
    car.litros = row.litros;
    car.maxtorque = car._torque_inicial = row.torque;
    car.maxhp = car._hp_inicial = row.hp;
    car.max_rpm = row.max_rpm;
    car.min_rpm = row.min_rpm;
    car.gear_ratios = row.gears;
    car._tempmenor90 = row.cooling[0];
    car._tempmaior90 = row.cooling[1];
    car._tempmaior100 = row.cooling[2];
    car._tempmaior115 = row.cooling[3];
}

}  // namespace tavrelo
