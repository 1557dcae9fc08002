// The clock, the calendar, the player's money and name, prices, sponsors, championships.
#pragma once
#include <set>
#include <string>

namespace tavrelo {

enum class highway_mode { free_drive, speed_camera, duel, to_the_beach };

enum { camp_not_entered, camp_entered, camp_raced };  // the registration in a championship

struct world_state {
    double hour = 0;  // time of day, seconds since midnight
    int day = 1;      // of the season, 1..28
    int state = 1;    // season, 1..4
    int year = 1;
    double cash = 35500;  // the player's money
    double moral = 1;     // the player's followers
    double gasolina = 0;  // price of a litre today, drawn at start-up; so are those of the next three
    double alcool = 0;
    double metanol = 0;
    double nitrometano = 0;
    int night = 0;           // from 18:00 to 06:00, in the story always; only garage and warehouse see it change
    int city_selected = 5;   // selected place of the city map, 1..10 (5 the junkyard)
    int city_menu = 0;       // open city sub-menu, 0 none
    int city_camp_ui = 0;    // the championship picker is open
    int camp_correndo = -1;  // championship being raced, -1 none
    highway_mode rodovia_mode = highway_mode::free_drive;
    int rodovia_challenge = 0;  // the highway duel's challenge is active
    int evento_natal = 0;       // the Christmas race was chosen
    int patro_verify = 0;       // sponsor livery verdict of the current run: 0 not yet given
    double trophy_alpha = 0;    // shimmer opacity of the garage trophies
    double control_view = 0;    // blink phase of the key hints
    int everify = 0;            // the one-time engine repair of the save has run
    int print_mode = 0;         // screenshot mode (display and overlays hidden)
    int dev = 0;                // developer mode
    std::string room_previous;  // last bar-game room entered
    double _zev_ad_timer = 0;   // seconds since the classifieds were last regenerated
    int carrorgb_color = 255;   // current tint of the rainbow-cars mode
    std::set<int> granted;      // achievements that were asked for in this run
    double rgb_hue = 0;         // hue of that tint, 0..255
    double rgb_speed = 1;       // hue step of that tint per 60-fps frame

    // Registration in each championship.
    int camp_todas_aspirado = 0;
    int camp_todas_turbo = 0;
    int camp_mensal_pistao = 0;
    int camp_mensal_mancos = 0;
    int camp_mensal_CAB = 0;
    int camp_mensal_a69 = 0;
    int camp_mensal_a33 = 0;
    int camp_mensal_ARMA = 0;
    int camp_mensal_b7 = 0;
    // Trophies won in each of them.
    int win_camp_todas_aspirado = 0;
    int win_camp_todas_turbo = 0;
    int win_camp_mensal_pistao = 0;
    int win_camp_mensal_mancos = 0;
    int win_camp_mensal_CAB = 0;
    int win_camp_mensal_a69 = 0;
    int win_camp_mensal_a33 = 0;
    int win_camp_mensal_ARMA = 0;
    int win_camp_mensal_b7 = 0;

    int carro_carnaval = 0;  // 1 once the carnival van challenge has been won
    int patrocinio = 0;      // current career sponsor: 0 none, 1..8
    int patro_renovar = 0;   // sponsor renewal flag
    double patro_happy = 0;  // satisfaction of the current sponsor
    int patro_prev = 0;      // previous sponsor
    int patro_p1 = 0;        // sponsor offers: sponsor 1..8, 0 empty
    int patro_p2 = 0;
    int patro_p3 = 0;
};

inline world_state world;

}  // namespace tavrelo
