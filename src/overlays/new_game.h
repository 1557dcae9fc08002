// "Are you sure?" before another game takes the place of the saved one, on the title.
#pragma once
#include <functional>

namespace tavrelo {

void ask_to_replace_game(std::function<void()> by);  // which is called when he is

}  // namespace tavrelo
