/*
 * Moves whole dollars between world.cash and team.emp_cash and charges the team its running costs.
 * do_daily_business can be called many times a day: rent, salaries and sponsor matters compare a
 * stored day with world.day and stop when theirs is not due. Bills may take emp_cash below zero,
 * while a transfer is capped at what the giving side has.
 */
#include "team/business.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/numbers.h"
#include "team/contract.h"
#include "team/team_cars.h"
#include "team/texts.h"
#include "world/state.h"

namespace tavrelo {

namespace {

constexpr std::size_t lines_kept = 30;

// From 1500.75, a request for 2000 is capped at 1500.75 and floored to 1500, so 0.75 stays behind.
// A side in debt counts as having nothing.
double transfer(double& from, double& to, double amount) {
    amount = std::floor(std::clamp(amount, 0.0, std::max(from, 0.0)));
    from -= amount, to += amount;
    return amount;
}

void pay_bill(std::string text, double amount) {
    team.emp_cash -= amount;
    team.emp_history.insert(team.emp_history.begin(), {std::move(text), world.day, bad_news, amount});
}

void pay_rent() {
    // Days wrap at 28: with rent last paid on day 25, day 4 gives (4 - 25 + 28) % 28 = 7, and the
    // week is due.
    if (team.emp_owned != warehouse_rented || (world.day - team.emp_last_rent_day + 28) % 28 < 7) return;
    team.emp_last_rent_day = world.day;
    pay_bill(qrbn_txt::rent_paid(), warehouse_rent);
}

void pay_salaries() {
    if (team.emp_func.empty() || std::exchange(team.emp_last_salary_day, world.day) == world.day) return;
    double total = 0;
    for (const TeamEmployee& racer : team.emp_func) total += racer.emp_func_pay;
    if (total > 0) pay_bill(qrbn_txt::salaries_paid() + number_text(total), total);
}

}  // namespace

bool acquire_warehouse(warehouse how) {
    const double price = how == warehouse_bought ? warehouse_price : warehouse_rent;
    if (world.cash < price) return false;
    world.cash -= price;
    if (!team.emp_owned) team.emp_last_rent_day = world.day;
    team.emp_owned = how;
    return true;
}

void delete_team() {
    if (team.emp_owned == warehouse_bought) world.cash += warehouse_price;
    // Must come before the reset below, which drops emp_cash. A debt moves nothing and goes with
    // the team.
    withdraw_from_team(team.emp_cash);
    while (!team.emp_cars.empty()) qrbn_car_remove(0);
    // What is not named here falls back to its default.
    team = {.emp_last_salary_day = team.emp_last_salary_day,
            .emp_total_cash = team.emp_total_cash,
            .emp_total_moral = team.emp_total_moral,
            .emp_total_lcash = team.emp_total_lcash,
            .emp_total_lmoral = team.emp_total_lmoral,
            .qrbn_func_candidates = team.qrbn_func_candidates,
            .qrbn_last_candidates_day = team.qrbn_last_candidates_day,
            .qrbn_last_proposal_day = team.qrbn_last_proposal_day};
}

double withdraw_from_team(double amount) { return transfer(team.emp_cash, world.cash, amount); }
double deposit_in_team(double amount) { return transfer(world.cash, team.emp_cash, amount); }

void do_daily_business() {
    pay_rent();
    pay_salaries();
    if (team.emp_cash < 0) team.emp_active = 0;
    if (std::exchange(team.qrbn_last_proposal_day, world.day) == world.day) return;
    // Before the sponsor check, so that a sponsor who leaves today still counts as known and makes
    // no new offer at once.
    qrbn_generate_proposals();
    qrbn_sim_check_sponsor();
}

void qrbn_history_add(std::string text, color fill) {
    team.emp_history.insert(team.emp_history.begin(), {std::move(text), world.day, fill});
    if (team.emp_history.size() > lines_kept) team.emp_history.resize(lines_kept);
}

}  // namespace tavrelo
