// The window and the frames.
#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/geometry.h"
#include "engine/text.h"

namespace tavrelo {

struct game_setup {
    std::string title;
    std::string icon;  // a group of pictures that holds it alone
    std::string first_room;
    const font* default_font = nullptr;
    std::function<void()> reset;           // gives the game's own state the values of a fresh start
    std::function<void()> start_of_frame;  // before all handlers
    std::function<void()> end_of_frame;    // after all handlers, before the room changes
    std::function<bool()> room_covered;    // by a screen: whatever stands in the room feels no mouse button, no finger
};
// The game says here what it is; the engine runs it, in its window and in tests.
const game_setup& the_game();

// Runs until the game ends; returns the program's exit code.
int run_game();

long frame_number();     // counts on through every room
double frame_time_us();  // duration of the last frame
double frames_per_second();
void set_frame_rate(int target);  // frames a second
void set_full_screen(bool full);  // the game begins so; Alt + Enter changes it
bool full_screen();
point display_size();
enum class window_fit { fills_screen, windowed, wrong_size };  // the last: meant to fill it, but does not
window_fit fit_of_window();

// A file picker where the platform has one. The answer comes to the object: type "filepicker", result the path of a
// readable copy, or empty. Where there is none, its type is "no filepicker": tell the player.
class object;
int ask_for_file(object& who, const std::string& title, std::vector<std::string> patterns);

}  // namespace tavrelo
