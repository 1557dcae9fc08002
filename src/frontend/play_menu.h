// What the television on the title shows when it is on: free mode, the saved game, a new game.
#pragma once
#include <array>

#include "engine/object.h"
#include "frame/menu_input.h"
#include "frame/press_guard.h"

namespace tavrelo {

struct menu_jogar : object {
    int selected_option = 0;
    double _delay_cursor = 0;  // no tap counts while it is above 0

    void created() override;
    void step() override;
    void draw() override;

  private:
    void move(int steps);
    void choose(bool by_click);
    void tap();
    void close();

    std::array<double, 3> menu_positions{};  // px, y of each entry
    double _light = 0;                       // the picture opens from a line, 0..1
    press_guard _arriving;                   // the second of two presses must not begin what never saves
    bool _has_chosen = false;                // then he knows what he does
    gesture _pointer;
};

}  // namespace tavrelo
