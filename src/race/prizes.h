// What races pay and cost. Each of these changes the player's balance, and gives the amount, which is never negative.
// Money comes first: it is worked out from the followers that he had before the race.
#pragma once

namespace tavrelo {

double win_money();             // for the distance that was run
double win_money_by_default();  // ahead when both cars broke down
double lose_money(double base);
double win_followers();
double lose_followers();  // who has few keeps them

double add_followers(double count);  // or fewer; gives what has really changed, with its sign

// On the highway. A quick duel has a haste of 1, a long one down to 0.2; a speed camera's target is in km/h. The
// sponsor has his share in these, whatever the car wears.
double win_duel_money(double haste);
double lose_duel_money(double haste);
double win_duel_followers(double haste);
double lose_duel_followers(double haste);
double pay_speeding_fine(double target);
double win_photo_followers(double target);

// The sponsor pays and is pleased only when the car wears his livery. Gives his bonus, paid or not.
double please_sponsor(bool title = false);
void disappoint_sponsor();
const char* sponsors_firm();  // as the bank knows it; empty without one

void count_victory();  // with the sound of money

bool championship_is_on();  // one is being raced here, and the player is neither out nor champion
void end_championship();    // won or not, it is over for this week

// A race that runs counts as lost. A championship is over for this week instead.
void abandon_race();
bool race_is_open();  // it runs, and has not been decided

}  // namespace tavrelo
