// Going from room to room behind the curtain.
#pragma once
#include <string_view>

#include "engine/object.h"
#include "frame/state.h"

namespace tavrelo {

// What transition_destiny may hold instead of a room.
constexpr std::string_view end_of_game = "(end of game)";
constexpr std::string_view same_room = "(same room)";  // the curtain closes and opens again

// Closes the curtain and opens it in the other room. Until it is open no press reaches anybody; what is held stays
// held.
void change_room(std::string_view destiny);
bool leaving_room();    // the curtain closes
bool behind_curtain();  // it closes or opens; on the title it waits closed, for a press

// The curtain: two black bars that close, hide the change of room, and open again. Every room has one.
struct transicao : object {
    double width_up = 360;    // px, lower edge of the top bar
    double width_down = 360;  // px, upper edge of the bottom bar
    double _speed = 20;       // px per 60-fps frame
    double _wait = 10;        // hold before opening; falls by a half a frame

    void created() override;
    void step() override;
    void draw() override {}
    void draw_screen() override;
};

}  // namespace tavrelo
