// What speed and bad tuning leave behind: flames, tyre marks, an explosion.
#pragma once
#include "car/vehicle.h"

namespace tavrelo {

// At the exhaust of a car, with a bang. Its maker sets all of it at once.
struct fogo : object {
    ref<vehicle> car;
    bool muted = false;  // the unit cuts the fuel: it only bangs on the two-step

    void created() override;
    void step() override;
    void draw_begin() override;
    void animation_ended() override { remove(); }

  private:
    bool pipoco = false;  // has banged
};
void pop();

// A bang that is only seen, at the exhaust of the first car of its room.
struct pipoco_object : object {
    void created() override { picture = "spr_new_explo"; }
    void begin_step() override;
    void animation_ended() override { remove(); }
};

struct fire : object {  // that dies down where it is
    void created() override;
    void step() override;
};

struct borrachao : object {  // rubber on the road
    void created() override { picture = "spr_borrachao"; }
    void step() override;
};

struct explosion : object {
    void created() override;
    void animation_ended() override { remove(); }
};

}  // namespace tavrelo
