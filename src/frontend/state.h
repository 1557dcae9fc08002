// The player and his settings.
#pragma once
#include <string>

namespace tavrelo {

enum demo_notice { demo_gone = -1, demo_closing, demo_showing };
enum { no_character = -1, man, woman };
namespace tongue {
enum { pt, en, es, it, fr, zh, ru, ja, count };
}
namespace title_stop {
enum { television = 1, locker, light_switch, cloud };  // play, options, exit, import
}

struct frontend_state {
    demo_notice demo = demo_gone;  // the notice before the intro
    int esc = 0;                   // the pause menu or the options are open
    int options = 0;               // the options are open
    int sandbox = 0;               // a free-mode game is running
    int idioma = tongue::en;
    double audio = 1;     // effects volume 0..1
    double music = 1;     // music volume 0..1
    int shake = 1;        // screen shake on
    int cool_effect = 1;  // the cool-effect option on
    int mph = 0;          // speeds shown in mph instead of km/h
    // frame-rate target: 30, 60 or the display's rate (applied by the world director at each room start)
    int game_fps = 60;
    int vidioma = 1;  // a language was chosen; if not, the intro leads to the language room
    int character = no_character;
    int anony = -1;             // anonymous career: 0 no, 1 yes, -1 not created
    std::string user = "USER";  // player name
    int criou_personagem = 0;   // 1 once the character has been created
    int mobile_controle = 0;    // reserved: carried from file to file, read and changed by nothing else
    int menu_selected = title_stop::television;
    int play_ui = 0;            // the play menu is open
    int language_selected = 1;  // highlighted flag of the language room
    double alpha_ctrl = 1;      // opacity of the on-screen touch controls, 0.2..1 (set in the layout editor)
};

inline frontend_state frontend;

// Language picked in the language room and not yet applied, -1 none. The only value that a new start keeps.
inline int definiu_idioma = -1;

}  // namespace tavrelo
