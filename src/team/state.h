// The player's racing team: a warehouse, money and fame of its own, racers, and cars that he has lent it.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace tavrelo {

constexpr int team_size = 10;  // employees at most, and cars
constexpr int longest_team_name = 18;
constexpr int no_car = -1;

enum warehouse { no_team, warehouse_bought, warehouse_rented };
enum workplace { on_the_street = 1, on_the_track, on_the_highway };
enum strategy { drives_safely = 1, drives_aggressively, drives_alternating };

// A racer of the team, or one who would like to be.
struct TeamEmployee {
    std::string nome;
    bool woman = false;
    int emp_func_conducao = 30;  // skills, 0..100: driving,
    int emp_func_cuidados = 30;  // care for the car,
    int emp_func_analise = 30;   // and an eye for rivals
    workplace emp_func_preference = on_the_street;
    double emp_func_pay = 150;  // $ a day

    workplace emp_run = on_the_street;
    strategy emp_tactic = drives_safely;
    int emp_func_dist = 201;     // m
    int emp_func_car = no_car;   // a place in emp_cars, not in the garage
    double qrbn_sim_timer = 30;  // seconds until his next race; not saved
};

// A line of the log keeps the language in which it was written.
struct TeamHistoryEntry {
    std::string txt;
    int day = 1;
    std::uint32_t color = 0xffffff;
    double val = 0;  // $, of rent and salaries
};

// How things were when the player began to watch a race.
struct WatchPrev {
    int arr = 0;        // his own selected car
    int eng = 0;        // broken engine parts of the employee's
    bool gear = false;  // its gearbox was broken
};

struct team_state {
    int emp_owned = no_team;  // a `warehouse`
    int emp_active = 0;       // the employees race; else the team is paused
    std::string emp_nome;
    double emp_cash = 0;   // whole dollars, below 0 in debt
    double emp_moral = 0;  // fame
    int emp_vitorias = 0, emp_derrotas = 0;
    std::vector<TeamEmployee> emp_func;
    std::vector<int> emp_cars;                  // places in the player's garage
    std::vector<int> emp_trophy;                // a championship's number for every time that it was won
    std::vector<TeamHistoryEntry> emp_history;  // the newest first

    int emp_patro = 0;                     // the sponsor, 1..8, 0 none
    double emp_patro_happy = 0;            // 0..1000
    int emp_patro_renov = 0;               // he has been asked for another year
    int emp_patrop1 = 0, emp_patrop2 = 0;  // sponsors who have made an offer

    // Days of the season, 0 never.
    int emp_last_rent_day = 0;
    int emp_last_salary_day = 0;
    // Over all teams that the player has had: money and fame won, and lost.
    double emp_total_cash = 0, emp_total_moral = 0;
    double emp_total_lcash = 0, emp_total_lmoral = 0;

    // What follows is not saved.
    int emp_inside = 0;  // the player is in the warehouse
    std::vector<TeamEmployee> qrbn_func_candidates;
    int qrbn_last_candidates_day = -1, qrbn_last_proposal_day = -1;

    int emp_watch = 0;            // the player watches an employee race
    int emp_watch_idx = -1;       // which
    std::string emp_watch_next;   // in this room
    bool emp_watch_done = false;  // a race has been counted: the further ones are only for show
    WatchPrev emp_watch_prev;

    // nullptr while nobody is watched.
    TeamEmployee* watched() {
        return emp_watch && emp_watch_idx >= 0 && emp_watch_idx < int(emp_func.size()) ? &emp_func[emp_watch_idx]
                                                                                       : nullptr;
    }
};

inline team_state team;

}  // namespace tavrelo
