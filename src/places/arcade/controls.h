// The arcade game's controls: keys and pad, the four arrows that choose a new direction, the run button for fingers.
#pragma once

namespace tavrelo {

bool holds_left();  // arrow, letter, pad or stick
bool holds_right();
bool holds_up();
bool holds_down();

}  // namespace tavrelo
