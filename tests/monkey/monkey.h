// The monkey: random input on one device, in a game that has much to lose. main.cpp tells how to let it loose.
#pragma once
#include <cstdint>
#include <map>
#include <random>
#include <string>
#include <vector>

#include "../race/pedals.h"
#include "engine/testing.h"

namespace tavrelo {

// Cars in every state of tune and repair, a full bag, parcels, a team, a sponsor; any hour, weather and language. By
// the game's own dice, and saved.
void have_a_rich_career();
void come_to(headless& game, const std::string& room);  // from the garage, for one of the things that are done there

struct fault {
    std::string what;
};
// They throw a fault.
void check_frame(const headless& game);  // errors in the log; what is drawn; the car that drives
void check_career();                     // every number that is saved

enum class input_device { keys, pointer, pad, touch };

class monkey {
  public:
    monkey(headless& game, input_device device, std::uint64_t seed);

    void play(int frames);
    // With what a lost player would try: back, pause, arrows and confirm, or whatever can be seen and pressed.
    bool find_way_out();

    int frames_played = 0;

  private:
    struct target {
        std::string name;  // a text, or a picture's
        point at;
    };
    struct grip {
        button which;  // with fingers, the number of one
        int until;     // frame
    };

    int roll(int from, int to) { return from + int(dice_() % std::uint64_t(to - from + 1)); }
    bool one_in(int cases) { return roll(1, cases) == 1; }
    bool points() const { return device_ == input_device::pointer || device_ == input_device::touch; }

    void wait(int frames);
    void hold(button which, int frames);
    void put_down(int finger, point at, int frames);
    void let_go(button which);
    int how_long();
    std::vector<target> targets() const;
    point somewhere();

    void use_buttons();
    void use_pointer();
    void work(const pedal& which, int frames);
    void drive();
    void try_buttons();
    void try_pointer();

    headless& game_;
    input_device device_;
    std::mt19937_64 dice_;        // its own: the game's are not disturbed
    std::vector<button> liking_;  // a button is there as often as this monkey likes it
    double dt_ = 1;
    std::vector<grip> grips_;
    std::map<std::string, int> tried_;  // how often each target was pressed in search of the way out
};

}  // namespace tavrelo
