// The menu of the lobby room: host a lobby, or pick one from the list.
#pragma once
#include "engine/object.h"
#include "online/widgets.h"

namespace tavrelo {

// Holds the selection among all buttons of its room. It is drawn before them.
struct MainMenu : object {
    button_field buttons;

    void draw() override { buttons.begin(screen_listens()); }
};
button_field& room_buttons();

bool lobby_list_is_open();
void close_lobby_list();
void open_lobby_screen();

// What both generations of the lobby show.
void draw_lobby_title();                          // with the view of the track
box draw_lobby_members(user_number crowned = 0);  // gives the first row; the others follow 60 px apart

}  // namespace tavrelo
