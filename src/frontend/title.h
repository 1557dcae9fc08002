// The title: the player asleep in his room. Any press wakes him, and the things in the room become the menu.
#pragma once
#include "engine/object.h"
#include "frame/hotspot.h"
#include "frontend/dream.h"

namespace tavrelo {

// The sleeper, the name of the game, and the cloud that brings back an exported game.
struct menu_object : object {
    int _open = 0;             // 1 awake
    double _alpha_inicio = 1;  // of the black over everything at first
    double _alpha_menu = 1;    // of the name and the prompt
    double _y = 0;             // px that they have moved apart

    void step() override;
    void draw() override;
    void draw_screen() override;
    void answered(const answer& reply) override;

  private:
    void wake();
    int face();
    void draw_cloud();

    dream _dream;
    double _awake = 0;  // frames
};

// The television, the locker and the light switch.
struct menu_options_object : hotspot {
    void created() override;
    void draw() override;
    void pointer_entered() override;

  private:
    void read_input();
    void act(bool by_click);

    double _delay = 0;  // no key acts while it is above 0
    double _zone = 0;   // px that the name of the television is lifted
};

}  // namespace tavrelo
