// Darts against a rival: from 301 down to exactly 0, three darts a turn. A marker sweeps up and down; one press stops
// that and sends it sideways, the next one throws.
#pragma once
#include "places/bar/games.h"

namespace tavrelo {

struct dardos_cfg : object {
    static constexpr int full_score = 301;
    int dardos_player = full_score, dardos_ia = full_score;  // points left
    bar_side dardos_play = players_side;                     // whose turn; the next game goes on with it
    int _n_dardos = 3;                                       // left in this turn

    enum aim_phase { finding_height, finding_width, throw_due };
    aim_phase _play = finding_height;
    double _x = 180, _y = 440;  // the marker
    double _timeout = 0;        // above 0 nobody aims

    void created() override;
    void begin_step() override;
    void draw() override;
    void draw_screen() override;

  private:
    bool playing() const;
    void settle();
    void stop_marker();
    void sweep();
    void aim_as_rival();
    void throw_dart();
    void wait_and_change_turn();

    enum { down, up, right, left } _chose = down;
    double _angle = 0;
    int _change_dificulty = 1;   // how well the rival aims this dart, 1..3
    bool _info_victory = false;  // the stake has been settled
};

}  // namespace tavrelo
