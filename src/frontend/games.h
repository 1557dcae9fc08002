// The three ways from the title into the garage. Each closes the curtain.
//
// Free mode is played in the memory of the saved game without ever being saved: frontend.sandbox says so, and stays 1
// until one of the other two has put a game to be saved into memory.
#pragma once
#include <string>

namespace tavrelo {

void begin_free_mode(bool by_click);  // nothing owned, and money without end
void continue_game();                 // what is in memory; the saved game after free mode, or when it is a later one
void begin_new_game();                // the saved one is lost

bool has_saved_game();
void import_game(const std::string& path);  // in place of the saved one. CONTINUE goes on with it

}  // namespace tavrelo
