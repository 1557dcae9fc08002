// The player's phone, locked, with what bank and social network have to tell him after a race.
#pragma once
#include <string_view>

#include "engine/geometry.h"

namespace tavrelo {

class lock_screen {
  public:
    explicit lock_screen(point middle);  // draws it, 340 x 690 px; each notice goes below the one before

    void money_received(std::string_view from, double amount);
    void money_sent(std::string_view to, double amount);
    void no_money();
    void followers(bool gained, double count, bool golden = false);

  private:
    void notice(int app, unsigned fill, std::string_view title, std::string_view text);

    point middle_;
    int notices_ = 0;
};

void draw_balance(point lower_right);  // money and followers; not in free mode

}  // namespace tavrelo
