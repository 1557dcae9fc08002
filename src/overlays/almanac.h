// The tuning almanac: one sheet with the mixtures and the ignition that suit each fuel. Vezirori sells it; the player
// reads it in the bar, in the garage and at the dyno.
#pragma once

namespace tavrelo {

class almanac_sheet {
  public:
    // Once a frame, while drawing in the room. It slides up while it is wanted, and away when the player closes it.
    // False once it has gone.
    bool show(bool wanted);

  private:
    static constexpr double parked = 2000;

    double _base_almanaque = 0;      // 0..1, how dark the room is
    double _almanaque_y = parked;    // of its middle
    bool _fechar_almanaque = false;  // it has been closed, and slides away
};

// What goes with every opening: the rustle, and the guard against closing it by accident.
void unfold_almanac();

}  // namespace tavrelo
