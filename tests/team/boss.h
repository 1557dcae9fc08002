// A player with money, some cars and, if he wants, a team.
#pragma once
#include <fmt/format.h>

#include "../places/visit.h"
#include "team/business.h"
#include "team/team_cars.h"

namespace tavrelo {

struct boss : visit {
    explicit boss(std::initializer_list<int> models = {1, 2, 3}) : visit{"Cidade", models} { world.cash = 600000; }

    // They race the first cars of the garage.
    static void found_team(int racers, warehouse how = warehouse_bought) {
        team.emp_nome = "Fumo";
        acquire_warehouse(how);
        for (int i = 0; i < racers; i++) {
            qrbn_car_add(i);
            team.emp_func.push_back({.nome = "Racer " + std::to_string(i), .emp_func_pay = 500, .emp_func_car = i});
        }
        team.emp_active = 1;
    }
    void go_inside() {
        enter("Quorbin");
        team.emp_inside = 1;
        frames(2);
    }
    static const std::string& last_line() { return team.emp_history.at(0).txt; }
    static int races_run() { return team.emp_vitorias + team.emp_derrotas; }
};

}  // namespace tavrelo
