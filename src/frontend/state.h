// The player and his settings.
#pragma once
#include <string>

namespace tavrelo {

struct frontend_state {
    int demo = -1;        // the notice before the intro: 1 showing, 0 closing, -1 gone
    int esc = 0;          // the pause menu or the options are open
    int options = 0;      // the options are open
    int sandbox = 0;      // a free-mode game is running
    int idioma = 1;       // language: 0 pt, 1 en, 2 es, 3 it, 4 fr, 5 zh, 6 ru, 7 ja
    double audio = 1;     // effects volume 0..1
    double music = 1;     // music volume 0..1
    int shake = 1;        // screen shake on
    int cool_effect = 1;  // the cool-effect option on
    int mph = 0;          // speeds shown in mph instead of km/h
    // frame-rate target: 30, 60 or the display's rate (applied by the world director at each room start)
    int game_fps = 60;
    int vidioma = 1;            // language chosen: 0 never (the intro then leads to the language room), 1 chosen
    int character = -1;         // avatar: 0 man, 1 woman, -1 not created
    int anony = -1;             // anonymous career: 0 no, 1 yes, -1 not created
    std::string user = "USER";  // player name
    int criou_personagem = 0;   // 1 once the character has been created
    int mobile_controle = 0;    // reserved: carried from file to file, read and changed by nothing else
    int menu_selected = 1;      // title: 1 play, 2 options, 3 exit, 4 the cloud
    int play_ui = 0;            // the play menu is open
    int language_selected = 1;  // highlighted flag of the language room
    double alpha_ctrl = 1;      // opacity of the on-screen touch controls, 0.2..1 (set in the layout editor)
};

inline frontend_state frontend;

// Language picked in the language room and not yet applied, -1 none. The only value that a new start keeps.
inline int definiu_idioma = -1;

}  // namespace tavrelo
