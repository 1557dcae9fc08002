// Where frames are shown. For the frame loop and the test driver; the game itself draws with draw.h and text.h.
//
//     open_screen(screen_kind::window, "Tavrelo");
//     while (running) {
//         begin_frame();       // drawing is now in the room's coordinates, seen through `view`
//         draw_on_canvas();    // and from here on the 1280 x 720 canvas
//         end_frame();         // everything is drawn and shown
//     }
#pragma once
#include <string>
#include <vector>

#include "engine/geometry.h"

struct SDL_Window;

namespace tavrelo {

enum class screen_kind {
    window,
    memory,  // a picture that nobody sees, 1280 x 720: for screenshots without a display
    none,    // no graphics at all: drawing only lists what would be seen
};
// False, with the reason in the log, when there is no window or no OpenGL: then it is as if `none` had been asked for.
bool open_screen(screen_kind kind, const std::string& title = "");
void close_screen();
SDL_Window* screen_window();  // nullptr without one

void begin_frame();
void draw_in_room();  // begin_frame() does it too; also after a change of `view`
void draw_on_canvas();
void end_frame();

// The canvas lies in the middle of the window, as large as fits.
point window_to_canvas(point at);
point canvas_to_window(point at);
point canvas_to_room(point at);
point room_to_canvas(point at);

// For tests: what the last frame drew, with the places on the canvas. Listed only when asked for.
struct drawn_text;
struct drawn_sprite;
void list_drawn(bool wanted);
const std::vector<drawn_text>& drawn_texts();
const std::vector<drawn_sprite>& drawn_sprites();

bool save_screenshot(const std::string& path);  // the last frame, as PNG; needs screen_kind::memory

}  // namespace tavrelo
