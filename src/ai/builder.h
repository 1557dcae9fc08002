// Rivals are built against the player's car: the more he has done to it, the more they have, and in his style.
#pragma once
#include <span>

#include "ai/ai_car.h"

namespace tavrelo {

// In what the kinds of rivals differ.
struct build_rules {
    std::span<const int> more_weak, more_middle, more_strong;  // models besides the usual ones
    bool minds_all_wheels = true;                              // a player with four driven wheels meets no weak car
    bool worn = false;                                         // its parts have seen some races
    bool cooled = false;  // a racing head or crankshaft comes with the best coolers
    int bet_percent = 0;  // that a serious one stakes his car, in the street at night

    std::span<const int> without;  // usual models that never come
    bool weak_otherwise = false;   // against a car that fits no pool, in place of any model
    double level_on_highway = 0.25;
    bool answers_turbo = false;  // has one only if the player has, and takes its style from the size of his
    bool any_tyres = false;      // in place of those for the strip
    double followers_for_turbo = 350;
};

int pick_model(const build_rules& rules);
void dress(ai_car& rival);  // wheels, paint, kit and driver

struct drawn_build {
    bool carro_iniciante = false;  // the player's car is all stock
    bool _apostado = false;        // the rival offers the bet
};
drawn_build draw_parts(car_state& car, const build_rules& rules);
bool turbos_allowed();                                       // not in every championship
void apply_parts(car_state& car, const build_rules& rules);  // what they do to it; once, at the end

}  // namespace tavrelo
