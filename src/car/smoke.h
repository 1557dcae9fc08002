// Smoke of exhausts, tyres and hot engines.
#pragma once
#include "engine/object.h"

namespace tavrelo {

// Drifts while its animation plays, once.
struct puff : object {
    void created() override;
    void step() override;
    void draw() override;
    void animation_ended() override { remove(); }

  protected:
    void drift(double x, double y, double turn = 0);  // px and degrees
};

// Of exhausts, and of whatever else smokes. Its maker may change picture, size and opacity at once.
struct smoke : puff {
    void created() override;
    void step() override;

  private:
    double spd_x = 0, spd_y = 0;  // px a frame
    bool pipoco = false;          // a backfire that has banged
};

struct smoke3 : puff {  // steam of an engine that is too hot
    void created() override;
    void step() override;
};

struct smoke4 : puff {  // tyres of other cars
    void created() override;
    void step() override;
};

// The player's tyres. While there is one, his driven wheels spin; each takes grip from his car as long as it is there.
struct smoke_lixar : puff {
    double _menos = 0;

    void created() override;
    void step() override;
};
double grip_lost_to_spin();

}  // namespace tavrelo
