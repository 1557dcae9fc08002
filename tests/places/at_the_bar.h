// A player with a character and $5000, in one of the bar's rooms.
#pragma once
#include <gtest/gtest.h>

#include "../patience.h"
#include "engine/testing.h"
#include "frontend/state.h"
#include "places/state.h"
#include "world/state.h"

namespace tavrelo {

constexpr double at_30_fps = 2, at_60_fps = 1, at_144_fps = 60.0 / 144;
constexpr double frame_rates[] = {at_30_fps, at_60_fps, at_144_fps};

struct at_the_bar : headless {
    double dt;

    explicit at_the_bar(const char* room, double dt = 1) : headless{room}, dt{dt} {
        frontend.criou_personagem = 1;
        world.cash = 5000;
        wait(until_curtain_is_open + until_heard);
    }

    void wait(double sixtieths) { frames(int(sixtieths / dt), dt); }

    void keys(std::initializer_list<button> all) {
        for (button each : all) press(each), frame(dt), release(each), frame(dt);
    }

    // False when it has not come about in so many seconds.
    bool until(auto&& happens, double seconds) {
        for (double left = 60 * seconds; left > 0 && !happens(); left -= dt) frame(dt);
        return happens();
    }

    void bet_300() {
        keys({key::up, key::right, key::enter, key::enter, key::enter, key::left, key::left, key::enter});
        wait(until_heard);
    }
    void practise() { keys({key::down, key::right, key::enter}), wait(until_heard); }
};

}  // namespace tavrelo
