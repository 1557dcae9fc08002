// A player who has driven to a place by day.
#pragma once
#include <gtest/gtest.h>

#include "../garage/home.h"
#include "places/state.h"

namespace tavrelo {

struct visit : home {
    explicit visit(const char* room, std::initializer_list<int> models = {1}) : home{models} {
        frontend.idioma = 1;
        enter(room);
    }

    void enter(const char* room) {
        go_to_room(room);
        frames(until_curtain_is_open + until_read);
    }

    // With a finger, on the button that says so.
    void tap_on(std::string_view label) {
        auto at = place_of(label);
        ASSERT_TRUE(at) << label;
        tap(at->x, at->y);
        frame();
    }
};

}  // namespace tavrelo
