// The in-game computer: what its console switched on, and where its sites are.
#pragma once
#include <string>

namespace tavrelo {

struct desktop_state {
    int shutdown = 0;  // the player has stopped the computer and is on his way back to the garage

    // Switched by the console.
    int invisible = 0;    // the player's car is a ghost
    int show_fps = 0;     // a frame-rate counter is shown
    int detonacao = 0;    // the engine-management unit warns of knock
    int cj = 0;           // a joke drives the car
    int seco = 0;         // another one does
    int horatravada = 0;  // the clock stands still
    int carrorgb = 0;     // the colours of cars go round
    int prank_mode = 0;   // another wallpaper, and a guest in another place

    int coletoubolfkm2 = 0;  // the gift car has been collected

    // The login form of the championship site.
    std::string username = "VELKARO";
    std::string password = "KLUMP";

    int venture_pecas = -1;  // category open in the parts store, numbered as its page does; -1 none
};

inline desktop_state desktop;

}  // namespace tavrelo
