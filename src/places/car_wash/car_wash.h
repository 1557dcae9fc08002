// The job at the car wash: wet the customer's car, scrub it, rinse it, get paid. Water alone will do, too, but slowly.
#pragma once
#include "car/car_state.h"
#include "engine/object.h"
#include "frame/carousel.h"
#include "frame/press_guard.h"
#include "render/car.h"

namespace tavrelo {

enum wash_tool { pressure_gun, sponge };

// The customer's car, another one for every job. Its shape is its body.
struct car_wash : object {
    static constexpr int quantidade_sujeiras = 15;  // spots of mud

    car_state car;
    int _dirty = 0;    // film of dirt all over it, percent
    int _molhado = 0;  // wet from 100 on
    color _color_body = black;
    wash_tool stage_wash = pressure_gun;  // what the player works with

    void created() override;
    void begin_step() override;
    void draw() override;

    bool wet() const { return _molhado >= 100; }

  private:
    shown_car shown();
    void splash_with_mud() const;
};

// A spot of mud; its opacity is what is left of it. The car draws it.
struct dirty : object {
    void created() override;
    void step() override;
    void draw() override {}
};

// What the sponge leaves and only water takes away.
struct espuma : object {
    void created() override;
    void draw() override;
};

// How far the job is, what to do next, and the tools to choose from. It pays, too.
struct car_wash_gui : object {
    static constexpr box gun_button{25, 20, 115, 80}, sponge_button{115, 20, 205, 80};  // on the canvas

    int carwash_gain = 0;        // the pay, $
    double progresso = 0;        // percent
    double _wash_completed = 0;  // opacity of the flash at the end

    void room_started() override;
    void end_step() override;
    void draw() override {}
    void draw_screen() override;

  private:
    int dirty_inicial = 1;

    void draw_progress() const;
};

// When the job is done: the pay, and where to go from here.
struct lavarapido : object {
    void step() override;
    void draw() override;

  private:
    carousel row;
    double _scaleui_pause = 0;  // half the width of the band, px
    press_guard _reading;

    void act() const;
};

}  // namespace tavrelo
