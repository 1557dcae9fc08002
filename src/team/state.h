// The player's racing team.
#pragma once
#include <string>
#include <vector>

namespace tavrelo {

// What the player had before he began to watch a race.
struct WatchPrev {
    int arr = 0;  // his selected car
};

struct team_state {
    int emp_inside = 0;      // the player is inside the warehouse (its door has fully risen)
    int emp_watch = 0;       // the player watches an employee's race
    int emp_watch_idx = -1;  // whose
    WatchPrev emp_watch_prev;
    int emp_owned = 0;                        // team shed: 0 none, 1 bought, 2 rented
    int emp_active = 0;                       // team simulation running
    std::string emp_nome;                     // team name
    int emp_patro = 0;                        // team sponsor, 0 none
    double emp_patro_happy = 0;               // team sponsor happiness
    std::vector<double> emp_cars;             // the racing team's cars, as indices into the car list
    std::string emp_func = "[]";              // the employees, as a JSON array
    std::vector<double> emp_func_car;         // each employee's car
    std::vector<double> emp_run;              // each employee's workplace
    std::vector<double> emp_tactic;           // each employee's driving strategy
    std::vector<double> emp_func_pay;         // each employee's daily salary
    std::vector<double> emp_func_conducao;    // each employee's driving skill
    std::vector<double> emp_func_cuidados;    // each employee's care skill
    std::vector<double> emp_func_analise;     // each employee's analysis skill
    std::vector<double> emp_func_preference;  // each employee's preferred workplace
    std::vector<double> emp_func_dist;        // each employee's race distance
    std::vector<double> emp_trophy;           // trophies won
    std::string emp_history = "[]";           // the team's log, as a JSON array
    int emp_vitorias = 0;                     // team wins
    int emp_derrotas = 0;                     // team defeats
    double emp_cash = 0;                      // team company cash
    double emp_moral = 0;                     // team fame
    int emp_last_rent_day = 0;                // day of the last shed rent
    int emp_last_salary_day = 0;              // day of the last salaries
    int emp_patrop1 = 0;                      // first pending team sponsor offer, 0 none
    int emp_patrop2 = 0;                      // second pending team sponsor offer, 0 none
    int emp_patro_renov = 0;                  // team sponsor renewal asked
    double emp_total_cash = 0;                // total money won by the racing team
    double emp_total_moral = 0;               // total fame gained by the racing team
    double emp_total_lcash = 0;               // total money lost by the racing team
    double emp_total_lmoral = 0;              // total fame lost by the racing team
};

inline team_state team;

}  // namespace tavrelo
