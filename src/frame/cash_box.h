// The player's money, in the lower left corner of the view.
#pragma once

namespace tavrelo {

void draw_cash_box();

}  // namespace tavrelo
