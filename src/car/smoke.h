// Smoke of exhausts, tyres and hot engines.
#pragma once
#include "car/vehicle.h"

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

struct smoke_b : puff {  // the same, at any frame rate
    void created() override;
    void step() override;
};

// While there is one, the driven wheels of its car spin; each takes grip from it as long as it is there.
struct spin_smoke : puff {
    const car_state* of = nullptr;  // only tells whose it is
    double _menos = 0;

    void created() override;
    void take_grip_of(const car_state& car);
};
struct smoke_lixar : spin_smoke {  // of a car that somebody drives
    void created() override;
    void step() override;
};
struct smoke_lixar_ia : spin_smoke {  // of the rival
    void step() override;
};
bool wheels_spin(const car_state& car);
double grip_lost_to_spin(const car_state& car);

void let_off_steam(const object& car, int model);  // where its engine is

}  // namespace tavrelo
