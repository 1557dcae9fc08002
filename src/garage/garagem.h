// The garage is where the player lives. From here he goes to the title, to his calendar, his cars, his computer and the
// city.
#pragma once
#include "frame/hotspot.h"

namespace tavrelo {

// The first of them, the door, also listens for all.
struct garagem : hotspot {
    enum stop { none = -1, door = 1, calendar, car, computer, city, parcel, present };  // hub.garage_selected

    void created() override;
    void draw() override;
    void draw_end() override;
    void pointer_entered() override;

  private:
    void follow_car();

    double _shown = 0;  // 0..1
};

}  // namespace tavrelo
