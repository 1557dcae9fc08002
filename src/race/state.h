// The race: set-up, phase, outcome, and what it meant for the career.
#pragma once
namespace tavrelo {

enum race_phase { before_start, racing, finished };  // finished: the player has crossed the line

struct race_state {
    int drag_ui = 0;  // the race set-up or bracket menu is open
    race_phase showtime = before_start;
    int stopnow = 0;                      // the rival has crossed the line
    int lose = 0;                         // outcome flag shared with the side games (races: 1 lost)
    int rua_selecionou = 0;               // set-up stage: 1 choosing the rival, 2 choosing the distance, 0 done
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
