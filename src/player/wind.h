// Streaks and dust that fly across the screen, more of them with speed.
#pragma once
#include <array>

namespace tavrelo {

class wind {
  public:
    void blow(double kmh);  // moves and draws them, on the canvas

    struct speck {
        double x = 0, y = 0;
        double speed = 0;  // px a frame, on top of the wind's
        double size = 0;   // px: the length of a line, the radius of a dot
        double alpha = 0;
        bool active = false;
    };

  private:
    std::array<speck, 40> wind_lines;
    std::array<speck, 25> wind_dots;
};

}  // namespace tavrelo
