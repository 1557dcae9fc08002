// The team's sponsor. He is one of the eight who also back the player (world/sponsors.h) and asks the same of the team.
#pragma once
#include "save/car_data.h"

namespace tavrelo {

const char* qrbn_sponsor_name(int tier);  // empty for none

void qrbn_generate_proposals();  // a new day: fills the empty slots, as luck will have it
void sign_contract(int tier);
double qrbn_break_contract_cost(int tier);  // nothing in winter
void break_contract();                      // the team pays, even into debt

void show_to_sponsor(const CarData& car);  // it has raced, in his livery or not

// A new day: an unhappy sponsor leaves. In winter one who has been asked renews the contract, or refuses.
void qrbn_sim_check_sponsor();

}  // namespace tavrelo
