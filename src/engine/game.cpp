/*
 * Opens the window and then repeats one cycle until a frame reports the end: events are handled,
 * run_frame moves and draws the game, and the loop waits until the next frame is due. A frame's
 * duration is measured from one start to the next, so the wait counts into it. The wished rate is
 * read anew at each wait. Answers to requests are queued under a lock and handed to their objects
 * at one fixed place in the frame.
 */
#include "engine/game.h"

#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <mutex>
#include <thread>

#include "engine/audio.h"
#include "engine/devices.h"
#include "engine/files.h"
#include "engine/log.h"
#include "engine/object.h"
#include "engine/picture_file.h"
#include "engine/screen.h"
#include "engine/stage.h"
#include "engine/system.h"

namespace tavrelo {

namespace {

struct sent_answer {
    ref<> who;
    answer what;
};
std::mutex sending;
std::vector<sent_answer> answers;

long frames_run = 0;
double last_frame_us = 1e6 / 60;
int target_rate = 60;
bool is_full = true, has_filled_screen = false;

// The queue is swapped out under the lock and the objects are called after its release, so
// answered() may itself call send_answer without a deadlock. What it sends waits for the next
// frame. When who.get() gives null, the answer is dropped.
void deliver_answers() {
    std::vector<sent_answer> arrived;
    {
        std::lock_guard lock{sending};
        arrived.swap(answers);
    }
    for (auto& [who, what] : arrived)
        if (object* asker = who.get()) asker->answered(what);
}

void handle(const SDL_Event& event) {
    if (event.type == SDL_QUIT) return end_game();
    if (event.type == SDL_KEYDOWN && event.key.keysym.sym == SDLK_RETURN && event.key.keysym.mod & KMOD_ALT) {
        // A held key repeats, and without this test the window would flip back and forth. The
        // repeats end here too and do not reach handle_input.
        if (!event.key.repeat) set_full_screen(!is_full);
        return;
    }
    if (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) {
        move_focus(false);
        pause_sounds(true);
    } else if (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) {
        move_focus(true);
        pause_sounds(false);
    } else {
        handle_input(event);
    }
}

// A window that comes back from the full screen opens where it was, and that screen may have been unplugged.
void keep_on_a_screen(SDL_Window* window) {
    SDL_Rect screen{};
    int x = 0, y = 0, width = 0, height = 0;
    SDL_GetWindowPosition(window, &x, &y);
    SDL_GetWindowSize(window, &width, &height);
    const SDL_Point middle{x + width / 2, y + height / 2};
    SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(window), &screen);
    if (!SDL_PointInRect(&middle, &screen))
        SDL_SetWindowPosition(window, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED);
}

void set_icon(const std::string& group_name) try {
    picture_group group = read_picture_group(asset_path("pictures"), group_name);
    const picture_frame& cut = group.pictures.at(0).frames.at(0);
    picture_page& page = group.pages.at(cut.page);
    // at | 3 is the alpha byte of the same pixel: for byte 5 it is 7. Alpha itself is not changed,
    // so this works in place; a color of 64 with alpha 128 becomes 64 * 255 / 128 = 127. Alpha 0
    // is skipped, as it would divide by zero.
    for (std::size_t at = 0; at < page.pixels.size(); at++)  // the desktop wants them not premultiplied
        if (int alpha = page.pixels[at | 3]; alpha && at % 4 != 3)
            page.pixels[at] = std::min(255, page.pixels[at] * 255 / alpha);
    // The surface borrows the page's pixels instead of copying them, so group must live until
    // SDL_FreeSurface. The row length is that of the whole page, from which the picture is cut.
    SDL_Surface* icon = SDL_CreateRGBSurfaceWithFormatFrom(&page.pixels[(cut.y * page.width + cut.x) * 4], cut.width,
                                                           cut.height, 32, page.width * 4, SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(screen_window(), icon);
    SDL_FreeSurface(icon);
} catch (const std::exception& problem) { log_error("no icon: {}", problem.what()); }

// Waits until the next frame is due. A target as fast as the screen is kept by the screen itself; then this only
// holds back a screen that does not wait.
class pace {
  public:
    void wait() {
        using namespace std::chrono;
        // At 60 frames on a 60 Hz screen the period is 0.95 / 60, about 15.8 ms, shorter than the
        // screen's 16.7 ms, so this wait ends before the screen's does. An unseen window runs at
        // 20 frames a second.
        double slack = target_rate >= device_get_screen_hz() - 1 ? 0.95 : 1;
        const bool unseen = SDL_GetWindowFlags(screen_window()) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN);
        duration<double> period{unseen ? 0.05 : slack / target_rate};
        auto now = steady_clock::now();
        // Adding to the old due time keeps the average rate even when one sleep runs late. After a
        // long frame the due time is pulled up to 2 ms before now, so lost frames are not caught
        // up in a burst.
        due_ = std::max(due_ + duration_cast<steady_clock::duration>(period), now - milliseconds{2});
        std::this_thread::sleep_until(due_);
    }

  private:
    std::chrono::steady_clock::time_point due_ = std::chrono::steady_clock::now();
};

}  // namespace

