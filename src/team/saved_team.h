// The team's lists in the saved game. Each is a text that holds a JSON array, and an employee is spread over ten of
// them, at the same place in each.
#pragma once

namespace tavrelo {

class Vaulk;

void add_team_lists(Vaulk& store);  // empty ones
void store_team_lists(Vaulk& store);

// Entry by entry: what is missing or no number becomes the usual value, what is out of range the nearest one.
void take_team_lists(const Vaulk& store);

}  // namespace tavrelo
