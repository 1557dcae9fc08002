// What a search has found, on a panel: lobbies to join, or players to invite.
#pragma once
#include <functional>
#include <string>

#include "online/widgets.h"

namespace tavrelo {

struct list_row {
    user_number pictured;
    std::string first, second;  // lines
};

class scrolling_list {
  public:
    enum { nothing = -1, again = -2 };  // again: the player wants another search

    // Gives the row that he has picked, or one of those.
    int draw(button_field& buttons, std::string_view title, std::string_view when_empty, int rows,
             const std::function<list_row(int)>& row_at);

  private:
    int top_ = 0;  // the first row that is seen
    bool was_empty_ = true;
};

}  // namespace tavrelo
