// What the player sees first: a notice, and then a car that lights up the name of the makers.
#pragma once
#include "car/car_state.h"
#include "engine/object.h"
#include "frame/panel.h"

namespace tavrelo {

// A notice that the player reads before anything else; then the intro.
struct demo_object : object {
    panel _base_demo;

    void created() override;
    void draw() override;
};

// The car of the intro. Its creation starts the game up.
struct start_car : object {
    car_state car;
    bool _verify = false;  // the next room has been asked for

    double _alpha_aviso_placa = 0;  // the words on licence plates
    enum { fading_in, holding, fading_out } _alpha_aviso_type = fading_in;
    double aviso_timer = 0;

    void created() override;
    void alarm(int index) override;
    void step() override;
    void draw() override;

  private:
    void draw_plate_notice();

    bool _drives = false;
};

// One of the seven letters that light up as the car passes.
struct start_letters : object {
    int _id = 0;         // 1..7
    bool _hour = false;  // lit
    double _alpha = 0;

    void step() override;
    void draw() override;
};

}  // namespace tavrelo
