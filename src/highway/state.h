// How a run on the highway stands. What other rooms ask about, too, is in ai/state.h.
#pragma once
#include <string>

namespace tavrelo {

struct highway_state {
    int radar_faixa = 1;    // lane of the speed camera, or of the exit to the beach: 1..3
    double radar_alvo = 0;  // km/h from which the camera takes its photo
    double radar_kmh = 0;   // on that photo

    double touge_player = 50, touge_ia = 50;  // the bars of a duel; together 100
    double _timer_touge = 0;                  // its clock: 1000 for each 0.6 s
    std::string _name_touge;                  // of the rival
    bool finish_touge = false;                // it has been decided, but the police are still after the player
    double life_challenge = 0;                // what the carnival van still bears
    double delay_challenge = 0;               // frames until it can be hurt again

    double qtd_fuga = 50;  // the chase: caught at 100, escaped at 0
    bool capturado = false;

    // What the run has brought; below 0 what it has cost.
    double _phone_money = 0, _phone_moral = 0;
    double _total_fuel = 0;  // $ burnt on the way to the photo
    bool scored = false;     // just now: the screen flashes
};

inline highway_state highway;

}  // namespace tavrelo
