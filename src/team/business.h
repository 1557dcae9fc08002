// The team as a company: founding and closing it, its money, and the log of what happens to it.
#pragma once
#include <string>

#include "engine/draw.h"
#include "team/state.h"

namespace tavrelo {

constexpr double warehouse_price = 500000, warehouse_rent = 10000;  // $; the rent is for a week

// From the player's own money. It founds the team, or buys what was rented. False: he has too little.
bool acquire_warehouse(warehouse how);
void delete_team();  // the player gets his cars, its money, and the price of a warehouse that he bought

// As much of it as the giving side has, in whole dollars; gives what has moved.
double withdraw_from_team(double amount);
double deposit_in_team(double amount);

// While the player is at the warehouse: rent, salaries and sponsors, each when it is due. Days that he has spent
// elsewhere are not charged afterwards. A team in debt pauses.
void do_daily_business();

// The colours of the log's lines are saved with them. Small losses are `red`, other news `gold`.
constexpr color good_news = rgb(0, 255, 0), bad_news = rgb(255, 0, 0), great_news = rgb(0, 255, 255);
void qrbn_history_add(std::string text, color fill);

}  // namespace tavrelo
