// The player in the arcade game. He flies in eight directions; who leaves the screen comes back on its other side.
#pragma once
#include "engine/object.h"
#include "frame/dt.h"

namespace tavrelo {

struct spaceman : object {
    double hspd = 0, vspd = 0;  // px a frame
    double _vhab = 100;         // what is left in the extinguisher or the jet pack

    void created() override { start_over(); }
    void step() override;
    void draw() override;
    void draw_screen() override;

    void start_over();  // in the middle, without an ability, under the bet paper

  private:
    struct wish {
        int right, down;  // -1, 0 or 1
        bool stick, run, slow;

        bool keys() const { return right || down; }
    };
    wish read_controls();
    void steer(const wish& wanted);
    void coast();
    void stay_on_screen();
    void choose_speed(const wish& wanted);
    void choose_picture(const wish& wanted);
    void use_ability(const wish& wanted);
    void sink_into_black_hole();
    void right_himself(const wish& wanted);
    void look_for_hit();

    double len = 0;           // px a frame along the keys' direction
    double max_spd = 3.5;     // of that
    bool _2x = false;         // he has flown slantwise: the last axis comes to rest twice as fast
    double _cooldown_tp = 0;  // frames until the screen's edge lets him through again
    double _coordx = 0;       // frames that he has been moving: the flame flickers by it
    int _bh = 1;              // which way he spins in a black hole
    ticker _ability_tick{12};
};

}  // namespace tavrelo
