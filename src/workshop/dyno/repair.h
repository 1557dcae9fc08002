// What the mechanic calls a worn part, and what he takes to make it new.
#pragma once
#include <string_view>

#include "engine/draw.h"
#include "save/car_data.h"

namespace tavrelo {

struct PartCondition {
    const char* texto;
    color cor;
};
PartCondition get_estado_texto_cor(double health);

// Of the selected car. A part is named by its level's field; at its worst it costs half of a new one.
double calcular_custo_peca(std::string_view part, double health);
double repair_cost();  // of all eight
void repair_car();

}  // namespace tavrelo
