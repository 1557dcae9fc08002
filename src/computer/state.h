// The in-game computer: what its console switched on, and where its sites are.
#pragma once
#include <string>

namespace tavrelo {

struct desktop_state {
    int invisible = 0;  // ghost-car mode (console code)
    int show_fps = 0;  // frame-rate counter shown (console code)
    int detonacao = 0;  // knock-warning mode (console code)
    int cj = 0;  // driver-sprite joke mode (console code)
    int seco = 0;  // second driver-sprite joke mode (console code)
    int horatravada = 0;  // the clock is frozen (console code)
    int carrorgb = 0;  // rainbow-cars mode (console code)
    std::string username = "VELKARO";  // built-in user name of the championship site's login form
    // password that the championship site's login form accepts, a five-letter upper-case word; a setting of the game, with this value as its default
    std::string password = "KLUMP";
    int coletoubolfkm2 = 0;  // 1 once the one-time gift car has been collected
    int venture_pecas = -1;  // category open in the parts store, numbered as its page does; -1 none
    int prank_mode = 0;  // joke toggle of the in-game computer's console
};

inline desktop_state desktop;

}  // namespace tavrelo
