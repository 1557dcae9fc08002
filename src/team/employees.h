// The team's racers: what they are worth, who applies, hiring and firing.
#pragma once
#include "team/state.h"

namespace tavrelo {

double mean_skill(const TeamEmployee& racer);
double qrbn_calc_pay(const TeamEmployee& racer);     // $ a day that his skills deserve
double pay_satisfaction(const TeamEmployee& racer);  // his pay against that, 0..2
int qrbn_dist_tier(int metres);                      // the row of `distances`; the first for any other
const char* workplace_name(workplace where);

void qrbn_generate_candidates();  // three to five; a famous team draws better ones

// By his place in the list. Neither costs anything; a fired racer's car stays in the team.
void qrbn_func_hire(int candidate);
void qrbn_func_fire(int employee);

}  // namespace tavrelo
