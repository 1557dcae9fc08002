// What keeps the arcade game going: points and levels, new pieces, the stars behind it all.
#pragma once
#include "engine/object.h"

namespace tavrelo {

struct fliper_verify : object {
    void created() override;
    void step() override;

  private:
    void tick();
    void scroll_stars();

    double _until_tick = 60;  // frames
    double backlerp = 0;      // px a frame, twice as fast as the stars go
    double player_speed = 0;  // the spaceman's part in that
};

// Settles the bet, clears the sky and brings the bet paper back.
void end_arcade_game();

}  // namespace tavrelo
