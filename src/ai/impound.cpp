#include "ai/impound.h"

#include "save/state.h"

namespace tavrelo {

void PatioNovoDia() {
    for (CarData& car : save.car_data)
        if (car.patio != 0) car.patio++;
}

}  // namespace tavrelo
