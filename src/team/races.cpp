/*
 * Counts down to the next race of employees who have a car and plays it out by chance.
 * qrbn_sim_step runs the timers and hands whoever is due to qrbn_sim_resolve_race, which builds a
 * team_race and takes it through fuel, engine, gearbox, a championship and, if none of these has
 * ended it, an ordinary race for money. The stages write straight into the shared team and the car
 * in the garage, so their order decides what a later one finds.
 */
#include "team/races.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <vector>

#include "car/physics.h"
#include "catalogue/car_models.h"
#include "catalogue/labels.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/colours.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frame/words.h"
#include "frontend/state.h"
#include "race/distances.h"
#include "save/state.h"
#include "team/business.h"
#include "team/contract.h"
#include "team/employees.h"
#include "team/preparation.h"
#include "team/team_cars.h"
#include "team/texts.h"
#include "world/championships.h"

namespace tavrelo {

namespace {

// In the order of engine_part. Some take another one with them.
constexpr struct {
    double CarData::*health;
    const text8& name;
    // Means nothing while how_often is 0, so qrbn_sim_breaks tests how_often first.
    engine_part takes_along{};
    double how_often = 0;
} breakable[] = {
    {&CarData::vpistao, piston_label, part_block, 0.5},
    {&CarData::vbielas, qrbn_txt::rods, part_block, 0.67},
    {&CarData::vcabecote, qrbn_txt::head},
    {&CarData::vcomando, camshaft_label, part_head, 0.3},
    {&CarData::vvira, crankshaft_label},
    {&CarData::vbloco, qrbn_txt::block},
    {&CarData::vturbo, qrbn_txt::turbo},
};

// In the order in which an employee tries to get in. Days, seasons and cars are those of the player's championships.
constexpr struct TeamChampionship {
    int trophy;  // its place in `championships`
    double premio;
    double chance;  // that he gets in
} team_championships[] = {
    {0, 20000, 0.25},  {1, 12000, 0.25},  {3, 35000, 0.5},   {4, 25000, 0.5},   {2, 100000, 0.25},
    {5, 35000, 0.125}, {6, 25000, 0.125}, {7, 50000, 0.125}, {8, 40000, 0.125},
};

void add_fame(double& fame, double change) { fame = std::clamp(fame + change, 0.0, 99999999.0); }

void earn(double prize) {
    team.emp_vitorias++;
    team.emp_cash += prize;
    team.emp_total_cash += prize;
}

// One race of one employee, stage by stage.
struct team_race {
    // Both refer to the real employee and car, so a team_race must not outlive its race.
    TeamEmployee& racer;
    CarData& car;
    int model;
    // Has to stand before `distance`, which is initialised from it: members are set in the order
    // of their declaration.
    const int tier = qrbn_dist_tier(racer.emp_func_dist);
    const race_distance& distance = distances[tier];

    // Puts the pieces behind his name, each after a space. A number must be made text first, as +=
    // would append it as a single character.
    template <class... Pieces>
    void log(color fill, const Pieces&... pieces) const {
        std::string line = racer.nome;
        ((line += ' ', line += pieces), ...);
        qrbn_history_add(std::move(line), fill);
    }
    double race_craft() const { return (racer.emp_func_conducao + racer.emp_func_analise) / 2.0; }