int new_request() {
    static int last = 0;
    return ++last;
}

void send_answer(ref<> who, answer what) {
    std::lock_guard lock{sending};
    answers.push_back({who, std::move(what)});
}

long frame_number() { return frames_run; }
double frame_time_us() { return last_frame_us; }
double frames_per_second() { return 1e6 / last_frame_us; }
void set_frame_rate(int target) { target_rate = std::max(target, 1); }

void set_full_screen(bool full) {
    is_full = full, has_filled_screen = false;
    SDL_Window* window = screen_window();
    if (!window) return;
    SDL_SetWindowFullscreen(window, full ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
    if (!full) keep_on_a_screen(window);
}
bool full_screen() { return is_full; }

point display_size() {
    SDL_DisplayMode mode;
    SDL_Window* window = screen_window();
    if (!window || SDL_GetDesktopDisplayMode(SDL_GetWindowDisplayIndex(window), &mode))
        return {canvas_width, canvas_height};
    return {double(mode.w), double(mode.h)};
}

window_fit fit_of_window() {
    SDL_Window* window = screen_window();
    if (!window || SDL_GetCurrentVideoDriver() == std::string_view{"offscreen"})
        return is_full ? window_fit::fills_screen : window_fit::windowed;
    if (!(SDL_GetWindowFlags(window) & SDL_WINDOW_FULLSCREEN)) return window_fit::windowed;
    int width = 0, height = 0;
    SDL_GetWindowSize(window, &width, &height);
    point screen = display_size();
    // SDL does not hear of a new resolution, to which the desktop fits the window by itself.
    has_filled_screen |= width == screen.x && height == screen.y;
    // Once the window has matched the screen, a later difference in size still counts as filling
    // it; set_full_screen clears that memory.
    return has_filled_screen ? window_fit::fills_screen : window_fit::wrong_size;
}

bool run_frame(double microseconds) {
    constexpr double standstill = 1e6;  // the machine slept, say: hardly any time has passed for the game
    // 3e6 / 60 is 50 ms, three frames at 60 a second.
    last_frame_us = microseconds < standstill ? microseconds : 3e6 / 60;
    frames_run++;
    update_audio(last_frame_us / 1e6);
    if (the_game().start_of_frame) the_game().start_of_frame();
    deliver_answers();
    actors.tidy();
    draw_in_room();  // places in the steps are places in the room
    actors.run_steps();
    begin_frame();
    actors.draw();
    end_frame();
    if (the_game().end_of_frame) the_game().end_of_frame();
    finish_input_frame();
    return change_room();
}

int run_game() {
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");  // fingers are read as such
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_IME_INTERNAL_EDITING, "1");  // an input method shows by itself what is no word yet
    if (!open_screen(screen_kind::window, the_game().title)) {
        SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, the_game().title.c_str(),
                                 "This game needs a graphics card with OpenGL 3.3 or OpenGL ES 3.0.", nullptr);
        return 1;
    }
    set_icon(the_game().icon);
    set_full_screen(true);
    SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER);
    start_audio(false);
    bool running = enter_first_room(the_game().first_room);
    int result = running ? 0 : 1;
    pace frames;
    double last = now_us();
    while (running) {
        for (SDL_Event event; SDL_PollEvent(&event);) handle(event);
        // Taken before the frame runs and kept as last, so the time spent in run_frame and in the
        // wait is part of the next duration.
        double now = now_us();
        running = run_frame(now - last);
        last = now;
        frames.wait();
    }
    end_audio();
    close_screen();
    SDL_Quit();
    return result;
}

}  // namespace tavrelo
