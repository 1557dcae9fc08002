/*
 * Owns the window, its OpenGL context and the course of a frame. Between begin_frame() and
 * end_frame() drawing gathers in `listed`, under a placement that leads from the room or from the
 * canvas; end_frame() draws the list and shows it. The same placements, turned round, lead points
 * such as those of the window back to the canvas and the room. Without graphics the lists are kept
 * all the same, so tests can read what would be seen.
 */
#include "engine/screen.h"

#include <SDL.h>
#include <epoxy/gl.h>
#include <png.h>

#include <algorithm>
#include <cmath>

#include "engine/draw_list.h"
#include "engine/glyphs.h"
#include "engine/gpu.h"
#include "engine/input.h"
#include "engine/log.h"
#include "engine/room.h"
#include "engine/sprite_store.h"
#include "engine/testing.h"

namespace tavrelo {

namespace {

SDL_Window* window = nullptr;
SDL_GLContext context = nullptr;
bool in_memory = false;

bool listing = false;
std::vector<drawn_text> texts;
std::vector<drawn_sprite> sprites;

bool open_window(const std::string& title, bool embedded) {
    // SDL looks at these when it makes the window and the context, so they must be set before
    // both. That is also why a second try needs a new window.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK,
                        embedded ? SDL_GL_CONTEXT_PROFILE_ES : SDL_GL_CONTEXT_PROFILE_CORE);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, embedded ? 0 : 3);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, int(canvas_width),
                              int(canvas_height), SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    context = window ? SDL_GL_CreateContext(window) : nullptr;
    if (context) return true;
    if (window) SDL_DestroyWindow(window);
    window = nullptr;
    return false;
}

// The smaller scale wins, so the whole canvas fits and the rest is left as bars. A drawable area
// of 1920 x 1200 gives a scale of 1.5 and a canvas of 1920 x 1080 with y = 60. At least one pixel
// a side remains, so that window_placement() can be inverted.
void place_canvas() {
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(window, &width, &height);
    double scale = std::min(width / canvas_width, height / canvas_height);
    canvas_place& place = canvas_on_window;
    place.width = std::max(1, int(std::lround(canvas_width * scale)));
    place.height = std::max(1, int(std::lround(canvas_height * scale)));
    place.x = (width - place.width) / 2, place.y = (height - place.height) / 2;
}

// Of the canvas on the window, whose own pixels may be larger than those that we draw.
placement window_placement() {
    if (!window) return {};
    int width = 1, height = 1, drawn_width = 1, drawn_height = 1;
    SDL_GetWindowSize(window, &width, &height);
    SDL_GL_GetDrawableSize(window, &drawn_width, &drawn_height);
    const canvas_place& place = canvas_on_window;
    // Window units for one drawn pixel: 0.5 where a window 1280 wide is drawn with 2560 pixels.
    // The y of the canvas counts from the bottom, as in OpenGL, so its distance from the top is
    // what the height leaves over.
    double across = double(width) / drawn_width, down = double(height) / drawn_height;
    return {.xx = across * place.width / canvas_width,
            .x = across * place.x,
            .yy = down * place.height / canvas_height,
            .y = down * (drawn_height - place.height - place.y)};
}

placement view_placement() {
    placement turned =
        placed(canvas_width / 2, canvas_height / 2, canvas_width / view.width, canvas_height / view.height, view.angle);
    // Moves the middle of the view to the middle of the canvas. With view.x = 100 and a width of
    // 640 the scale is 2 and the middle 420; x becomes 640 - 840 = -200, and the room's 100 lands
    // on the canvas's 0.
    point middle = turned(-view.x - view.width / 2, -view.y - view.height / 2);
    turned.x = middle.x, turned.y = middle.y;
    return turned;
}

}  // namespace

