// A second of darkness that says whether something was bought. The page waits meanwhile, so nothing is bought twice.
#pragma once
#include "engine/object.h"

namespace tavrelo {

struct dinheiro_insu : object {
    // Those after `bought` are written in the colour that the car has there.
    enum message { veil_alone, no_money, bought, bought_paint, bought_tint, bought_headlights };
    message _type = veil_alone;
    double _alphaalert = 0.1;

    void step() override;
    void draw() override {}
    void draw_screen() override;

  private:
    enum { rising, falling } _faz = rising;
    double _timer_faz = 0;
    bool _tocou = false;  // the mechanic has been asked for his remark
};

// Both with their sound and their flash.
void charge_with_flash(double price, dinheiro_insu::message success);
void refuse_with_flash();

}  // namespace tavrelo
