// The race: set-up, phase, outcome, and what it meant for the career.
#pragma once
namespace tavrelo {

enum race_phase { before_start, racing, finished };  // finished: the player has crossed the line
enum set_up_stage { set_up_done, choosing_rival, choosing_distance };
constexpr int waiting_at_line = 5;

struct race_state {
    race_phase showtime = before_start;
    int _show_time = waiting_at_line;  // the countdown: 4 to 1 counting, 0 go
    bool x_alert = false;              // the front wheels of the two cars are not level
    bool drag_ui = false;              // the race set-up or bracket menu is open
    bool stopnow = false;              // the rival has crossed the line
    int lose = 0;                      // 1 the player has lost; also in the games of the bar
    set_up_stage rua_selecionou = set_up_done;
    int race_config = 0;                  // the repeat-last-set-up toggle
    int race_burnout = 0;                 // the burnout-start toggle
    int drag_option = 1;                  // distance of the race: 1..4 for 201, 402, 804, 1600 m
    int dist_prev = -1;                   // distance 1..4 remembered for a repeated set-up, -1 none
    int apostou_carro = 0;                // the rival's car bet was accepted for this race
    int perdeu_carro = 0;                 // the car was lost in a bet
    int dia_aposta = 0;                   // day on which the car bet was last set
    int fase_campeonato = 0;              // championship stage index, 0 the first
    bool camp_jogadores_gerados = false;  // the championship has its drivers
    double total_moral_camp = 0;          // follower change of the last championship race
    int boss = 12;     // number 1..12 of the current boss rival; prizes and penalties scale with it; nothing changes it
    int vitorias = 0;  // races won
    double natural_loss = 0;  // random follower losses spared to a non-anonymous career, accumulated and never consumed
    int bloom = 1;            // colour flag of the result phone's notice card, 0 gold; no game rule changes it
    int carro_noel_2025 = 0;  // 1 once the Christmas car has been won
    int derrotas = 0;         // races lost
};

inline race_state race;

}  // namespace tavrelo
