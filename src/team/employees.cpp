/*
 * Turns three skill levels into a fair daily wage, and refills, hires from and shrinks the team's
 * lists of racers. The mean skill feeds the wage curve; that wage is a candidate's asking pay and
 * later the yardstick for his satisfaction. People are addressed by index, so a hire or a
 * dismissal shifts everyone behind them.
 */
#include "team/employees.h"

#include <algorithm>

#include "engine/numbers.h"
#include "frame/npc.h"
#include "race/distances.h"
#include "team/texts.h"

namespace tavrelo {

double mean_skill(const TeamEmployee& racer) {
    return (racer.emp_func_conducao + racer.emp_func_cuidados + racer.emp_func_analise) / 3.0;
}

double qrbn_calc_pay(const TeamEmployee& racer) {
    constexpr struct {
        double skill, pay;
    } curve[] = {{0, 150}, {30, 500}, {50, 2000}, {70, 4500}, {90, 8000}, {100, 15000}};
    const double skill = mean_skill(racer);
    // Starting at the second knee keeps `from` inside the table, and stopping before the last
    // makes that one the fallback above 90. Skill 60 lies halfway between 50 and 70, so it earns
    // 3250.
    auto to = std::find_if(curve + 1, std::end(curve) - 1, [&](auto& knee) { return skill <= knee.skill; });
    auto from = to - 1;
    return 10 * round_half_up(lerp(from->pay, to->pay, (skill - from->skill) / (to->skill - from->skill)) / 10);
}

double pay_satisfaction(const TeamEmployee& racer) {
    return std::clamp(racer.emp_func_pay / qrbn_calc_pay(racer), 0.0, 2.0);
}

int qrbn_dist_tier(int metres) {
    auto found = std::ranges::find(distances, metres, &race_distance::metres);
    return found == std::end(distances) ? 0 : int(found - distances);
}

const char* workplace_name(workplace where) {
    return where == on_the_street  ? abandoned_street_label()
           : where == on_the_track ? qrbn_txt::track()
                                   : qrbn_txt::highway();
}

void qrbn_generate_candidates() {
    const double fame = std::clamp(team.emp_moral / 2500, 0.0, 1.0);
    team.qrbn_func_candidates.assign(random_int(3, 5), {});
    for (TeamEmployee& racer : team.qrbn_func_candidates) {
        // Each skill ends within 15..100. At moral 1250 fame is 0.5, which adds 10 to 23 points.
        for (int* skill : {&racer.emp_func_conducao, &racer.emp_func_cuidados, &racer.emp_func_analise}) {
            *skill = random_int(15, 55);
            *skill += int(round_half_up(fame * random_int(20, 45)));
        }
        racer.nome = RandomNpcName();
        racer.woman = is_womans_name(racer.nome, false);
        racer.emp_func_preference = random_of({on_the_street, on_the_track, on_the_highway});
        // Reads the skills, so it has to follow the loop that sets them.
        racer.emp_func_pay = qrbn_calc_pay(racer);
    }
}

void qrbn_func_hire(int candidate) {
    // Copied before the erase, which destroys the original.
    team.emp_func.push_back(team.qrbn_func_candidates[candidate]);
    team.qrbn_func_candidates.erase(team.qrbn_func_candidates.begin() + candidate);
}

void qrbn_func_fire(int employee) { team.emp_func.erase(team.emp_func.begin() + employee); }

}  // namespace tavrelo
