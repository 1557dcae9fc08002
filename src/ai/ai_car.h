// A car that the computer drives or has parked.
#pragma once
#include "car/vehicle.h"

namespace tavrelo {

struct ai_car : vehicle {
    car_state car;      // its build is all the record that it has
    int carro = 0;      // model
    int character = 1;  // who sits in it; 0 nobody

    void become(int model);  // as the factory built it

    car_state& state() override { return car; }
    car_stance stance() override { return drawn_; }
    double front_hub() const;  // x in the room

    void draw() override { draw_car_with(draw_car_ia); }

  protected:
    void draw_car_with(car_stance (*way)(const shown_car&), sprite other_driver = {});

  private:
    car_stance drawn_;
};

// The music that comes from the cars parked in the street; the nearest one is heard. One in the room.
struct street_music : object {
    void step() override;
    void draw() override {}
    void removed() override;

  private:
    double music_vol_atual = 0;
};

}  // namespace tavrelo
