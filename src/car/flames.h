// What speed and bad tuning leave behind: flames, tyre marks, an explosion.
#pragma once
#include "engine/object.h"

namespace tavrelo {

// At the exhaust of the player's car, with a bang. Its maker sets picture, size and angle at once.
struct fogo : object {
    void created() override;
    void step() override;
    void draw_begin() override;
    void animation_ended() override { remove(); }

  private:
    bool pipoco = false;  // has banged
};
void pop();

struct borrachao : object {  // rubber on the road
    void created() override { picture = "spr_borrachao"; }
    void step() override;
};

struct explosion : object {
    void created() override;
    void animation_ended() override { remove(); }
};

}  // namespace tavrelo
