// Leaving in the middle of a race. It costs what losing it costs.
#pragma once
namespace tavrelo {

// What a lost race takes, the money by a base amount for its distance. Both give what was taken.
double lose_money(double base);
double lose_followers();

// A race that runs counts as lost. A championship is over for this week instead.
void abandon_race();

}  // namespace tavrelo