bool open_screen(screen_kind kind, const std::string& title) {
    close_screen();
    if (kind == screen_kind::none) return true;
    in_memory = kind == screen_kind::memory;
    // Only a hint of this priority beats the environment variable SDL_VIDEODRIVER. Resetting it
    // lets that variable count again after a screen in memory.
    if (in_memory) SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    else SDL_ResetHint(SDL_HINT_VIDEODRIVER);
    if (SDL_InitSubSystem(SDL_INIT_VIDEO)) {
        log_error("no screen: {}", SDL_GetError());
        return false;
    }
    // Without a display SDL chooses this driver by itself, and the game would run unseen.
    const char* chosen = SDL_GetHint(SDL_HINT_VIDEODRIVER);
    if ((!chosen || !*chosen) && SDL_GetCurrentVideoDriver() == std::string_view{"offscreen"}) {
        log_error("there is no display to play on; with SDL_VIDEODRIVER=offscreen the game runs unseen");
        close_screen();
        return false;
    }
    // What OpenGL ES 3.0 has, too, which is all that there is on some machines. It comes second: in a window that can
    // do sRGB it brightens all that is drawn.
    if (!open_window(title, false) && !open_window(title, true)) log_error("no OpenGL: {}", SDL_GetError());
    if (!context || !start_gpu()) {
        close_screen();
        return false;
    }
    SDL_GL_SetSwapInterval(in_memory ? 0 : 1);
    accept_text(false);  // SDL begins with it
    return true;
}

// open_screen() begins with this, so it also runs when nothing is open. Textures end with their
// context, and a number kept from the old one would mean nothing in the next; forgetting them
// makes the groups load anew.
void close_screen() {
    end_gpu();
    forget_sprite_textures();
    forget_fields();
    if (!SDL_WasInit(SDL_INIT_VIDEO)) return;
    if (context) SDL_GL_DeleteContext(context);
    if (window) SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    context = nullptr, window = nullptr;
    canvas_on_window = {};
}

SDL_Window* screen_window() { return window; }

void begin_frame() {
    draw_list_now(listed);  // surfaces that were drawn on since the last frame
    // Emptied here and not in end_frame(), so that tests can read the lists between two frames.
    texts.clear();
    sprites.clear();
    if (gpu_started()) {
        // Worked out for each frame, since the window can change its size at any time.
        place_canvas();
        glClearColor(0, 0, 0, 1);
        glClearStencil(0);
        glClear(GL_COLOR_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
    }
    tidy_fields();
    listed.begin({});
    draw_in_room();
}

void draw_in_room() { listed.change({.to_target = view_placement()}); }
void draw_on_canvas() { listed.change({}); }

void end_frame() {
    // The list must be drawn first: rest_groups() can delete textures, after a change of room even
    // those of groups seen in this very frame.
    draw_list_now(listed);
    rest_groups();
    if (gpu_started() && !in_memory) SDL_GL_SwapWindow(window);  // in memory it stays, for screenshots
}

point canvas_to_window(point at) { return window_placement()(at.x, at.y); }
point window_to_canvas(point at) { return window_placement().inverse()(at.x, at.y); }

point canvas_to_room(point at) { return view_placement().inverse()(at.x, at.y); }
point room_to_canvas(point at) { return view_placement()(at.x, at.y); }

void list_drawn(bool wanted) { listing = wanted; }
const std::vector<drawn_text>& drawn_texts() { return texts; }
const std::vector<drawn_sprite>& drawn_sprites() { return sprites; }

// What is drawn on a surface is not noted, as its places are not those of the canvas.
bool notes_wanted() { return listing && !listed.state().target; }
void note_drawn(const drawn_text& text) { texts.push_back(text); }
void note_drawn(const drawn_sprite& picture) { sprites.push_back(picture); }

bool save_screenshot(const std::string& path) {
    if (!gpu_started() || !in_memory) return false;
    std::vector<std::uint8_t> pixels = read_back(0);
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = png_uint_32(canvas_on_window.width), image.height = png_uint_32(canvas_on_window.height);
    image.format = PNG_FORMAT_RGBA;
    // The alpha that drawing left behind would make parts of the PNG transparent.
    for (std::size_t i = 3; i < pixels.size(); i += 4) pixels[i] = 255;
    if (png_image_write_to_file(&image, path.c_str(), 0, pixels.data(), 0, nullptr)) return true;
    log_error("{}: {}", path, image.message);
    return false;
}

}  // namespace tavrelo
