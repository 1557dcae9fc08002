// One of the three rivals who wait beside a strip until the player picks one.
#pragma once
#include "ai/ai_car.h"

namespace tavrelo {

struct ia_opponent : ai_car {
    int _type = 0;           // his place among them, 1..3
    bool _apostado = false;  // he would race for the cars
    int _rodovia_pos = -1;
    int _buzina = 1;             // which horn he has
    bool _tocou_buzina = false;  // he has honked at the player

    void created() override;
    void step() override;
};
ia_opponent* parked_rival(int place);  // nullptr: nobody stands there

}  // namespace tavrelo