    void burn_fuel();
    void refuel();
    bool qrbn_sim_breaks(const CarPrep& prep);
    bool misses_gear();
    bool qrbn_sim_try_championship(const CarPrep& prep);
    double chance_to_win(const CarPrep& prep) const;
    double stake() const;
    double win(double base) const;
    double lose(double base) const;
    void settle(bool won);
    void learn();
};

// Only half of the litres worked out leave the tank. On tier 1 a factor of 1.25 makes 9 * 1.25 =
// 11.25. The tank may fall below 0 here; refuel() puts that right.
void team_race::burn_fuel() {
    double litres = (5 + 4 * tier) * by_level({2., 1.25, 1.6, 2.2, 2.6}, car.fuel);
    if (car.turbo > 0) litres *= 1.15;
    if (car.carburador > 0) litres *= 1.35;
    if (car.velkarotech == 0) litres *= 0.65;
    if (car.admissao == 2 || car.admissao == 4) litres *= 1.35;
    car.fuel_capacity -= litres / 2;
    car.odd += 2;
}

void team_race::refuel() {
    constexpr double reserve = 5, litres = 50;
    if (car.fuel_capacity <= reserve) {
        const double price = by_level({0., world.gasolina, world.alcool, world.metanol, world.nitrometano}, car.fuel);
        const double cost = round_half_up(litres * price);
        team.emp_cash -= cost;
        car.fuel_capacity += litres;
        log(gold, qrbn_txt::refueled(), CarNames(model), qrbn_txt::and_spent(), "$" + number_text(cost));
    }
    // Runs even when nothing was bought, so the car goes on with no less than 0 and no more than
    // its tank holds. A model without a tank size counts as 50 litres.
    const double tank = find_car_model(model).tank;
    car.fuel_capacity = bounded(car.fuel_capacity, 0, tank > 0 ? tank : litres);
}

// Every part has its own roll, so several can go in one race, and one is enough to end it. His
// care scales the risk: at 30 it is 1.4 - 0.9 * 0.3 = 1.13 times as high.
bool team_race::qrbn_sim_breaks(const CarPrep& prep) {
    const double carelessness = std::lerp(1.4, 0.5, racer.emp_func_cuidados / 100.0);
    std::vector<const char*> names;
    std::array<bool, std::size(breakable)> failed{};
    auto fail = [&](std::size_t part) {
        failed[part] = true;
        car.*breakable[part].health = -1;
        names.push_back(breakable[part].name());
    };
    for (std::size_t part = 0; part < failed.size(); part++) {
        // A block that went along with the pistons still has its turn to come, and must not fail
        // or be named twice.
        if (failed[part] || !happens(prep.rk[part] * carelessness)) continue;
        fail(part);
        auto& cause = breakable[part];
        if (cause.how_often > 0 && happens(cause.how_often) && !failed[cause.takes_along]) fail(cause.takes_along);
    }
    if (!names.empty()) drop_out(racer, fmt::format("{} {}", qrbn_txt::failure(), fmt::join(names, ", ")));
    return !names.empty();
}

// Only a manual gearbox with ratios of the player's own is that delicate.
bool team_race::misses_gear() {
    // At a driving skill of 30 the chance is 0.7 * 0.2 = 0.14; at 100 there is none.
    if (!happens((100 - racer.emp_func_conducao) / 100.0 * 0.2) || car.cambio_mod == 0 || car.at != 0) return false;
    car.cambio_mod = 0;
    car.gears_mod.clear();
    drop_out(racer, qrbn_txt::broke_gearbox());
    return true;
}

// Enters one championship at most: the first in the table that is held today, takes his kind of
// car and lets him in. True means that the race is over, won or lost, and that no stake is to be
// settled.
bool team_race::qrbn_sim_try_championship(const CarPrep& prep) {
    for (const TeamChampionship& cup : team_championships) {
        const championship& rules = championships[cup.trophy];
        bool today = (rules.season == 0 || rules.season == world.state) && rules.weekday == weekday(world.day);
        if (!today || !rules.takes(car.turbo > 0) || !happens(cup.chance)) continue;

        const double skill = bounded(race_craft() + team.emp_vitorias * 0.1, 0, 100);
        // In per cent, unlike the shares that happens() takes. A race craft of 60 and 50 wins of
        // the team make a skill of 65 and a chance of 20 + 32.5 = 52.5, before the preparation
        // multiplies it.
        if (chance(bounded((20 + skill / 2) * qrbn_prep_mult(prep), 2, 70))) {
            earn(cup.premio);
            team.emp_trophy.push_back(cup.trophy);
            log(great_news, qrbn_txt::won_championship(), in_one_line(rules.name_in_log), "-",
                "$" + number_text(cup.premio));
        } else {
            team.emp_derrotas++;
            log(bad_news, qrbn_txt::lost_championship(), in_one_line(rules.name_in_log));
        }
        return true;
    }
    return false;
}

// A race craft of 60 at his favourite place, with pay that neither pleases nor annoys, gives 0.3 +
// 0.21 + 0.08 = 0.59. The last bounds leave every race open, however the car is prepared.
double team_race::chance_to_win(const CarPrep& prep) const {
    const double by_pay = bounded((pay_satisfaction(racer) - 1) / 4, -0.15, 0.15);
    const double by_place = racer.emp_run == racer.emp_func_preference ? 0.08 : 0;
    const double of_driver = bounded(0.3 + race_craft() / 100 * 0.35 + by_pay + by_place, 0.15, 0.9);
    return bounded(of_driver * qrbn_prep_mult(prep), 0.02, 0.92);
}

// Every 200 of fame add a dollar. Above 15000 a random sum takes the place of the stake and
// differs from call to call, so settle() asks once and passes it on.
double team_race::stake() const {
    double base = distance.money + team.emp_moral / 200 + 1;
    if (racer.emp_run == on_the_track) base = round_half_up(base * 1.1);
    return base > 15000 ? random_int(10000, 18000) : base;
}

// A young team wins more money, a famous one more fame.
double team_race::win(double base) const {
    // Goes by the fame before this race; the new fame is added further down.
    const double gain = round_half_up(team.emp_moral < 5000 ? base * 1.35 : base);
    earn(gain);
    int fame = random_int(distance.followers_won.fewest, distance.followers_won.most);
    if (random_int(0, 100) <= 10) fame *= random_int(2, 3);
    if (team.emp_moral >= 100000) fame += random_int(100, 250);
    else if (team.emp_moral >= 50000) fame += random_int(50, 150);
    fame = std::max(150, fame - random_int(30, 80));
    add_fame(team.emp_moral, fame);
    add_fame(team.emp_total_moral, fame);
    return gain;
}

// At least 250 is halved, so a defeat costs 125 fame or more. emp_total_lmoral gets all of it even
// where emp_moral stops at 0.
double team_race::lose(double base) const {
    const double loss = round_half_up(base * random_int(60, 90) / 100);
    team.emp_derrotas++;
    team.emp_cash -= loss;
    team.emp_total_lcash += loss;
    int shame = random_int(distance.followers_lost.fewest, distance.followers_lost.most);
    shame += random_int(50, 150);
    const double fame = round_half_up(std::max(250, shame) / 2.0);
    add_fame(team.emp_moral, -fame);
    add_fame(team.emp_total_lmoral, fame);
    return loss;
}

// Simulated and really driven races meet here, so both pay, reach the sponsor and teach alike.
void team_race::settle(bool won) {
    const double money = won ? win(stake()) : lose(stake());
    show_to_sponsor(car);
    log(won ? good_news : red, qrbn_txt::raced_at(), workplace_name(racer.emp_run), qrbn_txt::with(), CarNames(model),
        fmt::format("({}m)", distance.metres), won ? qrbn_txt::won() : qrbn_txt::lost(), "$" + number_text(money));
    learn();
}

// A novice learns fastest, and most likely what he is worst at.
void team_race::learn() {
    // A mean skill of 30 gives 0.7 to the power of 1.5, or 0.59, and so a chance of 0.03 + 0.47 *
    // 0.59 = 0.31.
    if (!happens(std::lerp(0.03, 0.5, std::pow(1 - share(mean_skill(racer) / 100), 1.5)))) return;
    const struct {
        int& level;
        const text8& name;
    } skills[] = {{racer.emp_func_conducao, qrbn_txt::driving},
                  {racer.emp_func_cuidados, qrbn_txt::care},
                  {racer.emp_func_analise, qrbn_txt::analysis}};
    // Each skill holds 101 minus its level in lots, so even a level of 100 keeps one. Levels of
    // 80, 50 and 20 hold 21, 51 and 81 of 153: a draw of 60 passes the first and falls to the
    // second. Only two are searched, as the third is what remains.
    double lot = random_real(0, 3 * (101 - mean_skill(racer)));
    auto skill = std::find_if(skills, skills + 2, [&](auto& each) { return (lot -= 101 - each.level) < 0; });
    skill->level = std::min(100, skill->level + random_int(1, skill->level < 40 ? 4 : skill->level < 70 ? 3 : 2));
    log(gold, qrbn_txt::improved(), std::string{skill->name()} + "!");
}

}  // namespace

double seconds_between_races(const TeamEmployee& racer) { return 30 + 20 * qrbn_dist_tier(racer.emp_func_dist); }

void qrbn_sim_step() {
    const bool plays = !frontend.esc && !in_any_room({"Menu", "Start"});
    if (!team.emp_active || !plays) return;
    for (TeamEmployee& racer : team.emp_func) {
        // Without a car his timer stands still.
        if (racer.emp_func_car == no_car) continue;
        racer.qrbn_sim_timer = approach(racer.qrbn_sim_timer, 0, frame.dt / 60);
        // The one being watched keeps his timer at 0 and is not raced by chance meanwhile.
        if (racer.qrbn_sim_timer > tolerance || &racer == team.watched()) continue;
        qrbn_sim_resolve_race(racer);
        racer.qrbn_sim_timer = seconds_between_races(racer);
    }
}

void qrbn_sim_resolve_race(TeamEmployee& racer, race_outcome outcome) {
    CarData* car = car_of(racer);
    if (!car || car->motor == 0) return;
    // A broken car is taken from him without a defeat or a line in the log.
    if (qrbn_car_broken_count(*car)) return void(racer.emp_func_car = no_car);

    team_race run{racer, *car, save.vehicles[place_of_car(racer)]};
    if (outcome != race_outcome::by_chance) {
        // Nothing is burnt, broken or rolled for here; a low tank is still filled at the team's
        // cost.
        run.refuel();
        return run.settle(outcome == race_outcome::won);
    }
    // Taken before burn_fuel changes the car, so that it is judged as it came to the start.
    const CarPrep prep = qrbn_car_prep_safe(*car);
    run.burn_fuel();
    run.refuel();
    if (run.qrbn_sim_breaks(prep) || run.misses_gear()) return;
    if (racer.emp_run == on_the_track && run.qrbn_sim_try_championship(prep)) return;
    run.settle(happens(run.chance_to_win(prep)));
}

// The car stays in emp_cars; only his hold on it ends.
void drop_out(TeamEmployee& racer, std::string_view why) {
    racer.emp_func_car = no_car;
    team.emp_derrotas++;
    qrbn_history_add(fmt::format("{} {}", racer.nome, why), bad_news);
}

}  // namespace tavrelo
