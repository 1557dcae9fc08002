/*
 * Keeps the one sponsor contract and two open offers in the fields of team, where 0 stands for
 * none. Offers depend on luck and morale, and sign_contract clears both of them. Races move
 * emp_patro_happy through show_to_sponsor, and the daily check ends or renews the contract by that
 * number.
 */
#include "team/contract.h"

#include <algorithm>

#include "engine/numbers.h"
#include "team/business.h"
#include "team/texts.h"
#include "world/sponsors.h"
#include "world/state.h"

namespace tavrelo {

namespace {

constexpr int winter = 4;

// Read at tier - 1, so a further tier in terms_of needs its weight here.
constexpr double weights[] = {10, 20, 40, 30, 25, 50, 50, 100};  // of one race in his happiness, by tier from 1

void end_contract() { team.emp_patro_happy = team.emp_patro = team.emp_patro_renov = 0; }

}  // namespace

const char* qrbn_sponsor_name(int tier) { return terms_of(tier) ? terms_of(tier)->signature : ""; }

void qrbn_generate_proposals() {
    int &first = team.emp_patrop1, &second = team.emp_patrop2;
    // Low tiers are tried first and so have first call on the two slots; an offer already there is
    // left alone.
    for (int tier = 1; terms_of(tier) && !(first && second); tier++) {
        const sponsor_terms& terms = *terms_of(tier);
        bool known = tier == team.emp_patro || tier == first || tier == second;
        if (!known && team.emp_moral >= terms.followers && chance(terms.chance)) (first ? second : first) = tier;
    }
}

void sign_contract(int tier) {
    team.emp_patro = tier;
    team.emp_patro_happy = 60;
    team.emp_patro_renov = team.emp_patrop1 = team.emp_patrop2 = 0;
}

double qrbn_break_contract_cost(int tier) {
    return terms_of(tier) && world.state != winter ? terms_of(tier)->multa : 0;
}

void break_contract() {
    // The cost has to be read before end_contract clears the tier.
    team.emp_cash -= qrbn_break_contract_cost(team.emp_patro);
    end_contract();
}

void show_to_sponsor(const CarData& car) {
    if (!terms_of(team.emp_patro)) return;
    const double weight = weights[team.emp_patro - 1];
    const double change = accepts_livery(team.emp_patro, car.plot_index) ? weight : -weight;
    team.emp_patro_happy = std::clamp(team.emp_patro_happy + change, 0.0, 1000.0);
}

void qrbn_sim_check_sponsor() {
    const sponsor_terms* terms = terms_of(team.emp_patro);
    if (!terms) return;
    const bool decides = world.state == winter && team.emp_patro_renov;
    // Were satisfaction 90, he would leave below 30 in any season; from 30 to under 90 he refuses
    // if asked in winter, and from 90 he renews.
    if (team.emp_patro_happy < terms->satisfaction / 3.0) {
        end_contract();
        qrbn_history_add(qrbn_txt::sponsor_left(), bad_news);
    } else if (decides && team.emp_patro_happy < terms->satisfaction) {
        end_contract();
        qrbn_history_add(qrbn_txt::sponsor_refused(), bad_news);
    } else if (decides) {
        // Otherwise he would decide again on the next day of winter.
        team.emp_patro_renov = 0;
        qrbn_history_add(qrbn_txt::sponsor_renewed(), good_news);
    }
}

}  // namespace tavrelo
