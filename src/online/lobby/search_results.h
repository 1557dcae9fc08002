// What a search has found, on a panel: lobbies to join, or players to invite.
#pragma once
#include <functional>
#include <string>

#include "frame/scrolling_list.h"
#include "online/widgets.h"

namespace tavrelo {

struct list_row {
    user_number pictured;
    std::string first, second;  // lines
};

class search_results {
  public:
    enum { nothing = -1, again = -2 };  // again: the player wants another search

    // Gives the row that he has picked, or one of those.
    int draw(button_field& buttons, std::string_view title, std::string_view when_empty, int rows,
             const std::function<list_row(int)>& row_at);

  private:
    scrolling_list list_{
        {.band = {300, 223, 940, 533}, .first_row = {300, 223, 940, 293}, .pitch = 80, .glides = false}};
    bool was_empty_ = true;
};

}  // namespace tavrelo
